/*
 * Shows how many votes the start of the game still needs and lets the player give or take back
 * one. The voting comes from the store and a press only sends a message, so nothing here changes
 * until the store does. Spectators see the same count but get no button to vote.
 */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {send} from '~/game/send'
import {KEY_START_GAME_VOTING} from '~/game/state/lobby'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {connectedPlayersAsArray} from '~/game/state/queries/people'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useCloseDialog} from '~/ui/dialog/context'
import {useTheme} from '~/ui/theme'

/** Stays open after a vote: the count and the button follow what the server says. */
export function StartGameVotingModal() {
  const close = useCloseDialog()
  const {look} = useTheme()
  const voting = useQuery(KEY_START_GAME_VOTING)
  const isSpectator = useQuery(selfIsSpectator)
  const own = useQuery(ownPlayerId)
  // Compares the connected players with the least number for a game. The hint about it shows only
  // when no votes are missing, as the one thing still in the way.
  const isShort = useQuery(state => connectedPlayersAsArray(state).length < config.minPlayerCount)
  // Stands below the hooks, which have to run on every render, also when there is no voting.
  if (!voting) return null
  const {needed, votes} = voting
  // Votes can exceed what is needed: with 2 needed and 3 votes this is 0, not -1, and the row
  // below draws 3 sockets, all filled.
  const remaining = Math.max(0, needed - votes.length)
  // Without an own id nobody counts as having voted, and the button offers a vote.
  const hasVoted = own !== undefined && votes.includes(own)
  return (
    <Dialog
      title={strings.vote_to_start}
      maxWidth={420}
      scrollDisabled
      doNotHideOnBtnTouch
      positiveBtnText={isSpectator ? undefined : hasVoted ? strings.vote_to_start_remove_vote : strings.vote_to_start}
      handlePositive={() => {
        // The same message gives a vote and takes it back; only the text of the button differs.
        send('vote-to-start-game')
      }}
      negativeBtnText={isSpectator ? strings.common_ok : strings.common_close}
      handleNegative={close}
    >
      <View style={styles.body}>
        <ThemedText style={styles.text}>{strings.vote_to_start_info}</ThemedText>
        <View style={styles.votes} aria-hidden>
          {Array.from({length: Math.max(needed, votes.length)}, (_, i) => (
            <View key={i} style={[styles.socket, {backgroundColor: look.well}]}>
              <Picture name="icon_hero" size={32} style={i >= votes.length && styles.missing} />
            </View>
          ))}
        </View>
        <ThemedText variant="heading" aria-live="polite" style={styles.text}>
          {strings.formatString(strings.vote_to_start_required, remaining)}
        </ThemedText>
        {!remaining && isShort && (
          <ThemedText accent style={styles.text}>
            {strings.formatString(strings.vote_to_start_min_player, config.minPlayerCount)}
          </ThemedText>
        )}
      </View>
    </Dialog>
  )
}
/**
 * The pictures from votes.length on are faded: with 1 vote of 2 the first is full and the second
 * pale.
 */
const styles = StyleSheet.create({
  body: {gap: 12, alignItems: 'center'},
  text: {textAlign: 'center', lineHeight: 21},
  votes: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8},
  socket: {padding: 8, borderRadius: 24},
  missing: {opacity: 0.3},
})
