import {MODAL_2FA_ENABLE} from '~/auth/dialogIds'
import {generate2FABackupCodes} from '~/auth/operations/account'
import {signOutAndClearAll} from '~/auth/operations/signOutAndClearAll'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthErrorCode, failedWith} from '~/auth/records/failures'
import {KEY_AUTH_ERROR} from '~/auth/state'
import {accountEpoch} from '~/base/account'
import {succeeds} from '~/base/answers'
import {showAlert, showError, showModal, showOnFailure} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_HOME} from '~/base/screenIds'
import {AsyncStorageHelper} from '~/base/storage'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {scheduleDeleteAccount} from '~/core/operations/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {removeStoredChats} from '~/friends/storage/privateChatStorage'

/**
 * What follows a new e-mail or password. A new address has to be confirmed first where the server wants it; otherwise
 * the way leads home. Whoever has gone elsewhere meanwhile stays there.
 */
export function wayOnFromForm(): () => Promise<void> {
  const isStillHere = NavigationService.rememberPlace()
  return async () => {
    const mustConfirm = await AuthTokenManager.isEmailVerificationRequired()
    if (isStillHere()) await NavigationService.reset(mustConfirm ? SCREEN_EMAIL_VERIFICATION_REQUIRED : SCREEN_HOME)
  }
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
export const deleteAccount = (): Operation<Promise<unknown>> => {
  const leave: Operation<Promise<void>> = async (dispatch, getState) => {
    const playerId = ownPlayerId(getState())
    await dispatch(signOutAndClearAll())
    if (playerId) await succeeds(() => removeKeptValues(playerId))
  }
  return showOnFailure(scheduleDeleteAccount(leave), showError(strings.account_delete_failed))
}

/** Asks before new backup codes are made, and again when they have not arrived: the old ones may be gone by then. */
export const offerBackupCodes =
  (msg = strings.auth_2fa_refresh_backup_codes): Operation =>
  (dispatch, getState) => {
    const makeCodes = async () => {
      const epoch = accountEpoch()
      const backupCodes = await dispatch(generate2FABackupCodes())
      if (epoch !== accountEpoch()) return
      if (backupCodes) dispatch(showModal(MODAL_2FA_ENABLE, {backupCodes}))
      else if (!failedWith(KEY_AUTH_ERROR(getState()), AuthErrorCode.REQUIRES_2FA))
        dispatch(offerBackupCodes(strings.auth_2fa_description_3))
    }
    dispatch(
      showAlert({
        title: strings.auth_2fa_backup_codes,
        msg,
        positiveBtnText: strings.auth_backup_codes_generate,
        handlePositive: makeCodes,
        negativeBtnText: strings.common_cancel,
      }),
    )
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
