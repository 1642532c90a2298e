/** The columns of the members' table: what each is called, shows, sorts by and has to load. */
import {select, type Operation} from '~/base/store'
import {dateText, labelled, numberText, timeAgo} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import type {Attempt} from '~/clans/operations/ownClan'
import {getClanQuestHistory} from '~/clans/operations/quests'
import {
  getDonatedAll,
  getDonatedDays30,
  getDonatedDays365,
  getDonatedDays7,
  getXpDays30,
  getXpDays7,
} from '~/clans/operations/treasury'
import {
  FILTER_DONATED_ALL,
  FILTER_DONATED_DAYS_30,
  FILTER_DONATED_DAYS_365,
  FILTER_DONATED_DAYS_7,
  FILTER_FLAIR,
  FILTER_JOINED,
  FILTER_LEVEL,
  FILTER_ONLINE,
  FILTER_QUEST,
  FILTER_QUEST_COUNT,
  FILTER_QUEST_HERO_POINTS,
  FILTER_XP,
  FILTER_XP_DAYS_30,
  FILTER_XP_DAYS_7,
  type ColumnKey,
  type SortKey,
} from '~/clans/records/memberDetails'
import {type MemberDetailsRow, KEY_MEMBER_DETAILS_SETTINGS} from '~/clans/state/memberDetails'
import {HERO_POINTS} from '~/clans/state/quests'
import {featureFlag} from '~/settings/featureFlags/state'
import {HIDDEN} from '~/profile/records/entries'

/**
 * One sortable cell. Header and rows both read it, so width and sort key are given in a single
 * place.
 */
export interface Cell {
  readonly sortKey: SortKey
  /** The least; a wide table shares out the rest in proportion. */
  readonly width: number
  /** For the columns that have a cell for each currency. */
  readonly currency?: 'gold' | 'gems'
  /**
   * Puts the value and its header at the start of the cell; others are centred.
   */
  readonly isText?: boolean
  /** A boolean is shown as a tick or a cross. */
  value(row: MemberDetailsRow): string | boolean
}
export interface Column {
  /**
   * Also the key under which the settings' `filter` turns the column on.
   */
  readonly key: ColumnKey
  /**
   * A function, so the text is looked up when the column is drawn and not when this module is
   * evaluated.
   */
  label(): string
  readonly cells: readonly Cell[]
  /**
   * A column without it adds no request.
   */
  readonly load?: () => Attempt
  /**
   * The explanation in ColumnInfo, which passes over columns that have none.
   */
  info?(): string
}

/**
 * Shared by the quest counts and the hero points. loadFigures recognises duplicates by the
 * identity of the function, so a separate arrow function in each column would start the same load
 * twice.
 */
const loadQuestHistory = () => getClanQuestHistory(true)

/**
 * `field` is both the property shown and the sort key, so the column is always ordered by the
 * figure it displays.
 */
function xpColumn(key: ColumnKey, period: TextKey, field: 'xp' | 'xpDays7' | 'xpDays30', load?: () => Attempt): Column {
  const cell: Cell = {sortKey: field, width: 108, value: row => numberText(row[field])}
  return {key, label: () => labelled(strings.custom_games_xp_short, strings[period]), cells: [cell], load}
}

/**
 * The span builds the names: with `Days7` the cells sort by goldDays7 and gemsDays7, and read
 * `gold` and `gems` from row.donatedDays7.
 */
function donatedColumn(
  key: ColumnKey,
  period: TextKey,
  span: 'Days7' | 'Days30' | 'Days365' | 'All',
  load: () => Attempt,
): Column {
  // `as const` keeps the currencies as literal types. As plain strings they would not fit
  // `currency`, nor build a valid SortKey.
  const cells = (['gold', 'gems'] as const).map((currency): Cell => ({
    sortKey: `${currency}${span}`,
    width: 72,
    currency,
    value: row => numberText(row[`donated${span}`][currency]),
  }))
  return {key, label: () => labelled(strings.common_donated, strings[period]), cells, load}
}

/** Stands before the columns, and cannot be hidden. */
export const NAME: Cell = {sortKey: 'name', width: 120, isText: true, value: row => row.username}

