/** Looking at other clans. For each list only the newest question counts. */
import {latest, succeeds} from '~/base/answers'
import {clanApi} from '~/clans/api'
import type {Attempt} from '~/clans/operations/ownClan'
import type {AdvancedClanSearchOptions} from '~/clans/records/search'
import {
  clanForDetailsSet,
  clanOfPlayerSet,
  listFailedSet,
  publicRankingSet,
  rankingSet,
  searchOptionsSet,
  searchResultsSet,
  KEY_CLAN_DETAILS_REQUEST,
} from '~/clans/state/search'
import {ownPlayerId} from '~/core/state/ownPlayer'

/**
 * One guard for each stored list. The search by options shares `rankings` with the overall ranking
 * because both fill `rankingSet`; with separate guards a late ranking could replace newer search
 * results.
 */
const rankings = latest()
const publicRankings = latest()
const searches = latest()
/** Of all lists: one is shown at a time. */
const loads = latest()

export const clearClanForDetailsModal = () => clanForDetailsSet({})

const loadList =
  (load: () => Promise<unknown>): Attempt =>
  async (dispatch, getState) => {
    // With the account a covered screen forgets its clan, and would look for another one.
    if (!ownPlayerId(getState())) return false
    // The flag is common to all lists, so a failure of the list shown before must be cleared
    // first.
    dispatch(listFailedSet({failed: false}))
    const loading = succeeds(load)
    await loads(loading, hasLoaded => dispatch(listFailedSet({failed: !hasLoaded})))
    // The caller gets the outcome of its own load, even when a newer one decides about the flag.
    return loading
  }

export const getClanRanking =
  (onlyOpen = false): Attempt =>
  dispatch => {
    dispatch(clearClanForDetailsModal())
    // Guard and setter are chosen as a pair, so each list is ordered by its own requests.
    const [newest, store] = onlyOpen ? [publicRankings, publicRankingSet] : [rankings, rankingSet]
    return dispatch(loadList(() => newest(clanApi.getClanRanking({onlyOpen}), clans => dispatch(store({clans})))))
  }

export const searchForClan =
  (name: string, onlyPublic: boolean): Attempt =>
  dispatch => {
    // Drops the hits for the former name. An answer without content is later stored as `[]`, which
    // differs from this cleared state: searched, but nothing found.
    dispatch(searchResultsSet({}))
    return dispatch(
      loadList(() =>
        searches(clanApi.searchForClan({name, onlyPublic}), (clans = []) => dispatch(searchResultsSet({clans}))),
      ),
    )
  }

/** The result takes the place of the overall ranking. */
export const setClanSearchOptions =
  (options: AdvancedClanSearchOptions): Attempt =>
  async dispatch => {
    dispatch(clearClanForDetailsModal())
    dispatch(searchOptionsSet({sortOptions: options}))
    dispatch(rankingSet({}))
    return dispatch(
      loadList(() =>
        rankings(clanApi.searchForClans(options.getRequest()), (clans = []) => dispatch(rankingSet({clans}))),
      ),
    )
  }

export const getClanForDetailsModal =
  (clanId: string): Attempt =>
  async (dispatch, getState) => {
    const request = {clanId, failed: false}
    // Compares the object and not the id: opening the same clan twice makes two requests with
    // equal ids, and only the newer one may store its answer.
    const isStillWanted = () => KEY_CLAN_DETAILS_REQUEST(getState()) === request
    dispatch(clanForDetailsSet({request}))
    const hasLoaded = await succeeds(async () => {
      const clan = await clanApi.getClanById({clanId})
      if (isStillWanted()) dispatch(clanForDetailsSet({clan}))
    })
    // Keeps the id beside `failed`, so the state still tells which clan could not be loaded.
    if (!hasLoaded && isStillWanted()) dispatch(clanForDetailsSet({request: {clanId, failed: true}}))
    return hasLoaded
  }

export const getClanByPlayerId =
  (playerId: string): Attempt =>
  dispatch =>
    succeeds(async () => {
      const clan = await clanApi.getClanByPlayerId({playerId})
      // `null` records that the player was looked up and has no clan.
      dispatch(clanOfPlayerSet({playerId, clan: clan ?? null}))
    })
