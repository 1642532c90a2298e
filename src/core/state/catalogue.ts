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
export const KEY_CATALOGUE = catalogue.key<PurchasableItems>('purchasable-items')
const KEY_META_ITEMS = catalogue.key<MetaItems>('meta-items')
const KEY_ROLES_META_DATA = catalogue.key<RolesMetaData>('roles-meta-data')
const KEY_NEW_ITEM_IDS = catalogue.key<NewItemIds>('new-item-ids')

export const purchasableItemsSet = catalogue.sets('SET_PURCHASABLE_ITEMS', {purchasable: KEY_CATALOGUE})
export const metaItemsSet = catalogue.sets('SET_META_ITEMS', {items: KEY_META_ITEMS})
export const rolesMetaDataSet = catalogue.sets('SET_ROLES_META_DATA', {rolesMetaData: KEY_ROLES_META_DATA})
export const newItemIdsSet = catalogue.sets('SET_NEW_ITEM_IDS', {newItemIds: KEY_NEW_ITEM_IDS})

type Kind = Exclude<keyof PurchasableItems, 'totalItemsCount'>
type ItemOf<K extends Kind> = PurchasableItems[K] extends ItemsById<infer T> ? T : never
/** Absent until the catalogue is loaded. */
const kind =
  <K extends Kind>(name: K): Query<PurchasableItems[K] | undefined> =>
  state =>
    KEY_CATALOGUE(state)?.[name]
const NOTHING: readonly never[] = []
/** In the catalogue's order. */
const all =
  <K extends Kind>(name: K): Query<readonly ItemOf<K>[]> =>
  state =>
    (KEY_CATALOGUE(state)?.[name].all ?? NOTHING) as readonly ItemOf<K>[]

const avatarItems = kind('avatarItems')
const item =
  (id: string): Query<ItemOf<'avatarItems'> | undefined> =>
  state =>
    id ? avatarItems(state)?.get(id) : undefined

export const catalogueSelectors = {
  avatarItems,
  backgrounds: kind('backgrounds'),
  bodyPaints: kind('bodyPaints'),
  loadingScreens: kind('loadingScreens'),
  profileIcons: kind('profileIcons'),
  profileIconBorders: kind('profileIconBorders'),
  rosePackages: kind('rosePackages'),
  roseSkins: kind('roseSkins'),
  talismans: kind('talismans'),
  emojis: kind('emojis'),
  xpBoosters: kind('xpBoosters'),
  roleIconsAsMap: kind('roleIcons'),

  avatarItemsAsArray: all('avatarItems'),
  emojisAsArray: all('emojis'),
  rosePackagesAsArray: all('rosePackages'),
  talismansAsArray: all('talismans'),
  roleIconsAsArray: all('roleIcons'),

  /** The events that the items belong to. */
  avatarItemEvents: select([all('avatarItems')], items =>
    [...new Set(items.map(({event}) => event))].filter(event => event !== undefined),
  ),
  defaultGraveStone: item(config.avatarItemIds.defaultGravestone),
  newItemIds: KEY_NEW_ITEM_IDS,
  newAvatarItemIds: (state => KEY_NEW_ITEM_IDS(state)?.newAvatarItemIds ?? NOTHING) satisfies Query<readonly string[]>,
  metaItems: KEY_META_ITEMS,
  rolesMetaData: KEY_ROLES_META_DATA,
}
