/*
 * Names the shop's dialogs and, by the type given to `modalId`, fixes what each must be opened
 * with. An opener imports just the id, while `shopDialogs` uses the same ids as keys for
 * components that load on demand. Two dialogs must therefore never share an id. The records are
 * imported as types, apart from the list of outfit series, so that naming a dialog brings little
 * code along.
 */
import {modalId} from '~/base/modals'
import type {Operation} from '~/base/store'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import type {BattlePassPlayerCoinShopReward} from '~/shop/records/battlePass'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import type {GemOffer, RotatingLimitedOffer} from '~/shop/records/offers'
import {OUTFIT_SERIES, type OutfitSeries} from '~/shop/records/offerTypes'

export const MODAL_REDEEM_VOUCHER = modalId('MODAL_REDEEM_VOUCHER')
/**
 * Carries the id and not the record: a claim replaces the stored calendar, and a record handed
 * over at opening would keep the old doors.
 */
export const MODAL_CALENDAR = modalId<{calendarId: string}>('MODAL_CALENDAR')
export const MODAL_WHEEL_ITEMS_INFO = modalId<{avatarItem: AvatarItem}>('MODAL_WHEEL_ITEMS_INFO')
export const MODAL_GOLD_OFFER = modalId('MODAL_GOLD_OFFER')
export const MODAL_GET_CUSTOM_GAMES = modalId('MODAL_GET_CUSTOM_GAMES')
export const MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS = modalId('MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS')
export const MODAL_OFFER_WISHLIST = modalId('MODAL_OFFER_WISHLIST')
export const MODAL_OFFER_WISHLIST_FILTER = modalId('MODAL_OFFER_WISHLIST_FILTER')

/** What is bought for gems, and for whom. */
export interface GemOrder {
  /**
   * The one field that an order cannot do without. The others describe the question, or tell what
   * the purchase is for and what follows it.
   */
  readonly gemOffer: GemOffer
  /**
   * The heading and text of the question; `buyCalendar` takes them from the calendar's title and
   * description.
   */
  readonly title?: string
  readonly msg?: string
  /**
   * Typed as unknown, so whoever draws it has to narrow it first. It is undefined for a calendar
   * without an icon.
   */
  readonly hintImage?: unknown
  /** Replaces the offer's own price in the check and on the button; the server prices the purchase itself. */
  readonly priceInGems?: number
  /** The question is withdrawn at this time. */
  readonly expireDate?: string
  readonly avatarItemsSet?: AvatarItemSet
  readonly giftRecipientId?: string
  readonly giftMessage?: string
  /**
   * Says which calendar is meant. The gem offer cannot tell, because it is looked up by type and
   * calendars of the same type share it.
   */
  readonly calendarId?: string
  readonly bundleOfferId?: string
  readonly avatarItemIds?: readonly string[]
  readonly emojiIds?: readonly string[]
  /** Loads what it brings besides an inventory. */
  readonly load?: Operation<Promise<unknown>>
  /** The answer may come when the player has gone to another screen: then nothing leads away from there. */
  readonly handlePurchaseSuccess?: (isStillHere: boolean) => unknown
}
/**
 * The props are the whole order, so the question and the purchase behind it can work from the same
 * values.
 */
export const MODAL_GEM_OFFER_CLAIM_CONFIRMATION = modalId<GemOrder>('MODAL_GEM_OFFER_CLAIM_CONFIRMATION')

/**
 * Builds props with a single field of the given name: `With<'bundleOffer'>` is an object with a
 * readonly `bundleOffer`. The dialogs take the same kind of record under different names, so an
 * opener must use the name that belongs to its dialog.
 */
type With<Field extends string> = {readonly [F in Field]: RotatingLimitedOffer}
export const MODAL_AVATAR_ITEMS_SET_OFFER = modalId<With<'avatarItemSetOffer'>>('MODAL_AVATAR_ITEMS_SET_OFFER')
export const MODAL_AVATAR_ITEMS_OFFER = modalId<With<'avatarItemsOffer'>>('MODAL_AVATAR_ITEMS_OFFER')
export const MODAL_EMOJI_OFFER = modalId<With<'emojisOffer'>>('MODAL_EMOJI_OFFER')
export const MODAL_BUNDLE_OFFER = modalId<With<'bundleOffer'>>('MODAL_BUNDLE_OFFER')
/**
 * Its props look the same as those of the base card dialog below, so the compiler cannot notice
 * when an offer is sent to the wrong one of the two.
 */
export const MODAL_ADVANCED_ROLE_CARD_OFFER = modalId<With<'offer'>>('MODAL_ADVANCED_ROLE_CARD_OFFER')
export const MODAL_BASE_ROLE_CARD_OFFER = modalId<With<'offer'>>('MODAL_BASE_ROLE_CARD_OFFER')
export const MODAL_INTRO_OFFER_3 = modalId('MODAL_INTRO_OFFER_3')
/**
 * The union limits the packs that can be asked for; a misspelt one fails to compile.
 */
