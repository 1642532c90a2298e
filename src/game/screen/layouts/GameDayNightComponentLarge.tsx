/**
 * Wide windows: the role at one side, the board over the control bar in the middle, the chat at the other side.
 * Narrower ones put role and chat into one column. The side columns keep their width, the board takes the rest.
 */
import {StyleSheet, View} from 'react-native'
import {GameChatContainer} from '~/game/chat/GameChatContainer'
import {GameControlBarContainer} from '~/game/controls/GameControlBarContainer'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import {RolesOverviewView} from '~/game/controls/roles/RolesOverviewView'
import type {GameLayoutProps} from '~/game/screen/GameDayNightContainer'
import {GameSky} from '~/game/screen/GameSky'
import {GamePlayerGridContainer} from '~/game/screen/grid/GamePlayerGridContainer'
import {GameNavbarContainer} from '~/game/screen/navbar/GameNavbarContainer'
import {useHasThreeColumns} from '~/game/screen/layouts/columns'

export function GameDayNightComponentLarge({handleShowPlayerMenu, webInverseLayout}: GameLayoutProps) {
  const hasThree = useHasThreeColumns()
  const role = (
    <>
      <GameNightControlContainer />
      <RolesOverviewView />
    </>
  )
  return (
    <View style={styles.all}>
      <GameSky />
      <GameNavbarContainer handleShowPlayerMenu={handleShowPlayerMenu} />
      <View style={[styles.columns, webInverseLayout && styles.inverse]}>
        {hasThree && <View style={styles.role}>{role}</View>}
        <View style={styles.middle}>
          <View style={styles.board}>
            <GamePlayerGridContainer />
          </View>
          <GameControlBarContainer />
        </View>
        <View style={[styles.chat, !hasThree && styles.both]}>
          {!hasThree && role}
          <GameChatContainer />
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  all: {flex: 1},
  columns: {flex: 1, minHeight: 0, flexDirection: 'row', gap: 20, paddingHorizontal: 20, paddingBottom: 14},
  inverse: {flexDirection: 'row-reverse'},
  role: {width: 290, gap: 14},
  middle: {flex: 1, minWidth: 0},
  board: {flex: 1, minHeight: 0},
  chat: {width: 380},
  both: {width: 340, gap: 10},
})
