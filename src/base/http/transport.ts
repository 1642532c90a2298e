import {accountEpoch} from '~/base/account'
import {config} from '~/base/config'
import {requestAccount} from '~/base/http/account'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
  SCREEN_MAINTENANCE_MODE,
} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {AccountLeftError, ConnectionError} from '~/base/errors'

const LONGEST_WAIT_IN_MS = 30_000
/**
 * Over HTTP/2, Chromium sends a request again by itself, whatever its method, when nothing has come back for ten seconds.
 * One that was aborted before is not repeated.
 */
export const LONGEST_WAIT_ONCE_IN_MS = 9000
/** Browsers allow 64 kB for all requests that outlive their page together. */
const LONGEST_BODY_KEPT_ALIVE = 16_000
/** Identifies this run of the app. */
const clientId = String(Math.random())

export const jsonHeaders = {Accept: 'application/json', 'Content-Type': 'application/json'}
export const shortIdsHeader = {[config.shortPurchasableIdsHeaderKey]: '1'}

let sending: Pick<SendOptions, 'isSentOnce' | 'longestWait'> = {}
/**
 * For changes that may arrive only once: no browser sends their requests again, and they give up sooner, so the caller must
 * find out what has become of them. It holds for the requests that `run` makes before it first awaits something.
 */
export function sendOnce<R>(run: () => R, longestWait?: number): R {
  sending = {isSentOnce: true, longestWait}
  try {
    return run()
  } finally {
    sending = {}
  }
}
/** How a request that is made now is sent. */
export const wayOfSending = () => sending

/** `fetch` with a timeout, so that no button stays busy for ever. */
export async function send(
  url: string,
  method: string,
  headers: Record<string, string>,
  body?: unknown,
  isSentOnce = false,
  longestWait = isSentOnce ? LONGEST_WAIT_ONCE_IN_MS : LONGEST_WAIT_IN_MS,
): Promise<Response> {
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), longestWait)
  try {
    const json = body === undefined ? undefined : JSON.stringify(body)
    const response = await fetch(url, {
      method,
      headers,
      body: json,
      // So a setting still arrives when the page is closed right after it. Chromium repeats such requests even after they were
      // aborted, so what may arrive only once goes without.
      keepalive: method !== 'GET' && !isSentOnce && (json?.length ?? 0) <= LONGEST_BODY_KEPT_ALIVE,
      signal: controller.signal,
    })
    // A connection can also stall or break in the middle of the body. The caller reads the buffered copy.
    await response.clone().text()
    return response
  } catch (cause) {
    throw new ConnectionError(cause instanceof Error ? cause.message : 'No connection', {cause})
  } finally {
    clearTimeout(timer)
  }
}

const bodyText = (response: Response) =>
  response
    .clone()
    .text()
    .then(
      text => text.toLowerCase(),
      () => '',
    )

/** Whether an error's body says that the bot check is missing or stale. */
export const asksForBotCheck = (answer: string) => answer.toLowerCase().includes('cloudflare jwt')

/** Handles throttling and maintenance for every request. True when it opens the maintenance screen. */
export async function reactToAnswer(response: Response): Promise<boolean> {
  if (response.status === 429 && !NavigationService.isScreenInForeground(SCREEN_ALERT_MODAL_DISPATCHER)) {
    void NavigationService.push(SCREEN_ALERT_MODAL_DISPATCHER, {
      title: strings.common_error,
      msg: strings.error_too_many_requests_msg,
    })
  }
  if (response.status === 503) {
    const body = (await response
      .clone()
      .json()
      .catch(() => undefined)) as {message?: unknown} | undefined
    if (
      String(body?.message).toLowerCase() === 'maintenance mode' &&
      !NavigationService.isScreenInForeground(SCREEN_MAINTENANCE_MODE)
    ) {
      void NavigationService.reset(SCREEN_MAINTENANCE_MODE)
      return true
    }
  }
  return false
}

export interface SendOptions {
  /** The account that asks. No later try may go out with the token of another one. */
  readonly epoch?: number
  /** It was made in `sendOnce`. */
  readonly isSentOnce?: boolean
  /** In ms, where it is not the usual one. */
  readonly longestWait?: number | undefined
  readonly withClientId?: boolean | undefined
  readonly withNewToken?: boolean
  readonly withNewBotCheck?: boolean
}

/** An authenticated request to the core server or a game server. Retried once with a new token, and once with a new bot check. */
export async function sendWithAccount(
  url: string,
  method: string,
  body?: unknown,
  options: SendOptions = {},
): Promise<Response> {
  const {
    withClientId,
    withNewToken = false,
    withNewBotCheck = false,
    epoch = accountEpoch(),
    isSentOnce,
    longestWait,
  } = options
  const checkAccount = () => {
    if (epoch !== accountEpoch()) throw new AccountLeftError('The account has left')
  }
  const {account, botCheck} = requestAccount
  const token = await account.getIdTokenOrFirebaseIdToken(withNewToken)
  if (withNewBotCheck) await botCheck.createNewTurnstileJwt(token, true, 'api-client-core').catch(() => undefined)
  checkAccount()
  const clearance = botCheck.getJwt()
  const response = await send(
    url,
    method,
    {
      ...jsonHeaders,
      ...(token && {Authorization: `Bearer ${token}`}),
      ...shortIdsHeader,
      ...(clearance && {[config.cloudflareJwtHeaderKey]: clearance}),
      ...(withClientId && {'Zaq-Client-Id': clientId}),
    },
    body,
    isSentOnce,
    longestWait,
  )

  if (response.status === 401) {
    checkAccount()
    if (await account.isEmailVerificationRequired()) {
      // Above it the address is corrected, or another account is made.
      if (!NavigationService.isScreenOpen(SCREEN_EMAIL_VERIFICATION_REQUIRED))
        void NavigationService.reset(SCREEN_EMAIL_VERIFICATION_REQUIRED)
    } else if (
      !withNewToken &&
      (await bodyText(response)).includes('credentials are required to access this resource')
    ) {
      return sendWithAccount(url, method, body, {withClientId, withNewToken: true, epoch, isSentOnce, longestWait})
    }
  } else if (response.status === 403 && !withNewBotCheck && asksForBotCheck(await bodyText(response))) {
    return sendWithAccount(url, method, body, {...options, withNewBotCheck: true, epoch})
  }
  await reactToAnswer(response)
  return response
}
