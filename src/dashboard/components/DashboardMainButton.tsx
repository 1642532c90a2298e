import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {HintDot} from '~/ui/indicators/HintDot'
import {MainButton} from '~/ui/buttons/MainButton'
import {useTheme} from '~/ui/theme'
import {useIsNarrowWindow} from '~/ui/layout/window'
import type {GlyphName} from '~assets/out/glyphs'

export interface DashboardMainButtonProps {
  title: string
  /** A line below it. */
  subtitle?: string | undefined
  /** The one big way into a game. */
  isPrimary?: boolean
  /** When it opens: until then it shows this and does nothing. */
  lockedUntil?: string | undefined
  icon?: GlyphName
  disabled?: boolean
  loading?: boolean
  /** Marks the button until this has been visited. */
  introId?: string | undefined
  /** Without it the button does not respond. */
  onPress?: (() => unknown) | undefined
  containerStyle?: StyleProp<ViewStyle>
  /** Beside the title, within the button: its room on the right. */
  roomRight?: number
}

/** Would break in the middle in a button of half the window's width. */
const LONG_WORD = /\S{12}/

/** One of the ways that lead on from home, and from the choice of a game. */
export function DashboardMainButton({
  title,
  isPrimary,
  subtitle,
  lockedUntil,
  icon,
  introId,
  containerStyle,
  roomRight = 0,
  ...rest
}: DashboardMainButtonProps) {
  const {look} = useTheme()
  const isNarrow = useIsNarrowWindow()
  const hasLongWord = !isPrimary && roomRight === 0 && LONG_WORD.test(title)
  const isTight = hasLongWord || (isNarrow && (roomRight > 0 || !isPrimary))
  const shownIcon = lockedUntil ? 'lock' : icon
  return (
    <View style={containerStyle}>
      <MainButton
        {...rest}
        title={title}
        accessibilityLabel={(lockedUntil ?? subtitle) ? undefined : title}
        isFilled={isPrimary}
        large={isPrimary}
        subtitle={lockedUntil ?? subtitle}
        icon={shownIcon && !(isNarrow && hasLongWord) ? {name: shownIcon} : undefined}
        style={[
          styles.button,
          isTight && styles.tightButton,
          isPrimary && styles.primary,
          !!lockedUntil && {backgroundColor: look.well, boxShadow: 'none'},
          roomRight > 0 && {paddingStart: 18, paddingEnd: roomRight},
        ]}
        titleStyle={[
          styles.title,
          isPrimary && styles.primaryTitle,
          !!lockedUntil && {color: look.muted},
          isTight && (isPrimary ? styles.tightPrimary : styles.tight),
        ]}
      />
      {introId && <HintDot introId={introId} containerStyle={styles.hint} />}
    </View>
  )
}
const styles = StyleSheet.create({
  button: {minHeight: 54, borderRadius: 18, paddingHorizontal: 12},
  primary: {minHeight: 74, borderRadius: 22, maxWidth: '100%'},
  title: {letterSpacing: 0.5, fontSize: 14.5, lineHeight: 18},
  primaryTitle: {fontSize: 26, lineHeight: 32, letterSpacing: 1.5},
  tightButton: {paddingHorizontal: 6, gap: 5},
  tight: {fontSize: 12, letterSpacing: 0},
  tightPrimary: {fontSize: 21, lineHeight: 25, letterSpacing: 0.5},
  hint: {left: -2, top: -2},
})
