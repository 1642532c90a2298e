/*
 * Gives the game the ranked price and a season load, whose module is imported only when first
 * called.
 */
import type {FeatureHooks} from '~/game/operations/featureHooks'
import {rankedGamePrice} from '~/ranked/state'

export const rankedHooks: Pick<FeatureHooks, 'loadRankedSeason' | 'rankedGamePrice'> = {
  loadRankedSeason: () => async dispatch => dispatch((await import('~/ranked/operations/loads')).getRankedSeasonInfo()),
  rankedGamePrice,
}
