/*
 * Pairs the report request with sample fields and with `nothing` as its answer.
 */
import {supportApi} from '~/support/api'
import {nothing, testRequests} from '../../tests/requests.ts'

testRequests(supportApi, {
  reportPlayerOutsideGame: [
    {playerId: 'resident-1', reason: 'CHAT_HATE', comment: '', date: '', kind: 'private'},
    nothing,
  ],
})
