/** Keeps one player from being voted out. */
import {strings} from '~/base/texts/strings'
import {lynchProtection} from '~/game/roles/kit/lynchProtection'
import type {RoleState} from '~/game/roles/kit/role'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {roleHintIds} from '~/intros/ids'

/**
 * lynchProtection builds the ability and its state from the role name and these options; the
 * events below feed the state.
 */
export const {protect, setState, protectionWasUsed} = lynchProtection('guardian-wolf', {
  when: canPerformDayAction,
  // Asked when the button is pressed, before a seat is picked.
  armQuestion: () => ({
    title: strings.common_protect,
    msg: strings.protect_player_from_lynch_info,
    positiveBtnText: strings.common_protect,
    image: 'guardian_wolf_shield',
    hintId: roleHintIds.GUARDIAN_WOLF_PROTECT_HINT,
    ignoresHintSetting: true,
  }),
})

/**
 * The wrapper drops the payload of the used event, so protectionWasUsed runs without arguments.
 */
export const events = {
  'guardian-wolf-state': setState,
  'guardian-wolf-protection-used': () => protectionWasUsed(),
} satisfies RoleState['events']
