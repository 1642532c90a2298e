/** What profiles show beyond the player's record. */
import {slice, update, type Key, type Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import type {ProfileFavorite, ReputationTransaction} from '~/profile/records/profile'

const profile = slice('profile')
/**
 * Makes a key that holds one value for each player id. The empty map is the shared starting value,
 * so changes have to go into a copy, as the actions below do.
 */
const perPlayer = <T>(name: string) => profile.key<ReadonlyMap<string, T>>(name, new Map())

/** Somebody else. The own profile shows the own player. */
export const KEY_PROFILE_PLAYER = profile.key<Player>('player-stats-to-show')
const KEY_AVATARS_FOR_PLAYER = perPlayer<readonly AvatarSlot[]>('avatars-for-player')
const KEY_BADGE_IDS_FOR_PLAYER = perPlayer<readonly string[]>('badge-ids-for-player')
/**
 * Notes and favorites are kept for every player they were set for, without the limit that avatars
 * and badges have.
 */
const KEY_NOTE_FOR_PLAYER = perPlayer<string>('note-for-player')
const KEY_FAVORITES_FOR_PLAYER = perPlayer<readonly ProfileFavorite[]>('favorites-for-player')
export const KEY_REPUTATION_SUMMARY = profile.key<readonly ReputationTransaction[]>(
  'reputation-transactions-summary',
  [],
)

export const profilePlayerSet = profile.sets('SET_PLAYER_STATS_TO_SHOW', {player: KEY_PROFILE_PLAYER})
export const reputationSummarySet = profile.sets('SET_REPUTATION_SUMMARY', {
  transactions: KEY_REPUTATION_SUMMARY,
})

/**
 * Avatars and badges are large: those of two players are kept, since the answer about one may come when the profile of
 * the other has been opened already.
 */
const withNewest = <T>(known: ReadonlyMap<string, T>, playerId: string, value: T): ReadonlyMap<string, T> =>
  new Map([...known].filter(([id]) => id !== playerId).slice(-1)).set(playerId, value)
/**
 * The player who is set moves to the end, and of the others only the last one stays. With a and b
 * known, setting c leaves b and c; setting a again leaves b and a, so nobody is pushed out by a
 * repeated answer.
 */
export const avatarSlotsOfPlayerSet = profile.on<{playerId: string; avatarSlots: readonly AvatarSlot[]}>(
  'SET_AVATARS_FOR_PLAYER',
  (state, {playerId, avatarSlots}) =>
    update(state, KEY_AVATARS_FOR_PLAYER, known => withNewest(known, playerId, avatarSlots)),
)
/**
 * Badges are counted apart from avatars, so the two maps can hold different pairs of players.
 */
export const badgeIdsOfPlayerSet = profile.on<{playerId: string; badgeIds: readonly string[]}>(
  'SET_BADGE_IDS_FOR_PLAYER',
  (state, {playerId, badgeIds}) =>
    update(state, KEY_BADGE_IDS_FOR_PLAYER, known => withNewest(known, playerId, badgeIds)),
)
/**
 * The copy gives the state a new map, so a comparison by reference notices the change.
 */
export const noteOnPlayerSet = profile.on<{playerId: string; note: string}>(
  'SET_NOTE_FOR_PLAYER',
  (state, {playerId, note}) => update(state, KEY_NOTE_FOR_PLAYER, notes => new Map(notes).set(playerId, note)),
)
export const favoritesOfPlayerSet = profile.on<{playerId: string; favorites: readonly ProfileFavorite[]}>(
  'SET_FAVORITES_FOR_PLAYER',
  (state, {playerId, favorites}) =>
    update(state, KEY_FAVORITES_FOR_PLAYER, known => new Map(known).set(playerId, favorites)),
)

/**
 * Turns a map key into a query for one player. The result is undefined until something was set for
 * that player, which differs from a list that was set and is empty. The id may be left out, as a
 * player's id can be missing.
 */
const ofPlayer =
  <T>(key: Key<ReadonlyMap<string, T>>) =>
  (playerId = ''): Query<T | undefined> =>
  state =>
    key(state).get(playerId)

export const avatarSlotsOfPlayer = ofPlayer(KEY_AVATARS_FOR_PLAYER)
export const badgeIdsOfPlayer = ofPlayer(KEY_BADGE_IDS_FOR_PLAYER)
export const noteOnPlayer = ofPlayer(KEY_NOTE_FOR_PLAYER)
export const favoritesOfPlayer = ofPlayer(KEY_FAVORITES_FOR_PLAYER)
