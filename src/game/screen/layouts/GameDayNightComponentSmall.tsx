/**
 * Phones and upright tablets: the top bar, the board, chat or night panel, and the control bar. Upright they stand below
 * each other; on its side a phone gives the board the whole height, and the rest a column. The full chat is a layer of the screen.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {GameControlBarContainer} from '~/game/controls/GameControlBarContainer'
import {HangmanGame} from '~/game/minigames/hangman/HangmanGame'
import {puzzleGameActive} from '~/game/minigames/hangman/state'
import type {GameLayoutProps} from '~/game/screen/GameDayNightContainer'
import {GameSky} from '~/game/screen/GameSky'
import {GameBoard} from '~/game/board/GameBoard'
import {BoardTray} from '~/game/screen/layouts/BoardTray'
import {ChatOrRole} from '~/game/screen/layouts/ChatOrRole'
import {useShape} from '~/game/screen/layouts/shape'
import {SIDE_COLUMN} from '~/game/screen/layouts/sizes'
import {GameNavbarContainer} from '~/game/screen/navbar/GameNavbarContainer'
import {SafeAreaView} from '~/ui/layout/layout'

export function GameDayNightComponentSmall({handleShowPlayerMenu}: GameLayoutProps) {
  const shape = useShape()
  const hangmanGameActive = useQuery(puzzleGameActive)
  const isSideways = shape === 'sideways'
  const sizes = isSideways ? sideways : shape === 'smallPhone' ? smallPhone : shape === 'tablet' ? tablet : phone
  const Board = shape === 'tablet' ? BoardTray : View
  const navbar = <GameNavbarContainer handleShowPlayerMenu={handleShowPlayerMenu} />
  if (hangmanGameActive)
    return (
      <View style={styles.all}>
        <GameSky />
        <SafeAreaView style={styles.all}>
          {navbar}
          <HangmanGame />
        </SafeAreaView>
      </View>
    )
  // One tree for both orientations: turning the phone restarts nothing on the seats.
  return (
    <View style={styles.all}>
      <GameSky />
      <SafeAreaView style={[styles.all, isSideways && styles.row]}>
        {!isSideways && navbar}
        <Board style={sizes.board}>
          <GameBoard />
        </Board>
        <View style={sizes.rest}>
          {isSideways && navbar}
          <View style={[styles.all, sizes.panel]}>
            <ChatOrRole />
          </View>
          <GameControlBarContainer />
        </View>
      </SafeAreaView>
    </View>
  )
}

const styles = StyleSheet.create({
  all: {flex: 1, minHeight: 0},
  row: {flexDirection: 'row'},
})
/** On phones a board that shrinks would keep its shape, and leave a gap beside it, without the least width. */
const fullWidth = {width: '100%', minWidth: '100%'} as const
const phone = StyleSheet.create({
  board: {aspectRatio: 0.86, flexShrink: 1, minHeight: 0, ...fullWidth, paddingHorizontal: 10},
  rest: {flex: 1, minHeight: 256},
  panel: {paddingHorizontal: 10, paddingTop: 10},
})
const smallPhone = StyleSheet.create({
  board: {aspectRatio: 0.9, flexShrink: 1, minHeight: 0, ...fullWidth, paddingHorizontal: 5},
  rest: {flex: 1, minHeight: 196},
  panel: {paddingHorizontal: 5, paddingTop: 7},
})
const tablet = StyleSheet.create({
  board: {height: '58%', width: '86%', maxWidth: 760, alignSelf: 'center', paddingBottom: 15, marginTop: 4},
  rest: {flex: 1, width: '86%', maxWidth: 760, alignSelf: 'center'},
  panel: {paddingTop: 12},
})
const sideways = StyleSheet.create({
  board: {flex: 1, minWidth: 0, padding: 6, paddingBottom: 9, paddingRight: 2},
  rest: {width: SIDE_COLUMN},
  panel: {paddingHorizontal: 6},
})
