/*
 * Draws three small controls: a closing cross laid over the top of its parent, a share sign chosen
 * by operating system, and a titled button with a coloured outline. Both buttons are built on
 * TransparentPressable, which gets the caller's onPress, and none of the three keeps state.
 */
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {Icon, type IconProps} from '~/ui/pictures/Icon'
import {colors} from '~/ui/palette'
import {TransparentPressable, type TouchProps} from '~/ui/buttons/Pressable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** The cross at the top left. Only the cross itself takes taps. */
export const CloseButton = ({onPress}: {onPress: () => void}) => (
  <View style={styles.strip}>
    <TransparentPressable onPress={onPress} accessibilityLabel={strings.glyph_times} style={styles.cross}>
      <Icon name="times" size={28} color="white" />
    </TransparentPressable>
  </View>
)

/** Each platform's own sign for sharing. */
export const ShareIcon = (props: Omit<IconProps, 'name'> & {name?: IconProps['name']}) => (
  <Icon name={device.os === 'ios' ? 'share' : 'share-alt'} {...props} />
)

interface OutlineButtonProps extends TouchProps {
  title: string
  accent?: boolean
  borderWidth?: number
  style?: StyleProp<ViewStyle>
}
export function ThemedOutlineButton({title, accent, disabled, borderWidth = 1, style, ...rest}: OutlineButtonProps) {
  const {gameColors} = useTheme()
  // The accent wins over the disabled look: with both set the button stays in the accent colour,
  // and gray shows only without accent.
  const color = accent ? gameColors.accent : disabled ? colors.gray : gameColors.text
  // The caller's style comes first in the list, so on the same key the outline's radius, padding
  // and border win over it.
  return (
    <TransparentPressable
      {...rest}
      disabled={disabled}
      style={[style, styles.outline, {borderWidth, borderColor: color}]}
    >
      <ThemedText style={{color, fontWeight: 'bold'}}>{title}</ThemedText>
    </TransparentPressable>
  )
}
const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 42,
    zIndex: 3,
    pointerEvents: 'box-none',
    alignItems: 'flex-start',
  },
  cross: {padding: 8},
  outline: {borderRadius: 4, padding: 4, paddingHorizontal: 6, alignItems: 'center'},
})
