/** What players own: given, paid and counted in one place. */
import {createHash} from 'node:crypto'
import {Refusal} from '../auth/refusal.ts'
import {READY_PLAYER} from '../auth/accounts.ts'
import {perPlayer, type World} from '../world.ts'
import {earnedItemIds} from '../../assets/avatars.ts'
import {config} from '~/base/config'
import type {ItemKind} from '~/core/records/compactCatalogue'
import type {RewardType} from '~/core/records/rewards'
import {catalogue, rankedKeys} from './catalogue.ts'
import {forVeteran} from './veteran.ts'
import {villagers} from './villagers.ts'

/**
 * Keeps a purse and lists of things for a player, and turns payments, rewards and boxes into
 * changes to them. Rewards go through `give`, which raises a balance, puts down boxes or passes
 * the item on to `add`. `answer` reads the public fields as they stand, so a new public field
 * reaches the app at once, while the box contents and the box counter are kept where it does not
 * look. A player begins with what `startingBelongings` hands out, and a veteran gets more on top
 * of that.
 */
type Counted<Id extends string> = {readonly [K in Id]: string} & {count: number}
type Worn<Id extends string> = {readonly [K in Id]: string} & {equipped: boolean}
export type Currency = 'silverCount' | 'gemCount' | 'roseCount' | 'loyaltyTokenCount'
/**
 * Refusal texts for `pay`. What the code counts as silver is called gold towards the player, here
 * and in the reward type `GOLD`.
 */
const SHORT: Readonly<Record<Currency, string>> = {
  silverCount: 'Not enough gold',
  gemCount: 'Not enough gems',
  roseCount: 'Not enough roses',
  loyaltyTokenCount: 'Not enough loyalty tokens',
}

export interface Reward {
  readonly type: RewardType
  readonly amount: number
  /**
   * The key depends on the type: a `BACKGROUND` carries its id as `backgroundId`. Rewards such as
   * gold have no id, hence the undefined.
   */
  readonly [id: `${string}Id`]: string | undefined
}

export type Thing = readonly [kind: ItemKind, id: string]
export interface Box {
  readonly id: string
  /**
   * `packBox` sets `OFFER` and a `CARD_LOOT_BOX` reward sets `ROLE_CARDS`; a plain loot box has no
   * event.
   */
  readonly event?: 'ROLE_CARDS' | 'OFFER'
}
/** What was packed into a box is kept apart from it, since the app must not see it yet. */
const boxContents = new WeakMap<Box, readonly Thing[]>()

/** By role, the icon that the player shows for it. */
export const equippedRoleIcons = (world: World, playerId: string): Readonly<Record<string, string>> =>
  Object.fromEntries(
    belongings(world, playerId)
      .ownedRoleIcons.filter(({equipped}) => equipped)
      .flatMap(({roleIconId}) => {
        // An icon that the catalogue does not know, or that has no role, is dropped here. Should
        // two equipped icons share a role, the later one in the list wins, as `Object.fromEntries`
        // overwrites equal keys.
        const roleId = catalogue(world).find('roleIcons', roleIconId)?.roleId
        return roleId ? [[roleId, roleIconId]] : []
      }),
  )

/** Its public values are what the app's inventory reads. */
export class Belongings {
  /**
   * Field names are the keys of the answer, so renaming one changes what the app receives.
   */
  unlockedEasterEggNotification = false
  unlockedEasterEggLogIn = false
  unlockedEasterEggWebPlay = false
  canClaimDarkOwlHat = false
  serverRestartRewardClaimed = false
  ownsCustomPremium = false
  silverCount = 250
  gemCount = 20
  roseCount = 3
  loyaltyTokenCount = 0
  abilityExchangeVoucherCount = 0
  ownsAutoDoubleXp = false
  ownsDarkMode = false
  ownsProfileCustomization = false
  ownsTalismansPremium = false
  /**
   * Lists may be changed in place or replaced, since `answer` works out their marks afresh from
   * the contents whenever it is called.
   */
  avatarItemIds: string[] = []
  lootBoxes: Box[] = []
  ownedBackgroundIds: string[] = []
  ownedLoadingScreenIds: string[] = []
  ownedProfileIconBorderIds: string[] = []
  ownedBodyPaintIds: string[] = []
  ownedTalismans: (Worn<'talismanId'> & {count: number; strength: number; inverted: boolean})[] = []
  ownedRosePackages: Counted<'rosePackageId'>[] = []
  ownedProfileIcons: {readonly profileIconId: string}[] = []
  ownedEmojis: {readonly emojiId: string; favorite: boolean}[] = []
  ownedRoleIcons: Worn<'roleIconId'>[] = []
  ownedRoseSkins: Worn<'roseSkinId'>[] = []
  ownedActivatableXpBoosters: Counted<'xpBoosterId'>[] = []
  activeXpBooster?: {
    readonly xpBoosterId: string
    readonly boostInPercentage: number
    readonly durationInHours: number
    readonly endTimeStamp: string
    readonly iconName: string | undefined
  }

