/*
 * Draws a round-the-clock picture button whose optional marks lie on top of it. The `finished`
 * icon sits inside the moving part and swings or pulses with the picture, while the unread dot
 * lies outside it and stays still.
 */
import {StyleSheet, View} from 'react-native'
import type {ImageSource} from '~/platform/services'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {useIsLargeWindow} from '~/ui/layout/window'
import type {GlyphName} from '~assets/out/glyphs'
import {isWeb} from '~/platform/checks'

export interface DashboardImageButtonProps {
  imageSource: ImageSource
  /** What it leads to, for those who don't see the picture. */
  label: string
  onPress: () => unknown
  animationPulse?: boolean
  /** Wins over `animationPulse`. */
  animationSwing?: boolean
  /** In browsers the medals stand still unless this is set. */
  movesOnWeb?: boolean
  /** There is nothing left to do there. */
  finished?: boolean
  /**
   * Shown only together with `finished`; a check mark if left out.
   */
  checkIcon?: GlyphName
  /**
   * Puts a dot on the top left corner, independently of `finished`.
   */
  hasUnread?: boolean
}

/** A medal at home's side: something waits there. */
export function DashboardImageButton({
  imageSource,
  label,
  onPress,
  animationPulse,
  animationSwing,
  movesOnWeb,
  finished,
  checkIcon = 'check',
  hasUnread,
}: DashboardImageButtonProps) {
  // The icon for `finished` follows this size: 50 gives 33.
  const size = useIsLargeWindow() ? 50 : 48
  // The browser check comes first, so there even `animationSwing` has no effect without
  // `movesOnWeb`. Elsewhere, with both animations set, the result is 'swing'.
  const motion = isWeb() && !movesOnWeb ? undefined : animationSwing ? 'swing' : animationPulse ? 'pulse' : undefined
  return (
    <Touchable onPress={onPress} accessibilityLabel={label} style={styles.button}>
      <Motion name={motion} duration={4000} repeat={Infinity}>
        <Picture source={imageSource} size={size} />
        {finished && (
          <View style={styles.finished}>
            <Icon name={checkIcon} size={size * 0.66} color={colors.lightGreen} />
          </View>
        )}
      </Motion>
      {hasUnread && <View testID="unread" style={styles.unread} />}
    </Touchable>
  )
}
const styles = StyleSheet.create({
  button: {padding: 5},
  unread: {
    position: 'absolute',
    top: 3,
    left: 3,
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 2,
    borderColor: 'white',
    backgroundColor: colors.danger,
  },
  finished: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center'},
})
