import {stored} from '~/base/storage'

/** On unless it was switched off. */
const option = (name: string) => stored<boolean>(`offer-wishlist-filter-${name}`, value => value !== false)

export const OfferWishlistFilterStorage = {
  showOwnedOffers: option('show-owned-offers'),
  showNonWishlistedOffers: option('show-non-wishlisted-offers'),
}
