/*
 * Draws a red mark that is either a plain dot or a pill with a number, placed over its parent's
 * corner unless `inline`. It ignores touches, so whatever lies beneath stays usable.
 */
import {StyleSheet, View} from 'react-native'
import {ThemedText} from '~/ui/Text'

/** Something new, or how much of it: at the corner of what it belongs to. */
export function Badge({count = true, inline}: {count?: number | boolean; inline?: boolean}) {
  // Zero and false both draw nothing, so a caller can pass a bare count.
  if (!count) return null
  // Only `true` gives the dot; 99 is written out and 100 becomes "99+".
  const dot = count === true
  return (
    <View style={[styles.badge, dot && styles.dot, !inline && (dot ? styles.dotAtCorner : styles.atCorner)]}>
      {!dot && <ThemedText style={styles.count}>{count > 99 ? '99+' : count}</ThemedText>}
    </View>
  )
}
const styles = StyleSheet.create({
  badge: {
    minWidth: 20,
    height: 20,
    borderRadius: 10,
    paddingHorizontal: 5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#e2574c',
    pointerEvents: 'none',
  },
  dot: {minWidth: 12, width: 12, height: 12, borderRadius: 6, paddingHorizontal: 0},
  atCorner: {position: 'absolute', top: -7, right: -7, zIndex: 2},
  dotAtCorner: {position: 'absolute', top: -3, right: -3, zIndex: 2},
  count: {color: 'white', fontSize: 12, lineHeight: 16, fontWeight: '800'},
})
