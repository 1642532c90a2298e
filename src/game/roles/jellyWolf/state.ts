/** Covers a player in jelly at night. The ability is armed first, because an unarmed seat belongs to the pack's vote. */
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {hasId, livingPlayer, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const KEY_JELLY_WOLF_PROTECT_COUNT = game.key('jelly-wolf-protect-count', 1)
const KEY_JELLY_WOLF_TARGET_SELECTED = game.key<string>('jelly-wolf-target-selected')
const KEY_JELLY_WOLF_TARGET_SELECTED_DAY = game.key<number>('jelly-wolf-selected-day')
/**
 * Has no day beside it, unlike the selection, so it stays in force until another
 * `jelly-wolf-state` replaces it.
 */
export const KEY_JELLY_WOLF_PROTECTED_PLAYER_ID = game.key<string>('jelly-wolf-protected-player-id')

const setState = game.sets('JELLY_WOLF_SET_STATE', {
  selection: KEY_JELLY_WOLF_TARGET_SELECTED,
  selectionDay: KEY_JELLY_WOLF_TARGET_SELECTED_DAY,
  protectionCount: KEY_JELLY_WOLF_PROTECT_COUNT,
  protectedPlayerId: KEY_JELLY_WOLF_PROTECTED_PLAYER_ID,
})

/**
 * No `choice` is given here, unlike for the jailer's `jail`. The selected player is kept in this
 * module's own keys, which `jelly-wolf-state` fills.
 */
export const protect = armedAbility({
  armed: switchOfDay('jelly-wolf-protect-active-day', 'JELLY_WOLF_SET_PROTECT_ACTIVE_DAY'),
  when: canPerformNightAction,
  uses: KEY_JELLY_WOLF_PROTECT_COUNT,
  // The confirmation belongs to arming and is therefore worded without a player's name, as no
  // target has been picked at that point.
  armQuestion: () => ({
    title: strings.common_protect,
    msg: strings.protect_player_from_village_killing_abilities_info,
    positiveBtnText: strings.common_protect,
    image: 'jelly_wolf_action_button',
    hintId: roleHintIds.JELLY_WOLF_USE_HINT,
  }),
  targets: livingPlayer,
  send: ({playerId}) => send('jelly-wolf-protect', {playerId}),
  sound: SOUNDS.GUARDIAN_WOLF_SELECT,
})

/**
 * Hides the choice while the ability is armed, when the seats have to serve as targets. A
 * selection from an earlier day stays stored but fails the day check.
 */
const showsChoice = allOf(protect.isEnabled, not(protect.isActive), isToday(KEY_JELLY_WOLF_TARGET_SELECTED_DAY))
/**
 * `showsChoice` is the same for every seat and ignores the player id, so it is wrapped in a
 * function to fit beside `hasId`, which singles out the one seat.
 */
export const chosenTonight = matchingAll(hasId(KEY_JELLY_WOLF_TARGET_SELECTED), () => showsChoice)

export const events = {'jelly-wolf-state': setState} satisfies RoleState['events']
