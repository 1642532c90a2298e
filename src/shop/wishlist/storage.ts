import {stored} from '~/base/storage'

/** On unless it was switched off. */
const option = (name: string) => stored<boolean>(`offer-wishlist-filter-${name}`, value => value !== false)

export const storedShowOwned = option('show-owned-offers')
export const storedShowNonWishlisted = option('show-non-wishlisted-offers')
