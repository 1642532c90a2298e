import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {pill} from '~/game/over/Stage'
import {useIsLate} from '~/ui/useIsLate'
import {awaitsDoubleXp} from '~/game/state/queries/after'
import {ThemedText} from '~/ui/Text'

/** In place of the button while the connection is lost. A short interruption goes without a word. */
export const PendingDoubleXp = () => useQuery(awaitsDoubleXp) && <Notice />

const LATE_AFTER_MS = 1000
function Notice() {
  const isLate = useIsLate(LATE_AFTER_MS)
  return (
    isLate && (
      <View style={pill}>
        <ThemedText variant="small" style={styles.text} aria-live="polite">
          {strings.rewards_double_xp_pending}
        </ThemedText>
      </View>
    )
  )
}
const styles = StyleSheet.create({text: {color: 'white', textAlign: 'center'}})
