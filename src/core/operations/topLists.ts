/*
 * Loads the lists of high scores into the store, with one operation for each list, all built by
 * the same function from a slice of state and a request. They resolve to whether it worked.
 */
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import type {Operation} from '~/base/store'
import {ApiClient} from '~/core/api/client'
import {forAccount, succeeds} from '~/base/answers'
import type {HighScore} from '~/core/records/highScore'
import {topLists} from '~/core/state/topLists'

/** Each list is asked for at most once a minute. */
const load =
  ({loaded, set}: (typeof topLists)[keyof typeof topLists], request: () => Promise<HighScore>) =>
  (): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      // A list that is still fresh counts as success.
      if (isFresh(loaded(getState()), MINUTE)) return
      // The time is stored together with the answer, so a failed request leaves the list due and
      // the next call asks again.
      dispatch(set({top100: await forAccount(request()), loaded: Date.now()}))
    })
export const getTop100 = load(topLists.all, ApiClient.getTop100)
export const getTop100Month = load(topLists.month, ApiClient.getTop100Month)
export const getTop100Week = load(topLists.week, ApiClient.getTop100Week)
export const getTop100Day = load(topLists.day, ApiClient.getTop100Day)
export const getTop100Friends = load(topLists.friends, ApiClient.getTop100Friends)
