/*
 * Holds the choices of a clan search and turns them into query values. `getRequest` leaves out
 * what restricts nothing, and `isActive` tells whether the choices differ from a fresh form.
 */
import {flag, number, or, record, text} from '~/base/record'

export const ClanSearchOptionTypes = {
  ALL: 'all',
  SORT_XP: 'XP',
  SORT_CREATION_TIME: 'CREATION_TIME',
  SORT_QUEST_HISTORY_COUNT: 'QUEST_HISTORY_COUNT',
  SORT_NAME: 'NAME',
  SORT_MIN_LEVEL: 'MIN_LEVEL',
  SEARCH_BY_TAG: 'tag',
  EXACT_NAME: 'exactName',
} as const

/** The form of the advanced search. */
export class AdvancedClanSearchOptions extends record({
  name: text,
  sortType: or(text, ClanSearchOptionTypes.SORT_XP),
  searchType: text,
  notFull: flag,
  language: text,
  joinType: text,
  /** Switches the range below on. A bound of 0 is none. */
  minLevel: or(flag, false),
  minLevelMin: or(number, 0),
  minLevelMax: or(number, 0),
}) {
  static createDefault() {
    return new AdvancedClanSearchOptions()
  }
  /** The values of the search's query. */
  getRequest() {
    // Here `||` turns false and 0 into undefined. With the range on, bounds of 20 and 0 send just
    // the minimum of 20; with it off, neither is sent.
    return {
      name: this.name ?? '',
      joinType: this.joinType === ClanSearchOptionTypes.ALL ? undefined : this.joinType,
      language: this.language,
      searchType: this.searchType,
      notFull: this.notFull || undefined,
      minLevelMin: (this.minLevel && this.minLevelMin) || undefined,
      minLevelMax: (this.minLevel && this.minLevelMax) || undefined,
      sortBy: this.sortType,
    }
  }
  /**
   * Sorting by experience is the default and does not count, but any other order alone makes the
   * search active.
   */
  isActive() {
    const hasChoice = [this.name, this.searchType, this.language, this.joinType].some(value => value !== undefined)
    const hasBound = this.minLevelMin > 0 || this.minLevelMax > 0
    return hasChoice || hasBound || !!this.notFull || this.sortType !== ClanSearchOptionTypes.SORT_XP
  }
}
