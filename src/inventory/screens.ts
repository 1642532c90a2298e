/*
 * Maps the inventory's screen ids to loaders. Each entry is a function, so a screen's module is
 * imported only once its loader is called, and the promise yields the component itself rather than
 * the module.
 */
import {
  SCREEN_CRAFT_TALISMAN,
  SCREEN_INVENTORY,
  SCREEN_LOADING_SCREEN_PREVIEW,
  SCREEN_VOTING_GALLERY,
} from '~/base/screenIds'

export const inventoryScreens = {
  [SCREEN_INVENTORY]: () => import('~/inventory/screens/InventoryScreen').then(file => file.InventoryScreen),
  [SCREEN_CRAFT_TALISMAN]: () =>
    import('~/inventory/screens/CraftTalismanScreen').then(file => file.CraftTalismanScreen),
  [SCREEN_LOADING_SCREEN_PREVIEW]: () =>
    import('~/inventory/screens/LoadingScreenPreviewScreen').then(file => file.LoadingScreenPreviewScreen),
  [SCREEN_VOTING_GALLERY]: () =>
    import('~/inventory/screens/VotingGalleryScreen').then(file => file.VotingGalleryScreen),
}
