/** The outfits of past offers, which can be bought again. */
import {select, slice} from '~/base/store'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import {KEY_BOUGHT_ITEM_SET_IDS} from '~/shop/state/limitedOffers'

const released = slice('rando-avatar-item-set-offers-shop')
export const allOffers = released.key<readonly AvatarItemSet[]>('all-offers')
export const allOffersSet = released.sets('SET_ITEM_SET_ALL_OFFERS', {offers: allOffers})

/** Bought on this device, or owned in part. */
export const ownedOfferIds = select(
  [allOffers, KEY_BOUGHT_ITEM_SET_IDS, ownedAvatarItemIds],
  (sets, boughtIds, ownedItemIds): readonly string[] =>
    (sets ?? []).flatMap(({id, avatarItemIds = []}) =>
      id && (boughtIds.includes(id) || avatarItemIds.some(itemId => ownedItemIds.has(itemId))) ? [id] : [],
    ),
)