export const MODAL_EMOJI_PURCHASE = modalId<{emojiPackToShow: 'EMOJI' | 'EMOJI2' | 'EMOJI3'}>('MODAL_EMOJI_PURCHASE')
export const MODAL_ZODIAC_OUTFITS_PURCHASE = modalId('MODAL_ZODIAC_OUTFITS_PURCHASE')
export const MODAL_ZODIAC_ITEMS_PURCHASE = modalId('MODAL_ZODIAC_ITEMS_PURCHASE')
export const MODAL_PUPPIES_PURCHASE = modalId('MODAL_PUPPIES_PURCHASE')
export const MODAL_GRAVESTONES_PURCHASE = modalId('MODAL_GRAVESTONES_PURCHASE')
export const MODAL_INTRO_OFFER = modalId('MODAL_INTRO_OFFER')
export const MODAL_INTRO_OFFER_2 = modalId('MODAL_INTRO_OFFER_2')
export const MODAL_INTRO_CARDS_OFFER = modalId('MODAL_INTRO_CARDS_OFFER')
export const MODAL_INTRO_OFFER_DISCOUNTED = modalId('MODAL_INTRO_OFFER_DISCOUNTED')
export const MODAL_RANDOM_AVATAR_ITEMS_SET_DISCOUNTED_OFFER = modalId('MODAL_RANDOM_AVATAR_ITEMS_SET_DISCOUNTED_OFFER')
export const MODAL_GEMS_DISCOUNTED_OFFER_PURCHASE_MODAL = modalId('MODAL_GEMS_DISCOUNTED_OFFER_PURCHASE_MODAL')
export const MODAL_ROLE_CARDS_DISCOUNTED_OFFER_PURCHASE_MODAL = modalId(
  'MODAL_ROLE_CARDS_DISCOUNTED_OFFER_PURCHASE_MODAL',
)
export const MODAL_AUTO_DOUBLE_XP = modalId('MODAL_AUTO_DOUBLE_XP')
export const MODAL_TALISMANS_PREMIUM = modalId('MODAL_TALISMANS_PREMIUM')
export const MODAL_PROFILE_CUSTOMIZATION = modalId('MODAL_PROFILE_CUSTOMIZATION')
/**
 * Puts the name of the series into the id. Openers should come through here too, so that their id
 * matches the one that `OFFER_DIALOG_IDS` builds from the same series.
 */
export const seriesDialogId = (series: OutfitSeries) => modalId(`MODAL_${series}_PURCHASE`)

/** The dialogs that `OfferModal` draws from the table of offers. They are named here so that the table loads late. */
export const OFFER_DIALOG_IDS: readonly string[] = [
  MODAL_AVATAR_ITEMS_SET_OFFER,
  MODAL_AVATAR_ITEMS_OFFER,
  MODAL_EMOJI_OFFER,
  MODAL_BUNDLE_OFFER,
  MODAL_EMOJI_PURCHASE,
  MODAL_ADVANCED_ROLE_CARD_OFFER,
  MODAL_BASE_ROLE_CARD_OFFER,
  MODAL_ZODIAC_ITEMS_PURCHASE,
  MODAL_PUPPIES_PURCHASE,
  MODAL_GRAVESTONES_PURCHASE,
  MODAL_INTRO_OFFER,
  MODAL_INTRO_OFFER_2,
  MODAL_INTRO_OFFER_3,
  MODAL_INTRO_CARDS_OFFER,
  MODAL_INTRO_OFFER_DISCOUNTED,
  MODAL_RANDOM_AVATAR_ITEMS_SET_DISCOUNTED_OFFER,
  MODAL_GEMS_DISCOUNTED_OFFER_PURCHASE_MODAL,
  MODAL_ROLE_CARDS_DISCOUNTED_OFFER_PURCHASE_MODAL,
  MODAL_AUTO_DOUBLE_XP,
  MODAL_TALISMANS_PREMIUM,
  MODAL_PROFILE_CUSTOMIZATION,
  ...OUTFIT_SERIES.map(seriesDialogId),
]

/**
 * This and the next two show lists of offers. They stay out of `OFFER_DIALOG_IDS`, because
 * `shopDialogs` gives them the list component and not the one for a single offer.
 */
export const MODAL_AVATAR_ITEM_SET_OFFERS = modalId('MODAL_AVATAR_ITEM_SET_OFFERS')
export const MODAL_ADVANCED_ROLE_CARD_OFFERS = modalId('MODAL_ADVANCED_ROLE_CARD_OFFERS')
export const MODAL_BASE_ROLE_CARD_OFFERS = modalId('MODAL_BASE_ROLE_CARD_OFFERS')
/**
 * Has a component of its own and gets the gem offer from its opener, so it is not among the
 * dialogs drawn from the table.
 */
export const MODAL_ROLE_CARDS_PURCHASE = modalId<{gemOffer: GemOffer}>('MODAL_ROLE_CARDS_PURCHASE')
/**
 * Needs no props, unlike the dialog below, which must be told the set.
 */
export const MODAL_RANDOM_ITEM_SET_PURCHASE = modalId('MODAL_RANDOM_ITEM_SET_PURCHASE')
export const MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL = modalId<{avatarItemSet: AvatarItemSet}>(
  'MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL',
)

/**
 * Neither this nor the tier dialog takes props, so an opener has nothing to look up first.
 */
export const MODAL_GET_BATTLE_PASS = modalId('MODAL_GET_BATTLE_PASS')
export const MODAL_BATTLE_PASS_CLAIM_TIER = modalId('MODAL_BATTLE_PASS_CLAIM_TIER')
export const MODAL_BATTLE_PASS_COIN_SHOP_REWARDS = modalId('MODAL_BATTLE_PASS_COIN_SHOP_REWARDS')
/**
 * The coin shop holds a list of rewards and this dialog confirms a single one, so the opener has
 * to say which.
 */
export const MODAL_BATTLE_PASS_COIN_SHOP_REWARD_CLAIM_CONFIRMATION = modalId<{
  reward: BattlePassPlayerCoinShopReward
}>('MODAL_BATTLE_PASS_COIN_SHOP_REWARD_CLAIM_CONFIRMATION')
/**
 * The index is optional: the pass can also be opened without pointing at anything in it.
 */
export const MODAL_BATTLE_PASS = modalId<{highlightIndex?: number}>('MODAL_BATTLE_PASS')
