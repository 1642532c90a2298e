/** What signing in needs of the player's hub. */
import type {PlayerHub} from '~/auth/operations/playerHub'
import {ApiClient} from '~/core/api/client'
import {getAndCheckLatestAppVersion, setNoResponse} from '~/core/operations/appVersion'
import {getAndSetPlayer, setPlayer} from '~/core/operations/player'
import {clearInvitedByFriendId, getInvitedByFriendId} from '~/core/operations/referral'
import {startUpSelectors} from '~/core/state/startUp'

export const accountHub: PlayerHub = {
  getAndSetPlayer, setPlayer, getAndCheckLatestAppVersion, setNoResponse, getInvitedByFriendId, clearInvitedByFriendId,
  isAppUpdateRequired: startUpSelectors.isAppUpdateRequired,
  // Who does not say is dressed as the first of the two figures.
  registerUser: ({gender = 'MALE', ...profile}) => ApiClient.registerUser({...profile, gender}),
  changeUserProfile: ({gender = 'MALE', ...profile}) => ApiClient.changeUserProfile({...profile, gender}),
}
