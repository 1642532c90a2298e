/*
 * Shows the lobby's buttons for inviting and starting, or a note in their place while a game
 * starts. What appears follows from queries on the game state; the one piece of local state is a
 * short lock after the start button was pressed. Host and guest share the component: the start
 * button is for the host, and the guest reads the host's name instead.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {send} from '~/game/send'
import {KEY_HOST_PLAYER_ID} from '~/game/state/lobby'
import {selfIsHost} from '~/game/state/queries/ownPlayer'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {gameIsStarting, gameStatusIsLobbyOrIntro, isCustomGame} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {introIds} from '~/intros/ids'
import {introWasVisited} from '~/intros/state'
import {publishGame, showInviteDialog} from '~/lobby/operations'
import {canInvite, everyoneCanInvite, missingPlayerCount} from '~/lobby/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'

/** After this the buttons come back, in case the game did not start. */
const START_LOCK_MS = 4000
/**
 * Undefined while the host is not among the players and spectators; the note about waiting is then
 * left out.
 */
const hostName: Query<string | undefined> = state =>
  playerAndSpecsAsObject(state)[KEY_HOST_PLAYER_ID(state) ?? '']?.username

/**
 * The polite live region lets screen readers announce a changed text without interrupting what
 * they are reading.
 */
const Note = ({text}: {readonly text: string}) => (
  <ThemedText variant="small" aria-live="polite" style={styles.note}>
    {text}
  </ThemedText>
)

/** Inviting and starting. A guest is told whom everybody waits for. */
export function HostButtons() {
  const dispatch = useDispatch()
  // Set from what `publishGame` returns, so a false result leaves the buttons usable at once.
  const [startGamePressed, setStartGamePressed] = useState(false)
  const isHost = useQuery(selfIsHost)
  const isCustom = useQuery(isCustomGame)
  const isWaiting = useQuery(gameStatusIsLobbyOrIntro)
  const isStarting = useQuery(gameIsStarting)
  const hasSettings = useQuery(state => !!KEY_GAME_SETTINGS(state))
  const mayInvite = useQuery(canInvite)
  // The toggle sends the opposite of this value and keeps nothing locally, so its title changes
  // only when the state does.
  const everyoneMay = useQuery(everyoneCanInvite)
  const missing = useQuery(missingPlayerCount)
  const host = useQuery(hostName)
  const hasInvitedBefore = useQuery(introWasVisited(introIds.INVITE_FRIEND_TO_GAME))
  // Runs only while locked. The cleanup stops the timer when the lock ends or the component goes
  // away, so no late timer touches a newer lock.
  useEffect(() => {
    if (!startGamePressed) return
    const timer = setTimeout(() => setStartGamePressed(false), START_LOCK_MS)
    return () => clearTimeout(timer)
  }, [startGamePressed])

  // Both early returns must stay below the hooks, which have to run in the same order at every
  // render. This one comes first, so the note also stands when the game has already left the
  // waiting state.
  if (startGamePressed || isStarting) return <Note text={strings.lobby_start_starting} />
  if (!isWaiting || !hasSettings) return null
  // With 3 players missing, the start button names that number, is unfilled and disabled; with 0
  // it reads as the plain start. In a custom game the host gets neither the switch for who may
  // invite nor the note about others joining.
  return (
    <View style={styles.buttons}>
      <View style={styles.row}>
        {mayInvite && (
          <MainButton
            title={strings.common_invite}
            icon={{name: 'user-plus'}}
            isAccent={!isCustom}
            showHint={!hasInvitedBefore}
            style={styles.grows}
            onPress={() => dispatch(showInviteDialog())}
          />
        )}
        {isHost && !isCustom && (
          <MainButton
            title={everyoneMay ? strings.friends_everyone_can_invite_disable : strings.friends_everyone_can_invite}
            style={styles.grows}
            onPress={() => send('friends-game-allow-others-to-invite', {allow: !everyoneMay})}
          />
        )}
      </View>
      {isHost && (
        <MainButton
          title={
            missing
              ? strings.formatString(strings.lobby_start_more_players_required, missing)
              : strings.lobby_start_game
          }
          isFilled={!missing}
          disabled={missing > 0}
          onPress={() => setStartGamePressed(dispatch(publishGame()))}
        />
      )}
      {isHost && !isCustom && <Note text={strings.lobby_others_will_join} />}
      {!isHost && !!host && <Note text={strings.formatString(strings.lobby_waiting_for_host, host)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: {gap: 8, paddingHorizontal: 10, paddingVertical: 4},
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  grows: {flexGrow: 1},
  note: {textAlign: 'center', paddingVertical: 2},
})
