/*
 * Runs the account operations against a simulated server and device, and checks what a player
 * would notice: the answer, the kept failure, the alert, the screen and the stored tokens. Tests
 * prepare replies with world.next for the server, world.refusal for loading the player and answer
 * for the platform's sign-in, then dispatch an operation on the shared store. Steps within a test
 * build on each other, so their order matters. Many hold an answer back while the player moves on,
 * to show that a late one does no harm.
 */
import {expect, onTestFinished, test, vi} from 'vitest'
import {
  changeEmail,
  enterApp,
  initAuth,
  registerProfile,
  resetPassword,
  signInWithEmail,
  signInWithGoogle,
  signOut,
  signUpWithEmail,
  toggleShowSignUp,
  unlinkFacebook,
} from '~/auth/operations/account'
import {wayOnFromForm} from '~/auth/operations/accountChanges'
import {signOutAndClearAll} from '~/auth/operations/signOutAndClearAll'
import {AuthTokenManager, AUTH_TOKENS_KEY} from '~/auth/operations/tokens'
import {textOfFailure} from '~/auth/components/failureTexts'
import {errorCodeToMsg} from '~/auth/records/failures'
import {KEY_AUTH_ERROR, KEY_AUTH_ERROR_AUTH_PROVIDER_ID, KEY_SHOW_SIGN_UP} from '~/auth/state'
import {playerHub} from '~/auth/operations/playerHub'
import {AccountLeftError, ConnectionError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {KEY_ALERT, KEY_OPEN_DIALOGS, modalId, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CHANGE_EMAIL,
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
  SCREEN_FORGOT_PASSWORD,
  SCREEN_HOME,
  SCREEN_LOGIN_CHOOSER,
  SCREEN_LOGIN_WITH_EMAIL,
  SCREEN_REGISTER_USER_PROFILE,
  SCREEN_SHOP,
  SCREEN_SPLASH,
} from '~/base/screenIds'
import {stored} from '~/base/storage'
import {strings} from '~/base/texts/strings'
import {answer, called, stored as device} from '~/platform/fake/current'
import {openScreens} from '../../../tests/screens'
import {EMAIL, KEY_PLAYER, PASSWORD, visitAuth, world} from '../../../tests/visitAuth'
import {loseAnswer, settled} from '../../../tests/visitHub'

visitAuth()
const dispatch = (operation: any) => world.store.dispatch(operation) as Promise<any>
const read = <T>(query: (state: any) => T) => query(world.store.getState())
/**
 * Message and provider of the kept failure. Two undefined values mean that nothing is kept, which
 * is also the case when an operation has answered false but its recovery has dealt with the
 * failure.
 */
const failure = () => [(read(KEY_AUTH_ERROR) as Error | undefined)?.message, read(KEY_AUTH_ERROR_AUTH_PROVIDER_ID)]
const alert = () => read(KEY_ALERT)
/**
 * Polls, because the operations start some navigation without awaiting it: their answer can be
 * back before the screen has changed.
 */
const screen = (id: string) => vi.waitFor(() => expect(NavigationService.getCurrentScreenId()).toBe(id))

test('codes have words, or leave them to the caller', () => {
  // One text for both, so it does not tell whether the address or the password was wrong.
  expect(errorCodeToMsg('auth/user-not-found')).toBe(errorCodeToMsg('auth/wrong-password'))
  // Undefined lets a caller fall back with ??, as resetPassword does. The odd values matter too:
  // 'toString' must not find an inherited property, capitals are not folded, and values that are
  // no strings must not throw.
  for (const silent of [
    'auth/user-disabled',
    'auth/too-many-requests',
    'auth/connect-failed',
    'AUTH/WRONG-PASSWORD',
    'toString',
    undefined,
    4,
  ])
    expect(errorCodeToMsg(silent)).toBeUndefined()
})

test('without a connection a form asks to check it, and not to write a letter', async () => {
  const lost = new ConnectionError('fetch failed: TypeError')
  expect(textOfFailure(lost)).toEqual({text: strings.login_no_connection_hint, detail: undefined})
  // Status 0 plays a request without any answer. resetPassword keeps no failure for an error line
  // but shows an alert, so the alert is what is checked.
  world.next('/players/resetPassword', {status: 0})
  expect(await dispatch(resetPassword(EMAIL))).toBe(false)
  expect(alert()?.msg).toBe(strings.login_no_connection_hint)
})

test('a failure is kept with its way to sign in until the next try', async () => {
  expect(await dispatch(signInWithEmail(EMAIL, 'lantern43'))).toBe(false)
  expect(failure()).toEqual(['auth/wrong-password', 'password'])
  // attempt clears the kept failure before it runs, so a successful second try leaves neither
  // message nor provider.
  expect(await dispatch(signInWithEmail(EMAIL, PASSWORD))).toBe(true)
  expect(failure()).toEqual([undefined, undefined])

  world.next('/players/unlinkFacebook', {status: 401, body: {message: 'auth/requires-recent-login'}})
  expect(await dispatch(unlinkFacebook())).toBe(false)
  expect(failure()).toEqual(['auth/requires-recent-login', 'facebook.com'])
  // signInWithGoogle turns an object as result into an error of its own, since otherwise it would
  // pass for a successful answer.
  answer('googleSignIn.signIn', {error: 'blocked'})
  expect(await dispatch(signInWithGoogle())).toBe(false)
  expect(failure()).toEqual(['auth/no-connection-google', 'google.com'])
  answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', EMAIL).token)
  expect(await dispatch(signInWithGoogle(true))).toBe(false)
  // This refusal is for a taken identity, after which signOutOfProviderIfTaken leaves the social
  // accounts. Exactly one call also shows that the two failures before it did not do so.
  expect(called('facebookSignIn.signOut')).toHaveLength(1)
})

test('an e-mail of another way to sign in leads back to the ways', async () => {
  answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', 'g@x.at').token)
  await dispatch(signInWithGoogle())
  expect(await dispatch(signInWithEmail('g@x.at', PASSWORD))).toBe(false)
  // The alert is there but no failure is kept: backToProviders answers true, and attempt then
  // skips the error line.
  expect([alert()?.title, failure()[0]]).toEqual([strings.common_try_again, undefined])
  await screen(SCREEN_LOGIN_CHOOSER)
})

// Building these operations here sends nothing. attempt notes the account and the place only when
// the operation is dispatched, inside the test.
test.each([
  ['a sign-up with an address that has an account', signUpWithEmail(EMAIL, PASSWORD)],
  ['an address of another way to sign in', signInWithEmail('g@x.at', PASSWORD)],
  ['a wrong password', signInWithEmail(EMAIL, 'lantern43')],
])('a late refusal of %s does nothing to whoever has signed in another way since', async (_, signIn) => {
  const google = (email: string) =>
    answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', email).token)
  google('g@x.at')
  await dispatch(signInWithGoogle())
  await dispatch(signOut())
  // Both paths are held back, so whichever one a case uses is answered only after the next player
  // has had time to sign in.
  for (const path of ['signInWithEmailAndPassword', 'signUpWithEmailAndPassword'])
    world.next(`/players/${path}`, {delayMs: 100})
  const late = dispatch(signIn)
  google('wren@x.at')
  await dispatch(signInWithGoogle())
  await dispatch(enterApp())
  await screen(SCREEN_HOME)
  expect(await late).toBe(false)
  // Gives work that nobody awaits time to finish. Without it, an alert or a change of screen that
  // came a little later would go unnoticed.
  await settled()
  expect([await AuthTokenManager.userEmail(), NavigationService.getCurrentScreenId(), alert(), failure()[0]]).toEqual([
    'wren@x.at',
    SCREEN_HOME,
    undefined,
    undefined,
  ])
})

test('a late refusal is told at the form that it was sent from, and at no other', async () => {
  await NavigationService.push(SCREEN_LOGIN_WITH_EMAIL)
  const signIn = signInWithEmail(EMAIL, 'lantern43')
  const late = dispatch(signIn)
  await NavigationService.push(SCREEN_FORGOT_PASSWORD)
  // The answer is still false, so the caller learns of the refusal, but the error line of the
  // other form stays empty.
  expect([await late, failure()[0]]).toEqual([false, undefined])

  NavigationService.back()
  // The place is compared when the failure arrives, not watched in between: whoever has left and
  // come back by then is still told.
  const again = dispatch(signIn)
  await NavigationService.push(SCREEN_FORGOT_PASSWORD)
  NavigationService.back()
  expect([await again, failure()[0]]).toEqual([false, 'auth/wrong-password'])

  // Signing up with a known address tries to sign in.
  world.next('/players/signInWithEmailAndPassword', {delayMs: 50})
  const signingUp = dispatch(signUpWithEmail(EMAIL, 'lantern43'))
  // Waiting for the second request gets the sign-up past the first check of the place in attempt.
  // The recovery then fails after the player has left, so it is the second check, after recover,
  // that is tested here.
  await vi.waitFor(() => expect(world.asked.at(-1)!.path).toContain('signInWithEmailAndPassword'))
  NavigationService.back()
  expect([await signingUp, failure()[0]]).toEqual([false, undefined])
})

test('who is asked for a code after leaving the form is told that it was wrong', async () => {
  await NavigationService.push(SCREEN_LOGIN_WITH_EMAIL)
  const refused = {status: 401, body: {message: 'auth/requires-2fa'}}
  // Two refusals: the first makes the app ask for a code, the second refuses the try made with it.
  // The failure is kept although the form is gone, because attempt counts this error code as
  // awaited anywhere.
  world.next('/players/signInWithEmailAndPassword', refused, refused)
  const late = dispatch(signInWithEmail(EMAIL, PASSWORD))
  NavigationService.back()
  expect([await late, world.codesAsked, failure()[0]]).toEqual([false, 1, 'auth/requires-2fa'])
})

test('who signs up again with the right password is let in, but nobody is moved to another account while connecting an e-mail', async () => {
  // False does not mean signed out here. The sign-up failed, but signInIfOwnAccount signed in and
  // led home, so no failure is left to show.
  expect(await dispatch(signUpWithEmail(EMAIL, PASSWORD))).toBe(false)
  expect(failure()).toEqual([undefined, undefined])
  await screen(SCREEN_HOME)
  expect(await dispatch(signUpWithEmail(EMAIL, 'lantern43'))).toBe(false)
  // The recovery swallows its own failure, so the error of the sign-up is kept and not the one
  // about the wrong password.
  expect(failure()).toEqual(['auth/email-already-in-use', 'password'])

  answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', 'g@x.at').token)
  await dispatch(signInWithGoogle())
  // The password is right, as in the first try, but with link set the recovery is backToProviders,
  // which does not handle this code and signs in to nothing.
  expect(await dispatch(signUpWithEmail(EMAIL, PASSWORD, true))).toBe(false)
  expect(failure()).toEqual(['auth/email-already-in-use', 'password'])
  expect(await AuthTokenManager.userEmail()).toBe('g@x.at')
})

// The last column is the id of the player that initAuth answers with: the placeholder, or
// undefined for no player. A 401 gives the placeholder only when its text speaks of a missing or
// disabled user. The 503 gives it too, since it says nothing about the account.
test.each([
  ['no profile yet', new ServerError(401, 'User not found'), 'core-user-not-found'],
  ['banned', new ServerError(401, '{"message":"User disabled for 3 days"}'), 'core-user-not-found'],
  ['signed out by the server', new AccountLeftError(), undefined],
  ['not let in', new ServerError(401, 'Something else'), undefined],
  ['a broken server', new ServerError(503, ''), 'core-user-not-found'],
])('the launch of an account: %s', async (_, refusal, id) => {
  // Without a sign-in initAuth would return before it loads the player, and the refusal would
  // never be met.
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  world.refusal = refusal
  expect((await dispatch(initAuth()))?.id).toBe(id)
  expect(read(KEY_SHOW_SIGN_UP)).toBe(false)
  // The server's text is JSON in this case, and the alert must show only the message inside it.
  if (refusal.message.includes('disabled')) expect(alert()?.msg).toBe('User disabled for 3 days')
})

test('who is throttled or not let through at launch is not asked for a new profile', async () => {
  expect(await dispatch(initAuth())).toBeUndefined()
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  // Both codes are thrown on to the caller. Answering with the placeholder would treat a throttled
  // player as one without a profile.
  for (const code of [403, 429]) {
    world.refusal = new ServerError(code, 'not now')
    await expect(dispatch(initAuth())).rejects.toMatchObject({code})
  }
})

test('after signing in: home, choosing a name, or the failure for the screen', async () => {
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  await dispatch(enterApp())
  await screen(SCREEN_HOME)
  // Capitals on purpose: the text of a refusal is compared in lower case.
  world.refusal = new ServerError(401, 'USER NOT FOUND')
  await dispatch(enterApp())
  await screen(SCREEN_REGISTER_USER_PROFILE)
  world.refusal = new ServerError(500, 'broken')
  await expect(dispatch(enterApp())).rejects.toMatchObject({code: 500})
  expect(await dispatch(registerProfile('taken'))).toBe(false)
  // No provider is kept with it, because registerProfile names none.
  expect(failure()).toEqual(['registration/username-duplicate', undefined])
  // The spy only watches and the call still goes through, so the new name can be read from the
  // store afterwards.
  const registerUser = vi.spyOn(playerHub(), 'registerUser')
  expect(await dispatch(registerProfile('rowan'))).toBe(true)
  expect(registerUser).toHaveBeenCalledWith(expect.objectContaining({locale: 'it'}), undefined)
  expect(read(KEY_PLAYER)?.username).toBe('rowan')
})

test('an address that is refused leaves the player at the form, also while the old one is unconfirmed', async () => {
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  world.accounts.signUp('taken@x.at', 'sunshine8')
  const mustConfirm = vi.spyOn(AuthTokenManager, 'isEmailVerificationRequired').mockResolvedValue(true)
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  // Registered before the first expectation, so that the real methods come back even if one fails.
  onTestFinished(() => {
    mustConfirm.mockRestore()
    reset.mockRestore()
  })
  // wayOnFromForm is called anew for each change, because it remembers the place at that moment.
  const change = (email: string) => dispatch(changeEmail(email, PASSWORD, wayOnFromForm()))
  await change('taken@x.at')
  expect([failure()[0], reset.mock.calls]).toEqual(['auth/email-already-in-use', []])
  await change('free@x.at')
  expect([failure()[0], reset.mock.calls]).toEqual([undefined, [[SCREEN_EMAIL_VERIFICATION_REQUIRED]]])

  // Nobody is called away from where they have gone meanwhile.
  openScreens(SCREEN_HOME, SCREEN_CHANGE_EMAIL)
  const changing = change('free2@x.at')
  NavigationService.back()
  await changing
  expect(reset).toHaveBeenCalledTimes(1)
})

test('a password reset says what went wrong', async () => {
  expect(await dispatch(resetPassword('nobody@x.at'))).toBe(false)
  expect(alert()?.msg).toBe(strings.register_error_login_failed)
  world.next('/players/resetPassword', {status: 429, body: {}})
  await dispatch(resetPassword(EMAIL))
  // This refusal has no words of its own, so the general advice with the address to write to is
  // shown instead.
  expect(alert()?.msg).toContain('help@brindlemoor.example')
  expect(await dispatch(resetPassword(EMAIL))).toBe(true)
  // Each prepared answer serves one request, so the third try reaches the simulated accounts. One
  // letter shows that the two failed tries sent none.
  expect(world.accounts.inbox).toHaveLength(1)
})

// The last column tells whether the tokens are still stored after one second. A save that hangs
// holds the sign-out up but is given up before three seconds have passed; one that fails does not
// hold it up that long.
test.each([
  ['hangs', () => new Promise(() => {}), true],
  ['fails, as when its script cannot be fetched', () => Promise.reject(new ConnectionError('No script')), false],
])('what is not saved yet goes out before the sign-out, also when that %s', async (_, save, isHanging) => {
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  // Only setTimeout is replaced, and only after signing in, so the sign-in itself runs on real
  // timers.
  vi.useFakeTimers({toFake: ['setTimeout']})
  onTestFinished(() => void vi.useRealTimers())
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  onTestFinished(() => reset.mockRestore())
  vi.mocked(playerHub().saveChanges).mockReturnValueOnce(save)
  const leaving = dispatch(signOutAndClearAll())
  await vi.advanceTimersByTimeAsync(1000)
  expect(device.has(AUTH_TOKENS_KEY)).toBe(isHanging)
  await vi.advanceTimersByTimeAsync(2000)
  await leaving
  expect([device.has(AUTH_TOKENS_KEY), reset.mock.calls]).toEqual([false, [[SCREEN_SPLASH]]])
})

test('signing out leaves nothing of the account, in the store or on the device; refused everywhere, it changes nothing', async () => {
  // Marked as belonging to the account, so it has to survive a refused sign-out and go with a
  // successful one.
  const draft = stored<string>('draft-of-tests', undefined, {ofAccount: true})
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  await dispatch(enterApp())
  await draft.set('Dear Mum')
  await dispatch(showModal(modalId('MODAL_SETTINGS')))

  world.next('/players/signOutOfAllDevices', {status: 401, body: {message: 'auth/invalid-credential'}})
  await dispatch(signOutAndClearAll(true))
  expect([read(KEY_PLAYER)?.id, failure()[0], await draft.get()]).toEqual([
    'ready-player',
    'auth/invalid-credential',
    'Dear Mum',
  ])

  await dispatch(signOutAndClearAll())
  expect([read(KEY_PLAYER), failure()[0], await draft.get(), read(KEY_OPEN_DIALOGS)]).toEqual([
    undefined,
    undefined,
    undefined,
    [],
  ])
  // Looks at the device itself, since an empty answer from the token manager would not prove that
  // nothing is stored.
  expect(device.has(AUTH_TOKENS_KEY)).toBe(false)
  expect(read(KEY_SHOW_SIGN_UP)).toBe(false)
  await dispatch(toggleShowSignUp())
  expect(read(KEY_SHOW_SIGN_UP)).toBe(true)
  await screen(SCREEN_SPLASH)
})

test('out of all devices: a late answer leaves the next account alone, and a lost one has signed out here, too', async () => {
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  world.next('/players/signOutOfAllDevices', {delayMs: 100})
  const leaving = dispatch(signOutAndClearAll(true))
  // The request has to be on its way before the account changes, or there would be no late answer
  // to test.
  await vi.waitFor(() => expect(world.asked.at(-1)!.path).toContain('signOutOfAllDevices'))
  await dispatch(signOut())
  await dispatch(signUpWithEmail('wren@x.at', PASSWORD))
  await leaving
  // The sign-out was meant for the account before, so its answer must not remove the tokens of the
  // new one.
  expect(await AuthTokenManager.getEmail()).toBe('wren@x.at')

  loseAnswer('/players/signOutOfAllDevices')
  await dispatch(signOutAndClearAll(true))
  // With the answer lost, nobody knows whether the server has acted. The device is signed out all
  // the same, and an alert says so.
  expect(await AuthTokenManager.getEmail()).toBeUndefined()
  expect(alert()?.title).toBe(strings.auth_signed_out_title)
})

test('whoever has gone on into the village is not led home by the answer to a second try', async () => {
  await dispatch(signInWithEmail(EMAIL, PASSWORD))
  // With the shop opened above home the player is no longer at the start, and enterApp resets the
  // screens only from there.
  await NavigationService.resetRoutes([SCREEN_HOME, SCREEN_SHOP])
  await dispatch(enterApp())
  // enterApp does not await its navigation, so checking at once could pass although a reset was
  // still to come.
  await settled()
  expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_SHOP)
})
