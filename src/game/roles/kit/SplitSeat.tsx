import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {isWebDeprecated} from '~/platform/checks'

interface SplitSeatProps {
  /** While it is false, both overlays cover the whole seat. */
  readonly when: Query<boolean>
  readonly children: readonly [ReactNode, ReactNode]
}

/** Gives each of two seat overlays half of the seat, for abilities that can be used on it at the same time. */
export function SplitSeat({when, children}: SplitSeatProps) {
  const isSplit = useQuery(when)
  const [first, second] = children
  if (!isSplit)
    return (
      <>
        {first}
        {second}
      </>
    )
  return (
    <View style={[styles.seat, {flexDirection: isWebDeprecated() ? 'row' : 'column'}]}>
      <View style={styles.half}>{first}</View>
      <View style={styles.half}>{second}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  seat: {position: 'absolute', inset: 0, pointerEvents: 'box-none'},
  half: {flex: 1, pointerEvents: 'box-none'},
})
