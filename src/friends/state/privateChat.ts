/** The conversation that is open, and how many lines of others wait to be read. */
import {get, select, set, slice, update, type Query} from '~/base/store'
import {reuseEqual} from '~/base/reuseEqual'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {mergeMessages, type PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import type {UnreadCounts} from '~/friends/storage/privateChatStorage'

const chat = slice('private-chat')
const NONE: readonly PrivateChatMessage[] = []
const NOTHING_UNREAD: UnreadCounts = {}
/** Newest first. */
export const KEY_PRIVATE_CHAT = chat.key('messages', NONE)
/** Without one no conversation is open. */
export const KEY_PRIVATE_CHAT_FRIEND_ID = chat.key<string>('friend-id')
export const KEY_UNREAD_PRIVATE_MESSAGES = chat.key('unread', NOTHING_UNREAD)

export const chatSet = chat.sets('SET_PRIVATE_CHAT', {chat: KEY_PRIVATE_CHAT})
/** A new partner starts with an empty list, so that one friend's messages never show under another's name. */
export const chatFriendSet = chat.on<{friendId?: string | undefined}>(
  'SET_PRIVATE_CHAT_FRIEND',
  (state, {friendId}) => {
    const next = get(state, KEY_PRIVATE_CHAT_FRIEND_ID) === friendId ? state : set(state, KEY_PRIVATE_CHAT, NONE)
    return set(next, KEY_PRIVATE_CHAT_FRIEND_ID, friendId)
  },
)
export const unreadSet = chat.on<{unread: UnreadCounts}>('SET_PRIVATE_CHAT_UNREAD', (state, {unread}) =>
  update(state, KEY_UNREAD_PRIVATE_MESSAGES, old => reuseEqual(old, unread)),
)

interface Outgoing {
  readonly friendId: string
  readonly message: PrivateChatMessage
}
const KEY_SENDING = chat.key<readonly Outgoing[]>('sending', [])
export const sendingStarted = chat.on<Outgoing>('PRIVATE_CHAT_SENDING_STARTED', (state, outgoing) =>
  update(state, KEY_SENDING, all => [...all, outgoing]),
)
export const sendingEnded = chat.on<{message: PrivateChatMessage}>('PRIVATE_CHAT_SENDING_ENDED', (state, {message}) =>
  update(state, KEY_SENDING, all => all.filter(outgoing => outgoing.message !== message)),
)
/** The open chat with the lines that are still on their way, newest first. */
export const shownMessages = select(
  [KEY_PRIVATE_CHAT, KEY_SENDING, KEY_PRIVATE_CHAT_FRIEND_ID],
  (messages, sending, id) =>
    mergeMessages(
      messages,
      sending.filter(({friendId}) => friendId === id).map(({message}) => message),
    ),
)
export const isBeingSent =
  (message: PrivateChatMessage): Query<boolean> =>
  state =>
    KEY_SENDING(state).some(outgoing => outgoing.message === message)

/** Without the messages of former friends, and of those whose request has ended: their chats can no longer be opened. */
export const unreadPrivateMessageCount: Query<number> = select(
  [KEY_UNREAD_PRIVATE_MESSAGES, KEY_FRIENDS, KEY_FRIEND_REQUESTS, ownPlayerId],
  (counts, friends, requests, ownId) => {
    const partners = new Set([...friends, ...requests.map(request => request.otherSide(ownId))].map(one => one?.id))
    return Object.entries(counts).reduce((sum, [id, count]) => (partners.has(id) ? sum + count : sum), 0)
  },
)
