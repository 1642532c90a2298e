import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import type {BattlePassAndSeason} from '~/core/records/answers'
import {loadInventory} from '~/inventory/operations/inventory'
import {battlePassApi} from '~/shop/battlePass/api'
import {
  battlePassSeasonSet,
  battlePassSet,
  coinShopRewardSet,
  coinShopSet,
  KEY_BATTLE_PASS,
  KEY_BATTLE_PASS_SEASON,
  setNewBattlePassReward,
} from '~/shop/battlePass/state'

/** Nothing when it could not be loaded. */
export const getCurrentBattlePassAndSeason =
  (): Operation<Promise<BattlePassAndSeason | undefined>> => async dispatch => {
    let answer: BattlePassAndSeason | undefined
    await succeeds(async () => {
      answer = await forAccount(battlePassApi.getCurrentBattlePassAndSeason())
      const {battlePassSeason, battlePass} = answer
      dispatch(battlePassSeasonSet({battlePassSeason}))
      dispatch(battlePassSet({battlePass}))
    })
    return answer
  }

/** Resolves to whether the player has the pass. */
export const claimCurrentBattlePassWithGold = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const isAnswered = await succeeds(async () =>
    dispatch(battlePassSet({battlePass: await forAccount(battlePassApi.claimCurrentBattlePassWithGold())})),
  )
  // It may be only the answer that was lost.
  if (!isAnswered) await dispatch(getCurrentBattlePassAndSeason())
  const isClaimed = !!KEY_BATTLE_PASS(getState())?.claimed
  if (isClaimed) await Promise.all([succeeds(() => dispatch(getAndSetPlayer(true))), dispatch(loadInventory())])
  return isClaimed
}

/** The next reward of the pass, before its experience is reached. */
export const claimBattlePassRewardWithGoldOrGems =
  (withGems: boolean): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      const battlePass = await forAccount(
        withGems ? battlePassApi.claimBattlePassRewardWithGems() : battlePassApi.claimBattlePassRewardWithGold(),
      )
      dispatch(battlePassSet({battlePass}))
      const season = KEY_BATTLE_PASS_SEASON(getState())
      if (season) dispatch(setNewBattlePassReward(battlePass.getLastClaimedReward(season)))
      void dispatch(loadInventory())
    })

export const getBattlePassCoinShop = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(coinShopSet({shop: await forAccount(battlePassApi.getBattlePassCoinShop())}))
  })

/** Fails when the reward could not be had. */
export const claimBattlePassCoinShopReward =
  (rewardId: string): Operation<Promise<void>> =>
  async dispatch => {
    const shop = await forAccount(battlePassApi.claimBattlePassCoinShopReward({rewardId}))
    dispatch(coinShopSet({shop}))
    await dispatch(loadInventory())
    // The coins that are left.
    await dispatch(getCurrentBattlePassAndSeason())
    dispatch(coinShopRewardSet({reward: shop.rewards.find(({id}) => id === rewardId)}))
  }
