/** Roles that reveal a role to everybody. */
import type {Group} from '../group.ts'
import {mayor} from '../mayor.ts'

export const reveals: Group = {
  roles: [mayor],
  habits: {
    mayor: {day: bot => bot.day === 2 && bot.act('mayor-reveal', {})},
  },
}
