import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {dashboardApi} from '~/dashboard/api'
import {KEY_FEEDBACK, feedbackVotingSet} from '~/dashboard/state'
import {claimVoteItem} from '~/inventory/operations/inventory'

export const getFeedbackVoting = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(feedbackVotingSet({items: await forAccount(dashboardApi.getFeedbackVoting())}))
  })

/** The idea leaves the list. The last vote earns the voters' item. */
export const voteOnFeedback =
  (id: string, isInFavor: boolean): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      await forAccount(dashboardApi.voteOnFeedback({id, isInFavor}))
      const items = KEY_FEEDBACK(getState())?.filter(item => item.id !== id)
      dispatch(feedbackVotingSet({items}))
      if (!items?.length) void dispatch(claimVoteItem())
    })
