/** Roles that protect players, or get past protection. */
import {mostEndangered, mostSuspect, protecting} from '../../bots/habits.ts'
import {bodyguard} from '../bodyguard.ts'
import {doctor} from '../doctor.ts'
import type {Group} from '../group.ts'
import {witch} from '../witch.ts'

export const protectors: Group = {
  roles: [doctor, bodyguard, witch],
  habits: {
    doctor: {night: protecting('doctor-protect')},
    bodyguard: {night: protecting('bodyguard-protect')},
    witch: {
      night(bot) {
        const suspect = mostSuspect(bot)
        const ward = mostEndangered(bot)
        if (suspect && suspect.suspicion > 1.5) bot.act('witch-kill', {playerId: suspect.id})
        if (ward?.claim && bot.random.happens(0.6)) bot.act('witch-protect', {playerId: ward.id})
      },
    },
  },
}
