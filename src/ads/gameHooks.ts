/*
 * Gives the game its ad functions. The two that show an ad import the operations when called,
 * while the queries and the counter are there from the start.
 */
import {gameStarted} from '~/ads/counter'
import {adRewardVisible, isInterstitialDue} from '~/ads/state'
import {succeeds} from '~/base/answers'
import type {Ads} from '~/game/operations/featureHooks'

export const adHooks: Ads = {
  isDue: isInterstitialDue,
  canWatch: adRewardVisible,
  countGame: gameStarted,
  // The import lies inside succeeds, so a module that fails to load is caught there too.
  showBeforeGame: () => dispatch =>
    succeeds(async () => dispatch((await import('~/ads/operations')).showAdInterstitial())),
  doubleXp: () => async dispatch => dispatch((await import('~/ads/operations')).showAd('DOUBLE_XP')),
}
