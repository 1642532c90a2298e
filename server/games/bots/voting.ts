/** Whom a bot votes for, by day: first by conviction, and later with an eye to who can still be hanged. */
import type {Bot} from './bot.ts'
import {best} from './habits.ts'
import type {Other} from './mind.ts'
import {isEvil} from './sides.ts'
import {claimRole, groundsAgainst, say, warnOfFool} from './talk.ts'

/** When bots vote, as parts of the phase. Whoever has made an accusation goes first. */
const TIMES = {sure: [0.03, 0.12], first: [0.1, 0.62], second: [0.6, 0.94]} as const
/** From what suspicion on a bot votes for somebody, and joins others who do. */
const THRESHOLDS = {vote: 0.15, join: 0, stay: 0.1, sure: 0.7}
const KNOWN_GOOD = -4
const SMALL_GAME = 7
/** How much is left to the mood of the moment. */
const WHIM = 0.5
/** How many give up their own suspect for one who can be hanged. */
const JOINS = 0.75
/** How often a bot says why. */
const EXPLAINS = 0.4

export function planVote(bot: Bot) {
  const {
    talk,
    settings: {dayVotingDurationInMs: length},
  } = bot.around
  const at = ([from, to]: readonly [number, number]) => length * (from + (to - from) * talk.nextMoment())
  bot.hasPleaded = false
  bot.isWavering = true
  bot.after(at(bot.accused?.isAlive ? TIMES.sure : TIMES.first), () => decide(bot))
  bot.after(at(TIMES.second), () => reconsider(bot))
}

const ownVote = (bot: Bot) => bot.other(bot.mind.lastVotes()[bot.id]?.[0])
const cast = (bot: Bot, target: Other | undefined) =>
  bot.act('game-vote', {voting: 'day-village', targetPlayerId: target?.id})

/** With a fool about, the first day needs more than a feeling. No person hangs on feelings alone: they could not answer them. */
function hasReason(bot: Bot, other: Other) {
  if (bot.found.has(other)) return true
  const weight = bot.mind.strongestReason(other)?.weight ?? 0
  if (bot.day === 1 && bot.mind.ropeRoles.length > 0) return weight > 0.8
  return weight > 0 || !bot.isPerson(other)
}
/** Nobody is suspicious as such, only more than the others are. */
function caseAgainst(bot: Bot, other: Other) {
  if (bot.mates.has(other.id) || other.suspicion < KNOWN_GOOD) return -Infinity
  if (other === bot.accused) return 10
  const grudge = bot.role === 'headhunter' && other.id === bot.targetId ? 0.5 : 0
  return (bot.role === 'fool' ? bot.random.next() : other.suspicion - usualSuspicion(bot)) - other.begging + grudge
}
function usualSuspicion({targets}: Bot) {
  const ordered = targets.map(({suspicion}) => suspicion).sort((a, b) => a - b)
  return ordered[Math.floor((ordered.length - 1) / 2)] ?? 0
}
/** Few people cannot afford to wait. */
const isSmall = ({others}: Bot) => others.length < SMALL_GAME
const thresholdOf = (bot: Bot) => (isSmall(bot) ? -10 : THRESHOLDS.vote)

function decide(bot: Bot) {
  if (!bot.isAlive || ownVote(bot)) return
  const target = best(bot.targets, other => caseAgainst(bot, other) + bot.random.next() * WHIM)
  if (!target || caseAgainst(bot, target) < thresholdOf(bot)) {
    if (bot.random.happens(0.25)) say(bot, 'noVote')
    return
  }
  // A vote on a feeling is a warning: it must not tie the rope.
  const isClose = bot.mind.votesFor(target.id) + 3 > (bot.others.length + 1) / 2
  if (!hasReason(bot, target) && (isClose || bot.random.happens(0.5))) return
  if (!cast(bot, target)) return
  bot.isWavering = caseAgainst(bot, target) < THRESHOLDS.sure
  if (bot.random.happens(EXPLAINS)) {
    bot.suspect = target
    say(bot, 'vote', target, groundsAgainst(bot, target))
  }
}

/** The two for whom most have voted, without oneself. */
function contenders(bot: Bot) {
  const voted = bot.others.filter(({id}) => bot.mind.votesFor(id) > 1)
  return voted.sort((a, b) => bot.mind.votesFor(b.id) - bot.mind.votesFor(a.id)).slice(0, 2)
}
function reconsider(bot: Bot) {
  if (!bot.isAlive || !bot.isWavering) return
  bot.isWavering = false
  const current = ownVote(bot)
  const leaders = contenders(bot)
  if (current && (current === bot.accused || leaders.includes(current) || !(isSmall(bot) || bot.random.happens(JOINS))))
    return
  const choice = best(
    leaders.filter(other => !bot.isSpared(other) && hasReason(bot, other)),
    other => caseAgainst(bot, other),
  )
  // To a werewolf, anybody else on the rope is welcome.
  if (!choice || (!bot.isWerewolf && caseAgainst(bot, choice) < THRESHOLDS.join)) {
    const friend = leaders.find(({suspicion}) => suspicion < -0.2)
    if (friend && bot.random.happens(0.3)) say(bot, 'resist', friend)
    return
  }
  if (cast(bot, choice) && bot.random.happens(EXPLAINS)) say(bot, 'switchVote', choice)
}

/** Who is about to be hanged has something to say, and so has a seer who knows better. */
export function votesChanged(bot: Bot) {
  if (bot.isAlive) warnOfFool(bot)
  const needed = (bot.others.length + 1) / 2
  if (!bot.isAlive || bot.hasPleaded || bot.role === 'fool' || bot.mind.votesFor(bot.id) < needed * 0.6) return
  bot.hasPleaded = true
  bot.after(bot.random.between(800, 2500) * bot.around.talk.pace, () => {
    if (!claimRole(bot)) say(bot, 'plea')
  })
}
/** A good plea costs the accused some votes. */
export function pleaHeard(bot: Bot, by: Other) {
  if (!bot.isAlive || bot.phase !== 'day-voting' || ownVote(bot) !== by || by === bot.accused || isSmall(bot)) return
  bot.after(bot.random.between(800, 3000) * bot.around.talk.pace, () => {
    if (ownVote(bot) !== by || by.suspicion > THRESHOLDS.stay || isEvil(by.role)) return
    cast(bot, undefined)
    if (bot.random.happens(EXPLAINS)) say(bot, 'spare')
  })
}
