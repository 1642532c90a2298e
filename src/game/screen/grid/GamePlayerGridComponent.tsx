/*
 * Lays the seats out as a square of `rowNumber` by `rowNumber` and puts the board's layers after
 * them, hence on top. Each seat has its own boundary, so one that throws costs the board a single
 * place.
 */
import {StyleSheet, View} from 'react-native'
import {boardLayers, type BoardLayerProps} from '~/game/screen/boardLayers'
import {GamePlayerGridCell} from '~/game/screen/grid/GamePlayerGridCell'
import {stacked} from '~/game/screen/layers'
import {Boundary} from '~/ui/Boundary'

const Layers = stacked(boardLayers)
/**
 * Flexes like a seat, so the others in the row keep their width.
 */
const emptyPlace = <View style={{flex: 1}} />

/** The seats, row by row, and over them what concerns them all. */
export function GamePlayerGridComponent({rowNumber}: BoardLayerProps) {
  // Serves for rows and columns alike. With 4 rows it is 0 to 3, and row 2, column 1 holds index 2
  // * 4 + 1 = 9.
  const line = Array.from({length: rowNumber}, (_, at) => at)
  return (
    <View style={styles.board} testID="board">
      {line.map(row => (
        <View key={row} style={styles.row}>
          {line.map(column => (
            <Boundary key={column} recovers instead={emptyPlace}>
              <GamePlayerGridCell index={row * rowNumber + column} />
            </Boundary>
          ))}
        </View>
      ))}
      <Layers rowNumber={rowNumber} />
    </View>
  )
}
const styles = StyleSheet.create({
  board: {flex: 1, minHeight: 0, gap: 6},
  row: {flex: 1, minHeight: 0, flexDirection: 'row', gap: 6},
})
