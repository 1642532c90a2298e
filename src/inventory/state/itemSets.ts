/** The outfits that exist as sets, drawn by the server with the player's body paint. */
import {select, slice, update, type Query} from '~/base/store'
import {ownGender} from '~/core/state/ownPlayer'
import {ItemRarity} from '~/core/records/rarity'
import type {EquippedItems} from '~/inventory/records/avatar'
import type {Gender} from '~/inventory/records/avatarItem'
import {randomItemsFilterIds} from '~/inventory/records/specialIds'
import {
  KEY_HIDE_ITEM_MODE,
  KEY_PREVIEW_MODE,
  KEY_RANDOM_ITEMS_EXCLUDED_TYPES,
  KEY_RANDOM_ITEMS_FILTER_PREVIEW,
} from '~/inventory/state/dressing'
import {favoritesFirst, hiddenItemIdsAsSet} from '~/inventory/state/lists'
import {setting} from '~/settings/state'
import type {AvatarItemsSetWithRenderedAvatarImages} from '~/shop/records/itemSets'

/**
 * Holds the loaded item sets with the gender chosen for each, and works out which sets are shown,
 * in what order and with which drawing. Since sets have no id, a key made of their item ids stands
 * for them among the chosen genders. A chosen gender wins over the player's own and then picks the
 * outfit. A set counts as hidden or favourite only if each of its items does.
 */
export type ItemSet = AvatarItemsSetWithRenderedAvatarImages
/** Sets have no id. */
export const itemSetKey = (set: ItemSet) => set.avatarItemIds.join()

const sets = slice('item-sets')
export const KEY_ITEM_SETS = sets.key<readonly ItemSet[]>('sets')
/** What the list was loaded for. */
export const KEY_ITEM_SETS_CACHE_SETTINGS = sets.key<{
  readonly bodyPaintId: string
  readonly ownedAvatarItemsCount: number
}>('cache-settings')
export const itemSetsSet = sets.sets('SET_ITEM_SETS', {
  itemSets: KEY_ITEM_SETS,
  cacheSettings: KEY_ITEM_SETS_CACHE_SETTINGS,
})

/**
 * An item that belongs to two sets appears twice. Before loading the list is empty.
 */
export const itemSetsItems = select([KEY_ITEM_SETS], (all = []) => all.flatMap(({avatarItemIds}) => avatarItemIds))

/**
 * Keyed by `itemSetKey`: items a and b give "a,b", so the same items in another order make another
 * key.
 */
const KEY_CHOSEN_GENDERS = sets.key<Readonly<Record<string, Gender>>>('chosen-genders', {})
export const itemSetGenderChosen = sets.on<{set: ItemSet; gender: Gender}>(
  'SET_ITEM_SET_GENDER',
  (state, {set, gender}) => update(state, KEY_CHOSEN_GENDERS, chosen => ({...chosen, [itemSetKey(set)]: gender})),
)
export const genderOfSet =
  (set: ItemSet): Query<string | undefined> =>
  state =>
    KEY_CHOSEN_GENDERS(state)[itemSetKey(set)] ?? ownGender(state)
/**
 * Only FEMALE asks for the female drawing first. Any other gender, or none, tries neutral, then
 * male, then female; a set without a female drawing takes the same way.
 */
export const outfitOfSet =
  (set: ItemSet): Query<EquippedItems | undefined> =>
  state =>
    (genderOfSet(set)(state) === 'FEMALE' ? set.avatarFemale : undefined) ??
    set.avatarNeutral ??
    set.avatarMale ??
    set.avatarFemale

const rarityOf = ({rarity}: ItemSet) => ItemRarity.getNumberByRarity(rarity)
/**
 * Without a set of ids this is false for a set that has items, so the favourites then do not
 * affect their order.
 */
const isAmong = (set: ItemSet, ids: ReadonlySet<string> | undefined) => set.avatarItemIds.every(id => ids?.has(id))

/** Any set can be tried on; only a complete one can be worn. */
export const visibleItemSets = select(
  [
    KEY_ITEM_SETS,
    KEY_PREVIEW_MODE,
    hiddenItemIdsAsSet,
    KEY_HIDE_ITEM_MODE,
    setting('inventoryShowHiddenOnly'),
    setting('inventoryRareFirst'),
    favoritesFirst,
  ],
  (all = [], isPreview, hidden, isHiding, hiddenOnly, rareFirst, favorites): readonly ItemSet[] =>
    all
      .filter(set => isPreview || set.fullyOwned)
      .filter(set => (hiddenOnly ? isAmong(set, hidden) : isHiding || !isAmong(set, hidden)))
      .sort(
        (a, b) =>
          Number(isAmong(b, favorites)) - Number(isAmong(a, favorites)) ||
          (rarityOf(a) - rarityOf(b)) * (rareFirst ? -1 : 1),
      ),
)

/**
 * Outside the preview only excluded types can make this true; the ownership choice is ignored
 * there.
 */
export const randomFilterIsActive: Query<boolean> = state =>
  KEY_RANDOM_ITEMS_EXCLUDED_TYPES(state).length > 0 ||
  (KEY_PREVIEW_MODE(state) && KEY_RANDOM_ITEMS_FILTER_PREVIEW(state) !== randomItemsFilterIds.OWNED)
