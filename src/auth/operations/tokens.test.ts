/*
 * Runs the token owner against a faked server, store, device storage and clock, and checks which
 * id token callers get and what remains when an account goes. Tests sign in through `enter`, then
 * move the clock, queue failures or hold an answer back, and look at the returned token, the
 * stored pair and the store. The token module keeps its pair in memory between calls, so a test
 * that needs the storage to be read relies on nothing being held when it begins.
 */
import {expect, test, vi} from 'vitest'
import {authApi} from '~/auth/api'
import {AuthTokenManager, AUTH_TOKENS_KEY, readAuthTokens, removeAuthTokens} from '~/auth/operations/tokens'
import {AuthCoreUser, AuthTokens} from '~/auth/records/account'
import {KEY_SHOW_SIGN_UP, showSignUpSet} from '~/auth/state'
import {KEY_ALERT, KEY_OPEN_DIALOGS, modalId, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_SPLASH} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {answer, stored} from '~/platform/fake/current'
import {EMAIL, KEY_PLAYER, later, PASSWORD, visitAuth, world} from '../../../tests/visitAuth'

// `hold` treats a token as fresh for nine tenths of its life: with 600 s, one that has just come
// is due for renewal after 540 s and expires after 600 s.
visitAuth({tokenSeconds: 600})
/**
 * Hands the pair straight to `setTokens`, without `keepSignIn`, and returns it so that a test can
 * compare later tokens with it.
 */
const enter = async (email = EMAIL, password = PASSWORD) => {
  const tokens = await authApi.signInWithEmailAndPassword({email, password})
  await AuthTokenManager.setTokens(tokens)
  return tokens
}
const renewals = () => world.asked.filter(({path}) => path === '/auth/players/refreshIdToken').length
const alert = () => KEY_ALERT(world.store.getState())

test('an id token is read letter for letter, whatever its length', () => {
  // The address stands twice in the payload, so its 7, 9, 11 or 6 bytes add 14, 18, 22 or 12: all
  // three remainders by 3, and with them each possible ending of unpadded base64url.
  for (const email of ['ü@x.at', 'zoë@x.at', '日本@x.at', 'a@x.at']) {
    const token = `h.${Buffer.from(JSON.stringify({sub: 'me', email, providers: [{id: 'password', email}]})).toString('base64url')}.s`
    expect(AuthCoreUser.fromIdToken(token)).toMatchObject({
      id: 'me',
      email,
      emailVerified: false,
      providers: [{id: 'password', email}],
    })
  }
  // The last one decodes to sound JSON, but a `sub` alone does not make a user.
  for (const broken of ['', 'a', 'a.%%.c', `a.${btoa('{"sub":"me"}')}.c`])
    expect(() => AuthCoreUser.fromIdToken(broken)).toThrow()
})

test('the pair lies where it always lay, and what is no pair is no sign-in', async () => {
  await enter()
  // The key is written out instead of taken from `AUTH_TOKENS_KEY`: changing the constant would
  // lose the sign-ins already stored on devices, and must fail here.
  expect(Object.keys(JSON.parse(stored.get('com.hollowquills.online.authokens')!))).toEqual(['idToken', 'refreshToken'])
  for (const damaged of ['{', '"text"', '{"idToken":"a"}']) {
    stored.set(AUTH_TOKENS_KEY, damaged)
    expect(await readAuthTokens()).toBeUndefined()
  }
  await removeAuthTokens()
  expect(await readAuthTokens()).toBeUndefined()
})

test('an old id token is renewed once for all who wait, and kept while it is fresh', async () => {
  const {idToken} = await enter()
  expect(await AuthTokenManager.getIdToken()).toBe(idToken)
  // Past 540 s but short of 600 s, so even the calls without force ask for a renewal.
  world.wait(590_000)
  const [one, two, three] = await Promise.all([
    AuthTokenManager.getIdToken(),
    AuthTokenManager.getIdTokenOrFirebaseIdToken(),
    AuthTokenManager.getIdToken(true),
  ])
  expect(one).not.toBe(idToken)
  expect([two, three]).toEqual([one, one])
  expect(await AuthTokenManager.getIdToken()).toBe(one)
  expect(renewals()).toBe(1)
})

test('a lost connection does not sign the player out, and takes no token that is still good', async () => {
  const {idToken} = await enter()
  world.wait(590_000)
  // One failure for each of the next two calls: the unforced one falls back on the token that has
  // 10 s left, the forced one must reject.
  world.next('/players/refreshIdToken', {status: 0}, {status: 0})
  expect(await AuthTokenManager.getIdToken()).toBe(idToken)
  await expect(AuthTokenManager.getIdToken(true)).rejects.toThrow('auth/connect-failed')
  // Now 700 s have passed, so there is no good token to fall back on. The pair is still held,
  // though, and the call after the failed one renews it.
  world.wait(110_000)
  world.next('/players/refreshIdToken', {status: 0})
  await expect(AuthTokenManager.getIdToken()).rejects.toThrow('auth/connect-failed')
  expect(await AuthTokenManager.getIdToken()).toBeTruthy()
  expect(alert()).toBeUndefined()
})

