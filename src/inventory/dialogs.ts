/*
 * Maps dialog ids to functions that load the matching component on demand. Calling an entry starts
 * a dynamic import and gives a promise of the component. The ids come from small modules of their
 * own, so building this table loads no dialog; a static import of a dialog here would undo that.
 */
import {MODAL_SWITCH_AVATAR} from '~/game/screen/dialogIds'
import {
  MODAL_AVATAR_ITEMS_TAGGING,
  MODAL_CLAIM_AVATAR_SLOT,
  MODAL_CLAIM_ITEM,
  MODAL_FAVOURITE_EMOJI,
  MODAL_INVENTORY_FILTER_AND_SORT,
  MODAL_PROFILE_ICON_COLOR_PICKER,
  MODAL_RANDOM_ITEMS_FILTER,
  MODAL_ROLE_ICON_INFO,
  MODAL_SHARE_AVATAR_CODE,
  MODAL_SHARE_AVATAR_IMAGE,
  MODAL_UPGRADE_TALISMAN,
} from '~/inventory/dialogIds'

/**
 * The ids serve as object keys, so they must differ: of two equal ones, the later entry would
 * silently replace the earlier. Each `then` picks a named export, which has to be changed here too
 * when a component is renamed.
 */
export const inventoryDialogs = {
  [MODAL_CLAIM_ITEM]: () => import('~/inventory/dialogs/ClaimItemModal').then(file => file.ClaimItemModal),
  [MODAL_CLAIM_AVATAR_SLOT]: () =>
    import('~/inventory/dialogs/ClaimAvatarSlotModal').then(file => file.ClaimAvatarSlotModal),
  // This id belongs to the game screen, while its component is among the inventory's dialogs.
  [MODAL_SWITCH_AVATAR]: () => import('~/inventory/dialogs/SwitchAvatarModal').then(file => file.SwitchAvatarModal),
  [MODAL_UPGRADE_TALISMAN]: () =>
    import('~/inventory/dialogs/UpgradeTalismanModal').then(file => file.UpgradeTalismanModal),
  [MODAL_FAVOURITE_EMOJI]: () =>
    import('~/inventory/dialogs/FavouriteEmojiModal').then(file => file.FavouriteEmojiModal),
  [MODAL_ROLE_ICON_INFO]: () =>
    import('~/inventory/dialogs/RoleIconPickerModal').then(file => file.RoleIconPickerModal),
  [MODAL_PROFILE_ICON_COLOR_PICKER]: () =>
    import('~/inventory/dialogs/ProfileIconColorPickerModal').then(file => file.ProfileIconColorPickerModal),
  [MODAL_RANDOM_ITEMS_FILTER]: () =>
    import('~/inventory/dialogs/RandomItemsFilterModal').then(file => file.RandomItemsFilterModal),
  [MODAL_INVENTORY_FILTER_AND_SORT]: () =>
    import('~/inventory/dialogs/InventoryFilterAndSortModal').then(file => file.InventoryFilterAndSortModal),
  [MODAL_AVATAR_ITEMS_TAGGING]: () =>
    import('~/inventory/dialogs/AvatarItemsTaggingModal').then(file => file.AvatarItemsTaggingModal),
  [MODAL_SHARE_AVATAR_CODE]: () =>
    import('~/inventory/dialogs/ShareAvatarCodeModal').then(file => file.ShareAvatarCodeModal),
  [MODAL_SHARE_AVATAR_IMAGE]: () =>
    import('~/inventory/dialogs/ShareAvatarImageModal').then(file => file.ShareAvatarImageModal),
}
