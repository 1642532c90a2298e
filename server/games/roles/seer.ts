/** Learns the role of one player a night. */
import {onPlayer} from '../engine/abilities.ts'
import {inspect, learnRole} from '../engine/identity.ts'
import {memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const checksOf = memory('seer', (): {day: number; playerId: string; roleId: string}[] => [])

export const seer: Role = {
  id: 'seer',
  commands: {
    'seer-check': onPlayer(
      {when: 'night', if: (game, self) => checksOf(self).at(-1)?.day !== game.day},
      (game, self, target) => {
        const {role} = inspect(game, self, target)
        checksOf(self).push({day: game.day, playerId: target.id, roleId: role})
        learnRole(self, target, role)
        game.tell([self], 'seer-result', {roleId: role})
        game.announce('game-seer-result', {...game.named(target), 'player-role': role}, [self])
      },
    ),
  },
  view(game, self) {
    const checks = checksOf(self)
    const tonight = game.isNight ? checks.find(({day}) => day === game.day) : undefined
    const checkedTargetIds = checks.map(({playerId}) => playerId)
    return {'seer-state': {checkedTargetIds, playerId: tonight?.playerId, roleId: tonight?.roleId}}
  },
}
