/*
 * Collects a new password, and the old one where the account has one, and hands them to
 * changePassword. What the account's facts say decides the shape of the form: with a password
 * there are two fields, without one a single field under an explanation. As on the e-mail form,
 * one validity test governs both the action and the button.
 */
import {useRef, useState} from 'react'
import type {TextInput} from 'react-native'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {ErrorMessage, useFieldFailure} from '~/auth/components/ErrorMessage'
import {PasswordInput, validInput} from '~/auth/components/FieldInput'
import {Form} from '~/auth/components/Form'
import {useFreshForm} from '~/auth/components/leaving'
import {useAccountFacts} from '~/auth/components/useAccountFacts'
import {changePassword} from '~/auth/operations/account'
import {wayOnFromForm} from '~/auth/operations/accountChanges'
import {hasPassword} from '~/auth/records/account'
import {config} from '~/base/config'
import {useDispatch} from '~/base/react'
import {SCREEN_CHANGE_PASSWORD} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useBusy} from '~/ui/buttons/busy'
import {ThemedText} from '~/ui/Text'

/** Changes the password, or gives one to an account that has only been entered from outside. */
export function ChangePasswordScreen() {
  const dispatch = useDispatch()
  const handleBackPressed = useFreshForm()
  const facts = useAccountFacts()
  // Also false while the facts are unknown, so the old password's field appears only once they are
  // there; `valid` demands the facts itself, so nothing can be sent before that.
  const needsOld = hasPassword(facts)
  const [oldPassword, setOld] = useState('')
  const [newPassword, setNew] = useState('')
  const newField = useRef<TextInput>(null)
  // The new password has to differ from the old: 'meadow12' twice leaves the button disabled.
  // Where no old password is needed, `oldPassword` stays '' and the comparison rules out only an
  // empty new one.
  const valid =
    !!facts && (!needsOld || validInput(oldPassword, 5)) && validInput(newPassword, 5) && oldPassword !== newPassword
  // Undefined in place of the old password tells changePassword that none was asked for; an empty
  // string is not passed for that.
  const [busy, save] = useBusy(
    valid
      ? () => dispatch(changePassword(newPassword, needsOld ? oldPassword : undefined, wayOnFromForm()))
      : undefined,
  )
  // The explanation waits for the facts, or players who do have a password would see it flash by
  // first. The field for the new password is rendered unconditionally, as its error comes from a
  // hook called in place. Enter in the old field moves the focus to the new one, and there it
  // saves.
  return (
    <AuthContainerView
      id={SCREEN_CHANGE_PASSWORD}
      title={strings.common_password}
      medal="support_pin"
      handleBackPressed={handleBackPressed}
      fixedWidth
    >
      {facts && !needsOld && (
        <ThemedText>{strings.formatString(strings.register_link_to_given_email_description, 'Brindlemoor')}</ThemedText>
      )}
      <Form>
        {needsOld && (
          <PasswordInput
            label={strings.settings_old_password}
            returnKeyType="next"
            value={oldPassword}
            handleTextChange={setOld}
            onSubmitEditing={() => newField.current?.focus()}
          />
        )}
        <PasswordInput
          ref={newField}
          label={strings.settings_new_password_required}
          isNew
          returnKeyType="done"
          value={newPassword}
          handleTextChange={setNew}
          onSubmitEditing={() => save?.()}
          hint={strings.formatString(strings.register_password_rules, config.passwordMinLength)}
          error={useFieldFailure('password')}
        />
        <ErrorMessage fields={['password']} />
        <AuthPrimaryButton title={strings.common_ok} onPress={save} disabled={!valid} loading={busy} filled />
      </Form>
    </AuthContainerView>
  )
}
