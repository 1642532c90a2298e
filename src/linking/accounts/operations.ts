/** Linking an outside account: the provider's page gives a one-time code, with which the core server completes the link. */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut, UnknownOutcomeError} from '~/base/carryOut'
import {AccountLeftError, ExpectedError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {retryWithExponentialBackoff} from '~/base/loads'
import {Logger} from '~/base/logger'
import {frontDialog, isDialogOpen} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import type {Action, Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {questionAsked} from '~/dashboard/state'
import {queryOf, type CallbackData, type ProviderId} from '~/linking/accounts/callbacks'
import {providers} from '~/linking/accounts/providers'
import {
  ERROR_CANCELLED,
  ERROR_INVALID_RESPONSE,
  ERROR_NETWORK,
  type LinkedAccount,
  type LinkingFailure,
} from '~/linking/accounts/records'
import {linkStates} from '~/linking/accounts/state'
import {startedAuthorization} from '~/linking/accounts/storage'
import {isWeb} from '~/platform/checks'
import {device} from '~/platform/current'

/**
 * Carries a code beside the message, because `attempt` stores both and `failureText` picks its
 * wording by the code.
 */
class OAuthError extends ExpectedError {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message)
  }
}

/** Runs a step with its busy flag set, and keeps its failure for the dialog. */
const attempt =
  (provider: ProviderId, setBusy: (isBusy: boolean) => Action, run: () => Promise<void>): Operation<Promise<boolean>> =>
  async dispatch => {
    const {errorSet} = linkStates[provider]
    // Cleared before the step runs, so that a failure found afterwards belongs to this run.
    dispatch(errorSet({}))
    dispatch(setBusy(true))
    try {
      await run()
      return true
    } catch (error) {
      Logger.logFailure(error)
      const {code, message} = error as LinkingFailure
      // These two errors are not stored, yet the result is still false. A missing error in the
      // state is therefore no proof of success.
      const isTold = error instanceof AccountLeftError || error instanceof UnknownOutcomeError
      if (!isTold) dispatch(errorSet({error: {code, message}}))
      return false
    } finally {
      // Runs on every way out, including the early return in `startOAuth`, so the button cannot
      // stay busy.
      dispatch(setBusy(false))
    }
  }
const whileLoading = (provider: ProviderId, run: () => Promise<void>) =>
  attempt(provider, loading => linkStates[provider].loadingSet({loading}), run)

/** Without encryption only the core server itself may serve the page, as the local world does. */
const isSafeAddress = (address: string) =>
  address.startsWith('https://') || address.startsWith(`${ServerUrlManager.getBaseUrlServerCore()}/`)

export const startOAuth =
  (provider: ProviderId): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    // The place and the front dialog are noted before the request, because the player may move on
    // while the address is being fetched.
    const isStillHere = NavigationService.rememberPlace()
    const dialogId = frontDialog(getState())?.modalId
    const start = async () => {
      const {oauthUrl = ''} = await providers[provider].getOAuthUrl()
      // The provider's page takes the place of the app, and of whatever the player has opened meanwhile.
      if (!isStillHere() || frontDialog(getState())?.modalId !== dialogId) return
      // Comes before the state is stored and the page is opened, so a refused address neither
      // replaces an authorization that was started earlier nor leaves the app.
      if (!isSafeAddress(oauthUrl)) throw new OAuthError(ERROR_INVALID_RESPONSE, 'The server gave no usable OAuth URL')
      // Has to be finished before the page opens: in a browser the app's memory is lost with the
      // page, and `handleOAuthCallback` needs this value to recognize the answer.
      await startedAuthorization(provider).set(queryOf(oauthUrl).get('state') ?? '')
      // In the same tab, since the app in a second one would sign this one out.
      if (isWeb()) device.leavePage?.(oauthUrl)
      else if (!(await device.canOpen(oauthUrl)) || !(await device.open(oauthUrl)))
        throw new OAuthError(ERROR_NETWORK, 'Cannot open OAuth URL on this device')
    }
    // Resolves to true also when `start` returned early because the player had moved on; only a
    // thrown error gives false.
    return dispatch(attempt(provider, starting => linkStates[provider].startingSet({starting}), start))
  }

/**
 * Codes other than these two, including a missing one, get the general text.
 */
export function failureText(provider: ProviderId, {code}: LinkingFailure) {
  let text = strings.linking_failed
  if (code === ERROR_CANCELLED) text = strings.linking_cancelled
  else if (code === 409) text = strings.linking_taken
  return strings.formatString(text, providers[provider].name)
}

