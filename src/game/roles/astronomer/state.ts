/** Calls a meteor shower at night and a new moon by day. The server counts both. */
import {update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, buttonAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {killablePlayer, livingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction, canPerformDayAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Both counts start at 1, so each ability has one use until the server sends its own numbers.
 */
const KEY_METEOR_SHOWER_COUNT = game.key('astronomer-meteor-shower-count', 1)
const KEY_NEW_MOON_COUNT = game.key('astronomer-new-moon-count', 1)
/**
 * A choice holds only at night and only for a living player, so it needs no clearing when the day
 * begins.
 */
export const target = playerOfDay(
  'astronomer-target-player-id',
  'astronomer-target-day',
  'ASTRONOMER_TARGET_SELECTED',
  {
    among: playerId => allOf(isNight, livingPlayer(playerId)),
  },
)

/**
 * Brings the counts and the chosen target in one step, with the day that the target belongs to.
 */
const setState = game.sets('ASTRONOMER_SET_STATE', {
  meteorShowerCount: KEY_METEOR_SHOWER_COUNT,
  newMoonCount: KEY_NEW_MOON_COUNT,
  targetPlayerId: target.KEY_PLAYER_ID,
  day: target.KEY_CHOSEN_DAY,
})

/**
 * Takes the use off locally, from 1 to 0, without waiting for the next state from the server. A
 * later state event writes the server's number over it.
 */
const newMoonCalled = game.on('ASTRONOMER_NEW_MOON_CALLED', state =>
  update(state, KEY_NEW_MOON_COUNT, count => count - 1),
)

/**
 * Needs arming before a seat can be tapped, and is open from the second night on. The tap is sent
 * only after the question below, as it kills a player.
 */
export const meteorShower = armedAbility({
  armed: switchOfDay('astronomer-meteor-shower-selected-day', 'ASTRONOMER_METEOR_SHOWER_SELECTED_DAY'),
  when: allOf(canPerformNightAction, fromNight(2)),
  uses: KEY_METEOR_SHOWER_COUNT,
  targets: killablePlayer,
  choice: target,
  question: () => ({
    title: strings.role_astronomer_use_meteor_title,
    msg: strings.role_astronomer_use_meteor_message,
    positiveBtnText: strings.common_kill,
    image: 'astronomer_grid_overlay_meteor_shower',
    hintId: roleHintIds.ASTRONOMER_SHOOT_HINT,
  }),
  villagerWarning: () => strings.astronomer_role_known_hint,
  send: ({playerId}) => send('astronomer-meteor-shower', {playerId}),
})

/**
 * Has neither a target nor a switch: pressing the button leads straight to the question.
 */
export const newMoon = buttonAbility({
  when: canPerformDayAction,
  uses: KEY_NEW_MOON_COUNT,
  question: () => ({
    title: strings.role_astronomer_use_new_moon_title,
    msg: strings.role_astronomer_use_new_moon_message,
    positiveBtnText: strings.common_ok,
    image: 'astronomer_action_button_newmoon',
  }),
  send: () => send('astronomer-new-moon'),
  // Runs after sending, so that a question answered with no costs nothing.
  onSent: () => newMoonCalled(),
})

/**
 * The only event this role receives. It overwrites both counts as well as the target.
 */
export const events = {'astronomer-state': setState} satisfies RoleState['events']
