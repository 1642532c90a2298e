/*
 * Lays a dialog's content on a gradient of two colours, with a bar of buttons below. The primary
 * colour decides whether content and buttons use the dark or the light theme, provided that the
 * feature flag is on and both colours are set. Otherwise they keep the surrounding theme.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Gradient} from '~/profile/records/profile'
import {featureFlag} from '~/settings/featureFlags/state'
import {MainButton, type MainButtonProps} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {calculateButtonContainerBackgroundColor, calculateTextColor} from '~/ui/pictures/gradientColors'
import {GradientView} from '~/ui/pictures/gradients'
import {ThemeProvider, useTheme} from '~/ui/theme'

/**
 * The title also serves as the React key, so titles must differ within one dialog.
 */
export type BarButton = Pick<MainButtonProps, 'title' | 'onPress' | 'isFilled'>

interface GradientDialogProps {
  label: string
  gradient: Gradient
  buttons: readonly BarButton[]
  /** A tap beside the dialog. */
  onDismiss: () => void
  maxWidth?: number
  children: ReactNode
}

/** A dialog in a player's own colours. What lies on it takes the theme that can be read on them. */
export function GradientDialog({
  label,
  gradient: {primary, accent},
  buttons,
  onDismiss,
  maxWidth,
  children,
}: GradientDialogProps) {
  // Read outside the ThemeProvider below, so the page colour behind the body follows the
  // surrounding theme even when the content switches.
  const {isDark, look} = useTheme()
  const followsGradient = useQuery(featureFlag('profileCustomizationEnabled'))
  // White text on the primary colour means a dark gradient; the accent is not considered. The
  // value is used only when `hasGradient` holds.
  const isDarkGradient = calculateTextColor(primary) === '#FFFFFF'
  const barColor = followsGradient ? calculateButtonContainerBackgroundColor(primary, accent) : undefined
  // One colour alone counts as none: neither gradient nor veil is drawn, and the page colour
  // shows.
  const hasGradient = !!primary && !!accent
  return (
    <Dialog
      frameLess
      scrollDisabled
      hideButtons
      isLoading={false}
      maxWidth={maxWidth}
      accessibilityLabel={label}
      handleNegative={onDismiss}
    >
      <ThemeProvider isDark={followsGradient && hasGradient ? isDarkGradient : isDark}>
        <View style={[styles.body, {backgroundColor: look.page}]}>
          {hasGradient && (
            <>
              <GradientView isRect size="100%" colors={[primary, accent]} />
              <View style={[styles.veil, isDarkGradient ? styles.darkVeil : styles.lightVeil]} />
            </>
          )}
          {children}
        </View>
        <View style={[styles.bar, {backgroundColor: barColor}]}>
          {buttons.map(button => (
            <MainButton key={button.title} {...button} medium={buttons.length > 2} style={styles.button} />
          ))}
        </View>
      </ThemeProvider>
    </Dialog>
  )
}

/**
 * The veil lies over the gradient but under the children, and lets touches through. Three buttons
 * of at least 90 with two gaps of 8 and padding of 12 on both sides need at least 310; in a
 * narrower bar they wrap.
 */
const styles = StyleSheet.create({
  body: {flexShrink: 1, minHeight: 0},
  veil: {position: 'absolute', inset: 0, pointerEvents: 'none'},
  darkVeil: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
  lightVeil: {backgroundColor: 'rgba(255, 255, 255, 0.6)'},
  bar: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, padding: 12},
  button: {flexGrow: 1, flexBasis: 'auto', minWidth: 90, maxWidth: 340},
})
