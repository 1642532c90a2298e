/*
 * Creates an account from an e-mail address and a password and leads on to the next step. The form
 * sends through signUp, which either moves to another screen or leaves the failure in the auth
 * error state, where the fields and the message below them pick it up. Too many attempts are the
 * exception: they are told in an alert and end the stay on this screen. Local checks add their own
 * complaints, but a failure from the state goes before them.
 */
import {useRef, useState} from 'react'
import type {TextInput} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage, useFieldFailure} from '~/auth/components/ErrorMessage'
import {EmailInput, PasswordInput, validInput} from '~/auth/components/FieldInput'
import {Form} from '~/auth/components/Form'
import {useFreshForm} from '~/auth/components/leaving'
import {clearAuthError, setAuthError, signUpWithEmail} from '~/auth/operations/account'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthErrorCode, failedWith} from '~/auth/records/failures'
import {KEY_AUTH_ERROR} from '~/auth/state'
import {config} from '~/base/config'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
  SCREEN_REGISTER_USER_PROFILE,
  SCREEN_REGISTER_WITH_EMAIL,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useBusy} from '~/ui/buttons/busy'

/** Other ways to sign in may still be open. */
const leaveIfThrottled = (): Operation => (dispatch, getState) => {
  // Other failures stay in the state, so that the form can show them and the player can try again.
  if (!failedWith(KEY_AUTH_ERROR(getState()), AuthErrorCode.TOO_MANY_REQUESTS)) return
  dispatch(showAlert({title: strings.register_sign_up, msg: strings.login_error_too_many_email_sign_ups}))
  // The alert has told it already; left in the state, the same failure would also appear in the
  // form.
  dispatch(clearAuthError())
  // The answer may come after the player has left, and going back then would close some other
  // screen. It is one step back and no reset, so the routes below remain.
  if (NavigationService.isScreenInForeground(SCREEN_REGISTER_WITH_EMAIL)) NavigationService.back()
}

/** A new account needs a name next, or first a look at the letters where the address must be confirmed. */
const signUp =
  (email: string, password: string): Operation<Promise<void>> =>
  async dispatch => {
    try {
      // A refusal arrives as a result other than true, not as an exception, and its reason is then
      // read from the state.
      if ((await dispatch(signUpWithEmail(email, password, false))) !== true) return dispatch(leaveIfThrottled())
      if (await AuthTokenManager.isEmailVerificationRequired())
        await NavigationService.reset(SCREEN_EMAIL_VERIFICATION_REQUIRED)
      else await NavigationService.push(SCREEN_REGISTER_USER_PROFILE)
    } catch (error) {
      // Whatever is thrown on the way, by the verification check or the navigation too, ends up as
      // the auth error instead of rejecting the promise that the button waits for.
      dispatch(setAuthError(error))
    }
  }
const explainPassword = () =>
  showAlert({
    title: strings.common_password,
    msg: strings.formatString(strings.register_error_password_weak_description, config.passwordMinLength, 1, 1),
  })

export function RegisterWithEmailScreen() {
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const passwordField = useRef<TextInput>(null)
  // A field complains only once the player has left it, or has tried to send the form.
  const [isEmailLeft, setIsEmailLeft] = useState(false)
  const [isPasswordLeft, setIsPasswordLeft] = useState(false)
  const emailFailure = useFieldFailure('email')
  const passwordFailure = useFieldFailure('password')
  const passwordRules = strings.formatString(strings.register_password_rules, config.passwordMinLength)
  const isEmailWrong = isEmailLeft && !!email && !/^\S+@\S+\.\S+$/.test(email.trim())
  const isPasswordShort = isPasswordLeft && !!password && !validInput(password, config.passwordMinLength)
  const valid = validInput(email.trim(), 5) && validInput(password, 6)
  // While the input is not valid, register is undefined. The submit key of the password field then
  // marks that field as left, which lets its complaint appear.
  const [busy, register] = useBusy(valid ? () => dispatch(signUp(email.trim(), password)) : undefined)

  return (
    <AuthContainerView
      id={SCREEN_REGISTER_WITH_EMAIL}
      title={strings.register_sign_up_email}
      medal="game_invitation"
      handleBackPressed={handleBackPressed}
      fixedWidth
      showLegalUrls
    >
      <Form>
        <EmailInput
          autoFocus
          value={email}
          handleTextChange={setEmail}
          onSubmitEditing={() => passwordField.current?.focus()}
          onBlur={() => setIsEmailLeft(true)}
          error={emailFailure ?? (isEmailWrong ? strings.register_error_email_invalid : undefined)}
        />
        <PasswordInput
          ref={passwordField}
          isNew
          returnKeyType="done"
          value={password}
          handleTextChange={setPassword}
          onSubmitEditing={() => (register ? register() : setIsPasswordLeft(true))}
          onBlur={() => setIsPasswordLeft(true)}
          handleClickHelp={() => dispatch(explainPassword())}
          hint={passwordRules}
          error={passwordFailure ?? (isPasswordShort ? passwordRules : undefined)}
        />
        <ErrorMessage fields={['email', 'password']} />
        <AuthPrimaryButton
          title={strings.register_sign_up}
          onPress={register}
          disabled={!valid}
          loading={busy}
          filled
        />
      </Form>
    </AuthContainerView>
  )
}
