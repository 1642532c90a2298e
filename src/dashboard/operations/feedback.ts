import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {Operation} from '~/base/store'
import {dashboardApi} from '~/dashboard/api'
import {KEY_FEEDBACK, feedbackVotingSet} from '~/dashboard/state'
import {claimVoteItem} from '~/inventory/operations/inventory'

/** The list, and the votes that shorten it. */
const newest = inOrder()
export const getFeedbackVoting = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => newest(dashboardApi.getFeedbackVoting(), items => dispatch(feedbackVotingSet({items}))))

/** The idea leaves the list. The last vote earns the voters' item. */
export const voteOnFeedback =
  (id: string, isInFavor: boolean): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: `vote on ${id}`,
          request: () => newest(dashboardApi.voteOnFeedback({id, isInFavor}), () => {}),
          reload: getFeedbackVoting(),
          hasHappened: (_, now) => !KEY_FEEDBACK(now)?.some(item => item.id === id),
          onDone() {
            const items = KEY_FEEDBACK(getState())?.filter(item => item.id !== id)
            dispatch(feedbackVotingSet({items}))
            if (!items?.length) void dispatch(claimVoteItem())
          },
          // The idea stays in the list, with a line below it.
          isSilent: true,
        }),
      ),
    )
