/** What the screens about the account say of a failure, and which field it is about. */
import {AuthProviderId, type AuthProvider} from '~/auth/records/account'
import {adviceAfter, AuthErrorCode, codeOf} from '~/auth/records/failures'
import {ConnectionError} from '~/base/errors'
import {strings, type TextKey} from '~/base/texts/strings'

export type FieldName = 'email' | 'password'
const {EMAIL_ALREADY_IN_USE, INVALID_EMAIL, WEAK_PASSWORD, USER_NOT_FOUND, INVALID_CREDENTIAL} = AuthErrorCode

/**
 * From failure code to text key. A code listed here is shown without a detail; one that is missing
 * falls through to the general advice in textOfFailure.
 */
const texts: Readonly<Record<string, TextKey>> = {
  [EMAIL_ALREADY_IN_USE]: 'register_error_email_taken',
  [INVALID_EMAIL]: 'register_error_email_invalid',
  [WEAK_PASSWORD]: 'register_error_password_weak',
  [USER_NOT_FOUND]: 'login_error_user_not_found',
  [AuthErrorCode.USER_DISABLED]: 'login_error_user_disabled',
  [AuthErrorCode.WRONG_PASSWORD]: 'register_error_login_failed',
  [AuthErrorCode.ACCOUNT_EXISTS_WITH_DIFFERENT_CREDENTIALS]: 'register_error_email_used',
  [AuthErrorCode.CREDENTIALS_ALREADY_IN_USE]: 'link_account_error_already_in_use',
  [AuthErrorCode.REQUIRES_RECENT_LOGIN]: 'auth_recent_login_required',
  [AuthErrorCode.TOO_MANY_REQUESTS]: 'login_error_too_many_attempts',
  [AuthErrorCode.NO_CONNECTION_GOOGLE]: 'auth_error_no_connect_google',
  [AuthErrorCode.PASSWORD_REQUIRES_EMAIL]: 'auth_error_password_requires_email',
  [AuthErrorCode.REQUIRES_2FA]: 'auth_2fa_required',
  [AuthErrorCode.CONNECTION_FAILED]: 'auth_error_connection_failed',
  [AuthErrorCode.CLOUDFLARE_BLOCKED]: 'auth_error_cloudflare_blocked',
  'auth/not-in-this-build': 'auth_error_not_in_this_build',
  'auth/popup-blocked': 'auth_error_popup_blocked',
  'registration/username-duplicate': 'register_error_username_taken',
  'registration/username-invalid': 'register_error_username_invalid',
  'registration/username-frozen': 'register_error_username_frozen',
  'registration/not-enough-gold': 'inventory_not_enough_gold_title',
  offline: 'no_connection_headline',
}
/**
 * Only failures that belong to one input are listed; for the others fieldOf gives undefined and
 * the message concerns the form as a whole.
 */
const fields: Readonly<Record<string, FieldName>> = {
  [EMAIL_ALREADY_IN_USE]: 'email',
  [INVALID_EMAIL]: 'email',
  [USER_NOT_FOUND]: 'email',
  [WEAK_PASSWORD]: 'password',
}

/**
 * A missing code becomes the string 'undefined', which has no entry, so the result is undefined
 * too.
 */
export const fieldOf = (failure: unknown): FieldName | undefined => fields[String(codeOf(failure))]
/** An outside account did not open the door: it may help to choose another one there. */
export const isSocialRefusal = (failure: unknown, provider: AuthProvider | undefined) =>
  codeOf(failure) === INVALID_CREDENTIAL && !!provider && provider !== AuthProviderId.EMAIL_AND_PASSWORD

interface FailureText {
  readonly text: string
  /** For a letter to the support. */ readonly detail?: string | undefined
}
/**
 * Goes from the specific to the general: a listed code, then a refused outside account, then
 * advice with a detail for the support.
 */
export function textOfFailure(failure: unknown, provider?: AuthProvider): FailureText {
  const code = codeOf(failure)
  // hasOwn keeps inherited names out: for the code 'constructor' a plain lookup would find
  // Object's function and take it for a text key.
  const known = typeof code === 'string' && Object.hasOwn(texts, code) ? texts[code] : undefined
  if (known) return {text: strings[known]}
  // Reached because INVALID_CREDENTIAL is not in the table: its wording depends on the provider,
  // which a lookup by code alone cannot express.
  if (isSocialRefusal(failure, provider)) return {text: strings.auth_error_invalid_social_credentials}
  // A ConnectionError gets advice but no detail.
  return {text: adviceAfter(failure), detail: failure instanceof ConnectionError ? undefined : detailOf(failure)}
}
function detailOf(failure: unknown) {
  // A wrapped failure's inner code goes first: {originalError: {message: 'old/odd'}} gives
  // 'old/odd'. The pattern needs a first character other than {, [ or <, so '{"error":true}' and
  // an empty message both give undefined.
  const message = codeOf((failure as {originalError?: unknown}).originalError) ?? codeOf(failure)
  // A response without a message of its own leaves its whole body here, as JSON or HTML.
  return typeof message === 'string' && /^[^{[<]/.test(message) ? message : undefined
}
