import {StyleSheet} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {MainButton} from '~/ui/buttons/MainButton'
import {Motion} from '~/ui/animation/Motion'
import type {GlyphName} from '~assets/out/glyphs'

interface GameOverButtonProps {
  readonly icon?: {readonly name: GlyphName}
  readonly title: string
  readonly onPress: () => unknown
  /** The one that most players want. */
  readonly isMain?: boolean
  /** For what waits to be taken. */
  readonly pulseAnimation?: boolean
  readonly showGoldIcon?: boolean
  readonly disabled?: boolean
  readonly loading?: boolean
  /** Only the glyph is drawn; the title is still said. */
  readonly iconOnly?: boolean
  /** Takes what its row has left. */
  readonly isWide?: boolean
}
/** Every button of the screens after a game. */
export function GameOverButton({
  icon,
  title,
  isMain,
  pulseAnimation,
  showGoldIcon,
  iconOnly,
  isWide,
  ...rest
}: GameOverButtonProps) {
  const button = (
    <MainButton
      {...rest}
      icon={icon}
      title={iconOnly ? '' : title}
      accessibilityLabel={title}
      isFilled={isMain}
      imageSource={showGoldIcon ? pictureSource('silver_coin') : undefined}
      style={iconOnly ? styles.round : [styles.button, isWide && styles.wide]}
    />
  )
  return pulseAnimation ? (
    <Motion name={breath} duration={2000} repeat={Infinity}>
      {button}
    </Motion>
  ) : (
    button
  )
}
const breath = [{scale: 1}, {scale: 1.04}, {scale: 1}]
const styles = StyleSheet.create({
  button: {minWidth: 130},
  wide: {flex: 1, maxWidth: 300},
  round: {width: 50, gap: 0, paddingHorizontal: 0},
})
