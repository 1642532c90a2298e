/*
 * Loads the battle pass, its season and the coin shop, and runs the purchases that change them.
 * Answers pass through one of two inOrder() instances, one for the pass with its season and one
 * for the shop, and then reach the store through the setters of the state module. Each purchase
 * gives `purchase` a request, a way to load the same data again, a check on the store's state that
 * tells whether it went through, and the steps to take when done.
 */
import {inOrder, succeeds} from '~/base/answers'
import type {Operation, Query} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import type {BattlePassAndSeason} from '~/core/records/answers'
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
import {purchase} from '~/shop/purchase/operations'
import type {Cost} from '~/shop/purchase/state'
import type {
  BattlePass,
  BattlePassPlayerCoinShop,
  BattlePassPlayerCoinShopReward,
  BattlePassSeason,
} from '~/shop/records/battlePass'

/**
 * Loads and purchases of the pass share this instance, because both write the pass. With an
 * instance each, their answers would not be ordered against each other.
 */
const newest = inOrder()
/** Nothing when it could not be loaded. */
export const getCurrentBattlePassAndSeason =
  (): Operation<Promise<BattlePassAndSeason | undefined>> => async dispatch => {
    // Stays undefined when the load fails. loadCoins depends on that, as it counts an undefined
    // result as a failure.
    let answer: BattlePassAndSeason | undefined
    await succeeds(async () => {
      answer = await newest(battlePassApi.getCurrentBattlePassAndSeason(), ({battlePassSeason, battlePass}) => {
        dispatch(battlePassSeasonSet({battlePassSeason}))
        dispatch(battlePassSet({battlePass}))
      })
    })
    return answer
  }

/**
 * The answer to a purchase holds the pass without its season, so only the pass is stored. The last
 * argument gives `newest` a way to load both again.
 */
const receivePass =
  (answer: Promise<BattlePass>): Operation<Promise<unknown>> =>
  dispatch =>
    newest(
      answer,
      battlePass => dispatch(battlePassSet({battlePass})),
      () => dispatch(getCurrentBattlePassAndSeason()),
    )

/** What the holder of a new pass sees at once. It changes the player, too. */
export const showBoughtPass =
  (tiers = 0): Operation =>
  (dispatch, getState) => {
    // Changes the stored pass without waiting for the server: 10 tiers at an xpPerReward of 500
    // add 5000 xp, and without a season nothing is added. A pass that is already claimed is left
    // alone, so a second call does not add the xp again.
    const pass = KEY_BATTLE_PASS(getState())
    const xp = tiers * (KEY_BATTLE_PASS_SEASON(getState())?.xpPerReward ?? 0)
    if (pass && !pass.claimed) dispatch(battlePassSet({battlePass: pass.copy({claimed: true, xp: pass.xp + xp})}))
    // The player is fetched even when the pass was left as it is, and the caller does not wait for
    // it.
    void succeeds(() => dispatch(getAndSetPlayer(true)))
  }

/** These three resolve to whether it was bought. */

export const claimCurrentBattlePassWithGold =
  ({goldPrice = 0}: BattlePassSeason, onBought?: () => void): Operation<Promise<boolean>> =>
  dispatch =>
    dispatch(
      purchase({
        id: 'battle pass',
        price: goldPrice,
        currency: 'gold',
        confirm: false,
        request: () => dispatch(receivePass(battlePassApi.claimCurrentBattlePassWithGold())),
        load: getCurrentBattlePassAndSeason(),
        // Owning the pass is proof enough, so the earlier state is not compared.
        hasHappened: (_, now) => !!KEY_BATTLE_PASS(now)?.claimed,
        onDone() {
          // No tiers are passed, so the xp stays the same. If the stored pass is already claimed,
          // this just fetches the player.
          dispatch(showBoughtPass())
          onBought?.()
        },
      }),
    )

/**
 * Gives 0 while the season or the pass is missing, so that tiers can be compared without checks.
 */
const reachedTier: Query<number> = state => {
  const season = KEY_BATTLE_PASS_SEASON(state)
  return (season && KEY_BATTLE_PASS(state)?.getCurrentRewardNumber(season)) ?? 0
}

/** The next reward of the pass, before its experience is reached. */
export const claimBattlePassRewardWithGoldOrGems =
  (cost: Cost, onBought?: () => void): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    const {claimBattlePassRewardWithGems, claimBattlePassRewardWithGold} = battlePassApi
    // Read before the purchase starts, because the pass in the store may be replaced by the time
    // onDone runs.
    const tierBefore = reachedTier(getState())
    return dispatch(
      purchase({
        ...cost,
        id: 'battle pass tier',
        confirm: false,
        request: () =>
          dispatch(
            receivePass(cost.currency === 'gems' ? claimBattlePassRewardWithGems() : claimBattlePassRewardWithGold()),
          ),
        load: getCurrentBattlePassAndSeason(),
        // Tiers can be bought repeatedly, so the later state alone proves nothing. A step from 4
        // to 5 counts, 5 and still 5 does not.
        hasHappened: (before, now) => reachedTier(now) > reachedTier(before),
        onDone() {
          onBought?.()
          const season = KEY_BATTLE_PASS_SEASON(getState())
          // Until the pass has been loaded, its last reward is an earlier one.
          if (season && reachedTier(getState()) > tierBefore)
            dispatch(setNewBattlePassReward(KEY_BATTLE_PASS(getState())?.getLastClaimedReward(season)))
        },
      }),
    )
  }

/**
 * Shop answers are ordered only among themselves, apart from those of the pass.
 */
const newestShop = inOrder()
/**
 * Serves the plain load and the claim alike, since both answer with the whole shop.
 */
const receiveShop =
  (answer: Promise<BattlePassPlayerCoinShop | undefined>): Operation<Promise<unknown>> =>
  dispatch =>
    newestShop(answer, shop => dispatch(coinShopSet({shop})))
export const getBattlePassCoinShop = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(receiveShop(battlePassApi.getBattlePassCoinShop())))
/** With the coins that are left. */
export const loadCoins = (): Operation<Promise<boolean>> => async dispatch =>
  (await Promise.all([dispatch(getBattlePassCoinShop()), dispatch(getCurrentBattlePassAndSeason())])).every(Boolean)

/**
 * The cell, the confirmation and the purchase all take their cost from here, so the price shown is
 * the price passed on. A reward without a coin cost gives 0.
 */
export const coinCost = ({costInBattlePassCoins: price = 0}: BattlePassPlayerCoinShopReward) =>
  ({price, currency: 'battlePassCoins'}) as const

export const claimBattlePassCoinShopReward =
  (reward: BattlePassPlayerCoinShopReward, onBought?: () => void): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    const {id: rewardId = ''} = reward
    // Searches by id in whichever state it is given, because the claim's answer replaces the shop
    // while `reward` is still the object from before. A reward that is not in the shop gives
    // undefined, which counts as not claimed.
    const find: Query<BattlePassPlayerCoinShopReward | undefined> = state =>
      KEY_COIN_SHOP(state)?.rewards.find(({id}) => id === rewardId)
    return dispatch(
      purchase({
        ...coinCost(reward),
        id: `coin shop ${rewardId}`,
        confirm: false,
        request: () => dispatch(receiveShop(battlePassApi.claimBattlePassCoinShopReward({rewardId}))),
        load: loadCoins(),
        hasHappened: (_, now) => !!find(now)?.claimed,
        // The callback runs first. The reward stored after it is the one found in the current
        // shop, not the one passed in.
        onDone() {
          onBought?.()
          dispatch(coinShopRewardSet({reward: find(getState())}))
        },
      }),
    )
  }
