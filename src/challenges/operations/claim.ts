/** Claiming a challenge's reward, and exchanging a daily challenge. */
import {forAccount, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {showAlert, showOnFailure} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {challengeApi} from '~/challenges/api'
import {getChallengesProgress, storeChallenges} from '~/challenges/operations/load'
import type {ChallengeProgress} from '~/challenges/records'
import {KEY_CHALLENGES, shuffleSelectionSet} from '~/challenges/state'
import {allRosePackages} from '~/core/state/catalogue'
import {loadInventory} from '~/inventory/operations/inventory'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'
import {showReward} from '~/shop/rewards/state'

export const singleRoseId: Query<string | undefined> = state =>
  allRosePackages(state).find(({type}) => type === 'SINGLE_ROSE')?.id

export const claimChallengeRewards = (challenge: ChallengeProgress): Operation<Promise<boolean>> => {
  const {id} = challenge
  const claim: Operation<Promise<boolean>> = (dispatch, getState) =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: `challenge ${id}`,
          request: () => challengeApi.claimChallengeRewards({id}),
          reload: getChallengesProgress(true),
          hasHappened: (_, now) => !!KEY_CHALLENGES(now)?.find(id)?.claimed,
          async onDone(claimed) {
            // Before the reward is shown, since a new role card is drawn from the collection.
            await forAccount(
              Promise.all([
                dispatch(loadInventory()),
                dispatch(refreshRoleCards()),
                dispatch(getChallengesProgress(true)),
                dispatch(getCurrentBattlePassAndSeason()),
              ]),
            )
            const rewards = (claimed ?? challenge).getRewards(singleRoseId(getState()))
            for (const reward of rewards) dispatch(showReward({reward, banner: 'reward_new'}))
          },
        }),
      ),
    )
  return showOnFailure(claim, showAlert({title: strings.reward_claim_failed, msg: strings.reward_claim_advice}))
}

export const shuffleChallenge =
  (id: string): Operation<Promise<boolean>> =>
  dispatch => {
    const reload = getChallengesProgress(true)
    // The selection ends at once, so that a second tap cannot spend another shuffle.
    dispatch(shuffleSelectionSet({isActive: false}))
    const shuffle = () =>
      succeeds(() =>
        dispatch(
          carryOut({
            id: `shuffle ${id}`,
            request: () => dispatch(storeChallenges(challengeApi.shuffleChallenge({id}), () => dispatch(reload))),
            reload,
            hasHappened: (_, now) => !KEY_CHALLENGES(now)?.find(id),
          }),
        ),
      )
    const notice = showAlert({title: strings.challenges_shuffle_failed, msg: strings.load_failed_advice})
    return dispatch(showOnFailure(shuffle, notice))
  }
