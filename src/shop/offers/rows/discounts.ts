/** Offers for money at less than the usual price. */
import {config} from '~/base/config'
import type {Query} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {StoreProduct} from '~/platform/services'
import * as ids from '~/shop/dialogIds'
import type {OfferKind} from '~/shop/offers/kind'
import {openInventory} from '~/shop/offers/openInventory'
import {format} from '~/shop/offers/rows/helpers'
import type {RotatingLimitedOfferTypes} from '~/shop/records/offerTypes'
import {starterPacks} from '~/shop/records/starterPacks'
import {roleCardOffers} from '~/shop/state/gemOffers'
import {buyableOffers} from '~/shop/state/limitedOffers'
import {storeProduct} from '~/shop/store/state'

const {productIds} = config

/** The stores say only in a product's description how much it holds. */
const countIn = (product: StoreProduct | undefined, fallback: number) =>
  Number(/\d+/.exec(product?.description ?? '')?.[0] ?? fallback)
/**
 * A description of "500 gems" gives 500. Without a product, or without a digit in its description,
 * the count is 400.
 */
const gemCount: Query<number> = state => countIn(storeProduct(productIds.gemsDiscounted)(state), 400)
const cardCount: Query<number> = state => countIn(storeProduct(productIds.roleCardsDiscounted)(state), 10)

/** The queries for prices give `NaN` while something is unknown. */
const priceOfProduct =
  (productId: string): Query<number> =>
  state =>
    storeProduct(productId)(state)?.price ?? NaN
/**
 * The ordinary pack is the yardstick: 4.99 for 340 gems makes about 0.0147 per gem. An unknown
 * price stays `NaN` through the division.
 */
const priceOfGem: Query<number> = state =>
  priceOfProduct(productIds.gems01)(state) / countIn(storeProduct(productIds.gems01)(state), 340)
/**
 * Converts by way of gems. If the first pack has 3 cards for 300 gems, a card costs 100 gems, or
 * about 1.47 when a gem costs 0.0147. With no pack on offer the result is `NaN`.
 */
const priceOfCard: Query<number> = state => {
  const [pack] = roleCardOffers(state)
  return pack ? (pack.costInGems / pack.roleCardCount) * priceOfGem(state) : NaN
}

type Row = Pick<OfferKind, 'title' | 'text' | 'dialog' | 'button' | 'picture'> & Partial<OfferKind>
/**
 * Fills in what the discounts share. `row` is spread last, so a row can replace a shared field;
 * `text` is taken out of it first, or the spread would put the bare text in place of the one with
 * the sale message.
 */
const discount = (
  type: keyof typeof RotatingLimitedOfferTypes,
  productId: string,
  usualPrice: Query<number>,
  {text, ...row}: Row,
): OfferKind => ({
  listed: buyableOffers(type),
  shelf: 'limited',
  motion: 'swing',
  productId: () => productId,
  text: (offer, state) => sentences(text(offer, state), strings.discounted_random_sale_msg),
  ribbon(state) {
    // With 400 gems for 2.99 and a usual price of 400 × 4.99 / 340 = 5.87, the quotient rounds to
    // 51 and the saving is 49. `NaN` fails both comparisons below, so an unknown price shows no
    // ribbon.
    const saving = 100 - Math.round((priceOfProduct(productId)(state) / usualPrice(state)) * 100)
    // Any other figure comes of a description that was misread.
    return saving >= 1 && saving <= 99 ? strings.formatString(strings.common_x_percentage_off, saving) : undefined
  },
  ...row,
})

/**
 * The usual price must be for the same contents as the discounted product. Two rows take it from
 * the full-price product; gems and role cards multiply the price of one piece by the discounted
 * amount.
 */
export const discountRows: Readonly<Record<string, OfferKind>> = {
  RANDOM_AVATAR_ITEMS_SET_DISCOUNTED: discount(
    'RANDOM_AVATAR_ITEMS_SET_DISCOUNTED',
    productIds.randomItemSetDiscounted,
    priceOfProduct(productIds.randomItemSet),
    {
      button: 'discounted_offer_icon_dashboard',
      buttonName: () => strings.home_outfit_sale,
      dialog: {id: ids.MODAL_RANDOM_AVATAR_ITEMS_SET_DISCOUNTED_OFFER},
      picture: 'random_item_sets_promotion',
      title: () => strings.discounted_random_sale_title,
      text: () => format('random_item_set_purchase_msg_2', 1),
    },
  ),
  GEMS_DISCOUNTED: discount(
    'GEMS_DISCOUNTED',
    productIds.gemsDiscounted,
    state => priceOfGem(state) * gemCount(state),
    {
      button: 'discounted_offer_gems_icon_dashboard',
      dialog: {id: ids.MODAL_GEMS_DISCOUNTED_OFFER_PURCHASE_MODAL},
      picture: 'discounted_offer_gems_promo',
      title: () => strings.discounted_gems_title,
      // Uses the same count as the usual price above, so the text and the ribbon agree on the
      // amount.
      text: (_, state) => format('discounted_gems_description', gemCount(state)),
      next: () => openInventory(),
    },
  ),
  ROLE_CARDS_DISCOUNTED: discount(
    'ROLE_CARDS_DISCOUNTED',
    productIds.roleCardsDiscounted,
    state => priceOfCard(state) * cardCount(state),
    {
      button: 'discounted_offer_role_cards_icon_dashboard',
      dialog: {id: ids.MODAL_ROLE_CARDS_DISCOUNTED_OFFER_PURCHASE_MODAL},
      picture: 'discounted_offer_role_cards_promo',
      title: () => strings.discounted_role_cards_title,
      text: (_, state) => format('discounted_role_cards_description', cardCount(state)),
    },
  ),
  INTRO_DISCOUNTED: discount(
    'INTRO_DISCOUNTED',
    productIds.introOfferDiscounted,
    priceOfProduct(productIds.introOffer),
    {
      button: 'discounted_offer_icon_dashboard',
      dialog: {id: ids.MODAL_INTRO_OFFER_DISCOUNTED},
      picture: 'starter_pack_promotion_shop',
      title: () => strings.intro_offer_discounted_title,
      // Names the contents of the ordinary intro pack, whose price is also the usual price of this
      // row.
      text() {
        const {gems, lootBoxes, roses} = starterPacks.INTRO_OFFER
        return format('intro_offer_discounted_text', gems, lootBoxes, roses)
      },
      purchaseInfo: () => ({showLootBoxInfo: true}),
    },
  ),
}
