/** Has two potions. A tap on a seat protects, unless the poison is armed. */
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, killablePlayer, livingPlayerWhile, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

export const KEY_KILLS_LEFT = game.key('witch-kills-left', 1)
export const KEY_PROTECTIONS_LEFT = game.key('witch-protects-left', 1)
/**
 * Keeps the protected player together with a day. It must be defined before both abilities, since
 * the poison excludes this player and the elixir records its choice here, and both read it while
 * the module loads.
 */
export const protectTarget = playerOfDay(
  'witch-protect-target-player-id',
  'witch-protect-target-day',
  'WITCH_TARGET_TO_PROTECT_SELECTED',
  {among: livingPlayerWhile(selfIsAlive)},
)

const setKillsLeft = game.sets('WITCH_SET_KILLS_LEFT', {count: KEY_KILLS_LEFT})
const setProtectionsLeft = game.sets('WITCH_SET_PROTECTIONS_LEFT', {count: KEY_PROTECTIONS_LEFT})

/**
 * Opens on the second night, a gate the elixir does not have. The protected player is left out of
 * the targets, so the same seat cannot be given both potions. It must come before the elixir,
 * which reads its isActive on creation.
 */
export const poison = armedAbility({
  armed: switchOfDay('witch-kill-selected-day', 'WITCH_SET_KILL_SELECTED_DAY'),
  when: allOf(canPerformNightAction, fromNight(2)),
  uses: KEY_KILLS_LEFT,
  targets: matchingAll(killablePlayer, except(protectTarget.playerIsSelected)),
  question: ({playerName}) => ({
    title: strings.formatString(strings.role_witch_use_kill_title, playerName),
    msg: strings.role_witch_use_kill_message,
    positiveBtnText: strings.common_kill,
    image: 'witch_poison_sticker',
  }),
  villagerWarning: () => strings.witch_role_known_hint,
  send: ({playerId}) => send('witch-kill', {playerId}),
  // Lowers the count straight after sending, from 1 to 0, so the button need not wait. A later
  // 'witch-state' overwrites it with the server's number.
  onSent: state => setKillsLeft({count: KEY_KILLS_LEFT(state) - 1}),
  sound: SOUNDS.ROLE_WITCH_POTION_BAD,
})

/**
 * Arming the poison closes this ability, so a tap on a seat has one meaning at a time. Unlike the
 * poison, it does not lower its count after sending; the server's state does that.
 */
export const protect = seatAbility({
  when: allOf(canPerformNightAction, not(poison.isActive)),
  uses: KEY_PROTECTIONS_LEFT,
  targets: otherLivingPlayer,
  choice: protectTarget,
  send: ({playerId}) => send('witch-protect', {playerId}),
  sound: SOUNDS.ROLE_WITCH_POTION_GOOD,
  deselectSound: SOUNDS.ROLE_WITCH_POTION_GOOD,
})

/** Highlighted while taps protect. It switches between the potions, like the poison's button. */
export const elixirButton: BarAbility = {
  isEnabled: allOf(canPerformNightAction, state => KEY_PROTECTIONS_LEFT(state) > 0),
  isActive: protect.isEnabled,
  uses: KEY_PROTECTIONS_LEFT,
  press: poison.press,
}

/**
 * One message becomes three actions. The protected player travels with its day, so the two must be
 * passed on together.
 */
export const events = {
  'witch-state': ({killsLeft, protectionsLeft, protectedPlayerId, day}) => [
    setKillsLeft({count: killsLeft}),
    setProtectionsLeft({count: protectionsLeft}),
    protectTarget.setState({targetPlayerId: protectedPlayerId, day}),
  ],
} satisfies RoleState['events']
