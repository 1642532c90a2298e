import type {AccountFacts, AuthProvider} from '~/auth/records/account'
import {slice} from '~/base/store'

const auth = slice('auth')
/** What the last operation failed with, as it came. */
export const KEY_AUTH_ERROR = auth.key<unknown>('error')
/** The way to sign in that it belongs to. */
export const KEY_AUTH_ERROR_AUTH_PROVIDER_ID = auth.key<AuthProvider>('error-auth-provider-id')
/** Which variant of itself the login chooser shows. */
export const KEY_SHOW_SIGN_UP = auth.key('show-sign-up', true)
/** Nothing until they have been read. */
export const KEY_ACCOUNT_FACTS = auth.key<AccountFacts>('account-facts')

export const authErrorSet = auth.sets('SET_AUTH_ERROR', {
  error: KEY_AUTH_ERROR,
  authProviderId: KEY_AUTH_ERROR_AUTH_PROVIDER_ID,
})
export const showSignUpSet = auth.sets('SET_SHOW_SIGN_UP', {showSignUp: KEY_SHOW_SIGN_UP})
export const accountFactsSet = auth.sets('SET_ACCOUNT_FACTS', {facts: KEY_ACCOUNT_FACTS})
