/*
 * Provides the dark, tiled ground for showing cards, and a row that puts an arrow between two
 * states of something. The two are independent: the row can be a child of the ground, but does not
 * need it.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {colors} from '~/ui/palette'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Icon} from '~/ui/pictures/Icon'
import {ThemeProvider, useTheme} from '~/ui/theme'

/** The dark ground on which a card and what it becomes are shown, in both themes. */
export function Stage({style, children}: {readonly style?: StyleProp<ViewStyle>; readonly children: ReactNode}) {
  // This is read outside the provider below, so it is the surrounding theme; the children get the
  // dark one either way.
  const {isDark} = useTheme()
  return (
    <View style={[styles.stage, style]}>
      <BackgroundTile backgroundColor={isDark ? colors.deepNight : undefined} />
      <ThemeProvider isDark>{children}</ThemeProvider>
    </View>
  )
}

export const BeforeAndAfter = ({before, after}: {readonly before: ReactNode; readonly after: ReactNode}) => (
  <View style={styles.row}>
    {before}
    <Icon name="arrow-right" size={28} color={colors.accent} />
    {after}
  </View>
)

const styles = StyleSheet.create({
  stage: {padding: 16, gap: 12, overflow: 'hidden'},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16},
})
