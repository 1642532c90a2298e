/** Who may vote in which ballot, with what weight, and the village's verdict. */
import {votingIds, type VotingId} from '~/game/protocol/ids'
import {isTime} from './abilities.ts'
import {kill} from './deaths.ts'
import {findEffects, hasEffect, isBlocked, isVoteCancelled, traitOf} from './effects.ts'
import type {Game} from './game.ts'
import {runHook} from './hooks.ts'
import type {Ballot} from './role.ts'
import type {Seat} from './seat.ts'

/**
 * Passed to the `onVerdict` hooks, which may change `isSpared` before it is read again.
 */
export interface Verdict {
  readonly target: Seat
  /** Starts out true when an effect `spares` the target. */
  isSpared: boolean
}

const {VOTING_DAY_VILLAGE} = votingIds
/**
 * Whether the voter is alive is left to `hasVote`, since some of the dead may vote.
 */
const villageBallot: Ballot = {
  when: 'voting',
  mayVote: (game, voter) => !isVoteCancelled(game) && !traitOf(game, voter, 'barsVote'),
  mayTarget: (game, _voter, target) => !traitOf(game, target, 'barsVotesAgainst'),
}
/**
 * The first rule that offers the ballot provides it. Undefined means that nobody can vote in it.
 */
export function ballotOf(game: Game, id: VotingId): Ballot | undefined {
  return id === VOTING_DAY_VILLAGE ? villageBallot : game.rules.find(rule => rule.ballots?.[id])?.ballots?.[id]
}

const baseWeight = (game: Game, voter: Seat, id: VotingId) => game.roleOf(voter).voteWeight?.(game, voter, id) ?? 1
/**
 * Effects count in the village's ballot alone. A base of 1 with effects of +1 and -3 gives -1,
 * raised to 0: the vote stays cast but `leaders` skips it.
 */
function weightOf(game: Game, voter: Seat, id: VotingId) {
  const effects = id === VOTING_DAY_VILLAGE ? findEffects(game, {target: voter}) : []
  const extraVotes = effects.reduce((sum, effect) => sum + (effect.extraVotes ?? 0), 0)
  return Math.max(0, baseWeight(game, voter, id) + extraVotes)
}

function hasVote(game: Game, voter: Seat, id: VotingId) {
  const ballot = ballotOf(game, id)
  // A role with a base weight of 0 has no vote at all, unlike one whose weight effects have
  // brought down to 0.
  if (!ballot?.mayVote(game, voter) || !baseWeight(game, voter, id)) return false
  if (ballot.stoppedBy && hasEffect(game, voter, ballot.stoppedBy)) return false
  if (id !== VOTING_DAY_VILLAGE) return voter.isAlive && !isBlocked(game, voter)
  return voter.isAlive || (!voter.hasFled && !!traitOf(game, voter, 'votesWhenDead'))
}
/**
 * The time is checked here and not in `hasVote`, so that a recount outside the ballot's hours
 * keeps the votes already cast.
 */
export function canVoteNow(game: Game, voter: Seat, id: VotingId) {
  const ballot = ballotOf(game, id)
  return !!ballot && isTime(game, ballot.when) && hasVote(game, voter, id)
}

function forcedTarget(game: Game, voter: Seat, id: VotingId) {
  if (id !== VOTING_DAY_VILLAGE || game.phase !== 'day-voting') return undefined
  const target = game.seatOf(traitOf(game, voter, 'forcedVoteId'))
  // The death of the target sets the voter free.
  return target?.isAlive ? target : undefined
}

