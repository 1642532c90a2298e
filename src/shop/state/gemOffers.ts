/** What the player can buy for gems. */
import {select, slice, type Query} from '~/base/store'
import {KEY_META_ITEMS} from '~/core/state/catalogue'
import type {GemOffer, GemShopSale} from '~/shop/records/offers'

const gems = slice('gem-offers')
const KEY_GEM_OFFERS = gems.key<readonly GemOffer[]>('offers')
export const KEY_GEM_OFFERS_LAST_FETCHED = gems.key<number>('last-fetched')
export const KEY_GEM_SHOP_SALE = gems.key<GemShopSale>('sale')
export const gemOffersSet = gems.sets('SET_GEM_OFFERS', {offers: KEY_GEM_OFFERS, fetched: KEY_GEM_OFFERS_LAST_FETCHED})
export const gemShopSaleSet = gems.sets('SET_GEM_SHOP_SALE', {gemShopSale: KEY_GEM_SHOP_SALE})

const NONE: readonly GemOffer[] = []
/** Those that travel with the catalogue serve until the player's own are loaded. */
const offers: Query<readonly GemOffer[]> = state => KEY_GEM_OFFERS(state) ?? KEY_META_ITEMS(state)?.gemOffers ?? NONE
type ByType = {readonly [type: string]: GemOffer | undefined}
/** By type. */
export const allGemOffers = select([offers], (list): ByType =>
  Object.fromEntries(list.map(offer => [offer.type, offer])),
)
export const gemOfferByType =
  (type: string): Query<GemOffer | undefined> =>
  state =>
    allGemOffers(state)[type]

/** Offers of a bundle give several things; the lists hold those that sell one. */
const selling = (holds: (offer: GemOffer) => boolean) =>
  select([offers], list => list.filter(offer => !offer.type.includes('BUNDLE') && holds(offer)))

export const goldOffers = selling(offer => offer.goldReward > 0)
export const battlePassCoinOffers = selling(offer => offer.battlePassCoinCount > 0)
export const lootBoxOffers = selling(offer => offer.lootBoxCount > 0)
export const roleCardOffers = selling(offer => offer.roleCardCount > 0)
export const xpBoosterOffers = selling(offer => !!offer.xpBooster)
