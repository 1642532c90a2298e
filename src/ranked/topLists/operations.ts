/*
 * Makes one loading operation for each top list by pairing its keys in the store with its request.
 * The resulting promise tells by a boolean whether loading succeeded.
 */
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import type {Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import type {HighScore} from '~/core/records/highScore'
import {topListApi} from '~/ranked/topLists/api'
import {topLists} from '~/ranked/topLists/state'

/** Each list is asked for at most once a minute. */
const load =
  ({loaded, set}: (typeof topLists)[keyof typeof topLists], request: () => Promise<HighScore>) =>
  (): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      // A list still fresh ends here and counts as success.
      if (isFresh(loaded(getState()), MINUTE)) return
      // The time is stored only after the answer has come, so a failed request can be repeated at
      // once.
      dispatch(set({top100: await request(), loaded: Date.now()}))
    })
export const getTop100 = load(topLists.all, topListApi.getTop100)
export const getTop100Month = load(topLists.month, topListApi.getTop100Month)
export const getTop100Week = load(topLists.week, topListApi.getTop100Week)
export const getTop100Day = load(topLists.day, topListApi.getTop100Day)
export const getTop100Friends = load(topLists.friends, topListApi.getTop100Friends)
