/** Learns one player's aura each night. */
import {settingOf} from '~/game/controls/roles/state'
import {nightCheck} from '~/game/roles/kit/check'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {selectList} from '~/game/state/lists'
import {dealtRoles} from '~/game/state/queries/roles'
import {unknownAuraRoles} from '~/roles/records/possibleRoles'
import {sortByTeam} from '~/roles/records/sorting'
import {Team, type AuraId} from '~/roles/records/team'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Supplies the names and the request for the shared night check, which keeps the target and the
 * answer. The views and the events below all work on this one object.
 */
export const auraCheck = nightCheck<AuraId>(
  {role: 'aura-seer', answer: 'role-result', setState: 'AURA-SEER_SET_STATE'},
  {send: playerId => send('aura-seer-check', {playerId}), sound: SOUNDS.AURA_SEER_SELECT},
)

/** What can be behind an unknown aura in this game, including what its random roles can become. */
export const possibleUnknownRoles = selectList([state => state], state =>
  sortByTeam(unknownAuraRoles(dealtRoles(state), settingOf(state)), Team.VILLAGER),
)

/**
 * The server calls the answer result, while the check calls it answer. The first event therefore
 * renames that field and passes the others on untouched; the second brings the answer alone.
 */
export const events = {
  'aura-seer-state': ({result, ...state}) => auraCheck.setState({...state, answer: result}),
  'aura-seer-result': ({result}) => auraCheck.answered(result),
} satisfies RoleState['events']
/**
 * Exported under the name that the role's phase hook has here, while the check itself does the
 * work.
 */
export const newPhaseStarted = auraCheck.newDayStarted
