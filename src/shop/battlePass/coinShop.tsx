/*
 * Draws the battle pass coin shop and the dialog that confirms a single exchange in it. The list
 * reads the shop from the store, and tapping an unclaimed reward opens the confirmation with that
 * reward as its dialog data. Confirming dispatches the claim and hands over the dialog's close
 * function as the callback. Both dialogs query the coin balance themselves, so neither passes it
 * to the other.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {asPreview, RewardCell} from '~/core/components/RewardCell'
import {RewardPicture, useShownReward} from '~/core/components/RewardPicture'
import {claimBattlePassCoinShopReward, coinCost} from '~/shop/battlePass/operations'
import {KEY_COIN_SHOP} from '~/shop/battlePass/state'
import {MODAL_BATTLE_PASS_COIN_SHOP_REWARD_CLAIM_CONFIRMATION as CONFIRMATION} from '~/shop/dialogIds'
import {OfferDialog} from '~/shop/purchase/OfferDialog'
import {Price} from '~/shop/purchase/Price'
import {currencies} from '~/shop/purchase/state'
import type {BattlePassPlayerCoinShopReward as Reward} from '~/shop/records/battlePass'
import {Shelf} from '~/shop/screen/cells'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TimerView} from '~/ui/indicators/TimerView'
import {ThemedText} from '~/ui/Text'

function OwnCoins() {
  const coins = useQuery(currencies.battlePassCoins.balance)
  return (
    <ThemedText style={styles.coins}>
      {strings.formatString(strings.common_you_have_battle_pass_coins_amount, coins)}
    </ThemedText>
  )
}

function BattlePassCoinShopRewardCell({reward}: {reward: Reward}) {
  const dispatch = useDispatch()
  // A claimed reward stays in the list with a check but loses both its press handler and its
  // price, so the confirmation cannot be opened for it from here.
  const {claimed} = reward
  return (
    <RewardCell
      reward={reward}
      badge={claimed ? 'check' : undefined}
      onPress={claimed ? undefined : () => dispatch(showModal(CONFIRMATION, {reward}))}
    >
      {!claimed && <Price {...coinCost(reward)} size={13} />}
    </RewardCell>
  )
}

export function BattlePassCoinShopRewardsModal() {
  const shop = useQuery(KEY_COIN_SHOP)
  // With no shop in the store nothing is drawn, so the end time and the rewards can be read below
  // without further checks.
  if (!shop) return null
  return (
    <Dialog title={strings.battle_pass_coin_shop} positiveBtnText={strings.common_ok}>
      <View style={styles.centred}>
        <TimerView
          endDate={shop.getEndTimeAsDate()}
          formatString={time => strings.formatString(strings.battle_pass_coin_shop_new_rewards_timer, time)}
        />
        <OwnCoins />
      </View>
      <Shelf columns={3}>
        {shop.rewards.map(reward => (
          <BattlePassCoinShopRewardCell key={reward.id} reward={reward} />
        ))}
      </Shelf>
    </Dialog>
  )
}

export function BattlePassCoinShopRewardClaimConfirmationModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // The reward is the one passed along by the tapped cell, not the result of a new query of the
  // shop.
  const {reward} = useDialogData(CONFIRMATION)
  const {title} = useShownReward(asPreview(reward))
  // The amount stands before the title only above one: an amount of 5 gives amountText(5) and the
  // title, an amount of 1 the title alone.
  return (
    <OfferDialog
      title={reward.amount > 1 ? `${amountText(reward.amount)} ${title}` : title}
      maxWidth={420}
      cost={coinCost(reward)}
      onBuy={() => dispatch(claimBattlePassCoinShopReward(reward, close))}
    >
      <View style={styles.centred}>
        <RewardPicture reward={asPreview(reward)} size={140} />
        <OwnCoins />
      </View>
    </OfferDialog>
  )
}

const styles = StyleSheet.create({
  centred: {alignItems: 'center', gap: 4, marginBottom: 10},
  coins: {fontWeight: '800'},
})
