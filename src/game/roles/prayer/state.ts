/** Prays for a player each night, until the server grants one power, to be used once. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {killablePlayer, livingPlayerWhile, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformAction, canPerformDayAction, canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * All four flags start false, so until a 'prayer-state' event sets one, currentPower answers
 * 'pray'.
 */
const KEY_CAN_PROTECT = game.key('prayer-can-protect', false)
const KEY_CAN_KILL = game.key('prayer-can-kill', false)
const KEY_CAN_REVEAL = game.key('prayer-can-reveal', false)
const KEY_ABILITY_USED = game.key('prayer-ability-used', false)

/**
 * Both nightly choices share this condition: the own player lives and it is night. A change here
 * moves the prayer and the protection together.
 */
const tonight = {among: livingPlayerWhile(allOf(selfIsAlive, isNight))}
export const prayedFor = playerOfDay('prayer-target-player-id', 'prayer-selected-day', 'SET_PRAYER_TARGET', tonight)
export const ward = playerOfDay(
  'prayer-target-player-id-protect',
  'prayer-protected-day',
  'SET_PRAYER_PROTECTION',
  tonight,
)
/** Shared by the kill and the reveal, of which only one is ever offered. */
const armed = switchOfDay('prayer-selection-day', 'SET_PRAYER_SELECTION_ACTIVE')

/**
 * One action writes the four flags together, so currentPower does not read a mix of an old and a
 * new snapshot.
 */
const setState = game.sets('SET_PRAYER_STATE', {
  abilityUsed: KEY_ABILITY_USED,
  canKill: KEY_CAN_KILL,
  canReveal: KEY_CAN_REVEAL,
  canProtect: KEY_CAN_PROTECT,
})

type Power = 'pray' | 'protect' | 'kill' | 'reveal'
/**
 * The order of the tests is the rule. A used ability hides everything else, then reveal beats kill
 * and kill beats protect. With canProtect and canKill both true the answer is 'kill', and with no
 * flag set it is 'pray'. Once abilityUsed is true the answer is undefined, which matches no power,
 * so all four abilities below close.
 */
export const currentPower: Query<Power | undefined> = state => {
  if (KEY_ABILITY_USED(state)) return undefined
  if (KEY_CAN_REVEAL(state)) return 'reveal'
  if (KEY_CAN_KILL(state)) return 'kill'
  return KEY_CAN_PROTECT(state) ? 'protect' : 'pray'
}
/**
 * Since currentPower gives one value at a time, at most one of the four gates built with this can
 * be open.
 */
const has =
  (power: Power): Query<boolean> =>
  state =>
    currentPower(state) === power

export const pray = seatAbility({
  when: allOf(has('pray'), canPerformNightAction),
  targets: otherLivingPlayer,
  choice: prayedFor,
  send: ({playerId}) => send('prayer-pray', {playerId}),
})

/**
 * The protected player is kept in `ward`, apart from `prayedFor`, so choosing a ward does not
 * overwrite the prayer's target.
 */
export const protect = seatAbility({
  when: allOf(has('protect'), canPerformNightAction),
  targets: otherLivingPlayer,
  choice: ward,
  send: ({playerId}) => send('prayer-protect', {playerId}),
})

export const reveal = armedAbility({
  armed,
  when: allOf(has('reveal'), canPerformDayAction),
  targets: otherLivingPlayer,
  armQuestion: () => ({
    title: strings.common_reveal,
    msg: strings.role_prayer_ability_reveal_hint,
    positiveBtnText: strings.common_ok,
    image: 'prayer_icon_reveal',
    hintId: roleHintIds.PRAYER_ABILITY_REVEAL_HINT,
  }),
  send: ({playerId}) => send('prayer-reveal', {playerId}),
})

/**
 * Takes the general action gate, where reveal asks for the day one and pray and protect for the
 * night one.
 */
export const kill = armedAbility({
  armed,
  when: allOf(has('kill'), canPerformAction),
  targets: killablePlayer,
  armQuestion: () => ({
    title: strings.common_kill,
    msg: strings.role_prayer_ability_kill_hint,
    positiveBtnText: strings.common_ok,
    image: 'prayer_icon_kill',
    hintId: roleHintIds.PRAYER_ABILITY_KILL_HINT,
  }),
  villagerWarning: () => strings.gunner_role_known_hint,
  send: ({playerId}) => send('prayer-kill', {playerId}),
})

/**
 * One snapshot fills the flags and both choices. The protected player arrives under a name of its
 * own and has to be renamed for `ward`; handing over the snapshot as it is would store the
 * prayer's target as the ward. Both choices share the snapshot's day.
 */
export const events = {
  'prayer-state': snapshot => [
    setState(snapshot),
    prayedFor.setState(snapshot),
    ward.setState({targetPlayerId: snapshot.targetPlayerIdProtection, day: snapshot.day}),
  ],
} satisfies RoleState['events']