/**
 * The order here is the order in the table and among the checkboxes, since the selectors below
 * only filter.
 */
const COLUMNS: readonly Column[] = [
  {
    key: FILTER_FLAIR,
    label: () => strings.clan_flair,
    cells: [{sortKey: 'flair', width: 104, isText: true, value: row => row.flair ?? ''}],
  },
  {
    key: FILTER_QUEST,
    label: () => strings.common_quest,
    cells: [{sortKey: 'quest', width: 68, value: row => row.participateInClanQuests}],
    info: () => strings.clans_quests_player_participate,
  },
  xpColumn(FILTER_XP_DAYS_7, 'common_week', 'xpDays7', getXpDays7),
  xpColumn(FILTER_XP_DAYS_30, 'common_month', 'xpDays30', getXpDays30),
  xpColumn(FILTER_XP, 'common_all_time', 'xp'),
  donatedColumn(FILTER_DONATED_DAYS_7, 'common_week', 'Days7', getDonatedDays7),
  donatedColumn(FILTER_DONATED_DAYS_30, 'common_month', 'Days30', getDonatedDays30),
  donatedColumn(FILTER_DONATED_DAYS_365, 'common_year', 'Days365', getDonatedDays365),
  {
    ...donatedColumn(FILTER_DONATED_ALL, 'common_all_time', 'All', getDonatedAll),
    info: () => strings.clan_member_details_donated_info,
  },
  {
    key: FILTER_LEVEL,
    // A level equal to HIDDEN appears as a question mark, so the marker itself does not reach the
    // table.
    label: () => strings.common_level,
    cells: [{sortKey: 'level', width: 68, value: row => (row.level === HIDDEN ? '?' : String(row.level))}],
  },
  {
    key: FILTER_QUEST_COUNT,
    // Both cells are 56 wide, as the header divides its width evenly between them.
    label: () => strings.common_quests,
    cells: [
      {sortKey: 'goldQuests', width: 56, currency: 'gold', value: row => String(row.questsCountGold)},
      {sortKey: 'gemQuests', width: 56, currency: 'gems', value: row => String(row.questCountGem)},
    ],
    load: loadQuestHistory,
  },
  {
    key: FILTER_QUEST_HERO_POINTS,
    label: () => strings.hero_points,
    cells: [{sortKey: 'heroPoints', width: 108, value: row => String(row.heroPoints)}],
    load: loadQuestHistory,
    info: () => strings.formatString(strings.quest_heroes_info2, ...HERO_POINTS),
  },
  {
    key: FILTER_ONLINE,
    label: () => strings.common_player_last_online,
    cells: [{sortKey: 'lastOnline', width: 124, value: row => timeAgo(row.lastOnline)}],
  },
  {
    key: FILTER_JOINED,
    label: () => strings.clan_member_joined,
    cells: [{sortKey: 'joined', width: 100, value: row => dateText(row.joined)}],
  },
]

/**
 * Without the flag the flair column can be neither chosen nor shown. shownColumns starts from this
 * list, so a stored filter that still has flair turned on does not bring it back.
 */
export const offeredColumns = select([featureFlag('season31ClanChangesEnabled')], hasFlairs =>
  COLUMNS.filter(({key}) => hasFlairs || key !== FILTER_FLAIR),
)
/**
 * A key that is missing from `filter` counts as hidden.
 */
export const shownColumns = select([offeredColumns, KEY_MEMBER_DETAILS_SETTINGS], (columns, {filter}) =>
  columns.filter(({key}) => filter[key]),
)

/** Loads what the shown columns need, each thing once. */
export const loadFigures = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  // Columns without `load` contribute an empty array, which flatMap drops. With the weekly XP, the
  // quest counts and the hero points shown, three columns leave two loaders in the set.
  const loaders = new Set(shownColumns(getState()).flatMap(({load}) => load ?? []))
  // The loaders start together and each reports failure by a false result, so one failure does not
  // keep the others from finishing.
  const results = await Promise.all([...loaders].map(load => dispatch(load())))
  // One false makes the whole load fail. With no loaders `every` gives true for the empty array,
  // and the load counts as done.
  return results.every(Boolean)
}
