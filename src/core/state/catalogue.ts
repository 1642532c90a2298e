/**
 * The catalogue of items and roles. An item becomes a record when it is asked for: look single ones up with `get`, and
 * read the `...AsArray` queries only where all items of a kind are shown.
 */
import {config} from '~/base/config'
import {select, slice, type Query} from '~/base/store'
import type {ItemsById, PurchasableItems} from '~/core/records/catalogue'
import type {MetaItems} from '~/core/records/metaItems'
import type {NewItemIds} from '~/core/records/newItemIds'
import type {RolesMetaData} from '~/roles/records/rolesMetaData'

const catalogue = slice('catalogue')
/**
 * The keys have no initial value, so each of them reads as undefined until its action has been
 * dispatched. Queries on them have to allow for that.
 */
export const KEY_CATALOGUE = catalogue.key<PurchasableItems>('purchasable-items')
export const KEY_META_ITEMS = catalogue.key<MetaItems>('meta-items')
export const KEY_ROLES_META_DATA = catalogue.key<RolesMetaData>('roles-meta-data')
export const KEY_NEW_ITEM_IDS = catalogue.key<NewItemIds>('new-item-ids')

/**
 * The names on the left are the fields of the action, those on the right the keys they are stored
 * under: `purchasableItemsSet({purchasable})` replaces the whole catalogue.
 */
export const purchasableItemsSet = catalogue.sets('SET_PURCHASABLE_ITEMS', {purchasable: KEY_CATALOGUE})
export const metaItemsSet = catalogue.sets('SET_META_ITEMS', {items: KEY_META_ITEMS})
export const rolesMetaDataSet = catalogue.sets('SET_ROLES_META_DATA', {rolesMetaData: KEY_ROLES_META_DATA})
export const newItemIdsSet = catalogue.sets('SET_NEW_ITEM_IDS', {newItemIds: KEY_NEW_ITEM_IDS})

/**
 * The total is left out because it is no collection: `kind` and `all` need something with items to
 * look up or list.
 */
type Kind = Exclude<keyof PurchasableItems, 'totalItemsCount'>
/**
 * Takes the item type out of the collection, so that `all('talismans')` is typed as a list of
 * talismans without naming the type again.
 */
type ItemOf<K extends Kind> = PurchasableItems[K] extends ItemsById<infer T> ? T : never
/** Absent until the catalogue is loaded. */
const kind =
  <K extends Kind>(name: K): Query<PurchasableItems[K] | undefined> =>
  state =>
    KEY_CATALOGUE(state)?.[name]
/**
 * One shared list, so that a query gives the identical value on every read before the catalogue is
 * loaded. A new `[]` each time would look like a change to whoever compares by identity.
 */
const NOTHING: readonly never[] = []
/** In the catalogue's order. */
const all =
  <K extends Kind>(name: K): Query<readonly ItemOf<K>[]> =>
  state =>
    (KEY_CATALOGUE(state)?.[name].all ?? NOTHING) as readonly ItemOf<K>[]

export const avatarItemsById = kind('avatarItems')
/**
 * An empty id gives undefined without a lookup, and so does any id while the catalogue is absent.
 */
const item =
  (id: string): Query<ItemOf<'avatarItems'> | undefined> =>
  state =>
    id ? avatarItemsById(state)?.get(id) : undefined

/**
 * These give the collection itself, not an item: callers go on with `?.get(id)`, since it is
 * undefined before loading.
 */
export const backgroundsById = kind('backgrounds')
export const bodyPaintsById = kind('bodyPaints')
export const loadingScreensById = kind('loadingScreens')
export const profileIconsById = kind('profileIcons')
export const profileIconBordersById = kind('profileIconBorders')
export const rosePackagesById = kind('rosePackages')
export const roseSkinsById = kind('roseSkins')
export const talismansById = kind('talismans')
export const emojisById = kind('emojis')
export const xpBoostersById = kind('xpBoosters')
export const roleIconsById = kind('roleIcons')

/**
 * Body paints, emojis and XP boosters have only the lookup by id above, no list here.
 */
export const allAvatarItems = all('avatarItems')
export const allBackgrounds = all('backgrounds')
export const allLoadingScreens = all('loadingScreens')
export const allProfileIcons = all('profileIcons')
export const allProfileIconBorders = all('profileIconBorders')
export const allRosePackages = all('rosePackages')
export const allRoseSkins = all('roseSkins')
export const allTalismans = all('talismans')
export const allRoleIcons = all('roleIcons')

/** The events that the items belong to. */
export const avatarItemEvents = select([all('avatarItems')], items =>
  [...new Set(items.map(({event}) => event))].filter(event => event !== undefined),
)
/**
 * The id is read from the config once, when the module loads, but the item is looked up on each
 * read, so it appears as soon as the catalogue does.
 */
export const defaultGraveStone = item(config.avatarItemIds.defaultGravestone)
