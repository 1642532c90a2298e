/** What collectors of a series get on top of its outfits. */
import type {OutfitSeries} from '~/shop/records/offerTypes'

/**
 * One step of a collection. The fields can be combined, so a single prize may hold an item set
 * together with a background and a loading screen. Each id is optional, and a reader has to check
 * every kind.
 */
export interface Prize {
  /**
   * Several ids are not alternatives by themselves: the pair under CAT_OUTFITS carries
   * areAlternatives, the pair under LUV_OUTFITS does not.
   */
  readonly avatarItemIds?: readonly string[]
  /** The items share a slot, so a preview shows one of them. */
  readonly areAlternatives?: boolean
  readonly itemSetId?: string
  readonly backgroundId?: string
  readonly loadingScreenId?: string
  readonly emojiId?: string
  readonly isSecret?: boolean
}

/** Prizes are won in equal steps, the last with the last outfit. */
export const outfitsNeededFor = (prizeIndex: number, prizeCount: number, outfitCount: number) =>
  Math.ceil(((prizeIndex + 1) * outfitCount) / prizeCount)

/**
 * The order within a list matters, as the position of a prize sets how many outfits it takes. With
 * three prizes and 10 outfits, outfitsNeededFor gives 4, 7 and 10, since 10 / 3 and 20 / 3 are
 * rounded up. Moving an entry changes its price in outfits, and adding one shifts the steps of the
 * others. A single prize needs the whole series. Series without prizes have no entry, so a lookup
 * may give undefined.
 */
export const seriesPrizes: {readonly [Series in OutfitSeries]?: readonly Prize[]} = {
  CAT_OUTFITS: [
    {avatarItemIds: ['ll-', 'Ag5'], areAlternatives: true},
    {backgroundId: 'qlm'},
    {itemSetId: '6e58c5f6-4da3-4e47-8871-06fb0b1910bf', backgroundId: 'qlm', loadingScreenId: 'Z1Z'},
  ],
  NIGHTMARE_OUTFITS: [
    {backgroundId: 'kAy'},
    {avatarItemIds: ['jCK'], backgroundId: 'kAy'},
    {itemSetId: 'dd2b9813-2a98-4ee6-a128-9a7bcc2a30fc', backgroundId: 'kAy', loadingScreenId: '70W'},
  ],
  LUV_OUTFITS: [
    {avatarItemIds: ['ddo', '9Nf']},
    {backgroundId: '_Bx', loadingScreenId: 'q33'},
    {itemSetId: 'd28cf1d1-8ec4-4e58-82ce-e0b81e21927d', backgroundId: '_Bx', loadingScreenId: 'q33'},
  ],
  QEL5412SEASON2_OUTFITS: [{avatarItemIds: ['txg2'], isSecret: true}, {loadingScreenId: 'SrX'}, {backgroundId: '8M1'}],
  CORVELLE_OUTFITS: [
    {loadingScreenId: '03w'},
    {avatarItemIds: ['fkc']},
    {itemSetId: 'acef519a-1c3b-47c3-b950-b1410dcb951f'},
  ],
  VALENTINE_OUTFITS: [{backgroundId: 'VA1'}, {emojiId: 'VA2'}, {itemSetId: '75c633b5-66f4-47ea-ac93-d94e7f14b2e2'}],
  ORRISBLOOM_OUTFITS: [
    {loadingScreenId: 'UuC'},
    {backgroundId: 'y3w'},
    {itemSetId: '3be5c7ea-6bb0-4b34-9398-6c19f2e702bb', backgroundId: 'y3w', loadingScreenId: 'UuC'},
  ],
  TAMSPRIG_OUTFITS: [
    {loadingScreenId: '-8a'},
    {backgroundId: 'm1o'},
    {itemSetId: '1c8dab73-4dd3-4398-918f-d1201d00bd02'},
  ],
  NINEFOLD_OUTFITS: [
    {loadingScreenId: 'QDS'},
    {backgroundId: 'wxu'},
    {itemSetId: 'e42bb4ad-ac9e-43a4-a455-f31a9109e09b'},
  ],
  FOREVERAFTER_OUTFITS: [
    {loadingScreenId: 'h1G'},
    {avatarItemIds: ['quf']},
    {itemSetId: '8c5625df-ce28-42a6-b2c8-7d78f0ed410e'},
  ],
  MINIXMAS_OUTFITS: [{avatarItemIds: ['upi3']}],
  MININY_OUTFITS: [{avatarItemIds: ['upds']}],
  ORRISNIGHT_OUTFITS: [{avatarItemIds: ['7nv4']}],
  EMOTION_OUTFITS: [{avatarItemIds: ['zbz4']}],
  PIXELWORLD_OUTFITS: [{avatarItemIds: ['xn9b']}],
  SWEETDREAM_OUTFITS: [{avatarItemIds: ['3dkg']}],
}

/** The numbers of outfits that bring the first and the second gravestone; the whole series brings the last. */
export const gravestoneSteps = {
  ZODIAC_ANIMAL_OUTFITS: [],
  CARD_OUTFITS: [],
  STUDENT_OUTFITS: [],
  YOKAI_OUTFITS: [3, 6],
  DRINK_OUTFITS: [4, 8],
  TAROT_OUTFITS: [3, 7],
  LOLITA_OUTFITS: [4, 8],
  NIGHTMARE_OUTFITS: [4, 8],
} as const satisfies {readonly [Series in OutfitSeries]?: readonly number[]}
/**
 * An empty list of steps still counts: CARD_OUTFITS gives true, CAT_OUTFITS false. Test with this
 * and not with the length of the list. Only own keys match, so a string such as 'toString' is
 * refused, and a true result lets the series index gravestoneSteps without a cast.
 */
export const hasGravestones = (series: string): series is keyof typeof gravestoneSteps =>
  Object.hasOwn(gravestoneSteps, series)
