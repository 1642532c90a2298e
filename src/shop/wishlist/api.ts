/*
 * Describes the requests for offers and for the wishlist. Reading, adding and removing all answer
 * with the list of entries, so one handler can take all three.
 */
import {core} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {AvailableOffer, OfferWishlistEntry} from '~/shop/wishlist/records'

const wish = {offerId: text, type: text}
const wishlist = list(one(OfferWishlistEntry))

export const wishlistApi = {
  getAll: core.get('/offerWishlist/offers', {type: text}, list(one(AvailableOffer))),
  getWishlist: core.get('/offerWishlist', {}, wishlist),
  addToWishlist: core.put('/offerWishlist', wish, wishlist),
  removeFromWishlist: core.delete('/offerWishlist', wish, wishlist),
}
