/** The account as the authentication server knows it: its tokens, and what they say about the player. */
import {flag, isPlain, list, one, or, record, text, type Field, type PlainObject} from '~/base/record'
import {picture} from '~/core/records/imageInfo'

/** The ways to sign in. */
export const AuthProviderId = {
  EMAIL_AND_PASSWORD: 'password',
  GOOGLE: 'google.com',
  FACEBOOK: 'facebook.com',
  APPLE: 'apple.com',
} as const
export type AuthProvider = (typeof AuthProviderId)[keyof typeof AuthProviderId]

/** A short-lived token that goes with every request, and the one that obtains the next. */
export class AuthTokens extends record({idToken: or(text, ''), refreshToken: or(text, '')}) {
  /** Undefined unless both tokens are there. */
  static readonly answer: Field<AuthTokens> = {
    read: value => {
      const tokens = isPlain(value) ? new AuthTokens(value) : undefined
      return tokens?.idToken && tokens.refreshToken ? tokens : undefined
    },
  }
}

export class LoginProvider extends record({id: or(text, ''), email: text}) {}

/** What the stored tokens say about the account: no server is asked. */
export interface AccountFacts {
  readonly email?: string | undefined
  readonly isEmailVerified: boolean
  readonly providers: readonly LoginProvider[]
  readonly hasIdToken: boolean
  readonly twoFAEnabled: boolean
}
export const provides = (facts: AccountFacts | undefined, id: AuthProvider) =>
  !!facts?.providers.some(provider => provider.id === id)
export const hasPassword = (facts: AccountFacts | undefined) => provides(facts, AuthProviderId.EMAIL_AND_PASSWORD)

export class AuthCoreUser extends record({
  id: or(text, ''),
  firebaseId: text,
  email: text,
  emailVerified: or(flag, false),
  providers: or(list(one(LoginProvider)), []),
}) {
  static fromIdToken(idToken: string) {
    const {sub, providers, ...facts} = IdTokenUtils.parseIdTokenPayload(idToken)
    if (!Array.isArray(providers)) throw new Error('The id token names no providers')
    return new AuthCoreUser({...facts, id: sub, providers})
  }
}

/** Somebody as whom the game can be tried at once. */
export class ReadyPlayer extends record({username: or(text, ''), avatar: picture('avatars'), veteran: text}) {}

/** What an authenticator app needs. */
export class Setup2FAInfo extends record({qrCodeUrl: or(text, ''), secret: or(text, ''), accountName: or(text, '')}) {}

export const IdTokenUtils = {
  /** The signature is the servers' business. */
  parseIdTokenPayload(idToken: string): PlainObject {
    const base64 = (idToken.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/')
    const bytes = Array.from(atob(base64), byte => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`)
    const payload: unknown = JSON.parse(decodeURIComponent(bytes.join('')))
    if (!isPlain(payload)) throw new Error('The id token has no payload')
    return payload
  },
}
