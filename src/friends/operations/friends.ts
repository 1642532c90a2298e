/** The player's friends: kept on the device, and asked for in full only when the server knows more of them. */
import type {Operation} from '~/base/store'
import {forAccount, inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {checkAndRequestNotificationPermission} from '~/core/operations/notificationPermission'
import type {Player} from '~/core/records/player'
import {friendApi} from '~/friends/api'
import {
  friendRemoved,
  friendsAndRequestsSet,
  friendSet,
  friendsSet,
  KEY_FRIEND_REQUESTS,
  KEY_FRIENDS,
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

async function keptOnDevice(id: string) {
  const [friends, lastFetched] = await Promise.all([loadStoredFriends(id), loadFriendsFetched(id)])
  return isStale(lastFetched) ? [] : (friends ?? [])
}

export const getFriendsAndFriendRequests = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const id = ownPlayerId(getState())
    if (!id) return
    const inStore = KEY_FRIENDS(getState())
    const known = inStore.length ? inStore : await forAccount(keptOnDevice(id))
    await fullLoads(
      Promise.all([friendApi.getFriends({expectedFriendsCount: known.length}), friendApi.getPendingFriendRequests()]),
      ([answer, friendRequests]) => {
        if (answer) {
          void storeFriends(id, answer)
          void storeFriendsFetched(id)
        }
        // While the answer was on its way a friend may have been marked or removed: what the store holds is newer than what was known.
        const current = KEY_FRIENDS(getState())
        const friends = answer ?? (current.length || inStore.length ? current : known)
        const hasChanged =
          !!answer ||
          friends.length !== current.length ||
          friendRequests.length !== KEY_FRIEND_REQUESTS(getState()).length
        dispatch(friendsAndRequestsSet({friends, friendRequests}))
        if (hasChanged && friendRequests.length) void dispatch(checkAndRequestNotificationPermission())
      },
    )
  })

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
    await refreshes(
      Promise.all([
        playerIds.length ? friendApi.getFriendsByIdsMinimized({playerIds}) : [],
        friendApi.getPendingFriendRequests(),
      ]),
      ([newer, friendRequests]) => {
        const byId = new Map(newer.map(friend => [friend.id, friend]))
        const friends = KEY_FRIENDS(getState()).map(friend => byId.get(friend.id) ?? friend)
        dispatch(friendsAndRequestsSet({friends, friendRequests}))
        if (newer.length) void storeFriends(id, friends)
      },
    )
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
  (friendId: string): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      await dispatch(
        carryOut({
          id: `remove friend ${friendId}`,
          request: () => friendApi.friendRemove({friendId}),
          reload: getFriendsAndFriendRequests(),
          hasHappened: (_, now) => !KEY_FRIENDS(now).some(({id}) => id === friendId),
        }),
      )
      dispatch(friendRemoved({friendId}))
      dispatch(storeAll(KEY_FRIENDS(getState())))
    })

const mark =
  (favourite: boolean) =>
  (friendId: string): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      await forAccount(
        favourite ? friendApi.markFriendAsFavourite({friendId}) : friendApi.unmarkFriendAsFavourite({friendId}),
      )
      const friend = KEY_FRIENDS(getState()).find(({id}) => id === friendId)
      if (friend) dispatch(store(friend.copy({favourite})))
    })
export const markFriendAsFavourite = mark(true)
export const unmarkFriendAsFavourite = mark(false)

const markAll =
  (favourite: boolean) =>
  (friendIds: readonly string[]): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      await forAccount(
        favourite ? friendApi.markFriendsAsFavourite({friendIds}) : friendApi.unmarkFriendsAsFavourite({friendIds}),
      )
      const marked = new Set(friendIds)
      dispatch(
        storeAll(
          KEY_FRIENDS(getState()).map(friend =>
            marked.has(friend.id) && !!friend.favourite !== favourite ? friend.copy({favourite}) : friend,
          ),
        ),
      )
    })
export const markFriendsAsFavourite = markAll(true)
export const unmarkFriendsAsFavourite = markAll(false)
