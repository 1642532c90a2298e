/*
 * Runs each request for a top list and expects a `HighScore`; the list of friends must also
 * contain the user name 'Maren'.
 */
import {HighScore} from '~/core/records/highScore'
import {topListApi} from '~/ranked/topLists/api'
import {testRequests} from '../../../tests/requests.ts'

testRequests(topListApi, {
  getTop100: [undefined, HighScore],
  getTop100Month: [undefined, HighScore],
  getTop100Week: [undefined, HighScore],
  getTop100Day: [undefined, HighScore],
  getTop100Friends: [undefined, (list: HighScore) => list.ranks.some(({username}) => username === 'Maren')],
})
