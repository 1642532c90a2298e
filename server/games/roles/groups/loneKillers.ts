/** Roles that kill at night and win alone. */
import {mostEndangered} from '../../bots/habits.ts'
import type {Group} from '../group.ts'
import {serialKiller} from '../serialKiller.ts'

export const loneKillers: Group = {
  roles: [serialKiller],
  habits: {
    'serial-killer': {
      night: bot => bot.act('game-vote', {voting: 'serial-killer', targetPlayerId: mostEndangered(bot)?.id}),
    },
  },
}
