/** What a bot says of its own accord, and when. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Bot} from './bot.ts'
import {best, mostSuspect} from './habits.ts'
import {because, fill, type Situation} from './lines.ts'
import type {Other, Reason} from './mind.ts'
import {isEvil, isOfVillage, isSoloKiller} from './sides.ts'

const numberOf = ({seat}: Other) => String(seat + 1)
export const nameOf = (role: string) => role.replaceAll('-', ' ')

export const pId = (bot: Bot) => bot.around.random.below(36 ** 6).toString(36)
/** Whoever did not get a word in before the vote lets these be, and everything else before the verdict. */
const aboutTheNight: readonly Situation[] = ['mourning', 'quietNight', 'firstMorning', 'morning']
export function say(bot: Bot, situation: Situation, who?: Other, more: Readonly<Record<string, string>> = {}) {
  const {talk, random, act} = bot.around
  const msg = talk.lineFor(situation, random, {...(who && {who: numberOf(who)}), ...more})
  const {phase, isDaytime} = bot
  const isAboutLiving = !!who?.isAlive
  if (msg)
    talk.takeTurn(() => {
      const isLate = aboutTheNight.includes(situation) ? bot.phase !== phase : isDaytime && !bot.isDaytime
      const hasJustDied = isAboutLiving && !who.isAlive
      if (!isLate && !hasJustDied) act('game-chat-public-msg', {msg, pId: pId(bot)})
    })
  return !!msg
}

const otherIn = (reason: Reason | undefined) => ({other: reason?.other ? numberOf(reason.other) : ''})
const hasSeenEvil = (bot: Bot, other: Other) => bot.found.has(other) && other.suspicion > 5
/** What speaks against somebody, for lines that give a reason in half a sentence. */
export function groundsAgainst(bot: Bot, suspect: Other) {
  const reason = bot.mind.strongestReason(suspect)
  const {other} = otherIn(reason)
  const grounds = bot.hasTold.has(suspect) || hasSeenEvil(bot, suspect) ? 'seen' : (reason?.grounds ?? 'gut')
  return {other, because: fill(bot.around.talk.reasonFrom(because[grounds], bot.random), {other})}
}
const isWorthVoicing = (suspect: Other | undefined) => !!suspect && suspect.suspicion > 0.35

export function accuse(bot: Bot, suspect = mostSuspect(bot)) {
  if (!suspect || !isWorthVoicing(suspect)) return false
  if (suspect === bot.accused) return insist(bot)
  const reason = bot.mind.strongestReason(suspect)
  const {grounds = 'gut'} = reason ?? {}
  const words = {who: numberOf(suspect), ...otherIn(reason)}
  bot.suspect = suspect
  return say(bot, bot.around.talk.hasNewLineFor(grounds, words) ? grounds : 'gut', suspect, words)
}

// What only this bot can tell, or pretend to.

function tell(bot: Bot, about: Other, situation: Situation, role = '') {
  if (!say(bot, situation, about, {role: nameOf(role)})) return false
  bot.hasTold.add(about)
  bot.hasToldToday = true
  bot.hasClaimed = true
  bot.story = bot.role === 'aura-seer' ? 'aura-seer' : 'seer'
  if (!situation.endsWith('Cleared') && situation !== 'seerFoundFool') bot.accused = about
  return true
}
/** `isAsked`: somebody wants to know, so that an open seer has no reason to wait. */
export function news(bot: Bot, isAsked = false): boolean {
  if (bot.role === 'seer' || bot.role === 'aura-seer') return tellFindings(bot, isAsked)
  return bot.isWerewolf && playSeer(bot)
}
function tellFindings(bot: Bot, isAsked: boolean) {
  const fresh = [...bot.found].filter(([other]) => other.isAlive && !bot.hasTold.has(other))
  const evil = fresh.find(([other]) => hasSeenEvil(bot, other))
  if (evil) {
    const [other, what] = evil
    if (bot.role === 'aura-seer') return tell(bot, other, 'auraFound')
    return tell(bot, other, isSoloKiller(what) ? 'seerFoundKiller' : 'seerFound', what)
  }
  if (bot.role !== 'seer') return false
  const isOpen = bot.story === 'seer' || bot.day > 3
  const fool = fresh.find(([, what]) => what === 'fool')
  if (fool && ((isAsked && isOpen) || isNearRope(bot, fool[0]))) return tell(bot, fool[0], 'seerFoundFool')
  const good = fresh.find(([, what]) => isOfVillage(what))
  return isOpen && !!good && tell(bot, good[0], 'seerCleared')
}
const isNearRope = (bot: Bot, {id}: Other) => bot.mind.votesFor(id) > 1
/** A seer does not look on while the village hangs the fool. */
export function warnOfFool(bot: Bot) {
  const fool = bot.others.find(other => bot.found.get(other) === 'fool')
  if (fool && !bot.hasTold.has(fool) && isNearRope(bot, fool))
    bot.after(bot.random.between(800, 2500) * bot.around.talk.pace, () => void news(bot))
}
/** Bold, and soon found out if the real one lives. */
function playSeer(bot: Bot) {
  const isTaken = [...bot.mind.others.values()].some(({claim, role}) => claim === 'seer' || role === 'seer')
  const target = best(bot.targets, ({suspicion}) => suspicion + bot.random.next())
  if (!target || isTaken || bot.day < 2 || bot.story || !bot.random.happens(0.08)) return false
  return tell(bot, target, 'seerFound')
}

