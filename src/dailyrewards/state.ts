import {select, slice, type Query} from '~/base/store'
import type {DailyRewardClaimable, DailyRewardsClaimable} from '~/core/records/dailyRewards'

const dailyRewards = slice('daily-rewards')
export const KEY_DAILY_REWARDS = dailyRewards.key<DailyRewardsClaimable>('calendar')
export const dailyRewardsSet = dailyRewards.sets('SET_DAILY_REWARDS', {dailyRewards: KEY_DAILY_REWARDS})

/** The first that is not claimed yet: a missed day does not skip its reward. One without a date can't be claimed. */
export const nextDailyReward = select([KEY_DAILY_REWARDS], (calendar): DailyRewardClaimable | undefined => {
  const left = calendar?.rewards.filter(({claimed}) => !claimed) ?? []
  return left.find(({canBeClaimedDate}) => canBeClaimedDate) ?? left[0]
})
/** Since the first calendar. */
export const claimedDays: Query<number> = state => {
  const calendar = KEY_DAILY_REWARDS(state)
  return calendar ? calendar.offset + calendar.rewards.filter(({claimed}) => claimed).length : 0
}