  /**
   * Both checks come before the subtraction, so a refused payment leaves the balance untouched. A
   * price equal to the balance is accepted and leaves 0; a price of 0 passes too.
   */
  pay(currency: Currency, price: number) {
    // Written as a negation so that NaN and a missing price are refused along with negative ones.
    // The catalogue uses -1 for things that cannot be had for a currency, and subtracting that
    // would add to the purse.
    if (!(price >= 0)) throw new Refusal(400, 'This is not for sale')
    if (this[currency] < price) throw new Refusal(409, SHORT[currency])
    this[currency] -= price
  }

  /** With the items that the new count unlocks. */
  addLoyaltyTokens(count: number) {
    // The count has to rise first, because the loop compares thresholds with the new total. It
    // goes through all tiers again on each call, which does no harm: `add` ignores clothes that
    // are already owned. Setting the field directly would skip these items.
    this.loyaltyTokenCount += count
    for (const {neededTokens, avatarItemIdMale, avatarItemIdFemale} of config.loyaltyItems)
      if (neededTokens <= this.loyaltyTokenCount)
        for (const id of [avatarItemIdMale, avatarItemIdFemale]) this.add('avatarItems', id)
  }

  /**
   * Tells whether there is an entry for the id, whatever its count. Things still packed in a box
   * do not count as owned; ask `hasInBox` for those.
   */
  owns(kind: ItemKind, id: string): boolean {
    const has = (list: readonly object[], key: string) =>
      list.some(entry => (entry as Record<string, unknown>)[key] === id)
    // A table of functions, so that only the list of the wanted kind is searched. A new item kind
    // needs a line here and a way into its list in `add`.
    return {
      avatarItems: () => this.avatarItemIds.includes(id),
      bodyPaints: () => this.ownedBodyPaintIds.includes(id),
      backgrounds: () => this.ownedBackgroundIds.includes(id),
      loadingScreens: () => this.ownedLoadingScreenIds.includes(id),
      profileIconBorders: () => this.ownedProfileIconBorderIds.includes(id),
      emojis: () => has(this.ownedEmojis, 'emojiId'),
      profileIcons: () => has(this.ownedProfileIcons, 'profileIconId'),
      roleIcons: () => has(this.ownedRoleIcons, 'roleIconId'),
      roseSkins: () => has(this.ownedRoseSkins, 'roseSkinId'),
      talismans: () => has(this.ownedTalismans, 'talismanId'),
      rosePackages: () => has(this.ownedRosePackages, 'rosePackageId'),
      xpBoosters: () => has(this.ownedActivatableXpBoosters, 'xpBoosterId'),
    }[kind]()
  }

  /** One more, or so many more, of an item. What can be had but once stays as it is. */
  add(kind: ItemKind, id: string, count = 1) {
    // Raises the count of a held entry, or appends `first`, which already carries the full count.
    // A held talisman therefore keeps its strength and its equipped and inverted state when more
    // of it arrive.
    const more = <T extends {count: number}>(list: T[], same: (entry: T) => boolean, first: T) => {
      const held = list.find(same)
      if (held) held.count += count
      else list.push(first)
    }
    // The three counted kinds must return before the ownership check below, or a second piece
    // would be dropped instead of counted.
    if (kind === 'talismans')
      return more(this.ownedTalismans, held => held.talismanId === id, {
        talismanId: id,
        count,
        strength: config.talismans.defaultStrength,
        inverted: false,
        equipped: false,
      })
    if (kind === 'rosePackages')
      return more(this.ownedRosePackages, held => held.rosePackageId === id, {rosePackageId: id, count})
    if (kind === 'xpBoosters')
      return more(this.ownedActivatableXpBoosters, held => held.xpBoosterId === id, {xpBoosterId: id, count})
    // From here on `count` has no effect: giving 5 of a background that is not owned adds it once,
    // and giving it again does nothing.
    if (this.owns(kind, id)) return
    // The counted kinds are missing here because they have returned above.
    const adders = {
      avatarItems: () => this.avatarItemIds.push(id),
      bodyPaints: () => this.ownedBodyPaintIds.push(id),
      backgrounds: () => this.ownedBackgroundIds.push(id),
      loadingScreens: () => this.ownedLoadingScreenIds.push(id),
      profileIconBorders: () => this.ownedProfileIconBorderIds.push(id),
      emojis: () => this.ownedEmojis.push({emojiId: id, favorite: false}),
      profileIcons: () => this.ownedProfileIcons.push({profileIconId: id}),
      roleIcons: () => this.ownedRoleIcons.push({roleIconId: id, equipped: false}),
      roseSkins: () => this.ownedRoseSkins.push({roseSkinId: id, equipped: false}),
    }
    adders[kind]()
  }

