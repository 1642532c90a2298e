import {forAccount, succeeds} from '~/base/answers'
import type {Operation, Query} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import type {BattlePassAndSeason} from '~/core/records/answers'
import {loadInventory} from '~/inventory/operations/inventory'
import {battlePassApi} from '~/shop/battlePass/api'
import {
  battlePassSeasonSet,
  battlePassSet,
  coinShopRewardSet,
  coinShopSet,
  KEY_COIN_SHOP,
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

const reachedTier: Query<number> = state => {
  const season = KEY_BATTLE_PASS_SEASON(state)
  return (season && KEY_BATTLE_PASS(state)?.getCurrentRewardNumber(season)) ?? 0
}

/** The next reward of the pass, before its experience is reached. */
export const claimBattlePassRewardWithGoldOrGems =
  (withGems: boolean): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const tierBefore = reachedTier(getState())
    const {claimBattlePassRewardWithGems, claimBattlePassRewardWithGold} = battlePassApi
    const request = withGems ? claimBattlePassRewardWithGems : claimBattlePassRewardWithGold
    const isAnswered = await succeeds(async () => dispatch(battlePassSet({battlePass: await forAccount(request())})))
    // It may be only the answer that was lost.
    if (!isAnswered) await dispatch(getCurrentBattlePassAndSeason())
    if (!isAnswered && reachedTier(getState()) <= tierBefore) return false
    const season = KEY_BATTLE_PASS_SEASON(getState())
    if (season) dispatch(setNewBattlePassReward(KEY_BATTLE_PASS(getState())?.getLastClaimedReward(season)))
    void dispatch(loadInventory())
    return true
  }

export const getBattlePassCoinShop = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(coinShopSet({shop: await forAccount(battlePassApi.getBattlePassCoinShop())}))
  })

/** Fails when the reward could not be had. */
export const claimBattlePassCoinShopReward =
  (rewardId: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const findReward = () => KEY_COIN_SHOP(getState())?.rewards.find(({id}) => id === rewardId)
    try {
      dispatch(coinShopSet({shop: await forAccount(battlePassApi.claimBattlePassCoinShopReward({rewardId}))}))
    } catch (error) {
      // It may be only the answer that was lost.
      await dispatch(getBattlePassCoinShop())
      if (!findReward()?.claimed) throw error
    }
    await dispatch(loadInventory())
    // The coins that are left.
    await dispatch(getCurrentBattlePassAndSeason())
    dispatch(coinShopRewardSet({reward: findReward()}))
  }
