/**
 * The ways in and out, and the changes to how one gets in. Failures go to the caller; only the code prompt and some words
 * of success are shown here. Screens call the operations of the same names in `account.ts`, which keep the
 * failure for them.
 */
import {authApi} from '~/auth/api'
import {changeAccount, readAccountFacts} from '~/auth/operations/accountFacts'
import {playerHub} from '~/auth/operations/playerHub'
import {apple, facebook, google, type AccountTokens, type Provider} from '~/auth/operations/providers'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthProviderId, provides, type AccountFacts, type AuthProvider, type AuthTokens} from '~/auth/records/account'
import {AuthErrorCode, failedWith} from '~/auth/records/failures'
import {MODAL_GET_2FA_CODE} from '~/auth/dialogIds'
import {accountEpoch, onAccountLeft} from '~/base/account'
import {forAccount, latest, succeeds} from '~/base/answers'
import {AccountLeftError} from '~/base/errors'
import {fateOf, ServerError} from '~/base/http/requests'
import {sendOnce} from '~/base/http/transport'
import {retryWithExponentialBackoff, timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import {showLateAlert, showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

/** Accounts that have not moved yet sign in with the older service when the server says so. */
async function attemptAuthAction<R>(own: () => Promise<R>, older: () => Promise<R>): Promise<R> {
  try {
    return await own()
  } catch (error) {
    if (!failedWith(error, AuthErrorCode.REQUIRES_FIREBASE_AUTH)) throw error
    try {
      return await older()
    } catch (originalError) {
      throw Object.assign(new Error((originalError as {code?: string}).code), {originalError})
    }
  }
}

/** Nothing when the dialog has gone without an answer, for whatever reason: whoever asked must not wait for ever. */
const askForCode = (): Operation<Promise<string | undefined>> => dispatch =>
  new Promise(resolve => {
    dispatch(showModal(MODAL_GET_2FA_CODE, {onInputFinished: resolve}, {onClosed: () => resolve(undefined)}))
  })

/** Runs again with the player's code, once, when the server wants one. */
const attempt2FAAuthAction =
  <R>(action: (code?: string) => Promise<R>): Operation<Promise<R>> =>
  async dispatch => {
    try {
      return await action()
    } catch (error) {
      if (!failedWith(error, AuthErrorCode.REQUIRES_2FA)) throw error
      const code = await forAccount(dispatch(askForCode()))
      return action(code?.replace(/\D/g, '') || undefined)
    }
  }

const accountTokens = async (): Promise<AccountTokens> => ({
  idToken: await AuthTokenManager.getIdToken(),
  firebaseIdToken: await AuthTokenManager.getFirebaseIdToken(),
})
const newestSignIn = latest()
/**
 * Resolves to false when another sign-in has been begun meanwhile: a late answer must not put its account in the place
 * of the one that plays by then. Nor must a late refusal, to which the app may react with another try or a question.
 */
export async function keepSignIn(request: Promise<AuthTokens>): Promise<boolean> {
  let storing: Promise<void> | undefined
  let refusal: unknown
  const answer = request.catch((error: unknown) => {
    refusal = error
  })
  const isNewest = await newestSignIn(answer, tokens => {
    if (tokens) storing = AuthTokenManager.setTokens(tokens)
  })
  if (refusal) throw isNewest ? refusal : new AccountLeftError('Another sign-in has been begun')
  await storing
  return isNewest
}
type Proof = AccountTokens & {readonly oneTimePassword: string | undefined}

/** Adds a way to sign in to this account. */
const link =
  (id: AuthProvider, send: (tokens: AccountTokens) => Promise<AuthTokens | undefined>): Operation<Promise<true>> =>
  async dispatch => {
    const request = async () => {
      const tokens = await accountTokens()
      return sendOnce(() => send(tokens))
    }
    await dispatch(
      changeAccount({
        id: `link ${id}`,
        request,
        hasHappened: facts => provides(facts, id),
        onDone() {
          dispatch(showLateAlert({title: strings.common_success, msg: strings.link_account_success}))
          // It changes what the servers know of the player.
          return dispatch(playerHub().getAndSetPlayer(true))
        },
      }),
    )
    return true
  }
const noted = (what: string) => (error: unknown) => Logger.logErrorDev(what, error)

export const signInWithEmail =
  (email?: string, password?: string, code?: string): Operation<Promise<boolean>> =>
  async dispatch => {
    if (!email || !password) return false
    const own = async (oneTimePassword?: string) =>
      keepSignIn(authApi.signInWithEmailAndPassword({email, password, oneTimePassword}))
    return attemptAuthAction(
      () => (code === undefined ? dispatch(attempt2FAAuthAction(own)) : own(code)),
      async () => !!(await PlatformServices.firebaseAuth.signInWithEmail(email, password)),
    )
  }

export const signUpWithEmail =
  (email?: string, password?: string, links = false): Operation<Promise<boolean | undefined>> =>
  async dispatch => {
    if (!email || !password) return undefined
    if (links) {
      const send = (tokens: AccountTokens) => authApi.linkWithEmailAndPassword({email, password, ...tokens})
      return dispatch(link(AuthProviderId.EMAIL_AND_PASSWORD, send))
    }
    return attemptAuthAction(
      () => keepSignIn(authApi.signUpWithEmailAndPassword({email, password})),
      async () => !!(await PlatformServices.firebaseAuth.createUserWithEmail(email, password)),
    )
  }

type ProviderResult = boolean | {readonly error: unknown}
const signInWith =
  (provider: Provider) =>
  (links = false): Operation<Promise<ProviderResult>> =>
  async dispatch => {
    // Not awaited yet: browsers open the provider's window only at the moment of the tap.
    const tokenBefore = AuthTokenManager.getRefreshToken()
    const credentials = await forAccount(provider.ask())
    if (!credentials || 'error' in credentials) return credentials
    // The window may have stayed open while the player came in another way.
    if (!links && !(await tokenBefore) && (await AuthTokenManager.getRefreshToken())) return false
    if (links) return dispatch(link(provider.id, credentials.link))
    const done = await attemptAuthAction(
      () => dispatch(attempt2FAAuthAction(code => keepSignIn(credentials.signIn(code)))),
      async () => !!(await PlatformServices.firebaseAuth.signInWithCredential(credentials.older)),
    )
    // A browser may be shared: the next player chooses an account of their own.
    if (isWeb()) void provider.leave?.().catch(noted('Leaving the provider failed'))
    return done
  }
const unlink = (provider: Provider) => () =>
  changeAccount({
    id: `unlink ${provider.id}`,
    request: attempt2FAAuthAction(async oneTimePassword => {
      const tokens = await accountTokens()
      return sendOnce(() => provider.unlink({...tokens, oneTimePassword}))
    }),
    hasHappened: facts => !provides(facts, provider.id),
  })

/** The server wants a recent sign-in before it takes another e-mail or password. */
const signInAgain =
  (password: string | undefined, oneTimePassword: string | undefined): Operation<Promise<Proof>> =>
  async dispatch => {
    const email = await AuthTokenManager.userEmail()
    // A code that is never right lets the server ask for one here, not in the middle of signing in.
    if (email && password) await forAccount(dispatch(signInWithEmail(email, password, oneTimePassword ?? '1')))
    return {...(await accountTokens()), oneTimePassword}
  }

export const changeEmail =
  (email: string, password?: string, onDone?: () => unknown): Operation<Promise<unknown>> =>
  dispatch =>
    dispatch(
      attempt2FAAuthAction(async code => {
        const proof = await dispatch(signInAgain(password, code))
        const request = async () => {
          const tokens = await authApi.changeEmail({email, ...proof})
          // Those that are here may have ended: then they could not be renewed.
          if (!tokens) await succeeds(() => dispatch(signInWithEmail(email, password)))
          return tokens
        }
        const hasHappened = (facts: AccountFacts) => facts.email === email
        return dispatch(changeAccount({id: `e-mail ${email}`, request, hasHappened, onDone}))
      }),
    )

/** The last new password that was sent and not refused. It may open the account already, though nobody has answered. */
let sentPassword: string | undefined
onAccountLeft(() => {
  sentPassword = undefined
})
const TRIES_AFTER_LOST_ANSWER = 5

/** Only a sign-in tells whether a password has been changed, and wrong ones are counted: so that is not `carryOut`'s. */
export const changePassword =
  (newPassword: string, password?: string, onDone?: () => unknown): Operation<Promise<void>> =>
  async dispatch => {
    const email = await AuthTokenManager.userEmail()
    const epoch = accountEpoch()
    const signInWithNew = async () => {
      if (epoch !== accountEpoch()) throw new AccountLeftError('Signed out meanwhile')
      return dispatch(signInWithEmail(email, newPassword))
    }
    const change = attempt2FAAuthAction(async code => {
      const proof = await dispatch(signInAgain(password, code))
      sentPassword = newPassword
      const request = sendOnce(() => authApi.changePassword({password: newPassword, ...proof}))
      const tokens = await request.catch(error => {
        if (fateOf(error) === 'notDone') sentPassword = undefined
        throw error
      })
      if (!tokens) await succeeds(signInWithNew)
      await AuthTokenManager.setTokens(tokens)
    })
    try {
      await dispatch(change)
    } catch (error) {
      const mayBeChanged = !!email && newPassword === sentPassword
      if (!mayBeChanged || !(await succeeds(() => retryWithExponentialBackoff(signInWithNew, TRIES_AFTER_LOST_ANSWER))))
        throw error
    }
    await dispatch(readAccountFacts())
    await onDone?.()
  }

export const signOutOfSocialAccounts = (): Operation<Promise<void>> => async () => {
  for (const {leave} of [google, facebook]) await leave!().catch(noted('Leaving a provider failed'))
}

/** For what needs a sign-in of our own: nothing without one. */
const withIdToken = async <R>(run: (idToken: string) => Promise<R>): Promise<R | undefined> => {
  const idToken = await AuthTokenManager.getIdToken()
  return idToken ? run(idToken) : undefined
}

/** Whether somebody is signed in on this device. */
export const isSignedIn = (): Operation<Promise<boolean>> => async () => {
  try {
    if (await AuthTokenManager.getIdToken()) return true
    return await new Promise<boolean>(resolve => {
      let stop: (() => void) | undefined
      let isSettled = false
      stop = PlatformServices.firebaseAuth.onAuthStateChanged(user => {
        isSettled = true
        stop?.()
        resolve(!!user)
      })
      if (isSettled) stop()
    })
  } catch (error) {
    if (failedWith(error, AuthErrorCode.USER_NOT_FOUND, AuthErrorCode.USER_DISABLED)) return false
    throw error
  }
}

export const signInWithGoogle = signInWith(google)
export const signInWithFacebook = signInWith(facebook)
export const signInWithApple = signInWith(apple)
export const unlinkGoogle = unlink(google)
export const unlinkFacebook = unlink(facebook)
export const unlinkApple = unlink(apple)

/** Moves an account of the older sign-in to tokens of our own. */
export const attemptAuthMigration = (): Operation<Promise<void>> => async () => {
  try {
    const {idToken, firebaseIdToken} = await accountTokens()
    if (!idToken && firebaseIdToken) await AuthTokenManager.setTokens(await authApi.migrate({firebaseIdToken}))
  } catch (error) {
    Logger.logErrorDev('Moving the account failed', error)
  }
}

export const add2FA = () => async () => {
  const refreshToken = await AuthTokenManager.getRefreshToken()
  return refreshToken ? authApi.add2FA({refreshToken}) : undefined
}
/** `onDone` is given the backup codes, or nothing when two-step sign-in is on but they have not arrived. */
export const verify2FA =
  (oneTimePassword: string, onDone: (codes: readonly string[] | undefined) => unknown): Operation<Promise<unknown>> =>
  dispatch =>
    withIdToken(idToken =>
      dispatch(
        changeAccount({
          id: 'add 2FA',
          async request() {
            const answer = await authApi.verify2FA({idToken, oneTimePassword})
            if (!answer) throw new ServerError(204, AuthErrorCode.REQUIRES_2FA)
            return answer
          },
          hasHappened: ({twoFAEnabled}) => twoFAEnabled,
          async onDone(codes) {
            if (codes) return onDone(codes)
            const newCodes = authApi.refresh2FABackupCodes({idToken, oneTimePassword})
            onDone((await forAccount(newCodes.catch(noted('The backup codes did not arrive')))) || undefined)
          },
        }),
      ),
    )
export const remove2FA = (): Operation<Promise<unknown>> => dispatch =>
  withIdToken(idToken =>
    dispatch(
      changeAccount({
        id: 'remove 2FA',
        request: attempt2FAAuthAction(oneTimePassword => authApi.remove2FA({idToken, oneTimePassword})),
        hasHappened: ({twoFAEnabled}) => !twoFAEnabled,
        onDone: () => dispatch(showLateAlert({title: strings.common_success, msg: strings.auth_2fa_disable_success})),
      }),
    ),
  )
export const refresh2FABackupCodes = (): Operation<Promise<readonly string[] | undefined>> => dispatch =>
  withIdToken(async idToken => {
    const codes = await dispatch(
      attempt2FAAuthAction(oneTimePassword => authApi.refresh2FABackupCodes({idToken, oneTimePassword})),
    )
    await AuthTokenManager.setTokens(undefined)
    return codes
  })

export const resetPassword =
  (email: string): Operation<Promise<void>> =>
  () =>
    authApi.resetPassword({email})
export const resendEmailVerificationEmail = (): Operation<Promise<void>> => () =>
  withIdToken(idToken => authApi.resendEmailVerificationEmail({idToken}))

/** The device forgets the account at once, however long the server takes to hear of it. */
export const signOut = (): Operation<Promise<void>> => async dispatch => {
  const refreshToken = await AuthTokenManager.getRefreshToken()
  if (refreshToken) void authApi.signOut({refreshToken}).catch(noted('Signing out at the server failed'))
  await AuthTokenManager.signOut()
  await dispatch(signOutOfSocialAccounts())
}
/** On a dead line the player reads soon that it has not worked. */
const LONGEST_RENEWAL_MS = 3000
export const signOutOfAllDevices = (): Operation<Promise<void>> => async dispatch => {
  const tokens = await accountTokens()
  const request = (oneTimePassword?: string) =>
    sendOnce(() => authApi.signOutOfAllDevices({...tokens, oneTimePassword}))
  try {
    await dispatch(attempt2FAAuthAction(request))
  } catch (error) {
    // When only the answer was lost, the tokens are refused from now on, which signs this device out, too.
    const isDecided = error instanceof AccountLeftError || (error instanceof ServerError && error.isRefusal)
    const renewal = !isDecided && succeeds(() => AuthTokenManager.getIdToken(true))
    await Promise.race([renewal, timeout(LONGEST_RENEWAL_MS)])
    throw error
  }
  await Promise.all([AuthTokenManager.signOut(), dispatch(signOutOfSocialAccounts())])
}
