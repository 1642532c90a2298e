/** Outside accounts that can open the door: how each is asked, and where its answer goes. */
import {authApi} from '~/auth/api'
import {AuthProviderId, type AuthProvider, type AuthTokens} from '~/auth/records/account'
import {PlatformServices} from '~/platform/current'
import type {OldCredential} from '~/platform/services'

/**
 * Identifies the account that a provider is linked to or unlinked from. `link` spreads these
 * fields into the request beside the provider's own tokens.
 */
export interface AccountTokens {
  readonly idToken?: string
  readonly firebaseIdToken?: string
}
interface WithCode extends AccountTokens {
  readonly oneTimePassword?: string
}

/** The player's answer at the provider, ready to be used. */
interface Credentials {
  /**
   * The provider's tokens are held in the closure, so a second call with a one-time password needs
   * no new dialog.
   */
  signIn(oneTimePassword?: string): Promise<AuthTokens>
  link(tokens: AccountTokens): Promise<AuthTokens | undefined>
  readonly older: OldCredential
}
export interface Provider {
  readonly id: AuthProvider
  /** False when the player has changed their mind; an object with `error` when the provider could not be reached. */
  ask(): Promise<Credentials | false | {readonly error: unknown}>
  unlink(tokens: WithCode): Promise<void>
  /** Ends the provider's own sign-in on this device. */
  leave?(): Promise<void>
}

/**
 * Google's answer has three forms: nothing means the player gave up, an object carries an error,
 * and a string is the token.
 */
export const google: Provider = {
  id: AuthProviderId.GOOGLE,
  async ask() {
    const googleIdToken = await PlatformServices.googleSignIn.signIn()
    if (!googleIdToken) return false
    // Handed on unchanged, so `{error: 'closed'}` reaches the caller as it is and no credentials
    // are built.
    if (typeof googleIdToken === 'object') return googleIdToken
    return {
      signIn: oneTimePassword => authApi.signInWithGoogle({googleIdToken, oneTimePassword}),
      link: tokens => authApi.linkWithGoogle({googleIdToken, ...tokens}),
      older: {provider: 'google', token: googleIdToken},
    }
  },
  unlink: authApi.unlinkGoogle,
  leave: () => PlatformServices.googleSignIn.signOut(),
}

export const facebook: Provider = {
  id: AuthProviderId.FACEBOOK,
  async ask() {
    // The empty object lets a falsy answer be destructured; both tokens are then undefined and
    // `ask` gives false.
    const {accessToken, authenticationToken, nonce} = (await PlatformServices.facebookSignIn.signIn()) || {}
    // Either token is enough. With only `authenticationToken: 'f'`, `token` is `'f'` and serves
    // the older sign-in, while the requests still carry both fields separately, the access token
    // being undefined.
    const token = accessToken ?? authenticationToken
    if (!token) return false
    const facebookTokens = {facebookAccessToken: accessToken, facebookAuthenticationToken: authenticationToken}
    return {
      signIn: oneTimePassword => authApi.signInWithFacebook({...facebookTokens, oneTimePassword}),
      link: tokens => authApi.linkWithFacebook({...facebookTokens, ...tokens}),
      older: {provider: 'facebook', token, nonce},
    }
  },
  unlink: authApi.unlinkFacebook,
  leave: () => PlatformServices.facebookSignIn.signOut(),
}

/**
 * The nonce travels with the identity token in every request that uses it. There is no `leave`, so
 * callers must allow for its absence.
 */
export const apple: Provider = {
  id: AuthProviderId.APPLE,
  async ask() {
    const {appleIdentityToken, appleNonce} = (await PlatformServices.appleSignIn.signIn()) || {}
    if (!appleIdentityToken) return false
    return {
      signIn: oneTimePassword => authApi.signInWithApple({appleIdentityToken, appleNonce, oneTimePassword}),
      link: tokens => authApi.linkWithApple({appleIdentityToken, appleNonce, ...tokens}),
      older: {provider: 'apple', token: appleIdentityToken, nonce: appleNonce},
    }
  },
  unlink: authApi.unlinkApple,
}
