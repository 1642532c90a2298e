import {reportFailure, showAlert} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import type {RoleIcon} from '~/inventory/records/roleIcon'

/** For a change that is sent at once and did not get through. */
export const showNotSaved = () =>
  reportFailure(showAlert({title: strings.inventory_save_failed_title, msg: strings.inventory_no_connection}))

/** For an icon that comes with a card of its role. */
export const showHowToUnlock = (icon: RoleIcon) =>
  icon.unlocksWithMythicalRoleCard
    ? showAlert({title: strings.mythical_role_icon_info_title, msg: strings.mythical_role_icon_info_msg})
    : showAlert({title: strings.legendary_role_icon_info_title, msg: strings.legendary_role_icon_info_msg})
