/** The conversation that is open, and how many lines of others wait to be read. */
import {get, select, set, slice, update, type Query} from '~/base/store'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {reuseEqual} from '~/base/reuseEqual'
import type {PrivateChatMessage} from '~/friends/records/privateChatMessage'
import type {UnreadCounts} from '~/friends/storage/privateChatStorage'

const chat = slice('private-chat')
const NONE: readonly PrivateChatMessage[] = []
const NOTHING_UNREAD: UnreadCounts = {}
export const KEY_CHAT = chat.key('messages', NONE)
/** Without one no conversation is open. */
export const KEY_CHAT_FRIEND_ID = chat.key<string>('friend-id')
const KEY_CHAT_REQUEST_ID = chat.key<string>('friend-request-id')
const KEY_UNREAD = chat.key('unread', NOTHING_UNREAD)

export const chatSet = chat.sets('SET_PRIVATE_CHAT', {chat: KEY_CHAT})
/** A new partner starts with an empty list, so that one friend's messages never show under another's name. */
export const chatFriendSet = chat.on<{friendId?: string | undefined; friendRequestId?: string | undefined}>(
  'SET_PRIVATE_CHAT_FRIEND',
  (state, {friendId, friendRequestId}) => {
    const next = get(state, KEY_CHAT_FRIEND_ID) === friendId ? state : set(state, KEY_CHAT, NONE)
    return set(set(next, KEY_CHAT_FRIEND_ID, friendId), KEY_CHAT_REQUEST_ID, friendRequestId)
  },
)
export const unreadSet = chat.on<{unread: UnreadCounts}>('SET_PRIVATE_CHAT_UNREAD', (state, {unread}) =>
  update(state, KEY_UNREAD, old => reuseEqual(old, unread)),
)

export const privateChatSelectors = {
  /** Newest first. */
  privateChat: KEY_CHAT,
  privateChatFriendId: KEY_CHAT_FRIEND_ID,
  /** Nothing for somebody who is no friend yet. */
  privateChatFriend: select([KEY_FRIENDS, KEY_CHAT_FRIEND_ID], (friends, id) =>
    id ? friends.find(friend => friend.id === id) : undefined,
  ),
  privateChatFriendRequest: select([KEY_FRIEND_REQUESTS, KEY_CHAT_REQUEST_ID], (requests, id) =>
    id ? requests.find(request => request.id === id) : undefined,
  ),
  privateChatUnreadCounts: KEY_UNREAD,
  privateChatUnreadCount: select([KEY_UNREAD], counts =>
    Object.values(counts).reduce((sum, count) => sum + count, 0),
  ) satisfies Query<number>,
}
