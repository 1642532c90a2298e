/** The player's friends, who wants to be one, and where friends play. Conversations are in `privateChat.ts`. */
import {get, select, set, slice, update, type Query, type RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {kept} from '~/core/state/kept'
import {KEY_PLAYER, ownId} from '~/core/state/ownPlayer'
import {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {sortFriends, type FriendsSortType} from '~/friends/records/friendsSortTypes'
import type {FriendGameInvitation, GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {PlayerSearchView} from '~/friends/records/playerSearchView'
import type {PlainObject} from '~/base/record'

/**
 * Shared by the list keys below as their initial value, so reducers can map and filter without
 * first checking for undefined.
 */
const NONE: readonly never[] = []
const hub = slice('friends-of-player')
export const KEY_FRIENDS = hub.key<readonly Friend[]>('friends', NONE)
export const KEY_FRIEND_REQUESTS = hub.key<readonly FriendRequest[]>('friend-requests', NONE)
const KEY_SORT_BY = hub.key<FriendsSortType>('sort-by', 'default')
/** Friends of the player's own clan are listed first when friends are sorted by clan. */
const KEY_OWN_CLAN_FIRST = hub.key('own-clan-first', true)
type RunningGames = Readonly<Record<string, GameIdAndServerUrl>>
const NO_GAMES: RunningGames = {}
export const KEY_GAMES_OF_PLAYERS = hub.key('games-of-players', NO_GAMES)
const KEY_GAMES_LOADING = hub.key('games-loading', false)
/**
 * Has no initial value: undefined means that no check has been recorded yet, which a 0 would hide.
 */
const KEY_GAMES_LAST_CHECKED = hub.key<number>('games-last-checked')
export const KEY_GAME_INVITATIONS = hub.key<readonly FriendGameInvitation[]>('game-invitations', NONE)
const KEY_INVITATION_REWARDS = hub.key<readonly PlainObject[]>('invitation-rewards', NONE)
const KEY_INVITATIONS_FINISHED = hub.key('invitations-finished', 0)
const KEY_SEARCH_RESULTS = hub.key<readonly PlayerSearchView[]>('search-results', NONE)

type Friends = readonly Friend[]
/**
 * `kept` compares lists by position. Friends that say the same at the same place stay the
 * identical objects, and an answer without news leaves the old list in place; after a removal at
 * the front, the later ones are new objects.
 */
export const friendsSet = hub.on<{friends: Friends}>('SET_FRIENDS', (state, {friends}) => update(state, KEY_FRIENDS, old => kept(old, friends)))
/**
 * Both lists change in one action, so nobody sees an accepted friend while the old requests are
 * still there.
 */
export const friendsAndRequestsSet = hub.on<{friends: Friends; friendRequests: readonly FriendRequest[]}>('SET_FRIENDS_AND_REQUESTS', (state, {friends, friendRequests}) =>
  update(update(state, KEY_FRIENDS, old => kept(old, friends)), KEY_FRIEND_REQUESTS, old => kept(old, friendRequests)))
/**
 * Only replaces a friend who is already listed. With friends A and B, a new B gives a new list
 * with the same A; an unknown C is not added, and `kept` hands back the old list.
 */
export const friendSet = hub.on<{friend: Friend}>('SET_FRIEND', (state, {friend}) =>
  update(state, KEY_FRIENDS, friends => kept(friends, friends.map(known => known.id === friend.id ? friend : known))))
export const friendRemoved = hub.on<{friendId: string}>('REMOVE_FRIEND', (state, {friendId}) =>
  update(state, KEY_FRIENDS, friends => friends.filter(friend => friend.id !== friendId)))
/**
 * A request with the same id is taken out first, so ids stay unique and the newer one moves to the
 * end: r1, r2 and then r1 again gives r2, r1.
 */
export const friendRequestAdded = hub.on<{friendRequest: FriendRequest}>('ADD_FRIEND_REQUEST', (state, {friendRequest}) =>
  update(state, KEY_FRIEND_REQUESTS, requests => [...requests.filter(request => request.id !== friendRequest.id), friendRequest]))
export const friendRequestRemoved = hub.on<{friendRequestId: string | undefined}>('REMOVE_FRIEND_REQUEST', (state, {friendRequestId}) =>
  update(state, KEY_FRIEND_REQUESTS, requests => requests.filter(request => request.id !== friendRequestId)))
const sortSet = hub.sets('SET_SORT_FRIENDS_BY', {sortBy: KEY_SORT_BY})
export const setSortFriendsBy = (sortBy: FriendsSortType) => sortSet({sortBy})

/**
 * The answer replaces the whole map: a game that it no longer lists disappears, while entries that
 * say the same keep their identity.
 */
export const gamesOfPlayersSet = hub.on<{gameIdAndServerUrls: RunningGames}>('SET_GAMES_OF_PLAYERS', (state, {gameIdAndServerUrls}) =>
  update(state, KEY_GAMES_OF_PLAYERS, old => kept(old, gameIdAndServerUrls)))
/**
 * Records only the time. The loading flag is separate and has to be reset through
 * `gamesOfPlayersLoading`.
 */
export const gamesOfPlayersChecked = hub.sets('GAMES_OF_PLAYERS_CHECKED', {at: KEY_GAMES_LAST_CHECKED})
export const gamesOfPlayersLoading = hub.sets('GAMES_OF_PLAYERS_LOADING', {loading: KEY_GAMES_LOADING})
export const gameInvitationsSet = hub.on<{gameInvitations: readonly FriendGameInvitation[]}>('SET_GAME_INVITATIONS', (state, {gameInvitations}) =>
  update(state, KEY_GAME_INVITATIONS, old => kept(old, gameInvitations)))
/**
 * The rewards and the count are stored together, so the two always come from the same action.
 */
export const invitationRewardsSet = hub.sets('SET_FRIEND_INVITATION_REWARDS', {rewards: KEY_INVITATION_REWARDS, count: KEY_INVITATIONS_FINISHED})
/**
 * Stored as they come, without `kept`: each search brings a new list, even with equal results.
 */
export const searchResultsSet = hub.sets('SET_PLAYER_SEARCH_RESULTS', {players: KEY_SEARCH_RESULTS})
