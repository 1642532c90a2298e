/**
 * The ways in and out, and the changes to how one gets in. Failures go to the caller; only the code prompt and the word
 * of a successful link are shown here. Screens call the operations of the same names in `account.ts`, which keep the
 * failure for them.
 */
import {authApi} from '~/auth/api'
import {changeAccount, readAccountFacts, renewAccountFacts} from '~/auth/operations/accountFacts'
import {apple, facebook, google, type AccountTokens, type Provider} from '~/auth/operations/providers'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthProviderId, provides, type AuthProvider, type AuthTokens} from '~/auth/records/account'
import {AuthErrorCode, failedWith} from '~/auth/records/failures'
import {MODAL_GET_2FA_CODE} from '~/auth/dialogIds'
import {KEY_ACCOUNT_FACTS} from '~/auth/state'
import {accountEpoch} from '~/base/account'
import {forAccount, latest, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {AccountLeftError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {withoutRepeats} from '~/base/http/transport'
import {retryWithExponentialBackoff} from '~/base/loads'
import {Logger} from '~/base/logger'
import {showAlert, showModal} from '~/base/modals'
import {sendUntilAnswered} from '~/base/resend'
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
    const epoch = accountEpoch()
    try {
      return await action()
    } catch (error) {
      if (!failedWith(error, AuthErrorCode.REQUIRES_2FA) || epoch !== accountEpoch()) throw error
      const code = await dispatch(askForCode())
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
/** Adds a way to sign in to this account. */
const link =
  (id: AuthProvider, send: (tokens: AccountTokens) => Promise<AuthTokens | undefined>): Operation<Promise<true>> =>
  async dispatch => {
    const request = async () => {
      const tokens = await accountTokens()
      return withoutRepeats(() => send(tokens))
    }
    await dispatch(changeAccount({id: `link ${id}`, request, hasHappened: facts => provides(facts, id)}))
    dispatch(showAlert({title: strings.common_success, msg: strings.link_account_success}))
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
      return withoutRepeats(() => provider.unlink({...tokens, oneTimePassword}))
    }),
    hasHappened: facts => !provides(facts, provider.id),
  })

const TRIES_AFTER_LOST_ANSWER = 5

export const changeEmailOrPassword =
  (email?: string, password?: string, newPassword?: string): Operation<Promise<void>> =>
  async dispatch => {
    const current = await AuthTokenManager.userEmail()
    if (email === current && !newPassword) return
    const epoch = accountEpoch()
    const signInWithNew = async () => {
      if (epoch !== accountEpoch()) throw new AccountLeftError('Signed out meanwhile')
      return dispatch(signInWithEmail(email ?? current, newPassword ?? password))
    }
    let mustSignIn = false
    const change = attempt2FAAuthAction(async code => {
      let known = current
      const send = async (
        request: (proof: AccountTokens & {oneTimePassword?: string}) => Promise<AuthTokens | undefined>,
      ) => {
        // A code that is never right lets the server ask for one here, not in the middle of signing in.
        // After a sign-out, the change would be made to the account that has signed in since.
        if (known && password) await forAccount(dispatch(signInWithEmail(known, password, code ?? '1')))
        const tokens = await forAccount(request({...(await accountTokens()), oneTimePassword: code}))
        if (tokens) await AuthTokenManager.setTokens(tokens)
        else mustSignIn = true
      }
      if (email && email !== current) {
        // An answer without tokens may have ended those that are here: they are not renewed before the final sign-in.
        await send(proof =>
          dispatch(
            carryOut({
              id: `e-mail ${email}`,
              request: () => authApi.changeEmail({email, ...proof}),
              reload: renewAccountFacts(),
              hasHappened: (_, now) => KEY_ACCOUNT_FACTS(now)?.email === email,
            }),
          ),
        )
        known = email
      }
      if (newPassword && newPassword !== password)
        await send(proof => withoutRepeats(() => authApi.changePassword({password: newPassword, ...proof})))
    })
    try {
      await dispatch(change)
    } catch (error) {
      // The password may have been changed without an answer, now or by an earlier try: then the new one opens the account.
      const mayBeChanged = failedWith(error, AuthErrorCode.CONNECTION_FAILED, AuthErrorCode.WRONG_PASSWORD)
      if (!newPassword || !mayBeChanged) throw error
      let isChanged = false
      await succeeds(async () => {
        isChanged = await retryWithExponentialBackoff(signInWithNew, TRIES_AFTER_LOST_ANSWER)
      })
      if (!isChanged) throw error
      return
    }
    if (mustSignIn) await signInWithNew()
    await dispatch(readAccountFacts())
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

/** Asked again, the server gives another secret: only one that is verified counts. */
export const add2FA = () => async () => {
  const refreshToken = await AuthTokenManager.getRefreshToken()
  return refreshToken ? sendUntilAnswered(() => authApi.add2FA({refreshToken})) : undefined
}
/** Resolves to the backup codes, or to nothing when two-step sign-in is on but they have not arrived. Fails when it is still off. */
export const verify2FA =
  (oneTimePassword: string): Operation<Promise<readonly string[] | undefined>> =>
  dispatch =>
    withIdToken(async idToken => {
      const codes = await dispatch(
        changeAccount({
          id: 'add 2FA',
          async request() {
            const answer = await authApi.verify2FA({idToken, oneTimePassword})
            if (!answer) throw new ServerError(204, AuthErrorCode.REQUIRES_2FA)
            return answer
          },
          hasHappened: ({twoFAEnabled}) => twoFAEnabled,
        }),
      )
      if (codes) return codes
      const newCodes = authApi.refresh2FABackupCodes({idToken, oneTimePassword})
      return (await forAccount(newCodes.catch(noted('The backup codes did not arrive')))) || undefined
    })
export const remove2FA = (): Operation<Promise<void>> => dispatch =>
  withIdToken(idToken =>
    dispatch(
      changeAccount({
        id: 'remove 2FA',
        request: attempt2FAAuthAction(oneTimePassword => authApi.remove2FA({idToken, oneTimePassword})),
        hasHappened: ({twoFAEnabled}) => !twoFAEnabled,
      }),
    ),
  )
export const refresh2FABackupCodes = (): Operation<Promise<readonly string[] | undefined>> => dispatch =>
  withIdToken(async idToken => {
    const codes = await forAccount(
      dispatch(attempt2FAAuthAction(oneTimePassword => authApi.refresh2FABackupCodes({idToken, oneTimePassword}))),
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
export const signOutOfAllDevices = (): Operation<Promise<void>> => async dispatch => {
  const tokens = await accountTokens()
  try {
    await forAccount(
      dispatch(attempt2FAAuthAction(oneTimePassword => authApi.signOutOfAllDevices({...tokens, oneTimePassword}))),
    )
  } catch (error) {
    // When only the answer was lost, the tokens are refused from now on, which signs this device out, too.
    const isDecided = error instanceof AccountLeftError || (error instanceof ServerError && error.isRefusal)
    if (!isDecided) await succeeds(() => AuthTokenManager.getIdToken(true))
    throw error
  }
  await Promise.all([AuthTokenManager.signOut(), dispatch(signOutOfSocialAccounts())])
}
