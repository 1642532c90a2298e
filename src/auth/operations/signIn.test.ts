/*
 * Runs the sign-in operations with the token manager against a fake server, fake provider dialogs
 * and a fake device storage. `world.next` prepares the answer to a coming request, and
 * `world.asked` keeps what was sent, which the helpers below filter by path. Many tests hold an
 * answer back, change the account meanwhile, and then check that the late answer leaves the newer
 * account alone. Others lose answers on the way and check what the player still gets.
 */
import {expect, onTestFinished, test, vi} from 'vitest'
import * as authCore from '~/auth/operations/signIn'
import {AuthTokenManager, AUTH_TOKENS_KEY} from '~/auth/operations/tokens'
import {codeOf} from '~/auth/records/failures'
import {AccountLeftError} from '~/base/errors'
import {KEY_ALERT} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {answer, called, PlatformServices, stored as device} from '~/platform/fake/current'
import {codeAt} from '../../../server/auth/secrets.ts'
import {loseAnswer} from '../../../tests/visitHub'
import {EMAIL, later, PASSWORD, visitAuth, world} from '../../../tests/visitAuth'

visitAuth()
const dispatch = (operation: any) => world.store.dispatch(operation) as Promise<any>
const sentTo = (path: string) => world.asked.filter(sent => sent.path === `/auth/players/${path}`).map(({body}) => body)
const paths = () => world.asked.map(({path}) => path.replace('/auth/players/', ''))
/**
 * The backup codes come through the `onDone` callback and not as the operation's result, so the
 * last call's first argument is read. When the operation rejects, that rejection reaches the
 * caller first.
 */
const codesOf = async (oneTimePassword: string) => {
  const onDone = vi.fn()
  await dispatch(authCore.verify2FA(oneTimePassword, onDone))
  return onDone.mock.lastCall![0]
}
const google = (email: string) =>
  answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', email).token)

/** Signed in, with an authenticator app at hand. */
async function withTwoSteps() {
  await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  // The answer to `add2FA` gets lost once, and the operation must still yield a secret whose codes
  // the server accepts below.
  loseAnswer('/players/add2FA')
  const {secret, qrCodeUrl, accountName} = await dispatch(authCore.add2FA())
  expect([accountName, qrCodeUrl.slice(0, 22)]).toEqual([EMAIL, 'data:image/png;base64,'])
  const code = () => codeAt(secret, Date.now())
  // A wrong code is refused and leaves the setup open, as the right code still works on the next
  // line.
  await expect(codesOf('000')).rejects.toThrow('auth/requires-2fa')
  expect(await codesOf(code())).toHaveLength(10)
  expect(await AuthTokenManager.is2FAEnabled()).toBe(true)
  // Gives back the function and not a code, since a code is valid only for a short time.
  return code
}

test('e-mail and password lead in; half of them sends nothing', async () => {
  expect([
    await dispatch(authCore.signInWithEmail(EMAIL, '')),
    await dispatch(authCore.signUpWithEmail('', PASSWORD)),
  ]).toEqual([false, undefined])
  // Checked before the first complete sign-in, so it covers both halves above: an empty password
  // and an empty e-mail are turned down without a request.
  expect(world.asked).toEqual([])
  expect(await dispatch(authCore.isSignedIn())).toBe(false)
  expect(await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))).toBe(true)
  expect(await dispatch(authCore.isSignedIn())).toBe(true)
  await expect(dispatch(authCore.signInWithEmail(EMAIL, 'lantern43'))).rejects.toMatchObject({
    message: 'auth/wrong-password',
  })
})

test('a late sign-in does not take the place of a later one', async () => {
  // The delay lets the Google sign-in below start later and finish earlier. The slow one then
  // resolves to false, and the tokens of the later account stay.
  world.next('/players/signInWithEmailAndPassword', {delayMs: 300})
  const late = dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  google('wren@x.at')
  expect(await dispatch(authCore.signInWithGoogle())).toBe(true)
  expect([await late, await AuthTokenManager.userEmail()]).toEqual([false, 'wren@x.at'])
})

