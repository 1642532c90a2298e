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
const KEY_PRODUCT = gifts.key<GiftProduct>('product', {})
const KEY_RECIPIENT = gifts.key<Friend>('recipient')
const KEY_RETURN_TO_PRIVATE_CHAT_AFTER_SUCCESS = gifts.key('return-to-private-chat-after-success', false)
const KEY_CUSTOM_PREMIUM_PRICE = gifts.key<number>('custom-premium-price')
const KEY_SELECTED_COLLECTION_ITEM_IDS = gifts.key<readonly string[]>('selected-collection-item-ids', NONE)
const KEY_UNREAD_GIFTS = gifts.key<readonly Gift[]>('unread-gifts', NONE)

/** Another product starts without the items that were picked from the last. */
export const setProduct = gifts.on<GiftProduct>('GIFTS_SET_PRODUCT', (state, product) =>
  set(set(state, KEY_PRODUCT, product), KEY_SELECTED_COLLECTION_ITEM_IDS, NONE),
)
export const SET_RECIPIENT = gifts.sets('GIFTS_SET_RECIPIENT', {
  recipient: KEY_RECIPIENT,
  returnToPrivateChatAfterSuccess: KEY_RETURN_TO_PRIVATE_CHAT_AFTER_SUCCESS,
})
export const SET_CUSTOM_GAMES_PREMIUM_PRICE = gifts.sets('GIFTS_CUSTOM_PREMIUM_PRICE', {
  customPremiumPrice: KEY_CUSTOM_PREMIUM_PRICE,
})
export const toggleSelectedCollectionItem = gifts.on<{itemId: string}>(
  'GIFTS_TOGGLE_COLLECTION_ITEM',
  (state, {itemId}) => update(state, KEY_SELECTED_COLLECTION_ITEM_IDS, ids => toggled(ids, itemId)),
)
export const SET_UNREAD_GIFTS = gifts.sets('GIFTS_SET_UNREAD_GIFTS', {gifts: KEY_UNREAD_GIFTS})

export const isCustomPremium = ({gemOffer}: GiftProduct) => gemOffer?.type === 'CUSTOM_GAMES_PREMIUM'

export const giftsSelectors = {
  product: KEY_PRODUCT,
  recipient: KEY_RECIPIENT,
  returnToPrivateChatAfterSuccess: KEY_RETURN_TO_PRIVATE_CHAT_AFTER_SUCCESS,
  customPremiumPrice: (state =>
    isCustomPremium(KEY_PRODUCT(state)) ? KEY_CUSTOM_PREMIUM_PRICE(state) : undefined) satisfies Query<
    number | undefined
  >,
  selectedCollectionItemIds: KEY_SELECTED_COLLECTION_ITEM_IDS,
  unreadGifts: KEY_UNREAD_GIFTS,
  hasUnreadGift: (state => KEY_UNREAD_GIFTS(state).length > 0) satisfies Query<boolean>,
  lastUnreadGift: (state => KEY_UNREAD_GIFTS(state)[0]) satisfies Query<Gift | undefined>,
}
