/** The categories of the inventory: what an avatar wears, and everything else. */
import {pictureSourceNamed} from '~/base/pictures'
import type {SlotType} from '~/inventory/records/slots'

const ITEMS = [
  'SUB_TALISMANS',
  'SUB_ROSES',
  'SUB_PROFILE_ICONS',
  'SUB_PROFILE_ICON_BORDERS',
  'SUB_LOADING_SCREENS',
  'SUB_BACKGROUNDS',
  'SUB_ROLE_ICONS',
  'SUB_EMOJIS',
  'SUB_XP_BOOSTERS',
  'SUB_VOTING_GALLERY',
] as const
/** The layers that can be dressed, from the head down. */
export const CLOTHING_SLOTS = [
  'HAT',
  'HAT_2',
  'HAIR',
  'EYES',
  'GLASSES',
  'GLASSES_2',
  'MASK',
  'MASK_2',
  'MOUTH',
  'CLOTHES_BODY',
  'BADGE',
  'FRONT',
  'FRONT_2',
  'BACK',
  'BACK_2',
  'GRAVESTONE',
] as const satisfies readonly SlotType[]
const CLOTHES: readonly ClothesCategory[] = ['ITEM_SET', ...CLOTHING_SLOTS, 'BODY_PAINT']

type ClothesCategory = SlotType | 'BODY_PAINT' | 'ITEM_SET'
export type SubCategory = ClothesCategory | (typeof ITEMS)[number]
export type MainCategory = 'MAIN_CLOTHES' | 'MAIN_ITEMS'

/** Both layers of a place have one picture. */
export const pictureOf = (id: SubCategory) =>
  pictureSourceNamed(`category_${id.replace(/^SUB_|_2$/g, '').toLowerCase()}`)

/** Their order in the bar, and under a swipe. */
export const SWIPE_ORDER: readonly SubCategory[] = [...CLOTHES, ...ITEMS]

export const mainCategoryOf = (id: SubCategory): MainCategory =>
  ITEMS.some(item => item === id) ? 'MAIN_ITEMS' : 'MAIN_CLOTHES'
