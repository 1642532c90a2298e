/** Who votes for whom, in every voting of the game. */
import {get, set, update, type SliceState} from '~/base/store'
import {votingIds} from '~/game/protocol/ids'
import {Voting} from '~/game/records/voting'
import {game} from '~/game/state/slice'

export type Votings = Readonly<Record<string, Voting>>
const none: Votings = Object.fromEntries(Object.values(votingIds).map(id => [id, new Voting(id)]))

/** Every voting is there from the start, without votes. */
export const KEY_VOTINGS = game.key('votings', none)
export const KEY_VOTED_TO_SKIP = game.key('voted-to-skip', false)
export const KEY_VOTING_DISABLED_DAY = game.key<number>('voting-disabled-day')
/** An administrator is choosing whom everybody votes for. */
export const KEY_ADMIN_ALL_VOTE_ACTIVE = game.key('admin-all-vote-active', false)

/** The same state when no voting has changed. */
export function changeVotings(state: SliceState, change: (voting: Voting) => Voting): SliceState {
  const votings = get(state, KEY_VOTINGS)
  const changed = Object.entries(votings).map(([id, voting]) => [id, change(voting)] as const)
  return changed.some(([id, voting]) => voting !== votings[id])
    ? set(state, KEY_VOTINGS, Object.fromEntries(changed))
    : state
}
export const votingChanged = game.on<{voting: Voting}>('GAME_CHANGE_VOTING', (state, {voting}) =>
  update(state, KEY_VOTINGS, votings => (votings[voting.id] === voting ? votings : {...votings, [voting.id]: voting})),
)
export const votingsCleared = game.on('GAME_CLEAR_VOTINGS', state => changeVotings(state, voting => voting.clear()))
export const votedToSkipSet = game.sets('GAME_SET_VOTED_TO_SKIP', {voted: KEY_VOTED_TO_SKIP})
export const votingDisabledDaySet = game.sets('GAME_SET_VOTING_DISABLED_DAY', {day: KEY_VOTING_DISABLED_DAY})
export const adminAllVoteActiveSet = game.sets('GAME_SET_ADMIN_ALL_VOTE_ACTIVE', {
  active: KEY_ADMIN_ALL_VOTE_ACTIVE,
})
