/*
 * Keeps two values for the rating prompt, the number of victories and whether the player has dealt
 * with the prompt. Each lives in device storage, to outlast a restart, and in the store, for the
 * interface. `initRating` copies storage to the store, and the other operations that change a
 * value write both.
 */
import {config} from '~/base/config'
import {ExpectedError} from '~/base/errors'
import {flag, number} from '~/base/record'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {device} from '~/platform/current'
import {gamesVictoryCountSet, ratingProcessedSet} from '~/support/state/rating'

const victoryCount = stored('RatingStorage.games_victory_count', number.read)
const isProcessed = stored('RatingStorage.rating_processed', flag.read)

type Work = Operation<Promise<unknown>>

export const initRating = (): Work => async dispatch => {
  // The flag first, so that the prompt does not flash for those who have answered it.
  dispatch(ratingProcessedSet({ratingProcessed: !!(await isProcessed.get())}))
  dispatch(gamesVictoryCountSet({gamesVictoryCount: (await victoryCount.get()) ?? 0}))
}
/** Counts on from the stored value, which `init` may not have read yet. */
export const onGameVictory = (): Work => dispatch =>
  victoryCount.update((count = 0) => {
    // With 4 stored, both places get 5; with nothing stored, they get 1.
    dispatch(gamesVictoryCountSet({gamesVictoryCount: count + 1}))
    return count + 1
  })
/**
 * The store changes at once, and the returned promise settles with the write to storage.
 */
export const resetGameVictoryCount = (): Work => dispatch => {
  dispatch(gamesVictoryCountSet({gamesVictoryCount: 0}))
  return victoryCount.set(0)
}
export const onRatingProcessed = (): Work => dispatch => {
  dispatch(ratingProcessedSet({ratingProcessed: true}))
  return isProcessed.set(true)
}
export const openStoreWebsite = (): Work => async () => {
  const addresses: Partial<Record<string, string>> = {
    ios: config.storeUrls.appStore,
    android: config.storeUrls.playStore,
  }
  // Only iOS and Android have an entry. Elsewhere the lookup gives undefined, and the promise
  // rejects with an `ExpectedError` before anything is opened.
  const address = addresses[device.os]
  if (!address) throw new ExpectedError('Unknown platform or bundle id')
  return device.open(address)
}
