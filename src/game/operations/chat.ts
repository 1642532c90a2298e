/** What the own player says. The line stands in the chat at once and is replaced by the server's copy. */
import {showError} from '~/base/modals'
import type {Action, Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {connection} from '~/game/connection/socket'
import type {Written} from '~/game/protocol/chats'
import type {Command, CommandPayload} from '~/game/protocol/messages'
import {ChatMessage} from '~/game/records/chatMessage'
import {send} from '~/game/send'
import * as chats from '~/game/state/chats'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'

/** The commands that carry what is written. */
type ChatCommand = {
  [C in Command]: Written extends CommandPayload<C> ? (CommandPayload<C> extends Written ? C : never) : never
}[Command]
type Append = (payload: {chatMessage: ChatMessage}) => Action

/** Makes the operation that sends a line by this command. Roles and the lobby have chats of their own. */
export const sendTo =
  (command: ChatCommand, append: Append, alias?: Query<string | undefined>) =>
  (msg: string): Operation =>
  (dispatch, getState) => {
    if (!connection.isOpen()) return
    const authorId = alias?.(getState()) ?? ownPlayerId(getState())
    const line = ChatMessage.createPreliminary(msg, authorId, selfIsAlive(getState()))
    dispatch(append({chatMessage: line}))
    send(command, {msg, pId: line.preliminaryId!})
  }

export const sendToPublicChat =
  (msg: string, highlight?: boolean): Operation =>
  (dispatch, getState) => {
    if (!connection.isOpen()) return void dispatch(showError(strings.game_error_game_connection_lost))
    const line = ChatMessage.createPreliminary(msg, ownPlayerId(getState()), selfIsAlive(getState()), highlight)
    dispatch(chats.publicChatLineAdded({chatMessage: line}))
    send('game-chat-public-msg', {msg, highlight, pId: line.preliminaryId!})
  }

export const sendToLobbyChat = sendTo('lobby-chat-msg', chats.lobbyChatLineAdded)

export const sendToWerewolvesChat = sendTo('game-chat-werewolves-msg', chats.werewolvesChatLineAdded)
export const sendToZombieChat = sendTo('game-chat-zombie-msg', chats.zombieChatLineAdded)
export const sendToBanditChat = sendTo('game-chat-bandit-msg', chats.banditChatLineAdded)
