/** Learns the role of one player a night. */
import {memory, onOther, type Role} from '../engine/role.ts'

const memoryOf = memory('seer', () => ({checkedTargetIds: [] as string[], playerId: '', roleId: '', day: 0}))

export const seer: Role = {
  id: 'seer',
  commands: {
    'seer-check': onOther('night', (game, self, target) => {
      const own = memoryOf(self)
      if (own.day === game.day) return false
      Object.assign(own, {day: game.day, playerId: target.id, roleId: target.role})
      own.checkedTargetIds.push(target.id)
      self.found.set(target.id, target.role)
      game.tell([self], 'seer-result', {roleId: target.role})
      game.tell([self], 'game-role-revealed', {playerId: target.id, roleId: target.role})
      game.announce('game-seer-result', {...game.named(target), 'player-role': target.role}, [self.id])
    }),
  },
  tells(game, self) {
    const {checkedTargetIds, playerId, roleId, day} = memoryOf(self)
    const isTonight = !!playerId && day === game.day && game.phase === 'night'
    return {'seer-state': {checkedTargetIds, ...(isTonight && {playerId, roleId})}}
  },
}
