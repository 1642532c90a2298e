/** One table's conversation: nobody repeats what was said, and nobody talks over the others. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Clock} from '../engine/clock.ts'
import type {Random} from '../engine/random.ts'
import {fill, lines, type Situation} from './lines.ts'
import type {Remark} from './understand.ts'

const BREATH_IN_MS = 1500

export class TableTalk {
  private readonly said = new Set<string>()
  private readonly meanings = new WeakMap<ChatLine, readonly Remark[]>()
  private freeAt = 0
  constructor(
    private readonly clock: Clock,
    private readonly pace = 1,
  ) {}

  /** Nothing when everything was said. */
  lineFor(situation: Situation, random: Random, words: Readonly<Record<string, string>> = {}) {
    const fresh = lines[situation].filter(each => !this.said.has(each))
    // Everything has been said once: it may come again.
    if (fresh.length <= 1) for (const line of lines[situation]) this.said.delete(line)
    const line = random.pick(fresh)
    if (!line) return undefined
    this.said.add(line)
    return fill(line, words)
  }
  /** As soon as the others have finished. */
  takeTurn(speak: () => void) {
    const now = this.clock.now()
    const at = Math.max(now, this.freeAt)
    this.freeAt = at + BREATH_IN_MS * this.pace
    if (at > now) this.clock.after(at - now, speak)
    else speak()
  }
  /** Every bot understands a line the same way: it is read once. */
  meaningOf(line: ChatLine, read: () => readonly Remark[]) {
    const known = this.meanings.get(line)
    if (known) return known
    const meaning = read()
    this.meanings.set(line, meaning)
    return meaning
  }
}
