import {useRef, useState} from 'react'
import type {TextInput} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {hasPassword, useAccountFacts} from '~/auth/components/accountFacts'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage, useFieldFailure} from '~/auth/components/ErrorMessage'
import {FieldInput, validInput} from '~/auth/components/FieldInput'
import {Form} from '~/auth/components/Form'
import {useFreshForm} from '~/auth/components/leaving'
import {changeSignIn} from '~/auth/operations/accountChanges'
import {useDispatch} from '~/base/react'
import {SCREEN_CHANGE_EMAIL} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useBusy} from '~/ui/buttons/busy'
import {ThemedText} from '~/ui/Text'

export function ChangeEmailScreen() {
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const [facts] = useAccountFacts()
  const needsPassword = hasPassword(facts)
  const [typed, setEmail] = useState<string>()
  const [password, setPassword] = useState('')
  const passwordField = useRef<TextInput>(null)
  const email = typed?.trim()
  const valid = !!facts && email !== facts.email && validInput(email, 5) && (!needsPassword || validInput(password, 5))
  const [busy, save] = useBusy(
    valid ? () => dispatch(changeSignIn(email, needsPassword ? password : undefined)) : undefined,
  )
  return (
    <AuthContainerView id={SCREEN_CHANGE_EMAIL} handleBackPressed={handleBackPressed} fixedWidth>
      <ThemedText variant="title">{strings.settings_edit_email}</ThemedText>
      <Form>
        <FieldInput
          iconName="envelope"
          label={strings.common_email}
          placeholder={strings.common_email}
          keyboardType="email-address"
          autoComplete="email"
          returnKeyType="next"
          value={typed ?? facts?.email ?? ''}
          handleTextChange={setEmail}
          onSubmitEditing={() => (needsPassword ? passwordField.current?.focus() : save?.())}
          error={useFieldFailure('email')}
        />
        {needsPassword && (
          <FieldInput
            ref={passwordField}
            iconName="lock"
            label={strings.common_password}
            placeholder={strings.common_password}
            secureTextEntry
            autoComplete="current-password"
            textContentType="password"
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
