/*
 * Declares the requests for challenges, each with its path, parameters and the record for its
 * answer. The details come by POST too, but are marked with `onlyReads`.
 */
import {core} from '~/base/http/requests'
import {text} from '~/base/record'
import {ChallengeDetails, Challenges, ClaimedRewards} from '~/challenges/records'

export const challengeApi = {
  getChallenges: core.get('/challenges/v2', {}, Challenges),
  claimChallengeRewards: core.post('/challenges/{id}/claimRewards', {id: text}, ClaimedRewards),
  getChallengeDetails: core.post('/challenges/{id}/details', {id: text, challengeType: text}, ChallengeDetails, {onlyReads: true}),
  shuffleChallenge: core.post('/challenges/{id}/shuffle', {id: text}, Challenges),
}
