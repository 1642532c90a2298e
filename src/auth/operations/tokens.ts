/** The one owner of the account's tokens: keeps them, renews them, and knows what they say about the account. */
import {authApi} from '~/auth/api'
import {AuthCoreUser, AuthTokens, IdTokenUtils, LoginProvider} from '~/auth/records/account'
import {AuthErrorCode, codeOf, failedWith} from '~/auth/records/failures'
import {accountEpoch, endAccountEpoch} from '~/base/account'
import {shareInFlight} from '~/base/loads'
import {Logger} from '~/base/logger'
import {device, PlatformServices} from '~/platform/current'

/** Spelled as it lies on players' devices. */
export const AUTH_TOKENS_KEY = 'com.hollowquills.online.authokens'
export async function readAuthTokens() {
  try {
    const text = await device.storage.getItem(AUTH_TOKENS_KEY)
    return text === undefined ? undefined : AuthTokens.answer.read(JSON.parse(text))
  } catch (error) {
    Logger.logErrorDev('Failed to parse credentials', error)
    return undefined
  }
}
const writeAuthTokens = (tokens: AuthTokens) =>
  device.storage.setItem(AUTH_TOKENS_KEY, JSON.stringify(tokens.toObject()))
export const removeAuthTokens = () => device.storage.removeItem(AUTH_TOKENS_KEY)

interface Held {
  readonly tokens: AuthTokens
  /** Renewed from then on, a little before it expires. */
  readonly freshUntil: number
  readonly expiresAt: number
}
let held: Held | undefined
/** Counts the changes of the pair: a slow read must not bring an old one back. */
let changes = 0
let tellRefusal = (_code: string) => {}

function claims(tokens: AuthTokens | undefined) {
  try {
    return tokens ? IdTokenUtils.parseIdTokenPayload(tokens.idToken) : {}
  } catch {
    return {}
  }
}
/** A token that has just come is timed by its lifetime, since the device's clock may be wrong. */
function hold(tokens: AuthTokens, isNew: boolean): Held {
  const {iat, exp} = claims(tokens)
  if (typeof iat !== 'number' || typeof exp !== 'number') {
    const always = isNew ? Infinity : 0
    return {tokens, freshUntil: always, expiresAt: always}
  }
  const start = isNew ? Date.now() : iat * 1000
  const lifetime = (exp - iat) * 1000
  return {tokens, freshUntil: start + lifetime * 0.9, expiresAt: start + lifetime}
}

async function current() {
  if (held) return held
  const before = changes
  const tokens = await readAuthTokens()
  if (tokens && before === changes) held ??= hold(tokens, false)
  return held
}
async function keep(tokens: AuthTokens, isOtherAccount = false) {
  held = hold(tokens, true)
  changes++
  // A full device costs the next start's sign-in, not this one.
  await writeAuthTokens(tokens).catch(async error => {
    Logger.logErrorDev('Storing the tokens failed', error)
    // Those that still lie there would let the next start into the earlier account.
    if (isOtherAccount) await removeAuthTokens()
  })
}

const REFUSED = [AuthErrorCode.INVALID_REFRESH_TOKEN, AuthErrorCode.USER_NOT_FOUND, AuthErrorCode.USER_DISABLED]

/** One at a time for everybody who waits. What comes for an account that has left is dropped. */
const shareRenewal = shareInFlight(async (): Promise<string | undefined> => {
  const epoch = accountEpoch()
  const old = held?.tokens
  if (!old) return undefined
  try {
    const tokens = await authApi.refreshIdToken({refreshToken: old.refreshToken})
    if (epoch === accountEpoch() && held?.tokens === old) await keep(tokens)
  } catch (error) {
    if (epoch === accountEpoch() && held?.tokens === old) {
      if (!failedWith(error, ...REFUSED)) throw error
      await AuthTokenManager.signOut()
      tellRefusal(codeOf(error) as string)
      if (!failedWith(error, AuthErrorCode.INVALID_REFRESH_TOKEN)) throw error
    }
  }
  return epoch === accountEpoch() ? held?.tokens.idToken : undefined
})
let lastRenewal: Promise<unknown> = Promise.resolve()
const renew = () => {
  const renewal = shareRenewal()
  lastRenewal = renewal.catch(() => undefined)
  return renewal
}

async function user() {
  const session = await current()
  try {
    return session && AuthCoreUser.fromIdToken(session.tokens.idToken)
  } catch (error) {
    Logger.logErrorDev('The id token cannot be read', error)
    return undefined
  }
}
const claimed = async (name: string) => claims((await current())?.tokens)[name] === true
/** The older sign-in, for accounts that have not moved yet. */
const older = () => PlatformServices.firebaseAuth.currentUser
const email = async () => (await user())?.email ?? older()?.email
const userLoginProviders = async (): Promise<readonly LoginProvider[]> =>
  (await user())?.providers ?? older()?.providerIds.map(id => new LoginProvider({id, email: older()?.email})) ?? []

export const AuthTokenManager = {
  /**
   * Rejects when the account is gone or closed, or when the server cannot be reached and the token has expired. A
   * refusal has by then signed the player out with words, on the way to the splash screen.
   */
  async getIdToken(force = false) {
    const session = await current()
    if (!session || (!force && Date.now() < session.freshUntil)) return session?.tokens.idToken
    try {
      return await renew()
    } catch (error) {
      const isStillGood = held === session && Date.now() < session.expiresAt
      if (force || !isStillGood) throw error
      return session.tokens.idToken
    }
  },
  getFirebaseIdToken: async (force = false) => older()?.getIdToken(force),
  getIdTokenOrFirebaseIdToken: async (force = false) =>
    (await AuthTokenManager.getIdToken(force)) ?? AuthTokenManager.getFirebaseIdToken(force),
  getRefreshToken: async () => (await current())?.tokens.refreshToken,

  /** A change that was answered without tokens leaves the old ones, whose facts are then out of date. */
  async setTokens(tokens: AuthTokens | undefined) {
    const before = (await current())?.tokens
    if (!tokens) {
      // A renewal that is under way may have begun before the change, and not know of it.
      await lastRenewal
      const renewed = AuthTokenManager.getIdTokenOrFirebaseIdToken(true)
      await renewed.catch(error => Logger.logErrorDev('Renewing the tokens failed', error))
      return
    }
    // Somebody else has signed in without signing out first.
    const isOtherAccount = !!before && claims(before).sub !== claims(tokens).sub
    const kept = keep(tokens, isOtherAccount)
    if (isOtherAccount) endAccountEpoch()
    await kept
  },
  async signOut() {
    held = undefined
    changes++
    endAccountEpoch()
    const steps = await Promise.allSettled([removeAuthTokens(), PlatformServices.firebaseAuth.signOut()])
    for (const step of steps)
      if (step.status === 'rejected') Logger.logErrorDev('Forgetting the tokens failed', step.reason)
  },

  getEmail: email,
  userEmail: email,
  isEmailVerified: async () => (await user())?.emailVerified === true,
  isEmailVerificationRequired: () => claimed('emailVerificationRequired'),
  is2FAEnabled: () => claimed('twoFactorEnabled'),
  userLoginProviders,
  /** Signed in, with no way to sign in again. */
  userIsGuest: async () => (!!(await current()) || !!older()) && !(await userLoginProviders()).length,

  /** Who tells the player that the server has ended the sign-in. */
  onRefused(tell: (code: string) => void) {
    tellRefusal = tell
  },
}
