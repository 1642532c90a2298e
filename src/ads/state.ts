/*
 * Holds the state of ads and the wheel, and the queries that decide when an ad is offered or due.
 * The page's permission has a slice of its own, marked as the device's; the rest lies in the ads
 * slice. Operations write through the setters as ads load, open and close. The queries join these
 * marks with the player, the inventory and the config.
 */
import {config} from '~/base/config'
import {MINUTE} from '~/base/durations'
import {set, slice, type Query} from '~/base/store'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {ownInventory} from '~/inventory/state/inventory'
import {isWeb} from '~/platform/checks'
import type {WheelReward} from '~/shop/records/wheel'

/** What a rewarded ad pays. */
export type AdRewardType = 'WHEEL' | 'DOUBLE_XP' | 'BAN_TIME'

const page = slice('page-ads', {ofDevice: true})
/** The cookie choice allows the page's ad script. */
export const KEY_PAGE_ADS_ALLOWED = page.key('is-allowed', false)
export const pageAdsAllowedSet = page.sets('SET_PAGE_ADS_ALLOWED', {isAllowed: KEY_PAGE_ADS_ALLOWED})

const ads = slice('ads')
export const KEY_ADS_INITIALIZED = ads.key('init-completed', false)
export const KEY_AD_CONSENT_REQUIRED = ads.key('ad-consent-required', false)
/**
 * updateConsent sets this only where a form exists, so the player can be asked again.
 */
export const KEY_AD_CONSENT_DENIED = ads.key('ad-consent-denied', false)
export const KEY_AD_CONSENT_AVAILABLE = ads.key('ad-consent-available', false)
/**
 * Kept private so that other files go through adRewardLoaded, which also checks the page's
 * permission.
 */
const KEY_AD_REWARD_LOADED = ads.key('ad-reward-loaded', false)
/**
 * Chosen by showAd before the ad starts and read by onRewardEarned to find the payout.
 */
export const KEY_AD_REWARD = ads.key<AdRewardType>('ad-reward')
/** The wheel's result is in. */
export const KEY_AD_REWARD_GRANTED = ads.key('ad-reward-granted', false)
/**
 * While this is set, showAd starts no second ad and prepareMissingAds replaces none.
 */
export const KEY_AD_IN_FOREGROUND = ads.key('ad-in-foreground', false)
export const KEY_AD_INTERSTITIAL_LOADED = ads.key('ad-interstitial-loaded', false)
export const KEY_IS_CLAIMING_WHEEL_REWARD = ads.key('is-claiming-wheel-reward', false)
export const KEY_WHEEL_REWARD_ITEMS = ads.key<readonly WheelReward[]>('wheel-reward-items')
/**
 * A claim whose answer was lost counts as done once this has a value.
 */
export const KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME = ads.key<string>('wheel-reward-next-available-time')
export const KEY_WHEEL_SUPPORTED = ads.key('wheel-supported', false)
export const KEY_PLAY_VIDEO_ADS_COUNTER = ads.key('play-video-ads-counter', 0)

export const initCompletedSet = ads.on('SET_ADS_INIT_COMPLETED', state => set(state, KEY_ADS_INITIALIZED, true))
export const adConsentSet = ads.sets('SET_AD_CONSENT', {
  required: KEY_AD_CONSENT_REQUIRED,
  denied: KEY_AD_CONSENT_DENIED,
  available: KEY_AD_CONSENT_AVAILABLE,
})
export const rewardLoadedSet = ads.sets('SET_AD_REWARD_LOADED', {loaded: KEY_AD_REWARD_LOADED})
export const adRewardSet = ads.sets('SET_AD_REWARD', {reward: KEY_AD_REWARD})
export const inForegroundSet = ads.sets('SET_AD_IN_FOREGROUND', {foreground: KEY_AD_IN_FOREGROUND})
export const interstitialLoadedSet = ads.sets('SET_AD_INTERSTITIAL_LOADED', {loaded: KEY_AD_INTERSTITIAL_LOADED})
export const claimingSet = ads.sets('SET_CLAIMING_WHEEL_REWARD', {isClaiming: KEY_IS_CLAIMING_WHEEL_REWARD})
export const wheelStateSet = ads.sets('SET_WHEEL_REWARD_ITEMS', {
  wheelRewards: KEY_WHEEL_REWARD_ITEMS,
  nextRewardAvailableTime: KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME,
  wheelSupported: KEY_WHEEL_SUPPORTED,
})
/**
 * One action sets both, so no load can slip in between and replace the won items.
 */
export const wheelRewardGranted = ads.on<{wheelRewards: readonly WheelReward[]}>(
  'SET_AD_REWARD_GRANTED',
  (state, {wheelRewards}) => set(set(state, KEY_WHEEL_REWARD_ITEMS, wheelRewards), KEY_AD_REWARD_GRANTED, true),
)
/**
 * The won items stay in place until the next load replaces them.
 */
export const rewardConsumed = ads.on('AD_REWARD_CONSUMED', state => set(state, KEY_AD_REWARD_GRANTED, false))
export const playVideoAdsCounterSet = ads.sets('SET_PLAY_VIDEO_ADS_COUNTER', {count: KEY_PLAY_VIDEO_ADS_COUNTER})

/**
 * Phones need only the loaded mark. In a browser a withdrawn permission hides the ad at once, even
 * though the mark is still set.
 */
export const adRewardLoaded: Query<boolean> = state =>
  KEY_AD_REWARD_LOADED(state) && (!isWeb() || KEY_PAGE_ADS_ALLOWED(state))

/**
 * While the player or the inventory is unknown the answer is no, so nobody sees an ad before their
 * tokens have been counted. Enough loyalty tokens spare the player the ad altogether.
 */
export const needsToWatchAnVideoAd: Query<boolean> = state => {
  const {gamesCount, minLoyaltyTokenCountToAvoid, minutesAfterLastAd} = config.videoAdsToPlay
  const player = KEY_PLAYER(state)
  const tokens = ownInventory(state)?.loyaltyTokenCount
  if (KEY_AD_CONSENT_DENIED(state) || !player || tokens === undefined || tokens >= minLoyaltyTokenCountToAvoid)
    return false
  // With 10 minutes and an ad at 12:00, none is due before 12:10. A date that cannot be parsed
  // gives NaN, the comparison is false, and the count alone decides.
  if (Date.now() < Date.parse(player.lastVideoAdWatched ?? '') + minutesAfterLastAd * MINUTE) return false
  // With a gamesCount of 3, a count of 2 is not enough and 3 is.
  return KEY_PLAY_VIDEO_ADS_COUNTER(state) >= gamesCount
}

/** Also with consent denied: the tap then asks for it again. */
export const adRewardVisible: Query<boolean> = state => adRewardLoaded(state) || KEY_AD_CONSENT_DENIED(state)
/**
 * The loaded mark is checked too, so a game is not held up for an ad that has yet to arrive.
 */
export const isInterstitialDue: Query<boolean> = state =>
  KEY_AD_INTERSTITIAL_LOADED(state) && needsToWatchAnVideoAd(state)
