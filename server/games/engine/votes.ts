/** Who votes for whom, and what comes of it. */
import type {VotingId} from '~/game/protocol/ids'

export class Votes {
  /** In the order in which they were cast. An extra vote names its target once more. */
  private cast = new Map<string, readonly string[]>()
  constructor(readonly id: VotingId) {}

  set(voter: string, target: string, weight = 1) {
    this.cast.delete(voter)
    this.cast.set(
      voter,
      Array.from({length: weight}, () => target),
    )
  }
  takeBack(voter: string) {
    return this.cast.delete(voter)
  }
  of(voter: string) {
    return this.cast.get(voter)?.[0]
  }
  clear() {
    this.cast.clear()
  }
  /** The dead neither vote nor are they voted for. */
  without(player: string) {
    for (const [voter, [target]] of this.cast) if (voter === player || target === player) this.cast.delete(voter)
  }
  toObject() {
    return Object.fromEntries(this.cast)
  }
  get voters() {
    return [...this.cast.keys()]
  }

  /** Those with the most votes, and how many these are. */
  leaders(): {readonly targets: readonly string[]; readonly count: number} {
    const counts = new Map<string, number>()
    for (const targets of this.cast.values())
      for (const target of targets) counts.set(target, (counts.get(target) ?? 0) + 1)
    const count = Math.max(0, ...counts.values())
    return {count, targets: [...counts].filter(([, votes]) => votes === count).map(([target]) => target)}
  }
}
