import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'

/** Along a seat's edge, from the top to its name. Taps beside the icons reach the seat. */
export const IconColumn = ({side, children}: {readonly side: 'left' | 'right'; readonly children: ReactNode}) => (
  <View style={[styles.column, side === 'left' ? styles.left : styles.right]}>{children}</View>
)

const styles = StyleSheet.create({
  column: {position: 'absolute', top: 1, height: '80%', width: '27%', maxWidth: 40, pointerEvents: 'box-none'},
  left: {left: 3},
  right: {right: 3},
})
