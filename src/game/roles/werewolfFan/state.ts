/** Shows itself to one player, once. If that is a werewolf, the pack learns who its fan is. */
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformAction, selfIsMuted} from '~/game/state/queries/effects'
import {gameIsRunning} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'

/**
 * While this is unset the reveal can be used. Once the server names a target, the gate below
 * closes, so no separate count of uses is needed.
 */
export const KEY_WEREWOLF_FAN_TARGET_PLAYER_ID = game.key<string>('werewolf-fan-target-player-id')
const KEY_REVEALED_DAY = game.key<number>('werewolf-fan-revealed-day')

const setTargetPlayerId = game.sets('SET_WEREWOLF_FAN_TARGET_PLAYER_ID', {
  targetPlayerId: KEY_WEREWOLF_FAN_TARGET_PLAYER_ID,
})
const setRevealedDay = game.sets('SET_WEREWOLF_FAN_REVEALED_DAY', {day: KEY_REVEALED_DAY})

/**
 * The switch is kept per day, and the gate adds three conditions to the general one: the second
 * night has come, the player is not muted and no target is stored.
 */
export const reveal = armedAbility({
  armed: switchOfDay('werewolf-fan-selection-day', 'SET_WEREWOLF_FAN_SELECTION_DAY'),
  when: allOf(canPerformAction, fromNight(2), not(selfIsMuted), state => !KEY_WEREWOLF_FAN_TARGET_PLAYER_ID(state)),
  targets: otherLivingPlayer,
  // Takes no player, so its text cannot name the target.
  armQuestion: () => ({
    title: strings.role_werewolf_fan_reveal_hint_title,
    msg: strings.role_werewolf_fan_reveal_hint_msg,
    positiveBtnText: strings.common_ok,
    image: 'werewolffan_reveal',
    hintId: roleHintIds.WEREWOLF_FAN_REVEAL_HINT,
  }),
  // The target is not stored here. It arrives with 'werewolf-fan-state'.
  send: ({playerId}) => send('werewolf-fan-select', {playerId}),
})

/**
 * Tied to the stored day, so the announcement ends by itself when the day moves on.
 */
export const werewolfFanRevealed = allOf(gameIsRunning, isToday(KEY_REVEALED_DAY), state =>
  reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.WEREWOLF_FAN),
)

/**
 * The revealed event's payload is ignored and the current day is read from the state instead: an
 * event handled on day 3 stores 3.
 */
export const events = {
  'werewolf-fan-state': setTargetPlayerId,
  'werewolf-fan-revealed': (_, state) => setRevealedDay({day: KEY_DAY(state)}),
} satisfies RoleState['events']
