import {SCREEN_INVENTORY} from '~/base/screenIds'

export const inventoryScreens = {
  [SCREEN_INVENTORY]: () => import('~/inventory/screens/InventoryScreen').then(file => file.InventoryScreen),
}
