/** Messages between two living players: lines of the public chat that only those two receive. */
import type {CommandPayload} from '~/game/protocol/messages'
import {stringKeys} from '~/game/protocol/systemLines'
import {cleaned} from './chats.ts'
import {isBlocked, traitOf} from './effects.ts'
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

type PrivateMessage = CommandPayload<'game-chat-private-msg'>

interface Wording {
  /** Heads the writer's copy, and names the receiver. */
  readonly toKey: string
  /** Heads the receiver's copy, and names the writer. */
  readonly fromKey: string
  readonly msgArgs?: Readonly<Record<string, string>>
}

/** A line of the public chat, in a copy for each of the two. */
export function sayToBoth(game: Game, writer: Seat, receiver: Seat, msg: string, {toKey, fromKey, msgArgs}: Wording) {
  writer.messagesSent++
  const copies = [
    {reader: writer, partner: receiver, msgKey: toKey},
    {reader: receiver, partner: writer, msgKey: fromKey},
  ]
  for (const {reader, partner, msgKey} of copies) {
    const args = {...msgArgs, [stringKeys.PARAM_PLAYER]: game.named(partner)}
    game.say(game.line({msg, msgKey, msgArgs: args, authorId: writer.id, authorAlive: true}), [reader])
  }
}

/** Also for a role's own channel; the caller decides whether these two may talk. */
export function postPrivately(
  game: Game,
  writer: Seat,
  {msg, targetPlayerId}: PrivateMessage,
  {withTheDead = false} = {},
) {
  const text = cleaned(msg)
  const receiver = game.seatOf(targetPlayerId)
  if (!text || !receiver || receiver === writer) return false
  if (!withTheDead && !(writer.isAlive && receiver.isAlive)) return false
  if (writer.isAlive && (isBlocked(game, writer) || traitOf(game, writer, 'mutes'))) return false

  sayToBoth(game, writer, receiver, text, {
    toKey: stringKeys.STRING_GAME_PRIVATE_MESSAGE_TO,
    fromKey: stringKeys.STRING_GAME_PRIVATE_MESSAGE_FROM,
    msgArgs: {otherPlayerId: receiver.id},
  })
  return true
}

/** The game's settings allow it at night and by day separately. */
export function talkPrivately(game: Game, writer: Seat, message: PrivateMessage) {
  const isAllowed = game.isNight ? game.settings.privateChatEnabled : game.settings.dayPrivateChatEnabled
  return !!isAllowed && !game.isOver && postPrivately(game, writer, message)
}