// What anybody may say.

function insist(bot: Bot) {
  if (!bot.accused?.isAlive) return false
  const hasSeen = bot.hasTold.has(bot.accused)
  return say(bot, hasSeen ? 'insist' : 'insistLiar', bot.accused, {role: nameOf(bot.role)})
}
const beg = (bot: Bot) => bot.role === 'fool' && say(bot, 'beg')
function warnOfRope(bot: Bot) {
  const role = bot.random.pick(bot.mind.ropeRoles)
  return bot.day === 1 && !!role && say(bot, 'ropeAbout', undefined, {role: nameOf(role)})
}
/** Says aloud what a death has shown about the living. */
function clear(bot: Bot) {
  const unknown = bot.others.filter(({role}) => !role)
  const friend = best(unknown, ({suspicion}) => -suspicion)
  const reason = friend && bot.mind.strongestDefence(friend)
  if (!reason || friend.suspicion > -0.4 || bot.hasPraised.has(friend)) return false
  bot.hasPraised.add(friend)
  return say(bot, reason.grounds === 'seerSaid' ? 'trust' : reason.grounds, friend, otherIn(reason))
}
function seeThrough(bot: Bot) {
  const beggar = best(bot.others, ({begging}) => begging)
  if (!beggar || beggar.begging < 0.5 || beggar.begging >= 2 || bot.role === 'fool') return false
  beggar.begging += 1
  return say(bot, 'sawThrough', beggar)
}
function mourn(bot: Bot) {
  const dead = bot.mind.foundDead.findLast(({role}) => !isEvil(role))
  return !!dead && bot.isMorning && say(bot, 'mourning', undefined, {who: dead.name})
}
const celebrate = (bot: Bot) => !bot.mind.foundDead.length && bot.day > 1 && bot.isMorning && say(bot, 'quietNight')
/** First those of whom nobody has heard. */
function askPlayer(bot: Bot) {
  const quiet = best(bot.others, ({linesSaid}) => -linesSaid + bot.random.next())
  return !!quiet && say(bot, 'askPlayer', quiet)
}
/** Nobody greets the others, or asks for news, once the day is under way. */
function smallTalk(bot: Bot) {
  const isFirst = bot.day === 1
  const isEarly = bot.isMorning && !bot.claimsToday
  return (isEarly && say(bot, isFirst ? 'firstMorning' : 'morning')) || say(bot, isFirst ? 'firstDay' : 'laterDay')
}

/** The most pressing first, and how likely a bot is to bring it up when it could. */
const topics: readonly (readonly [chance: number, bringUp: (bot: Bot) => boolean])[] = [
  [0.9, news],
  [0.7, insist],
  [0.35, beg],
  [0.5, clear],
  [0.5, seeThrough],
  [0.12, warnOfRope],
  [0.3, celebrate],
  [0.3, mourn],
  [0.55, accuse],
  [0.35, askPlayer],
  [0.15, bot => say(bot, 'askAll')],
  [0.6, smallTalk],
  [1, accuse],
]
function speak(bot: Bot) {
  if (!bot.isAlive) return
  for (const [chance, bringUp] of topics) if (bot.random.happens(chance) && bringUp(bot)) return
}

/** The part of the discussion in which a death, or none, is news. */
const MORNING = 0.45
/** How many lines a village of this size starts by itself during a discussion. */
const linesOf = (living: number) => 6 + living * 0.4
export function planDay(bot: Bot) {
  const {random, settings, talk} = bot.around
  const living = bot.others.length + 1
  const length = settings.dayDiscussionDurationInMs
  const turns = Math.floor((bot.chattiness * 1.6 * linesOf(living)) / living + random.next())
  bot.isMorning = true
  bot.after(length * MORNING, () => {
    bot.isMorning = false
  })
  const hasNews = bot.others.some(other => hasSeenEvil(bot, other) && !bot.hasTold.has(other))
  if (hasNews) bot.after(length * random.between(0.05, 0.4), () => void (bot.isAlive && news(bot)))
  for (let turn = 0; turn < turns; turn++) bot.after(length * (0.03 + 0.94 * talk.nextMoment()), () => speak(bot))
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

const HARD_TO_CHECK = ['doctor', 'bodyguard', 'medium', 'priest', 'villager']
/** The role that a bot admits to. Whoever has something to hide picks one that may still be free, and keeps to it. */
export function storyOf(bot: Bot) {
  const free = bot.around.settings.roles.filter(role => isOfVillage(role) && bot.mind.isUnknown(role))
  const safe = free.filter(role => HARD_TO_CHECK.includes(role))
  const lie = () => bot.random.pick(safe.length ? safe : free) ?? 'villager'
  bot.story ??= isOfVillage(bot.role) && !isEvil(bot.role) ? bot.role : lie()
  return bot.story
}
/** Once in a game: whoever says it again and again is believed less. */
export function claimRole(
  bot: Bot,
  situations: readonly [villager: Situation, other: Situation] = ['claimVillager', 'claim'],
) {
  if (bot.hasClaimed) return false
  const role = storyOf(bot)
  bot.hasClaimed = true
  return say(bot, situations[role === 'villager' ? 0 : 1], undefined, {role: nameOf(role)})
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

export function lastWords(bot: Bot) {
  const {random, clock, talk} = bot.around
  if (random.happens(0.3)) clock.after(random.between(2000, 6000) * talk.pace, () => void say(bot, 'lastWords'))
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
