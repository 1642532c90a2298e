import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {Card} from '~/ui/layout/Card'

/** The frame of the cards beside home's buttons, and beside a new role. */
export const DashboardSummaryCardWeb = ({children, onPress}: {children?: ReactNode; onPress?: () => void}) => (
  <Card flush onPress={onPress} style={styles.card}>
    {children}
  </Card>
)

/** How the cards lay out what they hold. */
export const summaryCardStyles = StyleSheet.create({content: {width: 340, padding: 16}})
const styles = StyleSheet.create({card: {minWidth: 340, marginTop: 16}})
