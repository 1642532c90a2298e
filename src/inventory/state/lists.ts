/** What each list of the inventory shows, filtered and ordered as the player has set it. */
import {select, selectFor, type Query} from '~/base/store'
import type {ItemKind} from '~/core/records/compactCatalogue'
import type {NewItemIds} from '~/core/records/newItemIds'
import type {Purchasable} from '~/core/records/purchasable'
import {ItemRarity} from '~/core/records/rarity'
import {
  allRoleIcons,
  allTalismans,
  backgroundsById,
  bodyPaintsById,
  emojisById,
  KEY_NEW_ITEM_IDS,
  loadingScreensById,
  profileIconBordersById,
  profileIconsById,
  roseSkinsById,
  xpBoostersById,
} from '~/core/state/catalogue'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import type {WornType} from '~/inventory/records/slots'
import {
  KEY_FAVORITE_ITEM_IDS,
  KEY_FAVORITE_ITEM_MODE,
  KEY_HIDDEN_ITEM_IDS,
  KEY_HIDE_ITEM_MODE,
  KEY_RECEIVED_ITEM_IDS,
  KEY_SHOW_NEW_ONLY,
  KEY_SHOW_ONLY_EQUIPPED,
  KEY_TAG_FILTER_ITEM_IDS,
} from '~/inventory/state/dressing'
import {
  ownedAvatarItemIds,
  ownedBackgroundIds,
  ownedBodyPaintIds,
  ownedEmojiIds,
  ownedLoadingScreenIds,
  ownedTalismansById,
  ownInventory,
} from '~/inventory/state/inventory'
import {offeredAvatarItems} from '~/inventory/state/offeredItems'
import {equippedTalismans} from '~/inventory/state/outfit'
import {equippedRoleIconIds, ownedRoleIconIds} from '~/inventory/state/roleIcons'
import {itemSources} from '~/inventory/state/sources'
import {catalogue as roleCatalogue, roleIdOf, type RoleConstant} from '~/roles/records/catalogue'
import {setting} from '~/settings/state'

/**
 * Builds the lists of the inventory from the catalogue, what the player owns and the player's
 * settings. Avatar items start from those the inventory offers, while kinds such as backgrounds
 * and emojis share one builder that starts from their catalogue. In both cases filtering comes
 * first, then a reversal if rare items are to lead, and newly received items move to the front at
 * the end. Talismans and role icons follow rules of their own.
 */
type Ids = ReadonlySet<string>
/**
 * `new Set(undefined)` is an empty set, so a list that is absent reads as one without ids.
 */
const asSet = (ids: Query<readonly string[] | undefined>) => select([ids], (list): Ids => new Set(list))

export const hiddenItemIdsAsSet = asSet(KEY_HIDDEN_ITEM_IDS)
export const favoriteItemIdsAsSet = asSet(KEY_FAVORITE_ITEM_IDS)
/**
 * Takes the keys that begin with `new` and end in `Ids`, so a misspelt list name fails to compile.
 */
type NewList = Extract<keyof NewItemIds, `new${string}Ids`>
/** New in the village, or new to the player. */
export const newIdsAsSet = selectFor((list: NewList) =>
  select(
    [state => KEY_NEW_ITEM_IDS(state)?.[list], KEY_RECEIVED_ITEM_IDS],
    (ids = [], received): Ids => new Set([...ids, ...received]),
  ),
)
/** Puts newly received items before all others. */
function receivedFirst<T extends {readonly id: string}>(items: readonly T[], received: readonly string[]) {
  // Both halves keep their order, so earlier sorting survives: from a, b, c with c received comes
  // c, a, b. With nothing received the same array is handed back, not a copy.
  if (!received.length) return items
  return [...items.filter(({id}) => received.includes(id)), ...items.filter(({id}) => !received.includes(id))]
}

/**
 * Takes the place of a setting for kinds that are not worn, so that the select below has the same
 * five inputs either way.
 */
const never = () => false

/** "New only" narrows every kind; "owned only" and "not owned only" those that are worn, where they can be switched off. */
const passesFilters = (owned: Query<Ids>, newList: NewList, isWorn: boolean) =>
  select(
    [
      owned,
      newIdsAsSet(newList),
      KEY_SHOW_NEW_ONLY,
      isWorn ? setting('inventoryShowOnlyOwnedItems') : never,
      isWorn ? setting('inventoryShowOnlyUnownedItems') : never,
    ],
    (ownedIds, newIds, newOnly, ownedOnly, unownedOnly) => (id: string) => {
      // Tested before ownership, so it narrows owned and missing items alike.
      if (newOnly && !newIds.has(id)) return false
      // An owned item fails only under "not owned only", a missing one only under "owned only".
      // With both switched on nothing passes.
      return ownedIds.has(id) ? !unownedOnly : !ownedOnly
    },
  )

