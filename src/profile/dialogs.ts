/*
 * Maps the profile dialog ids to functions that load their components. An import starts only when
 * its function is called, so registering this map doesn't load the dialogs.
 */
import * as ids from '~/profile/dialogIds'

/**
 * A dynamic import resolves to the whole module, so `then` picks the named export. An id added to
 * the dialog ids has no component in this map until it gets an entry too.
 */
export const profileDialogs = {
  [ids.MODAL_PROFILE]: () => import('~/profile/dialogs/ProfileModal').then(file => file.ProfileModal),
  [ids.MODAL_ACHIEVEMENTS]: () => import('~/profile/dialogs/AchievementsModal').then(file => file.AchievementsModal),
  [ids.MODAL_LEVEL_ICON_INFO]: () =>
    import('~/profile/dialogs/LevelIconInfoModal').then(file => file.LevelIconInfoModal),
  [ids.MODAL_REPUTATION]: () => import('~/profile/dialogs/ReputationModal').then(file => file.ReputationModal),
  [ids.MODAL_HONOR]: () => import('~/profile/dialogs/HonorModal').then(file => file.HonorModal),
  [ids.MODAL_HONOR_CLAIM_REWARD]: () =>
    import('~/profile/dialogs/HonorClaimRewardModal').then(file => file.HonorClaimRewardModal),
  [ids.MODAL_EDIT_PROFILE]: () => import('~/profile/dialogs/EditProfileModal').then(file => file.EditProfileModal),
  [ids.MODAL_EDIT_FAVORITES_PICKER]: () =>
    import('~/profile/dialogs/EditFavoritesPickerModal').then(file => file.EditFavoritesPickerModal),
  [ids.MODAL_SORT_AVATAR_SLOTS]: () =>
    import('~/profile/dialogs/SortAvatarSlotsModal').then(file => file.SortAvatarSlotsModal),
  [ids.MODAL_COLOR_PICKER]: () => import('~/profile/dialogs/ColorPickerModal').then(file => file.ColorPickerModal),
}
