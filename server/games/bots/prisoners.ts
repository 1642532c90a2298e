/** What a bot does in the warden's cell, whatever its role. */
import type {Hearing} from './bot.ts'
import {nameOf, storyOf} from './talk.ts'

const OPENINGS = [
  'Well, this is cosy. I am the {0}, and you?',
  'Why us? I am only the {0}.',
  'They locked up the {0}. Your turn.',
]

export const prisonerHearing: Hearing = {
  'warden-jailed-with'(bot) {
    // Asking for the story also fixes it, so a bot that lies here claims the same role later in
    // the day. The hyphen goes: 'aura-seer' is spoken as "aura seer".
    const msg = bot.random.pick(OPENINGS)!.replace('{0}', nameOf(storyOf(bot)))
    bot.after(bot.random.between(2000, 7000), () => bot.act('game-chat-warden-msg', {msg, pId: `cell-${bot.id}`}))
  },
  'warden-weapon-given'(bot) {
    if (bot.random.happens(bot.isWerewolf ? 0.8 : 0.4))
      bot.after(bot.random.between(1500, 4000), () => bot.act('warden-use-weapon', {}))
  },
}
