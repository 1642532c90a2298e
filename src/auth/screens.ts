/*
 * Maps screen ids to loaders that import the module with the auth screens when called, and then
 * pick one component from it by name.
 */
import * as id from '~/base/screenIds'

/**
 * A type-only import, erased at run time, so it loads nothing; a misspelt screen name fails to
 * compile.
 */
type Name = keyof typeof import('~/auth/screens/all').all
const from =
  <N extends Name>(name: N) =>
  () =>
    import('~/auth/screens/all').then(({all}) => all[name])

export const authScreens = {
  [id.SCREEN_LOGIN_CHOOSER]: from('LoginChooserScreen'),
  [id.SCREEN_LOGIN_WITH_EMAIL]: from('LoginWithEmailScreen'),
  [id.SCREEN_REGISTER_WITH_EMAIL]: from('RegisterWithEmailScreen'),
  [id.SCREEN_FORGOT_PASSWORD]: from('ForgotPasswordScreen'),
  [id.SCREEN_REGISTER_USER_PROFILE]: from('RegisterUserProfileScreen'),
  [id.SCREEN_CHANGE_USER_PROFILE]: from('ChangeUserProfileScreen'),
  [id.SCREEN_CHANGE_EMAIL]: from('ChangeEmailScreen'),
  [id.SCREEN_CHANGE_PASSWORD]: from('ChangePasswordScreen'),
  [id.SCREEN_EMAIL_VERIFICATION_REQUIRED]: from('EmailVerificationRequiredScreen'),
}
