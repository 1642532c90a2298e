/** What is sold for money once to each player. */
import {config} from '~/base/config'
import {offerItems} from '~/base/offerItems'
import type {Query} from '~/base/store'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {ownGender} from '~/core/state/ownPlayer'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import * as ids from '~/shop/dialogIds'
import {hotSpotsAtSides, type OfferKind} from '~/shop/offers/kind'
import {format, standing} from '~/shop/offers/rows/helpers'
import {starterCards, starterPacks} from '~/shop/records/starterPacks'
import {
  KEY_LIMITED_OFFERS,
  hasBuyableItemSetOffer,
  introCardsOfferIsPurchasable,
  introOffer2IsPurchasable,
  introOffer3IsPurchasable,
  introOfferIsPurchasable,
} from '~/shop/state/limitedOffers'

/**
 * What `pack` needs to build a row. The picked fields pass through unchanged, while those declared
 * below are used up on the way.
 */
interface Pack extends Pick<OfferKind, 'dialog' | 'button' | 'picture' | 'title'> {
  readonly productId: string
  readonly avatarItemIds: readonly string[]
  /**
   * The opposite of what `standing` asks for, so `pack` negates it.
   */
  readonly isPurchasable: Query<boolean>
  /** Home advertises the packs one after the other. */
  readonly waitsFor?: Query<boolean>
  /**
   * Goes into the ribbon alone; no price is worked out from it.
   */
  readonly value: number
  /**
   * `itemCount` is the length of `avatarItemIds`, so the number in the text follows the list.
   */
  readonly text: (contents: (typeof starterPacks)[keyof typeof starterPacks], itemCount: number) => string
}

/**
 * Builds the row of one pack. The offer is listed while it can be bought, but its button may stay
 * hidden all the same: the deluxe pack's button, for instance, waits until the first pack can no
 * longer be bought.
 */
function pack(type: keyof typeof starterPacks, row: Pack): OfferKind {
  // Takes the pack's own fields out of `rest`. Were `productId` or `text` left in, the spread at
  // the end would replace the functions built here with values of another shape.
  const {productId, avatarItemIds, isPurchasable, waitsFor, value, text, ...rest} = row
  return {
    listed: standing({type}, state => !isPurchasable(state)),
    shelf: 'extras',
    // Until the limited offers are known, it may have to make way for one of them.
    hidesButton: state => !KEY_LIMITED_OFFERS(state) || hasBuyableItemSetOffer(state) || !!waitsFor?.(state),
    text: () => text(starterPacks[type], avatarItemIds.length),
    ribbon: () => strings.formatString(strings.common_value, amountText(value)),
    productId: () => productId,
    preview: () => setPreviewAndNavigateToInventory({itemSet: {avatarItemIds}}),
    // The tokens come from the same record as the numbers in the text, so the two agree.
    purchaseInfo: () => ({showLootBoxInfo: true, loyaltyTokenCount: starterPacks[type].loyaltyTokens}),
    ...rest,
  }
}

/**
 * The cards offer is written out in full instead of going through `pack`, as it has no button, no
 * ribbon and no value to show.
 */
export const starterRows: Readonly<Record<string, OfferKind>> = {
  INTRO_OFFER: pack('INTRO_OFFER', {
    productId: config.productIds.introOffer,
    avatarItemIds: offerItems.starter,
    isPurchasable: introOfferIsPurchasable,
    value: 9,
    button: 'starter_pack_icon_dashboard',
    dialog: {id: ids.MODAL_INTRO_OFFER},
    picture: 'starter_pack_promotion',
    title: () => strings.intro_offer_title,
    // The values go in by position, and each pack's text has an order of its own: the item count
    // is first here, fourth in the deluxe pack and fifth in the epic one.
    text: ({roses, gems, lootBoxes, loyaltyTokens}, items) =>
      format('intro_offer_text_v5', items, roses, gems, lootBoxes, loyaltyTokens),
  }),
  INTRO_OFFER_2: pack('INTRO_OFFER_2', {
    productId: config.productIds.introOffer2,
    avatarItemIds: offerItems.starterDeluxe,
    isPurchasable: introOffer2IsPurchasable,
    waitsFor: introOfferIsPurchasable,
    value: 8,
    button: 'starter_pack_deluxe_icon_dashboard',
    dialog: {id: ids.MODAL_INTRO_OFFER_2},
    picture: 'starter_pack_deluxe_promotion',
    title: () => strings.intro_offer2_title,
    text: ({gems, lootBoxes, roses, talismans, loyaltyTokens}, items) =>
      format('intro_offer2_text', gems, lootBoxes, roses, items, talismans, loyaltyTokens),
  }),
  INTRO_OFFER_3: pack('INTRO_OFFER_3', {
    productId: config.productIds.introOffer3,
    avatarItemIds: offerItems.starterEpic,
    isPurchasable: introOffer3IsPurchasable,
    value: 8,
    button: 'starter_pack_epic_icon_dashboard',
    dialog: {id: ids.MODAL_INTRO_OFFER_3},
    // A query, because the picture depends on the player. Any gender other than `'FEMALE'`,
    // including one not yet known, gets the male picture.
    picture: state =>
      ownGender(state) === 'FEMALE' ? 'starter_pack_epic_female_promotion' : 'starter_pack_epic_male_promotion',
    title: () => strings.intro_offer3_title,
    text({gems, lootBoxes, roses, talismans, loyaltyTokens}, items) {
      // Counted from the list, so the text keeps up when icons are added or removed.
      const icons = offerItems.starterEpicProfileIcons.length
      return format('intro_offer3_text', gems, icons, lootBoxes, roses, items, talismans, loyaltyTokens)
    },
  }),
  INTRO_CARDS_OFFER: {
    listed: standing({type: 'INTRO_CARDS_OFFER'}, state => !introCardsOfferIsPurchasable(state)),
    shelf: 'extras',
    dialog: {id: ids.MODAL_INTRO_CARDS_OFFER},
    picture: 'starter_pack_cards_promotion_shop',
    title: () => strings.intro_cards_offer_title,
    text(_, state) {
      // The number of base roles comes from the catalogue and is 0 until that is loaded.
      const baseRoleCount = KEY_ROLES_META_DATA(state)?.rolesMapping.size ?? 0
      return format('intro_cards_offer_text', baseRoleCount, starterCards.cardBoxes, starterCards.loyaltyTokens)
    },
    productId: () => config.productIds.introCardsOffer,
    // The outfits appear only as hot spots on the picture; unlike the packs, this row has no
    // `preview` for a whole set.
    hotSpots: () => hotSpotsAtSides(offerItems.cardsFemale, offerItems.cardsMale),
    previewKeepsOutfit: true,
    // Tokens alone, without the loot box information that the packs ask for.
    purchaseInfo: () => ({loyaltyTokenCount: starterCards.loyaltyTokens}),
  },
}
