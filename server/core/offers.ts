/** Offers come and go by the clock: each kind has its own rhythm, and the next one begins when the last has ended. */
import {DAY} from '~/base/durations'
import {outfits, type Equipped} from '../../assets/avatars.ts'
import type {World} from '../world.ts'
import {catalogue} from './catalogue.ts'
import {iso} from './profile.ts'

const RARITIES = ['RARE', 'EPIC', 'LEGENDARY'] as const
const COLOURS = ['#32205f', '#20443c', '#4b2f6b', '#7c4a1c', '#1b1f4b']

export const itemSets = outfits.map(({name, equipped}: {name: string; equipped: Equipped}, at) => ({
  id: `set-${at + 1}`,
  name,
  outfit: equipped,
  rarity: RARITIES[at % RARITIES.length]!,
  avatarItemIds: Object.values(equipped),
  imageName: `outfit-${at + 1}`,
  imagePrimaryColor: COLOURS[at % COLOURS.length],
  iconName: 'category_item_set',
}))
type ItemSet = (typeof itemSets)[number] & {readonly loadingScreenId?: string; readonly backgroundId?: string}

/** Which round of a kind is on, and when it ends. The rounds of a world start at different hours. */
function round(world: World, type: string, length: number) {
  const shift = Math.floor(world.chance('start of', type) * length)
  const number = Math.floor((world.now() + shift) / length)
  return {type, number, expireDate: iso((number + 1) * length - shift)}
}
const some = <T>(list: readonly T[], from: number, count: number) =>
  Array.from({length: count}, (_, at) => list[(from * count + at) % list.length]!)

export function offersNow(world: World) {
  const {items} = catalogue(world)
  const sets = (
    type: string,
    days: number,
    count: number,
    more: (set: ItemSet, number: number) => ItemSet = set => set,
  ) => {
    const {number, ...offer} = round(world, type, days * DAY)
    const chosen = some(itemSets, number, count).map(set => more(set, number))
    return {
      ...offer,
      itemSets: chosen,
      imageName: chosen[0]!.imageName,
      imagePrimaryColor: chosen[0]!.imagePrimaryColor,
    }
  }
  const emojis = round(world, 'EMOJIS', 2 * DAY)
  const bundle = round(world, 'BUNDLE', 3 * DAY)
  const sale = round(world, 'sale', 5 * DAY)
  return {
    offers: [
      sets('AVATAR_ITEMS_SET', 3, 1),
      sets('AVATAR_ITEMS_SET_DISCOUNTED', 1, 1),
      sets('AVATAR_ITEMS_SET_LOADING_BACKGROUND', 7, 1, (set, number) => ({
        ...set,
        loadingScreenId: some(items.loadingScreens, number, 1)[0]!.id,
        backgroundId: some(items.backgrounds, number, 1)[0]!.id,
      })),
      sets('NIGHTMARE_OUTFITS', 4, 4),
      {
        type: emojis.type,
        expireDate: emojis.expireDate,
        emojiIds: some(items.emojis, emojis.number, 6).map(({id}) => id),
        imageName: 'puppies_promotion',
        imagePrimaryColor: '#20443c',
      },
      {
        type: bundle.type,
        expireDate: bundle.expireDate,
        bundleOfferId: 'bundle-lantern',
        gemOfferType: 'AVATAR_ITEMS_SET',
        title: "The night watch's chest",
        description: 'A lantern, some roses and a little gold for dark nights.',
        avatarItemIds: itemSets[2]!.avatarItemIds,
        loyaltyTokenCount: 1,
        iconName: 'daily_reward',
        imageName: itemSets[2]!.imageName,
        imagePrimaryColor: itemSets[2]!.imagePrimaryColor,
      },
    ],
    // Every third round the packs of gems hold more.
    ...(sale.number % 3 === 0 && {
      gemShopSale: {iconName: 'gem_sale', description: 'More gems in every pack', gemBonus: 25},
    }),
  }
}
