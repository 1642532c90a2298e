/** What a bot makes of the others: it knows only what a player in its place would know. */
import {isWerewolfRole} from '../engine/seat.ts'
import {isEvil, SEERS, winsByRope} from './sides.ts'
import type {Remark} from './understand.ts'

/** What moves a mind, and how far: at 1 somebody is a suspect, at 2 little can save them. */
const WEIGHTS = {
  blamed: 0.2,
  vouchedFor: -0.2,
  blamedMe: 0.3,
  pleaded: -0.25,
  claimed: -0.3,
  /** Two players say that they are the only one of a kind. */
  rivalClaim: 0.5,
  impossibleClaim: 2.5,

  seerBlamed: 1.0,
  seerVouchedFor: -1,
  /** The same while another player claims to be the seer. */
  contestedSeerBlamed: 0.6,
  contestedSeerVouchedFor: -0.3,

  /** What the dead had said, once their role is known. */
  blamedByWolf: -0.5,
  coveredByWolf: 0.5,
  blamedBySeer: 1.5,
  clearedBySeer: -1.5,
  silenced: 0.3,

  /** What had been said about the dead. */
  rightAbout: -0.2,
  seerRightAbout: -1.5,
  defendedWolf: 0.5,
  accusedInnocent: 0.25,
  seerAccusedInnocent: 2.5,
  votedWolf: -0.1,
  votedInnocent: 0.15,

  quiet: 0.15,
} as const

/** Why somebody is suspected or trusted; each has words of its own in `lines.ts`. */
export type Grounds =
  | 'gut'
  | 'quiet'
  | 'blamedMe'
  | 'lied'
  | 'votedInnocent'
  | 'accusedInnocent'
  | 'defendedWolf'
  | 'coveredByWolf'
  | 'silenced'
  | 'seerSaid'
  | 'exposed'
  | 'blamedByWolf'
  | 'rightAbout'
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
  /** How much this player seems to want to be voted out. */
  begging: number
  reasons: Reason[]
  linesSaid: number
}
interface Said {
  readonly by: Other
  readonly about: Other
  readonly kind: 'accuse' | 'trust'
  /** No guess: a seer may have told it without saying why. */
  readonly isCertain: boolean
  /** Said by a seer who claims to have seen it. */
  readonly isFinding: boolean
  /** How far it has moved this mind. */
  readonly weight: number
}
type Votes = Readonly<Record<string, readonly string[]>>

const within = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most))

export class Mind {
  readonly others = new Map<string, Other>()
  private said: Said[] = []
  /** Who has died since the last vote. */
  foundDead: Other[] = []
  private votes: Votes = {}
  ownSeat = -1

  /** `rolesInGame` is public knowledge; empty when the table does not announce it. */
  constructor(
    private readonly rolesInGame: readonly string[] = [],
    private readonly ownRole = '',
    /** How easily others talk this mind round; 1 is usual. */
    private readonly openness = 1,
  ) {}

  get living() {
    return [...this.others.values()].filter(({isAlive}) => isAlive)
  }
  bySeat(seat: number | undefined) {
    return [...this.others.values()].find(other => other.seat === seat)
  }

  // Roles.

  private knownWith(role: string) {
    return [...this.others.values()].filter(other => other.role === role).length + Number(this.ownRole === role)
  }
  private dealtWith(role: string) {
    const dealt = this.rolesInGame.filter(each => each === role).length
    return dealt || Number(!this.rolesInGame.length || this.rolesInGame.some(each => each.startsWith('random-')))
  }
  /** False when everybody who can have this role is known to be somebody else. */
  private canBe(claimant: Other, role: string) {
    return claimant.role ? claimant.role === role : this.isUnknown(role)
  }
  /** Somebody whom this mind does not know yet may have the role. */
  isUnknown(role: string) {
    return this.knownWith(role) < this.dealtWith(role)
  }
  private isUnique(role: string) {
    return SEERS.includes(role) || (this.rolesInGame.length > 0 && this.dealtWith(role) === 1)
  }
  /** The only one of a kind knows who lies about it. */
  isOwnRole(role: string) {
    return role === this.ownRole && this.isUnique(role)
  }
  /** Those about who would win if the village hanged the wrong one. */
  get ropeRoles() {
    return [...new Set(this.rolesInGame)].filter(role => winsByRope(role) && this.isUnknown(role))
  }

