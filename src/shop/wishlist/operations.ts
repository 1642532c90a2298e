/*
 * Loads the offers and the wishlist, changes the wishlist, and keeps the filter choices. Answers
 * that carry the wishlist, from a read or from a change, go through `receive`, which replaces the
 * entries in the state. Filter choices go to the state and to storage, and `initFilter` brings
 * them back.
 */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {showError, showOnFailure} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {wishlistApi} from '~/shop/wishlist/api'
import type {AvailableOffer, OfferWishlistEntry} from '~/shop/wishlist/records'
import {
  entriesSet,
  filterSet,
  KEY_ALL_OFFERS,
  KEY_SHOW_NON_WISHLISTED_OFFERS,
  offersSet,
  wishedKeys,
} from '~/shop/wishlist/state'
import {storedShowNonWishlisted, storedShowOwned} from '~/shop/wishlist/storage'

/** Each type is loaded once. */
export const getAllOffers =
  (type: string): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      // An empty list counts as loaded, since an empty array is truthy. A failed request stores
      // nothing, so a later call asks again.
      if (!KEY_ALL_OFFERS(getState())[type]) dispatch(offersSet({type, offers: await wishlistApi.getAll({type})}))
    })

/**
 * Shared by reads and changes, so that one order covers all answers that replace the entries.
 */
const newest = inOrder()
const receive =
  (answer: Promise<readonly OfferWishlistEntry[]>): Operation<Promise<unknown>> =>
  dispatch =>
    newest(
      answer,
      entries => dispatch(entriesSet({entries})),
      () => dispatch(getWishlist()),
    )
export const getWishlist = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(receive(wishlistApi.getWishlist())))

const setWish =
  (isWished: boolean) =>
  (offer: AvailableOffer): Operation<Promise<boolean>> => {
    const {id, type} = offer
    const request = isWished ? wishlistApi.addToWishlist : wishlistApi.removeFromWishlist
    const change = carryOut({
      id: `wish ${type} ${id}: ${isWished}`,
      queue: 'wishlist',
      request: dispatch => dispatch(receive(request({offerId: id, type}))),
      reload: getWishlist(),
      // The comparison serves both directions: after adding, the key must be in the set, and after
      // removing it must be missing. Type `BUNDLE` with id `7` is looked up as `BUNDLE-7`.
      hasHappened: (_, now) => wishedKeys(now).has(offer.getOfferIdAndType()) === isWished,
    })
    const failure = showError(strings.outfits_wishlist_change_failed)
    return showOnFailure(dispatch => succeeds(() => dispatch(change)), failure)
  }
export const addToWishlist = setWish(true)
export const removeFromWishlist = setWish(false)

export const initFilter = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // Compared with `undefined` because `false` is a choice too and must not be loaded over.
  if (KEY_SHOW_NON_WISHLISTED_OFFERS(getState()) !== undefined) return
  // The defaults replace only `undefined`, so a stored `false` is kept.
  const [showOwnedOffers = true, showNonWishlistedOffers = true] = await Promise.all([
    storedShowOwned.get(),
    storedShowNonWishlisted.get(),
  ])
  dispatch(filterSet({showOwnedOffers, showNonWishlistedOffers}))
}

export const setFilter =
  (filter: {showOwnedOffers: boolean; showNonWishlistedOffers: boolean}): Operation<Promise<void>> =>
  async dispatch => {
    // The state is set before storage is awaited, so the shown offers do not wait for the device.
    dispatch(filterSet(filter))
    await Promise.all([
      storedShowOwned.set(filter.showOwnedOffers),
      storedShowNonWishlisted.set(filter.showNonWishlistedOffers),
    ])
  }
