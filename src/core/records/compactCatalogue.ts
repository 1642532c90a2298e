/**
 * The catalogue as it travels and lies on the device: a list of rows for each kind of item, and in a row the
 * values of the kind's columns, in their order. The server writes it with `compactCatalogue`; the app reads one
 * row at a time. A new column goes to the end of its kind, so that rows on the device stay readable.
 */
import {isPlain} from '~/base/record'
import type {PictureFile} from '~/core/records/imageInfo'
import {LootEvent} from '~/core/records/lootEvent'
import {ItemRarity} from '~/core/records/rarity'
import {AvatarItemType, Gender} from '~/inventory/records/avatarItem'

interface Column<T> {
  readonly write: (value: T) => unknown
  readonly read: (cell: any) => T | undefined
}
const same = <T>(): Column<T> => ({write: value => value, read: cell => cell})
const numbered = <T extends string>(
  toNumber: (id: T) => number | undefined,
  toId: (number: number) => T | undefined,
): Column<T> => ({write: toNumber, read: toId})
const words = same<string>()
const count = same<number>()
const yes: Column<boolean> = {write: Number, read: Boolean}
const file: Column<PictureFile> = {
  write: ({fileName, width, height}) => [fileName, width, height],
  read: cell => (Array.isArray(cell) ? {fileName: cell[0], width: cell[1], height: cell[2]} : undefined),
}

const shared = {
  id: words,
  rarity: numbered(ItemRarity.getNumberByRarity, ItemRarity.getRarityByNumber),
  costInSilver: count,
  isPurchasable: yes,
  showInInventory: yes,
  event: numbered(LootEvent.getNumberByEvent, LootEvent.getEventByNumber),
}
const columns = {
  avatarItems: {
    ...shared,
    type: numbered(AvatarItemType.getNumberByType, AvatarItemType.getTypeByNumber),
    storeImage: file,
    avatarSmallImage: file,
    avatarLargeImage: file,
    minLevel: count,
    gender: numbered(Gender.getNumberByGender, Gender.getGenderByNumber),
    costInRoses: count,
    costInGems: count,
  },
  bodyPaints: {
    ...shared,
    name: words,
    storeImage: file,
    bodyImageSmall: file,
    bodyImageLarge: file,
    headImageSmall: file,
    headImageLarge: file,
    mouthImageSmall: file,
    mouthImageLarge: file,
    handImage: file,
  },
  backgrounds: {
    ...shared,
    imageStoreDay: file,
    imageStoreNight: file,
    imageSmallDay: file,
    imageSmallNight: file,
    imageLargeDay: file,
    imageLargeNight: file,
    imageLargeDayWide: file,
    imageLargeNightWide: file,
    backgroundColorDay: words,
    backgroundColorNight: words,
  },
  loadingScreens: {
    ...shared,
    imageLarge: file,
    imageLargeWide: file,
    imageStore: file,
    imageStoreWide: file,
    imagePrimaryColor: words,
    posterUrl: words,
  },
  emojis: {...shared, name: words, costInRoses: count, costInGems: count},
  profileIcons: {...shared, name: words, image: file, costInRoses: count},
  profileIconBorders: {...shared, imageLarge: file, imageSmall: file},
  roleIcons: {
    ...shared,
    roleId: words,
    roleIconImage: file,
    roleIconSmallImage: file,
    unlocksWithLegendaryRoleCard: yes,
    unlocksWithMythicalRoleCard: yes,
  },
  talismans: {...shared, type: words},
  rosePackages: {...shared, type: words, name: words},
  roseSkins: {...shared, name: words},
  xpBoosters: {id: words, boostInPercentage: count, durationInHours: count, costInGems: count, iconName: words},
}
type Columns = typeof columns
export type ItemKind = keyof Columns
type ValueIn<C> = C extends Column<infer T> ? T : never
/** An item as plain data; what it lacks is left out of its row. */
export type PlainItem<K extends ItemKind> = {readonly id: string} & {
  readonly [C in keyof Columns[K]]?: ValueIn<Columns[K][C]> | undefined
}

type Row = readonly unknown[]
export type CompactCatalogue = {readonly [K in ItemKind]?: readonly Row[]} & {
  /** When the catalogue changed last: the server is asked for what came later. */
  readonly lastUpdateTime: number
}

const kinds = Object.keys(columns) as ItemKind[]
const columnsOf = Object.fromEntries(kinds.map(kind => [kind, Object.entries(columns[kind])])) as Record<
  ItemKind,
  [string, Column<any>][]
>
const rowsOf = (catalogue: CompactCatalogue, kind: ItemKind) => catalogue[kind] ?? []
const idOf = (row: Row) => row[0] as string

/** Only what has the form of a catalogue is read as one. */
export const compactCatalogueSent = {
  read: (value: unknown) =>
    isPlain(value) &&
    typeof value.lastUpdateTime === 'number' &&
    kinds.every(
      kind =>
        value[kind] === undefined ||
        (Array.isArray(value[kind]) && value[kind].every(row => Array.isArray(row) && typeof row[0] === 'string')),
    )
      ? (value as unknown as CompactCatalogue)
      : undefined,
}

export function compactCatalogue(
  items: {readonly [K in ItemKind]?: readonly PlainItem<K>[]},
  lastUpdateTime: number,
): CompactCatalogue {
  const toRow = (kind: ItemKind) => (item: object) => {
    const cells = columnsOf[kind].map(([name, column]) => {
      const value = (item as Record<string, unknown>)[name]
      return value === undefined ? null : (column.write(value) ?? null)
    })
    return cells.slice(0, cells.findLastIndex(cell => cell !== null) + 1)
  }
  return {lastUpdateTime, ...Object.fromEntries(kinds.map(kind => [kind, (items[kind] ?? []).map(toRow(kind))]))}
}

/** The rows of a kind by id, and how to read one as plain data. */
export const readKind = (catalogue: CompactCatalogue, kind: ItemKind) => ({
  rows: new Map(rowsOf(catalogue, kind).map(row => [idOf(row), row])),
  read: (row: Row) => {
    const item: Record<string, unknown> = {}
    columnsOf[kind].forEach(([name, column], at) => {
      if (row[at] !== undefined && row[at] !== null) item[name] = column.read(row[at])
    })
    return item
  },
})

export const countItems = (catalogue: CompactCatalogue) =>
  kinds.reduce((sum, kind) => sum + rowsOf(catalogue, kind).length, 0)

/** A changed item takes the place of the old one; new ones follow at the end. */
export function mergeCatalogues(old: CompactCatalogue, changes: CompactCatalogue): CompactCatalogue {
  const merged = kinds.map(kind => [
    kind,
    [...new Map([...rowsOf(old, kind), ...rowsOf(changes, kind)].map(row => [idOf(row), row])).values()],
  ])
  return {...old, ...changes, ...Object.fromEntries(merged)}
}
