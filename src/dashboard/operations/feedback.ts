import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {ApiClient} from '~/dashboard/api'
import {claimVoteItem} from '~/inventory/operations/inventory'
import {feedbackVotingSet, seasonSelectors} from '~/shop/state/seasons'

/** The idea leaves the list. The last vote earns the voters' item. */
export const voteOnFeedback =
  (id: string, isInFavor: boolean): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      await forAccount(ApiClient.voteOnFeedback({id, isInFavor}))
      const items = seasonSelectors.feedbackVoting(getState())?.filter(item => item.id !== id)
      dispatch(feedbackVotingSet({items}))
      if (!items?.length) void dispatch(claimVoteItem())
    })
