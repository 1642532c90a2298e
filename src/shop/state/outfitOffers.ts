/** Series of outfits, each on offer for a while and priced by a gem offer: `outfitOfferSelectors.catOutfitsOfferActive`. */
import type {Query} from '~/base/store'
import {gemOffer} from '~/shop/state/gemOffers'
import {rotatingLimitedOfferByType} from '~/shop/state/limitedOffers'
import type {GemOffer, RotatingLimitedOffer} from '~/shop/records/offers'
import type {ITEM_COLLECTIONS, OUTFIT_SERIES} from '~/shop/records/offerTypes'

/**
 * Keys are the stems of the selector names below, values the offer types that both the limited
 * offer and its gem price are looked up by. A new entry is enough to add its selectors, in the
 * types as well as at run time. The satisfies clause rejects a value that is in neither list,
 * while as const keeps the literals that the mapped types need.
 */
const SERIES = {
  cardOutfits: 'CARD_OUTFITS',
  catOutfits: 'CAT_OUTFITS',
  drinkOutfits: 'DRINK_OUTFITS',
  emotionOutfits: 'EMOTION_OUTFITS',
  corvelleOutfits: 'CORVELLE_OUTFITS',
  foreverAfterOutfits: 'FOREVERAFTER_OUTFITS',
  tamsprigOutfits: 'TAMSPRIG_OUTFITS',
  lolitaOutfits: 'LOLITA_OUTFITS',
  luvOutfits: 'LUV_OUTFITS',
  miniNyOutfits: 'MININY_OUTFITS',
  miniXmasOutfits: 'MINIXMAS_OUTFITS',
  nightmareOutfits: 'NIGHTMARE_OUTFITS',
  pixelworldOutfits: 'PIXELWORLD_OUTFITS',
  planetOutfits: 'PLANET_OUTFITS',
  ninefoldOutfits: 'NINEFOLD_OUTFITS',
  studentOutfits: 'STUDENT_OUTFITS',
  sweetdreamOutfits: 'SWEETDREAM_OUTFITS',
  tarotOutfits: 'TAROT_OUTFITS',
  valentineOutfits: 'VALENTINE_OUTFITS',
  weddingOutfits: 'WEDDING_OUTFITS',
  qel5412Season2Outfits: 'QEL5412SEASON2_OUTFITS',
  yokaiOutfits: 'YOKAI_OUTFITS',
  orrisnightOutfits: 'ORRISNIGHT_OUTFITS',
  orrisbloomOutfits: 'ORRISBLOOM_OUTFITS',
  zodiacAnimalOutfits: 'ZODIAC_ANIMAL_OUTFITS',
  zodiacOutfits: 'ZODIAC_OUTFITS',
  puppies: 'PUPPIES_ITEMS',
  zodiacItems: 'ZODIAC_ITEMS',
} as const satisfies Record<string, (typeof OUTFIT_SERIES)[number] | (typeof ITEM_COLLECTIONS)[number]>

type Series = keyof typeof SERIES
/** One series is called by another name where its price is asked. */
type Priced<S extends Series> = S extends 'puppies' ? 'PuppiesItems' : Capitalize<S>
/**
 * Object.fromEntries loses the single names, so this type spells them out and the cast at the end
 * relies on it. The compiler does not compare the two: a changed suffix or prefix has to be
 * changed in both places.
 */
type OutfitOfferSelectors = {readonly [S in Series as `${S}Offer`]: Query<RotatingLimitedOffer | undefined>} & {
  readonly [S in Series as `${S}OfferActive` | `${S}OfferCanBeGifted`]: Query<boolean>
} & {readonly [S in Series as `gemOffer${Priced<S>}`]: Query<GemOffer | undefined>}

export const outfitOfferSelectors = Object.fromEntries(
  Object.entries(SERIES).flatMap(([series, type]) => {
    const offer = rotatingLimitedOfferByType(type)
    const price = gemOffer(type)
    // Must give the same text as Priced: catOutfits becomes CatOutfits, hence gemOfferCatOutfits,
    // while puppies becomes PuppiesItems.
    const priced = series === 'puppies' ? 'PuppiesItems' : series[0]!.toUpperCase() + series.slice(1)
    // A running offer without a gem price counts as absent. An offer with canOnlyBeGifted still
    // passes here but fails in OfferActive, which can use offer(state)! because this check comes
    // first.
    const canBeGifted: Query<boolean> = state => !!price(state) && !!offer(state)
    return [
      [`${series}Offer`, offer],
      [`gemOffer${priced}`, price],
      [`${series}OfferCanBeGifted`, canBeGifted],
      [
        `${series}OfferActive`,
        (state => canBeGifted(state) && !offer(state)!.canOnlyBeGifted) satisfies Query<boolean>,
      ],
    ]
  }),
) as OutfitOfferSelectors
