/** What signing in needs of the player's hub. */
import type {PlayerHub} from '~/auth/operations/playerHub'
import {coreApi} from '~/core/api'
import {getAndCheckLatestAppVersion, setNoResponse} from '~/core/operations/appVersion'
import {changeOwnPlayer, getAndSetPlayer, setPlayer} from '~/core/operations/player'
import {clearInvitedByFriendId, getInvitedByFriendId} from '~/friends/operations/referral'
import {KEY_APP_UPDATE_REQUIRED} from '~/core/state/startUp'
import {loadInventory} from '~/inventory/operations/inventory'
import {setting} from '~/settings/state'

export const accountHub: PlayerHub = {
  saveChanges: () => async dispatch => dispatch((await import('~/inventory/operations/saving')).saveInventoryChanges()),
  getAndSetPlayer,
  setPlayer,
  appLanguage: setting('appLanguage'),
  getAndCheckLatestAppVersion,
  setNoResponse,
  getInvitedByFriendId,
  clearInvitedByFriendId,
  isAppUpdateRequired: KEY_APP_UPDATE_REQUIRED,
  registerUser: profile => coreApi.registerUser(profile),
  changeUserProfile: profile => async dispatch => {
    await dispatch(changeOwnPlayer(() => coreApi.changeUserProfile(profile)))
    void dispatch(loadInventory())
  },
}
