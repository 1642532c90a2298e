import {StyleSheet} from 'react-native'
import type {GlyphName} from '~assets/out/glyphs'
import {strings} from '~/base/texts/strings'
import {TextField, type TextFieldProps} from '~/ui/inputs/Fields'
import {ThemedIcon} from '~/ui/pictures/Icon'

interface FieldInputProps extends Omit<TextFieldProps, 'icon' | 'right' | 'onChangeText'> {
  iconName?: GlyphName
  handleTextChange: (text: string) => void
  placeholder: string
  /** Draws a sign that tells more about the field. */
  handleClickHelp?: () => void
}
/** A field of the forms about the account. Nothing typed here is a sentence, so nothing is corrected. */
export const FieldInput = ({iconName, handleTextChange, handleClickHelp, ...rest}: FieldInputProps) => (
  <TextField
    autoCapitalize="none"
    autoCorrect={false}
    spellCheck={false}
    submitBehavior="submit"
    {...rest}
    icon={iconName}
    onChangeText={handleTextChange}
    style={[rest.value ? undefined : styles.empty, rest.style]}
    right={handleClickHelp && <ThemedIcon name="info-circle" size={18} disabled onPress={handleClickHelp} />}
  />
)

type PresetProps = Omit<FieldInputProps, 'placeholder'>

export const EmailInput = (props: PresetProps) => (
  <FieldInput
    iconName="envelope"
    label={strings.common_email}
    placeholder={strings.common_email}
    autoComplete="email"
    keyboardType="email-address"
    textContentType="username"
    returnKeyType="next"
    {...props}
  />
)

/** `isNew` lets a password manager suggest one instead of filling in the stored one. */
export const PasswordInput = ({isNew, label = strings.common_password, ...rest}: PresetProps & {isNew?: boolean}) => (
  <FieldInput
    iconName="lock"
    label={label}
    placeholder={label}
    secureTextEntry
    autoComplete={isNew ? 'new-password' : 'current-password'}
    textContentType={isNew ? 'newPassword' : 'password'}
    {...rest}
  />
)

const styles = StyleSheet.create({empty: {fontStyle: 'italic'}})

/** Whether a form's value is long enough to be worth sending. */
export const validInput = (value: string | undefined, minLength: number) => (value?.length ?? 0) >= minLength
