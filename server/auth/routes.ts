/** The authentication server, as the app speaks to it. */
import {isPlain} from '~/base/record'
import {refuse, type Reply, type Request, type Route} from '../http.ts'
import type {Accounts} from './accounts.ts'
import {SITE_KEYS} from './botChecks.ts'
import {OUTSIDE, type Outside} from './identities.ts'
import {botCheckPage, inboxPage, passwordPage, providerPage, verifiedPage} from './pages.ts'
import {qrCode} from './qrCode.ts'
import {Refusal} from './refusal.ts'

/**
 * Turns HTTP requests into calls on `world.accounts`, which holds the state; the routes keep none.
 * Each entry of `operations` becomes a POST route that checks the bot clearance, calls the
 * accounts and wraps the result as a body. The other routes serve the pages and take what those
 * send back. Where a route is wrapped in `answering`, code below it can throw a `Refusal` at any
 * depth and the app gets its status and code.
 */
type World = {readonly accounts: Accounts; readonly allowedOrigin?: string}
type Body = {readonly [name: string]: unknown}
/** The accounts check each value themselves, and refuse with codes of their own. */
const valuesOf = (body: unknown): Body => (isPlain(body) ? body : {})

/**
 * Makes three operations for one provider: 'Google' gives `signInWithGoogle`, `linkWithGoogle` and
 * `unlinkGoogle`. `token` and `other` are names of body fields, not tokens. Facebook has two, and
 * the second is read when the first is missing; for the rest `other` is the same field again.
 */
const outside = (name: string, provider: Outside, token: string, other = token) => ({
  [`signInWith${name}`]: (accounts: Accounts, body: Body) =>
    accounts.signInOutside(provider, body[token] ?? body[other], body.oneTimePassword, body.appleNonce),
  [`linkWith${name}`]: (accounts: Accounts, body: Body) =>
    accounts.linkOutside(body.idToken, provider, body[token] ?? body[other], body.appleNonce),
  [`unlink${name}`]: (accounts: Accounts, body: Body) =>
    accounts.unlinkOutside(body.idToken, provider, body.oneTimePassword),
})

/** What is asked under `/players/`, and what it answers; nothing is a 204. */
const operations: {readonly [name: string]: (accounts: Accounts, body: Body) => unknown} = {
  signInWithEmailAndPassword: (accounts, {email, password, oneTimePassword}) =>
    accounts.signIn(email, password, oneTimePassword),
  signUpWithEmailAndPassword: (accounts, {email, password}) => accounts.signUp(email, password),
  linkWithEmailAndPassword: (accounts, {idToken, email, password}) => accounts.linkEmail(idToken, email, password),
  ...outside('Google', OUTSIDE.google, 'googleIdToken'),
  ...outside('Facebook', OUTSIDE.facebook, 'facebookAccessToken', 'facebookAuthenticationToken'),
  ...outside('Apple', OUTSIDE.apple, 'appleIdentityToken'),
  changeEmail: (accounts, {idToken, email, oneTimePassword}) => accounts.changeEmail(idToken, email, oneTimePassword),
  changePassword: (accounts, {idToken, password, oneTimePassword}) =>
    accounts.changePassword(idToken, password, oneTimePassword),
  resetPassword: (accounts, {email}) => accounts.resetPassword(email),
  resendEmailVerificationEmail: (accounts, {idToken}) => accounts.sendVerification(idToken),
  refreshIdToken: (accounts, {refreshToken}) => accounts.renew(refreshToken),
  signOut: (accounts, {refreshToken}) => accounts.signOut(refreshToken),
  signOutOfAllDevices: (accounts, {idToken, oneTimePassword}) => accounts.signOutEverywhere(idToken, oneTimePassword),
  // `setup` serves twice: its fields go to the app as they are, and `qrCode` draws the same
  // `secret` and `accountName`, so the picture and the typed secret agree.
  add2FA(accounts, {refreshToken}) {
    const setup = accounts.prepareCodes(refreshToken)
    return {...setup, qrCodeUrl: qrCode(setup)}
  },
  verify2FA: (accounts, {idToken, oneTimePassword}) => accounts.startCodes(idToken, oneTimePassword),
  remove2FA: (accounts, {idToken, oneTimePassword}) => accounts.stopCodes(idToken, oneTimePassword),
  refresh2FABackupCodes: (accounts, {idToken, oneTimePassword}) =>
    accounts.replaceBackupCodes(idToken, oneTimePassword),
  /** The older sign-in service has no accounts in the local world. */
  migrate() {
    throw new Refusal(401, 'auth/invalid-credential')
  },
}

