import {select, slice, type Query} from '~/base/store'
import type {DailyRewardClaimable, DailyRewardsClaimable} from '~/core/records/dailyRewards'

const dailyRewards = slice('daily-rewards')
export const KEY_DAILY_REWARDS = dailyRewards.key<DailyRewardsClaimable>('calendar')
export const dailyRewardsSet = dailyRewards.sets('SET_DAILY_REWARDS', {dailyRewards: KEY_DAILY_REWARDS})

/** The first that is not claimed yet: a missed day does not skip its reward. */
export const nextDailyReward = select([KEY_DAILY_REWARDS], (calendar): DailyRewardClaimable | undefined =>
  calendar?.rewards.find(reward => !reward.claimed),
)
/** Since the first calendar. */
export const claimedDays: Query<number> = state => {
  const calendar = KEY_DAILY_REWARDS(state)
  return calendar ? calendar.offset + calendar.rewards.filter(({claimed}) => claimed).length : 0
}
