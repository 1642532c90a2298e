/*
 * Lays out a square board of seats and tells each of them its size through a context. The board
 * measures itself on layout, and from that box, the gap and the number of rows the size of one
 * seat is worked out; until the first measurement the usual size stands in. The layers that
 * concern the whole board come last inside the same box, so they lie over the seats.
 */
import {useState} from 'react'
import {StyleSheet, View, type LayoutChangeEvent} from 'react-native'
import {useDispatch} from '~/base/react'
import {boardLayers, type BoardLayerProps} from '~/game/board/boardLayers'
import {BoardSeat} from '~/game/board/BoardSeat'
import {focusUsableSeat, seatKeys} from '~/game/board/seatKeys'
import {SeatSizeContext, USUAL_SEAT} from '~/game/board/seatSize'
import {useIsCramped} from '~/game/screen/layouts/shape'
import {stacked} from '~/game/screen/layers'
import {Boundary} from '~/ui/Boundary'
import {KeyView} from '~/ui/inputs/KeyView'

const Layers = stacked(boardLayers)
const emptyPlace = <View style={{flex: 1}} />

/** The seats, row by row, and over them what concerns them all. */
export function SeatRows({rowNumber}: BoardLayerProps) {
  const dispatch = useDispatch()
  const gap = useIsCramped() ? 4 : 6
  const [board, setBoard] = useState<{readonly width: number; readonly height: number}>()
  const measure = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    // A screen that is covered by another has no size.
    if (layout.width && layout.height) setBoard(layout)
  }
  // There is one gap fewer than seats, hence one is added before dividing and taken off after.
  // With 624 points, 5 rows and a gap of 6 this gives 630 / 5 - 6 = 120.
  const perSeat = (length: number) => Math.round((length + gap) / rowNumber - gap)
  const width = board ? perSeat(board.width) : USUAL_SEAT.width
  const height = board ? perSeat(board.height) : USUAL_SEAT.height
  const keys = seatKeys(rowNumber, () => dispatch(focusUsableSeat()))
  // Serves as rows and as columns. With 4 rows, row 2 and column 1 make index 9.
  const line = Array.from({length: rowNumber}, (_, at) => at)
  return (
    <SeatSizeContext value={{width, height}}>
      <KeyView keys={keys} style={[styles.board, {gap}]} onLayout={measure} testID="board">
        {line.map(row => (
          <View key={row} style={[styles.row, {gap}]}>
            {line.map(column => (
              <Boundary key={column} recovers instead={emptyPlace}>
                <BoardSeat index={row * rowNumber + column} />
              </Boundary>
            ))}
          </View>
        ))}
        <Layers rowNumber={rowNumber} />
      </KeyView>
    </SeatSizeContext>
  )
}
const styles = StyleSheet.create({
  board: {flex: 1, minHeight: 0},
  row: {flex: 1, minHeight: 0, flexDirection: 'row'},
})
