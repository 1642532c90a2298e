import {modalId} from '~/base/modals'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import type {GemOffer, RotatingLimitedOffer} from '~/shop/records/offers'
import type {OutfitSeries} from '~/shop/records/offerTypes'

export const MODAL_REDEEM_VOUCHER = modalId.single('MODAL_REDEEM_VOUCHER')
export const MODAL_CALENDAR = modalId.stack<{calendarId: string}>('MODAL_CALENDAR')
export const MODAL_WHEEL_ITEMS_INFO = modalId.single<{avatarItem: AvatarItem}>('MODAL_WHEEL_ITEMS_INFO')
export const MODAL_GOLD_OFFER = modalId.single('MODAL_GOLD_OFFER')
export const MODAL_GET_CUSTOM_GAMES = modalId.single('MODAL_GET_CUSTOM_GAMES')
export const MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS = modalId.single('MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS')
export const MODAL_OFFER_WISHLIST = modalId.stack<{selectedOfferOption?: string}>('MODAL_OFFER_WISHLIST')
export const MODAL_OFFER_WISHLIST_FILTER = modalId.stack('MODAL_OFFER_WISHLIST_FILTER')

/** What is bought for gems, and for whom. */
export interface GemOrder {
  readonly gemOffer: GemOffer
  readonly title?: string
  readonly msg?: string
  readonly hintImage?: unknown
  /** Replaces the offer's own price in the check and on the button; the server prices the purchase itself. */
  readonly priceInGems?: number
  /** The question is withdrawn at this time. */
  readonly expireDate?: string
  readonly avatarItemsSet?: AvatarItemSet
  readonly giftRecipientId?: string
  readonly giftMessage?: string
  readonly calendarId?: string
  readonly bundleOfferId?: string
  readonly avatarItemIds?: readonly string[]
  readonly emojiIds?: readonly string[]
  readonly handlePurchaseSuccess?: () => unknown
}
export const MODAL_GEM_OFFER_CLAIM_CONFIRMATION = modalId.both<GemOrder>('MODAL_GEM_OFFER_CLAIM_CONFIRMATION')

type With<Field extends string> = {readonly [F in Field]: RotatingLimitedOffer}
export const MODAL_AVATAR_ITEMS_SET_OFFER = modalId.stack<With<'avatarItemSetOffer'>>('MODAL_AVATAR_ITEMS_SET_OFFER')
export const MODAL_AVATAR_ITEMS_OFFER = modalId.single<With<'avatarItemsOffer'>>('MODAL_AVATAR_ITEMS_OFFER')
export const MODAL_EMOJI_OFFER = modalId.single<With<'emojisOffer'>>('MODAL_EMOJI_OFFER')
export const MODAL_BUNDLE_OFFER = modalId.stack<With<'bundleOffer'>>('MODAL_BUNDLE_OFFER')
export const MODAL_ADVANCED_ROLE_CARD_OFFER = modalId.stack<With<'offer'>>('MODAL_ADVANCED_ROLE_CARD_OFFER')
export const MODAL_BASE_ROLE_CARD_OFFER = modalId.stack<With<'offer'>>('MODAL_BASE_ROLE_CARD_OFFER')
export const MODAL_GET_BATTLE_PASS = modalId.stack('MODAL_GET_BATTLE_PASS')
export const MODAL_INTRO_OFFER_3 = modalId.stack('MODAL_INTRO_OFFER_3')
export const MODAL_EMOJI_PURCHASE = modalId.single<{emojiPackToShow: 'EMOJI' | 'EMOJI2' | 'EMOJI3'}>(
  'MODAL_EMOJI_PURCHASE',
)
export const seriesDialogId = (series: OutfitSeries) => modalId.stack(`MODAL_${series}_PURCHASE`)

/** The dialogs that `OfferModal` draws from the table of offers. They are named here so that the table loads late. */
export const OFFER_DIALOG_IDS: readonly string[] = [
  MODAL_AVATAR_ITEMS_SET_OFFER,
  MODAL_AVATAR_ITEMS_OFFER,
  MODAL_EMOJI_OFFER,
  MODAL_BUNDLE_OFFER,
  MODAL_EMOJI_PURCHASE,
  seriesDialogId('NIGHTMARE_OUTFITS'),
]
