/**
 * What the shop knows beside clothes: the local world's catalogue is made from these tables, and
 * the content network draws every picture that they name.
 */
import type {PictureFile} from '../avatars'
import {backgrounds as places, loadingScreens as screens} from '../scenery'
import {roleRows, type RoleConstant} from '../roles'
import {borderDesigns, emojiNames, iconNames, roseNames, type BorderDesign} from './designs'

export type Rarity = 'COMMON' | 'RARE' | 'EPIC' | 'LEGENDARY' | 'MYTHICAL'

export interface Item {
  id: string
  name: string
  rarity: Rarity
  /** Price in gold, or -1 for what is only found or won. */
  costInSilver: number
}

const prices: Record<Rarity, number> = {COMMON: 60, RARE: 200, EPIC: 500, LEGENDARY: 1200, MYTHICAL: -1}
const item = (id: string, name: string, rarity: Rarity): Item => ({id, name, rarity, costInSilver: prices[rarity]})

/** Rarer the further down a list: most things are common, a few are not. */
const rarityAt = (index: number, count: number): Rarity => {
  const share = index / count
  return share < 0.4 ? 'COMMON' : share < 0.7 ? 'RARE' : share < 0.88 ? 'EPIC' : share < 0.97 ? 'LEGENDARY' : 'MYTHICAL'
}

const spoken = (name: string) => name.replaceAll(/[-_]/g, ' ').replace(/^./, first => first.toUpperCase())
const file = (fileName: string, width: number, height = width): PictureFile => ({fileName, width, height})

/** White drawings; the app gives them the player's colour. */
export const profileIcons = iconNames.map((name, index) => ({
  ...item(`i${index.toString(36).padStart(2, '0')}`, spoken(name), rarityAt(index, iconNames.length)),
  image: file(`icon_${name}.png`, 100),
}))

export const profileIconBorders = borderDesigns.map((design: BorderDesign, index) => ({
  ...item(`b${index.toString(36).padStart(2, '0')}`, design.name, design.rarity),
  imageLarge: file(`border_${design.key}_large.png`, 200),
  imageSmall: file(`border_${design.key}_small.png`, 67),
}))

/** Every role can be had carved, by moonlight and in gold. */
const roleIconStyles = {
  carved: {name: 'Carved', rarity: 'EPIC'},
  moonlit: {name: 'Moonlit', rarity: 'LEGENDARY'},
  gilded: {name: 'Gilded', rarity: 'MYTHICAL'},
} as const

export const roleIcons = roleRows
  .filter(({constant}) => !constant.startsWith('RANDOM_'))
  .flatMap(({constant, base}, index) =>
    Object.entries(roleIconStyles).map(([style, {name, rarity}]) => ({
      ...item(`r${index.toString(36).padStart(2, '0')}${style[0]}`, `${name} ${spoken(base).toLowerCase()}`, rarity),
      role: constant as RoleConstant,
      roleIconImage: file(`icon_${base}_${style}_filled.png`, 200),
      roleIconSmallImage: file(`icon_${base}_${style}_filled_small.png`, 67),
      unlocksWithLegendaryRoleCard: style === 'moonlit',
      unlocksWithMythicalRoleCard: style === 'gilded',
    })),
  )

/** Emojis: the still picture lies in `emojis/previews`, under `emoji_<name>`. */
const fixedEmojis: Record<string, string> = {
  heart_with_arrow: 'VA2',
  wheel: 'c2g',
  magic_wand: 'jmK',
  // The results of mini games show these.
  partying_face: 'w7R',
  star_struck: 'Rvy',
  smiling_face_with_sunglasses: 'C-X',
  trophy: 'vV_',
  crown: 'POq',
  party_popper: '8mi',
  confetti_ball: '2M4',
  clapping_hands: 'Nqp',
  hundred_points: 'h2m',
  loudly_crying_face: 'WWV',
  crying_face: 'bOT',
  pensive_face: 'QL6',
  angry_face: 'urd',
  face_with_rolling_eyes: 'e0u',
  melting_face: 'wWY',
  exploding_head: 'IJ5',
  pleading_face: '9ku',
  broken_heart: 'xue',
  face_screaming_in_fear: '88H',
  thinking_face: 'rdh',
  face_with_raised_eyebrow: 'pMZ',
  face_with_monocle: 'LT_',
  yawning_face: 'CNY',
  relieved_face: '9tl',
  saluting_face: 'LXJ',
}
export const emojis = emojiNames.map((name, index) =>
  item(fixedEmojis[name] ?? `e${index.toString(36).padStart(2, '0')}`, name, rarityAt(index, emojiNames.length)),
)

/** Roses: three pictures each, `<name>_single`, `<name>_single_sticker` and `<name>_server`. */
export const roseSkins = roseNames.map((name, index) => item(`s${index}`, name, rarityAt(index, roseNames.length)))

/** Ids that offers name are kept for the places that go with them. */
const backgroundIds = ['hyy', 'qlm', 'kAy', '_Bx', '8M1', 'y3w', 'm1o', 'wxu', 'VA1']
export const backgrounds = places.map((place, index) => ({
  ...place,
  ...item(backgroundIds[index] ?? `g${index}`, place.name, rarityAt(index, places.length)),
}))

const screenIds = ['hyx', 'Z1Z', '70W', 'q33', 'SrX', '03w', 'UuC', '-8a', 'QDS', 'h1G']
export const loadingScreens = screens.map((screen, index) => ({
  ...screen,
  ...item(screenIds[index] ?? `l${index}`, screen.name, rarityAt(index, screens.length)),
}))

/** One talisman for each role and each team. */
const talismanTypes = ['TEAM_VILLAGER', 'TEAM_WEREWOLF', 'TEAM_KILLER', 'TEAM_VOTING'].concat(
  roleRows.map(({constant}) => constant).filter(constant => !constant.startsWith('RANDOM_')),
)
export const talismans = talismanTypes.map((type, index) => ({
  ...item(
    `t${index.toString(36).padStart(2, '0')}`,
    spoken(type.toLowerCase()),
    type.startsWith('TEAM_') ? 'COMMON' : 'RARE',
  ),
  type,
}))

const boosterPrices = [
  {hours: 1, costInGems: 20},
  {hours: 3, costInGems: 45},
  {hours: 24, costInGems: 180},
]
export const xpBoosters = boosterPrices.map(({hours, costInGems}) => ({
  ...item(`x${hours}`, `Double experience, ${hours} h`, hours === 24 ? 'EPIC' : 'RARE'),
  hours,
  costInGems,
  image: file(`xp_booster_${hours}h.png`, 100),
}))