  // Reasons.

  suspect(other: Other, weight: number, grounds?: Grounds, about?: Other) {
    other.suspicion += weight
    if (grounds) other.reasons.push({grounds, weight, other: about})
  }
  strongestReason({reasons}: Other) {
    return reasons.filter(({weight}) => weight > 0).sort((a, b) => b.weight - a.weight)[0]
  }
  strongestDefence({reasons}: Other) {
    return reasons.filter(({weight}) => weight < 0).sort((a, b) => a.weight - b.weight)[0]
  }

  // What others say.

  /** Whom one suspects speaks for the other side: that is how a village falls into camps. */
  private trustIn(by: Other) {
    return within(-0.4, 1 - by.suspicion, 1.6) * this.openness
  }
  heard(by: Other, remark: Remark) {
    if (remark.kind === 'claim') this.claims(by, remark.role!)
    if (remark.kind === 'beg') this.begs(by)
    if (remark.kind === 'plead') this.pleads(by)
    if (this.isDiscredited(by)) return
    if (remark.kind === 'accuse' && remark.seat === this.ownSeat) this.suspect(by, WEIGHTS.blamedMe, 'blamedMe')
    const about = this.bySeat(remark.seat)
    if (!about?.isAlive || about === by) return
    if (remark.kind === 'fool') about.begging += SEERS.includes(by.claim ?? '') ? 2 : 0.3
    else if (remark.kind === 'accuse' || remark.kind === 'trust') this.judges(by, about, remark.kind, !remark.isOpinion)
  }
  private judges(by: Other, about: Other, kind: 'accuse' | 'trust', isCertain: boolean) {
    const before = this.said.find(earlier => earlier.by === by && earlier.about === about && earlier.kind === kind)
    const isFinding = isCertain && SEERS.includes(by.claim ?? '')
    const isContested = this.living.filter(other => other.claim === by.claim).length > 1
    const seerWeights = isContested
      ? {accuse: WEIGHTS.contestedSeerBlamed, trust: WEIGHTS.contestedSeerVouchedFor}
      : {accuse: WEIGHTS.seerBlamed, trust: WEIGHTS.seerVouchedFor}
    const weights = isFinding ? seerWeights : {accuse: WEIGHTS.blamed, trust: WEIGHTS.vouchedFor}
    const weight = weights[kind] * this.trustIn(by)
    // Whoever says it again does not say more, unless as the seer.
    if (before && Math.abs(before.weight) >= Math.abs(weight) / 2) return
    this.said.push({by, about, kind, isCertain, isFinding, weight})
    this.suspect(about, weight, isFinding && weight > 0 ? 'seerSaid' : undefined)
  }
  /** Has confessed to being a werewolf, or claims to be a seer that cannot exist. */
  isDiscredited(other: Other) {
    const {claim = ''} = other
    return isWerewolfRole(claim) || (SEERS.includes(claim) && !this.canBe(other, claim))
  }
  private claims(by: Other, role: string) {
    if (by.claim === role || this.isDiscredited(by)) return
    by.claim = role
    // A werewolf does not say so, but a fool may.
    if (isEvil(role) && this.ropeRoles.length) {
      by.begging += 1.5
      return
    }
    if (isEvil(role) || !this.canBe(by, role)) {
      this.suspect(by, Math.max(-by.suspicion, 0) + WEIGHTS.impossibleClaim, 'lied')
      return
    }
    const rivals = this.isUnique(role) ? this.living.filter(other => other !== by && other.claim === role) : []
    if (rivals.length) for (const rival of [by, ...rivals]) this.suspect(rival, WEIGHTS.rivalClaim, 'lied')
    else by.suspicion += WEIGHTS.claimed * (SEERS.includes(role) ? 2 : 1)
  }
  private begs(by: Other) {
    if (this.ropeRoles.length) by.begging += 0.7
    else by.suspicion += WEIGHTS.blamed
  }
  private pleads(by: Other) {
    by.suspicion += WEIGHTS.pleaded * Math.max(0, this.trustIn(by))
  }

