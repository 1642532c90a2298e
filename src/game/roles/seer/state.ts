/** Learns one player's role each night. */
import {nightCheck} from '~/game/roles/kit/check'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {SOUNDS} from '~assets/out/sounds'

const check = nightCheck(
  {role: 'seer'},
  {send: playerId => send('seer-check', {playerId}), sound: SOUNDS.ROLE_SEER_SEE},
)

export const seerActionCreators = {
  check: check.check,
  targetSelected: check.targetSelected,
  newDayStarted: check.newDayStarted,
}
export const selectors = {
  targetId: check.KEY_TARGET_ID,
  targetRoleId: check.result,
  playerIsSelectable: check.playerIsSelectable,
  playerWasCheckedBefore: check.playerWasCheckedBefore,
}
export const events = {
  'seer-state': ({roleId, ...state}) => check.setState({...state, answer: roleId}),
  'seer-result': ({roleId}) => check.answered(roleId),
} satisfies RoleState['events']
export const everybody = {newDayStarted: check.newDayStarted}
