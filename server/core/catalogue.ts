/** Everything that can be had, from the tables of the pictures. Made once; a world adds the time. */
import {avatarItems, bodyPaints, earnedItemIds} from '../../assets/avatars.ts'
import {
  backgrounds,
  emojis,
  loadingScreens,
  profileIconBorders,
  profileIcons,
  roleIcons,
  roseSkins,
  talismans,
  xpBoosters,
} from '../../assets/cosmetics/catalogue.ts'
import {config} from '~/base/config'
import {DAY, HOUR} from '~/base/durations'
import {offerItems, rankedItems} from '~/base/offerItems'
import {ItemRarity} from '~/core/records/rarity'
import {
  compactCatalogue,
  countItems,
  type CompactCatalogue,
  type ItemKind,
  type PlainItem,
} from '~/core/records/compactCatalogue'
import {crossPromotionApps} from '~/linking/promotions/apps'
import {perWorld, type World} from '../world.ts'

type Items = {readonly [K in ItemKind]: readonly PlainItem<K>[]}

/** What has a price is for sale; the rest is found, won or given. */
const sold = <T extends {readonly costInSilver: number}>(item: T) => ({
  ...item,
  isPurchasable: item.costInSilver > 0,
  showInInventory: true,
})
const ROSES = {COMMON: -1, RARE: 3, EPIC: 8, LEGENDARY: 20, MYTHICAL: 50}
const GEMS = {COMMON: 10, RARE: 25, EPIC: 60, LEGENDARY: 120, MYTHICAL: 300}
const forRoses = <T extends {readonly rarity: keyof typeof ROSES}>(item: T) => ({
  ...item,
  costInRoses: ROSES[item.rarity],
  costInGems: GEMS[item.rarity],
})

const {starter, starterDeluxe, starterEpic, cardsFemale} = offerItems
const starterKeys: readonly string[] = [starter, starterDeluxe, starterEpic, cardsFemale].map(([first]) => first)
/** What marks a ranked award comes with that award only. */
export const rankedKeys: ReadonlySet<string> = new Set(Object.values(rankedItems).map(([first]) => first))

/** Free for those who look at another app. */
export const promotedItemIds: ReadonlySet<string> = new Set(crossPromotionApps.map(app => app.avatarItemId))
/** What loot boxes and wheels may hold. */
export const comesByChance = ({id}: {readonly id: string}) =>
  !config.loyaltyItemsMap.has(id) && !earnedItemIds.has(id) && !rankedKeys.has(id)

/** Loyalty and what marks a starter pack are not for sale, and every second epic piece costs roses in place of gold. */
function clothing(item: (typeof avatarItems)[number], position: number) {
  const priced = forRoses(sold(item))
  const {giftOfferItem1, giftOfferItem2} = config.avatarItemIds
  const isForFriends = [giftOfferItem1, giftOfferItem2, ...config.friendInviteItems].includes(item.id)
  if (promotedItemIds.has(item.id)) return {...priced, costInSilver: 0, costInRoses: -1, costInGems: -1}
  if (isForFriends || !comesByChance(item) || starterKeys.includes(item.id))
    return {...priced, isPurchasable: false, costInSilver: -1, costInRoses: -1, minLevel: 0}
  const costsRoses = priced.isPurchasable && item.rarity === 'EPIC' && position % 2 === 0
  return costsRoses ? {...priced, costInSilver: -1} : {...priced, costInRoses: -1}
}

const packedEmojiIds: readonly string[] = Object.values(config.emojiPacks).flat()
/** What comes in a pack is not sold singly. */
function emoji(item: (typeof emojis)[number]) {
  const priced = forRoses(sold(item))
  return packedEmojiIds.includes(item.id)
    ? {...priced, isPurchasable: false, costInSilver: -1, costInRoses: -1}
    : priced
}

const byRarity = (a: {readonly rarity: string}, b: {readonly rarity: string}) =>
  ItemRarity.getNumberByRarity(a.rarity) - ItemRarity.getNumberByRarity(b.rarity)

const everything: Items = {
  avatarItems: avatarItems.map(clothing).sort(byRarity),
  bodyPaints: bodyPaints.map(sold),
  backgrounds: backgrounds.map(sold),
  loadingScreens: loadingScreens.map(sold),
  emojis: emojis.map(emoji),
  profileIcons: profileIcons.map(sold).map(forRoses),
  profileIconBorders: profileIconBorders.map(sold),
  roleIcons: roleIcons.map(({role, ...icon}) => ({...sold(icon), roleId: role.toLowerCase().replaceAll('_', '-')})),
  talismans: talismans.map(sold),
  roseSkins: roseSkins.map(sold),
  rosePackages: [
    {
      id: 'rose-single',
      type: 'SINGLE_ROSE',
      name: 'Rose',
      rarity: 'COMMON',
      costInSilver: 30,
      isPurchasable: true,
      showInInventory: true,
    },
    {
      id: 'rose-server',
      type: 'SERVER_ROSE',
      name: 'Bouquet',
      rarity: 'RARE',
      costInSilver: 300,
      isPurchasable: true,
      showInInventory: true,
    },
  ],
  xpBoosters: xpBoosters.map(({id, hours, costInGems}) => ({
    id,
    boostInPercentage: 100,
    durationInHours: hours,
    costInGems,
    iconName: `xp_booster_${hours}h`,
  })),
}

/** The same clothes again under other ids. */
function withMore(count: number): Items {
  const {avatarItems: clothes} = everything
  const more = Array.from({length: count - clothes.length}, (_, at) => ({
    ...clothes[at % clothes.length]!,
    id: `more${at.toString(36)}`,
  }))
  return {...everything, avatarItems: [...clothes, ...more]}
}

interface Written {
  readonly items: Items
  readonly compact: CompactCatalogue
  readonly byId: Map<ItemKind, ReadonlyMap<string, PlainItem<ItemKind>>>
}
const written = new Map<number, Written>()
/** Every world of this process shares the same things. */
function write(count: number): Written {
  const size = Math.max(count, everything.avatarItems.length)
  if (!written.has(size)) {
    const items = size > everything.avatarItems.length ? withMore(size) : everything
    written.set(size, {items, compact: compactCatalogue(items, 0), byId: new Map()})
  }
  return written.get(size)!
}

class Catalogue {
  readonly items: Items
  /** As it travels. */
  readonly bytes: Uint8Array
  readonly count: number
  readonly changed: number
  private readonly byId: Written['byId']

  constructor(private readonly world: World) {
    const {items, compact, byId} = write(world.items)
    this.items = items
    this.byId = byId
    this.changed = world.now()
    this.count = countItems(compact)
    this.bytes = new TextEncoder().encode(JSON.stringify({...compact, lastUpdateTime: this.changed}))
  }

  find<K extends ItemKind>(kind: K, id: unknown): PlainItem<K> | undefined {
    if (!this.byId.has(kind)) this.byId.set(kind, new Map(this.items[kind].map(item => [item.id, item])))
    return this.byId.get(kind)!.get(String(id)) as PlainItem<K> | undefined
  }
  /** A few things come into the shop every day, as if the village had been there for half a year. */
  newSince(kind: ItemKind, hours: number): string[] {
    const start = this.changed - hours * HOUR
    return this.items[kind]
      .filter(({id}) => this.changed - this.world.chance('age of', id) * 180 * DAY > start)
      .map(({id}) => id)
  }
}
export const catalogue = perWorld(world => new Catalogue(world))
