/** The authentication server. Its requests carry the account's tokens in their bodies, and every failure has a code of `AuthErrorCode` as its message. */
import {AuthTokens, ReadyPlayer, Setup2FAInfo} from '~/auth/records/account'
import {AuthErrorCode} from '~/auth/records/failures'
import {config} from '~/base/config'
import {requestAccount} from '~/base/http/account'
import {asksForBotCheck, jsonHeaders, reactToAnswer, send} from '~/base/http/transport'
import {failure, maybe, optional, orNothing, server, ServerError} from '~/base/http/requests'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {timeout} from '~/base/loads'
import {flag, list, text, type FieldWithDefault} from '~/base/record'
import {strings} from '~/base/texts/strings'
import {ConnectionError} from '~/base/errors'

/**
 * Three repeats after the first request make four requests in all, with pauses of 2, 4 and 8
 * seconds between them.
 */
const MOST_REPEATS = 3
/**
 * Only what names the account for a bot check; bodies with neither token lead to a check without
 * an account.
 */
type Body = {readonly idToken?: string; readonly firebaseIdToken?: string} | undefined
interface Attempt {
  /** How often a broken server has been asked before. */
  readonly repeats?: number
  /**
   * Set on the one request that follows a refusal for want of a bot check. It makes the check run
   * first and also keeps a second refusal from starting another.
   */
  readonly withNewBotCheck?: boolean
  /** Nobody waits for the answer, so a bot check must not cover the app. */
  readonly inBackground?: boolean
  /** No browser may repeat it. */
  readonly isSentOnce?: boolean
}

/**
 * Resolves only with an ok answer; everything else throws or calls this method again. There are
 * two such calls: at once after a bot check, with the same `repeats`, and after a pause when the
 * server is broken, with `repeats` one higher. A 4xx answer is final apart from the bot check,
 * since asking again would not change it.
 */
async function sendToAuthServer(
  url: string,
  method: string,
  body?: unknown,
  {repeats = 0, withNewBotCheck, inBackground = false, isSentOnce}: Attempt = {},
): Promise<Response> {
  const {botCheck} = requestAccount
  // Has to finish before `getJwt` below is read, so that the request carries the new clearance. If
  // the check brings none, the request goes out all the same and the server decides.
  if (withNewBotCheck) await botCheck.createNewTurnstileJwt((body as Body)?.idToken ?? (body as Body)?.firebaseIdToken, !inBackground, 'api-client-auth')
  const clearance = botCheck.getJwt()
  const headers = {...jsonHeaders, ...(clearance && {[config.cloudflareJwtHeaderKey]: clearance})}
  // The body is needed as text to tell the pages of the firewall from the server's own answers,
  // and `response` stays unread for `failure` and for the caller.
  const {response, content} = await readWhole(send(url, method, headers, body, isSentOnce))
  if (response.ok) return response

  if (response.status >= 400 && response.status < 500) {
    // Comes before the bot check because a page of this kind is a 403 too, and a check would only
    // add another request. A 429 is passed on as a 403, so callers see one code for both.
    if (response.status === 429 || content.includes('>403 Forbidden<') || content.toLowerCase().includes('you are being rate limited')) {
      throw new ServerError(403, AuthErrorCode.TOO_MANY_REQUESTS)
    }
    // Without `!withNewBotCheck` a server that keeps refusing would be asked for ever. With it the
    // second 403 falls through to the next line and ends as blocked.
    if (response.status === 403 && !withNewBotCheck && asksForBotCheck(content)) {
      return sendToAuthServer(url, method, body, {repeats, withNewBotCheck: true, inBackground, isSentOnce})
    }
    if (response.status === 403 && content.includes('Cloudflare')) throw new ServerError(403, AuthErrorCode.CLOUDFLARE_BLOCKED)
    const refusal = await failure(response)
    // An earlier try ended in a server error but may have taken effect. After a sign-up, for
    // example, "email already in use" can then be the result of the player's own first request,
    // and this mark lets callers tell the cases apart.
    if (repeats) refusal.isAfterFailedTry = true
    throw refusal
  }
  // Only a 503 that `reactToAnswer` takes up ends here; any other 503 counts as a broken server
  // and is repeated below.
  if (response.status === 503 && (await reactToAnswer(response))) throw new ServerError(503, 'maintenance mode')
  // Without a message: a broken server's own words help no player.
  if (repeats >= MOST_REPEATS) throw new ServerError(response.status, '')
  // With `repeats` at 0, 1 and 2 this waits 2000, 4000 and 8000 milliseconds.
  await timeout(1000 * 2 ** (repeats + 1))
  // `withNewBotCheck` is left out on purpose of the count: after a pause a 403 may ask for one
  // more bot check.
  return sendToAuthServer(url, method, body, {repeats: repeats + 1, inBackground, isSentOnce})
}

/** A connection that breaks within the body has failed, too. */
async function readWhole(request: Promise<Response>) {
  // Both awaits stand within the try, so a request that never got an answer and a body that broke
  // off end in the same code. The text is read from a clone because a body can be read only once.
  try {
    const response = await request
    return {response, content: await response.clone().text()}
  } catch {
    throw new ConnectionError(AuthErrorCode.CONNECTION_FAILED)
  }
}

/**
 * Of the options of a call only `isSentOnce` is handed on; the counters of an attempt belong to
 * `sendToAuthServer` alone.
 */