test("a provider's late answer neither replaces nor is connected to an account that was entered meanwhile", async () => {
  const {token} = world.accounts.identities.vouch('google.com', 'wren@x.at')
  // Two dialogs that the test closes by hand: the first for signing in, the second for connecting.
  const chosen = [later<string>(), later<string>()] as const
  answer('googleSignIn.signIn', () => chosen[0].promise)
  const signingIn = dispatch(authCore.signInWithGoogle())
  await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  chosen[0].come(token)
  expect([await signingIn, await AuthTokenManager.userEmail()]).toEqual([false, EMAIL])

  answer('googleSignIn.signIn', () => chosen[1].promise)
  // The rejection is caught at once and turned into a value, because it arrives while the test is
  // still busy with other steps.
  const connecting = dispatch(authCore.signInWithGoogle(true)).catch((error: unknown) => error)
  await dispatch(authCore.signOut())
  await dispatch(authCore.signUpWithEmail('rook@x.at', PASSWORD))
  chosen[1].come(token)
  // The dialog was opened for an account that has left. The operation rejects before anything is
  // sent, so the account that came since does not get the Google identity.
  expect([await connecting, sentTo('linkWithGoogle')]).toEqual([expect.any(AccountLeftError), []])
})

// Each row names the request whose answer is held back, and the operation that sends it.
// `changeEmail` comes twice, since it first confirms the password by a sign-in and can be
// overtaken during either request.
test.each([
  ['linkWithGoogle', authCore.signInWithGoogle(true)],
  ['signInWithEmailAndPassword', authCore.changeEmail('new@x.at', PASSWORD)],
  ['changeEmail', authCore.changeEmail('new@x.at', PASSWORD)],
  ['changePassword', authCore.changePassword('moonlight7', PASSWORD)],
])('after a sign-out, a late answer to %s does nothing to the account that has come since', async (path, change) => {
  await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  google('other@x.at')
  // The late answer carries the first account's own tokens, taken from the storage. If they were
  // kept, that account would come back in place of the new one.
  world.next(`/players/${path}`, {delayMs: 100, body: JSON.parse(device.get(AUTH_TOKENS_KEY)!)})
  const late = dispatch(change).catch((error: unknown) => error)
  // The sign-out must wait until the delayed request is on its way, or there would be no late
  // answer to test.
  await vi.waitFor(() => expect(paths().at(-1)).toBe(path))
  await dispatch(authCore.signOut())
  await dispatch(authCore.signUpWithEmail('wren@x.at', PASSWORD))
  expect(await late).toBeInstanceOf(AccountLeftError)
  // The sign-up is still the last request, so an e-mail change that was overtaken during its
  // password check does not go on to send the change itself.
  expect([await AuthTokenManager.getEmail(), paths().at(-1)]).toEqual(['wren@x.at', 'signUpWithEmailAndPassword'])
})

test('the code is asked for once and goes with the same request; who cancels is told that it was needed', async () => {
  const code = (await withTwoSteps())()
  // The trailing space stands for careless typing; the request below carries the code without it.
  world.code = () => `${code} `
  await AuthTokenManager.signOut()
  expect(await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))).toBe(true)
  expect(sentTo('signInWithEmailAndPassword').slice(-2)).toMatchObject([
    {email: EMAIL, locale: 'en'},
    {email: EMAIL, oneTimePassword: code},
  ])
  google(EMAIL)
  expect(await dispatch(authCore.signInWithGoogle())).toBe(true)
  expect(world.codesAsked).toBe(2)

  // Cancelling, leaving the field empty and typing a wrong code all end with the same error. Each
  // adds one question, 2 + 3 = 5, so a wrong code is not asked for again.
  for (const typed of [undefined, '', '123456']) {
    world.code = () => typed
    await expect(dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))).rejects.toMatchObject({
      message: 'auth/requires-2fa',
    })
  }
  expect(world.codesAsked).toBe(5)
})

test('a new e-mail and a new password need one code each, and keep the player signed in', async () => {
  const code = await withTwoSteps()
  world.code = code
  await dispatch(authCore.changeEmail('new@x.at', PASSWORD))
  // The change takes two requests, the password check and the change itself, yet the player types
  // only one code.
  expect(world.codesAsked).toBe(1)
  await dispatch(authCore.changePassword('moonlight7', PASSWORD))
  expect(world.codesAsked).toBe(2)
  expect([await AuthTokenManager.userEmail(), await AuthTokenManager.isEmailVerified()]).toEqual(['new@x.at', false])
  await AuthTokenManager.signOut()
  expect(await dispatch(authCore.signInWithEmail('new@x.at', 'moonlight7'))).toBe(true)
})

