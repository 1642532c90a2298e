import {core} from '~/base/http/requests'
import {flag, text} from '~/base/record'

export const ApiClient = {
  voteOnFeedback: core.post('/feedbackVoting/{id}/vote', {id: text, isInFavor: flag}),
}
