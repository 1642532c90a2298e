/*
 * Runs requests of profileApi, giving for each its arguments and what the answer must be, either a
 * record type or a condition.
 */
import {HonorReward, HonorSeason} from '~/core/records/honor'
import {Player} from '~/core/records/player'
import {profileApi} from '~/profile/api'
import {villagers} from '../../server/core/villagers.ts'
import {here, nothing, OWN_ID, testRequests} from '../../tests/requests.ts'

testRequests(profileApi, {
  savePersonalMsg: [{msg: 'Good night'}, (me: Player) => me.personalMsg === 'Good night'],
  updateProfileSwitch: [
    () => {
      // Another switch is turned on first, so the check also shows that saving hideBadges leaves
      // it on.
      villagers(here.world).find(OWN_ID)!.profile.challengeTalismanEquipEnabled = true
      return {name: 'hideBadges', value: true}
    },
    (me: Player) => me.hideBadges && me.challengeTalismanEquipEnabled,
  ],
  getCurrentHonorSeason: [undefined, HonorSeason],
  getClaimableHonorRewards: [undefined, HonorReward],
  claimHonorRewards: [undefined, nothing],
})
