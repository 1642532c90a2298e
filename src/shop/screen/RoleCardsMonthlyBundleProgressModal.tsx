/*
 * Shows how far the monthly card bundle has come and counts down to the next claim. The stored
 * progress gives the day and the time, and a clock hook tells when that time has passed. From that
 * moment the component draws nothing and an effect closes the dialog.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MONTHLY_BUNDLE_DAYS} from '~/shop/records/monthlyBundle'
import {roleCardsMonthlyBundleProgress} from '~/shop/state/shop'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useHasPassed} from '~/ui/indicators/clock'
import {ProgressBar} from '~/ui/indicators/Progress'
import {TimerView} from '~/ui/indicators/TimerView'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Says when the next card is due, and closes at that time. */
export function RoleCardsMonthlyBundleProgressModal() {
  const close = useCloseDialog()
  // The record and its fields may be missing: the empty object lets the destructuring work, and
  // day and time become 0.
  const {currentDay = 0, nextClaimTime = 0} = useQuery(roleCardsMonthlyBundleProgress) ?? {}
  const isDue = useHasPassed(nextClaimTime)
  // Closing changes state outside this component, so it waits for an effect instead of happening
  // during the render.
  useEffect(() => {
    if (isDue) close()
  }, [isDue, close])
  // The effect runs only after the render, so this keeps a countdown that has run out off the
  // screen until then.
  if (isDue) return null
  const claimed = strings.formatString(strings.role_cards_monthly_bundle_description_1, currentDay, MONTHLY_BUNDLE_DAYS)
  return (
    <Dialog
      title={strings.purchase_role_cards_monthly_bundle_title}
      header={
        <View style={styles.stage}>
          <BackgroundTile />
          <Picture name="role_card_monthly_bundle" size={140} style={styles.cards} />
        </View>
      }
      positiveBtnText={strings.common_ok}
    >
      <View style={styles.lines}>
        <ThemedText>{claimed}</ThemedText>
        <ProgressBar value={currentDay} end={MONTHLY_BUNDLE_DAYS} label={claimed} />
        <TimerView
          endDate={nextClaimTime}
          formatString={time => strings.formatString(strings.role_cards_monthly_bundle_description_2, time)}
        />
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  stage: {alignItems: 'center', padding: 28},
  cards: {position: 'relative'},
  lines: {alignItems: 'center', gap: 10},
})
