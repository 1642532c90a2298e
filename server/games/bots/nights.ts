/** What bots do at night, by role. A role without a line here sleeps. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Bot} from './bot.ts'
import type {Situation} from './lines.ts'
import type {Other} from './mind.ts'
import {pId} from './talk.ts'

/**
 * Waits between 8% and 70% of the night, 2.4 to 21 seconds of a 30-second one. The bot may die
 * while it waits, hence the second look at `isAlive`.
 */
const soon = (bot: Bot, run: () => void) =>
  bot.after(bot.around.settings.nightDurationInMs * bot.around.random.between(0.08, 0.7), () => {
    if (bot.isAlive) run()
  })
/**
 * Sorts a copy, so the caller's list keeps its order. An empty list gives undefined, which callers
 * must check.
 */
const best = (list: readonly Other[], worth: (other: Other) => number) =>
  [...list].sort((a, b) => worth(b) - worth(a))[0]

/**
 * A known role counts before a claimed one, and roles not listed here count 0. A claimed seer with
 * suspicion 1 gets 3 - 0.3 = 2.7 before the random share, which adds up to 1.5.
 */
const worthSaving: {readonly [claim: string]: number | undefined} = {
  seer: 3,
  'aura-seer': 2.5,
  medium: 1,
  doctor: 1,
  gunner: 1,
  mayor: 1,
}
/** Whom the werewolves are likely to come for. */
const importance = (bot: Bot, other: Other) =>
  (worthSaving[other.role ?? other.claim ?? ''] ?? 0) - other.suspicion * 0.3 + bot.around.random.next() * 1.5

const checking = (command: 'seer-check' | 'aura-seer-check') => (bot: Bot) =>
  soon(bot, () => {
    const target = best(
      bot.others.filter(other => !bot.found.has(other) && !other.role),
      other => other.suspicion + bot.around.random.next() * 0.5,
    )
    // Set before the command goes out, and cleared when nobody is left to check, so that last
    // night's target does not linger.
    bot.prey = target?.id
    if (target) bot.around.act(command, {playerId: target.id})
  })
const protecting = (command: 'doctor-protect' | 'bodyguard-protect') => (bot: Bot) =>
  soon(bot, () => {
    // Slightly more often than not the choice is blind, so protection does not simply follow the
    // loudest claim.
    const target = bot.around.random.happens(0.45)
      ? best(bot.others, other => importance(bot, other))
      : bot.around.random.pick(bot.others)
    if (target) bot.around.act(command, {playerId: target.id})
  })

export const habits: {readonly [role: string]: ((bot: Bot) => void) | undefined} = {
  seer: checking('seer-check'),
  'aura-seer': checking('aura-seer-check'),
  doctor: protecting('doctor-protect'),
  bodyguard: protecting('bodyguard-protect'),
  witch: bot =>
    soon(bot, () => {
      const {random, act} = bot.around
      const evil = best(bot.others, ({suspicion}) => suspicion)
      const dear = best(bot.others, other => importance(bot, other))
      // One blame from a seer whom the bot neither trusts nor doubts adds 1.0 and is not enough;
      // being caught in an impossible claim brings at least 2.5 and is. Both potions may go out in
      // the same night.
      if (evil && evil.suspicion > 1.5) act('witch-kill', {playerId: evil.id})
      if (dear && dear.claim && random.happens(0.6)) act('witch-protect', {playerId: dear.id})
    }),
  medium: bot =>
    soon(bot, () => {
      // The dead whose role was never revealed are left out, since they might be evil.
      const dead = [...bot.mind.others.values()].filter(
        ({isAlive, role}) => !isAlive && role && !/wolf|fool|headhunter|killer/.test(role),
      )
      const back = best(dead, ({role}) => worthSaving[role!] ?? 0)
      // Up to day 2 only a role listed in `worthSaving` is brought back; from day 3 on anyone left
      // in the list will do.
      if (back && (bot.day > 2 || worthSaving[back.role!])) bot.around.act('medium-select', {playerId: back.id})
    }),
  'serial-killer': bot =>
    soon(bot, () => {
      const target = best(bot.others, other => importance(bot, other))
      if (target) bot.around.act('game-vote', {voting: 'serial-killer', targetPlayerId: target.id})
    }),
  // Starts earlier than the other roles, which leaves time for the pack to answer and change
  // votes. `hunt` checks for itself that the bot is alive.
  werewolf: bot =>
    bot.after(bot.around.settings.nightDurationInMs * bot.around.random.between(0.06, 0.35), () => hunt(bot)),
}

