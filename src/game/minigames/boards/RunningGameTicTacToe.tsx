/*
 * Draws a 3 by 3 board from the grid of the record and sends {gridPos} for a tap on a free cell.
 * The marks take their colors from the same array as the dots beside the players' names.
 */
import {View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {Cells, type BoardProps, type Cell} from '~/game/minigames/boards/Cells'
import {TicTacToeState} from '~/game/minigames/records'
import {Motion} from '~/ui/animation/Motion'
import {themedStyles} from '~/ui/theme'

/** By player index. */
export const TIC_TAC_TOE_COLORS = ['#4c82ff', '#e5483c'] as const

export function RunningGameTicTacToe({game, selfIsPlayerTurn, handlePlayerAction}: BoardProps) {
  const styles = useStyles()
  const {grid} = TicTacToeState.fromObject(game.gameState)!

  function cellAt(gridPos: number): Cell {
    const mark = grid[gridPos]
    // Lines are drawn only between cells: position 4 gets one before and one above, position 0
    // gets none.
    const style = [gridPos % 3 > 0 && styles.lineBefore, gridPos >= 3 && styles.lineAbove]
    // 0 is a mark, so a test for truth would take a cross for a free cell.
    if (mark !== 0 && mark !== 1)
      return {style, onPress: selfIsPlayerTurn ? () => handlePlayerAction({gridPos}) : undefined}
    return {
      style,
      holds: mark === 0 ? strings.mini_games_cross : strings.mini_games_circle,
      content: (
        <Motion name="popIn" style={styles.mark}>
          {mark === 0 ? (
            ['45deg', '-45deg'].map(rotate => <View key={rotate} style={[styles.bar, {transform: [{rotate}]}]} />)
          ) : (
            <View style={styles.ring} />
          )}
        </Motion>
      ),
    }
  }
  // The gap is 0 because the borders of the cells form the lines.
  return <Cells side={3} gap={0} cellAt={cellAt} />
}

/**
 * Each bar is centered, as 42% + 16% leaves 42% on the other side, so the two rotated bars cross
 * in the middle.
 */
const useStyles = themedStyles(({look}) => ({
  lineBefore: {borderStartWidth: 6, borderColor: look.wellEdge},
  lineAbove: {borderTopWidth: 6, borderColor: look.wellEdge},
  mark: {width: '66%', aspectRatio: 1},
  bar: {
    position: 'absolute',
    top: '-8%',
    bottom: '-8%',
    left: '42%',
    width: '16%',
    borderRadius: 99,
    backgroundColor: TIC_TAC_TOE_COLORS[0],
  },
  ring: {flex: 1, borderRadius: 999, borderWidth: 11, borderColor: TIC_TAC_TOE_COLORS[1]},
}))
