/** Other clans: rankings, search results, and those that are being looked at. */
import {select, update, type Query} from '~/base/store'
import type {Clan, ClanWithDetails} from '~/clans/records/clan'
import type {AdvancedClanSearchOptions} from '~/clans/records/search'
import {clanSlice, isInClan} from '~/clans/state/clan'
import {KEY_PLAYER} from '~/core/state/ownPlayer'

export const KEY_CLAN_SEARCH_RESULTS = clanSlice.key<readonly Clan[]>('current-search-list')
/** Also holds the result of the advanced search. */
export const KEY_CLAN_RANKING = clanSlice.key<readonly Clan[]>('ranking-list')
export const KEY_PUBLIC_CLAN_RANKING = clanSlice.key<readonly Clan[]>('ranking-list-public')
/** The last request for one of these lists has failed. */
export const KEY_CLAN_LIST_FAILED = clanSlice.key('list-failed', false)
export const KEY_CLAN_SEARCH_OPTIONS = clanSlice.key<AdvancedClanSearchOptions>('clan-search-options')
export const KEY_CLAN_FOR_DETAILS = clanSlice.key<ClanWithDetails>('clan-for-details-modal')
/** Known before the clan has arrived, so that a failed load can be repeated. */
export const KEY_CLAN_DETAILS_REQUEST = clanSlice.key<{readonly clanId: string; readonly failed: boolean}>(
  'details-request',
)
/** The clan that is looked at, also while it loads. */
export const detailsClanId: Query<string | undefined> = state =>
  KEY_CLAN_FOR_DETAILS(state)?.clan.id ?? KEY_CLAN_DETAILS_REQUEST(state)?.clanId
const KEY_CLAN_BY_PLAYER_ID = clanSlice.key<Readonly<Record<string, ClanWithDetails | null>>>('clan-by-player-id', {})

export const searchResultsSet = clanSlice.sets('SET_CURRENT_SEARCH_LIST', {clans: KEY_CLAN_SEARCH_RESULTS})
export const rankingSet = clanSlice.sets('SET_RANKING_LIST', {clans: KEY_CLAN_RANKING})
export const publicRankingSet = clanSlice.sets('SET_RANKING_LIST_PUBLIC', {clans: KEY_PUBLIC_CLAN_RANKING})
export const listFailedSet = clanSlice.sets('SET_CLAN_LIST_FAILED', {failed: KEY_CLAN_LIST_FAILED})
export const searchOptionsSet = clanSlice.sets('SET_CLAN_SEARCH_OPTIONS', {
  sortOptions: KEY_CLAN_SEARCH_OPTIONS,
})
export const clanForDetailsSet = clanSlice.sets('SET_CLAN_FOR_DETAILS_MODAL', {
  clan: KEY_CLAN_FOR_DETAILS,
  request: KEY_CLAN_DETAILS_REQUEST,
})
export const clanOfPlayerSet = clanSlice.on<{playerId: string; clan: ClanWithDetails | null}>(
  'SET_CLAN_BY_PLAYER_ID',
  (state, {playerId, clan}) => update(state, KEY_CLAN_BY_PLAYER_ID, clans => ({...clans, [playerId]: clan})),
)

/** `undefined` while it is not loaded, `null` for a player without a clan. */
export const clanOfPlayer =
  (playerId: string | undefined): Query<ClanWithDetails | null | undefined> =>
  state =>
    KEY_CLAN_BY_PLAYER_ID(state)[playerId ?? '']

/** An invitation holds whatever the clan's rule is. */
export const canJoinDetailsClan = select(
  [KEY_CLAN_FOR_DETAILS, isInClan, KEY_PLAYER],
  (clan, hasClan, player) => !hasClan && !!player && !!clan && (clan.hasInvited(player.id) || clan.isOpenTo(player)),
)

export const clanSearchOptionsActive = select([KEY_CLAN_SEARCH_OPTIONS], options => !!options?.isActive())