  // Votes.

  votesSeen(votes: Votes) {
    this.votes = votes
  }
  lastVotes() {
    return this.votes
  }
  votesFor(id: string) {
    return Object.values(this.votes).reduce((sum, targets) => sum + targets.filter(target => target === id).length, 0)
  }

  // What deaths tell.

  died(dead: Other, role: string | undefined, byVote: boolean, lastVotes: Votes) {
    dead.isAlive = false
    dead.role = role ?? dead.role
    if (!byVote) this.foundDead.push(dead)
    if (!role) return
    for (const other of this.living) if (other.claim === role && this.isDiscredited(other)) other.suspicion += 2.5
    this.judgeWhatWasSaidAbout(dead, byVote)
    this.judgeWhatWasSaidBy(dead, byVote)
    if (byVote) this.judgeVotesAgainst(dead, lastVotes)
  }
  private judgeWhatWasSaidAbout(dead: Other, byVote: boolean) {
    const wasEvil = isEvil(dead.role)
    for (const {by, kind, isFinding} of this.said.filter(remark => remark.about === dead && remark.by.isAlive)) {
      if (wasEvil && kind === 'accuse')
        this.suspect(by, isFinding ? WEIGHTS.seerRightAbout : WEIGHTS.rightAbout, 'rightAbout', dead)
      else if (wasEvil) this.suspect(by, WEIGHTS.defendedWolf, 'defendedWolf', dead)
      else if (kind === 'accuse' && byVote)
        this.suspect(by, isFinding ? WEIGHTS.seerAccusedInnocent : WEIGHTS.accusedInnocent, 'accusedInnocent', dead)
    }
  }
  /** An exposed werewolf has lied, and the seer has told the truth. */
  private judgeWhatWasSaidBy(dead: Other, byVote: boolean) {
    const wasSeer = SEERS.includes(dead.role!) && dead.claim === dead.role
    for (const remark of this.said.filter(({by, about}) => by === dead && about.isAlive)) {
      const {about, weight} = remark
      const isBlamed = remark.kind === 'accuse'
      if (isEvil(dead.role)) {
        about.suspicion -= weight
        about.reasons = about.reasons.filter(({grounds}) => grounds !== 'seerSaid')
      }
      if (isWerewolfRole(dead.role))
        this.suspect(
          about,
          isBlamed ? WEIGHTS.blamedByWolf : WEIGHTS.coveredByWolf,
          isBlamed ? 'blamedByWolf' : 'coveredByWolf',
          dead,
        )
      else if (wasSeer && remark.isCertain)
        this.suspect(about, isBlamed ? WEIGHTS.blamedBySeer : WEIGHTS.clearedBySeer, 'seerSaid', dead)
      else if (isBlamed && !byVote && !isEvil(dead.role)) this.suspect(about, WEIGHTS.silenced, 'silenced', dead)
    }
  }
  private judgeVotesAgainst(dead: Other, votes: Votes) {
    const wasEvil = isEvil(dead.role)
    for (const [id, targets] of Object.entries(votes)) {
      const voter = this.others.get(id)
      if (!voter || !targets.includes(dead.id)) continue
      if (wasEvil) this.suspect(voter, WEIGHTS.votedWolf, 'rightAbout', dead)
      else this.suspect(voter, WEIGHTS.votedInnocent, 'votedInnocent', dead)
    }
  }
  dayEnds(day: number) {
    for (const other of this.living) if (other.linesSaid === 0 && day > 1) this.suspect(other, WEIGHTS.quiet, 'quiet')
  }
  /** Who speaks against a player of the pack is in its way. */
  hasAccused(other: Other, ids: ReadonlySet<string>) {
    return this.said.some(({by, about, kind}) => by === other && kind === 'accuse' && ids.has(about.id))
  }
  whoAccused(about: Other) {
    return this.said.filter(remark => remark.about === about && remark.kind === 'accuse').map(({by}) => by)
  }
}