const auth = server(ServerUrlManager.getBaseUrlServerAuth, (url, method, body, {isSentOnce} = {}) => sendToAuthServer(url, method, body, {isSentOnce}))
/**
 * For requests the player does not wait for, here `signOut`: a bot check that they need runs out
 * of sight.
 */
const authInBackground = server(ServerUrlManager.getBaseUrlServerAuth, (url, method, body) => sendToAuthServer(url, method, body, {inBackground: true}))
const tokens = {idToken: optional(text), firebaseIdToken: optional(text)}
const code = {oneTimePassword: optional(text)}
/** The language of the letters that the server may send. */
const locale: {locale: FieldWithDefault<string>} = {
  locale: {
    ...text,
    // A getter, so the language is looked up at each reading and not once when the module loads.
    // Spreading `...locale` into the fields of a request copies only the reference to this inner
    // object and keeps the getter; spreading the inner object itself would freeze the language of
    // that moment.
    get initial() {
      return strings.getLanguage()
    },
  },
}
const facebook = {facebookAccessToken: optional(text), facebookAuthenticationToken: optional(text)}
const apple = {appleIdentityToken: text, appleNonce: optional(text)}
const backupCodes = maybe(list(text))

/**
 * Each entry built with `auth` or `authInBackground` gives the path, the fields of the body and,
 * where one is read, the record of the answer. A new entry needs no handling of failures of its
 * own, as both go through `sendToAuthServer`.
 */
export const authApi = {
  signInWithEmailAndPassword: auth.post('/players/signInWithEmailAndPassword', {email: text, password: text, ...code, ...locale}, AuthTokens.answer),
  signUpWithEmailAndPassword: auth.post('/players/signUpWithEmailAndPassword', {email: text, password: text, ...locale}, AuthTokens.answer),
  linkWithEmailAndPassword: auth.post('/players/linkWithEmailAndPassword', {email: text, password: text, ...tokens}, AuthTokens.answer),
  signInWithGoogle: auth.post('/players/signInWithGoogle', {googleIdToken: text, ...code, ...locale}, AuthTokens.answer),
  linkWithGoogle: auth.post('/players/linkWithGoogle', {googleIdToken: text, ...tokens}, maybe(AuthTokens.answer)),
  signInWithFacebook: auth.post('/players/signInWithFacebook', {...facebook, ...code, ...locale}, AuthTokens.answer),
  linkWithFacebook: auth.post('/players/linkWithFacebook', {...facebook, ...tokens}, maybe(AuthTokens.answer)),
  signInWithApple: auth.post('/players/signInWithApple', {...apple, ...code, ...locale}, AuthTokens.answer),
  linkWithApple: auth.post('/players/linkWithApple', {...apple, ...tokens}, maybe(AuthTokens.answer)),
  unlinkGoogle: auth.post('/players/unlinkGoogle', {...tokens, ...code}),
  unlinkFacebook: auth.post('/players/unlinkFacebook', {...tokens, ...code}),
  unlinkApple: auth.post('/players/unlinkApple', {...tokens, ...code}),
  changeEmail: auth.post('/players/changeEmail', {email: text, ...tokens, ...code}, maybe(AuthTokens.answer)),
  changePassword: auth.post('/players/changePassword', {password: text, ...tokens, ...code}, maybe(AuthTokens.answer)),
  /** Only a server for trying the game has one. */
  getReadyPlayer: auth.get('/ready-player', {}, orNothing(ReadyPlayer), {signedOut: true}),
  signInAsReadyPlayer: auth.post('/ready-player', {veteran: optional(flag)}, AuthTokens.answer),
  resetPassword: auth.post('/players/resetPassword', {email: text, ...locale}),
  resendEmailVerificationEmail: auth.post('/players/resendEmailVerificationEmail', {idToken: text, ...locale}),
  /** Nothing changes until the secret that it gives is verified. */
  add2FA: auth.post('/players/add2FA', {refreshToken: text}, Setup2FAInfo, {onlyReads: true}),
  verify2FA: auth.post('/players/verify2FA', {idToken: text, ...code}, backupCodes),
  remove2FA: auth.post('/players/remove2FA', {idToken: text, ...code}),
  refresh2FABackupCodes: auth.post('/players/refresh2FABackupCodes', {idToken: text, ...code}, backupCodes),
  migrate: auth.post('/players/migrate', {firebaseIdToken: text}, AuthTokens.answer),
  refreshIdToken: auth.post('/players/refreshIdToken', {refreshToken: text}, AuthTokens.answer),
  signOut: authInBackground.post('/players/signOut', {refreshToken: text}),
  signOutOfAllDevices: auth.post('/players/signOutOfAllDevices', {...tokens, ...code}),

  /** Trades what the bot check gave for a clearance. Nothing when the server does not believe it. */
  createCloudflareTurnstileJwt: async (token: string, siteKey: string, idToken?: string): Promise<string | undefined> => {
    // Sent directly, because through `sendToAuthServer` a 403 could start another bot check from
    // within this one, and a server error would hold up the check with repeats.
    const response = await send(`${config.api.authUrl}/cloudflareTurnstile/verify`, 'POST', jsonHeaders, {token, siteKey, idToken})
    // A refusal gives undefined instead of throwing, but a lost connection or an ok answer that is
    // not JSON still rejects.
    return response.ok ? text.read(((await response.json()) as {jwt?: unknown}).jwt) : undefined
  },
}
