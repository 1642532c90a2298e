import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import {loadInventory} from '~/inventory/operations/inventory'
import {profileApi} from '~/profile/api'
import {honorRewardsSet, honorSeasonSet} from '~/profile/state/honor'

export const getCurrentHonorProgressAndSeason = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(honorSeasonSet({season: await forAccount(profileApi.getCurrentHonorSeason())}))
  })
export const getClaimableHonorRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(honorRewardsSet({rewards: await forAccount(profileApi.getClaimableHonorRewards())}))
  })
export const claimHonorRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    await forAccount(profileApi.claimHonorRewards())
    dispatch(honorRewardsSet({}))
    await dispatch(getCurrentHonorProgressAndSeason())
    void succeeds(() => dispatch(getAndSetPlayer(true)))
    void dispatch(loadInventory())
  })