test.each([
  ['changeEmail', authCore.changeEmail('new@x.at', PASSWORD), 'new@x.at'],
  ['changePassword', authCore.changePassword('moonlight7', PASSWORD), EMAIL],
] as const)(
  'a server that ends all sign-ins with %s and answers without tokens leaves the player in',
  async (path, change, email) => {
    await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
    const {accounts} = world
    // Bound before the spy takes its place; looked up inside the mock, the method would be the
    // mock itself and call itself without end.
    const original = accounts[path].bind(accounts)
    // The change is made, then all sign-ins are ended and no tokens come back, so the app has to
    // obtain new ones itself.
    vi.spyOn(accounts, path).mockImplementation((idToken, next) => {
      original(idToken, next)
      accounts.signOutEverywhere(idToken)
      return undefined as never
    })
    await dispatch(change)
    // No alert may be open, as the player must not be told that they were signed out by their own
    // change.
    expect([await AuthTokenManager.userEmail(), KEY_ALERT(world.store.getState())]).toEqual([email, undefined])
    // The forced renewal shows that the server accepts the sign-in, and not just that old tokens
    // are still stored.
    expect(accounts.verify(await AuthTokenManager.getIdToken(true))).toBeTruthy()
  },
)

test('a mistyped current password is one try; once a change got no answer, the new one is tried, too', async () => {
  await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  const change = (current: string) => dispatch(authCore.changePassword('moonlight7', current)).catch(codeOf)
  const tries = () => sentTo('signInWithEmailAndPassword').length
  // Two sign-in requests in all: the one that opened the test and one for the mistyped password.
  // The new password is not tried here, as no change has gone unanswered yet.
  expect([await change('lantern43'), tries()]).toEqual(['auth/wrong-password', 2])

  const send = fetch
  // The request reaches the server and changes the password, but its answer is dropped. From then
  // on every request fails, so the app cannot find out what happened.
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const response = await send(url, init)
    if (!url.endsWith('/changePassword')) return response
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
    throw new TypeError('Failed to fetch')
  })
  // Only `setTimeout` is faked, so waiting can be skipped while the clock keeps the real time.
  vi.useFakeTimers({toFake: ['setTimeout']})
  onTestFinished(() => void vi.useRealTimers())
  const lost = change(PASSWORD)
  await vi.waitFor(() => vi.advanceTimersByTimeAsync(20_000))
  expect(await lost).toBe('auth/connect-failed')
  vi.stubGlobal('fetch', send)
  // The player still types the old password, though the server already has the new one. Trying the
  // new one as well lets the change succeed.
  expect(await change(PASSWORD)).toBeUndefined()
})

test("outside accounts: in, connected, disconnected, changed one's mind", async () => {
  // The fakes have no answer prepared yet, which counts as a player who closes the dialog: false,
  // and no request.
  expect(await dispatch(authCore.signInWithGoogle())).toBe(false)
  expect(await dispatch(authCore.signInWithFacebook())).toBe(false)
  expect(await dispatch(authCore.signInWithApple())).toBe(false)
  answer('googleSignIn.signIn', {error: 'closed'})
  expect(await dispatch(authCore.signInWithGoogle())).toEqual({error: 'closed'})
  expect(world.asked).toEqual([])

  google('newcomer@x.at')
  expect(await dispatch(authCore.signInWithGoogle())).toBe(true)
  // Google's own sign-in on the device has been ended by now; the app goes on with its own tokens.
  expect(called('googleSignIn.signOut')).toHaveLength(1)
  const {token, nonce} = world.accounts.identities.vouch('apple.com', 'newcomer@x.at')
  answer('appleSignIn.signIn', {appleIdentityToken: token, appleNonce: nonce})
  expect(await dispatch(authCore.signInWithApple(true))).toBe(true)
  expect(KEY_ALERT(world.store.getState())?.msg).toBe(strings.link_account_success)
  const ways = async () => (await AuthTokenManager.userLoginProviders()).map(({id}) => id)
  expect(await ways()).toEqual(['google.com', 'apple.com'])
  await dispatch(authCore.unlinkGoogle())
  expect(await ways()).toEqual(['apple.com'])
  await dispatch(authCore.unlinkApple())
  // With both outside accounts gone and no e-mail sign-in, the account counts as a guest's.
  expect(await AuthTokenManager.userIsGuest()).toBe(true)

  // Connected, but answered without tokens: the old ones stay and are renewed.
  answer('facebookSignIn.signIn', {authenticationToken: 'f', nonce: 'n'})
  world.next('/players/linkWithFacebook', {status: 204})
  expect(await dispatch(authCore.signInWithFacebook(true))).toBe(true)
  expect(paths().at(-1)).toBe('refreshIdToken')
  expect(await AuthTokenManager.getIdToken()).toBeTruthy()
})

