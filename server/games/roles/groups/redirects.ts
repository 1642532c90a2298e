/** Roles that redirect or undo what others do. */
import type {Bot} from '../../bots/bot.ts'
import {atSuspect, mostEndangered, mostSuspect} from '../../bots/habits.ts'
import {anarchist} from '../anarchist.ts'
import {flagger} from '../flagger.ts'
import type {Group} from '../group.ts'
import {locksmith} from '../locksmith.ts'
import {timeTraveler} from '../timeTraveler.ts'
import {violinist} from '../violinist.ts'
import {werewolfFan} from '../werewolfFan.ts'
import {wolfSummoner} from '../wolfSummoner.ts'
import {wolfTimeTraveler} from '../wolfTimeTraveler.ts'

/**
 * An empty habit, for phases in which a bot of the role should make no move.
 */
const rest = () => {}
/**
 * The first fallen teammate in the list of the dead, or undefined while all mates live.
 */
const deadMate = (bot: Bot) => bot.dead.find(({id}) => bot.mates.has(id))

/**
 * The time traveler is playable but has no habit here.
 */
export const redirects: Group = {
  roles: [timeTraveler, werewolfFan, flagger, violinist, wolfSummoner, locksmith, anarchist, wolfTimeTraveler],
  habits: {
    'werewolf-fan': {night: rest, day: atSuspect('werewolf-fan-select', 0.8)},
    flagger: {
      // The order of the two commands matters: the game refuses a receiver before a source has
      // been chosen. If ward and suspect are the same player, or the suspicion is below 0.5,
      // nothing is sent and the flagger keeps the redirect.
      night(bot) {
        const ward = mostEndangered(bot)
        const suspect = mostSuspect(bot)
        if (!ward || !suspect || ward === suspect || suspect.suspicion < 0.5) return
        bot.act('flagger-select', {playerId: ward.id, redirectFrom: true})
        bot.act('flagger-select', {playerId: suspect.id, redirectFrom: false})
      },
    },
    violinist: {
      night: atSuspect('violinist-select'),
      hears: {
        'violinist-state'(bot, {targetPlayerId, hasDeadTeammate, resultTeam}) {
          // A match with the dead player shows the target's team: VILLAGER lowers the suspicion by
          // 2, another team raises it by 2, so 0.5 becomes 2.5 for a werewolf. No match, or a
          // hidden team, changes nothing.
          const target = bot.other(targetPlayerId)
          if (target && hasDeadTeammate && resultTeam) target.suspicion += resultTeam === 'VILLAGER' ? -2 : 2
        },
      },
    },
    'wolf-summoner': {
      // Waits until a teammate has died. The result of the command is ignored, so after the one
      // revival further attempts are simply refused.
      night(bot) {
        const mate = deadMate(bot)
        if (mate) bot.act('wolf-summoner-revive', {playerId: mate.id})
      },
    },
    locksmith: {
      // Refused while the old lock holds, so that one stays where it is.
      night(bot) {
        const ward = mostEndangered(bot)
        if (ward) bot.act('locksmith-lock', {playerId: ward.id})
      },
    },
    anarchist: {night: rest, day: bot => bot.accusersToday > 1 && bot.act('anarchist-revolt', {})},
    'wolf-time-traveler': {
      // Does nothing while the pack is complete, as going back would win no teammate back. After a
      // loss it tries with an even chance each night.
      night: bot => deadMate(bot) && bot.random.happens(0.5) && bot.act('wolf-time-traveler-use', {}),
      day: rest,
    },
  },
}
