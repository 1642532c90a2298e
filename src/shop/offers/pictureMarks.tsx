/** What lies in the corners of an offer's picture. */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {Touchable, type TouchProps} from '~/ui/buttons/Touchable'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Offsets only, which work because `mark` and `owned` position absolutely. The keys are also the
 * allowed values of `corner`.
 */
const corners = StyleSheet.create({
  topLeft: {top: 8, left: 8},
  topRight: {top: 8, right: 8},
  bottomLeft: {bottom: 8, left: 8},
  bottomRight: {bottom: 8, right: 8},
})
interface MarkProps {
  corner: keyof typeof corners
  children: ReactNode
}

/**
 * A plain string is wrapped in themed text of at most two lines. Other children are rendered as
 * they come, so text mixed with elements must bring its own text component.
 */
export const Mark = ({corner, children}: MarkProps) => (
  <View style={[styles.mark, corners[corner]]}>
    {typeof children === 'string' ? (
      <ThemedText numberOfLines={2} style={styles.text}>
        {children}
      </ThemedText>
    ) : (
      children
    )}
  </View>
)

/**
 * `style` stands after the spread, so one among the passed props would be replaced. Half of 42 as
 * radius makes it round.
 */
export const MarkButton = ({corner, ...pressable}: MarkProps & TouchProps) => (
  <Touchable {...pressable} style={[styles.mark, styles.button, corners[corner]]} />
)

export const PreviewEye = ({onPress}: {onPress: () => unknown}) => (
  <MarkButton corner="bottomRight" accessibilityLabel={strings.common_preview} onPress={onPress}>
    <Icon name="eye" size={20} color="white" />
  </MarkButton>
)

/**
 * `small` has to come last: its offsets of 2 replace the 8 of `topRight`, and its size replaces
 * that of `owned`.
 */
export const OwnedSticker = ({isSmall}: {isSmall?: boolean}) => (
  <Picture
    name="check_sticker"
    alt={strings.offer_owned}
    style={[styles.owned, corners.topRight, isSmall && styles.small]}
  />
)

/**
 * Can stand below the components because they read it only when they render.
 */
const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '76%',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
    backgroundColor: 'rgba(12, 13, 36, 0.78)',
  },
  button: {width: 42, height: 42, justifyContent: 'center', borderRadius: 21},
  text: {flexShrink: 1, fontSize: 13, fontWeight: '800', color: 'white'},
  owned: {position: 'absolute', width: 48, height: 38},
  small: {top: 2, right: 2, width: 28, height: 22},
})
