/*
 * Keeps the battle pass slice of the store: the pass, its season, the coin shop and the two
 * rewards meant for the reward animation. The operations write through the setters, and the
 * screens read through the keys and the queries built on them. Values can be missing, so the
 * yes-or-no queries answer no without the data they need.
 */
import {select, slice, update, type Query} from '~/base/store'
import {playerHasLevelForBattlePass} from '~/core/state/ownPlayer'
import type {
  BattlePass,
  BattlePassPlayerCoinShop,
  BattlePassPlayerCoinShopReward,
  BattlePassReward,
  BattlePassSeason,
} from '~/shop/records/battlePass'

const pass = slice('battle-pass')
export const KEY_BATTLE_PASS = pass.key<BattlePass>('battle-pass')
export const KEY_BATTLE_PASS_SEASON = pass.key<BattlePassSeason>('season')
export const KEY_NEW_BATTLE_PASS_REWARD = pass.key<BattlePassReward>('new-reward')
export const KEY_COIN_SHOP = pass.key<BattlePassPlayerCoinShop>('coin-shop')
export const KEY_COIN_SHOP_REWARD = pass.key<BattlePassPlayerCoinShopReward>('coin-shop-reward')

export const battlePassSet = pass.sets('SET_BATTLE_PASS', {battlePass: KEY_BATTLE_PASS})
export const battlePassSeasonSet = pass.sets('SET_BATTLE_PASS_SEASON', {battlePassSeason: KEY_BATTLE_PASS_SEASON})
/**
 * Lowers the count on a copy of the pass: 120 coins and a price of 50 leave 70. Without a pass
 * there is nothing to lower.
 */
export const coinsSpent = pass.on<{price: number}>('BATTLE_PASS_COINS_SPENT', (state, {price}) =>
  update(state, KEY_BATTLE_PASS, old => old?.copy({coinCount: old.coinCount - price})),
)
const newRewardSet = pass.sets('SET_NEW_BATTLE_PASS_REWARD', {reward: KEY_NEW_BATTLE_PASS_REWARD})
/** Shown by the reward animation, which clears it. */
export const setNewBattlePassReward = (reward: BattlePassReward | undefined) => newRewardSet({reward})
export const coinShopSet = pass.sets('SET_BATTLE_PASS_COIN_SHOP', {shop: KEY_COIN_SHOP})
/** Shown by the reward animation, which clears it. */
export const coinShopRewardSet = pass.sets('SET_BATTLE_PASS_COIN_SHOP_REWARD', {reward: KEY_COIN_SHOP_REWARD})

/** Holders of the pass can still look at a season that has ended. */
export const showBattlePass: Query<boolean> = state => {
  const season = KEY_BATTLE_PASS_SEASON(state)
  const ownPass = KEY_BATTLE_PASS(state)
  // The level is asked of holders too. Owning the pass only makes up for a season that has ended.
  return !!season && !!ownPass && playerHasLevelForBattlePass(state) && (ownPass.claimed || !season.seasonEnded())
}
export const battlePassIsFinished: Query<boolean> = state => {
  const season = KEY_BATTLE_PASS_SEASON(state)
  const ownPass = KEY_BATTLE_PASS(state)
  // With 30 rewards, a claimed pass at reward number 30 is finished and one at 29 is not. An
  // unclaimed pass does not count, whatever its xp.
  return !!season && !!ownPass?.claimed && ownPass.getCurrentRewardNumber(season) >= season.rewards.length
}

/** Packs of coins are sold while there is a season to spend them in. */
export const battlePassCoinsAreSold: Query<boolean> = state => !!KEY_BATTLE_PASS_SEASON(state)?.seasonIsRunning()
/**
 * Empty without a shop. Rewards that are not avatar items have no such id and are filtered out,
 * which keeps undefined out of the set.
 */
export const coinShopAvatarItemIds = select(
  [KEY_COIN_SHOP],
  (shop): ReadonlySet<string> =>
    new Set(shop?.rewards.map(reward => reward.avatarItemId).filter(id => id !== undefined)),
)