  /** How many there have been. Private by name as well, so that no answer holds it. */
  #boxes = 0
  /** The things are owned once the box has been opened. */
  packBox(things: readonly Thing[]) {
    // The counter is shared with `give` and never goes down, so an id is not used again after its
    // box is gone. The first box is `box-1`.
    const box: Box = {id: `box-${++this.#boxes}`, event: 'OFFER'}
    // The contents hang on the box object itself, not on its id. A copy of the box would find
    // nothing, and the entry can be collected together with the box.
    boxContents.set(box, things)
    this.lootBoxes.push(box)
  }
  /**
   * Looks into unopened boxes. Boxes of chance have no recorded contents and so never match.
   */
  hasInBox(kind: ItemKind, id: string) {
    return this.lootBoxes.some(box => boxContents.get(box)?.some(thing => thing[0] === kind && thing[1] === id))
  }
  /** Removes the box. Returns what was packed into it; nothing for a box of chance. */
  takeBox(box: Box) {
    // Compares by identity, so the caller must pass the very object from `lootBoxes`. Nothing is
    // added to the player's things here; that is left to the caller.
    this.lootBoxes = this.lootBoxes.filter(other => other !== box)
    return boxContents.get(box)
  }

  give(reward: Reward) {
    const {type, amount} = reward
    // Undefined for gold, gems, vouchers and boxes, which the branches below handle by type. A
    // type that has neither a branch nor a kind changes nothing, and neither does an item reward
    // without its id.
    const kind = KIND_OF_REWARD[type]
    // For `ROSE_PACKAGE`, `camel` gives `rosePackage`, so the id is read from `rosePackageId`.
    const id = reward[`${camel(type)}Id`]
    if (type === 'GOLD') this.silverCount += amount
    else if (type === 'GEM') this.gemCount += amount
    else if (type === 'ROLE_CARD_ABILITY_EXCHANGE_VOUCHER') this.abilityExchangeVoucherCount += amount
    else if (type === 'LOOT_BOX' || type === 'CARD_LOOT_BOX')
      for (let box = 0; box < amount; box++)
        this.lootBoxes.push({id: `box-${++this.#boxes}`, ...(type === 'CARD_LOOT_BOX' && {event: 'ROLE_CARDS'})})
    else if (kind && id) this.add(kind, id, amount)
  }

  /** Leaves out the lists that the app holds already, as its `cacheQuery` tells. */
  answer(cacheQuery?: string | null) {
    // A short fingerprint of a list. The name is hashed along with the value because otherwise all
    // empty lists would share one mark, and a list that has just become empty could pass for
    // known.
    const markOf = (name: string, value: unknown) =>
      createHash('sha1')
        .update(name + JSON.stringify(value))
        .digest('base64url')
        .slice(0, 8)
    // Without a query the set is empty and everything is sent. Splitting at dots is unambiguous,
    // as base64url has no dot.
    const known = new Set(cacheQuery?.split('.'))
    const values: Record<string, unknown> = {}
    const marks: string[] = []
    // Yields the object's own public fields; methods and the private `#boxes` do not show up.
    for (const [name, value] of Object.entries(this)) {
      // Numbers, flags and the lists in `ALWAYS_SENT` get no mark and so go out each time.
      const mark = Array.isArray(value) && !ALWAYS_SENT.has(name) ? markOf(name, value) : undefined
      if (mark) marks.push(mark)
      if (!mark || !known.has(mark)) values[name] = value
    }
    // Marks of left-out lists are included too, so the app can send this string back whole the
    // next time.
    return {...values, cacheQuery: marks.join('.')}
  }
}
const ALWAYS_SENT = new Set(['ownedActivatableXpBoosters'])
/**
 * `PROFILE_ICON_BORDER` becomes `profileIconBorder`: all lower case first, then each underscore
 * goes and the character after it is raised.
 */
