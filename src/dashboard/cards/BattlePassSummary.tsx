/*
 * Shows the state of the battle pass as a card on the dashboard. Season, pass and level come from
 * the store, and without any one of them the card is left out. An unclaimed pass gets a line
 * saying that it is available; a claimed one gets the reward reached and a bar towards the next. A
 * press opens the battle pass dialog unless the card is disabled.
 */
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {MODAL_BATTLE_PASS} from '~/shop/dialogIds'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {playerHasLevelForBattlePass} from '~/core/state/ownPlayer'
import {DashboardSummaryCard, summaryCardStyles as styles} from '~/dashboard/components/DashboardSummaryCard'
import {KEY_BATTLE_PASS_SEASON, KEY_BATTLE_PASS} from '~/shop/battlePass/state'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

export function BattlePassSummary({disabled}: {readonly disabled?: boolean}) {
  const dispatch = useDispatch()
  const season = useQuery(KEY_BATTLE_PASS_SEASON)
  const pass = useQuery(KEY_BATTLE_PASS)
  const hasLevel = useQuery(playerHasLevelForBattlePass)
  // Narrows season and pass for the code below, so that neither needs a check again.
  if (!season || !pass || !hasLevel) return null

  const rewardNumber = pass.getCurrentRewardNumber(season)
  // The season number counts from zero and is raised by one for display, so 4 is shown as 5. The
  // default of 1 keeps the remainder below from dividing by undefined.
  const {xpPerReward = 1, number = 0, rewards} = season
  // Stays undefined for a claimed pass without a reward yet, and the line is then left out. With
  // xpPerReward 100 and 250 XP the bar shows 50 of 100; once the reward number reaches the length
  // of the list it is drawn full, where the remainder would let it fall back.
  let status: string | undefined
  if (!pass.claimed) status = strings.dashboard_web_battle_pass_available
  else if (rewardNumber > 0) status = strings.formatString(strings.battle_pass_reward, rewardNumber)
  // Not passed on when the card is disabled, so the card then has no press handler at all.
  const open = () => dispatch(showModal(MODAL_BATTLE_PASS, {}))
  return (
    <DashboardSummaryCard onPress={disabled ? undefined : open}>
      <View style={[styles.content, styles.row]}>
        <Picture source={season.iconImageSource} size={46} />
        <View style={styles.facts}>
          <View style={styles.line}>
            <ThemedText variant="heading" style={styles.title}>
              {strings.common_battle_pass}
            </ThemedText>
            <ThemedText variant="small" secondary>
              {strings.formatString(strings.ranked_games_info_title, number + 1)}
            </ThemedText>
          </View>
          {!!status && <ThemedText variant="small">{status}</ThemedText>}
          {pass.claimed && (
            <XPBarSimple
              showXPText
              currentXP={rewardNumber >= rewards.length ? xpPerReward : pass.xp % xpPerReward}
              endXP={xpPerReward}
            />
          )}
        </View>
      </View>
    </DashboardSummaryCard>
  )
}
