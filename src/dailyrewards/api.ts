/*
 * Declares the requests for daily rewards. Each is answered with a whole calendar, so one
 * operation can receive them all.
 */
import {core} from '~/base/http/requests'
import {text} from '~/base/record'
import {DailyRewardsClaimable} from '~/core/records/dailyRewards'
export const dailyRewardApi = {
  getDailyRewards: core.get('/dailyRewards', {}, DailyRewardsClaimable),
  claimDailyReward: core.post('/dailyRewards/claim', {}, DailyRewardsClaimable),
  claimVeteranBadge: core.post('/dailyRewards/veteranBadges', {veteranBadgeId: text}, DailyRewardsClaimable),
}
