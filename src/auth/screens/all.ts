/** Everything about the account comes in one file: who opens one of these screens soon opens the next. */
import {ChangeEmailScreen} from '~/auth/screens/ChangeEmailScreen'
import {ChangePasswordScreen} from '~/auth/screens/ChangePasswordScreen'
import {ChangeUserProfileScreen} from '~/auth/screens/ChangeUserProfileScreen'
import {EmailVerificationRequiredScreen} from '~/auth/screens/EmailVerificationRequiredScreen'
import {ForgotPasswordScreen} from '~/auth/screens/ForgotPasswordScreen'
import {LoginChooserScreen} from '~/auth/screens/LoginChooserScreen'
import {LoginWithEmailScreen} from '~/auth/screens/LoginWithEmailScreen'
import {RegisterUserProfileScreen} from '~/auth/screens/RegisterUserProfileScreen'
import {RegisterWithEmailScreen} from '~/auth/screens/RegisterWithEmailScreen'

/**
 * The imports are static, so loading this module loads each of these screens with it, and a new
 * one needs both an import and an entry. The keys are the component names themselves: renaming a
 * component renames its key, and lookups by that name must follow.
 */
export const all = {
  LoginChooserScreen,
  LoginWithEmailScreen,
  RegisterWithEmailScreen,
  ForgotPasswordScreen,
  RegisterUserProfileScreen,
  ChangeUserProfileScreen,
  ChangeEmailScreen,
  ChangePasswordScreen,
  EmailVerificationRequiredScreen,
}
