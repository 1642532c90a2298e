/*
 * Draws a thin full-width line; `style` can change all but its themed colour.
 */
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {useTheme} from '~/ui/theme'

export function ThemedDivider({style}: {style?: StyleProp<ViewStyle>}) {
  const {look} = useTheme()
  return <View style={[{width: '100%', height: 1}, style, {backgroundColor: look.line}]} />
}
