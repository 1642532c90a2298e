import {act, fireEvent, render, renderHook, screen, waitFor} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, onTestFinished, test, vi} from 'vitest'
import {useAccountFacts} from '~/auth/components/useAccountFacts'
import {setAuthError} from '~/auth/operations/account'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthTokens} from '~/auth/records/account'
import {EmailVerificationRequiredScreen} from '~/auth/screens/EmailVerificationRequiredScreen'
import {RegisterWithEmailScreen} from '~/auth/screens/RegisterWithEmailScreen'
import {ServerError} from '~/base/http/requests'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_LOGIN_CHOOSER, SCREEN_REGISTER_WITH_EMAIL} from '~/base/screenIds'
import {EMAIL, PASSWORD, visitAuth, world} from '../../../tests/visitAuth'

vi.mock('@react-navigation/native', () => ({useIsFocused: () => false}))
visitAuth()
const enter = async (email: string, password: string) =>
  AuthTokenManager.setTokens(new AuthTokens(world.accounts.signIn(email, password)))

test('the account shows what the device knows of it while the server is silent', async () => {
  await enter(EMAIL, PASSWORD)
  world.wait(58 * 60_000)
  world.next('/players/refreshIdToken', {status: 0})
  const wrapper = ({children}: {children: ReactNode}) => <Provider store={world.store}>{children}</Provider>
  const {result} = renderHook(useAccountFacts, {wrapper})
  await waitFor(() => expect(result.current).toMatchObject({email: EMAIL, hasIdToken: true, twoFAEnabled: false}))
})

test('waiting for a confirmed address ends when another account is opened', async () => {
  await enter(EMAIL, PASSWORD)
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  vi.useFakeTimers()
  onTestFinished(() => {
    vi.useRealTimers()
    reset.mockRestore()
  })
  render(
    <Provider store={world.store}>
      <EmailVerificationRequiredScreen route={{}} />
    </Provider>,
  )
  world.accounts.signUp('next@x.at', 'sunshine8')
  await enter('next@x.at', 'sunshine8')
  await vi.advanceTimersByTimeAsync(40_000)
  expect(reset).not.toHaveBeenCalled()
})

test('after too many sign-ups the way back to the waiting account is still there', async () => {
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
  expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_REGISTER_WITH_EMAIL)
  world.next('/players/signUpWithEmailAndPassword', refused)
  fireEvent.click(screen.getByRole('button', {name: 'Sign up'}))
  await waitFor(() => expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_LOGIN_CHOOSER))
  expect(NavigationService.canGoBack()).toBe(true)
  expect(screen.queryByText('auth/too-many-requests')).toBeNull()
})