/**
 * Yields a test and not a list, so that `visibleAvatarItems` can apply the same rules to whichever
 * type it is asked for.
 */
const passesAvatarItemFilters = select(
  [
    passesFilters(ownedAvatarItemIds, 'newAvatarItemIds', true),
    KEY_TAG_FILTER_ITEM_IDS,
    hiddenItemIdsAsSet,
    KEY_HIDE_ITEM_MODE,
    setting('inventoryShowHiddenOnly'),
  ],
  (passes, taggedIds, hidden, isHiding, hiddenOnly) => {
    // Without a tag filter this stays undefined and holds nothing back. An empty list of ids is
    // different: it becomes an empty set and lets no item through. The set is made outside the
    // returned test, so it is not rebuilt for each item.
    const tagged = taggedIds && new Set(taggedIds)
    return (id: string) => {
      if (!passes(id) || (tagged && !tagged.has(id))) return false
      // "Hidden only" wins over hide mode. In hide mode hidden items appear among the others;
      // otherwise they are left out.
      return hiddenOnly ? hidden.has(id) : isHiding || !hidden.has(id)
    }
  },
)

/** Absent while favourites are being marked: the cells must not move under the finger. */
export const favoritesFirst: Query<Ids | undefined> = state =>
  setting('inventoryFavoriteFirst')(state) && !KEY_FAVORITE_ITEM_MODE(state) ? favoriteItemIdsAsSet(state) : undefined

export const visibleAvatarItems = selectFor((type: WornType) =>
  select(
    [offeredAvatarItems, passesAvatarItemFilters, setting('inventoryRareFirst'), favoritesFirst, KEY_RECEIVED_ITEM_IDS],
    (offered, passes, rareFirst, favorites, received): readonly AvatarItem[] => {
      // Filtering makes a new array, so the reversal that follows cannot disturb the shared list
      // of offered items.
      const items = offered.filter(item => item.type === type && passes(item.id))
      // Has to come before the favourites are pulled out, or the reversal would send them to the
      // end.
      if (rareFirst) items.reverse()
      const ordered = favorites?.size
        ? [...items.filter(({id}) => favorites.has(id)), ...items.filter(({id}) => !favorites.has(id))]
        : items
      // Comes last, so a received item stands even before the favourites.
      return receivedFirst(ordered, received)
    },
  ),
)

/** What the player owns of a kind, what an offer holds and, with `isSold`, what the inventory sells itself. */
function visibleItems<T extends Purchasable>(
  kind: ItemKind,
  catalogue: Query<{readonly all: readonly T[]} | undefined>,
  owned: Query<Ids>,
  newList: NewList,
  {isSold = false} = {},
) {
  // Of the kinds built here only body paints count as worn, so the two ownership settings leave
  // backgrounds, emojis and the others alone.
  return select(
    [
      catalogue,
      owned,
      itemSources,
      passesFilters(owned, newList, kind === 'bodyPaints'),
      setting('inventoryRareFirst'),
      KEY_RECEIVED_ITEM_IDS,
    ],
    (items, ownedIds, sources, passes, rareFirst, received): readonly T[] => {
      // Owning the item or having a source for it is enough for any kind. The catalogue's two
      // flags matter only with `isSold`, and then both must be set.
      const isOffered = ({id, showInInventory, isPurchasable}: T) =>
        ownedIds.has(id) || sources.has(kind, id) || (isSold && showInInventory && isPurchasable)
      const visible = items?.all.filter(item => isOffered(item) && passes(item.id)) ?? []
      // `visible` is a copy made by the filter, so reversing it in place leaves the catalogue's
      // own `all` in order.
      return receivedFirst(rareFirst ? visible.reverse() : visible, received)
    },
  )
}

export const ownedProfileIconIds = select(
  [ownInventory],
  (owned): Ids => new Set(owned?.ownedProfileIcons.map(icon => icon.profileIconId)),
)
export const ownedProfileIconBorderIds = asSet(state => ownInventory(state)?.ownedProfileIconBorderIds)
export const ownedRoseSkinIds = select(
  [ownInventory],
  (owned): Ids => new Set(owned?.ownedRoseSkins.map(skin => skin.roseSkinId)),
)

