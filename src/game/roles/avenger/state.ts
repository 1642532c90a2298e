/** From the first day on, keeps one target, who dies when the avenger does. */
import {not, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {knownVillager} from '~/game/roles/kit/ask'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {afterFirstNight, allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {killablePlayer, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformAction} from '~/game/state/queries/effects'
import {KEY_SWAMP_WOLF_FLOOD_ACTIVE} from '~/game/state/effects'
import {selfIsAlive, selfIsRecruit} from '~/game/state/queries/ownPlayer'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The choice is not bound to a day, so it lasts over nights. It counts only while the target fits
 * the test and the own player lives.
 */
const target = lastingPlayer('avenger-target-id', 'SET_AVENGER_TARGET_ID', {among: livingPlayerWhile(selfIsAlive)})
export const hasTarget: Query<boolean> = state => target.selectedIds(state).length > 0

/**
 * Open by day and by night once the first night is over, except during the flood. The switch lasts
 * like the target does, so it isn't tied to one day either.
 */
export const select = armedAbility({
  armed: lastingSwitch('avenger-selection-active', 'SET_AVENGER_SELECTION_ACTIVE'),
  when: allOf(canPerformAction, afterFirstNight, not(KEY_SWAMP_WOLF_FLOOD_ACTIVE)),
  targets: killablePlayer,
  choice: target,
  // Returning undefined means that nothing is asked. The warning comes only when a known villager
  // is being chosen: dropping a target needs none, and neither does a recruit.
  question({playerId, isDeselect}, state) {
    if (isDeselect || selfIsRecruit(state) || !knownVillager(playerId)(state)) return undefined
    return {
      title: strings.common_warning,
      msg: strings.avenger_role_known_hint,
      positiveBtnText: strings.common_ok,
      image: 'avenger_selection_marker',
    }
  },
  // Choosing and dropping share one message. Tapping p3 sends p3, and tapping p3 again sends no
  // id, which stands for having no target.
  send: ({playerId, isDeselect}) => send('avenger-select', {playerId: isDeselect ? undefined : playerId}),
  sound: SOUNDS.ACCOMPLICE_SELECT,
})

export const events = {'avenger-state': target.setState} satisfies RoleState['events']
