/** The waiting room of a friends game or a custom game. */
import {useBackButton} from '~/base/useIsInFront'
import {useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {hideAllModals} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME, SCREEN_LOBBY, type LobbyParams} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {removeGameInvite} from '~/game/operations/lobby'
import {DIALOGS_TO_READ} from '~/game/dialogIds'
import {PlayerList} from '~/game/screen/playerList/PlayerList'
import {useEndOfGame} from '~/game/screen/useEndOfGame'
import {connectedPlayersAsArray} from '~/game/state/queries/people'
import {gameIsStarting} from '~/game/state/queries/status'
import {HostButtons} from '~/lobby/components/HostButtons'
import {LobbyChat} from '~/lobby/components/LobbyChat'
import {LobbyNavbar} from '~/lobby/components/LobbyNavbar'
import {SeatGrid, SeatStrip} from '~/lobby/components/Seats'
import {askToLeave, openLobby} from '~/lobby/operations'
import {hasMovedToGame} from '~/lobby/state'
import {isWeb} from '~/platform/checks'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {DrawerLayout, KeyboardAvoidingViewPadded, type DrawerHandle} from '~/ui/layout/layout'
import {LoadState} from '~/ui/layout/LoadState'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {ThemeProvider} from '~/ui/theme'

/** Nobody misses the start, whatever lies over the lobby. Does nothing until `isOpen`: the store may still hold the previous game. */
function useFollowGame(isOpen: boolean, routeKey: string) {
  const dispatch = useDispatch()
  // The query stands first so that the hook runs on every render; with isOpen in front, it would
  // be skipped while the lobby loads and break React's hook order.
  const isStarting = useQuery(gameIsStarting) && isOpen
  const hasMoved = useQuery(hasMovedToGame) && isOpen
  const passGameOn = useEndOfGame(routeKey)
  useEffect(() => {
    if (!isStarting) return
    // Dialogs that are meant to be read stay open; the others make way before the navigation
    // returns to the lobby.
    dispatch(hideAllModals({except: DIALOGS_TO_READ}))
    NavigationService.backTo(SCREEN_LOBBY)
  }, [dispatch, isStarting])
  // An effect event sees the latest passGameOn without being a dependency, so the effect below
  // runs when hasMoved changes and not whenever that function does.
  const move = useEffectEvent(() => {
    // Comes before the reset, which replaces this screen. The game has to be handed over while its
    // route still exists.
    passGameOn()
    void NavigationService.reset(SCREEN_GAME)
  })
  useEffect(() => {
    if (hasMoved) move()
  }, [hasMoved])
}

/**
 * Somebody who has arrived no longer needs an invitation. This runs on mount and whenever the list
 * of connected players changes, so it also covers those who were present when the lobby opened.
 */
function useRemoveInvitesOfGuests() {
  const dispatch = useDispatch()
  const present = useQuery(connectedPlayersAsArray)
  useEffect(() => {
    for (const {id = ''} of present) dispatch(removeGameInvite(id))
  }, [dispatch, present])
}

interface LobbyProps {
  readonly route: {readonly key: string; readonly params?: LobbyParams}
}
export function LobbyScreen({route: {key, params = {}}}: LobbyProps) {
  const dispatch = useDispatch()
  const load = useLoad(openLobby(params))
  // The ref is how the player list opens on the web, where the drawer is locked against swiping.
  // Elsewhere both the gesture and the navbar button work.
  const drawer = useRef<DrawerHandle>(null)
  const isLarge = useIsLargeWindow()
  const isLow = useIsLowWindow()
  // Passes on only whether the lobby has loaded, so until then no leftover of an earlier game can
  // close dialogs or move the player on.
  useFollowGame(load.hasLoaded, key)
  useRemoveInvitesOfGuests()
  // The back button asks first and leaves only after a yes.
  useBackButton(() => dispatch(askToLeave()))

  const showPlayers = () => {
    drawer.current?.openDrawer()
    hideKeyboard()
  }
  // Low windows get columns too, as seats above the chat would use up their height, but only large
  // ones get the seat grid and the wider spacing. The host's buttons are drawn in exactly one
  // place: below the seats with columns, inside the chat without. A change to one condition needs
  // the same change in the other.
  const hasColumns = isLarge || isLow
  return (
    <ThemeProvider isDark>
      <DrawerLayout
        ref={drawer}
        drawerWidth={300}
        drawerLabel={strings.common_players}
        drawerLockMode={isWeb() ? 'locked-closed' : 'unlocked'}
        renderNavigationView={() => <PlayerList handleHidePlayerList={() => drawer.current?.closeDrawer()} />}
      >
        <Screen id={SCREEN_LOBBY} scenery={isLarge} width={1240} header={<LobbyNavbar onShowPlayers={showPlayers} />}>
          <LoadState load={load} failedTitle={strings.lobby_open_failed}>
            <KeyboardAvoidingViewPadded style={styles.fill}>
              <View style={[styles.fill, hasColumns && styles.columns, isLarge && styles.roomy]}>
                <View style={hasColumns && styles.table}>
                  {isLarge ? <SeatGrid /> : <SeatStrip />}
                  {hasColumns && <HostButtons />}
                </View>
                <LobbyChat isPanel={isLarge}>{!hasColumns && <HostButtons />}</LobbyChat>
              </View>
            </KeyboardAvoidingViewPadded>
          </LoadState>
        </Screen>
      </DrawerLayout>
    </ThemeProvider>
  )
}

/**
 * A minimum of 0 lets flex children shrink below their content, so long content such as the chat
 * can scroll inside its area instead of stretching the page.
 */
const styles = StyleSheet.create({
  fill: {flex: 1, minHeight: 0},
  columns: {flexDirection: 'row'},
  roomy: {gap: 20, padding: 20},
  table: {flex: 1.2, minWidth: 0, justifyContent: 'space-between', gap: 8},
})
