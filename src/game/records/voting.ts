/** Who votes for whom. A voting is a value: each change gives a new one. */
import {isPlain} from '~/base/record'

interface Vote {
  readonly playerId: string
  readonly targetPlayerId: string
}
interface VotingResult {
  readonly targetPlayerId: string
  readonly voteCount: number
}
type Votes = ReadonlyMap<string, readonly string[]>

const NO_TARGETS: readonly string[] = []

export class Voting {
  readonly id: string
  /** By voter; whoever has several votes may name a target more than once. */
  readonly votes: Votes
  constructor(id: string, votes: Votes = new Map()) {
    this.id = id
    this.votes = votes
  }
  static fromObject(id: string, object: unknown) {
    const votes = isPlain(object)
      ? Object.entries(object).filter((entry): entry is [string, string[]] => Array.isArray(entry[1]))
      : []
    return new Voting(id, new Map(votes))
  }

  private with(change: (votes: Map<string, readonly string[]>) => void) {
    const votes = new Map(this.votes)
    change(votes)
    return new Voting(this.id, votes)
  }
  addVote(playerId: string, targetId: string) {
    return this.with(votes => votes.set(playerId, [...this.getVotesByPlayer(playerId), targetId]))
  }
  removeVotes(playerId: string) {
    return this.votes.has(playerId) ? this.with(votes => votes.delete(playerId)) : this
  }
  /** The voters stay, also those who have no other vote. */
  removeVotesForPlayer(targetId: string) {
    return this.isVotedFor(targetId)
      ? this.with(votes => {
          for (const [voter, targets] of votes)
            if (targets.includes(targetId))
              votes.set(
                voter,
                targets.filter(id => id !== targetId),
              )
        })
      : this
  }
  /** The player's only vote. */
  setVote(playerId: string, targetId: string) {
    return this.removeVotes(playerId).addVote(playerId, targetId)
  }
  clear() {
    return this.votes.size ? new Voting(this.id) : this
  }

  getVotes(): Vote[] {
    return [...this.votes].flatMap(([playerId, targets]) => targets.map(targetPlayerId => ({playerId, targetPlayerId})))
  }
  getIdsOfPlayerThatVoted() {
    return [...this.votes.keys()]
  }
  getVotesByPlayer(playerId: string) {
    return this.votes.get(playerId) ?? NO_TARGETS
  }
  getVotingCount(targetId: string) {
    return this.counts.get(targetId) ?? 0
  }
  isVotingFor(playerId: string, targetId: string) {
    return this.getVotesByPlayer(playerId).includes(targetId)
  }
  isVotedFor(targetId: string) {
    return this.counts.has(targetId)
  }
  /** Most votes first; of equals, the one who was named last. */
  getResults(): VotingResult[] {
    return [...this.counts]
      .map(([targetPlayerId, voteCount]) => ({targetPlayerId, voteCount}))
      .sort((a, b) => a.voteCount - b.voteCount)
      .reverse()
  }

  private tally: ReadonlyMap<string, number> | undefined
  /** Counted once for all seats. */
  private get counts() {
    if (this.tally) return this.tally
    const counts = new Map<string, number>()
    for (const targets of this.votes.values()) for (const id of targets) counts.set(id, (counts.get(id) ?? 0) + 1)
    return (this.tally = counts)
  }
}

/** The lobby's vote to start early. */
export interface StartGameVoting {
  readonly needed: number
  readonly votes: readonly string[]
}
