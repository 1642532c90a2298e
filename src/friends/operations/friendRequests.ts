/** Asking to be friends, and answering those who ask. */
import {succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {ServerError} from '~/base/http/requests'
import {showAlert, type Alert} from '~/base/modals'
import type {Operation, Query, RootState} from '~/base/store'
import {paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {friendApi} from '~/friends/api'
import {getFriendsAndFriendRequests, loadUnlessKnown, requestLists} from '~/friends/operations/friends'
import {FriendRequest} from '~/friends/records/friendRequest'
import {friendRequestRemoved, KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {initBlockedPlayers} from '~/support/operations/blockedPlayers'

/**
 * Resolves to whether the change was made. A failure comes out as false, so callers need no catch.
 */
type Attempt = Operation<Promise<boolean>>

/** With the player's name, where it is known: by now somebody else may have been asked. */
function explain({message}: Error, username: string | undefined): Alert | undefined {
  // The error's message is the code that picks the text. 'banned' arrives with the failed request,
  // while 'unwanted' is thrown by `friendsAdd` below.
  if (message === 'banned')
    return {
      title: strings.banned_friend_request_failed_title,
      msg: paragraphs(username, strings.banned_friend_request_failed_message),
    }
  if (message === 'unwanted')
    return {
      title: strings.friends_privacy_friend_request_failed_title,
      msg: paragraphs(username, strings.friends_privacy_friend_request_failed_msg),
    }
  // Any other failure, a 500 for example, gets no words from here, but `change` still throws it
  // on.
  return undefined
}

interface FriendChange {
  readonly id: string
  /**
   * Called when the change is carried out, not when it is described, so building a `FriendChange`
   * sends nothing.
   */
  readonly request: () => Promise<unknown>
  /** Finds the change in the lists of friends and requests. */
  readonly hasHappened: Query<boolean>
  readonly onDone?: Operation<unknown> | undefined
  readonly username?: string | undefined
}
/**
 * Only refusals are told, unless the change has been made already: by another device, or before the lists could not be
 * loaded.
 */
const change =
  ({id, request, hasHappened, onDone, username}: FriendChange): Attempt =>
  (dispatch, getState) =>
    succeeds(async () => {
      // In full, because a list that is compared by its length looks unchanged when one friend has
      // gone and another has come.
      const reload = getFriendsAndFriendRequests(true)
      try {
        await dispatch(
          carryOut({
            id,
            request,
            reload,
            hasHappened: (_, now) => hasHappened(now),
            onDone: () => onDone && dispatch(onDone),
          }),
        )
      } catch (error) {
        const isRefused = error instanceof ServerError && error.isRefusal
        // The order matters: the lists are loaded first, and the state is read again after that.
        // If the load fails, the old lists prove nothing and the refusal is explained as usual.
        if (isRefused && (await dispatch(reload)) && hasHappened(getState())) return
        const reason = explain(error as Error, username)
        if (reason) dispatch(showAlert({...reason, explainsFailure: true}))
        // Thrown on even after the alert, so that `succeeds` turns it into false.
        throw error
      }
    })

const isFriend = (state: RootState, playerId: string | undefined) => KEY_FRIENDS(state).some(({id}) => id === playerId)

/** Loads the new friend. */
const befriend = (added: FriendChange) => change({...added, onDone: loadUnlessKnown(added.hasHappened)})

export const friendsAdd = (targetPlayerId: string, username?: string) =>
  befriend({
    id: `ask ${targetPlayerId} to be friends`,
    async request() {
      // An answer without content is no error to the request itself. It becomes one here, so that
      // `change` fails and `explain` finds its text.
      if (!(await friendApi.friendsAdd({targetPlayerId}))) throw new ServerError(403, 'unwanted')
    },
    // Either outcome counts: the other player has become a friend at once, or the question now
    // waits among the requests.
    hasHappened: state =>
      isFriend(state, targetPlayerId) || KEY_FRIEND_REQUESTS(state).some(({target}) => target?.id === targetPlayerId),
    username,
  })
export const friendsAcceptByTargetId = (targetPlayerId: string) =>
  befriend({
    id: `accept friend ${targetPlayerId}`,
    request: () => friendApi.friendsAcceptByTargetId({targetPlayerId}),
    hasHappened: state => isFriend(state, targetPlayerId),
  })
export const friendsRequestAccept = ({id = '', originator}: FriendRequest) =>
  befriend({
    id: `accept friend request ${id}`,
    request: () => friendApi.friendsRequestAccept({friendRequestId: id}),
    // Judged by the friend and not by the missing request. The request stays listed until the
    // lists are loaded, so it can be accepted again if that load fails.
    hasHappened: state => isFriend(state, originator?.id),
  })
export const friendsRequestAcceptAll = () =>
  befriend({
    id: 'accept all friend requests',
    request: friendApi.friendsRequestAcceptAll,
    // Has happened once no request that `getTargetRequests` finds for the player is left.
    hasHappened: state => !FriendRequest.getTargetRequests(ownPlayerId(state) ?? '', KEY_FRIEND_REQUESTS(state)).length,
  })

/**
 * `how` only tells the ids of the three changes apart. The request's place in the list is given up
 * without loading the lists again.
 */
const end =
  (how: string, request: (args: {friendRequestId: string}) => Promise<void>, onDone?: Operation<unknown>) =>
  ({id = ''}: FriendRequest): Attempt =>
  dispatch => {
    const remove = () => dispatch(friendRequestRemoved({friendRequestId: id}))
    return dispatch(
      change({
        id: `${how} friend request ${id}`,
        // The same removal is given for both callbacks, so the row goes whichever of them
        // `requestLists` runs.
        request: () => requestLists(request({friendRequestId: id}), remove, remove),
        hasHappened: state => !KEY_FRIEND_REQUESTS(state).some(each => each.id === id),
        onDone,
      }),
    )
  }
export const friendsRequestDecline = end('decline', friendApi.friendsRequestDecline)
export const friendRequestDelete = end('withdraw', friendApi.friendRequestDelete)
/**
 * Blocking also changes the list of blocked players, so that is loaded afterwards.
 */
export const friendRequestBlock = end('block', friendApi.friendRequestBlock, initBlockedPlayers())
