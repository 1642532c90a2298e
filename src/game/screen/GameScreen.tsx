/** Every way into a game ends here: the screen starts the join that its parameters ask for, and shows the game. */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME, SCREEN_LOBBY, type GameParams} from '~/base/screenIds'
import type {Query} from '~/base/store'
import {GameDayNightContainer} from '~/game/screen/GameDayNightContainer'
import {GameTheme} from '~/game/screen/GameTheme'
import {stacked} from '~/game/screen/layers'
import {startGame} from '~/game/screen/operations/startGame'
import {screenLayers} from '~/game/screen/screenLayers'
import {showRoleReveal} from '~/game/screen/state'
import {gameStatusIsLobby} from '~/game/state/queries/status'
import {KEY_CONNECTED} from '~/game/state/status'
import {ThemedStatusBar} from '~/ui/layout/ThemedStatusBar'
import {registerDialogTheme} from '~/ui/dialog/DialogTheme'

const Layers = stacked(screenLayers)
registerDialogTheme(GameTheme)

const isInOpenLobby: Query<boolean> = state => KEY_CONNECTED(state) && gameStatusIsLobby(state)

export function GameScreen({route: {params = {}}}: {readonly route: {readonly params?: GameParams}}) {
  const dispatch = useDispatch()
  const first = useRef(params)
  const isRevealing = useQuery(showRoleReveal)
  useEffect(() => {
    dispatch(startGame(first.current))
  }, [dispatch])
  // What the player has come back to may not have begun. Its host can invite and start only in the lobby.
  const belongsInLobby = useQuery(isInOpenLobby) && !!params.lastGame
  useEffect(() => {
    if (belongsInLobby) void NavigationService.reset(SCREEN_LOBBY, {isRejoined: true})
  }, [belongsInLobby])
  return (
    <View style={styles.screen} testID={SCREEN_GAME}>
      <GameTheme>
        <ThemedStatusBar />
        {!isRevealing && <GameDayNightContainer />}
        <Layers />
      </GameTheme>
    </View>
  )
}
const styles = StyleSheet.create({screen: {flex: 1, overflow: 'hidden'}})
