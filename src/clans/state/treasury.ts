/** The ledger, and what each member has donated and earned. */
import {get, select, set} from '~/base/store'
import type {ClanGoldTransaction, ClanGoldTransactionsFilter, Donated} from '~/clans/records/ledger'
import {clanSlice, ofMembership} from '~/clans/state/clan'

export const KEY_GOLD_TRANSACTIONS = ofMembership(
  clanSlice.key<readonly ClanGoldTransaction[]>('gold-transactions', []),
)
/**
 * Holds the page that was stored last. 0 is also the default, so it does not tell whether anything
 * has been loaded.
 */
export const KEY_GOLD_TRANSACTIONS_PAGE = ofMembership(clanSlice.key('gold-transactions-page', 0))
export const KEY_GOLD_TRANSACTIONS_FILTER = ofMembership(
  clanSlice.key<ClanGoldTransactionsFilter>('gold-transactions-filter'),
)

/** Page 0 replaces the list. Pages shift as entries arrive, so a later one can repeat what is loaded. */
export const ledgerPageSet = clanSlice.on<{transactions: readonly ClanGoldTransaction[]; page: number}>(
  'SET_GOLD_TRANSACTIONS',
  (state, {transactions, page}) => {
    // Treating nothing as loaded for page 0 lets the new answer stand alone, even when it is
    // empty.
    const loaded = page > 0 ? get(state, KEY_GOLD_TRANSACTIONS) : []
    const loadedIds = new Set(loaded.map(({id}) => id))
    // With entries 9 and 8 loaded, a page bringing 8 and 7 results in 9, 8, 7: the copy already
    // loaded stays in its place. Ids are compared with the loaded entries only, not within the new
    // page.
    const all = [...loaded, ...transactions.filter(({id}) => !loadedIds.has(id))]
    return set(set(state, KEY_GOLD_TRANSACTIONS, all), KEY_GOLD_TRANSACTIONS_PAGE, page)
  },
)
const filterSet = clanSlice.sets('SET_GOLD_TRANSACTIONS_FILTER', {filter: KEY_GOLD_TRANSACTIONS_FILTER})
export const setGoldTransactionsFilter = (filter: ClanGoldTransactionsFilter) => filterSet({filter})

export type ByPlayerId<T> = Readonly<Record<string, T>>
/**
 * Pairs a key with the action that writes it. The key starts as an empty record, so looking up a
 * player gives undefined instead of failing, and the reader supplies the zero.
 */
function figures<T>(name: string, type: string) {
  const key = ofMembership(clanSlice.key<ByPlayerId<T>>(name, {}))
  return {key, set: clanSlice.sets(type, {figures: key})}
}
export const donations = {
  days7: figures<Donated>('donations-days-7', 'SET_DONATIONS_DAYS_7'),
  days30: figures<Donated>('donations-days-30', 'SET_DONATIONS_DAYS_30'),
  days365: figures<Donated>('donations-days-365', 'SET_DONATIONS_DAYS_365'),
  all: figures<Donated>('donations-all', 'SET_DONATIONS_ALL'),
}
export const earnedXp = {
  days7: figures<number>('xp-days-7', 'SET_XP_DAYS_7'),
  days30: figures<number>('xp-days-30', 'SET_XP_DAYS_30'),
}

/**
 * Filters what is loaded, so a match on a later page shows up only once that page has been added.
 * Without a filter the list is passed on as it is.
 */
export const goldTransactionsToShow = select([KEY_GOLD_TRANSACTIONS, KEY_GOLD_TRANSACTIONS_FILTER], (entries, filter) =>
  filter ? entries.filter(entry => filter.matches(entry)) : entries,
)
