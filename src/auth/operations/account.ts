/** What the sign-in and account screens call. A failure is kept for the screen's error line, and the answer is then false. */
import {playerHub} from '~/auth/operations/playerHub'
import * as authCore from '~/auth/operations/signIn'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthProviderId, type AuthProvider} from '~/auth/records/account'
import {adviceAfter, AuthErrorCode, codeOf, errorCodeToMsg, failedWith} from '~/auth/records/failures'
import {KEY_SHOW_SIGN_UP, authErrorSet, showSignUpSet} from '~/auth/state'
import {accountEpoch} from '~/base/account'
import {UnknownOutcomeError} from '~/base/carryOut'
import {AccountLeftError} from '~/base/errors'
import {Logger} from '~/base/logger'
import {showAlert, showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_HOME,
  SCREEN_LOGIN_CHOOSER,
  SCREEN_PLAYER_SCHEDULED_FOR_DELETION,
  SCREEN_REGISTER_USER_PROFILE,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'

const {EMAIL_AND_PASSWORD, GOOGLE, FACEBOOK, APPLE} = AuthProviderId
export const clearAuthError = () => authErrorSet()
export const setAuthError = (error: unknown, authProviderId?: AuthProvider) => authErrorSet({error, authProviderId})

interface Attempt {
  readonly provider?: AuthProvider
  /** Called with the failure; true when it has dealt with it. */
  readonly recover?: (error: unknown) => Operation<Promise<boolean> | boolean>
  readonly keepError?: boolean
  /** Its failure matters only at the screen that it was sent from. */
  readonly isOfForm?: boolean
}
const attempt =
  <R>(
    what: string,
    run: Operation<Promise<R>>,
    {provider, recover, keepError, isOfForm}: Attempt = {},
  ): Operation<Promise<R | false>> =>
  async dispatch => {
    const epoch = accountEpoch()
    const isStillHere = NavigationService.rememberPlace()
    if (!keepError) dispatch(clearAuthError())
    try {
      return await dispatch(run)
    } catch (error) {
      // Whoever has just been asked for a code waits for the answer, wherever that was.
      const isAwaited = () => !isOfForm || isStillHere() || failedWith(error, AuthErrorCode.REQUIRES_2FA)
      if (error instanceof AccountLeftError || !isAwaited()) return false
      if (recover && (await dispatch(recover(error)))) return false
      // An alert has explained what is not known yet, and the next player is told nothing.
      if (!(error instanceof UnknownOutcomeError) && epoch === accountEpoch() && isAwaited())
        dispatch(setAuthError(error, provider))
      Logger.logErrorDev(`${what} failed`, error)
      return false
    }
  }
const thenTrue =
  (run: Operation<Promise<unknown>>): Operation<Promise<true>> =>
  async dispatch => {
    await dispatch(run)
    return true
  }

/** The e-mail belongs to an account that signs in another way: back to the choice of providers. */
const backToProviders =
  (error: unknown): Operation<boolean> =>
  dispatch => {
    if (!failedWith(error, AuthErrorCode.ACCOUNT_EXISTS_WITH_DIFFERENT_CREDENTIALS)) return false
    dispatch(
      showAlert({
        title: strings.common_try_again,
        msg: strings.login_error_account_exists_with_different_credentials,
      }),
    )
    void NavigationService.reset(SCREEN_LOGIN_CHOOSER)
    return true
  }
/** Signing up with the e-mail and password of an existing account signs in to it. */
const signInIfOwnAccount =
  (email: string, password: string) =>
  (error: unknown): Operation<Promise<boolean>> =>
  async dispatch => {
    if (dispatch(backToProviders(error))) return true
    if (!failedWith(error, AuthErrorCode.EMAIL_ALREADY_IN_USE)) return false
    try {
      if (!(await dispatch(authCore.signInWithEmail(email, password)))) return false
      await dispatch(enterApp())
      return true
    } catch {
      return false
    }
  }
const TAKEN = [
  AuthErrorCode.CREDENTIALS_ALREADY_IN_USE,
  AuthErrorCode.EMAIL_ALREADY_IN_USE,
  AuthErrorCode.PROVIDER_ALREADY_LINKED,
  AuthErrorCode.ACCOUNT_EXISTS_WITH_DIFFERENT_CREDENTIALS,
]
/** Otherwise the provider would offer the same account again. */
const signOutOfProviderIfTaken =
  (error: unknown): Operation<Promise<boolean>> =>
  async dispatch => {
    if (failedWith(error, ...TAKEN)) await dispatch(authCore.signOutOfSocialAccounts())
    return false
  }

const errorMentions = (error: unknown, words: string) => String(codeOf(error)).toLowerCase().includes(words)
const showDisabled = (error: unknown) => {
  let msg: unknown
  try {
    msg = JSON.parse(String(codeOf(error))).message
  } catch {
    msg = codeOf(error)
  }
  return showError(String(msg))
}
const NO_PROFILE = () => new Player({id: 'core-user-not-found'})

/** At launch: the player, a placeholder for an account without a game profile, or nothing when nobody is signed in. */
export const initAuth = (): Operation<Promise<Player | undefined>> => async dispatch => {
  if (!(await dispatch(authCore.isSignedIn()))) {
    void dispatch(playerHub().getAndCheckLatestAppVersion()).catch(error =>
      Logger.logErrorDev('The version check failed', error),
    )
    return undefined
  }
  dispatch(clearAuthError())
  dispatch(showSignUpSet({showSignUp: false}))
  try {
    return await dispatch(playerHub().getAndSetPlayer(true))
  } catch (error) {
    // The server has ended the sign-in.
    if (error instanceof AccountLeftError) return undefined
    Logger.logErrorDev('init failed', error)
    const {code} = error as {code?: number}
    // Throttled or not let through: no reason to ask for a new profile.
    if (code === 403 || code === 429) throw error
    // Only a refusal says something about the account; all else is a server that does not answer as it should.
    if (code !== 401) dispatch(playerHub().setNoResponse(JSON.stringify({code, message: codeOf(error)})))
    if (code === 401) {
      if (errorMentions(error, 'user disabled for')) dispatch(showDisabled(error))
      else if (!errorMentions(error, 'user not found')) return undefined
    }
    return NO_PROFILE()
  }
}

/** After signing in: home, to the notice of an account that is about to be deleted, or to choosing a name when there is none yet. */
export const enterApp = (): Operation<Promise<void>> => async (dispatch, getState) => {
  try {
    const player = await dispatch(playerHub().getAndSetPlayer(true))
    // Another answer may have led home already, and nobody is called back there.
    if (!playerHub().isAppUpdateRequired(getState()) && NavigationService.isAtStart())
      void NavigationService.reset(player?.deletionTime ? SCREEN_PLAYER_SCHEDULED_FOR_DELETION : SCREEN_HOME)
  } catch (error) {
    const refused = (error as {code?: number}).code === 401
    if (refused && errorMentions(error, 'user not found')) void NavigationService.push(SCREEN_REGISTER_USER_PROFILE)
    else if (refused && errorMentions(error, 'user disabled for')) dispatch(showDisabled(error))
    else throw error
  }
}

/** The account has left this device. */
const forgetPlayer = (): Operation<Promise<void>> => async dispatch => {
  await dispatch(playerHub().setPlayer(undefined))
  await dispatch(playerHub().clearInvitedByFriendId())
  dispatch(showSignUpSet({showSignUp: false}))
}
export const signOut = (): Operation<Promise<void>> => async dispatch => {
  await dispatch(authCore.signOut())
  await dispatch(forgetPlayer())
}

export const toggleShowSignUp = (): Operation => (dispatch, getState) => {
  dispatch(showSignUpSet({showSignUp: !KEY_SHOW_SIGN_UP(getState())}))
}

export const signInWithEmail = (email: string, password: string) =>
  attempt('sign in with email', authCore.signInWithEmail(email, password), {
    provider: EMAIL_AND_PASSWORD,
    recover: backToProviders,
    isOfForm: true,
  })
/** While connecting an e-mail to this account, nobody is moved to another one. */
export const signUpWithEmail = (email: string, password: string, link = false) =>
  attempt('sign up with email', authCore.signUpWithEmail(email, password, link), {
    provider: EMAIL_AND_PASSWORD,
    recover: link ? backToProviders : signInIfOwnAccount(email, password),
    isOfForm: !link,
  })
export const signInWithGoogle = (link = false) =>
  attempt(
    'sign in with google',
    async dispatch => {
      const result = await dispatch(authCore.signInWithGoogle(link))
      if (typeof result === 'object') throw new Error(AuthErrorCode.NO_CONNECTION_GOOGLE)
      return result
    },
    {provider: GOOGLE, recover: signOutOfProviderIfTaken, isOfForm: !link},
  )
export const signInWithFacebook = (link = false) =>
  attempt('sign in with facebook', authCore.signInWithFacebook(link), {
    provider: FACEBOOK,
    recover: signOutOfProviderIfTaken,
    isOfForm: !link,
  })
export const signInWithApple = (link = false) =>
  attempt('sign in with apple', authCore.signInWithApple(link), {
    provider: APPLE,
    isOfForm: !link,
  })
export const unlinkGoogle = () => attempt('unlink google', thenTrue(authCore.unlinkGoogle()), {provider: GOOGLE})
export const unlinkFacebook = () =>
  attempt('unlink facebook', thenTrue(authCore.unlinkFacebook()), {provider: FACEBOOK})
export const unlinkApple = () => attempt('unlink apple', thenTrue(authCore.unlinkApple()), {provider: APPLE})
/** An account that is only entered from outside has no password yet. */
export const changeEmail = (email: string, password?: string, onDone?: () => unknown) =>
  attempt('change email', thenTrue(authCore.changeEmail(email, password, onDone)))
export const changePassword = (newPassword: string, password?: string, onDone?: () => unknown) =>
  attempt('change password', thenTrue(authCore.changePassword(newPassword, password, onDone)))
export const remove2FA = () => attempt('remove2FA', thenTrue(authCore.remove2FA()))
export const generate2FABackupCodes = (): Operation<Promise<readonly string[] | undefined>> => async dispatch =>
  (await dispatch(attempt('Refreshing 2FA backup codes', authCore.refresh2FABackupCodes()))) || undefined
export const signOutOfAllDevices = () =>
  attempt(
    'sign out of all devices',
    async dispatch => {
      await dispatch(authCore.signOutOfAllDevices())
      await dispatch(forgetPlayer())
      return true
    },
    {keepError: true},
  )

export const resetPassword =
  (email: string): Operation<Promise<boolean>> =>
  async dispatch => {
    dispatch(clearAuthError())
    try {
      await dispatch(authCore.resetPassword(email))
      return true
    } catch (error) {
      dispatch(
        showAlert({
          msg: errorCodeToMsg(codeOf(error)) ?? adviceAfter(error),
        }),
      )
      return false
    }
  }

export const registerProfile = (username: string, gender?: string, onDone?: () => unknown) =>
  attempt(
    'register profile',
    async (dispatch, getState) => {
      const locale = playerHub().appLanguage(getState()) ?? strings.getLanguage()
      const friendId = await dispatch(playerHub().getInvitedByFriendId())
      const token = (await AuthTokenManager.getIdTokenOrFirebaseIdToken()) ?? ''
      await dispatch(playerHub().registerUser({token, username, gender, friendId, locale}, onDone))
      return true
    },
    {keepError: true, isOfForm: true},
  )
export const changeUserProfile = (username: string, gender?: string, onDone?: () => unknown) =>
  attempt('change user profile', thenTrue(playerHub().changeUserProfile({username, gender}, onDone)), {keepError: true})
