/** What signing in needs of the player's hub. */
import type {PlayerHub} from '~/auth/operations/playerHub'
import {carryOut} from '~/base/carryOut'
import {config} from '~/base/config'
import {ServerError} from '~/base/http/requests'
import type {Operation} from '~/base/store'
import {coreApi} from '~/core/api'
import {getAndCheckLatestAppVersion, setNoResponse} from '~/core/operations/appVersion'
import {changeOwnPlayer, getAndSetPlayer, setPlayer} from '~/core/operations/player'
import {clearInvitedByFriendId, getInvitedByFriendId} from '~/friends/operations/referral'
import {ownGender, ownUsername} from '~/core/state/ownPlayer'
import {KEY_APP_UPDATE_REQUIRED} from '~/core/state/startUp'
import {loadInventory} from '~/inventory/operations/inventory'
import {moneySpent} from '~/inventory/state/inventory'
import {setting} from '~/settings/state'

/** The server refuses whoever has no profile yet: that is an answer, too. */
const findProfile: Operation<Promise<unknown>> = dispatch =>
  dispatch(getAndSetPlayer(true)).catch(error => {
    // A 401 ends the reload quietly and leaves the own name unset, which `registerUser` reads as
    // not registered. Other errors are passed on, since they say nothing about whether there is a
    // profile.
    if (!(error instanceof ServerError && error.code === 401)) throw error
  })

export const accountHub: PlayerHub = {
  // The code for saving is imported at the first call and not together with the hub.
  saveChanges: () => async dispatch => dispatch((await import('~/inventory/operations/saving')).saveInventoryChanges()),
  getAndSetPlayer,
  setPlayer,
  appLanguage: setting('appLanguage'),
  getAndCheckLatestAppVersion,
  setNoResponse,
  getInvitedByFriendId,
  clearInvitedByFriendId,
  isAppUpdateRequired: KEY_APP_UPDATE_REQUIRED,
  registerUser: (profile, onDone) =>
    carryOut({
      id: 'register',
      request: changeOwnPlayer(() => coreApi.registerUser(profile)),
      reload: findProfile,
      // A name in the state is the sign that the account exists.
      hasHappened: (_, now) => !!ownUsername(now),
      onDone: () => onDone?.(),
    }),
  changeUserProfile: (profile, onDone) => (dispatch, getState) => {
    // Worked out before the request, because afterwards the state already holds the new name and
    // the price would come out as 0. Changing only the gender keeps the name and costs nothing.
    const price = profile.username === ownUsername(getState()) ? 0 : config.changeUsernameGoldCosts
    return dispatch(
      carryOut({
        id: `profile of ${profile.username}, ${profile.gender}`,
        queue: 'profile',
        // The purse is charged after the change has gone through; when the request rejects, the
        // second line is not reached and the gold stays.
        async request() {
          await dispatch(changeOwnPlayer(() => coreApi.changeUserProfile(profile)))
          dispatch(moneySpent({name: 'silverCount', price}))
        },
        reload: getAndSetPlayer(true),
        // Both must match: with an unchanged name, the name alone would pass even if the new
        // gender had not been saved.
        hasHappened: (_, now) => ownUsername(now) === profile.username && ownGender(now) === profile.gender,
        onDone() {
          // Not awaited, so `onDone` of the caller runs without waiting for the inventory.
          void dispatch(loadInventory())
          return onDone?.()
        },
      }),
    )
  },
}
