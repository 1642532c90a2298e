import {changeEmailOrPassword, clearAuthError} from '~/auth/operations/account'
import {signOutAndClearAll} from '~/auth/operations/signOutAndClearAll'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {succeeds} from '~/base/answers'
import {Logger} from '~/base/logger'
import {showAlert, showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_HOME} from '~/base/screenIds'
import {AsyncStorageHelper} from '~/base/storage'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {scheduleDeleteAccount} from '~/core/operations/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {removeStoredChats} from '~/friends/storage/privateChatStorage'

/**
 * A new address has to be confirmed first where the server wants it; otherwise the way leads home. After a failure the
 * player stays at the form, which says what failed.
 */
export const changeSignIn =
  (email?: string, password?: string, newPassword?: string): Operation<Promise<void>> =>
  async dispatch => {
    dispatch(clearAuthError())
    if (!(await dispatch(changeEmailOrPassword(email, password, newPassword)))) return
    const mustConfirm = await AuthTokenManager.isEmailVerificationRequired()
    await NavigationService.reset(mustConfirm ? SCREEN_EMAIL_VERIFICATION_REQUIRED : SCREEN_HOME)
  }

/** What a sign-out keeps for the player's return: the chats, and copies of what the servers know. */
async function removeKeptValues(playerId: string) {
  await removeStoredChats(playerId)
  const keys = await AsyncStorageHelper.getAllKeys()
  await AsyncStorageHelper.multiRemove(
    keys.filter(key => key.endsWith(playerId) || key.endsWith(`${playerId}.damaged`)),
  )
}

/** The account is deleted after some days, and whoever signs in before can keep it. Nobody is signed out as if a failed deletion had worked. */
export const deleteAccount = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const playerId = ownPlayerId(getState())
  try {
    await dispatch(scheduleDeleteAccount())
  } catch (error) {
    Logger.logError(error)
    dispatch(showError(strings.account_delete_failed))
    return
  }
  await dispatch(signOutAndClearAll())
  if (playerId) await succeeds(() => removeKeptValues(playerId))
}

interface Question {
  readonly title: string
  readonly msg: string
  readonly confirm: string
  readonly run: () => unknown
}
/** Asks twice, with the buttons the other way round: nobody confirms this by tapping on, nor by a touch beside the alert. */
export const askTwice =
  ({title, msg, confirm, run}: Question): Operation =>
  dispatch => {
    const again = () =>
      dispatch(
        showAlert({
          title,
          msg,
          buttons: [{title: confirm, onPress: run}],
          positiveBtnText: strings.common_cancel,
        }),
      )
    dispatch(
      showAlert({
        title,
        msg,
        negativeBtnText: strings.common_cancel,
        positiveBtnText: confirm,
        handlePositive: again,
      }),
    )
  }
