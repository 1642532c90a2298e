import type {ReactNode, Ref} from 'react'
import {
  Pressable,
  type GestureResponderEvent,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {SOUNDS} from '~assets/out/sounds'
import '~/ui/inputs/radioKeys'
import {webStyle} from '~/ui/webStyle'

export interface TouchProps extends Omit<PressableProps, 'style' | 'children' | 'onPress'> {
  ref?: Ref<View>
  children?: ReactNode
  onPress?: (event: GestureResponderEvent) => void
  style?: StyleProp<ViewStyle>
  /** Added while the finger is down. */
  pressedStyle?: StyleProp<ViewStyle>
  activeOpacity?: number
  noSound?: boolean
  onMouseEnter?: () => void
}

/** Nearly everything that can be tapped. Without `onPress` a tap does nothing and makes no sound. */
export function Touchable({
  children,
  onPress,
  style,
  pressedStyle,
  activeOpacity = 0.85,
  disabled = false,
  noSound = false,
  role,
  ...rest
}: TouchProps) {
  const down = [activeOpacity !== 1 && {opacity: activeOpacity}, pressedStyle]
  const press =
    onPress &&
    ((event: GestureResponderEvent) => {
      if (!noSound) void SoundEffectsManager.playEffect(SOUNDS.TAP)
      onPress(event)
    })
  return (
    <Pressable
      role={role ?? (onPress ? 'button' : undefined)}
      tabIndex={onPress || rest.onLongPress ? undefined : -1}
      {...quick}
      {...rest}
      disabled={disabled}
      onPress={press}
      style={({pressed}) => [plain, style, pressed && down]}
    >
      {children}
    </Pressable>
  )
}
const plain = webStyle({userSelect: 'none'})
/** The finger is answered at once. */
const quick = {delayPressIn: 0}
