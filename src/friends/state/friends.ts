/** The player's friends, who wants to be one, and where friends play. Conversations are in `privateChat.ts`. */
import {select, slice, update, type Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {reuseEqual} from '~/base/reuseEqual'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import type {FriendInvitationReward} from '~/friends/records/friendInvitationReward'
import type {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {sortFriends, type FriendsSortType} from '~/friends/records/friendsSortTypes'
import type {FriendGameInvitation, GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {KEY_SETTINGS} from '~/settings/state'

/**
 * One shared empty list serves as the start value of several keys, so it must not be changed in
 * place.
 */
const NONE: readonly never[] = []
const hub = slice('friends-of-player')
export const KEY_FRIENDS = hub.key<readonly Friend[]>('friends', NONE)
/** Whether they were loaded in full since the start. Until then they are those that the device has kept. */
export const KEY_FRIENDS_ARE_CURRENT = hub.key('friends-are-current', false)
export const KEY_FRIEND_REQUESTS = hub.key<readonly FriendRequest[]>('friend-requests', NONE)
/**
 * Keyed by player id: `sortedFriends` looks a friend up here to tell whether they are in a game.
 */
type RunningGames = Readonly<Record<string, GameIdAndServerUrl>>
const NO_GAMES: RunningGames = {}
export const KEY_GAMES_OF_PLAYERS = hub.key('games-of-players', NO_GAMES)
export const KEY_GAMES_OF_PLAYERS_LOADING = hub.key('games-loading', false)
export const KEY_GAMES_OF_PLAYERS_LAST_CHECKED = hub.key<number>('games-last-checked')
export const KEY_GAME_INVITATIONS = hub.key<readonly FriendGameInvitation[]>('game-invitations', NONE)
export const KEY_FRIEND_INVITATION_REWARDS = hub.key<readonly FriendInvitationReward[]>('invitation-rewards', NONE)
export const KEY_FRIEND_INVITATIONS_FINISHED = hub.key('invitations-finished', 0)

type Friends = readonly Friend[]
/**
 * Takes the complete list, not additions to it: a friend who is missing from `friends` does not
 * stay.
 */
export const friendsSet = hub.on<{friends: Friends}>('SET_FRIENDS', (state, {friends}) =>
  update(state, KEY_FRIENDS, old => reuseEqual(old, friends)),
)
export const friendsAreCurrentSet = hub.sets('SET_FRIENDS_ARE_CURRENT', {areCurrent: KEY_FRIENDS_ARE_CURRENT})
export const friendRequestsSet = hub.on<{friendRequests: readonly FriendRequest[]}>(
  'SET_FRIEND_REQUESTS',
  (state, {friendRequests}) => update(state, KEY_FRIEND_REQUESTS, old => reuseEqual(old, friendRequests)),
)
/**
 * Swaps in the new record at the place of the one with the same id. A friend who is not in the
 * list is not added.
 */
export const friendSet = hub.on<{friend: Friend}>('SET_FRIEND', (state, {friend}) =>
  update(state, KEY_FRIENDS, friends =>
    reuseEqual(
      friends,
      friends.map(known => (known.id === friend.id ? friend : known)),
    ),
  ),
)
/**
 * Touches the friends only; requests with the same player are held under another key and stay.
 */
export const friendRemoved = hub.on<{friendId: string}>('REMOVE_FRIEND', (state, {friendId}) =>
  update(state, KEY_FRIENDS, friends => friends.filter(friend => friend.id !== friendId)),
)
export const friendRequestRemoved = hub.on<{friendRequestId: string | undefined}>(
  'REMOVE_FRIEND_REQUEST',
  (state, {friendRequestId}) =>
    update(state, KEY_FRIEND_REQUESTS, requests => requests.filter(request => request.id !== friendRequestId)),
)

export const gamesOfPlayersSet = hub.on<{gameIdAndServerUrls: RunningGames}>(
  'SET_GAMES_OF_PLAYERS',
  (state, {gameIdAndServerUrls}) => update(state, KEY_GAMES_OF_PLAYERS, old => reuseEqual(old, gameIdAndServerUrls)),
)
export const gamesOfPlayersChecked = hub.sets('GAMES_OF_PLAYERS_CHECKED', {at: KEY_GAMES_OF_PLAYERS_LAST_CHECKED})
export const gamesOfPlayersLoading = hub.sets('GAMES_OF_PLAYERS_LOADING', {loading: KEY_GAMES_OF_PLAYERS_LOADING})
export const gameInvitationsSet = hub.on<{gameInvitations: readonly FriendGameInvitation[]}>(
  'SET_GAME_INVITATIONS',
  (state, {gameInvitations}) => update(state, KEY_GAME_INVITATIONS, old => reuseEqual(old, gameInvitations)),
)
/**
 * One action sets both the rewards and the count, so no reader sees the new rewards beside the old
 * count.
 */
export const invitationRewardsSet = hub.sets('SET_FRIEND_INVITATION_REWARDS', {
  rewards: KEY_FRIEND_INVITATION_REWARDS,
  count: KEY_FRIEND_INVITATIONS_FINISHED,
})

/** What the drawer shows, from top to bottom. Headings are named by their texts' keys, since the language can change. */
export type FriendsListRow =
  | {readonly subtitle: TextKey; readonly count?: number; readonly isFriends?: true; readonly color?: 'accent'}
  | {readonly handleAllButtons: true}
  | Friend
  | FriendRequest

/**
 * Falls back to 'default' while the settings are absent or hold no order.
 */
export const friendsSortType: Query<FriendsSortType> = state => KEY_SETTINGS(state)?.friendsSortType ?? 'default'
const ownClanTag: Query<string | undefined> = state => KEY_PLAYER(state)?.clanTag
/**
 * The games are an input because a friend counts as in a game as soon as their id is a key of
 * `games`, whatever the entry holds. The clock, which `sortFriends` reads for presence, is not
 * among the inputs.
 */
export const sortedFriends = select(
  [KEY_FRIENDS, KEY_GAMES_OF_PLAYERS, friendsSortType, ownClanTag],
  (friends, games, by, clanTag) =>
    sortFriends(friends, {by, ownClanTag: clanTag, isInGame: friend => friend.id in games}),
)

const EMPTY: readonly FriendsListRow[] = []
/**
 * Builds one flat list from three groups: received requests, friends in their sorted order, then
 * sent requests. A group that is empty leaves out its heading as well. Rows of different kinds are
 * mixed, so whoever draws them has to tell them apart by their fields.
 */
export const friendsListRows = select(
  [ownPlayerId, KEY_FRIEND_REQUESTS, sortedFriends],
  (id, requests, friends): readonly FriendsListRow[] => {
    // Without the own id, received and sent requests cannot be told apart, so nothing is listed,
    // not even the friends.
    if (!id) return EMPTY
    const received = FriendRequest.getTargetRequests(id, requests)
    const sent = FriendRequest.getOwnRequests(id, requests)
    const rows: FriendsListRow[] = []
    if (received.length) rows.push({subtitle: 'friends_new_requests', color: 'accent'}, ...received)
    // The buttons for answering all come after the received requests and need at least three of
    // them: two requests give a heading and two rows, three give a heading, three rows and the
    // buttons.
    if (received.length > 2) rows.push({handleAllButtons: true})
    // This heading alone carries a count and the `isFriends` mark, which sets it apart from the
    // headings of requests.
    if (friends.length) rows.push({subtitle: 'common_friends', count: friends.length, isFriends: true}, ...friends)
    if (sent.length) rows.push({subtitle: 'friends_pending'}, ...sent)
    // An empty outcome is the same shared object each time, so readers that compare by identity
    // see no change.
    return rows.length ? rows : EMPTY
  },
)

/**
 * Compares the order after the fallback, so a player who never chose one counts as not having
 * changed it.
 */
export const friendsSortIsChanged: Query<boolean> = state => friendsSortType(state) !== 'default'
