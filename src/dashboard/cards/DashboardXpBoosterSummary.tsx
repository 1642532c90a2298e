/*
 * Shows a card with the running booster's icon and a countdown, and renders nothing unless the
 * feature flag is on and a booster with an end time is still running.
 */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {DashboardSummaryCard, summaryCardStyles as styles} from '~/dashboard/components/DashboardSummaryCard'
import {runningXpBooster} from '~/inventory/state/inventory'
import {featureFlag} from '~/settings/featureFlags/state'
import {useHasPassed} from '~/ui/indicators/clock'
import {TimerView} from '~/ui/indicators/TimerView'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

export function DashboardXpBoosterSummary() {
  const isEnabled = useQuery(featureFlag('xpBoostersActive'))
  const booster = useQuery(runningXpBooster)
  // Called before the early return, and with undefined when there is no booster, because React
  // needs the same hooks in every render.
  const hasEnded = useHasPassed(booster?.endTimeStamp)
  // A missing end time also hides the card.
  if (!isEnabled || !booster?.endTimeStamp || hasEnded) return null
  return (
    <DashboardSummaryCard>
      <View style={[styles.content, styles.row]}>
        <Picture source={booster.iconSource()} size={46} />
        <View style={styles.facts}>
          <ThemedText variant="heading">{strings.xp_booster_active}</ThemedText>
          <TimerView endDate={booster.endTimeStamp} />
        </View>
      </View>
    </DashboardSummaryCard>
  )
}
