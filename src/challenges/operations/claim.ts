/** Claiming a challenge's reward, and exchanging a daily challenge. */
import {forAccount, succeeds} from '~/base/answers'
import {showAlert, showOnFailure} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {challengeApi} from '~/challenges/api'
import {getChallengesProgress, storeChallenges} from '~/challenges/operations/load'
import type {ChallengeProgress, ChallengeReward} from '~/challenges/records'
import {claimLoadingSet, KEY_CHALLENGES_BEING_CLAIMED, shuffleSelectionSet} from '~/challenges/state'
import {allRosePackages} from '~/core/state/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {loadInventory} from '~/inventory/operations/inventory'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'
import {showReward} from '~/shop/rewards/state'

export const singleRoseId: Query<string | undefined> = state =>
  allRosePackages(state).find(({type}) => type === 'SINGLE_ROSE')?.id

export const claimChallengeRewards =
  ({id}: ChallengeProgress): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (KEY_CHALLENGES_BEING_CLAIMED(getState())[id]) return
    dispatch(claimLoadingSet({id, isLoading: true}))
    const playerId = ownPlayerId(getState())
    let rewards: readonly ChallengeReward[] = []
    const isClaimed = await succeeds(async () => {
      const claimed = await forAccount(challengeApi.claimChallengeRewards({id}))
      rewards = claimed.getRewards(singleRoseId(getState()))
    })
    if (ownPlayerId(getState()) !== playerId) return
    // Also after a failure: the server may have granted the reward and only its response was lost.
    await Promise.all([
      dispatch(loadInventory()),
      dispatch(refreshRoleCards()),
      dispatch(getChallengesProgress(true)),
      dispatch(getCurrentBattlePassAndSeason()),
    ])
    if (ownPlayerId(getState()) !== playerId) return
    dispatch(claimLoadingSet({id, isLoading: false}))
    // After the reloads, since a new role card is drawn from the collection.
    for (const reward of rewards) dispatch(showReward({reward, banner: 'reward_new'}))
    if (!isClaimed) dispatch(showAlert({title: strings.reward_claim_failed, msg: strings.reward_claim_advice}))
  }

export const shuffleChallenge =
  (id: string): Operation<Promise<void>> =>
  async dispatch => {
    const reload = () => dispatch(getChallengesProgress(true))
    // The selection ends at once, so that a second tap cannot spend another shuffle.
    dispatch(shuffleSelectionSet({isActive: false}))
    const shuffle = () => succeeds(() => dispatch(storeChallenges(challengeApi.shuffleChallenge({id}), reload)))
    const notice = showAlert({title: strings.challenges_shuffle_failed, msg: strings.load_failed_advice})
    await dispatch(showOnFailure(shuffle, notice, reload))
  }
