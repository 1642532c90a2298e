/** Roles that jail, put to sleep or mute. */
import type {Bot} from '../../bots/bot.ts'
import {atSuspect, attacking, mostSuspect} from '../../bots/habits.ts'
import type {Group} from '../group.ts'
import {grumpyGrandma} from '../grumpyGrandma.ts'
import {jailer} from '../jailer.ts'
import {nightmareWerewolf} from '../nightmareWerewolf.ts'
import {voodooWerewolf} from '../voodooWerewolf.ts'
import {warden} from '../warden.ts'

/**
 * Most suspect first. toSorted makes a copy, so the bot's own list keeps its order.
 */
const bySuspicion = (bot: Bot) => bot.strangers.toSorted((a, b) => b.suspicion - a.suspicion)

export const blockers: Group = {
  roles: [jailer, warden, grumpyGrandma, nightmareWerewolf, voodooWerewolf],
  habits: {
    jailer: {
      day: atSuspect('jailer-select'),
      night(bot) {
        // The bar is higher than for the warden's weapon below. A suspicion of exactly 2 is not
        // enough, and with no suspect at all the value counts as 0.
        if ((mostSuspect(bot)?.suspicion ?? 0) > 2) bot.act('jailer-execute', {})
      },
    },
    warden: {
      // Last night's two prisoners are refused, and so is a third pick.
      day(bot) {
        // Four tries are enough: if the two most suspect were jailed last night, the third and
        // fourth still fill both places.
        for (const {id} of bySuspicion(bot).slice(0, 4)) bot.act('warden-select', {playerId: id})
      },
      // Does nothing, so the picks made earlier in the day stand.
      voting() {},
      night(bot) {
        if ((mostSuspect(bot)?.suspicion ?? 0) > 1) bot.act('warden-give-weapon', {})
      },
    },
    'grumpy-grandma': {
      // Stops at the first mute that is accepted. If last night's target is still the most suspect
      // and is refused, the next one is tried.
      night: bot => bySuspicion(bot).some(({id}) => bot.act('grumpy-grandma-mute', {playerId: id})),
    },
    'nightmare-werewolf': {day: attacking('nightmare-werewolf-put-to-sleep'), voting() {}},
    'voodoo-werewolf': {
      day: attacking('voodoo-werewolf-put-to-sleep'),
      // Choosing the same target again could withdraw the sleep, so the bot leaves it alone while
      // the vote runs.
      voting() {},
      night: attacking('voodoo-werewolf-mute'),
    },
  },
}
