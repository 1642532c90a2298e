/** Learns the aura of one player a night. */
import type {AuraId} from '~/roles/records/team'
import {onPlayer} from '../engine/abilities.ts'
import {inspect} from '../engine/identity.ts'
import {memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const checksOf = memory('aura-seer', (): {day: number; playerId: string; result: AuraId}[] => [])

export const auraSeer: Role = {
  id: 'aura-seer',
  commands: {
    'aura-seer-check': onPlayer(
      {when: 'night', if: (game, self) => checksOf(self).at(-1)?.day !== game.day},
      (game, self, target) => {
        const {aura} = inspect(game, self, target)
        checksOf(self).push({day: game.day, playerId: target.id, result: aura})
        game.tell([self], 'aura-seer-result', {result: aura})
        game.announce('game-aura-seer-result', {...game.named(target), 'player-aura': aura}, [self])
      },
    ),
  },
  view(game, self) {
    const checks = checksOf(self)
    const tonight = game.isNight ? checks.find(({day}) => day === game.day) : undefined
    const checkedTargetIds = checks.map(({playerId}) => playerId)
    return {'aura-seer-state': {checkedTargetIds, playerId: tonight?.playerId, result: tonight?.result}}
  },
}
