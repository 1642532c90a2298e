/** Guards another player each night, and survives the first attack. */
import {set} from '~/base/store'
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {playEffect} from '~/game/roles/kit/events'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Starts at 1 until the server sends a count.
 */
export const KEY_PROTECTS_LEFT = game.key('bodyguard-protects-left', 1)
export const target = playerOfDay(
  'bodyguard-selected-targetId',
  'bodyguard-selected-target-day',
  'BODYGUARD_TARGET_SELECTED',
)

/**
 * Replaces count, target and day together, so a target is not paired with the day of another.
 */
const setState = game.sets('BODYGUARD_SET_STATE', {
  protectionsRemaining: KEY_PROTECTS_LEFT,
  targetPlayerId: target.KEY_PLAYER_ID,
  day: target.KEY_CHOSEN_DAY,
})
/**
 * Sets 0 instead of subtracting 1, so a repeated event cannot take the count below zero. A later
 * 'bodyguard-state' overwrites it.
 */
const removeProtection = game.on('BODYGUARD_REMOVE_PROTECTION', state => set(state, KEY_PROTECTS_LEFT, 0))

/**
 * Does not look at KEY_PROTECTS_LEFT: guarding others goes on after the own protection is used up.
 */
export const protect = seatAbility({
  when: canPerformNightAction,
  targets: otherLivingPlayer,
  choice: target,
  send: ({playerId}) => send('bodyguard-protect', {playerId}),
  sound: SOUNDS.ROLE_BODYGUARD_PROTECT,
})

export const events = {
  'bodyguard-state': setState,
  'bodyguard-protection-used': () => [removeProtection(), playEffect(SOUNDS.BODYGUARD_ATTACKED)],
} satisfies RoleState['events']
