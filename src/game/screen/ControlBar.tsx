import {ScrollView, StyleSheet} from 'react-native'
import {RoleControlItems} from '~/game/roles/pieces'
import {useIsLargeWindow} from '~/ui/window'

/** One row of buttons under the board; it scrolls when they are too many. */
export function ControlBar() {
  const isLarge = useIsLargeWindow()
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={[styles.bar, isLarge && styles.large]} contentContainerStyle={styles.items}><RoleControlItems /></ScrollView>
  )
}
const styles = StyleSheet.create({
  bar: {height: 62, flexGrow: 0, flexShrink: 0},
  large: {height: 82},
  items: {minWidth: '100%', alignItems: 'center', justifyContent: 'center', gap: 10, paddingHorizontal: 12},
})
