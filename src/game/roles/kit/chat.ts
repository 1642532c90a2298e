/** A chat that only a role has: the medium's with the dead, the jailer's with the prisoner. */
import type {Query} from '~/base/store'
import {sendTo} from '~/game/operations/chat'
import type {ChatLine} from '~/game/protocol/chats'
import {ChatMessage} from '~/game/records/chatMessage'
import {chat} from '~/game/state/chats'

/**
 * `const {KEY_CHAT, newLine, setChat, say} = roleChat('medium-chat', 'SET_MEDIUM_CHAT', 'game-medium-chat', …)`, and then
 * `events = {'medium-chat-line': newLine, ...}`. Own lines are added before the server confirms them, under the name that
 * `alias` gives where others must not learn who is speaking.
 * `addTeamChat('MEDIUM', {chat: KEY_CHAT, isShown: showMediumChat, say})` of `game/chat/state` brings it to the player.
 */
export function roleChat(
  name: string,
  action: string,
  command: Parameters<typeof sendTo>[0],
  alias?: Query<string | undefined>,
) {
  const [KEY_CHAT, history, append, cleared] = chat(name, '', {history: `${action}_HISTORY`, line: action})
  return {
    KEY_CHAT,
    newLine: (line: ChatLine) => append({chatMessage: new ChatMessage(line)}),
    /** The whole chat, as a snapshot has it. */
    setChat: (lines: readonly object[] = []) => history({chat: lines.map(line => new ChatMessage(line))}),
    /** For a conversation with somebody else. */
    clearChat: () => cleared(),
    say: sendTo(command, append, alias),
  }
}
