/** Goes on voting after death. It has no pieces: the seat tap and the vote's marks read this state. */
import {sameItems} from '~/base/store'
import type {RoleState} from '~/game/roles/kit/role'
import {NO_IDS} from '~/game/state/lists'
import {game} from '~/game/state/slice'

/** Dead ghost wolves whose votes the own player cannot see. */
export const KEY_UNKNOWN_VOTES = game.key('ghost-wolf-unknown-votes-from-dead-ghost-wolves', NO_IDS, sameItems)
const KEY_DEAD_VOTE_DISABLED = game.key('ghost-wolf-dead-vote-disabled', false)

const setUnknownVotesFromDeadGhostWolves = game.sets('GHOST_WOLF_SET_DEAD_GHOST_WOLVES_VOTING_UNKNOWN', {
  deadGhostWolves: KEY_UNKNOWN_VOTES,
})
const setDeadGhostWolfVoteDisabled = game.sets('GHOST_WOLF_DEAD_VOTE_DISABLED', {disabled: KEY_DEAD_VOTE_DISABLED})

export const rules = {ghostWolfDeadVoteDisabled: KEY_DEAD_VOTE_DISABLED}
export const events = {
  'ghost-wolf-hidden-vote': deadGhostWolves => setUnknownVotesFromDeadGhostWolves({deadGhostWolves}),
  'ghost-wolf-dead-vote-disabled': setDeadGhostWolfVoteDisabled,
} satisfies RoleState['events']
