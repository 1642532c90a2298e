/** What a bot makes of the others: it knows only what a player in its place would know. */
import {isWerewolfRole} from '../engine/seat.ts'
import type {Remark} from './understand.ts'

/** Why somebody is suspected; each has lines of its own. */
export type Grounds = 'gut' | 'quiet' | 'votedInnocent' | 'accusedInnocent' | 'defendedWolf' | 'silenced' | 'seerSaid'
export interface Reason {
  readonly grounds: Grounds
  readonly weight: number
  readonly other?: Other | undefined
}
export interface Other {
  readonly id: string
  seat: number
  readonly name: string
  isAlive: boolean
  role: string | undefined
  /** What this player says of the own role. */
  claim: string | undefined
  /** Above 0 is suspicious. */
  suspicion: number
  readonly reasons: Reason[]
  linesSaid: number
}
interface Said {
  readonly by: Other
  readonly about: Other
  readonly kind: 'accuse' | 'trust'
}

export const knownWolf = ({role}: Other) => isWerewolfRole(role)
const SEERS = ['seer', 'aura-seer']

export class Mind {
  readonly others = new Map<string, Other>()
  private said: Said[] = []
  /** Who was found dead this morning. */
  foundDead: Other[] = []
  private votes: Readonly<Record<string, readonly string[]>> = {}

  /** `rolesInGame` is public knowledge; empty when the table does not announce it. */
  constructor(
    private readonly rolesInGame: readonly string[] = [],
    private readonly ownRole = '',
  ) {}

  /** False when everybody who can have this role is known to be somebody else. */
  private canBe(claimant: Other, role: string) {
    if (claimant.role) return claimant.role === role
    const known = [...this.others.values()].filter(other => other.role === role).length + Number(this.ownRole === role)
    const dealt = this.rolesInGame.length ? this.rolesInGame.filter(each => each === role).length : 1
    return known < dealt
  }
  get living() {
    return [...this.others.values()].filter(({isAlive}) => isAlive)
  }
  bySeat(seat: number | undefined) {
    return [...this.others.values()].find(other => other.seat === seat)
  }
  suspect(other: Other, weight: number, grounds?: Grounds, about?: Other) {
    other.suspicion += weight
    if (grounds) other.reasons.push({grounds, weight, other: about})
  }
  strongestReason({reasons}: Other) {
    return [...reasons].sort((a, b) => b.weight - a.weight)[0]
  }

  heard(by: Other, remark: Remark) {
    const about = this.bySeat(remark.seat)
    if (remark.kind === 'claim') this.claims(by, remark.role!)
    if (this.isDiscredited(by)) return
    if (!about || about === by || (remark.kind !== 'accuse' && remark.kind !== 'trust')) return
    // Whoever says it again does not say more.
    if (this.said.some(said => said.by === by && said.about === about && said.kind === remark.kind)) return
    this.said.push({by, about, kind: remark.kind})
    const isSeer = SEERS.includes(by.claim ?? '')
    const rivals = this.living.filter(other => other.claim === by.claim).length
    const weight = (isSeer ? (rivals > 1 ? 0.3 : 0.8) : 0.15) * Math.max(0, 1 - Math.max(0, by.suspicion) / 2)
    if (remark.kind === 'accuse') this.suspect(about, weight, isSeer ? 'seerSaid' : undefined)
    else this.suspect(about, -weight)
  }
  /** Has confessed to being a werewolf, or claims to be a seer that cannot exist. */
  isDiscredited(other: Other) {
    const {claim = ''} = other
    return isWerewolfRole(claim) || (SEERS.includes(claim) && !this.canBe(other, claim))
  }
  private claims(by: Other, role: string) {
    if (by.claim === role || this.isDiscredited(by)) return
    by.claim = role
    if (this.isDiscredited(by)) {
      by.suspicion = Math.max(by.suspicion, 0) + 2.5
      return
    }
    const rivals = this.living.filter(other => other !== by && other.claim === role)
    // One of them lies.
    if (SEERS.includes(role)) for (const rival of [by, ...rivals]) rival.suspicion += rivals.length ? 0.5 : -0.6
    else by.suspicion -= 0.3
  }
  votesSeen(votes: Readonly<Record<string, readonly string[]>>) {
    this.votes = votes
  }
  votesFor(id: string) {
    return Object.values(this.votes).reduce((sum, targets) => sum + targets.filter(target => target === id).length, 0)
  }

  /** A death tells something about everybody who had an opinion on the dead. */
  died(dead: Other, role: string | undefined, byVote: boolean, lastVotes: Readonly<Record<string, readonly string[]>>) {
    dead.isAlive = false
    if (!byVote) this.foundDead.push(dead)
    dead.role = role ?? dead.role
    if (!role) return
    for (const other of this.living) if (other.claim === role && this.isDiscredited(other)) other.suspicion += 2.5
    const wasWolf = isWerewolfRole(role)
    const about = this.said.filter(said => said.about === dead)
    for (const {by, kind} of about) {
      if (kind === 'accuse')
        this.suspect(
          by,
          wasWolf ? -0.3 : byVote ? (by.claim === 'seer' ? 2.5 : 0.3) : 0,
          wasWolf || !byVote ? undefined : 'accusedInnocent',
          dead,
        )
      else if (wasWolf) this.suspect(by, 0.5, 'defendedWolf', dead)
    }
    if (byVote)
      for (const [id, targets] of Object.entries(lastVotes)) {
        const voter = this.others.get(id)
        if (voter && targets.includes(dead.id))
          this.suspect(voter, wasWolf ? -0.15 : 0.2, wasWolf ? undefined : 'votedInnocent', dead)
      }
    else if (!wasWolf)
      for (const {about: blamed} of this.said.filter(({by, kind}) => by === dead && kind === 'accuse'))
        this.suspect(blamed, 0.35, 'silenced', dead)
  }
  dayEnds(day: number) {
    for (const other of this.living) if (other.linesSaid === 0 && day > 1) this.suspect(other, 0.15, 'quiet')
  }
  /** Who speaks against a player of the pack is in its way. */
  hasAccused(other: Other, ids: ReadonlySet<string>) {
    return this.said.some(({by, about, kind}) => by === other && kind === 'accuse' && ids.has(about.id))
  }
  lastVotes() {
    return this.votes
  }
}
