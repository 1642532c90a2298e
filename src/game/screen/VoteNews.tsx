/** Who votes for whom, told to a screen reader. Many vote at once, so their votes are gathered for a moment. */
import {useEffect, useRef} from 'react'
import {useQuery, useStore} from '~/base/react'
import type {Query} from '~/base/store'
import {allOfText, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {seats} from '~/game/board/seats'
import {voteCountLabel} from '~/game/board/votes/VoteCount'
import {hidesCount, showsVoteCount, votesNeeded, voteTargetOf} from '~/game/board/votes/visibleVotes'
import {currentGame, type Game} from '~/game/connection/currentGame'
import {KEY_PHASE, KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {device} from '~/platform/current'

const GATHERED_FOR_MS = 2000

/** By the voter's number the target's, as one text that only changes with a vote: "2>13 5>13". */
const openVotes: Query<string> = state =>
  seats
    .flatMap(seat => {
      // The own vote is left out. A missing target becomes NaN, which is falsy like 0, so that
      // seat adds no entry.
      const target = seat.isSelf(state) ? undefined : Number(voteTargetOf(seat)(state))
      return target ? [`${seat.index + 1}>${target}`] : []
    })
    .join(' ')

/** The new ones, by the target's number. */
function newVotes(before: string, after: string) {
  // From "2>13 5>13" to "2>13 5>4 7>4" this gives 4 → ["5", "7"]. A changed vote counts as new,
  // and a withdrawn one is not reported.
  const known = new Set(before.split(' '))
  const voters = new Map<number, string[]>()
  for (const vote of after.split(' ')) {
    // Splitting an empty text yields one empty entry, which must not be taken for a vote.
    if (!vote || known.has(vote)) continue
    const [voter, target] = vote.split('>')
    voters.set(Number(target), [...(voters.get(Number(target)) ?? []), voter!])
  }
  return voters
}

const newsOf =
  (target: number, voters: readonly string[]): Query<string> =>
  state => {
    // Targets are numbered from 1, `seats` from 0.
    const seat = seats[target - 1]!
    const name = seat.player(state)?.getUsernameWithGridIndex() ?? String(target)
    const news = seat.isSelf(state)
      ? strings.formatString(strings.seat_vote_news_own, allOfText(voters))
      : strings.formatString(strings.seat_vote_news, allOfText(voters), name)
    // The tally is added only where this seat shows a count and the state doesn't hide it.
    if (!showsVoteCount(seat)(state) || hidesCount(state)) return news
    return sentences(news, voteCountLabel(seat.votingCount(state), votesNeeded(state)))
  }

export function VoteNews() {
  const {getState} = useStore()
  const votes = useQuery(openVotes)
  const isInFront = useIsInFront()
  const announced = useRef(votes)
  /** The game whose votes are being gathered: its end cancels that. */
  const gathering = useRef<Game>(undefined)
  useEffect(() => {
    const game = currentGame()
    // Votes cast while the screen is not in front count as told, so coming back doesn't read out a
    // backlog.
    if (!isInFront) announced.current = votes
    // One timer per game is enough: votes that arrive while it runs are picked up when it fires,
    // because it reads the state afresh. Comparing the game itself lets a new game start its own.
    if (votes === announced.current || gathering.current === game) return
    gathering.current = game
    game.after(GATHERED_FOR_MS, () => {
      gathering.current = undefined
      const state = getState()
      const current = openVotes(state)
      const news = newVotes(announced.current, current)
      // Moved on before the check below, so votes dropped there are not told later.
      announced.current = current
      // The verdict says more.
      if (KEY_PHASE_ACTION_TIME_IS_OVER(state)) return
      const phase = KEY_PHASE(state)
      // Speech may wait its turn; by then the phase may have changed or its voting time run out.
      const isOutdated = () =>
        game.isOver || KEY_PHASE(getState()) !== phase || KEY_PHASE_ACTION_TIME_IS_OVER(getState())
      for (const [target, voters] of news)
        device.announce?.(newsOf(target, voters)(state), {isUrgent: seats[target - 1]!.isSelf(state), isOutdated})
    })
  }, [votes, isInFront, getState])
  return null
}
