/** Finding players by name: the state behind a `SearchField`, and the list of its results. */
import {useRef, useState, type ReactNode} from 'react'
import {latest} from '~/base/answers'
import {config} from '~/base/config'
import {isFresh} from '~/base/loads'
import {Logger} from '~/base/logger'
import {strings} from '~/base/texts/strings'
import {friendApi} from '~/friends/api'
import type {PlayerSearchView} from '~/friends/records/playerSearchView'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadFailed} from '~/ui/layout/LoadState'

/** From this length on, typing searches by itself. */
const AUTO_SEARCH_LENGTH = 5

export function usePlayerSearch() {
  // `latest` is passed as an initialiser, so the first render's result is kept and later renders
  // share it. Calling it anew on each render would lose track of which search is the newest.
  const [takeNewest] = useState(latest)
  /** None before the first search. */
  const [players, setPlayers] = useState<readonly PlayerSearchView[]>()
  const [term, setTerm] = useState('')
  const [status, setStatus] = useState<'idle' | 'searching' | 'failed'>('idle')
  const lastSearch = useRef<number>(undefined)

  // A failed request is logged, and its missing answer sets 'failed' while the former players stay
  // in the state. An empty array is truthy, so a search without hits ends as 'idle' with an empty
  // list.
  const search = (name: string) => {
    lastSearch.current = Date.now()
    setStatus('searching')
    const found = friendApi.searchPlayersByUsername({username: name.trim()}).catch(Logger.logFailure)
    return takeNewest(found, answer => {
      setStatus(answer ? 'idle' : 'failed')
      if (answer) setPlayers(answer)
    })
  }
  const changeTerm = (next: string) => {
    setTerm(next)
    // Holds back searches started by typing; Enter and `retry` call `search` directly and skip
    // this check. Typing "Winif" searches, and "Winifr" straight after it does not.
    const isTooSoon = isFresh(lastSearch.current, config.friendsSearchTimeInSeconds * 1000)
    if (!next) {
      setStatus('idle')
      // The resolved promise becomes the newest one, so the answer of a search still under way is
      // dropped. It also sets `players` back to undefined, which brings the prompt back.
      void takeNewest(Promise.resolve(undefined), setPlayers)
    } else if (next.length >= AUTO_SEARCH_LENGTH && !isTooSoon) void search(next)
  }
  return {
    players,
    failed: status === 'failed',
    // Uses what the field holds now, which may differ from the term that failed.
    retry: () => search(term),
    /** The props of the `SearchField`. */
    field: {
      value: term,
      onChangeText: changeTerm,
      onSubmit: (name: string) => void search(name),
      isSearching: status === 'searching',
    },
  }
}

interface PlayerSearchResultsProps {
  search: ReturnType<typeof usePlayerSearch>
  /** Shown before the first search. */
  prompt: string
  draw: (player: PlayerSearchView) => ReactNode
  padding?: number
}

export function PlayerSearchResults({search, prompt, draw, padding = 14}: PlayerSearchResultsProps) {
  const {players, failed, retry} = search
  if (failed) return <LoadFailed title={strings.search_friend_failed} onRetry={retry} />
  // Undefined means that nothing was searched yet, an empty array that nothing was found.
  const emptyText = players ? strings.search_friend_nothing_found : prompt
  return (
    <List
      items={players ?? []}
      keyOf={player => player.id ?? player.username}
      draw={draw}
      padding={padding}
      gap={8}
      empty={<EmptyState role="status" picture="state_no_results" text={emptyText} />}
    />
  )
}
