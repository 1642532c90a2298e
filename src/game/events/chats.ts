/** What is said, and who is saying something. The chats of roles are heard by the roles. */
import type {EventHandlers} from '~/game/connection/receive'
import type {ChatLine} from '~/game/protocol/chats'
import {ChatMessage} from '~/game/records/chatMessage'
import * as chats from '~/game/state/chats'

const line =
  (append: (payload: {chatMessage: ChatMessage}) => ReturnType<typeof chats.APPEND_PUBLIC_CHAT>) => (told: ChatLine) =>
    append({chatMessage: new ChatMessage(told)})
const history =
  (replace: (payload: {chat: readonly ChatMessage[]}) => ReturnType<typeof chats.SET_PUBLIC_CHAT>) =>
  (told: readonly ChatLine[]) =>
    replace({chat: told.map(each => new ChatMessage(each))})

export const chatEvents: EventHandlers = {
  'lobby-chat-line': line(chats.SET_LOBBY_CHAT_ADD),
  'lobby-chat-history': history(chats.SET_LOBBY_CHAT_HISTORY),
  'lobby-chat-last-line-replaced': line(chats.SET_LOBBY_CHAT_REPLACE),
  'lobby-setup-chat-line': line(chats.SET_LOBBY_SETUP_CHAT_ADD),
  'lobby-setup-chat-history': history(chats.SET_LOBBY_SETUP_CHAT_HISTORY),
  'public-chat-line': line(chats.APPEND_PUBLIC_CHAT),
  'public-chat-history': history(chats.SET_PUBLIC_CHAT),
  'werewolves-chat-line': line(chats.APPEND_WEREWOLVES_CHAT),
  'werewolves-chat-history': history(chats.SET_WEREWOLVES_CHAT),
  'zombie-chat-line': line(chats.APPEND_ZOMBIE_CHAT),
  'zombie-chat-history': history(chats.SET_ZOMBIE_CHAT),
  'bandit-chat-line': line(chats.APPEND_BANDIT_CHAT),
  'bandit-chat-history': history(chats.SET_BANDIT_CHAT),
  'chat-typing': ({playerId}) => chats.ADD_PLAYER_TYPING({typing: {playerId, startTime: Date.now()}}),
  'chat-typing-ended': chats.REMOVE_PLAYER_TYPING,
  'chat-muted-players': chats.SET_MUTED_PLAYER_IDS,
  'game-proximity-chat-set-state': chats.SET_PROXIMITY_CHAT_VISIBLE_PLAYERS,
  'emoji-shown': chats.SET_SHOW_EMOJI,
}
