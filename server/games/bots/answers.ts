/** What a bot says to what it hears. People are answered always and by more of the table, other bots now and then. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Bot} from './bot.ts'
import type {Other} from './mind.ts'
import {isEvil, SEERS} from './sides.ts'
import {accuse, claimRole, groundsAgainst, nameOf, news, say} from './talk.ts'
import type {Remark, Topic} from './understand.ts'

const ANSWERS_A_DAY = 2
const ANSWERS_TO_PEOPLE_A_DAY = 12
/** Nobody types faster. */
const DELAY_IN_MS = [1200, 3800] as const

interface Heard {
  readonly by: Other
  readonly remark: Remark
  readonly about: Other | undefined
}
type Answer = (bot: Bot, heard: Heard) => boolean
/** From what suspicion on a bot speaks against somebody. */
const SUSPICIOUS = 0.45

function defend(bot: Bot) {
  const isInDanger = bot.accusersToday > 2 || bot.mind.votesFor(bot.id) > 2
  return (isInDanger && claimRole(bot)) || say(bot, 'denial')
}
function tellRole(bot: Bot) {
  // Whoever the pack would take first keeps it quiet as long as possible.
  const isPrecious = SEERS.includes(bot.role) && !bot.story
  if (isPrecious || bot.random.happens(0.35)) return say(bot, 'keepRole')
  return claimRole(bot, ['tellVillager', 'tellRole']) || say(bot, 'toldBefore')
}
function tellNews(bot: Bot) {
  if (news(bot, true)) return true
  if (bot.hasToldToday) return say(bot, 'toldBefore')
  return say(bot, bot.hasTold.size ? 'nothingSeen' : 'noNews')
}
const tellOpinion = (bot: Bot) => accuse(bot) || say(bot, 'noIdea')
/** "Why 5?" is about 5; a plain "why?" about whom the bot has spoken against. */
function explain(bot: Bot, {about = bot.suspect}: Partial<Heard>) {
  if (!about?.isAlive) return tellOpinion(bot)
  if (about !== bot.suspect && about.suspicion < SUSPICIOUS) return say(bot, 'nothingAgainst', about)
  return say(bot, 'explain', about, groundsAgainst(bot, about))
}
const answersTo: Readonly<Record<Topic, (bot: Bot, heard: Partial<Heard>) => boolean>> = {
  role: tellRole,
  news: tellNews,
  suspect: tellOpinion,
  why: explain,
}

/** To what concerns the bot itself. */
const toMe: {readonly [Kind in Remark['kind']]?: Answer} = {
  accuse: defend,
  fool: bot => say(bot, 'denial'),
  ask: (bot, {remark, about}) => answersTo[remark.topic!](bot, {about}),
  guard: bot => say(bot, 'thanks'),
  trust: (bot, {by}) => bot.isPerson(by) && say(bot, 'trusted'),
  name: (bot, {by, remark}) => (remark.isCalled ? tellOpinion(bot) : bot.isPerson(by) && say(bot, 'named')),
}

function takeSide(bot: Bot, {by, about}: Heard) {
  if (!about?.isAlive || about === bot.suspect || bot.hasSided.has(about)) return false
  bot.hasSided.add(about)
  const doubts = !bot.hasPraised.has(by)
  if (bot.mates.has(about.id)) return say(bot, doubts && bot.random.happens(0.6) ? 'doubt' : 'noIdea', by)
  if (about.suspicion > SUSPICIOUS && by.suspicion < 1) return say(bot, 'agree', about)
  if (about.suspicion >= 0) return false
  return doubts && bot.random.happens(0.5) ? say(bot, 'doubt', by) : say(bot, 'trust', about)
}
function judgeClaim(bot: Bot, {by}: Heard) {
  // A false seer keeps to the story when the real one speaks up.
  if (bot.hasClaimed && bot.story === by.claim && SEERS.includes(bot.story ?? ''))
    return say(bot, 'counterClaim', by, {role: nameOf(bot.story!)})
  if (isEvil(by.claim)) return say(bot, bot.mind.ropeRoles.includes('fool') ? 'sawThrough' : 'agree', by)
  if (bot.mind.isDiscredited(by) || by.suspicion > 0.4) return say(bot, 'doubt', by)
  bot.hasPraised.add(by)
  return say(bot, 'believe', by)
}
interface ToAll {
  /** How many answer a bot, and how many a person. */
  readonly most: readonly [bot: number, person: number]
  readonly answer: Answer
}
/** To what was said to the whole table. */
const toAll: {readonly [Kind in Remark['kind']]?: ToAll} = {
  ask: {most: [1, 3], answer: (bot, heard) => answersTo[heard.remark.topic!](bot, heard)},
  accuse: {most: [1, 2], answer: takeSide},
  claim: {most: [1, 2], answer: judgeClaim},
  greet: {most: [0, 2], answer: (bot, {by}) => say(bot, 'helloBack', undefined, {who: by.name})},
  fool: {most: [0, 2], answer: (bot, {about}) => say(bot, 'spareFool', about)},
  beg: {most: [1, 1], answer: (bot, {by}) => bot.mind.ropeRoles.includes('fool') && say(bot, 'sawThrough', by)},
}
const SIDES_TAKEN_ON_A_SEER = 3

