import {View, type StyleProp, type ViewStyle} from 'react-native'
import {isWeb} from '~/platform/checks'
import {colors} from '~/ui/palette'
import {useTheme} from '~/ui/theme'

export function ThemedDivider({forceDark, style}: {forceDark?: boolean; style?: StyleProp<ViewStyle>}) {
  const {isDark} = useTheme()
  const backgroundColor =
    isDark || forceDark ? colors.darkStyleSeparator : isWeb() ? colors.lightStyleSeparator : colors.divider
  return <View style={[{width: '100%', height: 1}, style, {backgroundColor}]} />
}
