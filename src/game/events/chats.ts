/** What is said, and who is saying something. The chats of roles are heard by the roles. */
import type {EventHandlers} from '~/game/connection/receive'
import type {ChatLine} from '~/game/protocol/chats'
import {ChatMessage} from '~/game/records/chatMessage'
import * as chats from '~/game/state/chats'

/**
 * Makes a handler out of an action creator: the line as sent becomes a ChatMessage before it
 * reaches the state. It serves for replacing the last lobby line too, since that action takes the
 * same payload.
 */
const line =
  (append: (payload: {chatMessage: ChatMessage}) => ReturnType<typeof chats.publicChatLineAdded>) => (sent: ChatLine) =>
    append({chatMessage: new ChatMessage(sent)})
/**
 * The counterpart for whole chats. The list is handed over in the order sent and is meant to
 * replace, so an empty one is passed on as an empty chat.
 */
const history =
  (replace: (payload: {chat: readonly ChatMessage[]}) => ReturnType<typeof chats.publicChatSet>) =>
  (lines: readonly ChatLine[]) =>
    replace({chat: lines.map(each => new ChatMessage(each))})

/**
 * Creators named without a wrapper receive the message unchanged. Typing is stamped with the clock
 * of this device, as the handler takes only the player from the message.
 */
export const chatEvents: EventHandlers = {
  'lobby-chat-line': line(chats.lobbyChatLineAdded),
  'lobby-chat-history': history(chats.lobbyChatSet),
  'lobby-chat-last-line-replaced': line(chats.lobbyChatLineReplaced),
  'lobby-setup-chat-line': line(chats.lobbySetupChatLineAdded),
  'lobby-setup-chat-history': history(chats.lobbySetupChatSet),
  'public-chat-line': line(chats.publicChatLineAdded),
  'public-chat-history': history(chats.publicChatSet),
  'werewolves-chat-line': line(chats.werewolvesChatLineAdded),
  'werewolves-chat-history': history(chats.werewolvesChatSet),
  'zombie-chat-line': line(chats.zombieChatLineAdded),
  'zombie-chat-history': history(chats.zombieChatSet),
  'bandit-chat-line': line(chats.banditChatLineAdded),
  'bandit-chat-history': history(chats.banditChatSet),
  'chat-typing': ({playerId}) => chats.playerTypingStarted({typing: {playerId, startTime: Date.now()}}),
  'chat-typing-ended': chats.playerTypingEnded,
  'chat-muted-players': chats.mutedPlayerIdsSet,
  'game-proximity-chat-set-state': chats.proximityChatPlayersSet,
  'emoji-shown': chats.seatEmojiSet,
}
