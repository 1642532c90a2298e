/** Whose link has brought the player here, until the account is made. */
import {AsyncStorageHelper} from '~/base/storage'

const KEY = 'friend-referral-link-storage'
export const loadInviterId = () => AsyncStorageHelper.getItem(KEY)
export const storeInviterId = (id: string) => AsyncStorageHelper.setItem(KEY, id)
export const removeInviterId = () => AsyncStorageHelper.removeItem(KEY)
