/** Below the lobby's chat: the host's button, and what keeps the game from starting. */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_GAME_SERVER_RESTARTING} from '~/game/dialogIds'
import {send} from '~/game/send'
import {selfIsHost} from '~/game/state/queries/ownPlayer'
import {playersPresent} from '~/game/state/queries/people'
import {gameIsRunning, gameIsStarting, gameStatusIsLobby} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_CONNECTED, KEY_SERVER_IS_RESTARTING} from '~/game/state/status'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'
import {useIsLate} from '~/ui/useIsLate'

/**
 * How long the first connection may take before the notice appears.
 */
const LATE_AFTER_MS = 2000
/**
 * How long the start button stays disabled after a request went out, unless the connection changes
 * sooner.
 */
const STARTING_MS = 4000

/** True when the first connection takes its time. One that is lost later is told elsewhere. */
export function useNoServerResponse() {
  const connected = useQuery(KEY_CONNECTED)
  // Starts from the present state, so a view that is mounted while connected does not show the
  // notice, even if the connection drops before the delay is over.
  const [hadOne, setHadOne] = useState(connected)
  const isLate = useIsLate(LATE_AFTER_MS)
  // Sets state while rendering, which is allowed only because the condition turns false at once;
  // without the check on hadOne it would render forever. It is not set back, which is what keeps
  // later losses out of the result.
  if (connected && !hadOne) setHadOne(true)
  return isLate && !hadOne
}

export function LobbyNotices() {
  const dispatch = useDispatch()
  const connected = useQuery(KEY_CONNECTED)
  const isRestarting = useQuery(KEY_SERVER_IS_RESTARTING)
  const noServerResponse = useNoServerResponse()
  const isStarting = useQuery(gameIsStarting)
  const isRunning = useQuery(gameIsRunning)
  const isOver = !!useQuery(KEY_GAME_RESULT)
  const count = useQuery(playersPresent)
  const isLobby = useQuery(gameStatusIsLobby)
  // The query stands on the left so that the hook runs on each render; behind isLobby it would be
  // skipped outside the lobby and upset the order of hooks.
  const isHost = useQuery(selfIsHost) && isLobby
  const [wasPressed, setPressed] = useState(false)
  const isTestBuild = config.enableEarlyBirdBuild
  // With a minimum of 5 and 3 players present, 2 are missing; with 7 present the difference of -2
  // becomes 0. A test build counts nobody as missing.
  const missing = isTestBuild ? 0 : Math.max(0, config.minPlayerCount - count)
  // A request that was lost or refused must not keep the host from trying again.
  useEffect(() => {
    if (!wasPressed) return
    const timer = setTimeout(() => setPressed(false), STARTING_MS)
    // Runs when the connection changes as well as on unmounting, so a host who reconnects can
    // press again at once and need not wait for the timer.
    return () => {
      clearTimeout(timer)
      setPressed(false)
    }
  }, [wasPressed, connected])

  const start = (command: 'start-game-by-host' | 'admin-start-game') => () => {
    // The button is disabled only when send reports success; otherwise it can be pressed again
    // straight away.
    if (send(command)) setPressed(true)
  }
  // Holds for both start buttons. While the server restarts they give way to the button that
  // explains it.
  const canStart = !isOver && !isRestarting && !isStarting
  const restarting = MODAL_GAME_SERVER_RESTARTING
  const explain = () => dispatch(showModal(restarting))
  // A press comes before the count: if somebody leaves just after it, the button still says that
  // the game is starting.
  const title = wasPressed
    ? strings.lobby_start_starting
    : missing
      ? strings.formatString(strings.lobby_start_more_players_required, missing)
      : strings.lobby_start_game
  return (
    <View style={styles.notices}>
      {isHost && canStart && (
        <MainButton title={title} isFilled disabled={wasPressed || missing > 0} onPress={start('start-game-by-host')} />
      )}
      {isTestBuild && canStart && !isRunning && (
        <MainButton title={strings.lobby_start_game} onPress={start('admin-start-game')} />
      )}
      {isRestarting && <MainButton title={strings.server_restarting_click_me} isAccent onPress={explain} />}
      {noServerResponse && (
        <ThemedText secondary aria-live="polite" style={styles.notice}>
          {strings.lobby_waiting_for_server}
        </ThemedText>
      )}
    </View>
  )
}
const styles = StyleSheet.create({
  notices: {gap: 8},
  notice: {textAlign: 'center', paddingVertical: 4},
})
