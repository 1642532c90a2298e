/** What is on offer for a while. Offers end by the clock and not by an action, so each query looks at it. */
import {config} from '~/base/config'
import {sameItems, select, selectFor, set, slice, update, type Query, type RootState} from '~/base/store'
import {
  KEY_INVENTORY,
  ownedAvatarItemIds,
  ownedBackgroundIds,
  ownedBodyPaintIds,
  ownedEmojiIds,
  ownedRoleIcons,
} from '~/inventory/state/inventory'
import {reuseEqual} from '~/base/reuseEqual'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {RotatingLimitedOffer} from '~/shop/records/offers'
import {
  ITEM_SETS,
  type ITEM_COLLECTIONS,
  type OUTFIT_SERIES,
  type RotatingLimitedOfferTypes,
} from '~/shop/records/offerTypes'
import {gemOfferByType} from '~/shop/state/gemOffers'

type Offers = readonly RotatingLimitedOffer[]
type OfferType = keyof typeof RotatingLimitedOfferTypes
const limited = slice('limited-offers')
const NONE: Offers = []
const NO_IDS: readonly string[] = []
export const KEY_LIMITED_OFFERS = limited.key<Offers>('offers')
export const KEY_LIMITED_OFFERS_LAST_FETCHED = limited.key<number>('last-fetched')
export const KEY_BOUGHT_ITEM_SET_IDS = limited.key('bought', NO_IDS)

export const limitedOffersSet = limited.on<{offers: Offers; fetched: number}>(
  'SET_ROTATING_LIMITED_OFFERS',
  (state, {offers, fetched}) =>
    set(
      update(state, KEY_LIMITED_OFFERS, old => reuseEqual(old, offers)),
      KEY_LIMITED_OFFERS_LAST_FETCHED,
      fetched,
    ),
)
export const boughtOffersSet = limited.sets('SET_BOUGHT_ITEM_SET_OFFERS', {offers: KEY_BOUGHT_ITEM_SET_IDS})

/** The reviewers of the app stores have to see every offer, but for single outfits, which are nothing without their items. */
const shownForReview = selectFor((type: string) => {
  const offer =
    type === 'AVATAR_ITEMS_SET' ? undefined : new RotatingLimitedOffer({type, expireDate: '2100-01-01T00:00:00.000Z'})
  return () => offer
})
const isReviewer: Query<boolean> = state => !!ownPlayerId(state) && ownPlayerId(state) === config.playerIdIOSReview

/** Those that run, in the server's order. */
const offersOfTypes =
  (types: readonly string[]): Query<Offers> =>
  state => {
    const offers = (KEY_LIMITED_OFFERS(state) ?? NONE).filter(offer => types.includes(offer.type) && !offer.isExpired())
    if (!isReviewer(state)) return offers
    const missing = types.filter(type => !offers.some(offer => offer.type === type))
    return [...offers, ...missing.flatMap(type => shownForReview(type)(state) ?? [])]
  }
export const limitedOfferByType = selectFor((type: string): Query<RotatingLimitedOffer | undefined> => {
  const ofType = offersOfTypes([type])
  return state => ofType(state)[0]
})

/** The same list as long as the same offers run. */
function running(
  types: readonly OfferType[],
  holds: (offer: RotatingLimitedOffer, state: RootState) => boolean = () => true,
): Query<Offers> {
  const ofTypes = offersOfTypes(types)
  let last = NONE
  return state => {
    const next = ofTypes(state).filter(offer => holds(offer, state))
    return sameItems(last, next) ? last : (last = next)
  }
}

const ownedIds = select(
  [ownedAvatarItemIds, ownedEmojiIds, ownedBodyPaintIds, ownedBackgroundIds, ownedRoleIcons, KEY_BOUGHT_ITEM_SET_IDS],
  (items, emojis, bodyPaints, backgrounds, roleIcons, bought): ReadonlySet<string> =>
    new Set([
      ...items,
      ...emojis,
      ...bodyPaints,
      ...backgrounds,
      ...roleIcons.map(({roleIconId}) => roleIconId),
      ...bought,
    ]),
)

/** A card whose role came with a newer version of the app. */
const isForUnknownRole = ({type, advancedRole, baseRole}: RotatingLimitedOffer) =>
  (type === 'ADVANCED_ROLE_CARD' && !advancedRole) || (type === 'BASE_ROLE_CARD' && !baseRole)

/** Offers that hold only what the player has already are not shown; those that name nothing of the kind always have something. */
function canBeBought(offer: RotatingLimitedOffer, state: RootState) {
  if (offer.canOnlyBeGifted || isForUnknownRole(offer)) return false
  const owned = ownedIds(state)
  const {itemSets = []} = offer
  const sets = itemSets.filter(({id}) => !id || !owned.has(id))
  const lists = [
    offer.avatarItemIds,
    offer.emojiIds,
    offer.bodyPaintIds,
    offer.roleIconIds,
    ...sets.map(({avatarItemIds}) => avatarItemIds),
  ]
  const ids = [offer.roleIconId, offer.backgroundId, ...lists.flatMap(list => list ?? [])].filter(
    id => id !== undefined,
  )
  return ids.length ? ids.some(id => !owned.has(id)) : sets.length === itemSets.length
}

/** Make these once, not on each call: each keeps its last list. */
export const runningOffers = (...types: readonly OfferType[]) => running(types)
export const buyableOffers = (...types: readonly OfferType[]) => running(types, canBeBought)
/** Outfits for gifts only are of use whatever the player owns. */
export const outfitOffers = (type: (typeof ITEM_SETS)[number]) =>
  running([type], (offer, state) => offer.canOnlyBeGifted === true || canBeBought(offer, state))

/** Whether the items of a series can be bought: its offer runs, has a price, and is not for gifts only. */
export const isSeriesForSale =
  (type: (typeof OUTFIT_SERIES)[number] | (typeof ITEM_COLLECTIONS)[number]): Query<boolean> =>
  state => {
    const offer = limitedOfferByType(type)(state)
    return !!offer && !offer.canOnlyBeGifted && !!gemOfferByType(type)(state)
  }

type Outfits = 'introOfferItemIds' | 'introOffer2ItemIds' | 'introOffer3ItemIds' | 'introOfferCardsFemaleItemIds'
const first = (outfits: Outfits) => [...config.avatarItemIds[outfits]][0]
const owns = (state: RootState, outfits: Outfits) => {
  const id = first(outfits)
  return !!id && ownedAvatarItemIds(state).has(id)
}
const isIntroOffered =
  (outfits: Outfits): Query<boolean> =>
  state =>
    !!KEY_INVENTORY(state) && !!first(outfits) && !owns(state, outfits)
export const introOfferIsPurchasable = isIntroOffered('introOfferItemIds')
export const introOffer2IsPurchasable = isIntroOffered('introOffer2ItemIds')
export const introOffer3IsPurchasable: Query<boolean> = state =>
  isIntroOffered('introOffer3ItemIds')(state) && (owns(state, 'introOfferItemIds') || owns(state, 'introOffer2ItemIds'))
export const introCardsOfferIsPurchasable = isIntroOffered('introOfferCardsFemaleItemIds')

const buyableItemSetOffers = buyableOffers(...ITEM_SETS)
export const hasBuyableItemSetOffer: Query<boolean> = state => buyableItemSetOffers(state).length > 0
