import {StyleSheet} from 'react-native'
import {MainButton} from '~/ui/buttons/MainButton'

interface AuthPrimaryButtonProps {
  title: string
  /** What gives a promise keeps the button busy until it is done. */
  onPress?: (() => unknown) | undefined
  disabled?: boolean
  loading?: boolean
  /** The one thing to do on the screen. */
  filled?: boolean
  /** Cannot be undone. */
  danger?: boolean
}
/** The buttons of the forms about the account. */
export const AuthPrimaryButton = ({title, onPress, disabled, loading, filled, danger}: AuthPrimaryButtonProps) => {
  const warns = danger && !filled
  return (
    <MainButton
      title={title}
      onPress={onPress ?? nothing}
      disabled={disabled}
      loading={loading}
      isFilled={filled}
      minWidth={160}
      style={warns && !disabled && styles.danger}
      titleStyle={warns && styles.onDanger}
    />
  )
}
/** Without an `onPress` screen readers would not be told that this is a button. */
const nothing = () => {}
const styles = StyleSheet.create({
  danger: {backgroundColor: '#bf3f36', boxShadow: '0px 4px 0px #842b24'},
  onDanger: {color: 'white'},
})
