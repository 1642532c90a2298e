/*
 * Holds the place of the rewards with a spinner and a waiting text, and after 8 seconds swaps them
 * for the text that the award is missing. It asks for nothing itself.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {pill} from '~/game/over/Stage'
import {useIsLate} from '~/ui/useIsLate'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'

const LATE_AFTER_MS = 8000
/** In place of the rewards. When they come, they take it. */
export function MissingAward() {
  // Both the spinner and the text hang on this one flag. The polite live region lets screen
  // readers speak the new text.
  const isLate = useIsLate(LATE_AFTER_MS)
  return (
    <View style={styles.place} aria-live="polite">
      <View style={[pill, styles.notice]}>
        {!isLate && <ThemedActivityIndicator accent />}
        <ThemedText style={styles.text}>
          {isLate ? strings.game_over_award_missing : strings.game_over_award_late}
        </ThemedText>
      </View>
    </View>
  )
}
const styles = StyleSheet.create({
  place: {flex: 2, alignItems: 'center', justifyContent: 'center'},
  notice: {alignItems: 'center', gap: 10, padding: 16, maxWidth: 340},
  text: {textAlign: 'center'},
})
