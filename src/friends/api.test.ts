/*
 * Puts each method of `friendApi` through `testRequests`, one row per method: first the input,
 * then what the answer has to be. That is a record class, `nothing`, or a function that judges the
 * answer. Rows that need something to exist beforehand give a function as input, which creates it
 * in the test world and returns the parameters.
 */
import {FriendsInvitationRewards} from '~/core/records/answers'
import {friendApi} from '~/friends/api'
import {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {PlayerSearchView} from '~/friends/records/playerSearchView'
import {PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {friendships} from '../../server/core/friendships.ts'
import {NOW, OWN_ID, gameServerUrl, here, joinGame, nothing, testRequests} from '../../tests/requests.ts'

/**
 * Makes a request to the own player directly in the server's world and returns its id. Accept,
 * decline, delete and block each use a visitor of their own, so none of them finds its request
 * already dealt with by another row.
 */
const asks = (from: string) => friendships(here.world).ask(from, OWN_ID)!.id

// The count given to `getFriends` must differ from the number of friends in the world: with an
// equal one the answer may be nothing instead of friends.
testRequests(friendApi, {
  getFriends: [{expectedFriendsCount: 2}, Friend],
  getFriendsByIdsMinimized: [{playerIds: ['resident-1', 'stranger']}, Friend],
  friendRemove: [{friendId: 'resident-3'}, nothing],
  markFriendAsFavourite: [{friendId: 'resident-1'}, nothing],
  unmarkFriendAsFavourite: [{friendId: 'resident-1'}, nothing],
  markFriendsAsFavourite: [{friendIds: ['resident-1', 'resident-2']}, nothing],
  unmarkFriendsAsFavourite: [{friendIds: ['resident-1']}, nothing],
  getFriendsInvitationRewards: [undefined, FriendsInvitationRewards],
  searchPlayersByUsername: [{username: 'fenw'}, PlayerSearchView],
  markAsOnline: [undefined, nothing],
  callOrigin: [undefined, nothing],
  getPendingFriendRequests: [undefined, FriendRequest],
  friendsAdd: [{targetPlayerId: 'resident-20'}, FriendRequest],
  friendsAcceptByTargetId: [{targetPlayerId: 'resident-13'}, nothing],
  friendsRequestAccept: [() => ({friendRequestId: asks('visitor-1')}), nothing],
  friendsRequestAcceptAll: [undefined, nothing],
  friendsRequestDecline: [() => ({friendRequestId: asks('visitor-2')}), nothing],
  friendRequestDelete: [() => ({friendRequestId: asks('visitor-3')}), nothing],
  friendRequestBlock: [() => ({friendRequestId: asks('visitor-4')}), nothing],
  sendPrivateChats: [{targetId: 'resident-1', msg: 'Hello', date: new Date(NOW - 1000).toISOString()}, Array.isArray],
  getPrivateChat: [{friendId: 'resident-1'}, PrivateChatMessage],
  getPrivateChats: [undefined, Array.isArray],
  deletePrivateChatMessage: [
    {
      friendId: 'resident-1',
      message: new PrivateChatMessage({msg: 'Hello', authorId: OWN_ID, date: new Date(NOW - 1000).toISOString()}),
    },
    nothing,
  ],
  loadGameInvitations: [
    () => {
      // Has to come before the request, as the check below reads `calls[0]` and fails on an empty
      // list.
      joinGame()
      return {gameServerUrl}
    },
    (calls: {gameIdAndServerUrl?: {serverUrl?: string}}[]) => calls[0]!.gameIdAndServerUrl!.serverUrl === gameServerUrl,
  ],
  checkIfGameHasPassword: [
    {gameServerUrl, gameId: 'none'},
    ({hasPassword}: {hasPassword: boolean}) => hasPassword === false,
  ],
  getGameIdsOfPlayers: [
    {gameServerUrl, playerIds: [OWN_ID, 'resident-1']},
    ({gameIds}: {gameIds: object}) => Object.keys(gameIds).join() === OWN_ID,
  ],
})
