/*
 * Shows how many daily shuffles remain, with a button that turns selection mode on or off. It
 * swaps nothing itself: the mode is a flag in the store, which the group's cells read to offer
 * their own shuffle buttons, so the actual swap starts from a cell.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {KEY_CHALLENGES, KEY_SHUFFLE_DAILY_SELECTION_ACTIVE, toggleShuffleDailySelection} from '~/challenges/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

export function ShuffleChallengeButton() {
  const dispatch = useDispatch()
  const remaining = useQuery(state => KEY_CHALLENGES(state)?.dailyChallengeShufflesRemaining)
  const isSelecting = useQuery(KEY_SHUFFLE_DAILY_SELECTION_ACTIVE)
  // Without one that is still open there is nothing to choose.
  const hasOpen = useQuery(
    state => !!KEY_CHALLENGES(state)?.dailyChallengeProgresses.some(({isCompleted}) => !isCompleted),
  )
  // Covers both no shuffles left and challenges not loaded yet. It has to stay below the hooks,
  // which React requires to run in the same order on each render.
  if (!remaining) return null
  return (
    <View style={styles.row}>
      <Picture name="daily_challenge_shuffle_voucher" size={44} />
      <ThemedText style={styles.text}>{`${strings.daily_challenges_reroll} ${amountText(remaining)}`}</ThemedText>
      <MainButton
        medium
        disabled={!hasOpen}
        title={isSelecting ? strings.common_cancel : strings.common_use}
        onPress={() => void dispatch(toggleShuffleDailySelection())}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 10, paddingStart: 12},
  text: {flex: 1, fontWeight: '700', textAlign: 'center'},
})
