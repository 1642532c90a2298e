/** Keeps one other player alive each night. */
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The target is stored together with its day, under two keys, so both have to be kept in step;
 * `target.setState` is what the server's message goes through.
 */
export const target = playerOfDay('doctor-target-player-id', 'doctor-target-day', 'DOCTOR_TARGET_SELECTED')

/**
 * Choosing and taking back play the same sound.
 */
export const protect = seatAbility({
  when: canPerformNightAction,
  targets: otherLivingPlayer,
  choice: target,
  send: ({playerId}) => send('doctor-protect', {playerId}),
  sound: SOUNDS.ROLE_DOCTOR_HEAL,
  deselectSound: SOUNDS.ROLE_DOCTOR_HEAL,
})

export const events = {'doctor-state': target.setState} satisfies RoleState['events']
