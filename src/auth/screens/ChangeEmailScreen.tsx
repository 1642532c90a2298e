/*
 * Lets a signed-in player replace their e-mail address, and asks for the password too if the
 * account has one. The typed values live in local state, and one validity test decides both
 * whether there is a save action and whether the button is enabled. Saving hands the trimmed
 * address to changeEmail; a failure about the address appears at its field.
 */
import {useRef, useState} from 'react'
import type {TextInput} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage, useFieldFailure} from '~/auth/components/ErrorMessage'
import {EmailInput, PasswordInput, validInput} from '~/auth/components/FieldInput'
import {Form} from '~/auth/components/Form'
import {useFreshForm} from '~/auth/components/leaving'
import {useAccountFacts} from '~/auth/components/useAccountFacts'
import {changeEmail} from '~/auth/operations/account'
import {wayOnFromForm} from '~/auth/operations/accountChanges'
import {hasPassword} from '~/auth/records/account'
import {useDispatch} from '~/base/react'
import {SCREEN_CHANGE_EMAIL} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useBusy} from '~/ui/buttons/busy'

export function ChangeEmailScreen() {
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const facts = useAccountFacts()
  const needsPassword = hasPassword(facts)
  const [typed, setEmail] = useState<string>()
  const [password, setPassword] = useState('')
  const passwordField = useRef<TextInput>(null)
  // Stays empty until the player edits, although the field already shows the present address; an
  // untouched form therefore has nothing to save.
  const email = typed?.trim() ?? ''
  const valid = !!facts && email !== facts.email && validInput(email, 5) && (!needsPassword || validInput(password, 5))
  // wayOnFromForm is called when the save starts, not when the screen renders.
  const [busy, save] = useBusy(
    valid ? () => dispatch(changeEmail(email, needsPassword ? password : undefined, wayOnFromForm())) : undefined,
  )
  // useFieldFailure is a hook called within the JSX, so the e-mail field must not become
  // conditional: hooks have to run in the same order on each render.
  return (
    <AuthContainerView
      id={SCREEN_CHANGE_EMAIL}
      title={strings.settings_edit_email}
      medal="email_verification_button"
      handleBackPressed={handleBackPressed}
      fixedWidth
    >
      <Form>
        <EmailInput
          value={typed ?? facts?.email ?? ''}
          handleTextChange={setEmail}
          onSubmitEditing={() => (needsPassword ? passwordField.current?.focus() : save?.())}
          error={useFieldFailure('email')}
        />
        {needsPassword && (
          <PasswordInput
            ref={passwordField}
            returnKeyType="next"
            value={password}
            handleTextChange={setPassword}
            onSubmitEditing={() => save?.()}
          />
        )}
        <ErrorMessage fields={['email']} />
        <AuthPrimaryButton title={strings.common_ok} onPress={save} disabled={!valid} loading={busy} filled />
      </Form>
    </AuthContainerView>
  )
}
