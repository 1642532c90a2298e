/** Whose link has brought the player here, until the account is made. */
import {AsyncStorageHelper} from '~/base/storage'

const KEY = 'friend-referral-link-storage'
export const FriendReferralLinkStorage = {
  loadInvitedByPlayerId: () => AsyncStorageHelper.getItem(KEY),
  saveInvitedByPlayerId: (id: string) => AsyncStorageHelper.setItem(KEY, id),
  clear: () => AsyncStorageHelper.removeItem(KEY),
}
