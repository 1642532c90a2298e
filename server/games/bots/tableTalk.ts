/** One table's conversation: nobody repeats what was said, and nobody talks over the others. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Clock} from '../engine/clock.ts'
import type {Random} from '../engine/random.ts'
import {fill, lines, type Situation} from './lines.ts'
import type {Remark} from './understand.ts'

const BREATH_IN_MS = 1500

export class TableTalk {
  private readonly usedTemplates = new Set<string>()
  private readonly usedTexts = new Set<string>()
  private readonly meanings = new WeakMap<ChatLine, readonly Remark[]>()
  private freeAt = 0
  constructor(
    private readonly clock: Clock,
    private readonly pace = 1,
  ) {}

  /** Never the same text twice in a game, and unused templates first. Undefined when nothing new is left. */
  lineFor(situation: Situation, random: Random, words: Readonly<Record<string, string>> = {}) {
    const candidates = lines[situation].filter(template => !this.usedTexts.has(fill(template, words)))
    const unused = candidates.filter(template => !this.usedTemplates.has(template))
    const template = random.pick(unused.length ? unused : candidates)
    if (!template) return undefined
    const text = fill(template, words)
    this.usedTemplates.add(template)
    this.usedTexts.add(text)
    return text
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
