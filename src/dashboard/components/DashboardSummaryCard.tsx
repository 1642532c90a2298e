import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {Card} from '~/ui/layout/Card'

interface Props {
  readonly children?: ReactNode
  readonly onPress?: () => unknown
}

/** The frame of the cards beside home's buttons, and beside a new role. */
export const DashboardSummaryCard = ({children, onPress}: Props) => (
  <Card flush onPress={onPress} style={styles.card}>
    {children}
  </Card>
)

/** How the cards lay out what they hold: a `row` of a picture and `facts`, whose first `line` has the `title`. */
export const summaryCardStyles = StyleSheet.create({
  content: {padding: 16},
  row: {flexDirection: 'row', alignItems: 'center', gap: 14},
  facts: {flex: 1, minWidth: 0, gap: 3},
  line: {flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8},
  title: {flexShrink: 1},
})
const styles = StyleSheet.create({card: {width: 356, marginTop: 12}})
