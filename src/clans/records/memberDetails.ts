/** The columns of the members' table, and how it is sorted. */
import {flag, number, or, record, table} from '~/base/record'

/**
 * These strings are the keys of `filter` in the settings. If one changes, a filter that holds the
 * old string no longer matches its column.
 */
export const FILTER_QUEST = 'quest'
export const FILTER_FLAIR = 'flair'
export const FILTER_XP_DAYS_7 = 'xp_7'
export const FILTER_XP_DAYS_30 = 'xp_30'
export const FILTER_XP = 'xp'
export const FILTER_DONATED_DAYS_7 = 'donated_days_7'
export const FILTER_DONATED_DAYS_30 = 'donated_days_30'
export const FILTER_DONATED_DAYS_365 = 'donated_days_365'
export const FILTER_DONATED_ALL = 'donated_all'
export const FILTER_ONLINE = 'online'
export const FILTER_JOINED = 'joined'
export const FILTER_LEVEL = 'level'
export const FILTER_QUEST_COUNT = 'quest_count'
export const FILTER_QUEST_HERO_POINTS = 'hero_points'

/**
 * Quest, flair, online and level are shown at first. The table stands in as a whole when the
 * settings have no filter; it does not fill gaps in one that exists.
 */
const DEFAULT_FILTER = {
  [FILTER_QUEST]: true,
  [FILTER_FLAIR]: true,
  [FILTER_XP_DAYS_7]: false,
  [FILTER_XP_DAYS_30]: false,
  [FILTER_XP]: false,
  [FILTER_DONATED_DAYS_7]: false,
  [FILTER_DONATED_DAYS_30]: false,
  [FILTER_DONATED_DAYS_365]: false,
  [FILTER_DONATED_ALL]: false,
  [FILTER_ONLINE]: true,
  [FILTER_JOINED]: false,
  [FILTER_LEVEL]: true,
  [FILTER_QUEST_COUNT]: false,
  [FILTER_QUEST_HERO_POINTS]: false,
}
export type ColumnKey = keyof typeof DEFAULT_FILTER

/** The stored `sortBy` is a position in this list. */
export const SORT_KEYS = [
  'name',
  'xp',
  'quest',
  'heroPoints',
  'lastOnline',
  'joined',
  'level',
  'goldQuests',
  'gemQuests',
  'goldDays7',
  'goldDays30',
  'goldDays365',
  'goldAll',
  'gemsDays7',
  'gemsDays30',
  'gemsDays365',
  'gemsAll',
  'xpDays7',
  'xpDays30',
  'flair',
] as const
/**
 * New keys belong at the end of the list, since inserting one would shift the positions that
 * settings already hold.
 */
export type SortKey = (typeof SORT_KEYS)[number]

/**
 * The defaults sort by position 0, the name, in ascending order.
 */
export class MemberDetailsSettings extends record({
  sortBy: or(number, 0),
  desc: or(flag, false),
  /** Whether each column is shown; a missing one is hidden. */
  filter: or(table(flag), DEFAULT_FILTER),
}) {
  static createDefault() {
    return new MemberDetailsSettings()
  }
  /**
   * A newly chosen column starts in ascending order, while the filter is kept: `sortedBy(6)` sorts
   * by level.
   */
  sortedBy(sortBy: number) {
    return this.copy({sortBy, desc: false})
  }
}