function soon(bot: Bot, by: Other, answer: () => void) {
  const {clock, random, talk} = bot.around
  const {day} = bot
  const speak = bot.isPerson(by) ? () => talk.interrupt(answer) : answer
  clock.after(random.between(...DELAY_IN_MS) * talk.pace, () => {
    if (bot.isAlive && by.isAlive && bot.day === day && bot.isDaytime) speak()
  })
}

/** The only one of a kind objects to everybody who claims to be it. */
function object(bot: Bot, {by, remark}: Heard) {
  if (remark.kind !== 'claim' || !bot.mind.isOwnRole(remark.role!) || bot.isWerewolf) return false
  by.suspicion += 5
  bot.accused = by
  bot.story = bot.role
  bot.hasClaimed = true
  soon(bot, by, () => say(bot, 'counterClaim', by, {role: nameOf(bot.role)}))
  return true
}

export function answer(bot: Bot, by: Other, line: ChatLine, remarks: readonly Remark[]) {
  const isPerson = bot.isPerson(by)
  const limit = isPerson ? ANSWERS_TO_PEOPLE_A_DAY : ANSWERS_A_DAY
  const heard = remarks.map(remark => ({by, remark, about: remark.isAboutSpeaker ? by : bot.mind.bySeat(remark.seat)}))
  if (heard.some(each => object(bot, each)) || bot.answersToday >= limit) return

  const subject = heard.find(({remark}) => remark.topic === 'why' && !remark.isCalled)?.about
  const toThisBot = heard.filter(({remark}) => remark.seat === bot.seat && toMe[remark.kind])
  const personal =
    toThisBot.find(({remark}) => remark.kind === 'ask' && !remark.isCalled) ??
    toThisBot.find(({remark}) => remark.kind === 'accuse') ??
    toThisBot[0]
  if (personal) {
    if (!isPerson && !bot.random.happens(0.6)) return
    bot.answersToday++
    soon(bot, by, () => toMe[personal.remark.kind]!(bot, {...personal, about: subject}))
    return
  }
  const toTheTable = heard.filter(
    ({remark, about}) =>
      toAll[remark.kind] &&
      !remark.isCalled &&
      (remark.kind === 'accuse' || remark.kind === 'fool' || !about || remark.topic === 'why'),
  )
  // "Good morning! Any news?" asks for more than a greeting.
  const general = toTheTable.find(({remark}) => remark.kind !== 'greet') ?? toTheTable[0]
  if (!general) return
  const {most, answer: reply} = toAll[general.remark.kind]!
  const hasSeen = general.remark.kind === 'accuse' && !general.remark.isOpinion && SEERS.includes(by.claim ?? '')
  const speakers = hasSeen ? SIDES_TAKEN_ON_A_SEER : most[Number(isPerson)]!
  // Among bots, most remarks stand without a comment.
  if (!isPerson && !hasSeen && !bot.random.happens(0.5 / (bot.others.length + 1))) return
  soon(bot, by, () => {
    if (!bot.around.talk.mayAnswer(line, speakers)) return
    bot.answersToday++
    reply(bot, general)
  })
}
