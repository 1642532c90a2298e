import {expect, test, vi} from 'vitest'
import {authActionCreators as account} from '~/auth/operations/account'
import {signOutAndClearAll} from '~/auth/operations/signOutAndClearAll'
import {AuthTokenManager, AuthTokensStorage} from '~/auth/operations/tokens'
import {errorCodeToMsg} from '~/auth/records/failures'
import {authSelectors} from '~/auth/state'
import {playerHub} from '~/auth/operations/playerHub'
import {ServerError} from '~/base/http/requests'
import {KEY_ALERT, KEY_OPEN_DIALOGS, modalId, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME, SCREEN_LOGIN_CHOOSER, SCREEN_REGISTER_USER_PROFILE, SCREEN_SPLASH} from '~/base/screenIds'
import {stored} from '~/base/storage'
import {strings} from '~/base/texts/strings'
import {answer, called, stored as device} from '~/platform/fake/current'
import {EMAIL, KEY_PLAYER, PASSWORD, visitAuth, world} from '../../../tests/visitAuth'

visitAuth()
const dispatch = (operation: any) => world.store.dispatch(operation) as Promise<any>
const read = <T>(query: (state: any) => T) => query(world.store.getState())
const failure = () => [
  (read(authSelectors.authError) as Error | undefined)?.message,
  read(authSelectors.authErrorAuthProviderId),
]
const alert = () => read(KEY_ALERT)
const screen = (id: string) => vi.waitFor(() => expect(NavigationService.getCurrentScreenId()).toBe(id))

test('codes have words, or leave them to the caller', () => {
  expect(errorCodeToMsg('auth/user-not-found')).toBe(errorCodeToMsg('auth/wrong-password'))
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

test('a failure is kept with its way to sign in until the next try', async () => {
  expect(await dispatch(account.signInWithEmail(EMAIL, 'lantern43'))).toBe(false)
  expect(failure()).toEqual(['auth/wrong-password', 'password'])
  expect(await dispatch(account.signInWithEmail(EMAIL, PASSWORD))).toBe(true)
  expect(failure()).toEqual([undefined, undefined])

  world.next('/players/unlinkFacebook', {status: 401, body: {message: 'auth/requires-recent-login'}})
  expect(await dispatch(account.unlinkFacebook())).toBe(false)
  expect(failure()).toEqual(['auth/requires-recent-login', 'facebook.com'])
  answer('googleSignIn.signIn', {error: 'blocked'})
  expect(await dispatch(account.signInWithGoogle())).toBe(false)
  expect(failure()).toEqual(['auth/no-connection-google', 'google.com'])
  answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', EMAIL).token)
  expect(await dispatch(account.signInWithGoogle(true))).toBe(false)
  expect(called('facebookSignIn.signOut')).toHaveLength(1)
})

test('an e-mail of another way to sign in leads back to the ways', async () => {
  answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', 'g@x.at').token)
  await dispatch(account.signInWithGoogle())
  expect(await dispatch(account.signInWithEmail('g@x.at', PASSWORD))).toBe(false)
  expect([alert()?.title, failure()[0]]).toEqual([strings.common_try_again, undefined])
  await screen(SCREEN_LOGIN_CHOOSER)
})

test('who signs up again with the right password is let in, but nobody is moved to another account while connecting an e-mail', async () => {
  expect(await dispatch(account.signUpWithEmail(EMAIL, PASSWORD))).toBe(false)
  expect(failure()).toEqual([undefined, undefined])
  await screen(SCREEN_HOME)
  expect(await dispatch(account.signUpWithEmail(EMAIL, 'lantern43'))).toBe(false)
  expect(failure()).toEqual(['auth/email-already-in-use', 'password'])

  answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', 'g@x.at').token)
  await dispatch(account.signInWithGoogle())
  expect(await dispatch(account.signUpWithEmail(EMAIL, PASSWORD, true))).toBe(false)
  expect(failure()).toEqual(['auth/email-already-in-use', 'password'])
  expect(await AuthTokenManager.userEmail()).toBe('g@x.at')
})

test.each([
  ['no profile yet', new ServerError(401, 'User not found'), 'core-user-not-found'],
  ['banned', new ServerError(401, '{"message":"User disabled for 3 days"}'), 'core-user-not-found'],
  ['not let in', new ServerError(401, 'Something else'), undefined],
  ['a broken server', new ServerError(503, ''), 'core-user-not-found'],
])('the launch of an account: %s', async (_, refusal, id) => {
  await dispatch(account.signInWithEmail(EMAIL, PASSWORD))
  world.refusal = refusal
  expect((await dispatch(account.init()))?.id).toBe(id)
  expect(read(authSelectors.showSignUp)).toBe(false)
  if (refusal.message.includes('disabled')) expect(alert()?.msg).toBe('User disabled for 3 days')
})

test('who is throttled or not let through at launch is not asked for a new profile', async () => {
  expect(await dispatch(account.init())).toBeUndefined()
  await dispatch(account.signInWithEmail(EMAIL, PASSWORD))
  for (const code of [403, 429]) {
    world.refusal = new ServerError(code, 'not now')
    await expect(dispatch(account.init())).rejects.toMatchObject({code})
  }
})

test('after signing in: home, choosing a name, or the failure for the screen', async () => {
  await dispatch(account.signInWithEmail(EMAIL, PASSWORD))
  await dispatch(account.getAndSetPlayer())
  await screen(SCREEN_HOME)
  world.refusal = new ServerError(401, 'USER NOT FOUND')
  await dispatch(account.getAndSetPlayer())
  await screen(SCREEN_REGISTER_USER_PROFILE)
  world.refusal = new ServerError(500, 'broken')
  await expect(dispatch(account.getAndSetPlayer())).rejects.toMatchObject({code: 500})
  expect(await dispatch(account.registerProfile('taken'))).toBe(false)
  expect(failure()).toEqual(['registration/username-duplicate', undefined])
  const registerUser = vi.spyOn(playerHub(), 'registerUser')
  expect(await dispatch(account.registerProfile('rowan'))).toBe(true)
  expect(registerUser).toHaveBeenCalledWith(expect.objectContaining({locale: 'it'}))
  expect(read(KEY_PLAYER)?.username).toBe('rowan')
})

test('a password reset says what went wrong', async () => {
  expect(await dispatch(account.resetPassword('nobody@x.at'))).toBe(false)
  expect(alert()?.msg).toBe(strings.register_error_login_failed)
  world.next('/players/resetPassword', {status: 429, body: {}})
  await dispatch(account.resetPassword(EMAIL))
  expect(alert()?.msg).toContain('help@brindlemoor.example')
  expect(await dispatch(account.resetPassword(EMAIL))).toBe(true)
  expect(world.accounts.inbox).toHaveLength(1)
})

test('signing out leaves nothing of the account, in the store or on the device; refused everywhere, it changes nothing', async () => {
  const draft = stored<string>('draft-of-tests', undefined, {ofAccount: true})
  await dispatch(account.signInWithEmail(EMAIL, PASSWORD))
  await dispatch(account.getAndSetPlayer())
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
  expect(device.has(AuthTokensStorage.KEY)).toBe(false)
  expect(read(authSelectors.showSignUp)).toBe(false)
  await dispatch(account.toggleShowSignUp())
  expect(read(authSelectors.showSignUp)).toBe(true)
  await screen(SCREEN_SPLASH)
})
