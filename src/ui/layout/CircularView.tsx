import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'

interface CircularViewProps {
  /** Its width, height, border and background make the circle; the rest places it. */
  containerStyle: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}
/** Always round. The content has the room inside the ring. */
export function CircularView({containerStyle, contentStyle, children}: CircularViewProps) {
  const {
    borderWidth,
    borderColor,
    width,
    height,
    backgroundColor,
    borderRadius: _,
    ...place
  } = StyleSheet.flatten(containerStyle)
  const round = {
    width,
    height,
    borderRadius: height,
    borderWidth,
    borderColor,
    backgroundColor,
    overflow: 'hidden',
  } as ViewStyle
  return (
    <View style={[place, round]}>
      <View style={[{width: '100%', height: '100%'}, contentStyle]}>{children}</View>
    </View>
  )
}
