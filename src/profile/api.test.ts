import {HonorReward, HonorSeason} from '~/core/records/honor'
import {Player} from '~/core/records/player'
import {profileApi} from '~/profile/api'
import {nothing, testRequests} from '../../tests/requests.ts'

testRequests(profileApi, {
  savePersonalMsg: [{msg: 'Good night'}, (me: Player) => me.personalMsg === 'Good night'],
  getCurrentHonorSeason: [undefined, HonorSeason],
  getClaimableHonorRewards: [undefined, HonorReward],
  claimHonorRewards: [undefined, nothing],
})
