/*
 * Maps the id of each friends dialog to a function that loads its component through a dynamic
 * `import()`, so a dialog's module is fetched when its loader is called and not together with this
 * map.
 */
import {
  MODAL_FRIENDS_PRIVACY_SETTINGS,
  MODAL_INVITE_FRIENDS_REWARDS,
  MODAL_OLD_PALS_NEW_HOWLS_INFO,
  MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS,
  MODAL_SORT_FRIENDS,
} from '~/friends/dialogIds'

/**
 * Both dialogs come from one module, which is evaluated once however often it is imported.
 */
const oldPals = () => import('~/friends/oldPals/OldPalsNewHowlsModals')

export const friendsDialogs = {
  [MODAL_INVITE_FRIENDS_REWARDS]: () =>
    import('~/friends/dialogs/InviteFriendsRewardsModal').then(file => file.InviteFriendsRewardsModal),
  [MODAL_OLD_PALS_NEW_HOWLS_INFO]: () => oldPals().then(file => file.OldPalsNewHowlsInfoModal),
  [MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS]: () => oldPals().then(file => file.OldPalsNewHowlsInvitationsModal),
  [MODAL_SORT_FRIENDS]: () => import('~/friends/dialogs/SortFriendsModal').then(file => file.SortFriendsModal),
  [MODAL_FRIENDS_PRIVACY_SETTINGS]: () =>
    import('~/friends/dialogs/FriendsPrivacySettingsModal').then(file => file.FriendsPrivacySettingsModal),
}
