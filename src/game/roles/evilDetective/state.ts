/** Chooses two players each night. They die if their teams differ; otherwise the server names their team. */
import {sameItems} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {seatAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayer, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {lurkerConverterTeam} from '~/game/state/queries/bonds'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {Roles} from '~/roles/records/roles'

export const pair = severalPlayers('evil-detective-target-ids', 'EVIL_DETECTIVE_SET_TARGETS', {max: 2})
export const KEY_SAME_TEAM_PLAYER_IDS = game.key('evil-detective-same-team-player-ids', NO_IDS, sameItems)
export const KEY_SAME_TEAM_TEAM = game.key<string>('evil-detective-same-team-team')

const setSameTeam = game.sets('EVIL_DETECTIVE_SET_SAME_TEAM', {
  targetPlayerIds: KEY_SAME_TEAM_PLAYER_IDS,
  team: KEY_SAME_TEAM_TEAM,
})

/** The evil detective and a lurker of the own team cannot be a pair. */
const fitsPair: PlayerTest = playerId => state => {
  // The candidate is tested along with those already chosen, so the order of picking makes no
  // difference: own seat first and lurker second is refused, and so is the reverse.
  const ids = [...pair.selectedIds(state), playerId]
  const hasOwnLurker = ids.some(id => lurkerConverterTeam(id)(state) === Roles.EVIL_DETECTIVE.team)
  // Refuses only if both halves are present. A lurker of the own team with a third player passes,
  // and so does the own seat with anyone who is no such lurker.
  return !hasOwnLurker || !ids.some(id => id === ownPlayerId(state))
}

/**
 * Uses `livingPlayer` and not `otherLivingPlayer`, so the own seat can be one of the two.
 */
export const investigate = seatAbility({
  when: canPerformNightAction,
  targets: matchingAll(livingPlayer, fitsPair),
  choice: pair,
  // Sends the whole selection, with no wait for a second player as in the detective's `pick`.
  send: ({selectedIds}) => send('evil-detective-select', {playerIds: selectedIds}),
})

/**
 * Empties the pair only. The players found to share a team, and that team, stay known in later
 * phases.
 */
export const newPhaseStarted = () => pair.select(NO_IDS)
/**
 * The message calls the ids `selectedIds`, so they are renamed to the field that `setState`
 * expects.
 */
export const events = {
  'evil-detective-targets': ({selectedIds}) => pair.setState({targetPlayerIds: selectedIds}),
  'evil-detective-same-team': setSameTeam,
} satisfies RoleState['events']
