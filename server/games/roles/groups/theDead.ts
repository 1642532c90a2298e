/** Roles that talk to the dead, visit them or revive them. */
import {best, valueOfRole} from '../../bots/habits.ts'
import {isRole, rowOf} from '../../engine/seat.ts'
import type {Group} from '../group.ts'
import {medium} from '../medium.ts'

export const theDead: Group = {
  roles: [medium],
  habits: {
    medium: {
      night(bot) {
        const deadVillagers = bot.dead.filter(({role}) => isRole(role) && rowOf(role).team === 'VILLAGER')
        const target = best(deadVillagers, ({role}) => valueOfRole(role))
        if (target && (bot.day > 2 || valueOfRole(target.role))) bot.act('medium-select', {playerId: target.id})
      },
    },
  },
}
