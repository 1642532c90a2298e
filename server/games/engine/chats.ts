/** Chat histories. Each line keeps its readers, so that a player who rejoins gets the lines they would have received. */
import {config} from '~/base/config'
import type {ChatLine, Written} from '~/game/protocol/chats'
import type {ServerEvent} from '~/game/protocol/messages'
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

interface Entry {
  readonly line: ChatLine
  readonly readers?: ReadonlySet<string> | undefined
  readonly writerId?: string | undefined
}

export class Chat {
  private entries: Entry[] = []
  /** Without `readers` the line is for everybody, including those who join later. */
  add(line: ChatLine, readers?: readonly string[], writerId = line.authorId) {
    this.entries.push({line, readers: readers && new Set(readers), writerId})
  }
  /** Replaces the last line. */
  replace(line: ChatLine) {
    this.entries.splice(-1, 1, {line})
  }
  clear() {
    this.entries = []
  }
  /** Every line, whoever may read it. */
  get all(): readonly Entry[] {
    return this.entries
  }
  historyFor(id: string): readonly ChatLine[] {
    return this.entries
      .filter(({readers}) => !readers || readers.has(id))
      .map(({line, writerId}) => withoutOthersPId(line, id, writerId))
  }
}

/** The preliminary id of a line is for the app that wrote it. */
export function withoutOthersPId(line: ChatLine, readerId: string, writerId = line.authorId): ChatLine {
  if (!line.pId || writerId === readerId) return line
  const {pId: _, ...rest} = line
  return rest
}

/** Undefined for a line that is empty or too long. Control characters would let one line look like several. */
export function cleaned(msg: string) {
  const text = msg.replace(/\p{Cc}+/gu, ' ').trim()
  return text && text.length <= config.gameChatMessageMaxLength ? text : undefined
}

export interface Room {
  /** The history is `game.chat(name)`. */
  readonly name: string
  readonly event: Extract<ServerEvent, `${string}-chat-line`>
  readonly readers: readonly Seat[]
  /** Shown in place of the writer's id: `jailer`, `medium`. */
  readonly alias?: string | undefined
}
/** Stores a line in a room and sends it to the room's readers. */
export function deliver(game: Game, {name, event, readers}: Room, line: ChatLine, writerId?: string) {
  const readerIds = readers.map(({id}) => id)
  game.chat(name).add(line, readerIds, writerId)
  for (const id of readerIds) game.tell([id], event, withoutOthersPId(line, id, writerId))
}
/** A player writes in a room. False for a line that is empty or too long. */
export function post(game: Game, writer: Seat, room: Room, {msg, pId}: Written) {
  const text = cleaned(msg)
  if (!text) return false
  deliver(
    game,
    room,
    game.line({msg: text, authorId: room.alias ?? writer.id, authorAlive: writer.isAlive, pId}),
    writer.id,
  )
  writer.messagesSent++
  return true
}
