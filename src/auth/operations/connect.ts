import {CloudflareTurnstileManager} from '~/auth/operations/botCheck'
import {givePlayerHub, type PlayerHub} from '~/auth/operations/playerHub'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthErrorCode} from '~/auth/records/failures'
import {showSignUpSet} from '~/auth/state'
import {onAccountLeft} from '~/base/account'
import {requestAccount} from '~/base/http/account'
import {hideAllModals, hideRewardPreviewModal, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_SPLASH} from '~/base/screenIds'
import {accountLeft, type Dispatch} from '~/base/store'
import {strings} from '~/base/texts/strings'

/** Why the server has ended the sign-in. */
const reasons = (): Readonly<Record<string, string>> => ({
  [AuthErrorCode.USER_DISABLED]: strings.login_error_user_disabled,
  [AuthErrorCode.USER_NOT_FOUND]: strings.auth_account_gone,
})

/** Called once, before the first request: requests carry the account's token from here on, and the store forgets an account that leaves. */
export function connectAccount(dispatch: Dispatch, hub: PlayerHub) {
  givePlayerHub(hub)
  requestAccount.account = AuthTokenManager
  requestAccount.botCheck = CloudflareTurnstileManager
  onAccountLeft(() => {
    // Dialogs belong to the device, but what they hold belongs to the account.
    dispatch(hideAllModals())
    dispatch(hideRewardPreviewModal())
    dispatch(accountLeft())
  })
  AuthTokenManager.onRefused(code => {
    dispatch(showSignUpSet({showSignUp: false}))
    dispatch(
      showAlert({
        title: strings.auth_signed_out_title,
        msg: reasons()[code] ?? strings.auth_signed_out_msg,
      }),
    )
    if (!NavigationService.isScreenInForeground(SCREEN_SPLASH)) void NavigationService.reset(SCREEN_SPLASH)
  })
}
