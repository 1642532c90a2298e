/*
 * Maps the id of the ranked screen to a loader that imports it on demand.
 */
import {SCREEN_RANKED_GAMES} from '~/base/screenIds'

export const rankedScreens = {
  [SCREEN_RANKED_GAMES]: () => import('~/ranked/screens/RankedGamesScreen').then(file => file.RankedGamesScreen),
}