// The pack: whoever is first proposes, the others mostly follow, and a late objection counts.

function howl(bot: Bot, situation: Situation, who: Other) {
  // Seats count from 0 but are spoken from 1, so seat 4 is called "5". Without a fitting line the
  // bot stays silent.
  const {talk, random, act} = bot.around
  const msg = talk.lineFor(situation, random, {who: String(who.seat + 1)})
  if (msg) act('game-chat-werewolves-msg', {msg, pId: pId(bot)})
}
const vote = (bot: Bot, target: Other) => bot.around.act('game-vote', {voting: 'werewolves', targetPlayerId: target.id})

function hunt(bot: Bot) {
  const {random} = bot.around
  // A packmate's remark may already have made this bot vote through `consider`, and that vote
  // stands.
  if (!bot.isAlive || bot.packVotes[bot.id]) return
  const proposed = bot.other(Object.values(bot.packVotes)[0]?.[0])
  if (proposed && random.happens(0.85)) {
    vote(bot, proposed)
    if (random.happens(0.5)) howl(bot, 'huntAgree', proposed)
    return
  }
  // The bot counts itself in the pack here, so whoever accused it gains the extra point too.
  const pack = new Set([...bot.mates, bot.id])
  const target = best(
    bot.others.filter(({id}) => !bot.mates.has(id)),
    other => importance(bot, other) + (bot.mind.hasAccused(other, pack) ? 1 : 0),
  )
  if (!target) return
  howl(bot, target.claim === 'seer' ? 'huntSeer' : 'hunt', target)
  vote(bot, target)
}

/**
 * Gives the bot a 75% chance to go over to another target, at most twice while `changes` is not
 * reset.
 */
function consider(bot: Bot, target: Other | undefined) {
  if (
    !target?.isAlive ||
    bot.mates.has(target.id) ||
    bot.packVotes[bot.id]?.[0] === target.id ||
    bot.changes >= 2 ||
    !bot.around.random.happens(0.75)
  )
    return
  // Counted when the change is planned, not when it is cast, so a burst of votes cannot queue more
  // than two.
  bot.changes++
  bot.after(bot.around.settings.nightDurationInMs * bot.around.random.between(0.03, 0.12), () => {
    // Checked again because the bot may have died or moved to this target during the delay.
    if (!bot.isAlive || bot.packVotes[bot.id]?.[0] === target.id) return
    vote(bot, target)
    if (bot.around.random.happens(0.3)) howl(bot, 'huntAgree', target)
  })
}
/**
 * The new votes are stored first because `consider` reads them; the old ones show who moved. A bot
 * that has not voted yet leaves the matter to `hunt`.
 */
export function packVoted(bot: Bot, votes: Bot['packVotes']) {
  const before = bot.packVotes
  bot.packVotes = votes
  if (!bot.isAlive || !bot.isWerewolf || !votes[bot.id]) return
  for (const [id, [target]] of Object.entries(votes))
    if (id !== bot.id && before[id]?.[0] !== target) consider(bot, bot.other(target))
}
/**
 * Only the first remark that names a seat counts, and one that trusts the player proposes nobody.
 * Skipping its own lines keeps a bot from answering itself.
 */
export function packSaid(bot: Bot, line: ChatLine) {
  if (!bot.isAlive || !bot.isWerewolf || !line.msg || line.authorId === bot.id) return
  const named = bot.read(line).find(({seat}) => seat !== undefined)
  if (named && named.kind !== 'trust') consider(bot, bot.mind.bySeat(named.seat))
}
