/** Whoever writes too much too fast has to wait a while, in all chats at once. */
import {get, set, slice} from '~/base/store'

const chat = slice('chat')
/** When the newest messages were sent, the newest first. */
export const KEY_CHAT_DATES = chat.key<readonly number[]>('chat-dates', [])
/** Until the player may write again; 0 while there is no lock. */
export const KEY_SPAM_PROTECTION_SECONDS = chat.key('seconds', 0)
const KEPT_DATES = 4

export const chatDateAdded = chat.on<{newChat: number}>('CHAT_SET_CHAT_DATES', (state, {newChat}) =>
  set(state, KEY_CHAT_DATES, [newChat, ...get(state, KEY_CHAT_DATES)].slice(0, KEPT_DATES)),
)
export const spamProtectionSecondsSet = chat.sets('CHAT_SET_SECONDS', {seconds: KEY_SPAM_PROTECTION_SECONDS})
