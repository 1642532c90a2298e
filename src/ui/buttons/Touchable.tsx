import {createContext, use, type ReactNode, type Ref} from 'react'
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

/** Whether the finger that is down has stopped the list around. It may rest there to read, so that is no long press. */
export const StoppedListContext = createContext<{readonly current: boolean}>({current: false})

/** Nearly everything that can be tapped. Without `onPress` a tap does nothing and makes no sound. */
export function Touchable({
  children,
  onPress,
  onLongPress,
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
  const isListStopped = use(StoppedListContext)
  const longPress =
    onLongPress &&
    ((event: GestureResponderEvent) => {
      if (!isListStopped.current) onLongPress(event)
    })
  return (
    <Pressable
      role={role ?? (onPress ? 'button' : undefined)}
      tabIndex={onPress || onLongPress ? undefined : -1}
      {...quick}
      {...rest}
      disabled={disabled}
      onPress={press}
      onLongPress={longPress}
      style={({pressed}) => [plain, style, pressed && down]}
    >
      {children}
    </Pressable>
  )
}
const plain = webStyle({userSelect: 'none'})
/** The finger is answered at once. */
const quick = {delayPressIn: 0}
