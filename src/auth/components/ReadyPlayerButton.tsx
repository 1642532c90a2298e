/*
 * Asks the server once per mount for a player that is ready to use, and draws buttons for it above
 * an "or" divider. Until an answer with a username arrives nothing is drawn, divider included, so
 * a parent can place this without a condition. The parent does the signing in: it learns through
 * onPress whether the ordinary player (false) or the veteran (true) was chosen.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {authApi} from '~/auth/api'
import type {ReadyPlayer} from '~/auth/records/account'
import {sendUntilAnswered} from '~/base/resend'
import {strings} from '~/base/texts/strings'
import {ThemedDivider} from '~/ui/layout/Divider'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'

/** One tap into the game, where the server has somebody to try it with. Elsewhere there is nothing to see. */
export function ReadyPlayerButton({onPress}: {onPress: (isVeteran: boolean) => unknown}) {
  const [player, setPlayer] = useState<ReadyPlayer>()
  useEffect(() => {
    // Cleared by the cleanup below, so an answer that comes after unmounting is dropped.
    let shown = true
    // A failure is swallowed on purpose: the buttons are an extra, and their absence is the whole
    // effect.
    sendUntilAnswered(() => authApi.getReadyPlayer()).then(
      found => {
        if (shown && found?.username) setPlayer(found)
      },
      () => {},
    )
    return () => {
      shown = false
    }
  }, [])
  // The !! matters for the veteran: an empty string would otherwise be rendered itself, and React
  // Native does not accept bare text inside a View.
  return (
    player && (
      <>
        <View style={styles.ready}>
          <MainButton
            large
            isFilled
            title={strings.formatString(strings.gate_ready_player, player.username)}
            icon={{name: 'paw'}}
            onPress={() => onPress(false)}
            style={styles.button}
          />
          <ThemedText variant="small" secondary style={styles.hint}>
            {strings.gate_ready_player_hint}
          </ThemedText>
          {!!player.veteran && (
            <MainButton
              medium
              noBorder
              isAccent
              title={strings.formatString(strings.gate_veteran, player.veteran)}
              onPress={() => onPress(true)}
              style={styles.button}
            />
          )}
        </View>
        <View style={styles.or}>
          <ThemedDivider style={styles.line} />
          <ThemedText variant="small" secondary>
            {strings.gate_or}
          </ThemedText>
          <ThemedDivider style={styles.line} />
        </View>
      </>
    )
  )
}

const styles = StyleSheet.create({
  ready: {gap: 2},
  button: {maxWidth: 'auto' as never},
  hint: {textAlign: 'center'},
  or: {flexDirection: 'row', alignItems: 'center', gap: 10},
  line: {flex: 1, width: 'auto'},
})
