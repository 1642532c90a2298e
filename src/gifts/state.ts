/** The gift that is being put together, and the received ones that have not been opened. */
import {toggled} from '~/base/lists'
import {set, slice, update, type Query} from '~/base/store'
import type {Friend} from '~/friends/records/friend'
import type {Gift} from '~/gifts/records'
import type {StoreProduct} from '~/platform/services'
import type {GemOffer, RotatingLimitedOffer} from '~/shop/records/offers'

export interface GiftProduct {
  /** Absent for a collection, whose items have their own prices. */
  readonly gemOffer?: GemOffer | undefined
  /** In place of the gem offer, for what is sold for money. */
  readonly productDetails?: StoreProduct | undefined
  readonly rotatingLimitedOffer?: RotatingLimitedOffer | undefined
  readonly calendarId?: string | undefined
}

const gifts = slice('gifts')
const NONE: readonly never[] = []
export const KEY_GIFT_PRODUCT = gifts.key<GiftProduct>('product', {})
export const KEY_GIFT_RECIPIENT = gifts.key<Friend>('recipient')
export const KEY_GIFT_RETURNS_TO_PRIVATE_CHAT = gifts.key('return-to-private-chat-after-success', false)
const KEY_CUSTOM_PREMIUM_PRICE = gifts.key<number>('custom-premium-price')
export const KEY_GIFT_COLLECTION_ITEM_IDS = gifts.key<readonly string[]>('selected-collection-item-ids', NONE)
export const KEY_UNREAD_GIFTS = gifts.key<readonly Gift[]>('unread-gifts', NONE)

/** Another product starts without the items that were picked from the last. */
export const setProduct = gifts.on<GiftProduct>('GIFTS_SET_PRODUCT', (state, product) =>
  set(set(state, KEY_GIFT_PRODUCT, product), KEY_GIFT_COLLECTION_ITEM_IDS, NONE),
)
export const giftRecipientSet = gifts.sets('GIFTS_SET_RECIPIENT', {
  recipient: KEY_GIFT_RECIPIENT,
  returnToPrivateChatAfterSuccess: KEY_GIFT_RETURNS_TO_PRIVATE_CHAT,
})
export const giftCustomPremiumPriceSet = gifts.sets('GIFTS_CUSTOM_PREMIUM_PRICE', {
  customPremiumPrice: KEY_CUSTOM_PREMIUM_PRICE,
})
export const toggleSelectedCollectionItem = gifts.on<{itemId: string}>(
  'GIFTS_TOGGLE_COLLECTION_ITEM',
  (state, {itemId}) => update(state, KEY_GIFT_COLLECTION_ITEM_IDS, ids => toggled(ids, itemId)),
)
export const unreadGiftsSet = gifts.sets('GIFTS_SET_UNREAD_GIFTS', {gifts: KEY_UNREAD_GIFTS})

export const isCustomPremium = ({gemOffer}: GiftProduct) => gemOffer?.type === 'CUSTOM_GAMES_PREMIUM'

export const giftCustomPremiumPrice: Query<number | undefined> = state =>
  isCustomPremium(KEY_GIFT_PRODUCT(state)) ? KEY_CUSTOM_PREMIUM_PRICE(state) : undefined

export const hasUnreadGift: Query<boolean> = state => KEY_UNREAD_GIFTS(state).length > 0
export const lastUnreadGift: Query<Gift | undefined> = state => KEY_UNREAD_GIFTS(state)[0]
