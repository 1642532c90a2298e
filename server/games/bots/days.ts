/** Abilities that bots use by day, by role. */
import type {Bot} from './bot.ts'
import {mostSuspect} from './talk.ts'

const duringDiscussion = (bot: Bot, run: () => void) =>
  bot.after(bot.around.settings.dayDiscussionDurationInMs * bot.around.random.between(0.3, 0.95), () => { if (bot.isAlive) run() })
const strikeIfSure = (command: 'gunner-shoot' | 'priest-throw-holy-water', howSure: number) => (bot: Bot) => duringDiscussion(bot, () => {
  const suspect = mostSuspect(bot)
  if (suspect && suspect.suspicion > howSure) bot.around.act(command, {playerId: suspect.id})
})

export const dayHabits: {readonly [role: string]: ((bot: Bot) => void) | undefined} = {
  'gunner': strikeIfSure('gunner-shoot', 0.8),
  'priest': strikeIfSure('priest-throw-holy-water', 1.6),
  'mayor': bot => { if (bot.day === 2) duringDiscussion(bot, () => bot.around.act('mayor-reveal', {})) },
  'jailer': bot => duringDiscussion(bot, () => {
    const suspect = mostSuspect(bot)
    if (suspect) bot.around.act('jailer-select', {playerId: suspect.id})
  }),
}
