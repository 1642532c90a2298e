import {inOrder, succeeds} from '~/base/answers'
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import {batch, type Operation} from '~/base/store'
import {seasonSet} from '~/core/state/season'
import {newsApi} from '~/news/api'
import {FEEDS, type Feed} from '~/news/records'
import {announcementsLoaded, KEY_NEWS_LAST_LOADED, KEY_NEWS_LAST_VIEWED, lastViewedSet, newsOf} from '~/news/state'
import {lastViewedTimes, storedIsWinter} from '~/news/storage'

const THROTTLE_MS = 10 * MINUTE
const VIEWED_MARGIN_MS = 10_000
const storeInOrder = inOrder()

/**
 * A throttled load is skipped after a recent one, and requests only the newest entry of each list. When more are known,
 * it requests all: the list may be open.
 */
export const loadAnnouncements =
  (throttle: boolean): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      if (throttle && isFresh(KEY_NEWS_LAST_LOADED(getState()), THROTTLE_MS)) return
      const knowsMore = FEEDS.some(feed => (newsOf(feed)(getState())?.length ?? 0) > 1)
      await storeInOrder(newsApi.getAnnouncements({limit: throttle && !knowsMore ? 1 : undefined}), feeds => {
        const isWinter = !!feeds.liveEvent?.isInWinter
        dispatch(batch(announcementsLoaded({feeds, lastLoaded: Date.now()}), seasonSet({isWinter})))
        void storedIsWinter.set(isWinter)
      })
    })

/** Until the news arrive, the village looks as it did last time. */
export const restoreSeason = (): Operation<Promise<void>> => async dispatch => {
  const isWinter = await storedIsWinter.get()
  if (isWinter !== undefined) dispatch(seasonSet({isWinter}))
}

/** On a new device, everything that was posted before counts as seen. */
const restoreLastViewed =
  (feed: Feed): Operation<Promise<void>> =>
  async dispatch => {
    const read = await lastViewedTimes[feed].read()
    const lastViewedTime = read.state === 'found' ? read.value : Date.now()
    if (read.state === 'nothing') void lastViewedTimes[feed].set(lastViewedTime)
    dispatch(lastViewedSet({feed, lastViewedTime}))
  }

export const loadAnnouncementsForHome = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const lastViewed = KEY_NEWS_LAST_VIEWED(getState())
  await Promise.all(FEEDS.filter(feed => !lastViewed[feed]).map(feed => dispatch(restoreLastViewed(feed))))
  return dispatch(loadAnnouncements(true))
}

/** Up to the newest entry and not up to now: what was posted since the last load is still new. */
export const markAllAsViewed =
  (feed: Feed): Operation =>
  (dispatch, getState) => {
    const posted = Date.parse(newsOf(feed)(getState())?.[0]?.timestamp ?? '')
    if (Number.isNaN(posted)) return
    const lastViewedTime = posted + VIEWED_MARGIN_MS
    void lastViewedTimes[feed].set(lastViewedTime)
    dispatch(lastViewedSet({feed, lastViewedTime}))
  }
