import {hideModal, KEY_DIALOGS} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {KEY_SCREENS} from '~/base/routes'
import {SCREEN_GAME, SCREEN_INVENTORY, SCREEN_LOBBY} from '~/base/screenIds'
import type {Operation} from '~/base/store'

const places: readonly string[] = [SCREEN_INVENTORY, SCREEN_LOBBY, SCREEN_GAME]
/**
 * Goes back to the inventory that is open, and closes its dialogs; opens one when there is none. One that lies under a
 * game stays there: going back to it would end the game.
 */
export const goToInventory = (): Operation => (dispatch, getState) => {
  const nearest = KEY_SCREENS(getState()).findLast(({name}) => places.includes(name))
  if (nearest?.name !== SCREEN_INVENTORY) return void NavigationService.push(SCREEN_INVENTORY)
  for (const dialog of KEY_DIALOGS(getState())) if (dialog.openedOn === nearest.key) dispatch(hideModal(dialog))
  NavigationService.backTo(SCREEN_INVENTORY)
}
