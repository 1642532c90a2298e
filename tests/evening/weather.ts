/** How good the line is: what happens to each request. */
import {Random} from '../../server/games/engine/random.ts'
import {CHANGES_NOTHING} from './harmless.ts'

export interface Fate {
  readonly msThere: number
  readonly msBack: number
  /** Long answers take longer. */
  readonly msPerByte?: number
  /** Where it gets lost: `before` the servers have it, or `after` they have acted. */
  readonly ends?: 'before' | 'after'
}
export const PROMPT: Fate = {msThere: 10, msBack: 10}

export class Weather {
  isBad = false
  /** Whatever is asked meanwhile is answered much later. */
  isSlow = false
  /** While neither holds. */
  usual = PROMPT
  /** The way of an event to or from a game server. */
  msToGames = 0
  /** For requests to come: `lost GET /core/inventory`, `cut POST /core/clans` or `25000 POST /core/gemOffers`. */
  readonly planned: string[] = []
  private readonly counts = new Map<string, number>()

  /** With an odd seed only the answers to changes are late or lost: they are what players pay with. */
  constructor(private readonly seed: number) {}

  /** The same for the same request of an evening, also when other steps are left out. */
  fateOf(request: string): Fate {
    const plan = this.planned.findIndex(each => request.startsWith(each.replace(/^\w+ /, '')))
    if (plan >= 0) {
      const [what] = this.planned.splice(plan, 1)[0]!.split(' ')
      const ends = what === 'lost' ? 'after' : what === 'cut' ? 'before' : undefined
      return {msThere: 200, msBack: Number(what) || 200, ...(ends && {ends})}
    }
    if (!this.isBad && !this.isSlow) return this.usual
    const kind = request.replace(/\d+/g, '#')
    const count = (this.counts.get(kind) ?? 0) + 1
    this.counts.set(kind, count)
    const random = new Random(`${this.seed}/${kind}/${count}`)
    if (this.isSlow) return {msThere: 10, msBack: between(random, 3000, 28_000)}
    const isPrompt = this.seed % 2 && (request.startsWith('GET') || CHANGES_NOTHING.test(request))
    return isPrompt ? PROMPT : this.seed % 2 ? changeFate(random) : anyFate(random)
  }
}

const between = (random: Random, from: number, to: number) => Math.round(random.between(from, to))

function changeFate(random: Random): Fate {
  const chance = random.next()
  if (chance < 0.5) return {msThere: 300, msBack: 300, ends: 'after'}
  // A request ends after 30 seconds without an answer.
  if (chance < 0.7) return {msThere: 300, msBack: between(random, 20_000, 36_000)}
  return PROMPT
}

function anyFate(random: Random): Fate {
  const chance = random.next()
  const msThere = between(random, 10, 400)
  if (chance < 0.62) return {msThere, msBack: 10}
  if (chance < 0.74) return {msThere, msBack: between(random, 1000, 12_000)}
  if (chance < 0.84) return {msThere, msBack: between(random, 12_000, 29_000)}
  if (chance < 0.88) return {msThere, msBack: between(random, 30_000, 40_000)}
  return {msThere, msBack: between(random, 50, 3000), ends: chance < 0.96 ? 'after' : 'before'}
}
