import {forAccount, inOrder, succeeds} from '~/base/answers'
import {showError} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {wishlistApi} from '~/shop/wishlist/api'
import type {AvailableOffer, OfferWishlistEntry} from '~/shop/wishlist/records'
import {entriesSet, filterSet, KEY_ALL_OFFERS, KEY_SHOW_NON_WISHLISTED_OFFERS, offersSet} from '~/shop/wishlist/state'
import {storedShowNonWishlisted, storedShowOwned} from '~/shop/wishlist/storage'

/** Each type is loaded once. */
export const getAllOffers =
  (type: string): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      if (!KEY_ALL_OFFERS(getState())[type])
        dispatch(offersSet({type, offers: await forAccount(wishlistApi.getAll({type}))}))
    })

const newest = inOrder()
const receive =
  (
    request: () => Promise<readonly OfferWishlistEntry[]>,
    onOvertaken?: () => Operation<unknown>,
  ): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      newest(
        request(),
        entries => void dispatch(entriesSet({entries})),
        onOvertaken && (() => dispatch(onOvertaken())),
      ),
    )

export const getWishlist = () => receive(() => wishlistApi.getWishlist())

const change =
  (request: typeof wishlistApi.addToWishlist) =>
  ({id, type}: AvailableOffer): Operation<Promise<void>> =>
  async dispatch => {
    if (await dispatch(receive(() => request({offerId: id, type}), getWishlist))) return
    dispatch(showError(strings.outfits_wishlist_change_failed))
  }
export const addToWishlist = change(wishlistApi.addToWishlist)
export const removeFromWishlist = change(wishlistApi.removeFromWishlist)

export const initFilter = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (KEY_SHOW_NON_WISHLISTED_OFFERS(getState()) !== undefined) return
  const [showOwnedOffers = true, showNonWishlistedOffers = true] = await Promise.all([
    storedShowOwned.get(),
    storedShowNonWishlisted.get(),
  ])
  dispatch(filterSet({showOwnedOffers, showNonWishlistedOffers}))
}

export const setFilter =
  (filter: {showOwnedOffers: boolean; showNonWishlistedOffers: boolean}): Operation<Promise<void>> =>
  async dispatch => {
    dispatch(filterSet(filter))
    await Promise.all([
      storedShowOwned.set(filter.showOwnedOffers),
      storedShowNonWishlisted.set(filter.showNonWishlistedOffers),
    ])
  }
