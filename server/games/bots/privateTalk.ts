import type {ChatLine} from '~/game/protocol/chats'
import type {Bot} from './bot.ts'
import {mostSuspect} from './habits.ts'

const ANSWERS = [
  'Between us: keep an eye on {0}.',
  "Don't tell the others, but I don't trust {0}.",
  'If you vote for {0}, I will too.',
]

/** A bot answers a few private messages a day, on whichever private channel is open to it. */
export function answerPrivately(bot: Bot, {authorId}: ChatLine) {
  const answer = ANSWERS[bot.privateAnswersToday]
  if (!answer || !authorId || authorId === bot.id) return
  bot.privateAnswersToday++
  bot.after(bot.random.between(1500, 4000), () => {
    const suspect = mostSuspect(bot)
    const msg = suspect && suspect.id !== authorId ? answer.replace('{0}', `${suspect.seat + 1}`) : 'Why ask me?'
    const message = {msg, targetPlayerId: authorId}
    if (!bot.act('game-chat-private-msg', message)) bot.act('soulbinder-private-msg', message)
  })
}
