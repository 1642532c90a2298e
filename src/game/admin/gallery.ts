/*
 * Puts the two administrator dialogs into the gallery, both opened from the same prepared lobby by
 * running the press of their control item, so that each row also goes through the item's own way
 * of opening its dialog.
 */
import {game} from '~/gallery/gameSteps'
import {row, run} from '~/gallery/steps'
import {ControlBarItemAdminRoleRotation, ControlBarItemAdminRoles} from '~/game/controls/adminItems'
import type {ControlItem} from '~/game/controls/ControlItems'
import {MODAL_ADMIN_ROLE_ROTATION} from '~/game/controls/dialogIds'
import {MODAL_ADMIN_ROLE_SELECTION} from '~/game/dialogIds'

const lobby = game({phase: 'lobby', admin: true, roles: ['seer', 'werewolf', 'doctor', 'villager', 'fool']})
/** Only test builds show these buttons. */
const pressItem = (item: ControlItem) => run(item.press())

export const rows = [
  row(MODAL_ADMIN_ROLE_SELECTION, 'all roles', lobby, pressItem(ControlBarItemAdminRoles)),
  row(MODAL_ADMIN_ROLE_ROTATION, 'five roles', lobby, pressItem(ControlBarItemAdminRoleRotation)),
]
