import {StyleSheet, View, type DimensionValue} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import type {BoardLayerProps} from '~/game/board/boardLayers'
import {boardIsClosed} from '~/game/screen/state'
import {selfIsCorrupted, selfIsFrozenByWeatherBlizzardToday} from '~/game/state/queries/effects'
import {ownGridIdx} from '~/game/state/queries/ownPlayer'

/** The own seat, while it carries the icon that explains why the board is closed. */
const openSeat: Query<number | undefined> = state =>
  selfIsCorrupted(state) || selfIsFrozenByWeatherBlizzardToday(state) ? ownGridIdx(state) : undefined

/** Lies over the board while the own player can do nothing there: asleep, in jail. */
export function ClosedBoard({rowNumber}: BoardLayerProps) {
  const isClosed = useQuery(boardIsClosed)
  const open = useQuery(openSeat)
  if (!isClosed) return null
  if (open === undefined) return <View style={styles.board} testID="board-closed" />
  const share = (seats: number): DimensionValue => `${(100 * seats) / rowNumber}%`
  const row = Math.floor(open / rowNumber)
  const column = open % rowNumber
  const aroundOpenSeat = [
    {bottom: share(rowNumber - row)},
    {top: share(row + 1)},
    {end: share(rowNumber - column)},
    {start: share(column + 1)},
  ]
  return aroundOpenSeat.map((side, key) => <View key={key} style={[styles.board, side]} testID="board-closed" />)
}
const styles = StyleSheet.create({board: {position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, zIndex: 9999}})
