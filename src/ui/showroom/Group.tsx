/*
 * Lays out the showroom's pages: titled cards that stand side by side and wrap, each with its
 * pieces in a column or, with `row`, in a wrapping line.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Card} from '~/ui/layout/Card'
import {ThemedText} from '~/ui/Text'

/** A card with a few pieces that belong together. */
export const Group = ({title, children, row}: {title: string; children: ReactNode; row?: boolean}) => (
  <Card style={styles.group}>
    <ThemedText variant="caption" secondary>
      {title}
    </ThemedText>
    <View style={[styles.pieces, row && styles.row]}>{children}</View>
  </Card>
)
export const Groups = ({children}: {children: ReactNode}) => <View style={styles.groups}>{children}</View>

/**
 * Cards start at 330 wide and grow to fill the line: in 700, two fit with their gap (674) and
 * share the other 26. `row` comes after `pieces` in the style list, so its gap of 12 wins over 10.
 */
const styles = StyleSheet.create({
  groups: {flexDirection: 'row', flexWrap: 'wrap', gap: 14, alignItems: 'flex-start'},
  group: {flexGrow: 1, flexBasis: 330, minWidth: 0, maxWidth: '100%', gap: 10},
  pieces: {gap: 10},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12},
})
