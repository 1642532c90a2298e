/** Every way into a game ends here: the screen starts the join that its parameters ask for, and shows the game. */
import {useEffect, useEffectEvent, useRef} from 'react'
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
import {useEndOfGame} from '~/game/screen/useEndOfGame'
import {gameHasBegun, gameIsInDrafting, gameStatusIsLobby} from '~/game/state/queries/status'
import {KEY_CONNECTED, KEY_GAME_STATUS} from '~/game/state/status'
import {ThemedStatusBar} from '~/ui/layout/ThemedStatusBar'
import {registerDialogTheme} from '~/ui/dialog/DialogTheme'

const Layers = stacked(screenLayers)
registerDialogTheme(GameTheme)

const isInOpenLobby: Query<boolean> = state => KEY_CONNECTED(state) && gameStatusIsLobby(state)

/** While this changes, the player is wanted at the table. */
const beginning: Query<string | undefined> = state =>
  gameIsInDrafting(state) || gameHasBegun(state) ? KEY_GAME_STATUS(state) : undefined
/** Nobody misses the start, whatever lies over the game. */
function useCallToStart() {
  const stage = useQuery(beginning)
  useEffect(() => {
    if (stage) NavigationService.backTo(SCREEN_GAME)
  }, [stage])
}

interface GameProps {
  readonly route: {readonly key: string; readonly params?: GameParams}
}
export function GameScreen({route: {key, params = {}}}: GameProps) {
  const dispatch = useDispatch()
  const passGameOn = useEndOfGame(key)
  const first = useRef(params)
  const isRevealing = useQuery(showRoleReveal)
  useEffect(() => {
    dispatch(startGame(first.current))
  }, [dispatch])
  // What the player comes back to, or wants to watch, may not have begun: only the lobby has a chat and free seats then.
  const belongsInLobby = useQuery(isInOpenLobby) && (!!params.lastGame || !!params.spectate)
  const moveToLobby = useEffectEvent(() => {
    passGameOn()
    void NavigationService.reset(SCREEN_LOBBY, {isRejoined: true})
  })
  useEffect(() => {
    if (belongsInLobby) moveToLobby()
  }, [belongsInLobby])
  useCallToStart()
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
