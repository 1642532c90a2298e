/** Visits a player at night to protect them, and is bound to the one she saves. */
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {hasId, livingPlayer, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {
  lurkerConverterTeam,
  selfIsLoverAndPlayerIsLover,
  selfIsRecruitAndPlayerIsRecruit,
  selfIsSectMemberAndPlayerIsSectLeader,
} from '~/game/state/queries/bonds'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive, ownRole} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {Team} from '~/roles/records/team'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

export const KEY_PROTECT_COUNT = game.key('ghost-lady-protect-count', 1)
const KEY_BOUND_PLAYER_ID = game.key<string>('ghost-lady-bound-player-id')
/**
 * Keeps the visited player together with the day of the visit.
 */
export const target = playerOfDay(
  'ghost-lady-target-player-id',
  'ghost-lady-target-day',
  'GHOST_LADY_TARGET_SELECTED',
  {
    // The night gate belongs to the candidates as well, so a living player does not qualify while
    // night actions are barred.
    among: playerId => allOf(canPerformNightAction, livingPlayer(playerId)),
  },
)

/**
 * The server's target and day go into the two keys that playerOfDay created, so the event and a
 * tap on a seat work on the same choice.
 */
const setState = game.sets('GHOST_LADY_SET_STATE', {
  targetPlayerId: target.KEY_PLAYER_ID,
  day: target.KEY_CHOSEN_DAY,
  protectCount: KEY_PROTECT_COUNT,
  boundPlayerId: KEY_BOUND_PLAYER_ID,
})

/** Everybody but known opponents. */
const mayBeAlly: PlayerTest = playerId => state => {
  // A missing player, role or team gives undefined, which counts as a possible ally, because
  // nothing is known against that player.
  const team = playerById(playerId)(state)?.role?.team
  if (team === undefined || team === Team.VILLAGER || team === Team.HEADHUNTER) return true
  // A bond outweighs the team. A fellow lover from some other known team fails the check above but
  // is accepted here.
  if (selfIsLoverAndPlayerIsLover(playerId)(state) || selfIsRecruitAndPlayerIsRecruit(playerId)(state)) return true
  if (lurkerConverterTeam(playerId)(state) === ownRole(state)?.team) return true
  // Reached only by players whom no earlier rule accepted; with the flag off the answer is false,
  // whatever the sect bond.
  return (
    featureFlag('sectLeaderSameTeamActionsEnabled')(state) && selfIsSectMemberAndPlayerIsSectLeader(playerId)(state)
  )
}

/**
 * Both target tests must pass: mayBeAlly says nothing about being alive or being somebody else, so
 * otherLivingPlayer has to stay beside it.
 */
export const visit = seatAbility({
  when: canPerformNightAction,
  uses: KEY_PROTECT_COUNT,
  targets: matchingAll(otherLivingPlayer, mayBeAlly),
  choice: target,
  send: ({playerId}) => send('ghost-lady-visit', {playerId}),
  sound: SOUNDS.HARLOT_SELECT,
})

/**
 * matchingAll takes tests that expect a player id, and selfIsAlive is a plain state query, so the
 * arrow drops the id. The bond stops matching once either of the two is dead.
 */
export const ghostLadyBoundToPlayer = matchingAll(hasId(KEY_BOUND_PLAYER_ID), livingPlayer, () => selfIsAlive)

export const events = {'ghost-lady-state': setState} satisfies RoleState['events']
