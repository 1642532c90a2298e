import {SCREEN_CRAFT_TALISMAN, SCREEN_INVENTORY, SCREEN_LOADING_SCREEN_PREVIEW} from '~/base/screenIds'

export const inventoryScreens = {
  [SCREEN_INVENTORY]: () => import('~/inventory/screens/InventoryScreen').then(file => file.InventoryScreen),
  [SCREEN_CRAFT_TALISMAN]: () =>
    import('~/inventory/screens/CraftTalismanScreen').then(file => file.CraftTalismanScreen),
  [SCREEN_LOADING_SCREEN_PREVIEW]: () =>
    import('~/inventory/screens/LoadingScreenPreviewScreen').then(file => file.LoadingScreenPreviewScreen),
}
