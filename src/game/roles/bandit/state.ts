/** Picks an accomplice while none is alive, and otherwise the night's victim. */
import {not, sameItems, type Query} from '~/base/store'
import {isAccompliceOfAliveBandit, seesGangVotes} from '~/game/roles/accomplice/state'
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {
  except,
  killablePlayer,
  listedIn,
  livingPlayer,
  livingPlayerWhile,
  matchingAll,
  otherLivingPlayer,
} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction, canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * May still hold accomplices who have died. Whoever needs a living one has to ask hasAccomplice.
 */
const KEY_ACCOMPLICES_IDS = game.key('bandit-accomplice-ids', NO_IDS, sameItems)

export const isAccomplice = listedIn(KEY_ACCOMPLICES_IDS)
/**
 * One living accomplice is enough. With p2 dead and p5 alive it is true; once p5 dies too it turns
 * false, and recruiting opens again.
 */
const hasAccomplice: Query<boolean> = state => KEY_ACCOMPLICES_IDS(state).some(id => livingPlayer(id)(state))

/**
 * Counts only while no accomplice lives. As soon as one joins, the candidate drops out by itself
 * and the target below takes over.
 */
export const candidate = playerOfDay(
  'bandit-select-accomplice-player-id',
  'bandit-select-accomplice-day',
  'SET_BANDIT_SELECT_ACCOMPLICE',
  {
    among: livingPlayerWhile(allOf(isNight, selfIsAlive, not(hasAccomplice))),
  },
)
/**
 * The mirror image of the candidate: it needs a living accomplice, so the two choices are never
 * valid at the same time.
 */
const target = playerOfDay('bandit-select-target-player-id', 'bandit-select-target-day', 'SET_BANDIT_SELECT_TARGET', {
  among: livingPlayerWhile(allOf(isNight, selfIsAlive, hasAccomplice)),
})
/**
 * The accomplice's vote for a victim, kept apart from the own target so that both can show on the
 * seats at once.
 */
const accompliceVote = playerOfDay('bandit-accomplice-vote', 'bandit-accomplice-vote-day', 'SET_ACCOMPLICE_VOTE', {
  among: livingPlayerWhile(seesGangVotes),
})
export const isVotedByAccomplice = accompliceVote.playerIsSelected

/**
 * Its condition excludes that of ambush, so a tap on a seat can only ever mean one of the two.
 */
export const recruit = seatAbility({
  when: allOf(canPerformNightAction, not(hasAccomplice)),
  targets: otherLivingPlayer,
  choice: candidate,
  send: ({playerId}) => send('bandit-select-accomplice', {playerId}),
  sound: SOUNDS.BANDIT_SELECT_ACCOMPLICE,
})

/**
 * Accomplices are taken out of the targets by the list, which also bars those that the bandit
 * recruited earlier.
 */
export const ambush = seatAbility({
  when: allOf(canPerformNonVillagerKillingNightAction, hasAccomplice),
  targets: matchingAll(killablePlayer, except(isAccomplice)),
  choice: target,
  send: ({playerId}) => send('bandit-select-target', {playerId}),
  sound: SOUNDS.BANDIT_SELECT_TARGET,
})

export const rules = {
  // Holds for both sides of the gang: for the bandit through a living accomplice, for the
  // accomplice through a living bandit.
  banditHasCompany: state => hasAccomplice(state) || isAccompliceOfAliveBandit(state),
} satisfies RoleState['rules']

/**
 * Both choices come in one event and share its day. The accomplice's id has to be renamed to
 * targetPlayerId, the field that the state of a choice is set by. Which of the two counts is then
 * left to their own tests.
 */
export const events = {
  'bandit-state': ({accompliceTargetId, targetPlayerId, day}) => [
    candidate.setState({targetPlayerId: accompliceTargetId, day}),
    target.setState({targetPlayerId, day}),
  ],
  'bandit-accomplices': game.sets('SET_BANDIT_ACCOMPLICES_IDS', {playerIds: KEY_ACCOMPLICES_IDS}),
  'bandit-accomplice-vote': accompliceVote.setState,
} satisfies RoleState['events']
