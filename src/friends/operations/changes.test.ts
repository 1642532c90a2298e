/*
 * Tests the changes a player can make to friends, requests, event invitations and private
 * messages, as rows for testChanges. A row prepares the state, makes the change, names the request
 * expected for it, and says how to load the data and which part of the state to compare. The
 * preparation matters because several changes pick their request, invitation or message out of the
 * loaded state. Rows about friends and requests spread lists and replace only what differs.
 */
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import {answerOldPalsNewHowlsInvitation, getPendingOldPalsNewHowlsInvitations} from '~/friends/oldPals/operations'
import {KEY_PENDING_INVITATIONS} from '~/friends/oldPals/state'
import {
  friendRequestBlock,
  friendsAdd,
  friendsRequestAccept,
  friendsRequestAcceptAll,
  friendsRequestDecline,
} from '~/friends/operations/friendRequests'
import {friendRemove, getFriendsAndFriendRequests, markFriendAsFavourite} from '~/friends/operations/friends'
import {deletePrivateChatMessage, loadPrivateChat, sendPrivateChatMessage} from '~/friends/operations/privateChat'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {privateChatWith} from '~/friends/state/privateChat'
import {READY_PLAYER, VETERAN} from '../../../server/auth/accounts.ts'
import {testChanges, type ChangeRow} from '../../../tests/changes'
import type {Hub} from '../../../tests/visitHub'

const FRIEND = 'resident-1'
/**
 * The player is loaded before the friends, one after the other.
 */
const load: Operation<Promise<unknown>> = async dispatch => {
  await dispatch(getAndSetPlayer(true))
  await dispatch(getFriendsAndFriendRequests())
}
/**
 * With satisfies the shape is checked while the members stay known as present; a Partial
 * annotation would make them optional in the rows that spread them.
 */
const lists = {
  prepare: hub => hub.dispatch(load),
  load,
  // Friends are sorted by id so that their order does not count, while requests are compared in
  // the order of the store.
  shows: state => [
    KEY_FRIENDS(state)
      .map(({id}) => id)
      .toSorted(),
    KEY_FRIEND_REQUESTS(state).map(({id}) => id),
  ],
} satisfies Partial<ChangeRow>
/**
 * Relies on prepare having loaded at least one request, the first being the request-1 that the
 * expected paths name.
 */
const request = (hub: Hub) => hub.read(KEY_FRIEND_REQUESTS)[0]!

testChanges({
  'asking somebody to be friends': {
    ...lists,
    change: () => friendsAdd('resident-20'),
    request: 'POST /core/friendRequests',
  },
  'accepting a request': {
    ...lists,
    change: hub => friendsRequestAccept(request(hub)),
    request: 'POST /core/friendRequests/request-1/accept',
  },
  'accepting all requests': {
    ...lists,
    change: friendsRequestAcceptAll,
    request: 'POST /core/friendRequests/accept/all',
  },
  'declining a request': {
    ...lists,
    change: hub => friendsRequestDecline(request(hub)),
    request: 'POST /core/friendRequests/request-1/decline',
  },
  'blocking who has asked': {
    ...lists,
    change: hub => friendRequestBlock(request(hub)),
    request: 'POST /core/friendRequests/request-1/block',
  },
  'removing a friend': {
    ...lists,
    change: () => friendRemove(FRIEND),
    request: `DELETE /core/friends/${FRIEND}`,
  },
  'marking a favourite': {
    ...lists,
    change: () => markFriendAsFavourite(FRIEND),
    request: `PUT /core/friends/${FRIEND}/favourite`,
    // Marking a favourite leaves the ids as they were, so the shared shows would see no
    // difference.
    shows: state => KEY_FRIENDS(state).find(({id}) => id === FRIEND)?.favourite,
  },
  'joining an event with an old pal': {
    prepare(hub) {
      // Signing in comes before the load, because the invitation belongs to this account. Its
      // password is taken from READY_PLAYER, so the two accounts must have the same one.
      hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
      return hub.dispatch(getPendingOldPalsNewHowlsInvitations())
    },
    change: hub => answerOldPalsNewHowlsInvitation(hub.read(KEY_PENDING_INVITATIONS)[0]!.id, true),
    request: 'POST /core/oldPalsNewHowls/invitations/pals-1/accept',
    load: getPendingOldPalsNewHowlsInvitations(),
    shows: KEY_PENDING_INVITATIONS,
  },
  'deleting a private message': {
    async prepare({dispatch}) {
      await dispatch(loadPrivateChat(FRIEND))
      // There has to be a message to delete, so one is sent as part of the preparation.
      await dispatch(sendPrivateChatMessage('Hello', undefined, READY_PLAYER.id, FRIEND))
    },
    // The message is found by its text, which prepare has just sent.
    change: hub =>
      deletePrivateChatMessage(
        FRIEND,
        hub.read(privateChatWith(FRIEND)).find(({msg}) => msg === 'Hello')!,
      ),
    request: `POST /core/privateChat/${FRIEND}/delete`,
    // The shared load does not bring the chat, so it is loaded in addition.
    load: async dispatch => {
      await dispatch(load)
      await dispatch(loadPrivateChat(FRIEND))
    },
    // True before the deletion and false after it.
    shows: state => privateChatWith(FRIEND)(state).some(({msg}) => msg === 'Hello'),
    isRepeatable: true,
    pressedOnce: true,
    isGivenUp: true,
    isSilent: true,
  },
  'a private message': {
    prepare: hub => hub.dispatch(loadPrivateChat(FRIEND)),
    change: () => sendPrivateChatMessage('Hello', undefined, READY_PLAYER.id, FRIEND),
    request: 'POST /core/privateChat',
    load: async dispatch => {
      await dispatch(load)
      await dispatch(loadPrivateChat(FRIEND))
    },
    // The delivery is compared along with the text, so the same message in another delivery state
    // counts as different.
    shows: state => privateChatWith(FRIEND)(state).map(({msg, delivery}) => [msg, delivery]),
    pressedOnce: true,
    isSilent: true,
  },
})
