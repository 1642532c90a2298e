/** The prompt to rate the app. Both values belong to the device, and are absent until they have been read. */
import {config} from '~/base/config'
import {slice, type Query} from '~/base/store'
import {isWeb} from '~/platform/checks'

const rating = slice('rating', {ofDevice: true})
const KEY_GAMES_VICTORY_COUNT = rating.key<number>('games-victory-count')
/** The player has rated, or declined for good. */
const KEY_RATING_PROCESSED = rating.key<boolean>('rating-processed')

export const gamesVictoryCountSet = rating.sets('SET_GAMES_VICTORY_COUNT', {
  gamesVictoryCount: KEY_GAMES_VICTORY_COUNT,
})
export const ratingProcessedSet = rating.sets('SET_RATING_PROCESSED', {ratingProcessed: KEY_RATING_PROCESSED})

export const showRating: Query<boolean> = state =>
  !isWeb() && !KEY_RATING_PROCESSED(state) && (KEY_GAMES_VICTORY_COUNT(state) ?? 0) >= config.ratingMinVictoryCount
