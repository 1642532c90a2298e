/** The chats of a game. Those of a role stand with the role. */
import {any, list, or} from '~/base/record'
import {command, event, id, ids, number, object, optional, plain, state, text, yes, type Payload} from '~/game/protocol/kit'

/** One line of any chat. `pId` is the id that the author's own app gave to the line before the server had it. */
export const chatLine = object({
  id: optional(id),
  msg: optional(text),
  uncensoredMsg: optional(text),
  msgKey: optional(text),
  msgArgs: optional(plain),
  date: optional(any<number | string>()),
  authorId: optional(id),
  authorAlive: optional(yes),
  highlight: optional(yes),
  draftingAuthorIdx: optional(number),
  pId: optional(id),
})
export type ChatLine = NonNullable<ReturnType<typeof chatLine.read>>
export const chatLines = or(list(chatLine), [])

/** What a player writes. */
export const written = {msg: text, pId: id}

/** A snapshot that lacks a chat does not empty it. */
const history = {...state('chat', chatLines), ended: undefined}

export const chatEvents = {
  'lobby-chat-line': event('chat', chatLine),
  'lobby-chat-history': history,
  /** The countdown to the start counts in one line. */
  'lobby-chat-last-line-replaced': event('chat', chatLine),
  'lobby-setup-chat-line': event('chat', chatLine),
  'lobby-setup-chat-history': history,
  'public-chat-line': event('chat', chatLine),
  'public-chat-history': history,
  'werewolves-chat-line': event('chat', chatLine),
  'werewolves-chat-history': history,
  'zombie-chat-line': event('chat', chatLine),
  'zombie-chat-history': history,
  'bandit-chat-line': event('chat', chatLine),
  'bandit-chat-history': history,
  'chat-typing': event('chat', {playerId: id}),
  'chat-typing-ended': event('chat', {playerId: id}),
  'chat-muted-players': state('chat', {playerIds: ids}),
  /** Whom the own player can hear where only neighbours talk. */
  'game-proximity-chat-set-state': state('chat', {playerIds: ids}),
  'emoji-shown': event('chat', {gridIdx: number, id}),
}

export const chatCommands = {
  'lobby-chat-msg': command('chat', written),
  'lobby-setup-chat': command('chat', written),
  'game-chat-public-msg': command('chat', {msg: text, highlight: optional(yes), pId: id}),
  'game-chat-werewolves-msg': command('chat', written),
  'game-chat-zombie-msg': command('chat', written),
  'game-chat-bandit-msg': command('chat', written),
  'game-chat-private-msg': command('chat', {msg: text, targetPlayerId: id}),
  'game-chat-row-msg': command('chat', {msg: text}),
  'lobby-chat-typing': command('chat'),
  'lobby-chat-clear-typing': command('chat'),
  'show-emoji': command('chat', {id}),
}
export type Written = Payload<(typeof chatCommands)['lobby-chat-msg']>
