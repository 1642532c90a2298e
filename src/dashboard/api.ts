/*
 * Declares the requests for voting on ideas; a vote carries the idea's id in its path.
 */
import {core} from '~/base/http/requests'
import {flag, list, one, text} from '~/base/record'
import {FeedbackItem} from '~/core/records/feedbackItem'

export const dashboardApi = {
  voteOnFeedback: core.post('/feedbackVoting/{id}/vote', {id: text, isInFavor: flag}),
  getFeedbackVoting: core.get('/feedbackVoting', {}, list(one(FeedbackItem))),
}
