/*
 * Lays out cards in a centred row that share its width, each up to 600 wide unless its own style
 * says otherwise.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {Card} from '~/ui/layout/Card'
import {ScrollView} from '~/ui/layout/layout'

/** Cards side by side, as tall as the screen allows. */
export const Panes = ({children}: {children: ReactNode}) => <View style={styles.panes}>{children}</View>

interface PaneProps {
  scrolls?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * Without scrolls the children must handle their own overflow, as a list does. The caller's style
 * comes last and so wins over the pane's.
 */
export function Pane({scrolls, style, children}: PaneProps) {
  return (
    <Card flush style={[styles.pane, style]}>
      {scrolls ? <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView> : children}
    </Card>
  )
}

const styles = StyleSheet.create({
  panes: {flex: 1, minHeight: 0, flexDirection: 'row', justifyContent: 'center', gap: 20},
  pane: {flex: 1, minWidth: 0, maxWidth: 600},
  content: {flexGrow: 1, padding: 12},
})