test.each([
  [
    'the sign-in was ended elsewhere',
    () => world.accounts.changePassword(world.accounts.signIn(EMAIL, PASSWORD).idToken, 'moonlight7'),
    undefined,
    'auth_signed_out_msg',
  ],
  [
    'the account was closed',
    () => {
      world.accounts.find('ready-player')!.disabled = 'spam'
    },
    'auth/user-disabled',
    'login_error_user_disabled',
  ],
  ['the account is gone', () => world.accounts.remove('ready-player'), 'auth/user-not-found', 'auth_account_gone'],
] as const)('when %s, the player is signed out, told why and led to the start', async (_, happen, failure, words) => {
  await enter()
  world.store.dispatch(showModal(modalId<{codes: number[]}>('MODAL_CODES'), {codes: [1, 2]}))
  world.store.dispatch(showSignUpSet({showSignUp: true}))
  happen()
  const token = AuthTokenManager.getIdToken(true)
  // Only a refused refresh token is swallowed by the renewal, which then yields nothing; a closed
  // or missing account is thrown on to the caller after the sign-out.
  if (failure) await expect(token).rejects.toMatchObject({code: 401, message: failure})
  else expect(await token).toBeUndefined()
  expect(alert()?.msg).toBe(strings[words])
  expect(stored.has(AUTH_TOKENS_KEY)).toBe(false)
  expect([KEY_OPEN_DIALOGS(world.store.getState()), KEY_SHOW_SIGN_UP(world.store.getState())]).toEqual([[], false])
  // The renewal does not wait for whoever is told of the refusal, so the screen may change after
  // the token call has settled.
  await vi.waitFor(() => expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_SPLASH))
})

test('a renewal for an account that has left changes nothing for the next one', async () => {
  const first = await enter()
  const late = later<Response>()
  const answers = fetch
  const slow = vi.fn(() => late.promise)
  vi.stubGlobal('fetch', slow)
  const renewal = AuthTokenManager.getIdToken(true)
  // The renewal must have reached the slow `fetch` before the usual one is put back, or it would
  // be answered at once.
  await vi.waitFor(() => expect(slow).toHaveBeenCalledOnce())
  vi.stubGlobal('fetch', answers)
  await AuthTokenManager.signOut()
  world.accounts.signUp('next@x.at', 'sunshine8')
  const next = await enter('next@x.at', 'sunshine8')
  // The late answer carries the first account's pair. The epoch has moved on by then, so it is
  // neither kept nor returned.
  late.come(new Response(JSON.stringify(first)))
  expect(await renewal).toBeUndefined()
  expect(await AuthTokenManager.getIdToken()).toBe(next.idToken)
})

test('who signs in over another account finds nothing of it; the same account keeps everything', async () => {
  const {enterApp} = await import('~/auth/operations/account')
  await enter()
  await world.store.dispatch(enterApp())
  // The same `sub` does not end the account epoch, so the loaded player stays; the other `sub`
  // below does end it.
  await enter()
  expect(KEY_PLAYER(world.store.getState())?.id).toBe('ready-player')
  world.accounts.signUp('next@x.at', 'sunshine8')
  await enter('next@x.at', 'sunshine8')
  expect(KEY_PLAYER(world.store.getState())).toBeUndefined()
})

test('a slow read of the storage does not bring back who has signed out, and a full device keeps the player in', async () => {
  const old = later<string>()
  answer('device.storage.getItem', () => old.promise)
  const asked = AuthTokenManager.getIdToken()
  // Signing out raises `changes` while the read hangs, so `current` drops the pair that arrives
  // afterwards.
  await AuthTokenManager.signOut()
  old.come(JSON.stringify(new AuthTokens({idToken: 'a.b.c', refreshToken: 'r'}).toObject()))
  expect(await asked).toBeUndefined()

  answer('device.storage.setItem', () => {
    throw new Error('QuotaExceededError')
  })
  const {idToken} = await enter()
  expect(await AuthTokenManager.getIdToken()).toBe(idToken)
  expect(await AuthTokenManager.userIsGuest()).toBe(false)
})

test('on a full device the next start does not let anybody into the account that was there before', async () => {
  await enter()
  world.accounts.signUp('next@x.at', 'sunshine8')
  answer('device.storage.setItem', () => {
    throw new Error('QuotaExceededError')
  })
  // The write fails with the earlier pair still in the storage. Since the `sub` differs, `keep`
  // removes that pair.
  await enter('next@x.at', 'sunshine8')
  expect(stored.has(AUTH_TOKENS_KEY)).toBe(false)
})
