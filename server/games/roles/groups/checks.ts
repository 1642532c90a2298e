/** Roles that check players and learn a result. */
import {checking} from '../../bots/habits.ts'
import {isWerewolfRole} from '../../engine/seat.ts'
import {auraSeer} from '../auraSeer.ts'
import type {Group} from '../group.ts'
import {seer} from '../seer.ts'

export const checks: Group = {
  roles: [seer, auraSeer],
  habits: {
    seer: {
      night: checking('seer-check'),
      hears: {'seer-result': (bot, {roleId}) => bot.learns(bot.targetId, roleId, isWerewolfRole(roleId))},
    },
    'aura-seer': {
      night: checking('aura-seer-check'),
      hears: {
        'aura-seer-result': (bot, {result}) => bot.learns(bot.targetId, result, result === 'EVIL', result === 'GOOD'),
      },
    },
  },
}
