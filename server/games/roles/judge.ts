/** Convicts a player by day. When the day ends they die, or the judge does if they belong to the village. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {isBlocked} from '../engine/effects.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const hammers = uses('judge', 2)
const accused = choice('judge')

export const judge: Role = {
  id: 'judge',
  commands: {
    'judge-select': onPlayer({when: 'day', target: 'victim', needs: hammers, stoppedBy: 'flood'}, accused.toggle),
  },
  onDayEnd(game, self) {
    const target = accused.get(game, self)
    accused.clear(game, self)
    if (!target?.isAlive || isBlocked(game, self)) return
    hammers.spend(game, self)
    if (target.team === 'VILLAGER') kill(game, self, 'JUDGE_HAS_WRONGFULLY_CONVICTED')
    else kill(game, target, 'JUDGE_HAS_RIGHTFULLY_CONVICTED', {by: self})
  },
  view: (game, self) => ({
    'judge-state': {hammerCount: hammers.left(self), targetPlayerId: accused.get(game, self)?.id},
  }),
}
