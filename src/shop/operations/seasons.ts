/** The battle pass, honor, daily rewards and the letter at Christmas. */
import type {Dispatch, Operation} from '~/base/store'
import {reloadRoleCards} from '~/rolecards/operations/reload'
import {ApiClient} from '~/core/api/client'
import {forAccount, succeeds} from '~/base/answers'
import {loadInventory} from '~/inventory/operations/inventory'
import {getAndSetPlayer} from '~/core/operations/player'
import {
  battlePassSeasonSet,
  battlePassSet,
  coinShopRewardSet,
  coinShopSet,
  dailyRewardsSet,
  honorRewardsSet,
  honorSeasonSet,
  santaSet,
  seasonSelectors,
  setNewBattlePassReward,
} from '~/shop/state/seasons'
import {showReward} from '~/shop/rewards/state'
import type {DailyRewardsClaimable} from '~/core/records/dailyRewards'
import type {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import type {BattlePassAndSeason} from '~/core/records/answers'

/** Nothing when it could not be loaded. */
export const getCurrentBattlePassAndSeason =
  (): Operation<Promise<BattlePassAndSeason | undefined>> => async dispatch => {
    // Kept outside the callback because `succeeds` passes on no more than whether it worked. It
    // stays undefined when the request fails.
    let answer: BattlePassAndSeason | undefined
    await succeeds(async () => {
      answer = await forAccount(ApiClient.getCurrentBattlePassAndSeason())
      const {battlePassSeason, battlePass} = answer
      // Season and pass come from one answer and are stored together, so that the pass is not
      // measured against another season.
      dispatch(battlePassSeasonSet({battlePassSeason}))
      dispatch(battlePassSet({battlePass}))
    })
    return answer
  }

export const claimCurrentBattlePassWithGold = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    // The pass is stored first, then player and inventory are awaited, so whoever awaits this
    // operation finds gold and belongings reloaded.
    dispatch(battlePassSet({battlePass: await forAccount(ApiClient.claimCurrentBattlePassWithGold())}))
    await dispatch(getAndSetPlayer(true))
    await dispatch(loadInventory())
  })

/** The next reward of the pass, before its experience is reached. */
export const claimBattlePassRewardWithGoldOrGems =
  (withGems: boolean): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      // Both ways of paying answer with the updated pass, so the steps below are the same for gold
      // and gems.
      const battlePass = await forAccount(
        withGems ? ApiClient.claimBattlePassRewardWithGems() : ApiClient.claimBattlePassRewardWithGold(),
      )
      dispatch(battlePassSet({battlePass}))
      // The answer holds the pass alone; the season comes from the state. If none is loaded, the
      // claim still counts but no new reward is announced.
      const season = seasonSelectors.currentBattlePassSeason(getState())
      if (season) dispatch(setNewBattlePassReward(battlePass.getLastClaimedReward(season)))
      // Not awaited: the reward can be shown at once, and the inventory follows in the background.
      void dispatch(loadInventory())
    })

export const getBattlePassCoinShop = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(coinShopSet({shop: await forAccount(ApiClient.getBattlePassCoinShop())}))
  })

/** Fails when the reward could not be had. */
export const claimBattlePassCoinShopReward =
  (rewardId: string): Operation<Promise<void>> =>
  async dispatch => {
    // There is no `succeeds` around this, so a refused claim rejects the promise and none of the
    // steps below run.
    const shop = await forAccount(ApiClient.claimBattlePassCoinShopReward({rewardId}))
    dispatch(coinShopSet({shop}))
    await dispatch(loadInventory())
    // The coins that are left.
    await dispatch(getCurrentBattlePassAndSeason())
    // Set last, when inventory and coins are up to date. The reward is looked up in the shop just
    // received and is undefined if its id is not there.
    dispatch(coinShopRewardSet({reward: shop.rewards.find(({id}) => id === rewardId)}))
  }

export const getCurrentHonorProgressAndSeason = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(honorSeasonSet({season: await forAccount(ApiClient.getCurrentHonorSeason())}))
  })
export const getClaimableHonorRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(honorRewardsSet({rewards: await forAccount(ApiClient.getClaimableHonorRewards())}))
  })
export const claimHonorRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    await forAccount(ApiClient.claimHonorRewards())
    // The claim takes all rewards at once, so the list is cleared here without asking the server
    // again.
    dispatch(honorRewardsSet({}))
    await dispatch(getCurrentHonorProgressAndSeason())
    // The player is reloaded in the background. It has its own `succeeds`, so that a failure there
    // neither turns the claim into a failed one nor goes unhandled.
    void succeeds(() => dispatch(getAndSetPlayer(true)))
    void dispatch(loadInventory())
  })

/**
 * Loading, claiming and the veteran badge all answer with the same record, which replaces the one
 * in the state. The request is already on its way when it is passed in; when it fails the state
 * stays as it was.
 */
const daily = (dispatch: Dispatch, answer: Promise<DailyRewardsClaimable>) =>
  succeeds(async () => {
    dispatch(dailyRewardsSet({dailyRewards: await forAccount(answer)}))
  })
export const getDailyRewards = (): Operation<Promise<boolean>> => dispatch =>
  daily(dispatch, ApiClient.getDailyRewards())
export const claimDailyReward = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  // A failed claim ends here, because the state would still hold the reward of an earlier answer.
  if (!(await daily(dispatch, ApiClient.claimDailyReward()))) return false
  // Must be read after `daily`, which has just stored the answer containing it.
  const reward = seasonSelectors.dailyRewardsClaimable(getState())?.claimed
  // The cards are reloaded before the reward is shown, so that the new card is known by then.
  if (reward?.ownedRoleCardId) await dispatch(reloadRoleCards())
  if (reward) dispatch(showReward({reward, banner: 'reward_new'}))
  // The claim has succeeded even if the answer names no reward; there is just nothing to show.
  return true
}
/**
 * Returns whether it worked, and shows no reward itself.
 */
export const claimVeteranBadge =
  (veteranBadgeId: string): Operation<Promise<boolean>> =>
  dispatch =>
    daily(dispatch, ApiClient.claimVeteranBadge({veteranBadgeId}))

/**
 * The counterpart of `daily` for the letter: asking and claiming both replace the stored record
 * with the answer.
 */
const santa = (dispatch: Dispatch, answer: Promise<SantaLetterAndGiftResponse>) =>
  succeeds(async () => {
    dispatch(santaSet({santa: await forAccount(answer)}))
  })
export const getSantaInfo = (): Operation<Promise<boolean>> => dispatch => santa(dispatch, ApiClient.getSantaInfo())
export const claimSantaGift = (): Operation<Promise<boolean>> => dispatch => santa(dispatch, ApiClient.claimSantaGift())
