/*
 * Draws a sign-in button whose colours and icon come from one table keyed by provider, with a
 * Google variant built on top. The caller's press handler and other touch props pass through
 * untouched, while the look is settled here. The pressed state and the raised edge share one
 * measure, EDGE, so the styles at the end have to change together.
 */
import {ActivityIndicator, StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {strings} from '~/base/texts/strings'
import {EDGE} from '~/ui/layout/Card'
import {Icon} from '~/ui/pictures/Icon'
import {colors} from '~/ui/palette'
import {Touchable, type TouchProps} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'

/** How each provider wants to be shown. */
const providers = {
  facebook: {background: '#455fa8', text: 'white', icon: 'square-facebook'},
  google: {background: '#c24634', text: 'white', icon: 'google'},
  apple: {background: '#000000', text: 'white', icon: 'apple'},
  twitch: {background: '#9146FF', text: 'white', icon: 'twitch'},
  discord: {background: '#5865F2', text: 'white', icon: 'discord'},
  email: {background: '#ead9b4', text: colors.textDark, icon: 'envelope'},
} as const

interface LoginButtonProps extends Omit<TouchProps, 'style' | 'children'> {
  provider: keyof typeof providers
  /**
   * Also serves as the accessible label, unless the caller passes an accessibilityLabel of its
   * own.
   */
  title: string
  /** Of the title. */
  minWidth?: number
  style?: StyleProp<ViewStyle>
  loading?: boolean
}
/** Opens the door with an outside account, or connects one. */
export function LoginButton({provider, title, minWidth, style, loading = false, ...rest}: LoginButtonProps) {
  const {background, text, icon} = providers[provider]
  // Order matters: the label and busy state stand before the spread, so a caller may override
  // them, while opacity and pressed style stand after it and cannot be overridden. The caller's
  // style comes last in its list and wins over the provider's background. Spinner and icon take
  // the same 22-wide slot, so the title does not move when loading starts.
  return (
    <Touchable
      accessibilityLabel={title}
      aria-busy={loading}
      {...rest}
      activeOpacity={1}
      pressedStyle={styles.sunk}
      style={[styles.button, {backgroundColor: background}, rest.disabled && styles.off, style]}
    >
      {loading ? (
        <ActivityIndicator aria-hidden size="small" color={text} style={styles.icon} />
      ) : (
        <Icon name={icon} size={22} color={text} style={styles.icon} />
      )}
      <ThemedText numberOfLines={2} style={[styles.title, {color: text, minWidth}]}>
        {title}
      </ThemedText>
    </Touchable>
  )
}

interface GoogleButtonProps {
  showSignUp: boolean
  handleLoginGoogle: () => void
  loadingGoogle: boolean
}
export const GoogleButton = ({showSignUp, handleLoginGoogle, loadingGoogle}: GoogleButtonProps) => (
  <LoginButton
    provider="google"
    title={showSignUp ? strings.register_sign_up_google : strings.register_google}
    minWidth={180}
    onPress={handleLoginGoogle}
    loading={loadingGoogle}
  />
)

/**
 * The shadow reaches EDGE below the button, and the bottom margin keeps that room free. Pressed,
 * the button moves down EDGE - 1 and keeps a shadow of 1, so the lower rim stays put: (EDGE - 1) +
 * 1 = EDGE.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    minHeight: 50,
    paddingHorizontal: 16,
    paddingVertical: 8,
    marginBottom: EDGE,
    borderRadius: 15,
    boxShadow: `0px ${EDGE}px 0px rgba(10, 10, 30, 0.35)`,
  },
  sunk: {transform: [{translateY: EDGE - 1}], boxShadow: '0px 1px 0px rgba(10, 10, 30, 0.35)'},
  off: {opacity: 0.5},
  icon: {width: 22},
  title: {fontWeight: '800', fontSize: 16.5, flexShrink: 1},
})
