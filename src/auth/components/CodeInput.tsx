import {StyleSheet} from 'react-native'
import {strings} from '~/base/texts/strings'
import {TextField} from '~/ui/inputs/Fields'

interface CodeInputProps {
  value: string
  /** Below the field, which then stands clear of a phone's keyboard. */
  hint: string
  onChange: (digits: string) => void
  onSubmit: () => unknown
  maxLength?: number
}
/** Takes digits only, however they are typed or pasted. */
export const CodeInput = ({value, hint, onChange, onSubmit, maxLength}: CodeInputProps) => (
  <TextField
    value={value}
    hint={hint}
    onChangeText={text => onChange(text.replace(/\D/g, '').slice(0, maxLength))}
    onSubmitEditing={onSubmit}
    submitBehavior="submit"
    autoFocus
    inputMode="numeric"
    autoComplete="one-time-code"
    textContentType="oneTimeCode"
    placeholder={strings.auth_2fa_code}
    accessibilityLabel={strings.auth_2fa_code}
    style={styles.code}
  />
)
const styles = StyleSheet.create({
  code: {fontWeight: '800', textAlign: 'center', letterSpacing: 2},
})
