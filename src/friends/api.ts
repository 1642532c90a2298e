/** Friends, who wants to be one, private chats, and where friends play. */
import {core, maybe, optional, withArgs, gameServer, nothing, server, type AtGameServer} from '~/base/http/requests'
import {flag, isPlain, list, number, one, record, text, time} from '~/base/record'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {FriendsInvitationRewards, GameIdsOfPlayers} from '~/core/records/answers'
import type {ById} from '~/core/records/byId'
import type {Emoji} from '~/core/records/emoji'
import {FriendRows} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {FriendGameInvitation} from '~/friends/records/gameInvitation'
import {PlayerSearchView} from '~/friends/records/playerSearchView'
import {PrivateChatMessage} from '~/friends/records/privateChatMessage'

/**
 * Reads one request, alone in `friendsAdd` and row by row in `getPendingFriendRequests`. One
 * without an id, or with an empty one, reads as `undefined`: accepting, declining, deleting and
 * blocking all name a request by its id.
 */
const friendRequest = {
  read: (answer: unknown) => {
    const request = FriendRequest.fromObject(answer)
    return request?.id ? request : undefined
  },
}
/**
 * Gives status 403 a meaning callers can tell from other failures. Asking and accepting carry it;
 * declining, deleting and blocking do without.
 */
const banned = {meaning: {403: 'banned'}}
/** Emojis travel by their ids. */
const chat = withArgs((lines, {emojisById}: {readonly emojisById?: ById<Emoji> | undefined}) =>
  Array.isArray(lines) ? PrivateChatMessage.messagesFromArray(lines, emojisById) : undefined,
)
/**
 * These shapes are shared by several calls. The field's name must be the one in the braces of the
 * path, so renaming it here means changing the paths, too.
 */
const friendId = {friendId: text}
const friendIds = {friendIds: list(text)}
const friendRequestId = {friendRequestId: text}
/**
 * Called through `friendApi.getFriends`, which turns a count of 0 into `undefined`: 2 is passed on
 * as 2, while 0 is treated as if no count were given.
 */
const getFriends = core.get('/friends/minimized', {expectedFriendsCount: optional(number)}, maybe(FriendRows))

const withClientId = {withClientId: true}
/**
 * For calls that ask without changing anything though they use PUT or POST, such as
 * `getPrivateChat` with its optional date. `markAsOnline` has it as well. `sendPrivateChats` must
 * not get it, because it adds a message.
 */
const reads = {onlyReads: true}
class PasswordPresence extends record({hasPassword: flag}) {}

/**
 * Calls to the core server are built once, when the module loads. Those to a game server are built
 * anew at each call, since the address comes with the parameters. `friendsAdd` and
 * `friendsAcceptByTargetId` post the same body to the same path and differ only in what they read
 * from the answer: the first gives the request, the second nothing.
 */
export const friendApi = {
  /** Nothing while the list is as long as expected. */
  getFriends: ({expectedFriendsCount}: {readonly expectedFriendsCount?: number | undefined} = {}) =>
    getFriends({expectedFriendsCount: expectedFriendsCount || undefined}),
  getFriendsByIdsMinimized: core.put('/friends/multiple/minimized', {playerIds: list(text)}, FriendRows, reads),
  friendRemove: core.delete('/friends/{friendId}', friendId),
  markFriendAsFavourite: core.put('/friends/{friendId}/favourite', friendId),
  unmarkFriendAsFavourite: core.delete('/friends/{friendId}/favourite', friendId),
  markFriendsAsFavourite: core.put('/friends/favourites/mark', friendIds),
  unmarkFriendsAsFavourite: core.put('/friends/favourites/unmark', friendIds),
  getFriendsInvitationRewards: core.get('/friends/invitationRewards', {}, FriendsInvitationRewards),
  searchPlayersByUsername: core.get('/players/search', {username: text}, list(one(PlayerSearchView))),
  markAsOnline: core.put('/players/online', {}, nothing, reads),
  callOrigin: server(ServerUrlManager.getBaseUrlServerOrigin).get('/', {}, nothing, {signedOut: true}),

  /** Sent and received. */
  getPendingFriendRequests: core.get('/friendRequests', {}, list(friendRequest)),
  /** Nothing when the player wants no requests. */
  friendsAdd: core.post('/friendRequests', {targetPlayerId: text}, maybe(friendRequest), banned),
  friendsAcceptByTargetId: core.post('/friendRequests', {targetPlayerId: text}, nothing, banned),
  friendsRequestAccept: core.post('/friendRequests/{friendRequestId}/accept', friendRequestId, nothing, banned),
  friendsRequestAcceptAll: core.post('/friendRequests/accept/all', {}, nothing, banned),
  friendsRequestDecline: core.post('/friendRequests/{friendRequestId}/decline', friendRequestId),
  friendRequestDelete: core.delete('/friendRequests/{friendRequestId}', friendRequestId),
  friendRequestBlock: core.post('/friendRequests/{friendRequestId}/block', friendRequestId),

  /** What came from any friend since the last time. */
  getPrivateChats: core.get('/privateChat', {}, chat),
  getPrivateChat: core.post('/privateChat/{friendId}', {...friendId, date: optional(time)}, chat, reads),
  /** Answers like `getPrivateChats`. */
  sendPrivateChats: core.post('/privateChat', {targetId: text, msg: optional(text), emojiId: optional(text), date: time}, chat),
  deletePrivateChatMessage: core.post('/privateChat/{friendId}/delete', {...friendId, message: one(PrivateChatMessage)}),

  // Builds the request and sends it at once, hence the empty call at the end. Being `async`, it
  // turns an error thrown while building into a rejected promise.
  loadGameInvitations: async (at: AtGameServer) =>
    gameServer(at).get(
      '/api/public/game/friends/invitations',
      {},
      {
        // The address is added from the server that was asked, so that an invitation says where
        // its game runs: `{gameId: 'a'}` from server S gets `{gameId: 'a', serverUrl: S}`. It
        // comes after the spread and so wins over a field of that name in the answer. Entries that
        // are no plain objects are dropped; an answer that is no list reads as `undefined`.
        read: answer =>
          Array.isArray(answer)
            ? answer.filter(isPlain).map(
                invitation =>
                  new FriendGameInvitation({
                    ...invitation,
                    gameIdAndServerUrl: {gameId: invitation.gameId, serverUrl: at.gameServerUrl},
                  }),
              )
            : undefined,
      },
      withClientId,
    )(),
  // The players go into the body, and the rest of the parameters picks the server.
  getGameIdsOfPlayers: async ({playerIds, ...at}: AtGameServer & {readonly playerIds: readonly string[]}) =>
    gameServer(at).post('/api/public/game/idsOfPlayers', {playerIds: list(text)}, GameIdsOfPlayers, reads)({playerIds}),
  checkIfGameHasPassword: async ({gameId, ...at}: AtGameServer & {readonly gameId: string}) =>
    gameServer(at).get('/api/public/game/customGames/checkPasswordPresence', {gameId: text}, PasswordPresence, withClientId)({gameId}),
}
