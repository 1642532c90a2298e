/** What the player owns. Counters and single kinds have queries of their own, so that a spent rose redraws the roses only. */
import {config} from '~/base/config'
import {optimistic} from '~/base/optimistic'
import {select, set, slice, update, type Query} from '~/base/store'
import {catalogueSelectors} from '~/core/state/catalogue'
import {reuseEqual} from '~/base/reuseEqual'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {lookUp, type ById} from '~/core/records/byId'
import {DEFAULT_ROSE_SKIN} from '~/core/records/roses'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import {Inventory} from '~/inventory/records/inventory'

const owned = slice('inventory-owned')
export const KEY_INVENTORY = owned.key<Inventory>('inventory')
/** False until the server has answered: the inventory is missing, stored by the device, or changed here. */
export const KEY_INVENTORY_IS_CURRENT = owned.key('inventory-is-current', false)
export const optimisticInventory = optimistic(owned, KEY_INVENTORY)
const NO_IDS: readonly string[] = []
export const KEY_EMOJI_FAVOURITES = owned.key('emoji-favourites', NO_IDS)

export const inventorySet = owned.on<{inventory: Inventory}>('SET_INVENTORY', (state, {inventory}) =>
  update(set(state, KEY_INVENTORY_IS_CURRENT, true), KEY_INVENTORY, old => reuseEqual(old, inventory)),
)
/** The roses are gone at once. A game server drops a gift without a word, so home fetches the inventory again. */
export const rosesSpent = owned.on<{packageId: string; amount: number}>('ROSES_SPENT', (state, {packageId, amount}) =>
  update(set(state, KEY_INVENTORY_IS_CURRENT, false), KEY_INVENTORY, old =>
    old?.setRosePackageWasUsedAndClone(packageId, amount),
  ),
)
export const storedInventoryShown = owned.sets('SHOW_STORED_INVENTORY', {inventory: KEY_INVENTORY})
export const emojiFavouritesSet = owned.on<{favourites: readonly string[]}>(
  'SET_EMOJI_FAVOURITES',
  (state, {favourites}) => update(state, KEY_EMOJI_FAVOURITES, old => reuseEqual(old, favourites)),
)

const NOTHING = new Inventory()
/** One value of the inventory; before it is loaded the player has nothing. */
const of =
  <K extends keyof Inventory>(name: K): Query<Inventory[K]> =>
  state =>
    (optimisticInventory.shown(state) ?? NOTHING)[name]
const has =
  (name: keyof Inventory): Query<boolean> =>
  state =>
    !!KEY_INVENTORY(state)?.[name]
const idsOf = (name: 'avatarItemIds' | 'ownedBackgroundIds' | 'ownedBodyPaintIds' | 'ownedLoadingScreenIds') =>
  select([of(name)], (ids): ReadonlySet<string> => new Set(ids))
const equipped =
  <T>(
    items: Query<ById<T> | undefined>,
    id: 'equippedBackgroundId' | 'equippedLoadingScreenId',
  ): Query<T | undefined> =>
  state =>
    lookUp(items(state), KEY_PLAYER(state)?.[id])

const inventoryAvatarItemsIdsAsSet = idsOf('avatarItemIds')

export const inventorySelectors = {
  inventory: optimisticInventory.shown,
  silverCount: of('silverCount'),
  gemCount: of('gemCount'),
  roseCount: of('roseCount'),
  inventoryLoyaltyTokenCount: of('loyaltyTokenCount'),

  inventoryAvatarItemsIdsAsSet,
  inventoryOwnedBackgroundIdsAsSet: idsOf('ownedBackgroundIds'),
  inventoryOwnedBodyPaintIdsAsSet: idsOf('ownedBodyPaintIds'),
  inventoryOwnedLoadingScreenIdsAsSet: idsOf('ownedLoadingScreenIds'),
  inventoryOwnedEmojiIdsAsSet: select(
    [of('ownedEmojis')],
    (emojis): ReadonlySet<string> => new Set(emojis.map(emoji => emoji.emojiId)),
  ),
  inventoryOwnedTalismansAsIdTalismanMap: select(
    [of('ownedTalismans')],
    talismans => new Map(talismans.map(talisman => [talisman.talismanId, talisman])),
  ),
  talismansMaxStrength: (() => config.talismans.maxStrength) satisfies Query<number>,
  inventoryOwnedRoleIcons: of('ownedRoleIcons'),
  ownedBadges: select(
    [of('avatarItemIds'), catalogueSelectors.avatarItems],
    (ids, items): readonly AvatarItem[] =>
      ids.map(id => items?.get(id)).filter(item => item?.type === 'BADGE') as AvatarItem[],
  ),
  ownedXpBoosters: of('ownedXpBoosters'),
  activeXpBooster: of('activeXpBooster'),
  equippedRoseSkinOrDefault: (state =>
    lookUp(catalogueSelectors.roseSkins(state), KEY_PLAYER(state)?.equippedRoseSkinId) ??
    DEFAULT_ROSE_SKIN) satisfies Query<typeof DEFAULT_ROSE_SKIN>,
  equippedBackground: equipped(catalogueSelectors.backgrounds, 'equippedBackgroundId'),
  equippedLoadingScreen: equipped(catalogueSelectors.loadingScreens, 'equippedLoadingScreenId'),

  ownsCustomPremium: has('ownsCustomPremium'),
  ownsAutoDoubleXp: has('ownsAutoDoubleXp'),
  ownsDarkMode: has('ownsDarkMode'),
  ownsProfileCustomization: has('ownsProfileCustomization'),
  ownsTalismansPremium: has('ownsTalismansPremium'),
  unlockedEasterEggLogIn: has('unlockedEasterEggLogIn'),
  unlockedEasterEggNotification: has('unlockedEasterEggNotification'),
  unlockedEasterEggWebPlay: has('unlockedEasterEggWebPlay'),
  canClaimDarkOwlHat: has('canClaimDarkOwlHat'),
  serverRestartRewardClaimed: has('serverRestartRewardClaimed'),
  /** Hidden among the achievements; nothing once it is found. */
  achievementEasterEggItem: (state =>
    KEY_INVENTORY(state) && !inventoryAvatarItemsIdsAsSet(state).has(config.avatarItemIds.achievementItem)
      ? lookUp(catalogueSelectors.avatarItems(state), config.avatarItemIds.achievementItem)
      : undefined) satisfies Query<AvatarItem | undefined>,
  /** The second gift is offered to those who own the first. */
  isSecondGiftOfferItem: (state =>
    inventoryAvatarItemsIdsAsSet(state).has(config.avatarItemIds.giftOfferItem1)) satisfies Query<boolean>,
}
