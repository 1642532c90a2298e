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
import {getFriendsAndFriendRequests, requestLists} from '~/friends/operations/friends'
import {FriendRequest} from '~/friends/records/friendRequest'
import {friendRequestRemoved, KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'

type Attempt = Operation<Promise<boolean>>

/** With the player's name, where it is known: by now somebody else may have been asked. */
function explain({message}: Error, username: string | undefined): Alert | undefined {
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
  return undefined
}

/**
 * `hasHappened` finds the change in the lists of friends and requests. Only refusals are told, unless it has been made
 * already: by another device, or before the lists could not be loaded.
 */
const change =
  (id: string, request: () => Promise<unknown>, hasHappened: Query<boolean>, username?: string): Attempt =>
  (dispatch, getState) =>
    succeeds(async () => {
      const reload = getFriendsAndFriendRequests(true)
      try {
        await dispatch(carryOut({id, request, reload, hasHappened: (_, now) => hasHappened(now)}))
      } catch (error) {
        const isRefused = error instanceof ServerError && error.isRefusal
        if (isRefused && (await dispatch(reload)) && hasHappened(getState())) return
        const reason = explain(error as Error, username)
        if (reason) dispatch(showAlert({...reason, explainsFailure: true}))
        throw error
      }
    })

const isFriend = (state: RootState, playerId: string | undefined) => KEY_FRIENDS(state).some(({id}) => id === playerId)

/** Loads the new friend. */
const befriend =
  (...changing: Parameters<typeof change>): Attempt =>
  async dispatch => {
    const hasChanged = await dispatch(change(...changing))
    if (hasChanged) await dispatch(getFriendsAndFriendRequests(true))
    return hasChanged
  }

export const friendsAdd = (targetPlayerId: string, username?: string) =>
  befriend(
    `ask ${targetPlayerId} to be friends`,
    async () => {
      if (!(await friendApi.friendsAdd({targetPlayerId}))) throw new ServerError(403, 'unwanted')
    },
    state =>
      isFriend(state, targetPlayerId) || KEY_FRIEND_REQUESTS(state).some(({target}) => target?.id === targetPlayerId),
    username,
  )
export const friendsAcceptByTargetId = (targetPlayerId: string) =>
  befriend(
    `accept friend ${targetPlayerId}`,
    () => friendApi.friendsAcceptByTargetId({targetPlayerId}),
    state => isFriend(state, targetPlayerId),
  )
export const friendsRequestAccept = ({id = '', originator}: FriendRequest) =>
  befriend(
    `accept friend request ${id}`,
    () => friendApi.friendsRequestAccept({friendRequestId: id}),
    state => isFriend(state, originator?.id),
  )
export const friendsRequestAcceptAll = () =>
  befriend(
    'accept all friend requests',
    friendApi.friendsRequestAcceptAll,
    state => !FriendRequest.getTargetRequests(ownPlayerId(state) ?? '', KEY_FRIEND_REQUESTS(state)).length,
  )

const end =
  (how: string, request: (args: {friendRequestId: string}) => Promise<void>) =>
  ({id = ''}: FriendRequest): Attempt =>
  dispatch => {
    const remove = () => dispatch(friendRequestRemoved({friendRequestId: id}))
    return dispatch(
      change(
        `${how} friend request ${id}`,
        () => requestLists(request({friendRequestId: id}), remove, remove),
        state => !KEY_FRIEND_REQUESTS(state).some(each => each.id === id),
      ),
    )
  }
export const friendsRequestDecline = end('decline', friendApi.friendsRequestDecline)
export const friendRequestDelete = end('withdraw', friendApi.friendRequestDelete)
export const friendRequestBlock = end('block', friendApi.friendRequestBlock)
