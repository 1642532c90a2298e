/** The player's friends: kept on the device, and asked for in full only when the server knows more of them. */
import {batch, type Operation, type Query} from '~/base/store'
import {askedSinceChange, forAccount, inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {checkAndRequestNotificationPermission} from '~/core/operations/notificationPermission'
import type {Player} from '~/core/records/player'
import {friendApi} from '~/friends/api'
import {
  friendRemoved,
  friendRequestsSet,
  friendSet,
  friendsAreCurrentSet,
  friendsSet,
  KEY_FRIEND_REQUESTS,
  KEY_FRIENDS,
  KEY_FRIENDS_ARE_CURRENT,
} from '~/friends/state/friends'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {Friend} from '~/friends/records/friend'
import {
  loadStoredFriends,
  loadFriendsFetched,
  storeFriends,
  storeFriendsFetched,
  storeFriend,
  isStale,
} from '~/friends/storage/friendsCacheStorage'

// Ordered separately: a refresh covers only some friends, so it must not make a full load obsolete.
const fullLoads = inOrder()
const refreshes = inOrder()
/** Answers to requests go through it as well, so that no older list brings one back. */
export const requestLists = inOrder()
const friendLists = askedSinceChange()

async function keptOnDevice(id: string) {
  const [friends, lastFetched] = await Promise.all([loadStoredFriends(id), loadFriendsFetched(id)])
  return isStale(lastFetched) ? [] : (friends ?? [])
}

/** The server compares the number of friends only, which is the same after one has gone and another has come. */
const loadFriends =
  (id: string, inFull: boolean): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    if (!KEY_FRIENDS(getState()).length) {
      const friends = await forAccount(keptOnDevice(id))
      if (!KEY_FRIENDS(getState()).length) dispatch(friendsSet({friends}))
    }
    const isCountEnough = !inFull && KEY_FRIENDS_ARE_CURRENT(getState())
    if (!isCountEnough) dispatch(friendsAreCurrentSet({areCurrent: false}))
    const request = () =>
      friendApi.getFriends({expectedFriendsCount: isCountEnough ? KEY_FRIENDS(getState()).length : undefined})
    await fullLoads(friendLists.ask(request), friends => {
      if (!friends) return
      dispatch(batch(friendsSet({friends}), friendsAreCurrentSet({areCurrent: true})))
      void storeFriends(id, friends)
      void storeFriendsFetched(id)
    })
  }
/** Stored after the friends: whoever has left the requests may be one by now, and would be a stranger in between. */
const loadRequests =
  (friends?: Promise<unknown>): Operation<Promise<unknown>> =>
  (dispatch, getState) =>
    requestLists(Promise.all([friendApi.getPendingFriendRequests(), friends]), ([friendRequests]) => {
      const knownIds = KEY_FRIEND_REQUESTS(getState()).map(({id}) => id)
      dispatch(friendRequestsSet({friendRequests}))
      if (friendRequests.some(({id}) => !knownIds.includes(id))) void dispatch(checkAndRequestNotificationPermission())
    })

let newestLoad: Promise<boolean> | undefined
/** In full after a change: then the list may hold others, though no more than before. */
export const getFriendsAndFriendRequests =
  (inFull = false): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    newestLoad = succeeds(async () => {
      const id = ownPlayerId(getState())
      if (!id) return
      await dispatch(loadRequests(dispatch(loadFriends(id, inFull))))
    })
    return newestLoad
  }

/** After a change. A push message tells of it as well, and its load may be under way or have brought the change. */
export const loadUnlessKnown =
  (isKnown: Query<boolean>): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    await newestLoad
    if (!isKnown(getState())) await dispatch(getFriendsAndFriendRequests(true))
  }

