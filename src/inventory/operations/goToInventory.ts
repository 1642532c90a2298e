import {hideModal, KEY_DIALOGS} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {KEY_SCREENS} from '~/base/routes'
import {SCREEN_INVENTORY} from '~/base/screenIds'
import type {Operation} from '~/base/store'

/** Goes back to the inventory that is open, and closes its dialogs; opens one when there is none. */
export const goToInventory = (): Operation => (dispatch, getState) => {
  const open = KEY_SCREENS(getState()).findLast(({name}) => name === SCREEN_INVENTORY)
  for (const dialog of KEY_DIALOGS(getState())) if (open && dialog.openedOn === open.key) dispatch(hideModal(dialog))
  if (!NavigationService.backTo(SCREEN_INVENTORY)) void NavigationService.push(SCREEN_INVENTORY)
}
