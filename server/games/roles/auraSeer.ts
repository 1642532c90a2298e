/** Learns whether a player is good, evil or hard to tell. */
import type {AuraId} from '~/roles/records/team'
import {memory, onOther, type Role} from '../engine/role.ts'
import {rowOf} from '../engine/seat.ts'

const memoryOf = memory('aura-seer', () => ({
  checkedTargetIds: [] as string[],
  playerId: '',
  result: 'UNKNOWN' as AuraId,
  day: 0,
}))

export const auraSeer: Role = {
  id: 'aura-seer',
  commands: {
    'aura-seer-check': onOther('night', (game, self, target) => {
      const own = memoryOf(self)
      const result = rowOf(target.role).aura
      if (own.day === game.day) return false
      Object.assign(own, {day: game.day, playerId: target.id, result})
      own.checkedTargetIds.push(target.id)
      game.tell([self], 'aura-seer-result', {result})
      game.announce('game-aura-seer-result', {...game.named(target), 'player-aura': result}, [self.id])
    }),
  },
  tells(game, self) {
    const {checkedTargetIds, playerId, result, day} = memoryOf(self)
    const isTonight = !!playerId && day === game.day && game.phase === 'night'
    return {'aura-seer-state': {checkedTargetIds, ...(isTonight && {playerId, result})}}
  },
}
