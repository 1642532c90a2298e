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
import {claimReward} from '~/inventory/operations/inventory'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'
import {showReward} from '~/shop/rewards/state'

export const singleRoseId: Query<string | undefined> = state =>
  allRosePackages(state).find(({type}) => type === 'SINGLE_ROSE')?.id

const claim = (challenge: ChallengeProgress) =>
  claimReward({
    id: `challenge ${challenge.id}`,
    request: () => challengeApi.claimChallengeRewards({id: challenge.id}),
    reload: getChallengesProgress(true),
    hasHappened: (_, now) => !!KEY_CHALLENGES(now)?.find(challenge.id)?.claimed,
    onDone: claimed => async (dispatch, getState) => {
      void dispatch(getCurrentBattlePassAndSeason())
      const rewards = (claimed ?? challenge).getRewards(singleRoseId(getState()))
      // A new role card is drawn from the collection.
      if (rewards.some(({type}) => type === 'ROLE_CARD')) await forAccount(dispatch(refreshRoleCards()))
      for (const reward of rewards) dispatch(showReward({reward, banner: 'reward_new'}))
      // The button is busy until the challenge is known to be claimed.
      await forAccount(dispatch(getChallengesProgress(true)))
    },
  })
/** For the button: a failure is shown to the player. */
export const claimChallengeRewards = (challenge: ChallengeProgress) =>
  showOnFailure(claim(challenge), showAlert({title: strings.reward_claim_failed, msg: strings.reward_claim_advice}))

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
