/**
 * Phones, from top to bottom: the bar, the board as wide as the screen, chat or night panel in what is left (at least
 * 190 high, 12 from the sides), and the control bar, 62 high. The full chat is a layer of the screen.
 */
import {useDeferredValue} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {GameChatContainer} from '~/game/chat/GameChatContainer'
import {GameControlBarContainer} from '~/game/controls/GameControlBarContainer'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import type {GameLayoutProps} from '~/game/screen/GameDayNightContainer'
import {GameSky} from '~/game/screen/GameSky'
import {GamePlayerGridContainer} from '~/game/screen/grid/GamePlayerGridContainer'
import {GameNavbarContainer} from '~/game/screen/navbar/GameNavbarContainer'
import {showChatSummary} from '~/game/screen/state'
import {SafeAreaView} from '~/ui/layout/layout'

export function GameDayNightComponentSmall({handleShowPlayerMenu}: GameLayoutProps) {
  return (
    <View style={styles.all}>
      <GameSky />
      <SafeAreaView style={styles.all}>
        <GameNavbarContainer handleShowPlayerMenu={handleShowPlayerMenu} />
        <View style={styles.board}>
          <GamePlayerGridContainer />
        </View>
        <View style={styles.panel}>
          <LowerHalf />
        </View>
        <GameControlBarContainer />
      </SafeAreaView>
    </View>
  )
}
/** A chat takes longer to draw than a frame lasts: it may come a few frames after the night. */
const LowerHalf = () =>
  useDeferredValue(useQuery(showChatSummary)) ? <GameChatContainer /> : <GameNightControlContainer />

const styles = StyleSheet.create({
  all: {flex: 1, minHeight: 0},
  board: {aspectRatio: 0.86, flexShrink: 1, minHeight: 0, width: '100%', paddingHorizontal: 10},
  panel: {flex: 1, minHeight: 190, paddingHorizontal: 12, paddingTop: 8, paddingBottom: 4},
})
