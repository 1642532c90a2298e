import {config} from '~/base/config'
import {ExpectedError} from '~/base/errors'
import {flag, number} from '~/base/record'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {device} from '~/platform/current'
import {SET_GAMES_VICTORY_COUNT, SET_RATING_PROCESSED} from '~/support/state/rating'

const victoryCount = stored('RatingStorage.games_victory_count', number.read)
const isProcessed = stored('RatingStorage.rating_processed', flag.read)

type Work = Operation<Promise<unknown>>

export const ratingActionCreators = {
  init: (): Work => async dispatch => {
    // The flag first, so that the prompt does not flash for those who have answered it.
    dispatch(SET_RATING_PROCESSED({ratingProcessed: !!(await isProcessed.get())}))
    dispatch(SET_GAMES_VICTORY_COUNT({gamesVictoryCount: (await victoryCount.get()) ?? 0}))
  },
  /** Counts on from the stored value, which `init` may not have read yet. */
  onGameVictory: (): Work => dispatch =>
    victoryCount.update((count = 0) => {
      dispatch(SET_GAMES_VICTORY_COUNT({gamesVictoryCount: count + 1}))
      return count + 1
    }),
  resetGameVictoryCount: (): Work => dispatch => {
    dispatch(SET_GAMES_VICTORY_COUNT({gamesVictoryCount: 0}))
    return victoryCount.set(0)
  },
  onRatingProcessed: (): Work => dispatch => {
    dispatch(SET_RATING_PROCESSED({ratingProcessed: true}))
    return isProcessed.set(true)
  },
  openStoreWebsite: (): Work => async () => {
    const addresses: Partial<Record<string, string>> = {
      ios: config.storeUrls.appStore,
      android: config.storeUrls.playStore,
    }
    const address = addresses[device.os]
    if (!address) throw new ExpectedError('Unknown platform or bundle id')
    return device.open(address)
  },
}
