/** Keeps one player from being voted out. */
import {canPerformVillageDayAction} from '~/game/roles/kit/gates'
import {lynchProtection} from '~/game/roles/kit/lynchProtection'
import type {RoleState} from '~/game/roles/kit/role'

export const {protect, setState, protectionWasUsed} = lynchProtection('flower-child', {
  when: canPerformVillageDayAction,
})

/**
 * The used message is handled without its payload: the arrow takes no argument and calls
 * protectionWasUsed with none.
 */
export const events = {
  'flower-child-state': setState,
  'flower-child-protection-used': () => protectionWasUsed(),
} satisfies RoleState['events']
