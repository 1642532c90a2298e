import {StyleSheet} from 'react-native'
import {Picture} from '~/ui/pictures/Picture'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {useTheme} from '~/ui/theme'

/** The village, by day or by night. Fills its parent, behind what follows. */
export function Scenery() {
  const {isDark} = useTheme()
  const isLow = useIsLowWindow()
  const wide = useIsLargeWindow() || isLow
  const name = isDark
    ? wide
      ? 'brindlemoor_large_night_wide'
      : 'brindlemoor_large_night'
    : wide
      ? 'brindlemoor_large_day_wide'
      : 'brindlemoor_large_day'
  return <Picture name={name} resizeMode="cover" style={styles.fill} />
}
const styles = StyleSheet.create({
  fill: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', pointerEvents: 'none'},
})
