/** How werewolf bots agree on a victim: the first proposes, the others mostly follow, and a late objection counts. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Bot} from './bot.ts'
import {best, danger} from './habits.ts'
import type {Situation} from './lines.ts'
import type {Other} from './mind.ts'
import {pId} from './talk.ts'

/**
 * Each werewolf wakes at its own moment, between 6% and 30% of the night: 1800 to 9000 ms of
 * 30000. This spread is what lets one propose while the others find that vote in `packVotes`. The
 * votes of the last night have to be cleared before.
 */
export function planHunt(bot: Bot) {
  bot.after(bot.around.settings.nightDurationInMs * bot.random.between(0.06, 0.3), () => hunt(bot))
}

/**
 * Players are named by seat number counted from 1, so seat 4 is spoken of as "5". When `lineFor`
 * has nothing to offer, the bot stays silent and its vote goes ahead all the same.
 */
function howl(bot: Bot, situation: Situation, who: Other) {
  const {talk, random, act} = bot.around
  const msg = talk.lineFor(situation, random, {who: String(who.seat + 1)})
  if (msg) act('game-chat-werewolves-msg', {msg, pId: pId(bot)})
}
const vote = (bot: Bot, target: Other) => bot.around.act('game-vote', {voting: 'werewolves', targetPlayerId: target.id})

/**
 * With a vote on the table, the bot follows it in 85% of the cases and says so half of the time.
 * Otherwise, or if it is the first, it picks the player with the highest danger, names them and
 * votes.
 */
function hunt(bot: Bot) {
  const {random} = bot.around
  // It may have voted already, because `packSaid` can bring a bot to a vote before its own moment
  // has come.
  if (!bot.isAlive || bot.packVotes[bot.id]) return
  // The first entry of the votes counts as the proposal. With no votes yet, this is undefined and
  // the bot proposes by itself.
  const proposed = bot.other(Object.values(bot.packVotes)[0]?.[0])
  if (proposed && random.happens(0.85)) {
    vote(bot, proposed)
    if (random.happens(0.5)) howl(bot, 'huntAgree', proposed)
    return
  }
  // The bot counts itself in, so that accusing it weighs as much as accusing a mate. The extra 1
  // equals the worth of a doctor. At suspicion 0, an accuser of no known role scores 1 to 1.8,
  // still less than a claimed seer with 3 to 3.8.
  const pack = new Set([...bot.mates, bot.id])
  const target = best(bot.targets, other => danger(bot, other) + (bot.mind.hasAccused(other, pack) ? 1 : 0))
  if (!target) return
  // Goes by what the target has claimed, true or not, since a werewolf need not know the role.
  howl(bot, target.claim === 'seer' ? 'huntSeer' : 'hunt', target)
  vote(bot, target)
}

/**
 * Decides whether to move the bot's vote to a target that a mate has brought up. The dead, mates,
 * spared players and the present choice are out, and so is an unknown target. After that the bot
 * goes along in three of four cases.
 */
function consider(bot: Bot, target: Other | undefined) {
  if (
    !target?.isAlive ||
    bot.mates.has(target.id) ||
    bot.isSpared(target) ||
    bot.packVotes[bot.id]?.[0] === target.id ||
    bot.changes >= 2 ||
    !bot.around.random.happens(0.75)
  )
    return
  // Counted when planned, not when the vote is cast, so a change dropped later uses up one of the
  // two for this night. The limit keeps two werewolves from swapping votes back and forth until
  // morning.
  bot.changes++
  // A pause of 3% to 12% of the night. In the meantime the bot may have died or moved to this
  // target in another way, so both are checked again.
  bot.after(bot.around.settings.nightDurationInMs * bot.around.random.between(0.03, 0.12), () => {
    if (!bot.isAlive || bot.packVotes[bot.id]?.[0] === target.id) return
    vote(bot, target)
    if (bot.around.random.happens(0.3)) howl(bot, 'huntAgree', target)
  })
}
/**
 * The old votes are kept aside before they are replaced, as only the difference shows who has
 * moved. If a mate goes from `x` to `y`, the bot considers `y`; votes that stayed the same, and
 * its own, are passed over.
 */
export function packVoted(bot: Bot, votes: Bot['packVotes']) {
  const before = bot.packVotes
  bot.packVotes = votes
  // A bot without a vote of its own does not react here: `hunt` will look at the proposals when
  // its moment comes. The votes are stored before this check, so it will find them there.
  if (!bot.isAlive || !bot.isWerewolf || !votes[bot.id]) return
  for (const [id, [target]] of Object.entries(votes))
    if (id !== bot.id && before[id]?.[0] !== target) consider(bot, bot.other(target))
}
/**
 * Reacts to the first remark that names a seat, and to no later one in the same line. A kind word
 * is no proposal, so `trust` is left out. Its own lines are skipped, or the bot would answer
 * itself.
 */
export function packSaid(bot: Bot, line: ChatLine) {
  if (!bot.isAlive || !bot.isWerewolf || !line.msg || line.authorId === bot.id) return
  const named = bot.read(line).find(({seat}) => seat !== undefined)
  if (named && named.kind !== 'trust') consider(bot, bot.mind.bySeat(named.seat))
}
