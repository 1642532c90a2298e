/** What profiles show beyond the player's record. */
import {slice, update, type Key, type Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import type {ProfileFavorite, ReputationTransaction} from '~/profile/records/profile'

const profile = slice('profile')
const perPlayer = <T>(name: string) => profile.key<ReadonlyMap<string, T>>(name, new Map())

/** Somebody else. The own profile shows the own player. */
const KEY_PLAYER_STATS_TO_SHOW = profile.key<Player>('player-stats-to-show')
const KEY_AVATARS_FOR_PLAYER = perPlayer<readonly AvatarSlot[]>('avatars-for-player')
const KEY_BADGE_IDS_FOR_PLAYER = perPlayer<readonly string[]>('badge-ids-for-player')
const KEY_NOTE_FOR_PLAYER = perPlayer<string>('note-for-player')
const KEY_FAVORITES_FOR_PLAYER = perPlayer<readonly ProfileFavorite[]>('favorites-for-player')
const KEY_REPUTATION_TRANSACTIONS_SUMMARY = profile.key<readonly ReputationTransaction[]>(
  'reputation-transactions-summary',
  [],
)

export const SET_PLAYER_STATS_TO_SHOW = profile.sets('SET_PLAYER_STATS_TO_SHOW', {player: KEY_PLAYER_STATS_TO_SHOW})
export const SET_REPUTATION_SUMMARY = profile.sets('SET_REPUTATION_SUMMARY', {
  transactions: KEY_REPUTATION_TRANSACTIONS_SUMMARY,
})

// Avatars and badges are large, and are kept for one player only.
export const SET_AVATARS_FOR_PLAYER = profile.on<{playerId: string; avatarSlots: readonly AvatarSlot[]}>(
  'SET_AVATARS_FOR_PLAYER',
  (state, {playerId, avatarSlots}) => update(state, KEY_AVATARS_FOR_PLAYER, () => new Map([[playerId, avatarSlots]])),
)
export const SET_BADGE_IDS_FOR_PLAYER = profile.on<{playerId: string; badgeIds: readonly string[]}>(
  'SET_BADGE_IDS_FOR_PLAYER',
  (state, {playerId, badgeIds}) => update(state, KEY_BADGE_IDS_FOR_PLAYER, () => new Map([[playerId, badgeIds]])),
)
export const SET_NOTE_FOR_PLAYER = profile.on<{playerId: string; note: string}>(
  'SET_NOTE_FOR_PLAYER',
  (state, {playerId, note}) => update(state, KEY_NOTE_FOR_PLAYER, notes => new Map(notes).set(playerId, note)),
)
export const SET_FAVORITES_FOR_PLAYER = profile.on<{playerId: string; favorites: readonly ProfileFavorite[]}>(
  'SET_FAVORITES_FOR_PLAYER',
  (state, {playerId, favorites}) =>
    update(state, KEY_FAVORITES_FOR_PLAYER, known => new Map(known).set(playerId, favorites)),
)

const ofPlayer =
  <T>(key: Key<ReadonlyMap<string, T>>) =>
  (playerId = ''): Query<T | undefined> =>
  state =>
    key(state).get(playerId)

export const profileSelectors = {
  playerForStatsModal: KEY_PLAYER_STATS_TO_SHOW,
  reputationTransactionsSummary: KEY_REPUTATION_TRANSACTIONS_SUMMARY,
  avatarSlotsForPlayerId: ofPlayer(KEY_AVATARS_FOR_PLAYER),
  badgeIdsForPlayerId: ofPlayer(KEY_BADGE_IDS_FOR_PLAYER),
  noteForPlayerId: ofPlayer(KEY_NOTE_FOR_PLAYER),
  favoritesForPlayerId: ofPlayer(KEY_FAVORITES_FOR_PLAYER),
}
