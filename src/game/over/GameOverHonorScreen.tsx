/** After a game each player may honor one other. */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clearGameAndGoToScreen} from '~/game/operations/leave'
import {GameOverButton} from '~/game/over/GameOverButton'
import {HonorSeat} from '~/game/over/HonorSeat'
import {PlayerList} from '~/game/screen/playerList/PlayerList'
import {rowNumber} from '~/game/screen/state'
import {send} from '~/game/send'
import {PlatformServices} from '~/platform/current'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {DrawerLayout, SafeAreaView, type DrawerHandle} from '~/ui/layout/layout'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

interface HonorProps {
  readonly route: {readonly params?: {readonly nextScreen?: string} | undefined}
}

/** To the rewards; whoever has left the game before its end goes where they wanted to. */
const goOn =
  (nextScreen: string | undefined): Operation<Promise<void>> =>
  dispatch =>
    nextScreen ? dispatch(clearGameAndGoToScreen(nextScreen)) : NavigationService.push(SCREEN_GAME_OVER_REWARDS)

export function GameOverHonorScreen({route: {params}}: HonorProps) {
  const dispatch = useDispatch()
  const drawer = useRef<DrawerHandle>(null)
  const rows = useQuery(rowNumber)
  const line = Array.from({length: rows}, (_, at) => at)
  const nextScreen = params?.nextScreen
  const leave = () => dispatch(goOn(nextScreen))
  // The game lies beneath, but there is no way back into it.
  useEffect(
    () =>
      PlatformServices.backButton.addListener(() => {
        void dispatch(goOn(nextScreen))
        return true
      }),
    [dispatch, nextScreen],
  )
  const honor = (targetPlayerId: string) => {
    send('honor-player', {targetPlayerId})
    return leave()
  }
  return (
    <ThemeProvider isDark>
      <View style={styles.all} testID={SCREEN_GAME_OVER_HONOR}>
        <BackgroundTile darkStyle />
        <DrawerLayout
          ref={drawer}
          drawerWidth={300}
          renderNavigationView={() => <PlayerList handleHidePlayerList={() => drawer.current?.closeDrawer()} />}
        >
          <SafeAreaView style={styles.content}>
            <ThemedText variant="title" style={styles.title}>
              {strings.honor_select_player}
            </ThemedText>
            <ThemedText variant="small" secondary style={styles.explained}>
              {strings.honor_explained}
            </ThemedText>
            <View style={styles.grid}>
              {line.map(row => (
                <View key={row} style={styles.row}>
                  {line.map(column => (
                    <HonorSeat key={column} index={row * rows + column} onPress={honor} />
                  ))}
                </View>
              ))}
            </View>
            <View style={styles.foot}>
              <GameOverButton
                icon={{name: 'users'}}
                title={strings.game_over_players}
                onPress={() => drawer.current?.openDrawer()}
              />
              <GameOverButton icon={{name: 'times'}} title={strings.honor_skip} onPress={leave} />
            </View>
          </SafeAreaView>
        </DrawerLayout>
      </View>
    </ThemeProvider>
  )
}
const styles = StyleSheet.create({
  all: {flex: 1},
  content: {flex: 1, minHeight: 0, alignItems: 'center'},
  title: {textAlign: 'center', paddingTop: 16},
  explained: {textAlign: 'center', paddingTop: 2, paddingBottom: 12, paddingHorizontal: 16},
  grid: {flex: 1, minHeight: 0, width: '100%', maxWidth: 720, maxHeight: 720, gap: 8, paddingHorizontal: 10},
  row: {flex: 1, minHeight: 0, flexDirection: 'row', gap: 8},
  foot: {flexDirection: 'row', gap: 12, paddingVertical: 16},
})