/** The dialog shows the outcome itself. After a start by the callback link it is not open, and home tells it. */
const announceOutcome =
  (provider: ProviderId): Operation =>
  (dispatch, getState) => {
    const {name, dialogId, texts} = providers[provider]
    const state = getState()
    if (isDialogOpen(dialogId)(state)) return
    const failure = linkStates[provider].KEY_LINKING_ERROR(state)
    const account = linkStates[provider].KEY_LINKED_ACCOUNT(state)
    // Happens when nothing is linked and the error was one that `attempt` does not store.
    if (!failure && !account) return
    const msg = failure
      ? failureText(provider, failure)
      : strings.formatString(strings.linking_done, name, account?.shownName ?? '')
    const question = {id: `link-${provider}`, title: strings[texts.title], msg, positiveBtnText: strings.common_ok}
    dispatch(questionAsked({question: {...question}}))
  }

/**
 * One for each provider, shared by loading, linking and unlinking, since all three write the same
 * linked account. With separate ones a load could not be put in order with a change.
 */
const newest = {discord: inOrder(), twitch: inOrder()}
export const getLinkedAccount =
  (provider: ProviderId): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      newest[provider]<LinkedAccount | undefined>(providers[provider].getLinkedAccount(), account => {
        // An answer with neither id nor name is stored as undefined, because the button,
        // `announceOutcome` and `hasHappened` test only whether an account is present.
        const isLinked = !!(account?.userId ?? account?.shownName)
        dispatch(linkStates[provider].linkedAccountSet({linkedAccount: isLinked ? account : undefined}))
      }),
    )

/** `request` resolves to the account that is linked then. */
const changeLink = (
  provider: ProviderId,
  isLinked: boolean,
  request: () => Promise<LinkedAccount | void>,
  onDone?: Operation,
): Operation<Promise<unknown>> => {
  const {KEY_LINKED_ACCOUNT, linkedAccountSet} = linkStates[provider]
  return dispatch =>
    dispatch(
      carryOut({
        id: `${isLinked ? 'link' : 'unlink'} ${provider}`,
        // Linking resolves to the new account, unlinking to nothing, and the latter is stored as
        // undefined. So one handler serves both directions.
        request: () =>
          newest[provider](
            request(),
            account => dispatch(linkedAccountSet({linkedAccount: account || undefined})),
            () => dispatch(getLinkedAccount(provider)),
          ),
        reload: getLinkedAccount(provider),
        // Compares the presence of an account with what was wanted: linking has happened if there
        // is one, unlinking if there is none.
        hasHappened: (_, now) => !!KEY_LINKED_ACCOUNT(now) === isLinked,
        onDone: () => onDone && dispatch(onDone),
      }),
    )
}

/** Only the answer to an authorization that was started here counts: any other link could tie a stranger's account to the player. */
export const handleOAuthCallback =
  (provider: ProviderId, {code, state, error, errorDescription}: CallbackData): Operation<Promise<void>> =>
  async dispatch => {
    const started = startedAuthorization(provider)
    // A link that does not match is ignored without a message, and the stored value stays, so the
    // proper answer can still arrive.
    if ((await started.get()) !== (state ?? '')) return
    // Removed before the request, so that the same link cannot be used for a second attempt, even
    // if this one fails.
    await started.remove()
    const link = async () => {
      const result: LinkedAccount & {success?: boolean} = await providers[provider].link({code, state})
      // An answer can arrive without an HTTP error and still report no success. Throwing keeps it
      // from being stored as a linked account.
      if (!result.success) throw new ServerError(200, 'The server did not link the account')
      return result
    }
    const isLinked = await dispatch(
      whileLoading(provider, async () => {
        // The provider reported a failure instead of a code, so no link request is sent.
        // "access_denied" becomes the text for a cancelled attempt, anything else the general one.
        if (error)
          throw new OAuthError(error === 'access_denied' ? ERROR_CANCELLED : ERROR_NETWORK, errorDescription ?? error)
        await dispatch(changeLink(provider, true, link, announceOutcome(provider)))
      }),
    )
    // Success is announced by `onDone` inside `changeLink`. A failure has to wait until here,
    // because `attempt` stores the error only after the step has thrown.
    if (!isLinked) dispatch(announceOutcome(provider))
  }

/**
 * Adds the mark to the error itself instead of wrapping it, so its class, code and message still
 * reach `attempt`. It throws in either case.
 */
function abortOnSignInFailure(error: Error): never {
  throw error.message.includes('auth/') ? Object.assign(error, {abortRetry: true}) : error
}

export const unlinkAccount =
  (provider: ProviderId): Operation<Promise<boolean>> =>
  dispatch =>
    dispatch(
      whileLoading(provider, async () => {
        // The `catch` belongs to the single request, so the error is already marked when the retry
        // helper receives it.
        const unlink = () => providers[provider].unlink().catch(abortOnSignInFailure)
        // The retries lie within the request given to `changeLink`, which sees only their final
        // result. No `onDone` is passed, so success shows only in the state.
        await dispatch(changeLink(provider, false, () => retryWithExponentialBackoff(unlink, 3)))
      }),
    )
