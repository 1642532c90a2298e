/*
 * Describes voting on a feedback idea as a change for the shared change tests.
 */
import {testChanges} from '../../tests/changes'
import {getFeedbackVoting, voteOnFeedback} from '~/dashboard/operations/feedback'
import {KEY_FEEDBACK} from '~/dashboard/state'

testChanges({
  'vote on an idea': {
    // Loads the ideas first, since `change` takes the first one's id unchecked.
    prepare: ({dispatch}) => dispatch(getFeedbackVoting()),
    change: ({read}) => voteOnFeedback(read(KEY_FEEDBACK)![0]!.id!, true),
    request: 'POST /core/feedbackVoting/{id}/vote',
    load: getFeedbackVoting(),
    shows: KEY_FEEDBACK,
    isSilent: true,
  },
})
