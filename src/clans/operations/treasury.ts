/** The ledger, donations, and the members' figures. */
import {askedSinceChange, succeeds} from '~/base/answers'
import type {ServerError} from '~/base/http/requests'
import {isPlain} from '~/base/record'
import {batch, type Action, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clanApi} from '~/clans/api'
import {attempt, forClan, getOwnClan, type Attempt} from '~/clans/operations/ownClan'
import type {ClanGoldTransaction, MemberFigures} from '~/clans/records/ledger'
import {donations, earnedXp, ledgerPageSet, type ByPlayerId, KEY_GOLD_TRANSACTIONS_PAGE} from '~/clans/state/treasury'
import {sendPayment} from '~/shop/purchase/operations'
import type {Cost} from '~/shop/purchase/state'

/**
 * Resolves to 'end' for an empty page and to `false` for a failure.
 * A ledger of three or more pages is kept when it is opened again.
 */
export const getClanGoldTransactions =
  (page = 0): Operation<Promise<'more' | 'end' | false>> =>
  async (dispatch, getState) => {
    // With page 2 stored, asking for page 0 gives 2 - 0 > 1, so the list is kept and no request is
    // sent. With page 1 stored the difference is 1 and the ledger is loaded anew. Asking for page
    // 3 after page 2 gives -1 and loads too.
    if (KEY_GOLD_TRANSACTIONS_PAGE(getState()) - page > 1) return 'more'
    let isEmpty = false
    const store = (transactions: readonly ClanGoldTransaction[]) => {
      isEmpty = !transactions.length
      // The list may have begun anew while an older page was on its way.
      const isNext = page === KEY_GOLD_TRANSACTIONS_PAGE(getState()) + 1
      // Page 0 is stored even when empty. A later page must follow directly: if page 2 arrives
      // after the list began again at page 0, 2 is not 0 + 1 and the page is dropped. An empty
      // later page is not stored, so the page number stays at the last one with content.
      if (page === 0 || (isNext && !isEmpty)) dispatch(ledgerPageSet({transactions, page}))
    }
    const hasLoaded = await succeeds(() => dispatch(forClan(clanApi.getClanGoldTransactions({page}), store)))
    return hasLoaded && (isEmpty ? 'end' : 'more')
  }

/**
 * Turns a refused donation into a text for the player. The structured `minLevel` is tried first,
 * then the wording of the message; `undefined` means that neither fits.
 */
function explainDonation({data, message}: ServerError) {
  if (isPlain(data) && typeof data.minLevel === 'number')
    return {msg: strings.formatString(strings.clan_donate_min_level, data.minLevel)}
  return /gifted gems ratio/i.test(message) ? {msg: strings.error_donate_too_high_gem_ratio} : undefined
}

/**
 * Shared by the loaders of donations and of experience; `donate` reports the change to it.
 */
const figures = askedSinceChange()

const donate = (cost: Cost, request: () => Promise<readonly ClanGoldTransaction[]>) =>
  attempt(async dispatch => {
    // The answer to a donation is stored as the first page, so the ledger starts over and older
    // pages have to be asked for again.
    const store = (transactions: readonly ClanGoldTransaction[]) => dispatch(ledgerPageSet({transactions, page: 0}))
    await dispatch(
      sendPayment({
        ...cost,
        id: `donate ${cost.price} ${cost.currency}`,
        request: () => dispatch(forClan(request(), store)),
        load: getOwnClan(),
        onDone() {
          // Emptying the donation periods is what makes `loader` ask again, since it skips periods
          // that hold figures. The experience periods stay, as a donation does not alter them. The
          // batch empties all periods in one dispatch.
          figures.changed()
          dispatch(batch(...Object.values(donations).map(period => period.set({}))))
        },
      }),
    )
  }, explainDonation)

export const donateGoldToClan = (gold: number, comment: string) =>
  donate({price: gold, currency: 'gold'}, () => clanApi.donateGoldToClan({gold, comment}))
export const donateGemsToClan = (gems: number, comment: string) =>
  donate({price: gems, currency: 'gems'}, () => clanApi.donateGemsToClan({gems, comment}))

/**
 * One stored span of time: how to read its figures by player, and the action that stores them.
 */
interface Period<T> {
  readonly key: Query<ByPlayerId<T>>
  set(payload: {figures: ByPlayerId<T>}): Action
}
/** Makes a loader that does nothing once its period has figures. */
const loader =
  <T>(period: Period<T>, request: () => Promise<readonly MemberFigures[]>, pick: (row: MemberFigures) => T) =>
  (): Attempt =>
  async (dispatch, getState) => {
    // An empty object counts as not loaded, so a period whose answer had no rows is asked for
    // again on the next call.
    if (Object.keys(period.key(getState())).length) return true
    // Turns the rows into a lookup by player: a row with `playerId` "a" and `xp` 40 becomes `{a:
    // 40}` for an experience period.
    const store = (rows: readonly MemberFigures[]) =>
      dispatch(period.set({figures: Object.fromEntries(rows.map(row => [row.playerId, pick(row)]))}))
    return succeeds(() => dispatch(forClan(figures.ask(request), store)))
  }
const donated = ({gold, gems}: MemberFigures) => ({gold, gems})
const earned = ({xp}: MemberFigures) => xp

/**
 * `loader` runs once, on import. What is exported is the function that makes the operation, so
 * callers write `dispatch(getDonatedDays7())`.
 */
export const getDonatedDays7 = loader(donations.days7, () => clanApi.getDonatedDays({days: 7}), donated)
export const getDonatedDays30 = loader(donations.days30, () => clanApi.getDonatedDays({days: 30}), donated)
export const getDonatedDays365 = loader(donations.days365, () => clanApi.getDonatedDays({days: 365}), donated)
export const getDonatedAll = loader(donations.all, () => clanApi.getDonatedAll(), donated)
export const getXpDays7 = loader(earnedXp.days7, () => clanApi.getXpDays({days: 7}), earned)
export const getXpDays30 = loader(earnedXp.days30, () => clanApi.getXpDays({days: 30}), earned)
