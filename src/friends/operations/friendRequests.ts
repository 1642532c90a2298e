/** Asking to be friends, and answering those who ask. */
import {Logger} from '~/base/logger'
import {showAlert} from '~/base/modals'
import type {Dispatch, Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {forAccount, succeeds} from '~/base/answers'
import {friendApi} from '~/friends/api'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {friendRequestAdded, friendRequestRemoved} from '~/friends/state/friends'
import type {FriendRequest} from '~/friends/records/friendRequest'

const alert = (title: string, msg: string) => showAlert({title, msg})

/** False, with the reason shown, for a player who is banned; other failures are logged and give nothing. */
async function unlessBanned<R>(dispatch: Dispatch, run: () => Promise<R>): Promise<R | false | undefined> {
  try {
    return await run()
  } catch (error) {
    if ((error as Error | undefined)?.message === 'banned') {
      dispatch(alert(strings.banned_friend_request_failed_title, strings.banned_friend_request_failed_message))
      return false
    }
    Logger.logFailure(error)
    return undefined
  }
}

/** True when the other player has been asked. */
export const friendsAdd =
  (targetPlayerId: string): Operation<Promise<boolean | undefined>> =>
  dispatch =>
    unlessBanned(dispatch, async () => {
      const friendRequest = await forAccount(friendApi.friendsAdd({targetPlayerId}))
      if (!friendRequest) {
        dispatch(
          alert(strings.friends_privacy_friend_request_failed_title, strings.friends_privacy_friend_request_failed_msg),
        )
        return false
      }
      dispatch(friendRequestAdded({friendRequest}))
      await dispatch(getFriendsAndFriendRequests())
      return true
    })

const accept = (dispatch: Dispatch, request: () => Promise<unknown>) =>
  unlessBanned(dispatch, async () => {
    await request()
    return dispatch(getFriendsAndFriendRequests())
  })
export const friendsAcceptByTargetId =
  (targetPlayerId: string): Operation<Promise<boolean | undefined>> =>
  dispatch =>
    accept(dispatch, () => friendApi.friendsAcceptByTargetId({targetPlayerId}))
export const friendsRequestAccept =
  ({id = ''}: FriendRequest): Operation<Promise<boolean | undefined>> =>
  dispatch =>
    accept(dispatch, () => friendApi.friendsRequestAccept({friendRequestId: id}))
/** The list follows by itself. */
export const friendsRequestAcceptAll = (): Operation<Promise<boolean | undefined>> => dispatch =>
  unlessBanned(dispatch, async () => {
    await friendApi.friendsRequestAcceptAll()
    void dispatch(getFriendsAndFriendRequests())
    return true
  })

const end =
  (request: (args: {friendRequestId: string}) => Promise<void>) =>
  ({id = ''}: FriendRequest): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      await forAccount(request({friendRequestId: id}))
      dispatch(friendRequestRemoved({friendRequestId: id}))
    })
export const friendsRequestDecline = end(friendApi.friendsRequestDecline)
export const friendRequestDelete = end(friendApi.friendRequestDelete)
export const friendRequestBlock = end(friendApi.friendRequestBlock)
