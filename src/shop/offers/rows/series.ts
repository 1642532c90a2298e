/** Series of outfits and of single items. Each purchase draws one that the player lacks. */
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import * as ids from '~/shop/dialogIds'
import {BonusFooter} from '~/shop/offers/BonusFooter'
import {hotSpotGrid, type Offer, type OfferKind} from '~/shop/offers/kind'
import {openInventory} from '~/shop/offers/openInventory'
import {format} from '~/shop/offers/rows/helpers'
import {OUTFIT_SERIES, type ITEM_COLLECTIONS, type OutfitSeries} from '~/shop/records/offerTypes'
import {gravestoneSteps, hasGravestones, seriesPrizes} from '~/shop/records/seriesPrizes'
import {buyableOffers} from '~/shop/state/limitedOffers'
import type {PictureName} from '~assets/out/pictures'

/**
 * The zodiac outfits are left out because `grid` makes their row.
 */
type Listed = Exclude<OutfitSeries, 'ZODIAC_OUTFITS'>
/**
 * `toLowerCase` returns a plain `string`. The cast brings back the literal type, so a key such as
 * `purchase_luv_outfits_offer_text` can be checked against the known strings.
 */
const nameOf = <T extends string>(type: T) => type.toLowerCase() as Lowercase<T>
/**
 * Narrows the type for the caller; the cast is there because `includes` accepts only members of
 * the list.
 */
const isOneOf = <T extends string>(list: readonly T[], type: string): type is T => list.includes(type as T)

/**
 * A series listed here needs a string that ends in `_offer_text_bonus`.
 */
const WITH_BONUS_LINE = [
  'LUV_OUTFITS',
  'QEL5412SEASON2_OUTFITS',
  'CORVELLE_OUTFITS',
  'MINIXMAS_OUTFITS',
  'MININY_OUTFITS',
  'VALENTINE_OUTFITS',
] as const

/**
 * The bonus line is tried first, so a series that has one never mentions gravestones, even if it
 * gives some. A series with neither gets just the common text.
 */
function description(type: Listed, {itemSets = []}: Offer) {
  const text = sentences(strings[`purchase_${nameOf(type)}_offer_text`], strings.purchase_next_new_outfit)
  if (isOneOf(WITH_BONUS_LINE, type)) return sentences(text, strings[`purchase_${nameOf(type)}_offer_text_bonus`])
  if (!hasGravestones(type)) return text
  // Steps of 3 and 6 in a series of 10 outfits would pass 3, 6 and 10 to the text. Without steps
  // the other text is chosen and gets only the 10.
  const steps = gravestoneSteps[type]
  const gravestones = steps.length ? 'purchase_outfits_gravestone_steps' : 'purchase_outfits_gravestone_for_all'
  return sentences(text, format(gravestones, ...steps, itemSets.length))
}

/**
 * Pictures whose names don't follow the pattern come first. The rest are derived:
 * `VALENTINE_OUTFITS` gives `valentine_outfits_icon_dashboard`.
 */
function buttonOf(type: Listed): PictureName {
  if (type === 'WEDDING_OUTFITS') return 'wedding_pack_icon_dashboard'
  if (type === 'PLANET_OUTFITS') return 'planet_pack_icon_dashboard'
  if (type === 'ZODIAC_ANIMAL_OUTFITS') return 'zodiac_animal_outfits_icon'
  if (type === 'QEL5412SEASON2_OUTFITS') return 'qel5412season2_icon_dashboard'
  if (type === 'TAMSPRIG_OUTFITS') return 'tamsprig_icon_dashboard'
  return `${nameOf(type)}_icon_dashboard`
}

/**
 * Everything is derived from the type, so a series needs its strings, dialog id and button picture
 * under matching names. The footer stays undefined for a series without prizes.
 */
const series = (type: Listed): OfferKind => ({
  listed: buyableOffers(type),
  shelf: 'limited',
  button: buttonOf(type),
  motion: type === 'VALENTINE_OUTFITS' ? 'none' : 'pulse',
  dialog: {id: ids.seriesDialogId(type)},
  frame: 'outfits',
  title: () => strings[`purchase_${nameOf(type)}_offer_title`],
  text: offer => description(type, offer),
  gemOfferType: () => type,
  Footer: seriesPrizes[type] && BonusFooter,
})

/**
 * For offers that show all their sets at once in a grid. `row` is spread last and may replace the
 * shared fields.
 */
const grid = (
  type: (typeof ITEM_COLLECTIONS)[number] | 'ZODIAC_OUTFITS',
  columns: number,
  row: Pick<OfferKind, 'title' | 'text' | 'dialog' | 'button'> & Partial<OfferKind>,
): OfferKind => ({
  listed: buyableOffers(type),
  shelf: 'limited',
  frame: 'grid',
  gemOfferType: () => type,
  hotSpots: ({itemSets = []}) => hotSpotGrid(itemSets, columns),
  ...row,
})

/**
 * The remaining series get their rows from `OUTFIT_SERIES` at the end. The filter there matters:
 * that spread comes last, and a generated row for the zodiac outfits would replace the grid.
 */
export const seriesRows: Readonly<Record<string, OfferKind>> = {
  ZODIAC_OUTFITS: grid('ZODIAC_OUTFITS', 4, {
    button: 'zodiac_outfits_icon_dashboard',
    dialog: {id: ids.MODAL_ZODIAC_OUTFITS_PURCHASE, isSingle: true},
    title: () => strings.purchase_zodiac_outfits_offer_title,
    text: () => sentences(strings.purchase_zodiac_outfits_offer_text, strings.purchase_next_new_outfit),
  }),
  ZODIAC_ITEMS: grid('ZODIAC_ITEMS', 4, {
    button: 'zodiac_icon_dashboard',
    dialog: {id: ids.MODAL_ZODIAC_ITEMS_PURCHASE, isSingle: true},
    title: () => strings.purchase_zodiac_offer_title,
    text: () => sentences(strings.purchase_zodiac_offer_text1, strings.purchase_next_new_item),
    previewKeepsOutfit: true,
    next: () => openInventory(),
  }),
  PUPPIES_ITEMS: grid('PUPPIES_ITEMS', 5, {
    button: 'puppies_icon_dashboard',
    dialog: {id: ids.MODAL_PUPPIES_PURCHASE, isSingle: true},
    title: () => strings.purchase_puppies_offer_title,
    text: () => sentences(strings.purchase_puppies_offer_text1, strings.purchase_next_new_item),
    previewKeepsOutfit: true,
    next: () => openInventory(),
  }),
  ...Object.fromEntries(OUTFIT_SERIES.filter(type => type !== 'ZODIAC_OUTFITS').map(type => [type, series(type)])),
}
