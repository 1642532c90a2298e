/** What players earn over days and weeks: the battle pass, honor, daily rewards, the letter at Christmas; and ideas to vote for. */
import {select, slice, type Query} from '~/base/store'
import type {DailyRewardClaimable, DailyRewardsClaimable} from '~/core/records/dailyRewards'
import type {FeedbackItem} from '~/core/records/feedbackItem'
import type {HonorReward, HonorSeason} from '~/core/records/honor'
import type {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {playerSelectors} from '~/core/state/ownPlayer'
import type {
  BattlePass,
  BattlePassPlayerCoinShop,
  BattlePassPlayerCoinShopReward,
  BattlePassReward,
  BattlePassSeason,
} from '~/shop/records/battlePass'

/**
 * The keys stay inside this module: other code reads them through seasonSelectors and the two
 * battle pass queries, and writes them with the exported setters. None has a default, so each may
 * be undefined until it is set, and whatever looks into a value has to allow for that.
 */
const seasons = slice('seasons')
const KEY_BATTLE_PASS = seasons.key<BattlePass>('battle-pass')
const KEY_BATTLE_PASS_SEASON = seasons.key<BattlePassSeason>('battle-pass-season')
/**
 * Holds one reward at a time; a second one set before the first is cleared takes its place.
 */
const KEY_NEW_REWARD = seasons.key<BattlePassReward>('battle-pass-reward')
const KEY_COIN_SHOP = seasons.key<BattlePassPlayerCoinShop>('coin-shop')
const KEY_COIN_SHOP_REWARD = seasons.key<BattlePassPlayerCoinShopReward>('coin-shop-reward')
const KEY_HONOR_SEASON = seasons.key<HonorSeason>('honor-season')
const KEY_HONOR_REWARDS = seasons.key<readonly HonorReward[]>('honor-rewards')
const KEY_DAILY_REWARDS = seasons.key<DailyRewardsClaimable>('daily-rewards')
/**
 * One answer feeds two selectors, the text of the letter and whether its gift can still be
 * claimed, so both change together.
 */
const KEY_SANTA = seasons.key<SantaLetterAndGiftResponse>('santa')
const KEY_FEEDBACK = seasons.key<readonly FeedbackItem[]>('feedback')

/**
 * In each of these setters the field of the payload names the key it is written to:
 * battlePassSet({battlePass}) fills only KEY_BATTLE_PASS. The pass and its season therefore arrive
 * by separate actions, and queries that need both must cope with having just one.
 */
export const battlePassSet = seasons.sets('SET_BATTLE_PASS', {battlePass: KEY_BATTLE_PASS})
export const battlePassSeasonSet = seasons.sets('SET_BATTLE_PASS_SEASON', {battlePassSeason: KEY_BATTLE_PASS_SEASON})
/**
 * Not exported, since callers go through setNewBattlePassReward, which takes the bare reward, or
 * undefined to clear it.
 */
const newRewardSet = seasons.sets('SET_NEW_BATTLE_PASS_REWARD', {reward: KEY_NEW_REWARD})
/** Shown by the reward animation, which clears it. */
export const setNewBattlePassReward = (reward: BattlePassReward | undefined) => newRewardSet({reward})
export const coinShopSet = seasons.sets('SET_BATTLE_PASS_COIN_SHOP', {shop: KEY_COIN_SHOP})
/** Likewise. */
export const coinShopRewardSet = seasons.sets('SET_BATTLE_PASS_COIN_SHOP_REWARD', {reward: KEY_COIN_SHOP_REWARD})
export const honorSeasonSet = seasons.sets('SET_HONOR_SEASON', {season: KEY_HONOR_SEASON})
/**
 * Set apart from the season, so hasHonorRewardToClaim looks at this list alone; a missing list and
 * an empty one both mean nothing to claim.
 */
export const honorRewardsSet = seasons.sets('SET_CLAIMABLE_HONOR_REWARDS', {rewards: KEY_HONOR_REWARDS})
export const dailyRewardsSet = seasons.sets('SET_DAILY_REWARDS', {dailyRewards: KEY_DAILY_REWARDS})
export const santaSet = seasons.sets('SET_SANTA', {santa: KEY_SANTA})
export const feedbackVotingSet = seasons.sets('SET_FEEDBACK_VOTING', {items: KEY_FEEDBACK})

/** The next one that waits; the calendar goes on from there. */
const today = (calendar: DailyRewardsClaimable | undefined): DailyRewardClaimable | undefined =>
  calendar?.rewards.find(reward => !reward.claimed)

/** Holders of the pass can still look at a season that has ended. */
export const showBattlePass: Query<boolean> = state => {
  const season = KEY_BATTLE_PASS_SEASON(state)
  const pass = KEY_BATTLE_PASS(state)
  // The level is required of holders too. With it, an ended season shows for a claimed pass and is
  // hidden for an unclaimed one, while a season that has not ended shows for both. The end is
  // asked of the season on each call, so the result can change without any action.
  return (
    !!season && !!pass && playerSelectors.playerHasLevelForBattlePass(state) && (pass.claimed || !season.seasonEnded())
  )
}
export const battlePassIsFinished: Query<boolean> = state => {
  const season = KEY_BATTLE_PASS_SEASON(state)
  const pass = KEY_BATTLE_PASS(state)
  // With 30 rewards, number 29 is not finished and number 30 is. A pass that is not claimed is
  // never finished, however far its number has come.
  return !!season && !!pass?.claimed && pass.getCurrentRewardNumber(season) >= season.rewards.length
}

/**
 * Entries that are bare keys work as queries themselves and may give undefined. The derived ones
 * settle that: the set of avatar item ids is empty without a shop and leaves out rewards that have
 * no such id, and the yes-or-no queries give false. The current daily reward is the first
 * unclaimed one, so with two claimed it is the third, and with all claimed it is undefined.
 */
export const seasonSelectors = {
  currentBattlePass: KEY_BATTLE_PASS,
  currentBattlePassSeason: KEY_BATTLE_PASS_SEASON,
  newBattlePassReward: KEY_NEW_REWARD,
  battlePassCoinShop: KEY_COIN_SHOP,
  battlePassCoinShopClaimedReward: KEY_COIN_SHOP_REWARD,
  battlePassCoinShopAvatarItemIdsAsSet: select(
    [KEY_COIN_SHOP],
    (shop): ReadonlySet<string> =>
      new Set(shop?.rewards.map(reward => reward.avatarItemId).filter(id => id !== undefined)),
  ),
  /** Packs of coins are sold while there is a season to spend them in. */
  renderBattlePassCoins: (state => !!KEY_BATTLE_PASS_SEASON(state)?.seasonIsRunning()) satisfies Query<boolean>,

  honorSeason: KEY_HONOR_SEASON,
  claimableHonorRewards: KEY_HONOR_REWARDS,
  hasHonorRewardToClaim: (state => !!KEY_HONOR_REWARDS(state)?.length) satisfies Query<boolean>,
  dailyRewardsClaimable: KEY_DAILY_REWARDS,
  dailyRewardsClaimableCurrentReward: select([KEY_DAILY_REWARDS], today),
  santaLetterContent: (state => KEY_SANTA(state)?.letterContent) satisfies Query<string | undefined>,
  canClaimSantaGift: (state => !!KEY_SANTA(state)?.canClaimGift) satisfies Query<boolean>,
  feedbackVoting: KEY_FEEDBACK,
}
