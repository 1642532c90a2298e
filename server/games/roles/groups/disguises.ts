/** The pack's seers, and roles that change what others see. */
import type {Bot} from '../../bots/bot.ts'
import {attacking, atSuspect, checking, mostEndangered} from '../../bots/habits.ts'
import {blindWerewolf} from '../blindWerewolf.ts'
import {confusionWolf} from '../confusionWolf.ts'
import type {Group} from '../group.ts'
import {shapeshifter} from '../shapeshifter.ts'
import {sorcerer} from '../sorcerer.ts'
import {wolfScribe} from '../wolfScribe.ts'
import {wolfSeer} from '../wolfSeer.ts'
import {wolfShaman} from '../wolfShaman.ts'
import {wolfTrickster} from '../wolfTrickster.ts'

/**
 * Pack roles that do not count as hunters when a bot decides whether to resign.
 */
const NON_HUNTERS = ['sorcerer', 'wolf-seer', 'blind-werewolf', 'werewolf-fan']

/** Resigns once nobody else is left to hunt. */
const resigning = (command: 'sorcerer-resign' | 'wolf-seer-resign' | 'blind-werewolf-resign') => (bot: Bot) => {
  // A mate whose role the bot does not know gets the empty string, which is not in the list. It
  // counts as a hunter, so the bot does not resign on a guess.
  const hasHunter = bot.others.some(({id, role = ''}) => bot.mates.has(id) && !NON_HUNTERS.includes(role))
  // The result matters to the sorcerer, whose day move goes on to the mark only when this is
  // falsy.
  return !hasHunter && bot.act(command, {})
}

export const disguises: Group = {
  roles: [sorcerer, wolfSeer, blindWerewolf, wolfShaman, wolfTrickster, confusionWolf, wolfScribe, shapeshifter],
  habits: {
    sorcerer: {
      night: checking('sorcerer-check'),
      // Resigning comes first. Otherwise the bot marks its current target, and without one it does
      // nothing.
      day: bot =>
        resigning('sorcerer-resign')(bot) || (bot.targetId && bot.act('sorcerer-mark', {playerId: bot.targetId})),
    },
    'wolf-seer': {night: checking('wolf-seer-check'), day: resigning('wolf-seer-resign')},
    'blind-werewolf': {
      night(bot) {
        // Two views are allowed in a night, and with fewer strangers the slice is simply shorter.
        for (const {id} of bot.random.shuffle(bot.strangers).slice(0, 2)) bot.act('blind-werewolf-view', {playerId: id})
      },
      day: resigning('blind-werewolf-resign'),
    },
    'wolf-shaman': {day: atSuspect('wolf-shaman-enchant')},
    'wolf-trickster': {day: atSuspect('wolf-trickster-select')},
    'confusion-wolf': {night: bot => bot.random.happens(0.5) && bot.act('confusion-wolf-hide-night-kills', {})},
    'wolf-scribe': {
      night() {},
      day(bot) {
        const target = mostEndangered(bot)
        // If the target dies in the coming night, the village reads the bot's own role for it, as
        // if a wolf had died.
        if (target) bot.act('wolf-scribe-write', {playerId: target.id, role: bot.role})
      },
    },
    shapeshifter: {night: attacking('shapeshifter-select')},
  },
}