const camel = (type: string) => type.toLowerCase().replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase())
const KIND_OF_REWARD: {readonly [T in RewardType]?: ItemKind} = {
  AVATAR_ITEM: 'avatarItems',
  TALISMAN: 'talismans',
  ROSE_PACKAGE: 'rosePackages',
  EMOJI: 'emojis',
  PROFILE_ICON: 'profileIcons',
  LOADING_SCREEN: 'loadingScreens',
  BACKGROUND: 'backgrounds',
  ROLE_ICON: 'roleIcons',
  PROFILE_ICON_BORDER: 'profileIconBorders',
  BODY_PAINT: 'bodyPaints',
}

/** Newcomers own what they wear, and enough to try everything once. */
function startingBelongings(world: World, id: string) {
  const owned = new Belongings()
  const {items} = catalogue(world)
  const {outfit, profile} = villagers(world).find(id)!
  // Orders the candidates by a chance drawn from player and item, then takes the first few.
  // `toSorted` works on a copy, which matters because the catalogue's lists are shared. Role icons
  // pass the filter whatever their rarity or price.
  const addCommon = (kind: 'avatarItems' | 'emojis' | 'profileIcons' | 'talismans' | 'roleIcons', count: number) =>
    items[kind]
      .filter(item => (item.rarity === 'COMMON' && item.isPurchasable) || kind === 'roleIcons')
      .toSorted((a, b) => world.chance(id, a.id) - world.chance(id, b.id))
      .slice(0, count)
      .forEach(item => owned.add(kind, item.id))
  // Any place of an outfit other than body paint and background holds a piece of clothing.
  const kindOf = (place: string) =>
    place === 'bodyPaintId' ? 'bodyPaints' : place === 'backgroundId' ? 'backgrounds' : 'avatarItems'
  for (const [place, item] of Object.entries(outfit)) if (item) owned.add(kindOf(place), item)
  for (const paint of config.skinColorBodyPaintIds) owned.add('bodyPaints', paint)
  for (const item of [
    ...config.defaultAvatarItems,
    config.avatarItemIds.defaultEyes,
    config.avatarItemIds.defaultGravestone,
  ])
    owned.add('avatarItems', item)
  // The first background and the first twelve emojis belong to everybody from the start; calendar
  // rewards skip exactly these.
  owned.add('backgrounds', items.backgrounds[0]!.id)
  owned.add('loadingScreens', items.loadingScreens[0]!.id)
  owned.add('profileIcons', profile.profileIconInfo.iconId)
  for (const emoji of items.emojis.slice(0, 12)) owned.add('emojis', emoji.id)
  owned.add('rosePackages', 'rose-single', 5)
  owned.add('xpBoosters', 'x1')
  addCommon('avatarItems', 6)
  addCommon('talismans', 2)
  owned.give({type: 'LOOT_BOX', amount: 1})
  // The assignment replaces the starting balances rather than adding to them.
  if (id === READY_PLAYER.id) {
    Object.assign(owned, {silverCount: 1240, gemCount: 85, roseCount: 6, loyaltyTokenCount: 4})
    owned.unlockedEasterEggLogIn = true
    addCommon('avatarItems', 60)
    addCommon('emojis', 25)
    addCommon('profileIcons', 12)
    addCommon('talismans', 9)
    addCommon('roleIcons', 4)
  }
  return owned
}

/** Two of every three things, so that the shop still has something to sell. */
forVeteran((world, {id}) => {
  // Fetches the ordinary starting things first, then adds to them. `belongings` is a constant set
  // further down, so this callback must not run before the module has loaded.
  const owned = belongings(world, id)
  Object.assign(owned, {silverCount: 250_000, gemCount: 40_000, roseCount: 2500, canClaimDarkOwlHat: true})
  owned.unlockedEasterEggLogIn = true
  // Goes through the method, not the assignment above, so that the loyalty clothes up to the new
  // count come along.
  owned.addLoyaltyTokens(120)
  for (const [kind, items] of Object.entries(catalogue(world).items))
    for (const item of items)
      if (!earnedItemIds.has(item.id) && !rankedKeys.has(item.id) && world.chance('veteran', item.id) < 2 / 3)
        owned.add(kind as ItemKind, item.id, 5)
  owned.give({type: 'LOOT_BOX', amount: 11})
})

export const belongings = perPlayer(startingBelongings)
