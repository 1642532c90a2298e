/** The categories of the inventory: what an avatar wears, and everything else. */
import {PlatformServices} from '~/platform/current'
import {SLOTS, type SlotType} from '~/inventory/records/slots'

const ITEMS = [
  'SUB_TALISMANS',
  'SUB_PROFILE_ICONS',
  'SUB_PROFILE_ICON_BORDERS',
  'SUB_LOADING_SCREENS',
  'SUB_BACKGROUNDS',
  'SUB_ROLE_ICONS',
  'SUB_EMOJIS',
  'SUB_XP_BOOSTERS',
  'SUB_VOTING_GALLERY',
] as const
const CLOTHES: readonly ClothesCategory[] = ['ITEM_SET', ...SLOTS.map(({slot}) => slot), 'BODY_PAINT']

type ClothesCategory = SlotType | 'BODY_PAINT' | 'ITEM_SET'
export type SubCategory = ClothesCategory | (typeof ITEMS)[number]
export type MainCategory = 'MAIN_CLOTHES' | 'MAIN_ITEMS'

/** Both layers of a place have one picture. */
const pictureOf = (id: SubCategory) =>
  PlatformServices.createImageSource(`category_${id.replace(/^SUB_|_2$/g, '').toLowerCase()}`, 'png')
const category = (id: MainCategory, subCategories: readonly SubCategory[]) => ({
  id,
  subCategories: subCategories.map(sub => ({id: sub, img: pictureOf(sub)})),
})

export const inventoryCategories = {
  MAIN_CLOTHES: category('MAIN_CLOTHES', CLOTHES),
  MAIN_ITEMS: category('MAIN_ITEMS', ITEMS),
}
/** The order in which a swipe goes through them. */
export const SWIPE_ORDER: readonly SubCategory[] = [...CLOTHES, ...ITEMS]
