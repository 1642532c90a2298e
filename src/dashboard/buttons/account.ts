/** Side buttons for what is wrong with the account or the device. */
import {NavigationService} from '~/base/navigation'
import {SCREEN_EMAIL_VERIFICATION_REQUIRED} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {KEY_NOTIFICATION_PROMPT, ownLevel} from '~/core/state/ownPlayer'
import {sideButton} from '~/dashboard/components/sideButton'
import {hasRecentBan, showBanInfo} from '~/dashboard/buttons/banInfo'
import {warnOfNoLoginProvider} from '~/dashboard/operations/noLoginProvider'
import {askForNotifications, askToAddEmail} from '~/dashboard/operations/reminders'
import * as keys from '~/dashboard/state'

const MIN_LEVEL_TO_ADD_EMAIL = 10
const MIN_LEVEL_FOR_NOTIFICATIONS = 4

export const BannedButton = sideButton({
  isShown: hasRecentBan,
  picture: 'ban_button',
  label: () => strings.dashboard_your_ban,
  press: showBanInfo,
  motion: 'none',
})
export const EmailVerificationButton = sideButton({
  isShown: keys.KEY_LACKS_VERIFICATION,
  picture: 'email_verification_button',
  label: () => strings.account_confirm_email,
  press: () => () => NavigationService.push(SCREEN_EMAIL_VERIFICATION_REQUIRED, {optionalCheck: true}),
  motion: 'none',
})
export const EmailAddButton = sideButton({
  isShown: state => keys.KEY_LACKS_EMAIL(state) && ownLevel(state) >= MIN_LEVEL_TO_ADD_EMAIL,
  picture: 'email_verification_button',
  label: () => strings.settings_add_email,
  press: askToAddEmail,
  motion: 'none',
})
export const NoLoginProviderButton = sideButton({
  isShown: keys.KEY_LACKS_PROVIDER,
  picture: 'no_login_providers_button',
  label: () => strings.no_login_provider_title,
  press: warnOfNoLoginProvider,
  motion: 'none',
})
export const NotificationPermissionsButton = sideButton({
  isShown(state) {
    if (!keys.KEY_REMINDS_OF_NOTIFICATIONS(state)) return false
    if (KEY_NOTIFICATION_PROMPT(state)) return true
    const permission = keys.KEY_NOTIFICATION_PERMISSION(state)
    return !!permission && permission !== 'granted' && ownLevel(state) >= MIN_LEVEL_FOR_NOTIFICATIONS
  },
  picture: 'notification_permissions_icon_dashboard',
  label: () => strings.notifications_turn_on,
  press: askForNotifications,
  motion: 'none',
})
