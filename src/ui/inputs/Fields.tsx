import {useId, useState, type ReactNode, type Ref} from 'react'
import {TextInput, View, type StyleProp, type TextInputProps, type ViewStyle} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {GlyphName} from '~assets/out/glyphs'
import {isWeb} from '~/platform/checks'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {colors} from '~/ui/palette'
import {mirroredLetters, textStyles, ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'

interface ThemedTextInputProps extends TextInputProps {
  ref?: Ref<TextInput>
}

/** The bare field: its colour and its missing inner space win over the given style. */
export function ThemedTextInput({style, ...rest}: ThemedTextInputProps) {
  const {look, isDark} = useTheme()
  return (
    <TextInput
      placeholderTextColor={isDark ? colors.gray : colors.grayLight}
      underlineColorAndroid="transparent"
      // Browsers would take the focus away, and whoever was refused could not correct their text.
      submitBehavior={isWeb() && !rest.multiline && rest.onSubmitEditing ? 'submit' : undefined}
      {...rest}
      style={[
        textStyles.body,
        field,
        style,
        mirroredLetters(rest.value || rest.placeholder),
        {color: look.text, padding: 0},
      ]}
    />
  )
}
/** Phones' browsers zoom into fields with smaller letters. */
const field = {fontSize: 16, ...webStyle({outlineStyle: 'none'})}

const useStyles = themedStyles(({look}) => ({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 14,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: look.line,
    backgroundColor: look.well,
    ...webStyle({transitionProperty: 'border-color', transitionDuration: '120ms'}),
  },
  tall: {alignItems: 'flex-start', paddingVertical: 12},
  focused: {borderColor: look.focus},
  wrong: {borderColor: look.danger},
  off: {opacity: 0.5},
  label: {marginBottom: 6},
  below: {marginTop: 5, color: look.muted},
  error: {color: look.danger},
  input: {flex: 1, minWidth: 0, height: 44},
  area: {height: 92, textAlignVertical: 'top'},
}))

export interface TextFieldProps extends ThemedTextInputProps {
  label?: string
  /** What is wrong with it, said below in place of the hint. */
  error?: string
  hint?: string
  icon?: GlyphName
  /** At the right end, such as a button. */
  right?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
}
/** A field with its name above and its error below. A password can be looked at. */
export function TextField({
  label,
  error,
  hint,
  icon,
  right,
  containerStyle,
  secureTextEntry,
  multiline,
  editable = true,
  onFocus,
  onBlur,
  ...rest
}: TextFieldProps) {
  const styles = useStyles()
  const [focused, setFocused] = useState(false)
  const [readable, setReadable] = useState(false)
  const note = useId()
  return (
    <View style={containerStyle}>
      {label && (
        <ThemedText variant="caption" secondary style={styles.label}>
          {label}
        </ThemedText>
      )}
      <View
        style={[
          styles.frame,
          multiline && styles.tall,
          focused && styles.focused,
          !!error && styles.wrong,
          !editable && styles.off,
        ]}
      >
        {icon && <ThemedIcon name={icon} size={17} disabled />}
        <ThemedTextInput
          accessibilityLabel={label ?? rest.placeholder}
          aria-describedby={error || hint ? note : undefined}
          aria-invalid={!!error}
          {...(rest as ThemedTextInputProps)}
          editable={editable}
          multiline={multiline}
          secureTextEntry={secureTextEntry && !readable}
          style={[styles.input, multiline && styles.area, rest.style]}
          onFocus={event => {
            setFocused(true)
            onFocus?.(event)
          }}
          onBlur={event => {
            setFocused(false)
            onBlur?.(event)
          }}
        />
        {secureTextEntry && (
          <ThemedIcon
            name={readable ? 'eye' : 'eye-slash'}
            size={18}
            disabled
            onPress={() => setReadable(!readable)}
            accessibilityLabel={readable ? strings.password_hide : strings.password_show}
          />
        )}
        {right}
      </View>
      {(error || hint) && (
        <ThemedText
          // Screen readers say an alert that is new, but not one that a hint has turned into.
          key={error ? 'error' : 'hint'}
          nativeID={note}
          variant="small"
          role={error ? 'alert' : undefined}
          aria-live={error ? 'polite' : undefined}
          style={[styles.below, !!error && styles.error]}
        >
          {error ?? hint}
        </ThemedText>
      )}
    </View>
  )
}
