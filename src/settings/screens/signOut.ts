/*
 * Asks for confirmation before signing out, on this device or on all of them. Both dialogs lead to
 * `leave`, which runs the sign-out and then compares the player id from before with the one in the
 * store to tell whether it took effect.
 */
import {signOutAndClearAll} from '~/auth/operations/signOutAndClearAll'
import {showAlert, showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_CHANGE_USER_PROFILE} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'

const leave =
  (allDevices = false): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Has to be read before the sign-out changes the state. If the id is 42 before and still 42
    // afterwards, the player is still signed in and gets the error; if it is gone or has become
    // 77, nothing is shown.
    const playerId = ownPlayerId(getState())
    await dispatch(signOutAndClearAll(allDevices))
    // Somebody else may have signed in since.
    if (playerId && playerId === ownPlayerId(getState())) dispatch(showError(strings.settings_not_saved))
  }

/** A guest cannot come back without a way to sign in, and is offered one. */
export const askToSignOut =
  (isGuest: boolean): Operation =>
  dispatch => {
    // Shared by both variants of the dialog. Confirming calls `leave` without an argument, so only
    // this device is signed out.
    const buttons = {
      negativeBtnText: strings.common_cancel,
      positiveBtnText: strings.settings_logout,
      handlePositive: () => dispatch(leave()),
    }
    // The guest's dialog has a third button that leads to the profile screen and does not sign
    // out.
    dispatch(
      showAlert(
        isGuest
          ? {
              ...buttons,
              title: strings.common_guest_mode,
              msg: strings.guest_settings_logout_warning,
              buttons: [
                {title: strings.link_account_link, onPress: () => NavigationService.push(SCREEN_CHANGE_USER_PROFILE)},
              ],
            }
          : {...buttons, title: strings.settings_logout, msg: strings.settings_confirm_logout},
      ),
    )
  }
export const askToSignOutOfAllDevices = (): Operation => dispatch => {
  dispatch(
    showAlert({
      title: strings.settings_logout_of_all_devices,
      msg: strings.formatString(strings.settings_logout_of_all_devices_info, 'Brindlemoor'),
      negativeBtnText: strings.common_cancel,
      positiveBtnText: strings.settings_logout,
      // The only caller that passes true, which `leave` hands on to `signOutAndClearAll`.
      handlePositive: () => dispatch(leave(true)),
    }),
  )
}