/** Without a target the vote is taken back. False when it is refused. */
export function castVote(game: Game, voter: Seat, id: VotingId, targetId: string | undefined) {
  // A forced vote can be neither changed nor taken back.
  if (!canVoteNow(game, voter, id) || forcedTarget(game, voter, id)) return false
  const votes = game.voting(id)
  if (targetId === undefined) return votes.takeBack(voter.id)
  const target = game.seatOf(targetId)
  // Compared with `false` because a ballot without `mayTarget` accepts any other living player.
  if (!target?.isAlive || target === voter || ballotOf(game, id)!.mayTarget?.(game, voter, target) === false)
    return false
  votes.set(voter.id, target.id, weightOf(game, voter, id))
  return true
}

/** Applies what has changed since the votes were cast: deaths, blocks, weights, forced votes. */
export function recountVotes(game: Game) {
  for (const votes of game.votings.values())
    for (const voter of game.seats) {
      // A forced target replaces the voter's choice, also when they have not voted.
      const target = forcedTarget(game, voter, votes.id) ?? game.seatOf(votes.of(voter.id))
      if (target?.isAlive && hasVote(game, voter, votes.id))
        votes.set(voter.id, target.id, weightOf(game, voter, votes.id))
      else votes.takeBack(voter.id)
    }
}

/** The target of a team's ballot, a tie decided by chance, and one of those who voted for it. */
export function ballotResult(game: Game, id: VotingId) {
  const votes = game.voting(id)
  const target = game.seatOf(game.random.pick(votes.leaders().targets))
  // Chosen among the voters of the winning target: if a and b chose x while c chose y, and x is
  // picked, `by` is a or b.
  const by = game.seatOf(game.random.pick(votes.voters.filter(voterId => votes.of(voterId) === target?.id)))
  return {target, by}
}

/** The votes that effects add to those cast against a player, or take away. */
const extraVotesAgainst = (game: Game, target: Seat) =>
  findEffects(game, {target}).reduce((sum, effect) => sum + (effect.extraVotesAgainst ?? 0), 0)

export function villageLeaders(game: Game) {
  // Deaths and blocks since the last vote must be applied before counting.
  recountVotes(game)
  return game.voting(VOTING_DAY_VILLAGE).leaders(targetId => extraVotesAgainst(game, game.seatOf(targetId)!))
}

/** Whether the village's verdict stands whatever those do who may still vote otherwise. */
export function isVerdictCertain(game: Game, mayChange: (voter: Seat) => boolean) {
  const votes = game.voting(VOTING_DAY_VILLAGE)
  // The living start with what effects add against them, even if nobody has voted for them yet.
  const counts = new Map(game.living.map(seat => [seat.id, extraVotesAgainst(game, seat)]))
  let open = 0
  for (const voter of game.seats) {
    if (!hasVote(game, voter, VOTING_DAY_VILLAGE)) continue
    const weight = weightOf(game, voter, VOTING_DAY_VILLAGE)
    const target = votes.of(voter.id)
    // A vote that may still change counts as open weight, not for its present target.
    if (mayChange(voter)) open += weight
    else if (target) counts.set(target, (counts.get(target) ?? 0) + weight)
  }
  const [first = 0, second = 0] = [...counts.values()].sort((a, b) => b - a)
  // With 4 votes needed, 5 against 2 and 2 open is certain, as 5 > 2 + 2; with 3 open it is not. A
  // leader with 1 and 2 open is certain too: 3 votes hang nobody.
  return open === 0 || first + open < game.votesNeeded || (first >= game.votesNeeded && first > second + open)
}

export function carryOutVerdict(game: Game) {
  const {targets, count} = villageLeaders(game)
  // A tie for the lead, or too few votes, condemns nobody.
  const target = targets.length === 1 && count >= game.votesNeeded ? game.seatOf(targets[0]) : undefined
  if (target) {
    const verdict = {target, isSpared: !!traitOf(game, target, 'spares')}
    runHook(game, 'onVerdict', verdict)
    // If the target is spared or `kill` reports no death, the village hears that nobody was
    // hanged.
    if (!verdict.isSpared && kill(game, target, 'VILLAGE_VOTE')) return
  }
  game.announce('game-day-vote-result-nobody', {})
}
