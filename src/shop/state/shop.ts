/*
 * Keeps the progress of the monthly role card bundle with the time it was fetched, and the gem
 * price of premium custom games, each undefined until set.
 */
import {slice} from '~/base/store'
import type {RoleCardsMonthlyBundlePlayerProgress} from '~/shop/records/monthlyBundle'

const shop = slice('shop')
export const roleCardsMonthlyBundleProgress = shop.key<RoleCardsMonthlyBundlePlayerProgress>(
  'role-cards-monthly-bundle-progress',
)
export const KEY_MONTHLY_BUNDLE_LAST_FETCHED = shop.key<number>('monthly-bundle-last-fetched')
export const customGamesPremiumPrice = shop.key<number>('custom-games-premium-price-in-gems')

/**
 * Progress and fetch time go in with one action, so the time belongs to the progress beside it.
 */
export const monthlyBundleProgressSet = shop.sets('SET_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS', {
  progress: roleCardsMonthlyBundleProgress,
  fetched: KEY_MONTHLY_BUNDLE_LAST_FETCHED,
})
export const customGamesPremiumPriceSet = shop.sets('SET_CUSTOM_GAMES_PREMIUM_PRICE', {price: customGamesPremiumPrice})
