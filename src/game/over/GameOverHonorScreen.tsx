/** After a game each player may honor one other. */
import {useRef} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useBackButton} from '~/base/useIsInFront'
import {clearGameAndGoToScreen} from '~/game/operations/leave'
import {GameOverButton} from '~/game/over/GameOverButton'
import {HonorSeat} from '~/game/over/HonorSeat'
import {PlayerList} from '~/game/screen/playerList/PlayerList'
import {rowNumber} from '~/game/screen/state'
import {showConnectionLost} from '~/game/operations/roses'
import {send} from '~/game/send'
import {useBusy} from '~/ui/buttons/busy'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {DrawerLayout, SafeAreaView, type DrawerHandle} from '~/ui/layout/layout'
import {useIsLowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {ThemedStatusBar} from '~/ui/layout/ThemedStatusBar'
import {ThemeProvider} from '~/ui/theme'

/**
 * The params may be missing altogether, which is the plain way here after a game.
 */
interface HonorProps {
  readonly route: {readonly params?: {readonly nextScreen?: string} | undefined}
}

/** To the rewards; whoever has left the game before its end goes where they wanted to. */
const goOn =
  (nextScreen: string | undefined): Operation<Promise<void>> =>
  dispatch =>
    nextScreen ? dispatch(clearGameAndGoToScreen(nextScreen)) : NavigationService.push(SCREEN_GAME_OVER_REWARDS)

/**
 * Three ways lead out, and all go through leave: the back button, the button to skip, and an honor
 * that was sent. A change to where the screen leads therefore belongs in goOn.
 */
export function GameOverHonorScreen({route: {params}}: HonorProps) {
  const dispatch = useDispatch()
  // Null until the drawer is mounted, hence the optional calls on it.
  const drawer = useRef<DrawerHandle>(null)
  // One number for both directions, as the grid is square. The line made from it serves as the
  // list of rows and as the list of columns.
  const rows = useQuery(rowNumber)
  const isLow = useIsLowWindow()
  const {width} = useWindowDimensions()
  const line = Array.from({length: rows}, (_, at) => at)
  // Without a name, or with an empty one, goOn leads to the rewards. With one it clears the game
  // first and goes there instead.
  const nextScreen = params?.nextScreen
  const leave = () => dispatch(goOn(nextScreen))
  // The game lies beneath, but there is no way back into it.
  useBackButton(leave)
  // Only one player can be honored, also when two are tapped at once.
  const [, honor] = useBusy((targetPlayerId: string) => {
    // The screen is left once send returns something truthy. Otherwise the player is told of the
    // lost connection and stays, so that the honor can be tried again. Both results are returned,
    // which hands the promise of leaving on to useBusy.
    if (send('honor-player', {targetPlayerId})) return leave()
    return dispatch(showConnectionLost())
  })
  // Seats are counted row by row from 0: with four rows, row 2 and column 3 give index 11. The
  // grid's height is limited by the width, to 546 at a width of 390, and to 880 from about 629 on,
  // so the seats do not become too tall. Below a width of 360 the players button shrinks to its
  // icon, which leaves room for the one to skip.
  return (
    <ThemeProvider isDark>
      <View style={styles.all} testID={SCREEN_GAME_OVER_HONOR}>
        <ThemedStatusBar />
        <BackgroundTile />
        <DrawerLayout
          ref={drawer}
          drawerWidth={300}
          renderNavigationView={() => <PlayerList handleHidePlayerList={() => drawer.current?.closeDrawer()} />}
        >
          <SafeAreaView style={styles.all}>
            <View style={[styles.content, isLow && styles.lowContent]}>
              <View style={[styles.words, isLow && styles.lowWords]}>
                <ThemedText variant={width > 700 && !isLow ? 'display' : 'title'} accent style={styles.centered}>
                  {strings.honor_select_player}
                </ThemedText>
                <ThemedText variant="small" secondary style={styles.centered}>
                  {strings.honor_explained}
                </ThemedText>
              </View>
              <View style={[styles.grid, {maxHeight: Math.min(880, width * 1.4)}]}>
                {line.map(row => (
                  <View key={row} style={styles.row}>
                    {line.map(column => (
                      <HonorSeat key={column} index={row * rows + column} onPress={honor} />
                    ))}
                  </View>
                ))}
              </View>
              <View style={isLow ? styles.lowFoot : styles.foot}>
                <GameOverButton
                  icon={{name: 'users'}}
                  title={strings.common_players}
                  iconOnly={width < 360}
                  onPress={() => drawer.current?.openDrawer()}
                />
                <GameOverButton icon={{name: 'times'}} title={strings.honor_skip} onPress={leave} />
              </View>
            </View>
          </SafeAreaView>
        </DrawerLayout>
      </View>
    </ThemeProvider>
  )
}
/** In a low window the words and the buttons stand beside the seats. */
const SIDE = 220
/**
 * In a low window the words and the foot are positioned absolutely and take no room in the layout.
 * The padding of lowContent keeps the seats clear of them, so all three must use the same SIDE.
 * They are placed by start, not left, and so change sides together in a right-to-left language.
 */
const styles = StyleSheet.create({
  all: {flex: 1, minHeight: 0},
  content: {flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'center'},
  lowContent: {paddingStart: SIDE, paddingVertical: 10},
  words: {gap: 2, paddingVertical: 12, paddingHorizontal: 16},
  lowWords: {position: 'absolute', top: 8, start: 0, width: SIDE, gap: 8},
  centered: {textAlign: 'center'},
  grid: {flex: 1, minHeight: 0, width: '100%', maxWidth: 780, gap: 8, paddingHorizontal: 10},
  row: {flex: 1, minHeight: 0, flexDirection: 'row', gap: 8},
  foot: {flexDirection: 'row', gap: 12, paddingVertical: 14},
  lowFoot: {position: 'absolute', bottom: 0, start: 0, width: SIDE, gap: 6, padding: 14},
})
