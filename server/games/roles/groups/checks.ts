/** Roles that check players and learn a result. */
import {checking} from '../../bots/habits.ts'
import {auraSeer} from '../auraSeer.ts'
import type {Group} from '../group.ts'
import {seer} from '../seer.ts'

export const checks: Group = {
  roles: [seer, auraSeer],
  habits: {
    seer: {night: checking('seer-check')},
    'aura-seer': {night: checking('aura-seer-check')},
  },
}
