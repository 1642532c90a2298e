import {forAccount, inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import {loadInventory} from '~/inventory/operations/inventory'
import {profileApi} from '~/profile/api'
import {hasHonorRewardToClaim, honorRewardsSet, honorSeasonSet} from '~/profile/state/honor'

export const getCurrentHonorProgressAndSeason = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(honorSeasonSet({season: await forAccount(profileApi.getCurrentHonorSeason())}))
  })
const claimable = inOrder()
export const getClaimableHonorRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => claimable(profileApi.getClaimableHonorRewards(), rewards => dispatch(honorRewardsSet({rewards}))))
export const claimHonorRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() =>
    dispatch(
      carryOut({
        id: 'honor rewards',
        request: () => claimable(profileApi.claimHonorRewards(), () => dispatch(honorRewardsSet({}))),
        reload: getClaimableHonorRewards(),
        hasHappened: (_, now) => !hasHonorRewardToClaim(now),
        async onDone() {
          void succeeds(() => dispatch(getAndSetPlayer(true)))
          await Promise.all([dispatch(getCurrentHonorProgressAndSeason()), dispatch(loadInventory())])
        },
      }),
    ),
  )
