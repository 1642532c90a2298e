/*
 * Offers five requests that differ in the last part of their path and are read as `HighScore`.
 */
import {core} from '~/base/http/requests'
import {HighScore} from '~/core/records/highScore'
const top100 = (of: string) => core.get(`/highScores/${of}`, {}, HighScore)

export const topListApi = {
  getTop100: top100('all'),
  getTop100Month: top100('month'),
  getTop100Week: top100('week'),
  getTop100Day: top100('day'),
  getTop100Friends: top100('friends'),
}