export const visibleBodyPaintsAsArray = visibleItems('bodyPaints', bodyPaintsById, ownedBodyPaintIds, 'newBodyPaintIds')
export const visibleBackgroundsAsArray = visibleItems(
  'backgrounds',
  backgroundsById,
  ownedBackgroundIds,
  'newBackgroundIds',
)
export const visibleLoadingScreensAsArray = visibleItems(
  'loadingScreens',
  loadingScreensById,
  ownedLoadingScreenIds,
  'newLoadingScreenIds',
)
export const visibleEmojisAsArray = visibleItems('emojis', emojisById, ownedEmojiIds, 'newEmojiIds', {
  isSold: true,
})
export const visibleProfileIconsAsArray = visibleItems(
  'profileIcons',
  profileIconsById,
  ownedProfileIconIds,
  'newProfileIconIds',
  {isSold: true},
)
export const visibleProfileIconBorderAsArray = visibleItems(
  'profileIconBorders',
  profileIconBordersById,
  ownedProfileIconBorderIds,
  'newProfileIconBorderIds',
)
export const visibleRoseSkinsAsArray = visibleItems('roseSkins', roseSkinsById, ownedRoseSkinIds, 'newRoseSkinIds')
/**
 * Boosters pass through none of the filters and are not reordered; the list is empty until the
 * catalogue is there.
 */
export const visibleXpBoostersAsArray = select([xpBoostersById], boosters => boosters?.all ?? [])

/**
 * "Only equipped" takes the equipped list as it is, without asking `showInInventory`. Otherwise an
 * owned talisman is shown even if the catalogue does not show it to others.
 */
export const talismansToShow = select(
  [allTalismans, ownedTalismansById, equippedTalismans, KEY_SHOW_ONLY_EQUIPPED],
  (talismans, owned, equipped, onlyEquipped) =>
    onlyEquipped ? equipped : talismans.filter(({id, showInInventory}) => showInInventory || owned.has(id)),
)

/**
 * Maps a role's id to its position among the keys of the role catalogue, from 0, so reordering
 * that catalogue can reorder the icons here.
 */
const roleOrder = new Map(
  (Object.keys(roleCatalogue) as RoleConstant[]).map((role, position) => [roleIdOf(role) as string, position]),
)
/**
 * A role that the map lacks gets its size, one past the last position: with roles at 0, 1 and 2 it
 * gets 3 and comes after them.
 */
const positionOf = ({role}: RoleIcon) => roleOrder.get(role?.id ?? '') ?? roleOrder.size
const rarityOf = ({rarity}: RoleIcon) => ItemRarity.getNumberByRarity(rarity)
const fileOf = ({roleIconImage}: RoleIcon) => roleIconImage?.fileName ?? ''

const offeredRoleIcons = select(
  [allRoleIcons, ownedRoleIconIds, itemSources, newIdsAsSet('newRoleIconIds'), KEY_SHOW_NEW_ONLY],
  (icons, owned, sources, newIds, newOnly) =>
    icons.filter(({id}) => (newOnly ? newIds.has(id) : owned.has(id) || sources.has('roleIcons', id))),
)
export const visibleRoleIconsForInventoryList = select(
  [
    offeredRoleIcons,
    equippedRoleIconIds,
    KEY_SHOW_ONLY_EQUIPPED,
    setting('inventorySortRoleIconsByEquipped'),
    setting('inventorySortRoleIconsByRarity'),
  ],
  (icons, equipped, onlyEquipped, byEquipped, byRarity): readonly RoleIcon[] => {
    // Sorting by equipped wins when both settings are on. With neither, each icon ranks 0 and the
    // order of the roles decides.
    const rank = (icon: RoleIcon) => {
      if (byEquipped) return Number(equipped.has(icon.id))
      return byRarity ? rarityOf(icon) : 0
    }
    // The sort works on the filter's copy. Equal ranks are settled by role, then by the higher
    // rarity number, then by file name from the end of the alphabet.
    return icons
      .filter(({id}) => !onlyEquipped || equipped.has(id))
      .sort(
        (a, b) =>
          rank(b) - rank(a) ||
          positionOf(a) - positionOf(b) ||
          rarityOf(b) - rarityOf(a) ||
          fileOf(b).localeCompare(fileOf(a)),
      )
  },
)
