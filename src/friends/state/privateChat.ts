/** The conversations that have been opened, and how many lines of others wait to be read. */
import {reuseEqual} from '~/base/reuseEqual'
import {select, selectFor, slice, update, type Query} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {mergeMessages, type PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import type {UnreadCounts} from '~/friends/storage/privateChatStorage'

type Messages = readonly PrivateChatMessage[]
const chat = slice('private-chat')
const NONE: Messages = []
const NOTHING_UNREAD: UnreadCounts = {}
/** By their partners, newest line first. Several can lie on each other. */
export const KEY_PRIVATE_CHATS = chat.key<Readonly<Record<string, Messages>>>('chats', {})
/** Whose chats are in sight: what they write counts as read. */
export const KEY_PARTNERS_IN_SIGHT = chat.key<readonly string[]>('in-sight', [])
export const KEY_UNREAD_PRIVATE_MESSAGES = chat.key('unread', NOTHING_UNREAD)

export const privateChatSet = chat.on<{friendId: string; messages: Messages}>(
  'SET_PRIVATE_CHAT',
  (state, {friendId, messages}) => update(state, KEY_PRIVATE_CHATS, chats => ({...chats, [friendId]: messages})),
)
export const partnerInSight = chat.on<{friendId: string; isInSight: boolean}>(
  'PRIVATE_CHAT_PARTNER_IN_SIGHT',
  (state, {friendId, isInSight}) =>
    update(state, KEY_PARTNERS_IN_SIGHT, ids => [
      ...ids.filter(id => id !== friendId),
      ...(isInSight ? [friendId] : []),
    ]),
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
/** With the lines that are still on their way. */
export const privateChatWith = selectFor((friendId: string) =>
  select([state => KEY_PRIVATE_CHATS(state)[friendId] ?? NONE, KEY_SENDING], (messages, sending) =>
    mergeMessages(
      messages,
      sending.filter(outgoing => outgoing.friendId === friendId).map(({message}) => message),
    ),
  ),
)

/** Without the messages of former friends, and of those whose request has ended: their chats can no longer be opened. */
export const unreadPrivateMessageCount: Query<number> = select(
  [KEY_UNREAD_PRIVATE_MESSAGES, KEY_FRIENDS, KEY_FRIEND_REQUESTS, ownPlayerId],
  (counts, friends, requests, ownId) => {
    const partners = new Set([...friends, ...requests.map(request => request.otherSide(ownId))].map(one => one?.id))
    return Object.entries(counts).reduce((sum, [id, count]) => (partners.has(id) ? sum + count : sum), 0)
  },
)