const MOST_IMPORTANT = 30
/** Brings those up to date whom the player looks for first. */
export const getMostImportantFriendsAndFriendRequests = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const id = ownPlayerId(getState())
    if (!id) return
    const last = (friend: Friend) => friend.lastOnline?.getTime() ?? 0
    const playerIds = KEY_FRIENDS(getState())
      .toSorted((a, b) => Number(!!b.favourite) - Number(!!a.favourite) || last(b) - last(a))
      .slice(0, MOST_IMPORTANT)
      .map(friend => friend.id)
    const refresh = async () => {
      if (!playerIds.length) return
      const request = () => friendApi.getFriendsByIdsMinimized({playerIds})
      await refreshes(friendLists.ask(request), newer => {
        const byId = new Map(newer.map(friend => [friend.id, friend]))
        const friends = KEY_FRIENDS(getState()).map(friend => byId.get(friend.id) ?? friend)
        dispatch(friendsSet({friends}))
        if (newer.length) void storeFriends(id, friends)
      })
    }
    await Promise.all([refresh(), dispatch(loadRequests())])
  })

const store =
  (friend: Friend): Operation =>
  (dispatch, getState) => {
    dispatch(friendSet({friend}))
    const id = ownPlayerId(getState())
    if (id) void storeFriend(id, friend)
  }
const storeAll =
  (friends: readonly Friend[]): Operation =>
  (dispatch, getState) => {
    dispatch(friendsSet({friends}))
    const id = ownPlayerId(getState())
    if (id) void storeFriends(id, friends)
  }

/** A profile that was opened tells more than the list. */
export const onPlayerProfileFetchedCheckUpdateFriendsCache =
  (player: Player): Operation =>
  (dispatch, getState) => {
    const friend = KEY_FRIENDS(getState()).find(({id}) => id === player.id)
    if (friend) dispatch(store(Friend.fromFriendMergedWithPlayer(friend, player)))
  }

/** Resolves to whether the friend has gone. */
export const friendRemove =
  (friendId: string, onDone?: () => unknown): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: `remove friend ${friendId}`,
          request: () => friendApi.friendRemove({friendId}),
          reload: getFriendsAndFriendRequests(true),
          hasHappened: (_, now) => !KEY_FRIENDS(now).some(({id}) => id === friendId),
          onDone() {
            friendLists.changed()
            dispatch(friendRemoved({friendId}))
            dispatch(storeAll(KEY_FRIENDS(getState())))
            onDone?.()
          },
        }),
      ),
    )

/** Every friend who is named is to be a favourite from now on, or none of them. */
const mark = (
  friendIds: readonly string[],
  favourite: boolean,
  request: Operation<Promise<unknown>>,
  onDone?: () => unknown,
): Operation<Promise<boolean>> => {
  const marked = new Set(friendIds)
  const differs = (friend: Friend) => marked.has(friend.id) && !!friend.favourite !== favourite
  return (dispatch, getState) =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: `${favourite ? 'mark' : 'unmark'} ${friendIds}`,
          request,
          reload: getFriendsAndFriendRequests(true),
          hasHappened: (_, now) => !KEY_FRIENDS(now).some(differs),
          onDone() {
            friendLists.changed()
            const friends = KEY_FRIENDS(getState()).map(friend => (differs(friend) ? friend.copy({favourite}) : friend))
            dispatch(storeAll(friends))
            onDone?.()
          },
        }),
      ),
    )
}
export const markFriendAsFavourite = (friendId: string) =>
  mark([friendId], true, () => friendApi.markFriendAsFavourite({friendId}))
export const unmarkFriendAsFavourite = (friendId: string) =>
  mark([friendId], false, () => friendApi.unmarkFriendAsFavourite({friendId}))
export const markFriendsAsFavourite = (friendIds: readonly string[], onDone?: () => unknown) =>
  mark(friendIds, true, () => friendApi.markFriendsAsFavourite({friendIds}), onDone)
export const unmarkFriendsAsFavourite = (friendIds: readonly string[], onDone?: () => unknown) =>
  mark(friendIds, false, () => friendApi.unmarkFriendsAsFavourite({friendIds}), onDone)
