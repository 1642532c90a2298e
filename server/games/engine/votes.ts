/** The votes of one ballot. */
import type {VotingId} from '~/game/protocol/ids'

export class Votes {
  /** By voter, in the order in which they were cast. */
  private votes = new Map<string, {readonly targetId: string; weight: number}>()
  constructor(readonly id: VotingId) {}

  set(voterId: string, targetId: string, weight = 1) {
    if (this.of(voterId) !== targetId) this.votes.delete(voterId)
    this.votes.set(voterId, {targetId, weight})
  }
  takeBack(voterId: string) {
    return this.votes.delete(voterId)
  }
  of(voterId: string) {
    return this.votes.get(voterId)?.targetId
  }
  clear() {
    this.votes.clear()
  }
  get voters() {
    return [...this.votes.keys()]
  }
  /** As the protocol has it: an extra vote repeats its target. */
  toObject(): Record<string, readonly string[]> {
    return Object.fromEntries([...this.votes].map(([id, {targetId, weight}]) => [id, Array(weight).fill(targetId)]))
  }

  /** The targets with the most votes, and how many votes that is. */
  leaders(extraVotes: (targetId: string) => number = () => 0): {
    readonly targets: readonly string[]
    readonly count: number
  } {
    const counts = new Map<string, number>()
    for (const {targetId, weight} of this.votes.values())
      if (weight) counts.set(targetId, (counts.get(targetId) ?? extraVotes(targetId)) + weight)
    const count = Math.max(0, ...counts.values())
    return {count, targets: [...counts].filter(([, votes]) => votes === count).map(([target]) => target)}
  }
}
