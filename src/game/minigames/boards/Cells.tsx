/*
 * Lays out a square grid for the boards that play on cells and defines the props that each board
 * gets. A board passes a cellAt function, and the grid calls it for each position on every render
 * to learn look, content and tap handler. The grid keeps no state, so what a cell shows has to
 * come from the board.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import type {PlainObject} from '~/base/record'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {MiniGame} from '~/game/minigames/records'
import {Touchable} from '~/ui/buttons/Touchable'

export interface BoardProps {
  readonly game: MiniGame
  /** The own player's place in `game.playerIds`. */
  readonly ownIdx: number
  /** False during the start countdown and after the end, too. */
  readonly selfIsPlayerTurn: boolean
  readonly handlePlayerAction: (action: PlainObject) => void
}

/**
 * All parts are optional: an empty object is a plain cell that can't be tapped and is named by its
 * place alone.
 */
export interface Cell {
  /** What lies there, for the accessible name. */
  readonly holds?: string | undefined
  /**
   * Leaving this out disables the cell, so boards express "not allowed now" by giving no handler.
   */
  readonly onPress?: (() => void) | undefined
  readonly style?: StyleProp<ViewStyle>
  readonly content?: ReactNode
}

interface CellsProps {
  readonly side: number
  readonly gap: number
  /** Positions count from 0, row by row. */
  readonly cellAt: (position: number) => Cell
}

/** The square grid of a board. */
export function Cells({side, gap, cellAt}: CellsProps) {
  const indexes = Array.from({length: side}, (_, index) => index)
  return (
    <View style={[styles.fill, {gap}]}>
      {indexes.map(row => (
        <View key={row} style={[styles.fill, styles.row, {gap}]}>
          {indexes.map(column => {
            // With side 3, row 1 and column 2 give position 1 * 3 + 2 = 5, while the spoken place
            // counts from 1 and says 2 and 3.
            const {holds, onPress, style, content} = cellAt(row * side + column)
            const place = strings.formatString(strings.mini_games_cell, row + 1, column + 1)
            // The content lies above the touchable, so its style sets pointerEvents to none;
            // otherwise a mark would swallow the tap.
            return (
              <View key={column} style={[styles.fill, style]}>
                <Touchable
                  role="button"
                  style={styles.tap}
                  disabled={!onPress}
                  onPress={onPress}
                  accessibilityLabel={holds ? labelled(place, holds) : place}
                />
                <View style={styles.content}>{content}</View>
              </View>
            )
          })}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1, minWidth: 0, minHeight: 0},
  row: {flexDirection: 'row'},
  tap: {position: 'absolute', inset: 0},
  content: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
})
