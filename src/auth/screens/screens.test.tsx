/*
 * Plays through the account screens and dialogs where timing matters: answers that come late, not
 * at all, or after the player has gone elsewhere. The tests share one world with its store and
 * accounts; world.next lines up the answers for a path and has to be called before the action that
 * sends the request. What counts is then read from the rendered page, from the alert in the store
 * and from the list of open routes.
 */
import {act, fireEvent, render, renderHook, screen, waitFor} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, onTestFinished, test, vi} from 'vitest'
import {useAccountFacts} from '~/auth/components/useAccountFacts'
import {setAuthError} from '~/auth/operations/account'
import {authApi} from '~/auth/api'
import {MODAL_2FA_ENABLE} from '~/auth/dialogIds'
import {Enable2FAModal} from '~/auth/dialogs/Enable2FAModal'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthTokens} from '~/auth/records/account'
import {EmailVerificationRequiredScreen} from '~/auth/screens/EmailVerificationRequiredScreen'
import {ForgotPasswordScreen} from '~/auth/screens/ForgotPasswordScreen'
import {RegisterUserProfileScreen} from '~/auth/screens/RegisterUserProfileScreen'
import {RegisterWithEmailScreen} from '~/auth/screens/RegisterWithEmailScreen'
import {ServerError} from '~/base/http/requests'
import {KEY_ALERT, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {
  SCREEN_CHANGE_EMAIL,
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
  SCREEN_FORGOT_PASSWORD,
  SCREEN_HOME,
  SCREEN_LOGIN_CHOOSER,
  SCREEN_LOGIN_WITH_EMAIL,
  SCREEN_REGISTER_WITH_EMAIL,
} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {InFrontContext} from '~/base/useIsInFront'
import {StackDialogs} from '~/ui/dialog/context'
import {codeAt} from '../../../server/auth/secrets.ts'
import {openScreens} from '../../../tests/screens'
import {EMAIL, PASSWORD, visitAuth, world} from '../../../tests/visitAuth'
import {settled} from '../../../tests/visitHub'

visitAuth()
/**
 * Signs in at the world's accounts directly and hands over the tokens, so that a test can start
 * signed in without passing the login form.
 */
const enter = async (email: string, password: string) =>
  AuthTokenManager.setTokens(new AuthTokens(world.accounts.signIn(email, password)))

test('the account shows what the device knows of it while the server is silent', async () => {
  await enter(EMAIL, PASSWORD)
  world.wait(58 * 60_000)
  // The refresh of the token gets status 0, which is no answer at all, so the facts expected below
  // can only come from what is already held.
  world.next('/players/refreshIdToken', {status: 0})
  const wrapper = ({children}: {children: ReactNode}) => <Provider store={world.store}>{children}</Provider>
  const {result} = renderHook(useAccountFacts, {wrapper})
  await waitFor(() => expect(result.current).toMatchObject({email: EMAIL, hasIdToken: true, twoFAEnabled: false}))
})

test('a confirmed address is noticed on return, and calls nobody away from a form above or from elsewhere', async () => {
  await enter(EMAIL, PASSWORD)
  const {names} = openScreens(SCREEN_HOME, SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_CHANGE_EMAIL)
  vi.useFakeTimers()
  // Registered at once, so real timers return even when an expectation below fails.
  onTestFinished(() => void vi.useRealTimers())
  const waiting = (isInFront: boolean) => (
    <Provider store={world.store}>
      <InFrontContext value={isInFront}>
        <EmailVerificationRequiredScreen route={{params: {optionalCheck: true}}} />
      </InFrontContext>
    </Provider>
  )
  // Covered by the form for another address, the screen must not navigate: after 40 seconds the
  // three routes are still open.
  const {rerender} = render(waiting(false))
  await vi.advanceTimersByTimeAsync(40_000)
  expect(names()).toHaveLength(3)

  NavigationService.back()
  // The screen comes to the front and is left again straight away. A check that started in between
  // may still finish, but must neither navigate nor show an alert.
  rerender(waiting(true))
  NavigationService.back()
  await vi.advanceTimersByTimeAsync(1000)
  expect(names()).toEqual([SCREEN_HOME])
  expect(KEY_ALERT(world.store.getState())).toBeUndefined()

  // The counterpart: opened again and left alone, the screen does report the confirmed address
  // within 15 seconds. Without this, the silence above could just as well mean that nothing is
  // ever checked.
  await NavigationService.push(SCREEN_EMAIL_VERIFICATION_REQUIRED, {optionalCheck: true})
  await vi.advanceTimersByTimeAsync(15_000)
  expect(KEY_ALERT(world.store.getState())?.msg).toBe(strings.email_verification_active)
})

test('without a connection two-step sign-in says so soon, and its button works again after that', async () => {
  await enter(EMAIL, PASSWORD)
  render(
    <Provider store={world.store}>
      <StackDialogs render={() => <Enable2FAModal />} />
    </Provider>,
  )
  act(() => void world.store.dispatch(showModal(MODAL_2FA_ENABLE)))
  // These failures are meant for the first press. The second one must get through to the setup, so
  // they have to be used up by then.
  world.next('/players/add2FA', {status: 0}, {status: 0}, {status: 0})
  const next = () => screen.findByRole('button', {name: strings.common_next})
  fireEvent.click(await next())
  const message = () => KEY_ALERT(world.store.getState())?.msg
  // The default limit of waitFor is one second; four leave room for repeated attempts and still
  // hold the hint to being soon.
  await waitFor(() => expect(message()).toBe(strings.login_no_connection_hint), {timeout: 4000})
  fireEvent.click(await next())
  await screen.findByText(strings.auth_2fa_setup_1)
})

test.each([
  ['while the code is checked', false],
  ['when the codes have just come', true],
])('who confirms leaving two-step sign-in %s sees the backup codes all the same', async (_, haveCome) => {
  await enter(EMAIL, PASSWORD)
  // The spy lets the real call through and only records it, because the test needs the secret from
  // its answer.
  const added = vi.spyOn(authApi, 'add2FA')
  onTestFinished(() => added.mockRestore())
  const {dispatch, getState} = world.store
  render(
    <Provider store={world.store}>
      <StackDialogs render={() => <Enable2FAModal />} />
    </Provider>,
  )
  act(() => void dispatch(showModal(MODAL_2FA_ENABLE)))
  const press = async (name: string) => fireEvent.click(await screen.findByRole('button', {name}))
  await press(strings.common_next)
  await screen.findByText(strings.auth_2fa_setup_1)
  await press(strings.common_next)
  const {secret} = (await added.mock.results[0]!.value) as {secret: string}
  // The code is computed from the secret and the present time, as an authenticator app would do
  // it.
  fireEvent.change(await screen.findByRole('textbox'), {target: {value: codeAt(secret, Date.now())}})
  // The delay keeps the check open long enough for the click on the background to fall into it.
  world.next('/players/verify2FA', {delayMs: 100})
  await press(strings.common_save)
  fireEvent.click(screen.getByTestId('dialog-background'))
  // This is where the two rows part: leaving is confirmed either with the check still running or
  // once the codes are on the page. Both must end with the codes visible, as they belong to a
  // sign-in step that is now active.
  if (haveCome) await screen.findByTestId('backup-codes')
  act(() => void KEY_ALERT(getState())!.handlePositive!())
  await screen.findByTestId('backup-codes')
  screen.getByText(strings.auth_2fa_verification_success_1)
})

test('a name that is taken is not told of another that has been typed meanwhile', async () => {
  render(
    <Provider store={world.store}>
      <RegisterUserProfileScreen />
    </Provider>,
  )
  const name = screen.getByRole('textbox')
  const send = () => fireEvent.click(screen.getByRole('button', {name: strings.common_ok}))
  fireEvent.change(name, {target: {value: 'taken'}})
  send()
  // Seeing the first refusal proves that the message can appear, so its absence at the end means
  // something.
  await screen.findByTestId('auth-error')
  // The same name goes out again and the field changes before the answer is there. The refusal
  // then belongs to 'taken' while the field says 'rowan'.
  send()
  fireEvent.change(name, {target: {value: 'rowan'}})
  await act(settled)
  expect(screen.queryByTestId('auth-error')).toBeNull()
})

test('a letter that is refused late is not told of at the form for another address', async () => {
  await enter(EMAIL, PASSWORD)
  openScreens(SCREEN_EMAIL_VERIFICATION_REQUIRED)
  render(
    <Provider store={world.store}>
      <InFrontContext value={false}>
        <EmailVerificationRequiredScreen route={{}} />
      </InFrontContext>
    </Provider>,
  )
  // One refusal for each press. The first must be shown; the second arrives when the form for
  // another address is already open and must stay unseen.
  world.next('/players/resendEmailVerificationEmail', {status: 429, body: {}}, {status: 429, body: {}})
  const resend = () => fireEvent.click(screen.getByRole('button', {name: strings.email_verification_resend}))
  resend()
  await screen.findByTestId('auth-error')
  resend()
  await NavigationService.push(SCREEN_CHANGE_EMAIL)
  await act(settled)
  expect(screen.queryByTestId('auth-error')).toBeNull()
})

test('who has left the forgotten password before its letter is sent is not led further back', async () => {
  const {names} = openScreens(SCREEN_LOGIN_CHOOSER, SCREEN_LOGIN_WITH_EMAIL, SCREEN_FORGOT_PASSWORD)
  render(
    <Provider store={world.store}>
      <ForgotPasswordScreen />
    </Provider>,
  )
  fireEvent.change(screen.getByLabelText('E-mail'), {target: {value: EMAIL}})
  fireEvent.click(screen.getByRole('button', {name: strings.common_forgot_password_reset}))
  // Left before the answer, so two of the three routes remain. Confirming the alert must not go
  // back once more, which would leave only the login chooser.
  NavigationService.back()
  await waitFor(() => expect(KEY_ALERT(world.store.getState())?.msg).toBe(strings.common_forgot_password_email_sent))
  KEY_ALERT(world.store.getState())!.handlePositive!()
  expect(names()).toEqual([SCREEN_LOGIN_CHOOSER, SCREEN_LOGIN_WITH_EMAIL])
})

test('after too many sign-ups the way back to the waiting account is still there', async () => {
  // The waiting account lies at the bottom, two steps below the sign-up form.
  await NavigationService.resetRoutes([
    SCREEN_EMAIL_VERIFICATION_REQUIRED,
    SCREEN_LOGIN_CHOOSER,
    SCREEN_REGISTER_WITH_EMAIL,
  ])
  const refused = {status: 403, body: {message: 'auth/too-many-requests'}}
  // A failure of an earlier screen concerns nobody here.
  act(() => void world.store.dispatch(setAuthError(new ServerError(403, 'auth/too-many-requests'))))
  render(
    <Provider store={world.store}>
      <RegisterWithEmailScreen />
    </Provider>,
  )
  fireEvent.change(screen.getByLabelText('E-mail'), {target: {value: 'next@x.at'}})
  fireEvent.change(screen.getByLabelText('Password'), {target: {value: 'sunshine8'}})
  // The old failure set above has the very code that makes the form leave, yet only a failed
  // attempt of this form may do so.
  expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_REGISTER_WITH_EMAIL)
  world.next('/players/signUpWithEmailAndPassword', refused)
  fireEvent.click(screen.getByRole('button', {name: 'Sign up'}))
  await waitFor(() => expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_LOGIN_CHOOSER))
  // Exactly one screen was closed: the chooser is in front and the verification screen still lies
  // beneath it.
  expect(NavigationService.canGoBack()).toBe(true)
  expect(screen.queryByText('auth/too-many-requests')).toBeNull()
})
