import {gameStarted} from '~/ads/counter'
import {adRewardVisible, isInterstitialDue} from '~/ads/state'
import type {Ads} from '~/game/operations/featureHooks'

export const adHooks: Ads = {
  isDue: isInterstitialDue,
  canWatch: adRewardVisible,
  countGame: gameStarted,
  showBeforeGame: () => async dispatch => dispatch((await import('~/ads/operations')).showAdInterstitial()),
  doubleXp: () => async dispatch => dispatch((await import('~/ads/operations')).showAd('DOUBLE_XP')),
}
