/** When a bot speaks, and what about. */
import type {ChatLine} from '~/game/protocol/chats'
import {isRole, rowOf} from '../engine/seat.ts'
import type {Bot} from './bot.ts'
import {mostSuspect} from './habits.ts'
import type {Situation} from './lines.ts'
import type {Other} from './mind.ts'

const LINES_A_DAY = 8
const numberOf = ({seat}: Other) => String(seat + 1)

export const pId = (bot: Bot) => bot.around.random.below(36 ** 6).toString(36)
function say(bot: Bot, situation: Situation, who?: Other, more: Readonly<Record<string, string>> = {}) {
  const {talk, random, act} = bot.around
  const msg = talk.lineFor(situation, random, {...(who && {who: numberOf(who)}), ...more})
  if (msg)
    talk.takeTurn(() => {
      act('game-chat-public-msg', {msg, pId: pId(bot)})
    })
  return !!msg
}

export function planDay(bot: Bot) {
  const {random, settings} = bot.around
  const length = settings.dayDiscussionDurationInMs
  const knowsWolf = [...bot.found.keys()].some(other => other.isAlive && other.suspicion > 5 && !bot.hasTold.has(other))
  if (knowsWolf || random.happens((bot.chattiness * LINES_A_DAY) / (bot.others.length + 1)))
    bot.after(length * random.between(0.06, 0.8), () => speak(bot))
}

function speak(bot: Bot) {
  const {random} = bot.around
  if (!bot.isAlive || news(bot)) return
  const suspect = mostSuspect(bot)
  const reason = suspect && bot.mind.strongestReason(suspect)
  if (suspect && suspect.suspicion > 0.45 && random.happens(0.75)) {
    const about = reason?.other
    const grounds =
      reason && (about || reason.grounds === 'quiet' || reason.grounds === 'seerSaid') ? reason.grounds : 'gut'
    if (say(bot, grounds, suspect, about && {other: numberOf(about)})) return
  }
  const friend = bot.others.filter(({suspicion}) => suspicion < -0.8)[0]
  if (friend && random.happens(0.25) && say(bot, 'trust', friend)) return
  const lastDead = bot.mind.foundDead.at(-1)
  if (lastDead && random.happens(0.25) && say(bot, 'mourning', undefined, {who: lastDead.name})) return
  if (!(!lastDead && random.happens(0.4) && say(bot, 'quietNight')))
    say(bot, bot.day === 1 ? 'firstMorning' : 'morning')
}

/** What only this bot can tell, or pretend to. */
function news(bot: Bot) {
  const {random} = bot.around
  const seers = bot.others.filter(({claim}) => claim === 'seer')
  if (bot.role === 'seer' || bot.role === 'aura-seer') {
    const fresh = [...bot.found].filter(([other]) => other.isAlive && !bot.hasTold.has(other))
    const wolf = fresh.find(([other]) => other.suspicion > 5)?.[0]
    const liar = bot.role === 'seer' ? seers[0] : undefined
    if (wolf && (bot.day > 1 || random.happens(0.5)))
      return tell(bot, wolf, bot.role === 'seer' ? 'seerFound' : 'auraFound')
    if (liar && !bot.hasTold.has(liar)) {
      liar.suspicion += 3
      return tell(bot, liar, 'counterClaim')
    }
    if (bot.role === 'seer' && fresh.length && (bot.hasClaimed || bot.day > 2) && random.happens(0.5))
      return tell(bot, fresh[0]![0], 'seerCleared')
  }
  // A bold werewolf plays the seer.
  const target = random.pick(bot.strangers)
  const isSeerKnown = seers.length > 0 || [...bot.mind.others.values()].some(({role}) => role === 'seer')
  if (bot.isWerewolf && target && !isSeerKnown && bot.day > 1 && !bot.hasClaimed && random.happens(0.2))
    return tell(bot, target, 'seerFound')
  return false
}
function tell(bot: Bot, about: Other, situation: Situation) {
  if (!say(bot, situation, about)) return false
  bot.hasTold.add(about)
  bot.hasClaimed = true
  return true
}

const ROSES_A_DAY = 0.4
/** Now and then, a rose for a player the bot trusts. */
export function planRose(bot: Bot) {
  const {random, settings} = bot.around
  const friend = random.pick(bot.others.toSorted((a, b) => a.suspicion - b.suspicion).slice(0, 5))
  if (!friend || !random.happens(ROSES_A_DAY / (bot.others.length + 1))) return
  bot.after(settings.dayDiscussionDurationInMs * random.between(0.3, 0.9), () => {
    if (bot.isAlive) bot.act('roses-for-player', {targetPlayerId: friend.id, amount: 1})
  })
}

const HARD_TO_CHECK = ['doctor', 'bodyguard', 'medium', 'villager']
/** Answers now and then, and not at once. */
export function reply(bot: Bot, situation: Situation, probability: number, who?: Other) {
  const {random, settings, clock} = bot.around
  if (bot.repliesToday >= 2 || !random.happens(probability)) return
  bot.repliesToday++
  const answer = () => {
    const inDanger = situation === 'denial' && bot.accusersToday > 1 && !bot.hasClaimed
    if (!inDanger) {
      say(bot, situation, who)
      return
    }
    bot.hasClaimed = true
    const role = isRole(bot.role) && rowOf(bot.role).team === 'VILLAGER' ? bot.role : random.pick(HARD_TO_CHECK)!
    say(bot, role === 'villager' ? 'claimVillager' : 'claim', undefined, {role: role.replaceAll('-', ' ')})
  }
  const delay = settings.dayDiscussionDurationInMs * random.between(0.03, 0.1)
  if (situation === 'lastWords') clock.after(delay, answer)
  else bot.after(delay, answer)
}

export function chatInLobby(bot: Bot, line: ChatLine) {
  const {random, talk, act, clock} = bot.around
  if (
    !line.msg ||
    line.authorId === bot.id ||
    bot.phase !== 'lobby' ||
    !bot.read(line).some(({kind}) => kind === 'greet' || kind === 'ask') ||
    !random.happens(1.5 / (bot.mind.others.size + 1))
  )
    return
  const author = bot.other(line.authorId)
  const msg = author && talk.lineFor('helloBack', random, {who: author.name})
  if (msg)
    clock.after(random.between(800, 2500), () => {
      act('lobby-chat-msg', {msg, pId: pId(bot)})
    })
}
export function greetLobby(bot: Bot) {
  const {random, talk, act, clock} = bot.around
  const msg = random.happens(0.2) ? talk.lineFor(random.happens(0.7) ? 'hello' : 'waiting', random) : undefined
  if (msg)
    clock.after(random.between(500, 3000), () => {
      if (bot.phase === 'lobby') act('lobby-chat-msg', {msg, pId: pId(bot)})
    })
}

export function afterGame(bot: Bot, hasWon: boolean) {
  const {random, clock, act} = bot.around
  if (random.happens(0.2))
    clock.after(random.between(500, 6000), () => {
      say(bot, hasWon ? 'won' : 'lost')
    })
  const honored = random.pick([...bot.mind.others.values()])
  if (honored && random.happens(0.3))
    clock.after(random.between(2000, 9000), () => {
      act('honor-player', {targetPlayerId: honored.id})
    })
}
