/** How rare an item is, from the most common to the rarest. */
import {strings} from '~/base/texts/strings'

const ALL = ['COMMON', 'RARE', 'EPIC', 'LEGENDARY', 'MYTHICAL'] as const
export type ItemRarity = (typeof ALL)[number]

const labels = {
  COMMON: 'common_rarity_common',
  RARE: 'common_rarity_rare',
  EPIC: 'common_rarity_epic',
  LEGENDARY: 'common_rarity_legendary',
  MYTHICAL: 'common_rarity_mythical',
} as const
const colours = {
  COMMON: 'itemRarityCommon',
  RARE: 'itemRarityRare',
  EPIC: 'itemRarityEpic',
  LEGENDARY: 'itemRarityLegendary',
  MYTHICAL: 'itemRarityMythical',
} as const

const getNumberByRarity = (rarity: string | undefined) => ALL.indexOf(rarity as ItemRarity)
const known = (rarity: string | undefined) => ALL[getNumberByRarity(rarity)] ?? 'COMMON'

export const ItemRarity = {
  ALL,
  getRarityByNumber: (number: number): ItemRarity | undefined => ALL[number],
  /** -1 for what is no rarity, so that it stands last among items sorted by it. */
  getNumberByRarity,
  /** The name of the palette's entry: the theme knows the colour. */
  getColorForRarity: (rarity: string | undefined) => colours[known(rarity)],
  getStringForRarity: (rarity: string | undefined): string => strings[labels[known(rarity)]],
  /** After the rarest comes the most common again. */
  getNextHigherRarity: (rarity: string | undefined): ItemRarity =>
    rarity === known(rarity) ? (ALL[getNumberByRarity(rarity) + 1] ?? 'COMMON') : 'COMMON',
  getNextLowerRarity: (rarity: string | undefined): ItemRarity => ALL[getNumberByRarity(rarity) - 1] ?? 'COMMON',
}
