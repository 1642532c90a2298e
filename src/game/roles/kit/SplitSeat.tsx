/*
 * Lays two overlays over a seat and, while a query holds, gives each its own half plus a HalfSeat
 * value, from which SeatRing and SeatChoice take their styles for that half.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {HalfSeat, type HalfSeatStyles} from '~/game/roles/kit/SeatTap'
import {isWeb} from '~/platform/checks'

interface SplitSeatProps {
  /** While it is false, both overlays cover the whole seat. */
  readonly when: Query<boolean>
  readonly children: readonly [ReactNode, ReactNode]
}

/** Gives each of two seat overlays half of the seat, for abilities that can be used on it at the same time. */
export function SplitSeat({when, children}: SplitSeatProps) {
  const isSplit = useQuery(when)
  const [first, second] = children
  // No HalfSeat value is set here, so rings stay closed. Changing between the two layouts remounts
  // both overlays, which lose their local state.
  if (!isSplit)
    return (
      <>
        {first}
        {second}
      </>
    )
  const isRow = isWeb()
  return (
    <View style={[styles.seat, {flexDirection: isRow ? 'row' : 'column'}]}>
      <HalfSeat value={isRow ? halves.left : halves.top}>
        <View style={styles.half}>{first}</View>
      </HalfSeat>
      <HalfSeat value={isRow ? halves.right : halves.bottom}>
        <View style={styles.half}>{second}</View>
      </HalfSeat>
    </View>
  )
}

/**
 * Start and end, not left and right, keep the open side at the seam when a right-to-left layout
 * reverses the row.
 */
const styles = StyleSheet.create({
  seat: {position: 'absolute', inset: 0, pointerEvents: 'box-none'},
  half: {flex: 1, pointerEvents: 'box-none'},
  narrowMark: {right: '10%', width: '80%', height: '38%'},
  narrowCandidate: {width: '62%', height: '30%'},
  left: {borderEndWidth: 0, borderTopEndRadius: 0, borderBottomEndRadius: 0},
  right: {borderStartWidth: 0, borderTopStartRadius: 0, borderBottomStartRadius: 0},
  top: {borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0},
  bottom: {borderTopWidth: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0},
})

/**
 * In a row, 80% of a half is 40% of the seat, close to the usual 42% mark; stacked halves keep the
 * full width and need no picture styles.
 */
const halves = {
  left: {ring: styles.left, mark: styles.narrowMark, candidate: styles.narrowCandidate},
  right: {ring: styles.right, mark: styles.narrowMark, candidate: styles.narrowCandidate},
  top: {ring: styles.top},
  bottom: {ring: styles.bottom},
} satisfies Record<string, HalfSeatStyles>
