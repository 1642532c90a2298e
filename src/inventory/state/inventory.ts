/** What the player owns. Counters and single kinds have queries of their own, so that a spent rose redraws the roses only. */
import {config} from '~/base/config'
import {optimistic} from '~/base/optimistic'
import {select, set, slice, update, type Query} from '~/base/store'
import {avatarItemsById, backgroundsById, loadingScreensById, roseSkinsById} from '~/core/state/catalogue'
import {reuseEqual} from '~/base/reuseEqual'
import {KEY_PLAYER, optimisticPlayer} from '~/core/state/ownPlayer'
import {lookUp, type ById} from '~/core/records/byId'
import {DEFAULT_ROSE_SKIN} from '~/core/records/roses'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import {Inventory} from '~/inventory/records/inventory'

/**
 * Keeps the player's inventory and favourite emojis in the store and derives the queries that read
 * them. Events here replace or adjust the stored inventory; a full one from SET_INVENTORY marks it
 * current, while spent roses and INVENTORY_OUTDATED mark it stale. Counts and lists are read
 * through the optimistic layer, with an empty inventory in its place before loading, whereas the
 * yes-or-no flags read the stored inventory directly.
 */
const owned = slice('inventory-owned')
export const KEY_INVENTORY = owned.key<Inventory>('inventory')
/** False until the server has answered: the inventory is missing, stored by the device, or changed since. */
export const KEY_INVENTORY_IS_CURRENT = owned.key('inventory-is-current', false)
export const optimisticInventory = optimistic(owned, KEY_INVENTORY)
const NO_IDS: readonly string[] = []
const KEY_EMOJI_FAVOURITES = owned.key('emoji-favourites', NO_IDS)
export const optimisticFavourites = optimistic(owned, KEY_EMOJI_FAVOURITES)

/**
 * The inner call sets the flag and hands its state on to the update, so both keys change in a
 * single event.
 */
export const inventorySet = owned.on<{inventory: Inventory}>('SET_INVENTORY', (state, {inventory}) =>
  update(set(state, KEY_INVENTORY_IS_CURRENT, true), KEY_INVENTORY, old => reuseEqual(old, inventory)),
)
/** The roses are gone at once. A game server drops a gift without a word, so home fetches the inventory again. */
export const rosesSpent = owned.on<{packageId: string; amount: number}>('ROSES_SPENT', (state, {packageId, amount}) =>
  update(set(state, KEY_INVENTORY_IS_CURRENT, false), KEY_INVENTORY, old => old?.withRosesUsed(packageId, amount)),
)
/** For a payment whose answer holds what was bought only. */
export const moneySpent = owned.on<{name: 'silverCount' | 'gemCount' | 'roseCount'; price: number}>(
  'MONEY_SPENT',
  (state, {name, price}) => update(state, KEY_INVENTORY, old => old?.copy({[name]: old[name] - price})),
)
/**
 * The old inventory stays in place and can still be shown until SET_INVENTORY brings the next one.
 */
export const inventoryOutdated = owned.on('INVENTORY_OUTDATED', state => set(state, KEY_INVENTORY_IS_CURRENT, false))
/**
 * Writes the inventory only. The flag for being current is left as it was, so at the start it
 * stays false until SET_INVENTORY.
 */
export const storedInventoryShown = owned.sets('SHOW_STORED_INVENTORY', {inventory: KEY_INVENTORY})
export const emojiFavouritesSet = owned.on<{favourites: readonly string[]}>(
  'SET_EMOJI_FAVOURITES',
  (state, {favourites}) => update(state, KEY_EMOJI_FAVOURITES, old => reuseEqual(old, favourites)),
)

/**
 * Built once here and not inside `of`, so that reads before loading go to the same object.
 */
const NOTHING = new Inventory()
/** One value of the inventory; before it is loaded the player has nothing. */
const of =
  <K extends keyof Inventory>(name: K): Query<Inventory[K]> =>
  state =>
    (optimisticInventory.shown(state) ?? NOTHING)[name]
/**
 * Reads the stored inventory, not the optimistic one that `of` uses, and turns what it finds into
 * a boolean. A flag is therefore false until the inventory is loaded.
 */
const has =
  (name: keyof Inventory): Query<boolean> =>
  state =>
    !!KEY_INVENTORY(state)?.[name]
/**
 * A set folds duplicates, so its size can be smaller than the length of the list.
 */
