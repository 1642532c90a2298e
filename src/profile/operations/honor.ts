/*
 * Loads the honor season and the rewards to be claimed, and claims these. Loads and claims of
 * rewards share one ordering, so an earlier answer does not undo a later one; the season has its
 * own. A finished claim loads the own player and the season again.
 */
import {inOrder, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import {claimReward} from '~/inventory/operations/inventory'
import {profileApi} from '~/profile/api'
import {hasHonorRewardToClaim, honorRewardsSet, honorSeasonSet} from '~/profile/state/honor'

const seasons = inOrder()
export const getCurrentHonorProgressAndSeason = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => seasons(profileApi.getCurrentHonorSeason(), season => dispatch(honorSeasonSet({season}))))
const claimable = inOrder()
export const getClaimableHonorRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => claimable(profileApi.getClaimableHonorRewards(), rewards => dispatch(honorRewardsSet({rewards}))))
export const claimHonorRewards = () =>
  claimReward({
    id: 'honor rewards',
    request: dispatch =>
      claimable(
        profileApi.claimHonorRewards(),
        () => dispatch(honorRewardsSet({})),
        () => dispatch(getClaimableHonorRewards()),
      ),
    reload: getClaimableHonorRewards(),
    hasHappened: (_, now) => !hasHonorRewardToClaim(now),
    onDone: () => dispatch => {
      // Not awaited, and its failure is swallowed: the outcome is that of loading the season
      // alone.
      void succeeds(() => dispatch(getAndSetPlayer(true)))
      return dispatch(getCurrentHonorProgressAndSeason())
    },
  })
