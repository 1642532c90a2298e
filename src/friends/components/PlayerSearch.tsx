/** Finding players by name: the state behind a `SearchField`, and the list of its results. */
import {useRef, useState, type ReactNode} from 'react'
import {config} from '~/base/config'
import {isFresh} from '~/base/loads'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {clearSearchPlayersByUsername, searchPlayersByUsername} from '~/friends/operations/friends'
import type {PlayerSearchView} from '~/friends/records/playerSearchView'
import {KEY_PLAYER_SEARCH_RESULTS} from '~/friends/state/friends'
import {List} from '~/ui/layout/List'
import {EmptyState} from '~/ui/layout/LoadState'

/** From this length on, typing searches by itself. */
const AUTO_SEARCH_LENGTH = 5

/** The results are shared: without `keepsResults` a view shows none before its own first search. */
export function usePlayerSearch({keepsResults = false} = {}) {
  const dispatch = useDispatch()
  const results = useQuery(KEY_PLAYER_SEARCH_RESULTS)
  const [showsResults, setShowsResults] = useState(keepsResults)
  const [term, setTerm] = useState('')
  const [status, setStatus] = useState<'idle' | 'searching' | 'failed'>('idle')
  const lastSearch = useRef<number>(undefined)

  const search = async (name: string) => {
    lastSearch.current = Date.now()
    setStatus('searching')
    setStatus((await dispatch(searchPlayersByUsername(name.trim()))) ? 'idle' : 'failed')
    setShowsResults(true)
  }
  const changeTerm = (next: string) => {
    setTerm(next)
    const isTooSoon = isFresh(lastSearch.current, config.friendsSearchTimeInSeconds * 1000)
    if (!next) {
      setStatus('idle')
      dispatch(clearSearchPlayersByUsername())
    } else if (next.length >= AUTO_SEARCH_LENGTH && !isTooSoon) void search(next)
  }
  return {
    players: showsResults ? results : undefined,
    failed: status === 'failed',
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
  if (failed)
    return (
      <EmptyState
        role="alert"
        picture="state_failed"
        title={strings.search_friend_failed}
        text={strings.load_failed_advice}
        action={{title: strings.common_try_again, onPress: retry}}
      />
    )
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
