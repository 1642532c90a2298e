import {StatusBar} from 'react-native'
import {useTheme} from '~/ui/theme'

/** Keeps the phone's clock and signs readable on the theme that it stands in. The last one mounted wins. */
export function ThemedStatusBar() {
  const {isDark} = useTheme()
  return <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
}
