/** Whom a bot votes for, by day. */
import type {Bot} from './bot.ts'
import type {Other} from './mind.ts'

/** First by conviction, and before the time runs out once more: a village that cannot agree sends nobody away. */
export function planVote(bot: Bot) {
  const {
    random,
    settings: {dayVotingDurationInMs: length},
  } = bot.around
  bot.after(length * random.between(0.08, 0.3), () => vote(bot, false))
  bot.after(length * random.between(0.33, 0.5), () => vote(bot, true))
}

function vote(bot: Bot, isLastChance: boolean) {
  if (!bot.isAlive) return
  const target = choice(bot, isLastChance)
  const now = bot.mind.lastVotes()[bot.id]?.[0]
  if (target && target.id !== now) bot.around.act('game-vote', {voting: 'day-village', targetPlayerId: target.id})
}

function choice(bot: Bot, isLastChance: boolean): Other | undefined {
  const {random} = bot.around
  const {mind, mates, targetId, role} = bot
  const needed = Math.ceil((bot.others.length + 1) / 2)
  const leading = Math.max(0, ...bot.others.map(({id}) => mind.votesFor(id)))
  const appeal = (other: Other) => {
    const votes = mind.votesFor(other.id)
    // A werewolf helps a friend, unless nothing helps any more: then it looks better to join in.
    if (mates.has(other.id)) return votes * 2 >= needed ? 0.7 : -Infinity
    const pull = votes * (isLastChance ? 0.3 : 0.14) + (isLastChance && votes === leading && votes > 1 ? 0.6 : 0)
    return (
      (role === 'fool' ? random.next() : other.suspicion) +
      pull +
      (role === 'headhunter' && other.id === targetId ? 0.25 : 0) +
      random.next() * 0.15
    )
  }
  const [best] = bot.others.map(other => ({other, appeal: appeal(other)})).sort((a, b) => b.appeal - a.appeal)
  return best && best.appeal > (isLastChance ? 0.65 : 0.5) ? best.other : undefined
}
