/** Counts the games since the last interstitial. */
import {KEY_PLAY_VIDEO_ADS_COUNTER, playVideoAdsCounterSet} from '~/ads/state'
import {dateOfLastGame, gamesAfterLastAd} from '~/ads/storage'
import {config} from '~/base/config'
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import type {Operation} from '~/base/store'

/** The count goes on only within one sitting. */
export const initVideoAdsToPlay = (): Operation<Promise<void>> => async dispatch => {
  // The date is that of the last interstitial shown.
  const lastAd = Date.parse((await dateOfLastGame.get()) ?? '')
  const isSameSitting = isFresh(lastAd, config.videoAdsToPlay.minutesBetweenGamesToResetCounter * MINUTE)
  // The stored count is looked up only within the same sitting; otherwise, or with nothing stored,
  // counting starts at 0.
  dispatch(playVideoAdsCounterSet({count: isSameSitting ? ((await gamesAfterLastAd.get()) ?? 0) : 0}))
}

export const gameStarted = (): Operation => (dispatch, getState) => {
  // Counts on from the state, not from storage, so an earlier count goes on only if
  // initVideoAdsToPlay has restored it: 2 becomes 3.
  const count = KEY_PLAY_VIDEO_ADS_COUNTER(getState()) + 1
  void gamesAfterLastAd.set(count)
  dispatch(playVideoAdsCounterSet({count}))
}
