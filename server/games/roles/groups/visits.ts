/** Roles that track visits and killers, or set traps. */
import type {Bot} from '../../bots/bot.ts'
import {best, danger, mostEndangered, protecting} from '../../bots/habits.ts'
import {beastHunter} from '../beastHunter.ts'
import type {Group} from '../group.ts'
import {harlot} from '../harlot.ts'
import {journalist} from '../journalist.ts'
import {mortician} from '../mortician.ts'
import {sheriff} from '../sheriff.ts'
import {spiritSeer} from '../spiritSeer.ts'
import {toughGuy} from '../toughGuy.ts'
import {trapper} from '../trapper.ts'

/**
 * Shares a fixed weight of 2 among the suspects: two suspects gain 1 each, four gain 0.5 each. A
 * short list therefore weighs more per player. An undefined or empty list changes nothing, and the
 * division is not reached.
 */
function suspect(bot: Bot, {suspectIds = []}: {readonly suspectIds?: readonly string[] | undefined}) {
  for (const other of bot.others) if (suspectIds.includes(other.id)) other.suspicion += 2 / suspectIds.length
}

/**
 * Sends one command for each of at most two different strangers, drawn at random. With a single
 * stranger left, one command is sent.
 */
const watchingTwo = (command: 'sheriff-watch' | 'spirit-seer-watch') => (bot: Bot) => {
  for (const {id} of bot.random.shuffle(bot.strangers).slice(0, 2)) bot.act(command, {playerId: id})
}
/**
 * Offers the dead in turn and stops at the first one the game accepts, so refused bodies cost
 * nothing but the attempt.
 */
const examining = (command: 'mortician-examine' | 'journalist-investigate') => (bot: Bot) =>
  bot.dead.some(({id}) => bot.act(command, {playerId: id}))

export const visits: Group = {
  roles: [beastHunter, sheriff, spiritSeer, harlot, toughGuy, trapper, mortician, journalist],
  habits: {
    'beast-hunter': {
      // A trap that is moved every night is never ready.
      night(bot) {
        // Places a trap on days 1, 4, 7 and so on, and leaves it alone in the two nights between.
        if (bot.day % 3 === 1) bot.act('beast-hunter-place-trap', {playerId: mostEndangered(bot)?.id})
      },
    },
    trapper: {
      night(bot) {
        // Runs in cycles of four days: traps are set on days 1 and 2, activated on day 3 and left
        // alone on day 4. Setting a new one on day 4 would take up the active traps.
        const step = bot.day % 4
        if (step === 3) bot.act('trapper-activate-traps', {})
        else if (step > 0) protecting('trapper-set-trap')(bot)
      },
      day() {},
    },
    harlot: {
      night(bot) {
        // Negating the danger makes `best` return the stranger least at risk, which matters
        // because the harlot dies with her host.
        const host = best(bot.strangers, other => -danger(bot, other))
        if (host) bot.act('harlot-visit', {playerId: host.id})
      },
    },
    'tough-guy': {night: protecting('tough-guy-protect')},
    sheriff: {night: watchingTwo('sheriff-watch'), hears: {'sheriff-result': suspect}},
    'spirit-seer': {night: watchingTwo('spirit-seer-watch')},
    mortician: {night: examining('mortician-examine'), hears: {'mortician-result': suspect}},
    journalist: {night: examining('journalist-investigate')},
  },
}