test('accounts of the older sign-in enter through it, fail with its codes, and move when they can', async () => {
  const older = {status: 401, body: {message: 'auth/requires-firebase-auth'}}
  // Two refusals are queued, one for each e-mail sign-in below; both send the app on to the older
  // sign-in.
  world.next('/players/signInWithEmailAndPassword', older, older)
  answer('firebaseAuth.signInWithEmail', {uid: 'old'})
  expect(await dispatch(authCore.signInWithEmail('old@x.at', 'lantern42'))).toBe(true)
  const originalError = Object.assign(new Error('no'), {code: 'auth/wrong-password'})
  answer('firebaseAuth.signInWithEmail', () => {
    throw originalError
  })
  await expect(dispatch(authCore.signInWithEmail('old@x.at', 'lantern42'))).rejects.toMatchObject({
    message: 'auth/wrong-password',
    originalError,
  })

  const user = {uid: 'old', email: 'old@x.at', providerIds: ['password'], getIdToken: async () => 'older-token'}
  const auth = PlatformServices.firebaseAuth as {currentUser: unknown}
  auth.currentUser = user
  expect(await dispatch(authCore.isSignedIn())).toBe(true)
  // Without tokens of its own, the app falls back to the older sign-in's token.
  expect(await AuthTokenManager.getIdTokenOrFirebaseIdToken()).toBe('older-token')
  await dispatch(authCore.attemptAuthMigration())
  // No answer is prepared for this first attempt. It brings no tokens, yet does not reject, so the
  // player stays with the older sign-in.
  expect(await AuthTokenManager.getIdToken()).toBeUndefined()
  const tokens = world.accounts.signIn(EMAIL, PASSWORD)
  world.next('/players/migrate', {body: tokens})
  await dispatch(authCore.attemptAuthMigration())
  // The older user is still present, but the app's own token now takes precedence.
  expect(await AuthTokenManager.getIdTokenOrFirebaseIdToken()).toBe(tokens.idToken)
  // The user was set directly on the shared fake, so it is also removed by hand.
  auth.currentUser = undefined
})

test.each([
  ['the tokens cannot be renewed afterwards', () => world.next('/players/refreshIdToken', {status: 0})],
  [
    'the answer that brings them is lost',
    () => {
      const send = fetch
      vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
        // The server handles the request and turns two-step sign-in on; only the answer is lost.
        // The codes must still reach the player.
        const response = await send(url, init)
        if (!url.endsWith('/verify2FA')) return response
        throw new TypeError('Failed to fetch')
      })
    },
  ],
])('backup codes come also when %s', async (_, spoilLine) => {
  await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  const {secret} = await dispatch(authCore.add2FA())
  spoilLine()
  expect(await codesOf(codeAt(secret, Date.now()))).toHaveLength(10)
})

test('signing out forgets the tokens before the server answers, with the refresh token in its hands', async () => {
  await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  const refreshToken = await AuthTokenManager.getRefreshToken()
  // The answer is held back for ten minutes, so the sign-out below can only finish if it does not
  // wait for it.
  world.next('/players/signOut', {delayMs: 600_000})
  await dispatch(authCore.signOut())
  expect([await AuthTokenManager.getIdToken(), device.has(AUTH_TOKENS_KEY)]).toEqual([undefined, false])
  // The refresh token was read before the tokens were forgotten, so the server still learns which
  // sign-in to end.
  expect(sentTo('signOut')).toEqual([{refreshToken}])
})

test('signing out forgets the tokens even when the server does not hear of it; out of all devices only with its word', async () => {
  await dispatch(authCore.signInWithEmail(EMAIL, PASSWORD))
  world.next('/players/signOutOfAllDevices', {status: 0})
  // Signing out everywhere depends on the server, so a failed request is reported and the tokens
  // stay, unlike the plain sign-out below.
  await expect(dispatch(authCore.signOutOfAllDevices())).rejects.toThrow('auth/connect-failed')
  expect(await AuthTokenManager.getIdToken()).toBeTruthy()
  world.next('/players/signOut', {status: 0})
  answer('googleSignIn.signOut', () => {
    throw new Error('no')
  })
  await dispatch(authCore.signOut())
  expect(await AuthTokenManager.getIdToken()).toBeUndefined()
  // Google's failing sign-out does not keep Facebook's from being called.
  expect(called('facebookSignIn.signOut')).toHaveLength(1)
})
