/** The offers that players hope for. */
import {text} from '~/base/record'
import type {WishlistType} from '~/shop/wishlist/records'
import {Refusal} from '../auth/refusal.ts'
import {checked, required} from '../body.ts'
import {perWorld, type World} from '../world.ts'
import * as goods from './goods.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'

/**
 * Built once, when the module loads. An outfit series is flattened for the answer: its sets give
 * way to one list of item ids without repeats, so sets with a, b and b, c become a, b, c.
 */
const offersByType: Record<WishlistType, readonly {readonly id: string}[]> = {
  ADVANCED_ROLE_CARD: goods.advancedRoleCards,
  BASE_ROLE_CARD: goods.baseRoleCards,
  AVATAR_ITEMS_SET: goods.itemSets,
  BUNDLE: goods.bundles,
  AVATAR_ITEMS: [...goods.itemCollections, goods.puppies, goods.zodiacItems],
  AVATAR_ITEMS_SETS: goods.outfitSeries.map(({itemSets, ...series}) => ({
    ...series,
    avatarItemIds: [...new Set(itemSets.flatMap(set => set.avatarItemIds))],
  })),
  EMOJIS: goods.emojiCollections,
}
function offersOf(type: string | null) {
  // `Object.hasOwn` keeps inherited names such as `toString` from passing as a type. A missing
  // query parameter arrives as null and is refused the same way.
  if (!type || !Object.hasOwn(offersByType, type)) throw new Refusal(400, 'There is no such type of offer')
  return offersByType[type as WishlistType].map(offer => ({...offer, type}))
}

interface Wish {
  readonly offerId: string
  readonly type: string
}
const wishlists = perWorld(() => new Map<string, readonly Wish[]>())
const wishlistOf = (world: World, id: string) => wishlists(world).get(id) ?? []

/**
 * Adding and removing both start by dropping the same wish, matched by offer and type together.
 * Adding it twice therefore moves it to the end without a duplicate, and removing one that isn't
 * there changes nothing. Each change stores a new array, so a list handed out earlier stays as it
 * was.
 */
function setWish(world: World, id: string, body: unknown, isWished: boolean) {
  const wish = checked(body, {offerId: required(text), type: required(text)})
  // This holds for removal too: an offer that isn't in the lists above gets 404 in either case.
  if (!offersOf(wish.type).some(offer => offer.id === wish.offerId)) throw new Refusal(404, 'There is no such offer')
  const others = wishlistOf(world, id).filter(({offerId, type}) => offerId !== wish.offerId || type !== wish.type)
  wishlists(world).set(id, isWished ? [...others, wish] : others)
  return wishlistOf(world, id)
}

// These wishes pass the same check as a player's, so both ids must exist among the outfit series;
// otherwise the refusal is thrown while the veteran is being set up.
forVeteran((world, {id}) => {
  for (const offerId of ['cat_outfits', 'tarot_outfits']) setWish(world, id, {offerId, type: 'AVATAR_ITEMS_SETS'}, true)
})

export const wishlistRoutes = signedIn('/core', {
  GET: {
    '/offerWishlist': ({id}, {world}) => wishlistOf(world, id),
    '/offerWishlist/offers': (_, {query}) => offersOf(query.get('type')),
  },
  PUT: {'/offerWishlist': ({id}, {world, body}) => setWish(world, id, body, true)},
  DELETE: {'/offerWishlist': ({id}, {world, body}) => setWish(world, id, body, false)},
})
