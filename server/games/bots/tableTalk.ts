/** One table's conversation: nobody repeats what was said, nobody talks over the others, and not everybody answers at once. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Clock} from '../engine/clock.ts'
import type {Random} from '../engine/random.ts'
import {fill, lines, type Situation} from './lines.ts'
import type {Remark} from './understand.ts'

const BREATH_IN_MS = 1500
const GOLDEN_RATIO = 0.618034

export class TableTalk {
  private readonly timesUsed = new Map<string, number>()
  private readonly usedTexts = new Set<string>()
  private readonly meanings = new WeakMap<ChatLine, readonly Remark[]>()
  private readonly answers = new Map<string, number>()
  private freeAt = 0
  private momentCount = 0
  private isInterrupting = false
  constructor(
    private readonly clock: Clock,
    /** Below 1 where the game is played faster. */
    readonly pace = 1,
  ) {}

  /** Never the same text twice in a game, and the least used templates first. Undefined when nothing new is left, unless a person waits for an answer. */
  lineFor(situation: Situation, random: Random, words: Readonly<Record<string, string>> = {}) {
    const fresh = lines[situation].filter(template => !this.usedTexts.has(fill(template, words)))
    const candidates = fresh.length || !this.isInterrupting ? fresh : lines[situation]
    const uses = (template: string) => this.timesUsed.get(template) ?? 0
    const fewest = Math.min(...candidates.map(uses))
    const template = random.pick(candidates.filter(each => uses(each) === fewest))
    if (!template) return undefined
    const text = fill(template, words)
    this.timesUsed.set(template, uses(template) + 1)
    this.usedTexts.add(text)
    return text
  }
  hasNewLineFor(situation: Situation, words: Readonly<Record<string, string>>) {
    return lines[situation].some(template => !this.usedTexts.has(fill(template, words)))
  }
  /** One of these half sentences, those that nobody has used yet first. */
  reasonFrom(reasons: readonly string[], random: Random) {
    const unused = reasons.filter(reason => !this.usedTexts.has(reason))
    const reason = random.pick(unused.length ? unused : reasons)!
    this.usedTexts.add(reason)
    return reason
  }
  /** As soon as the others have finished. */
  takeTurn(speak: () => void) {
    const now = this.clock.now()
    const at = this.isInterrupting ? now : Math.max(now, this.freeAt)
    this.freeAt = Math.max(at, this.freeAt) + BREATH_IN_MS * this.pace
    if (at > now) this.clock.after(at - now, speak)
    else speak()
  }
  /** Parts of a phase, from 0 to 1, that leave no long silence between them, however many are asked for. */
  nextMoment() {
    return (++this.momentCount * GOLDEN_RATIO) % 1
  }
  /** What is said in `speak` does not wait for the others to finish. */
  interrupt(speak: () => void) {
    this.isInterrupting = true
    speak()
    this.isInterrupting = false
  }
  /** True for the first `most` who want to answer this line. */
  mayAnswer({id = ''}: ChatLine, most: number) {
    const count = this.answers.get(id) ?? 0
    if (count >= most) return false
    this.answers.set(id, count + 1)
    return true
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
