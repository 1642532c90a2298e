/** Every failed sign-in carries one of these codes as its `message`, wherever it came from. */
import {config} from '~/base/config'
import {ConnectionError} from '~/base/errors'
import {strings} from '~/base/texts/strings'
import type {TextKey} from '~/base/texts/strings'

/**
 * Callers compare these codes as exact strings, so a value must match what the failure carries in
 * its `message`, letter for letter. A code may lack words of its own: USER_DISABLED, for one, has
 * no entry in `texts`, so errorCodeToMsg returns undefined for it.
 */
export const AuthErrorCode = {
  EMAIL_ALREADY_IN_USE: 'auth/email-already-in-use',
  INVALID_EMAIL: 'auth/invalid-email',
  WEAK_PASSWORD: 'auth/weak-password',
  USER_NOT_FOUND: 'auth/user-not-found',
  ACCOUNT_EXISTS_WITH_DIFFERENT_CREDENTIALS: 'auth/account-exists-with-different-credential',
  CREDENTIALS_ALREADY_IN_USE: 'auth/credential-already-in-use',
  USER_DISABLED: 'auth/user-disabled',
  WRONG_PASSWORD: 'auth/wrong-password',
  INVALID_REFRESH_TOKEN: 'auth/invalid-refresh-token',
  REQUIRES_RECENT_LOGIN: 'auth/requires-recent-login',
  INVALID_CREDENTIAL: 'auth/invalid-credential',
  TOO_MANY_REQUESTS: 'auth/too-many-requests',
  PROVIDER_ALREADY_LINKED: 'auth/provider-already-linked',
  REQUIRES_FIREBASE_AUTH: 'auth/requires-firebase-auth',
  NO_CONNECTION_GOOGLE: 'auth/no-connection-google',
  CONNECTION_FAILED: 'auth/connect-failed',
  REQUIRES_2FA: 'auth/requires-2fa',
  CLOUDFLARE_BLOCKED: 'auth/cloudflare-blocked',
  PASSWORD_REQUIRES_EMAIL: 'auth/password-requires-email',
} as const

/** What kind of failure it was; nothing for a failure without words. */
export const codeOf = (failure: unknown) => (failure as {message?: unknown} | undefined)?.message
/**
 * True if the failure's code equals one of those given. A failure without a message, or no failure
 * at all, yields undefined, which matches no string; the cast only satisfies the type checker.
 */
export const failedWith = (failure: unknown, ...codes: readonly string[]) => codes.includes(codeOf(failure) as string)

/**
 * The values are keys and not the words themselves, so the text is looked up in `strings` at each
 * call. An unknown user and a wrong password share one text, so the player is not told which of
 * the two it was.
 */
const texts: Readonly<Record<string, TextKey>> = {
  [AuthErrorCode.EMAIL_ALREADY_IN_USE]: 'register_error_email_taken',
  [AuthErrorCode.INVALID_EMAIL]: 'register_error_email_invalid',
  [AuthErrorCode.WEAK_PASSWORD]: 'register_error_password_weak',
  [AuthErrorCode.USER_NOT_FOUND]: 'register_error_login_failed',
  [AuthErrorCode.WRONG_PASSWORD]: 'register_error_login_failed',
  [AuthErrorCode.ACCOUNT_EXISTS_WITH_DIFFERENT_CREDENTIALS]: 'register_error_email_used',
  [AuthErrorCode.CREDENTIALS_ALREADY_IN_USE]: 'link_account_error_already_in_use',
  [AuthErrorCode.REQUIRES_RECENT_LOGIN]: 'auth_recent_login_required',
  [AuthErrorCode.NO_CONNECTION_GOOGLE]: 'auth_error_no_connect_google',
  [AuthErrorCode.REQUIRES_2FA]: 'auth_2fa_required',
  [AuthErrorCode.CLOUDFLARE_BLOCKED]: 'auth_error_cloudflare_blocked',
  [AuthErrorCode.PASSWORD_REQUIRES_EMAIL]: 'auth_error_password_requires_email',
}
/** Nothing for a code without words of its own: the caller knows what to say then. */
export const errorCodeToMsg = (code: unknown): string | undefined => {
  // The own-property test matters: a code such as 'constructor' would otherwise find something
  // inherited from Object.prototype.
  const key = typeof code === 'string' && Object.hasOwn(texts, code) ? texts[code] : undefined
  // 'auth/weak-password' becomes 'register_error_password_weak' and then its text;
  // 'auth/user-disabled' stays undefined.
  return key && strings[key]
}
/** For a failure without words of its own. */
export const adviceAfter = (failure: unknown): string =>
  failure instanceof ConnectionError
    ? strings.login_no_connection_hint
    : strings.formatString(strings.purchase_error, config.supportMail)
