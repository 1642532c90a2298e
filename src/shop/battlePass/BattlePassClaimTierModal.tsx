/*
 * Offers the next reward of the pass for gold or gems. Season and pass come from the store,
 * `tierPrices` turns the season into at most two prices, and a press dispatches the claim behind a
 * spinner. Without a season, a pass or a next reward nothing is drawn.
 */
import {StyleSheet, View} from 'react-native'
import {behindSpinner} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {BattlePassCell} from '~/shop/battlePass/BattlePassCell'
import {claimBattlePassRewardWithGoldOrGems} from '~/shop/battlePass/operations'
import {KEY_BATTLE_PASS_SEASON, KEY_BATTLE_PASS} from '~/shop/battlePass/state'
import {PriceButton} from '~/shop/purchase/Price'
import type {Cost} from '~/shop/purchase/state'
import type {BattlePassSeason} from '~/shop/records/battlePass'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

/**
 * Gold comes before gems, and each needs both a price other than zero and the season's consent.
 * Outside a running season the list is empty, so the dialog shows no price button.
 */
function tierPrices(season: BattlePassSeason) {
  const prices: Cost[] = []
  const {goldPricePerReward: gold, gemPricePerReward: gems} = season
  if (!season.seasonIsRunning()) return prices
  if (gold && season.skipWithGoldEnabled()) prices.push({price: gold, currency: 'gold'})
  if (gems && season.skipWithGemsEnabled()) prices.push({price: gems, currency: 'gems'})
  return prices
}

/** Sells the next tier ahead of its experience. */
export function BattlePassClaimTierModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const season = useQuery(KEY_BATTLE_PASS_SEASON)
  const battlePass = useQuery(KEY_BATTLE_PASS)
  // The operation receives `close` instead of the dialog closing on the press, so the offer is
  // still there while the claim is under way.
  const claim = (cost: Cost) => dispatch(behindSpinner(claimBattlePassRewardWithGoldOrGems(cost, close)))
  const reward = season && battlePass?.getNextClaimableReward(season)
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render.
  if (!season || !battlePass || !reward) return null

  // Needed only for the hint, which tells how many days before the end of the season gold will be
  // accepted, and which goes away once it is.
  const goldDays = season.numberOfDaysBeforeSeasonEndWhenSkipWithGoldBecomesAvailable()
  return (
    <Dialog
      title={strings.battle_pass_claim_reward}
      msg={strings.battle_pass_claim_reward_text}
      maxWidth={420}
      negativeBtnText={strings.common_cancel}
    >
      <View style={styles.cell}>
        <BattlePassCell idx={battlePass.getCurrentRewardNumber(season)} reward={reward} claimedBattlePass isNext />
      </View>
      <View style={styles.prices}>
        {tierPrices(season).map(cost => (
          <PriceButton key={cost.currency} {...cost} onPress={() => claim(cost)} style={styles.price} />
        ))}
      </View>
      {!season.skipWithGoldEnabled() && (
        <ThemedText variant="small" secondary style={styles.hint}>
          {strings.formatString(strings.battle_pass_gold_later, goldDays)}
        </ThemedText>
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  cell: {alignSelf: 'center', width: 120, marginVertical: 14},
  prices: {flexDirection: 'row', gap: 10},
  price: {flex: 1},
  hint: {marginTop: 10, textAlign: 'center'},
})