const idsOf = (name: 'avatarItemIds' | 'ownedBackgroundIds' | 'ownedBodyPaintIds' | 'ownedLoadingScreenIds') =>
  select([of(name)], (ids): ReadonlySet<string> => new Set(ids))
/**
 * Joins two sources: the id comes from the player, the item from the given catalogue. Either can
 * be missing, so callers must expect undefined; `activeLoadingScreen`, for one, ends in a default.
 */
const equipped =
  <T>(
    items: Query<ById<T> | undefined>,
    id: 'equippedBackgroundId' | 'equippedLoadingScreenId',
  ): Query<T | undefined> =>
  state =>
    lookUp(items(state), KEY_PLAYER(state)?.[id])

export const ownInventory = optimisticInventory.shown
export const ownedGold = of('silverCount')
export const ownedGems = of('gemCount')
export const ownedRoses = of('roseCount')
export const ownedLoyaltyTokens = of('loyaltyTokenCount')

export const ownedAvatarItemIds = idsOf('avatarItemIds')
export const ownedBackgroundIds = idsOf('ownedBackgroundIds')
export const ownedBodyPaintIds = idsOf('ownedBodyPaintIds')
export const ownedLoadingScreenIds = idsOf('ownedLoadingScreenIds')
/**
 * Owned emojis are records that carry an `emojiId`, so `idsOf`, which takes plain lists of ids,
 * does not fit here.
 */
export const ownedEmojiIds = select(
  [of('ownedEmojis')],
  (emojis): ReadonlySet<string> => new Set(emojis.map(emoji => emoji.emojiId)),
)
/**
 * Keyed by the id that catalogue talismans carry, so that both can be matched. Of two records with
 * the same id the last would win.
 */
export const ownedTalismansById = select(
  [of('ownedTalismans')],
  talismans => new Map(talismans.map(talisman => [talisman.talismanId, talisman])),
)
export const ownedRoleIcons = of('ownedRoleIcons')
/**
 * Badges are avatar items told apart by their type alone. An id that the catalogue lacks gives
 * undefined, fails the type test and drops out, which is what makes the cast hold.
 */
export const ownedBadges = select(
  [of('avatarItemIds'), avatarItemsById],
  (ids, items): readonly AvatarItem[] =>
    ids.map(id => items?.get(id)).filter(item => item?.type === 'BADGE') as AvatarItem[],
)
export const runningXpBooster = of('activeXpBooster')
/**
 * Unlike the background and the loading screen below, this reads the optimistic player. When the
 * lookup finds nothing the default skin steps in, so callers need no check.
 */
export const equippedRoseSkin: Query<typeof DEFAULT_ROSE_SKIN> = state =>
  lookUp(roseSkinsById(state), optimisticPlayer.shown(state)?.equippedRoseSkinId) ?? DEFAULT_ROSE_SKIN
export const equippedBackground = equipped(backgroundsById, 'equippedBackgroundId')
export const equippedLoadingScreen = equipped(loadingScreensById, 'equippedLoadingScreenId')

export const ownsCustomPremium = has('ownsCustomPremium')
export const ownsAutoDoubleXp = has('ownsAutoDoubleXp')
export const ownsDarkMode = has('ownsDarkMode')
export const ownsProfileCustomization = has('ownsProfileCustomization')
export const ownsTalismansPremium = has('ownsTalismansPremium')
export const unlockedEasterEggLogIn = has('unlockedEasterEggLogIn')
export const unlockedEasterEggNotification = has('unlockedEasterEggNotification')
export const unlockedEasterEggWebPlay = has('unlockedEasterEggWebPlay')
export const canClaimDarkOwlHat = has('canClaimDarkOwlHat')
export const serverRestartRewardClaimed = has('serverRestartRewardClaimed')
/** Hidden among the achievements; nothing once it is found. */
export const achievementEasterEggItem: Query<AvatarItem | undefined> = state =>
  KEY_INVENTORY(state) && !ownedAvatarItemIds(state).has(config.avatarItemIds.achievementItem)
    ? lookUp(avatarItemsById(state), config.avatarItemIds.achievementItem)
    : undefined
/** The second gift is offered to those who own the first. */
export const ownsFirstGiftOffer: Query<boolean> = state =>
  ownedAvatarItemIds(state).has(config.avatarItemIds.giftOfferItem1)