/** Refusals become answers with their code. */
const answering =
  (run: (request: Request<World>) => Reply) =>
  (request: Request<World>): Reply => {
    try {
      return run(request)
    } catch (error) {
      // `message` is the code, since `Refusal` hands it to `Error`. Its `data` isn't sent. Other
      // errors go on upwards, so that a bug doesn't look like a refusal.
      if (error instanceof Refusal) return refuse(error.status, error.message)
      throw error
    }
  }
const providerOf = (name: string | undefined) => {
  // `hasOwn` keeps out names that every object inherits, such as `constructor`. 'google' becomes
  // 'google.com'.
  if (!name || !Object.hasOwn(OUTSIDE, name)) throw new Refusal(404, 'auth/invalid-credential')
  return OUTSIDE[name as keyof typeof OUTSIDE]
}

export const authRoutes: readonly Route<World>[] = [
  ...Object.entries(operations).map(([name, run]): Route<World> => ({
    method: 'POST',
    path: `/auth/players/${name}`,
    handle: answering(({world, body, headers}) => {
      // The header holds the `jwt` that the verify route below gave out. It is looked up in lower
      // case, so header names must arrive that way. This comes before `run`, so a request turned
      // away changes nothing.
      if (!world.accounts.botChecks.clears(headers['bot-check-token']))
        return refuse(403, 'The Cloudflare JWT is missing or too old')
      // A body that is no plain object counts as an empty one, and the accounts then see each
      // value as undefined. A null result becomes undefined too, and so a 204.
      return {body: run(world.accounts, valuesOf(body)) ?? undefined}
    }),
  })),

  {
    method: 'GET',
    path: '/auth/cloudflareTurnstile/widget',
    handle({world, query}) {
      const siteKey = query.get('siteKey') ?? ''
      // `pass` is called only for a known key, and records the token together with it; the verify
      // route needs the same pair.
      return Object.values(SITE_KEYS).includes(siteKey)
        ? {html: botCheckPage(siteKey, world.accounts.botChecks.pass(siteKey), world.allowedOrigin)}
        : refuse(400, 'No such site key')
    },
  },
  {
    method: 'POST',
    path: '/auth/cloudflareTurnstile/verify',
    handle({world, body}) {
      // `trade` uses the token up even when the site key doesn't match, so a second try needs a
      // new widget.
      const jwt = world.accounts.botChecks.trade(valuesOf(body).token, valuesOf(body).siteKey)
      return jwt ? {body: {jwt}} : refuse(400, 'The check was not passed')
    },
  },

  {
    method: 'GET',
    path: '/auth/provider/{name}',
    handle: answering(({world, params: {name}}) => {
      // Must come first: it throws for a missing or unknown name, and the `name!` below rely on
      // that.
      const provider = providerOf(name)
      return {
        html: providerPage(
          name!,
          name![0]!.toUpperCase() + name!.slice(1),
          world.accounts.identities.at(provider),
          world.allowedOrigin,
        ),
      }
    }),
  },
  {
    method: 'POST',
    path: '/auth/provider/{name}',
    handle: answering(({world, params: {name}, body}) => ({
      body: world.accounts.identities.vouch(providerOf(name), valuesOf(body).email),
    })),
  },

  {
    method: 'GET',
    path: '/auth/verifyEmail',
    // A link without a code passes null, and the result alone picks the page.
    handle: ({world, query}) => ({html: verifiedPage(world.accounts.verifyEmail(query.get('code')))}),
  },
  {method: 'GET', path: '/auth/resetPassword', handle: () => ({html: passwordPage()})},
  {
    method: 'POST',
    path: '/auth/resetPassword',
    handle: answering(({world, query, body}) => ({
      body: world.accounts.choosePassword(query.get('code'), valuesOf(body).password),
    })),
  },
]

/** For this machine only: letters hold links that open accounts. */
export const inboxRoutes: readonly Route<World>[] = [
  {
    method: 'GET',
    path: '/world/inbox',
    // A browser asks for `text/html` and gets the page; other callers get the letters as data.
    handle: ({world, headers}) =>
      headers.accept?.includes('text/html') ? {html: inboxPage(world.accounts.inbox)} : {body: world.accounts.inbox},
  },
]
