/*
 * Sends a letter for resetting the password to the address typed in, then says so in an alert and
 * leaves the form once that is closed. The action exists only while the address is valid. If the
 * request does not succeed, the player stays on the form with what they typed.
 */
import {useState} from 'react'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage} from '~/auth/components/ErrorMessage'
import {EmailInput, validInput} from '~/auth/components/FieldInput'
import {Form} from '~/auth/components/Form'
import {useFreshForm} from '~/auth/components/leaving'
import {resetPassword} from '~/auth/operations/account'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {SCREEN_FORGOT_PASSWORD} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useBusy} from '~/ui/buttons/busy'

export function ForgotPasswordScreen() {
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const [email, setEmail] = useState('')
  const valid = validInput(email.trim(), 5)
  const [busy, reset] = useBusy(
    valid
      ? async () => {
          // Remembered before the request, because the player may leave while it is running.
          const isStillHere = NavigationService.rememberPlace()
          // A falsy result means no success: no alert, and the form stays open.
          if (!(await dispatch(resetPassword(email.trim())))) return
          // Serves both ways of answering the alert, and does nothing if the player has already
          // moved on; going back then would close some other screen.
          const leave = () => {
            if (isStillHere()) handleBackPressed()
          }
          dispatch(
            showAlert({
              msg: strings.common_forgot_password_email_sent,
              positiveBtnText: strings.common_ok,
              handlePositive: leave,
              handleNegative: leave,
            }),
          )
        }
      : undefined,
  )
  return (
    <AuthContainerView
      id={SCREEN_FORGOT_PASSWORD}
      title={strings.common_forgot_password}
      medal="support_pin"
      handleBackPressed={handleBackPressed}
      fixedWidth
      showLegalUrls
    >
      <Form>
        <EmailInput
          returnKeyType="done"
          autoFocus
          value={email}
          handleTextChange={setEmail}
          onSubmitEditing={() => reset?.()}
        />
        <ErrorMessage />
        <AuthPrimaryButton
          title={strings.common_forgot_password_reset}
          onPress={reset}
          disabled={!valid}
          loading={busy}
          filled
        />
      </Form>
    </AuthContainerView>
  )
}
