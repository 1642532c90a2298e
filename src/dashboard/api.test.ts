/*
 * Checks that the ideas to vote on arrive with titles.
 */
import {dashboardApi} from '~/dashboard/api'
import {testRequests} from '../../tests/requests.ts'

testRequests(dashboardApi, {
  getFeedbackVoting: [undefined, (ideas: {title?: string}[]) => ideas[0]!.title],
})
