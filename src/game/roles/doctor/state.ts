/** Keeps one other player alive each night. */
import type {RoleState} from '~/game/roles/kit/role'
import {otherPlayerAtNight, playerOfDay, tapToChoose} from '~/game/roles/kit/choice'
import {send} from '~/game/send'
import {SOUNDS} from '~assets/out/sounds'

const {targetSelected, setState, playerIsSelected, targetId} = playerOfDay(
  'doctor-target-player-id',
  'doctor-target-day',
  'DOCTOR_TARGET_SELECTED',
)

export const doctorActionCreators = {
  targetSelected,
  protect: tapToChoose({
    isSelected: playerIsSelected,
    select: targetSelected,
    tell: playerId => send('doctor-protect', {playerId}),
    sound: SOUNDS.ROLE_DOCTOR_HEAL,
    soundOfTakingBack: SOUNDS.ROLE_DOCTOR_HEAL,
  }),
}
export const selectors = {playerIsSelected, playerIsSelectable: otherPlayerAtNight, targetId}
export const events = {'doctor-state': setState} satisfies RoleState['events']
