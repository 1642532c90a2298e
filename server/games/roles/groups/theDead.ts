/** Roles that talk to the dead, visit them or revive them. */
import type {Bot} from '../../bots/bot.ts'
import {best, mostEndangered, protecting, valueOfRole} from '../../bots/habits.ts'
import {isRole, rowOf} from '../../engine/seat.ts'
import {conjuror} from '../conjuror.ts'
import {ferryman} from '../ferryman.ts'
import {easterBunny, santa} from '../giftBringers.ts'
import type {Group} from '../group.ts'
import {medium} from '../medium.ts'
import {pumpkinKing} from '../pumpkinKing.ts'
import {ritualist} from '../ritualist.ts'

/** In the first days a bot waits for a dead villager who is worth its ability. */
const choosingAmongDead = (command: 'medium-select' | 'conjuror-select') => (bot: Bot) => {
  const deadVillagers = bot.dead.filter(({role}) => isRole(role) && rowOf(role).team === 'VILLAGER')
  const target = best(deadVillagers, ({role}) => valueOfRole(role))
  if (target && (bot.day > 2 || valueOfRole(target.role))) bot.act(command, {playerId: target.id})
}

export const theDead: Group = {
  roles: [medium, conjuror, ritualist, ferryman, santa, easterBunny, pumpkinKing],
  habits: {
    medium: {night: choosingAmongDead('medium-select')},
    conjuror: {day: choosingAmongDead('conjuror-select')},
    ferryman: {night: protecting('ferryman-select')},
    ritualist: {
      night(bot) {
        const target = mostEndangered(bot)
        // Choosing the same player again would call the ritual off.
        if (target && target.id !== bot.targetId && bot.act('ritualist-select', {playerId: target.id}))
          bot.targetId = target.id
      },
      day() {},
    },
  },
}
