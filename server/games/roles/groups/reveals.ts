/** Roles that reveal a role, and others that strike once by day. */
import type {Bot} from '../../bots/bot.ts'
import {atSuspect, attacking, checking, mostEndangered, protecting} from '../../bots/habits.ts'
import {bellringer} from '../bellringer.ts'
import type {Group} from '../group.ts'
import {illusionist} from '../illusionist.ts'
import {loudmouth} from '../loudmouth.ts'
import {mayor} from '../mayor.ts'
import {nutcracker} from '../nutcracker.ts'
import {pacifist, wolfPacifist} from '../pacifists.ts'
import {prayer} from '../prayer.ts'
import {shadowWolf} from '../shadowWolf.ts'

/**
 * The filter makes a new array, so sorting it leaves the order of bot.strangers as it was.
 */
const unknownSuspects = (bot: Bot) => bot.strangers.filter(({role}) => !role).sort((a, b) => b.suspicion - a.suspicion)

export const reveals: Group = {
  roles: [mayor, nutcracker, pacifist, wolfPacifist, loudmouth, bellringer, prayer, shadowWolf, illusionist],
  habits: {
    mayor: {day: bot => bot.day === 2 && bot.act('mayor-reveal', {})},
    nutcracker: {day: bot => (bot.day > 2 || bot.accusersToday > 1) && bot.act('nutcracker-reveal', {})},
    pacifist: {day: checking('pacifist-reveal')},
    'wolf-pacifist': {day: checking('wolf-pacifist-reveal')},
    loudmouth: {
      // Naming the same player again would take the choice back.
      day(bot) {
        // With no unknown strangers suspect is undefined. The choice is remembered only when the
        // game accepted it, so a refused name is tried again the next day.
        const [suspect] = unknownSuspects(bot)
        if (suspect && suspect.id !== bot.targetId && bot.act('loudmouth-select', {playerId: suspect.id}))
          bot.targetId = suspect.id
      },
      night() {},
    },
    bellringer: {
      night(bot) {
        // The bell takes two names. A shorter list just sends fewer.
        for (const {id} of unknownSuspects(bot).slice(0, 2)) bot.act('bellringer-select', {playerId: id})
      },
    },
    prayer: {
      night(bot) {
        const endangered = mostEndangered(bot)
        // A refused prayer can mean that an earlier one was answered and its protection is
        // waiting, so the bot tries to use that instead. While a prayer is accepted, no protection
        // is tried.
        if (endangered && !bot.act('prayer-pray', {playerId: endangered.id})) protecting('prayer-protect')(bot)
      },
      day(bot) {
        // Both are tried, and the game accepts only what an answered prayer has earned: a reveal
        // after a vote, a kill after a death by day.
        checking('prayer-reveal')(bot)
        atSuspect('prayer-kill', 1)(bot)
      },
    },
    'shadow-wolf': {day: bot => bot.day > 2 && bot.act('shadow-wolf-double-votes', {})},
    illusionist: {
      // If the preferred target is not accepted, for example because they are already deluded, the
      // strangers are tried in turn. Here some() stops at the first accepted one.
      night: bot =>
        attacking('illusionist-delude')(bot) ||
        bot.strangers.some(({id}) => bot.act('illusionist-delude', {playerId: id})),
      // Strikes on days 3, 6 and so on, or earlier when more than one player accuses the bot or
      // fewer than four others are left. On day 4 with one accuser and five others it waits.
      day: bot =>
        (bot.day % 3 === 0 || bot.accusersToday > 1 || bot.others.length < 4) && bot.act('illusionist-kill', {}),
    },
  },
}
