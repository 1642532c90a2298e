/** Learns one player's role each night. */
import {nightCheck} from '~/game/roles/kit/check'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {SOUNDS} from '~assets/out/sounds'

export const seerCheck = nightCheck(
  {role: 'seer'},
  {send: playerId => send('seer-check', {playerId}), sound: SOUNDS.ROLE_SEER_SEE},
)

/**
 * The snapshot calls the found role `roleId`, but the shared check stores it as `answer`; the
 * other fields pass through unchanged. A later result brings only the role, so it goes to
 * `answered`.
 */
export const events = {
  'seer-state': ({roleId, ...state}) => seerCheck.setState({...state, answer: roleId}),
  'seer-result': ({roleId}) => seerCheck.answered(roleId),
} satisfies RoleState['events']
export const everybody = {newPhaseStarted: seerCheck.newDayStarted}
