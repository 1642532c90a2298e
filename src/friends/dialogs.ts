import {MODAL_FRIENDS_PRIVACY_SETTINGS, MODAL_SORT_FRIENDS} from '~/friends/dialogIds'

export const friendsDialogs = {
  [MODAL_SORT_FRIENDS]: () => import('~/friends/dialogs/SortFriendsModal').then(file => file.SortFriendsModal),
  [MODAL_FRIENDS_PRIVACY_SETTINGS]: () =>
    import('~/friends/dialogs/FriendsPrivacySettingsModal').then(file => file.FriendsPrivacySettingsModal),
}
