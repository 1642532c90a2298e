/*
 * Holds the offers by type, the wishlist entries and two filter switches, and derives the offers
 * to show from them. `visibleOffers` joins the offers with the wished keys and with what the
 * inventory owns, then applies the switches. The two flags are derived and not stored, so they
 * follow changes of the inventory and the wishlist.
 */
import {select, slice, update} from '~/base/store'
import {ownedAvatarItemIds, ownedEmojiIds, ownedRoleIcons} from '~/inventory/state/inventory'
import type {AvailableOffer, OfferWishlistEntry} from '~/shop/wishlist/records'

type ByType<T> = {readonly [type: string]: readonly T[] | undefined}
const wishlist = slice('offer-wishlist')
export const KEY_ALL_OFFERS = wishlist.key<ByType<AvailableOffer>>('all-offers', {})
/**
 * This switch and the next have no initial value. `initFilter` takes `undefined` in the second as
 * the sign that nothing has been set yet.
 */
export const KEY_SHOW_OWNED_OFFERS = wishlist.key<boolean>('show-owned-offers')
export const KEY_SHOW_NON_WISHLISTED_OFFERS = wishlist.key<boolean>('show-non-wishlisted-offers')
const KEY_OFFER_WISHLIST_ENTRIES = wishlist.key<readonly OfferWishlistEntry[]>('offer-wishlist-entries')

/**
 * Replaces the list of one type and keeps the lists of the others.
 */
export const offersSet = wishlist.on<{type: string; offers: readonly AvailableOffer[]}>(
  'SET_ALL_OFFERS',
  (state, {type, offers}) => update(state, KEY_ALL_OFFERS, all => ({...all, [type]: offers})),
)
export const entriesSet = wishlist.sets('SET_OFFER_WISHLIST_ENTRIES', {entries: KEY_OFFER_WISHLIST_ENTRIES})
export const filterSet = wishlist.sets('SET_OFFER_WISHLIST_FILTER_OPTIONS', {
  showOwnedOffers: KEY_SHOW_OWNED_OFFERS,
  showNonWishlistedOffers: KEY_SHOW_NON_WISHLISTED_OFFERS,
})

/** Each as the `getOfferIdAndType` of an offer. */
export const wishedKeys = select(
  [KEY_OFFER_WISHLIST_ENTRIES],
  entries => new Set(entries?.map(entry => entry.getOfferIdAndType())),
)

const ownership = select(
  [ownedAvatarItemIds, ownedEmojiIds, ownedRoleIcons],
  (items, emojis, roleIcons) =>
    ({type, isCollection, avatarItemIds, emojiIds, roleIconIds}: AvailableOffer) => {
      // One missing item is enough for a collection not to be owned.
      if (isCollection) return avatarItemIds.every(id => items.has(id))
      if (type === 'EMOJIS') return emojiIds.every(id => emojis.has(id))
      // For the remaining types one match decides: the first avatar item or the first role icon.
      // Further ids are not looked at.
      return items.has(avatarItemIds[0] ?? '') || roleIcons.some(({roleIconId}) => roleIconId === roleIconIds[0])
    },
)

export interface VisibleOffer {
  readonly offer: AvailableOffer
  readonly offerOwned: boolean
  /** Never true for what is owned. */
  readonly offerOnWishlist: boolean
}

export const visibleOffers = select(
  [KEY_ALL_OFFERS, wishedKeys, ownership, KEY_SHOW_OWNED_OFFERS, KEY_SHOW_NON_WISHLISTED_OFFERS],
  (all, wished, owns, showOwned, showUnwished): ByType<VisibleOffer> => {
    const describe = (offer: AvailableOffer): VisibleOffer => {
      const offerOwned = owns(offer)
      return {offer, offerOwned, offerOnWishlist: !offerOwned && wished.has(offer.getOfferIdAndType())}
    }
    // Both conditions must hold. With `showOwned` on and `showUnwished` off, an owned offer is
    // still hidden, because its `offerOnWishlist` is false. Switches that are still undefined
    // count as off.
    const isVisible = ({offerOwned, offerOnWishlist}: VisibleOffer) =>
      (showOwned || !offerOwned) && (showUnwished || offerOnWishlist)
    return Object.fromEntries(
      Object.entries(all).map(([type, offers]) => [type, offers?.map(describe).filter(isVisible)]),
    )
  },
)
