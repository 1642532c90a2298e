/**
 * Wide windows: the roles, and at the end the result, at one side, the board over the control bar in the middle, the chat at the other side.
 * Narrower ones put roles and chat into one column. The side columns keep their width, the board takes the rest.
 *
 * The source order is the keyboard's: seats, buttons, chat, roles, the top bar. Reversed flex directions put them in place.
 */
import {useContext} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {GameControlBarContainer} from '~/game/controls/GameControlBarContainer'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import {RolesOverviewView} from '~/game/controls/roles/RolesOverviewView'
import {HangmanGame} from '~/game/minigames/hangman/HangmanGame'
import {puzzleGameActive} from '~/game/minigames/hangman/state'
import {GameOverBeside} from '~/game/over/GameOver'
import type {GameLayoutProps} from '~/game/screen/GameDayNightContainer'
import {GameSky} from '~/game/screen/GameSky'
import {GameBoard} from '~/game/board/GameBoard'
import {BoardTray} from '~/game/screen/layouts/BoardTray'
import {ChatOrRole, useShowsChat} from '~/game/screen/layouts/ChatOrRole'
import {useShape} from '~/game/screen/layouts/shape'
import {GameNavbarContainer} from '~/game/screen/navbar/GameNavbarContainer'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KeyboardAvoidingViewPadded, KeyboardContext, SafeAreaView} from '~/ui/layout/layout'

export function GameDayNightComponentLarge({handleShowPlayerMenu, webInverseLayout}: GameLayoutProps) {
  const hangmanGameActive = useQuery(puzzleGameActive)
  const hasThree = useShape() === 'threeColumns'
  const isOver = useQuery(state => !!KEY_GAME_RESULT(state))
  const play = (
    <View key="play" style={[styles.play, webInverseLayout ? styles.backwards : styles.forwards]}>
      <BoardTray style={styles.tray}>
        {hangmanGameActive ? <HangmanGame /> : <GameBoard />}
        <GameControlBarContainer />
      </BoardTray>
      <KeyboardAvoidingViewPadded style={[styles.side, !hasThree && styles.sharedSide]}>
        <ChatOrRole />
        {!hasThree && <RolesAboveChat />}
      </KeyboardAvoidingViewPadded>
    </View>
  )
  const side = hasThree && (
    <View key="side" style={[styles.roles, isOver && styles.result]}>
      {isOver ? <GameOverBeside /> : <Roles />}
    </View>
  )
  // The result is read first, the roles last.
  const isSideFirst = hasThree && isOver
  return (
    <View style={styles.all}>
      <GameSky />
      <SafeAreaView style={[styles.all, styles.navbarLast]}>
        <View style={[styles.columns, webInverseLayout === isSideFirst ? styles.backwards : styles.forwards]}>
          {isSideFirst ? [side, play] : [play, side]}
        </View>
        <GameNavbarContainer handleShowPlayerMenu={handleShowPlayerMenu} />
      </SafeAreaView>
    </View>
  )
}

/** On a night without a chat the own role has the chat's place. */
function Roles() {
  const hasChat = useShowsChat()
  return (
    <>
      {hasChat && <GameNightControlContainer isBrief />}
      <RolesOverviewView />
    </>
  )
}

/** While somebody writes, the keyboard leaves room for the chat only. */
const RolesAboveChat = () => !useContext(KeyboardContext) && <Roles />

const styles = StyleSheet.create({
  all: {flex: 1, minHeight: 0},
  navbarLast: {flexDirection: 'column-reverse'},
  columns: {
    flex: 1,
    minHeight: 0,
    width: '100%',
    maxWidth: 1720,
    alignSelf: 'center',
    gap: 16,
    paddingHorizontal: 20,
    paddingTop: 4,
    paddingBottom: 14,
  },
  forwards: {flexDirection: 'row'},
  backwards: {flexDirection: 'row-reverse'},
  play: {flex: 1, minWidth: 0, gap: 16},
  tray: {flex: 1},
  roles: {width: 290, gap: 12, flexDirection: 'column-reverse', justifyContent: 'flex-end'},
  result: {width: 380},
  side: {width: 360},
  sharedSide: {width: 340, gap: 8, flexDirection: 'column-reverse', justifyContent: 'flex-end'},
})
