/** What the account or the device still lacks: an e-mail address, a way to sign in, the permission for notifications. */
import {AuthTokenManager} from '~/auth/operations/tokens'
import {forAccount, succeeds} from '~/base/answers'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {pictureSource} from '~/base/pictures'
import {SCREEN_CHANGE_USER_PROFILE} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {
  accountLacksSet,
  emailReminderIgnored,
  KEY_NOTIFICATION_PERMISSION,
  notificationPermissionSet,
  notificationReminderSet,
} from '~/dashboard/state'
import {emailAddIgnored, notificationReminderIgnored} from '~/dashboard/storage'
import {requestNotificationPermissionWeb} from '~/notifications/operations/init'
import {isWeb} from '~/platform/checks'
import {device, PlatformServices} from '~/platform/current'

/**
 * Reads four facts side by side and reports them in one go. An account without an address gets
 * email: true, unless the player has ignored that, and verification: false. With an unverified
 * address it is the other way round, so the two are never both true.
 */
export const checkAccount = (): Operation<Promise<void>> => async dispatch => {
  // The names on the left follow the order of the reads below; change both together. If one read
  // fails, nothing is dispatched and the earlier findings stay.
  const [email, isVerified, providers, isIgnored] = await forAccount(
    Promise.all([
      AuthTokenManager.getEmail(),
      AuthTokenManager.isEmailVerified(),
      AuthTokenManager.userLoginProviders(),
      emailAddIgnored.get(),
    ]),
  )
  dispatch(
    accountLacksSet({
      email: !email && !isIgnored,
      verification: !!email && !isVerified,
      provider: providers.length === 0,
    }),
  )
}

/**
 * Offers the way to the screen where an address can be added. Cancel stores nothing here, while
 * the ignore button does.
 */
export const askToAddEmail = (): Operation => dispatch => {
  dispatch(
    showAlert({
      title: strings.common_email,
      msg: strings.add_email_msg,
      positiveBtnText: strings.settings_add_email,
      handlePositive: () => NavigationService.push(SCREEN_CHANGE_USER_PROFILE),
      negativeBtnText: strings.common_cancel,
      buttons: [
        {
          title: strings.common_ignore,
          onPress() {
            // The state changes at once, and the stored flag is what checkAccount reads as
            // isIgnored the next time.
            dispatch(emailReminderIgnored())
            return emailAddIgnored.set(true)
          },
        },
      ],
    }),
  )
}

/** Browsers report their permission through the notifications' own start-up. */
export const checkNotificationPermission = (): Operation<Promise<void>> => async dispatch => {
  // The storage keeps "ignored" while the state keeps "wanted", hence the negation.
  const isWanted = !(await forAccount(notificationReminderIgnored.get()))
  dispatch(notificationReminderSet({isWanted}))
  // The reminder's own state is set before this, in browsers too. A player who has ignored the
  // reminder needs no look at the permission.
  if (!isWanted || isWeb()) return
  dispatch(notificationPermissionSet({permission: await forAccount(PlatformServices.permissions.checkNotifications())}))
}

/**
 * Asks the system, stores its answer and then deals with two outcomes: a silent refusal gets an
 * explanation, a grant gets a reload of the player.
 */
const requestOnPhone = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    // Read before the request, because its answer overwrites this value. From "denied" to
    // "blocked" on Android the alert with the way to the settings appears; when it was "blocked"
    // before, it does not.
    const wasDenied = KEY_NOTIFICATION_PERMISSION(getState()) === 'denied'
    const permission = await forAccount(PlatformServices.permissions.requestNotifications())
    // Stored before the reload, so the answer counts even if the reload fails.
    dispatch(notificationPermissionSet({permission}))
    // Android stops asking without a word.
    if (permission === 'blocked' && wasDenied && device.os === 'android')
      dispatch(showAlert({title: strings.common_notifications, msg: strings.notification_permissions_msg_settings}))
    // The reload sends the device's token to the server.
    if (permission === 'granted') await dispatch(getAndSetPlayer(true))
  })

/**
 * Words the question by the permission known now. A blocked one adds the advice about the settings
 * and turns the button into a plain OK.
 */
export const askForNotifications = (): Operation => (dispatch, getState) => {
  const isBlocked = KEY_NOTIFICATION_PERMISSION(getState()) === 'blocked'
  const reason = strings.formatString(strings.notification_permissions_msg, 'Brindlemoor')
  dispatch(
    showAlert({
      title: strings.common_notifications,
      msg: isBlocked ? `${reason}\n\n${strings.notification_permissions_msg_settings}` : reason,
      hintImage: pictureSource('notification_permissions_icon_dashboard'),
      positiveBtnText: isBlocked ? strings.common_ok : strings.notification_permissions_enable,
      // OK sends the request even when the permission is blocked. On a phone requestOnPhone then
      // shows no second alert, because the earlier answer was not "denied".
      handlePositive: () => (isWeb() ? dispatch(requestNotificationPermissionWeb()) : dispatch(requestOnPhone())),
      buttons: [
        {
          title: strings.common_ignore,
          onPress() {
            // Takes the reminder away for now; the flag stored next makes
            // checkNotificationPermission keep it away later.
            dispatch(notificationReminderSet({isWanted: false}))
            return notificationReminderIgnored.set(true)
          },
        },
      ],
    }),
  )
}
