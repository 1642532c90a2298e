/*
 * Sends each request of the daily rewards to the test server and checks its answer, either against
 * the record it must be or with a condition of its own. A first claim must leave exactly one day
 * claimed.
 */
import {DailyRewardsClaimable} from '~/core/records/dailyRewards'
import {dailyRewardApi} from '~/dailyrewards/api'
import {catalogue} from '../../server/core/catalogue.ts'
import {villagers} from '../../server/core/villagers.ts'
import {OWN_ID, here, testRequests} from '../../tests/requests.ts'

testRequests(dailyRewardApi, {
  getDailyRewards: [undefined, DailyRewardsClaimable],
  claimDailyReward: [
    undefined,
    (days: DailyRewardsClaimable) => days.rewards.filter(({claimed}) => claimed).length === 1,
  ],
  claimVeteranBadge: [
    () => {
      villagers(here.world).find(OWN_ID)!.profile.creationTime = '2028-01-01T00:00:00.000Z'
      // The badge's id is looked up in the server's catalogue.
      return {veteranBadgeId: catalogue(here.world).items.avatarItems.find(({type}) => type === 'BADGE')!.id}
    },
    DailyRewardsClaimable,
  ],
})
