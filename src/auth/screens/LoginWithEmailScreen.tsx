/*
 * Signs a player in with an e-mail address and a password. Both inputs are kept in local state,
 * and each render works out anew whether they may be sent. The filled button and the submit key of
 * the password field run the same callback from useBusy, which dispatches the sign-in wrapped in
 * enter.
 */
import {useRef, useState} from 'react'
import type {TextInput} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage, useFieldFailure} from '~/auth/components/ErrorMessage'
import {EmailInput, PasswordInput, validInput} from '~/auth/components/FieldInput'
import {Form} from '~/auth/components/Form'
import {useFreshForm} from '~/auth/components/leaving'
import {signInWithEmail} from '~/auth/operations/account'
import {enter} from '~/auth/operations/enter'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {SCREEN_FORGOT_PASSWORD, SCREEN_LOGIN_WITH_EMAIL} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useBusy} from '~/ui/buttons/busy'

export function LoginWithEmailScreen() {
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const passwordField = useRef<TextInput>(null)
  // The address is judged trimmed, just as it is sent below, so a stray space from autocompletion
  // does no harm. The password is judged and sent as typed, because trimming would change one that
  // has spaces at its ends.
  const valid = validInput(email.trim(), 5) && validInput(password, 6)
  // Without valid input there is no action to wrap, so logIn may be undefined; that is why the
  // submit key calls it with a question mark.
  const [busy, logIn] = useBusy(valid ? () => dispatch(enter(signInWithEmail(email.trim(), password))) : undefined)
  return (
    <AuthContainerView
      id={SCREEN_LOGIN_WITH_EMAIL}
      title={strings.register_email_login}
      medal="account_sign_in"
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
          error={useFieldFailure('email')}
        />
        <PasswordInput
          ref={passwordField}
          returnKeyType="done"
          value={password}
          handleTextChange={setPassword}
          onSubmitEditing={() => logIn?.()}
        />
        <ErrorMessage fields={['email']} />
        <AuthPrimaryButton title={strings.common_login} onPress={logIn} disabled={!valid} loading={busy} filled />
      </Form>
      <AuthPrimaryButton
        title={strings.common_forgot_password}
        onPress={() => void NavigationService.push(SCREEN_FORGOT_PASSWORD)}
      />
    </AuthContainerView>
  )
}
