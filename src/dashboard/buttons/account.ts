/** Side buttons for what is wrong with the account or the device. */
import {NavigationService} from '~/base/navigation'
import {SCREEN_EMAIL_VERIFICATION_REQUIRED} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {KEY_NOTIFICATION_PROMPT, ownLevel} from '~/core/state/ownPlayer'
import type {SideButton} from '~/dashboard/sideButton'
import {hasRecentBan, showBanInfo} from '~/dashboard/buttons/banInfo'
import {warnOfNoLoginProvider} from '~/dashboard/operations/noLoginProvider'
import {askForNotifications, askToAddEmail} from '~/dashboard/operations/reminders'
import * as keys from '~/dashboard/state'

/**
 * Inclusive: at level 9 the button stays hidden, at level 10 it may show.
 */
const MIN_LEVEL_TO_ADD_EMAIL = 10
/**
 * Applies only to the permission check in notificationPermissionsButton, not to its prompt flag.
 */
const MIN_LEVEL_FOR_NOTIFICATIONS = 4

export const bannedButton: SideButton = {
  name: () => strings.home_ban,
  rank: 'urgent',
  isShown: hasRecentBan,
  picture: 'ban_button',
  press: showBanInfo,
  motion: 'none',
}
export const emailVerificationButton: SideButton = {
  name: () => strings.home_confirm_email,
  rank: 'news',
  isShown: keys.KEY_LACKS_VERIFICATION,
  picture: 'email_verification_button',
  // The outer function makes the operation and the inner one runs when it is dispatched.
  // Navigation needs nothing from the store, so the inner one takes no arguments.
  press: () => () => NavigationService.push(SCREEN_EMAIL_VERIFICATION_REQUIRED, {optionalCheck: true}),
  motion: 'none',
}
export const emailAddButton: SideButton = {
  name: () => strings.home_add_email,
  rank: 'news',
  // Both conditions must hold, so a player without an email is not asked before reaching the
  // level.
  isShown: state => keys.KEY_LACKS_EMAIL(state) && ownLevel(state) >= MIN_LEVEL_TO_ADD_EMAIL,
  picture: 'email_verification_button',
  press: askToAddEmail,
  motion: 'none',
}
export const noLoginProviderButton: SideButton = {
  name: () => strings.home_sign_in,
  rank: 'urgent',
  isShown: keys.KEY_LACKS_PROVIDER,
  picture: 'no_login_providers_button',
  press: warnOfNoLoginProvider,
  motion: 'none',
}
export const notificationPermissionsButton: SideButton = {
  name: () => strings.home_alerts,
  rank: 'news',
  // The checks run from the strongest to the weakest: the first can only hide the button, the
  // second shows it whatever the level or permission, and the last decides the rest.
  isShown(state) {
    // Without this flag nothing below counts, not even a pending prompt.
    if (!keys.KEY_REMINDS_OF_NOTIFICATIONS(state)) return false
    if (KEY_NOTIFICATION_PROMPT(state)) return true
    const permission = keys.KEY_NOTIFICATION_PERMISSION(state)
    // A permission that is not known yet hides the button, as does a granted one. With any other
    // value, level 3 still hides it and level 4 shows it.
    return !!permission && permission !== 'granted' && ownLevel(state) >= MIN_LEVEL_FOR_NOTIFICATIONS
  },
  picture: 'notification_permissions_icon_dashboard',
  press: askForNotifications,
  motion: 'none',
}
