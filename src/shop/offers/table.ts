/** Every type of offer. The shop's cells, home's buttons, the dialog, the gallery and the test are made from these rows. */
import {config} from '~/base/config'
import type {RootState} from '~/base/store'
import {paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {ownedAvatarItemIds, ownedEmojiIds} from '~/inventory/state/inventory'
import * as ids from '~/shop/dialogIds'
import {openInventory} from '~/shop/offers/openInventory'
import type {Offer, OfferKind} from '~/shop/offers/kind'
import {discountRows} from '~/shop/offers/rows/discounts'
import {countOwned, format, standing} from '~/shop/offers/rows/helpers'
import {premiumRows} from '~/shop/offers/rows/premium'
import {roleCardRows} from '~/shop/offers/rows/roleCards'
import {seriesRows} from '~/shop/offers/rows/series'
import {starterRows} from '~/shop/offers/rows/starters'
import {shareOutfitOffer} from '~/shop/offers/share'
import type {ITEM_SETS} from '~/shop/records/offerTypes'
import {buyableOffers, outfitOffers} from '~/shop/state/limitedOffers'

/**
 * Made into an array once, since the row below needs both its length and `every`.
 */
const gravestoneIds = [...config.purchasableGravestoneItemIds]

/**
 * Builds the text's key from what the first set holds. A gift with loading screen and background
 * gets `avatar_item_sets_offer_text_loading_background_gifting`, a plain set
 * `avatar_item_sets_offer_text_2`. Each key put together here must exist among the strings.
 * Without any set the count is 0.
 */
function itemSetText({itemSets: [itemSet] = [], canOnlyBeGifted: isGift}: Offer) {
  const count = itemSet?.avatarItemIds?.length ?? 0
  // A background is mentioned together with a loading screen; a set without the latter gets the
  // plain text.
  if (!itemSet?.loadingScreenId) return format(`avatar_item_sets_offer_text_${isGift ? 'gifting' : '2'}`, count)
  const extras = itemSet.backgroundId ? 'loading_background' : 'loading'
  // The two ones are the numbers of loading screens and backgrounds; the text without a background
  // is handed both as well.
  return format(`avatar_item_sets_offer_text_${extras}${isGift ? '_gifting' : ''}`, count, 1, 1)
}

/**
 * The row for one type of outfit offer. The type serves twice: it picks the offers to list and
 * names the gem offer that gives the price.
 */
const itemSet = (type: (typeof ITEM_SETS)[number]): OfferKind => ({
  listed: outfitOffers(type),
  shelf: 'limited',
  dialog: {id: ids.MODAL_AVATAR_ITEMS_SET_OFFER, field: 'avatarItemSetOffer'},
  // For a gift the fixed title wins even over the offer's own.
  title: ({canOnlyBeGifted, title}) =>
    canOnlyBeGifted ? strings.avatar_item_sets_gift_offer_title : (title ?? strings.avatar_item_sets_offer_title),
  text: itemSetText,
  share: shareOutfitOffer,
  gemOfferType: () => type,
  // An offer is bought and previewed by its first set; further sets in the list are not looked at
  // here.
  order: offer => ({avatarItemsSet: offer.itemSets?.[0]}),
  // The worn outfit is taken off first, so that the preview shows the set alone.
  preview: offer => setPreviewAndNavigateToInventory({itemSet: offer.itemSets?.[0], clearOutfitBeforePreview: true}),
})

/**
 * The row for an emoji pack from the config. `type` finds the emojis and the price,
 * `emojiPackToShow` goes to the dialog, and `number` appears in the title.
 */
function emojiPack(type: keyof typeof config.emojiPacks, emojiPackToShow: string, number: number): OfferKind {
  const emojiIds = config.emojiPacks[type]
  // True when the whole pack is owned: with 11 of 12 emojis it is still false.
  return {
    listed: standing({type, emojiIds}, state => countOwned(emojiIds, ownedEmojiIds(state)) === emojiIds.length),
    shelf: 'emojis',
    dialog: {id: ids.MODAL_EMOJI_PURCHASE, isSingle: true, params: {emojiPackToShow}},
    title: () => format('purchase_emoji_offer_title_with_number', number),
    text: () => format('purchase_emoji_offer_text', emojiIds.length),
    gemOfferType: () => type,
    next: () => openInventory('SUB_EMOJIS'),
  }
}

/**
 * Lines that do not apply are passed to `paragraphs` as false. With 3 of 10 items owned the
 * progress line gets 3 and 10; with none owned there is no such line.
 */
function itemCollectionText(offer: Offer, state: RootState) {
  // A missing minimum counts as 0, which leaves out the line about the loading screen even when
  // there is one.
  const {avatarItemIds = [], bonusLoadingScreenId, bonusMinItemCount = 0} = offer
  const owned = countOwned(avatarItemIds, ownedAvatarItemIds(state))
  // An empty list counts like a missing one, and one filled list of the three is enough.
  const hasBonusItems = [offer.bonusAvatarItemIds, offer.bonusEmojiIds, offer.bonusBackgroundIds].some(
    list => list?.length,
  )
  return paragraphs(
    strings.avatar_items_offer_text,
    !!bonusLoadingScreenId &&
      bonusMinItemCount > 0 &&
      format('avatar_items_offer_text_bonus_loading_screen', bonusMinItemCount),
    hasBonusItems && strings.avatar_items_offer_text_bonus_various,
    owned > 0 && format('avatar_items_offer_text_bonus_progress', owned, avatarItemIds.length),
  )
}

/**
 * Unlike the item collection, a missing minimum here means the whole collection: for 12 emojis the
 * line about the loading screen says 12.
 */
function emojiCollectionText({emojiIds = [], bonusLoadingScreenId, bonusMinItemCount}: Offer, state: RootState) {
  const owned = countOwned(emojiIds, ownedEmojiIds(state))
  return paragraphs(
    strings.emoji_items_offer_text,
    bonusLoadingScreenId && format('emoji_items_offer_text_bonus_loading_screen', bonusMinItemCount ?? emojiIds.length),
    owned > 0 && format('emoji_items_offer_text_bonus_progress', owned, emojiIds.length),
  )
}

/**
 * Opens the inventory where the purchase can be seen. Role icons go before emojis when a bundle
 * has both; with neither it opens without a section.
 */
function showBundleContents({roleIconIds, emojiIds}: Offer) {
  if (roleIconIds?.length) return openInventory('SUB_ROLE_ICONS')
  return openInventory(emojiIds?.length ? 'SUB_EMOJIS' : undefined)
}

/** By the offer's `type`, in the order of the shop and of home's buttons. */
export const offerKinds: Readonly<Record<string, OfferKind>> = {
  AVATAR_ITEMS_SET_DISCOUNTED: itemSet('AVATAR_ITEMS_SET_DISCOUNTED'),
  AVATAR_ITEMS_SET: itemSet('AVATAR_ITEMS_SET'),
  AVATAR_ITEMS_SET_LOADING: itemSet('AVATAR_ITEMS_SET_LOADING'),
  AVATAR_ITEMS_SET_LOADING_BACKGROUND: itemSet('AVATAR_ITEMS_SET_LOADING_BACKGROUND'),

  ...seriesRows,

  AVATAR_ITEMS: {
    listed: buyableOffers('AVATAR_ITEMS'),
    shelf: 'limited',
    button: 'own icon',
    dialog: {id: ids.MODAL_AVATAR_ITEMS_OFFER, isSingle: true, field: 'avatarItemsOffer'},
    title: () => strings.avatar_items_offer_title,
    text: itemCollectionText,
    next: () => openInventory(),
  },
  EMOJIS: {
    listed: buyableOffers('EMOJIS'),
    shelf: 'limited',
    button: 'own icon',
    dialog: {id: ids.MODAL_EMOJI_OFFER, isSingle: true, field: 'emojisOffer'},
    title: () => strings.emoji_items_offer_title,
    text: emojiCollectionText,
    next: () => openInventory('SUB_EMOJIS'),
  },
  BUNDLE: {
    listed: buyableOffers('BUNDLE'),
    shelf: 'limited',
    button: 'own icon',
    dialog: {id: ids.MODAL_BUNDLE_OFFER, field: 'bundleOffer'},
    title: offer => offer.title ?? strings.common_bundle_offers,
    text: offer => offer.description ?? '',
    // Bundles are sold for gems or for money, and each offer says which: this field or the product
    // below it. That is why both are read from the offer and not fixed by the row.
    gemOfferType: offer => offer.gemOfferType,
    productId: offer => offer.purchasableProductId,
    // The order names the bundle by its id, not by its contents.
    order: ({bundleOfferId}) => ({bundleOfferId}),
    next: showBundleContents,
    // Without an item set there is nothing to put on and the result is undefined, even if the
    // bundle has body paints.
    preview: ({itemSets, bodyPaintIds}) =>
      itemSets?.[0] && setPreviewAndNavigateToInventory({itemSet: itemSets[0], bodyPaintId: bodyPaintIds?.[0]}),
  },
  ...roleCardRows,
  ...discountRows,

  EMOJI_1: emojiPack('EMOJI_1', 'EMOJI', 1),
  EMOJI_2: emojiPack('EMOJI_2', 'EMOJI2', 2),
  EMOJI_3: emojiPack('EMOJI_3', 'EMOJI3', 3),

  ...starterRows,
  ...premiumRows,
  GRAVESTONE: {
    listed: standing({type: 'GRAVESTONE'}, state => gravestoneIds.every(id => ownedAvatarItemIds(state).has(id))),
    shelf: 'extras',
    dialog: {id: ids.MODAL_GRAVESTONES_PURCHASE, isSingle: true},
    picture: 'gravestone_promotion',
    title: () => strings.purchase_gravestones_offer_title,
    // Counts every gravestone in the config, including those the player already owns.
    text: () => format('purchase_gravestones_offer_text', 1, gravestoneIds.length),
    gemOfferType: () => 'GRAVESTONE',
  },
}
