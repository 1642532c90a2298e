/** Learns the aura of one player a night. */
import {onPlayer} from '../engine/abilities.ts'
import {inspect} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'
import {checkedIdsOf, findingsTonight, hasNoFindingTonight, noteFinding} from './findings.ts'

export const auraSeer: Role = {
  id: 'aura-seer',
  commands: {
    'aura-seer-check': onPlayer({when: 'night', if: hasNoFindingTonight}, (game, self, target) => {
      const {aura} = inspect(game, self, target)
      // This finding is also what closes the command: hasNoFindingTonight guards it, so a second
      // player cannot be checked in the same night.
      noteFinding(game, self, {targetPlayerId: target.id, aura})
      game.tell([self], 'aura-seer-result', {result: aura})
      game.announce('game-aura-seer-result', {...game.named(target), 'player-aura': aura}, [self])
    }),
  },
  // The player and result shown are tonight's and stay undefined until a check is made, while
  // checkedTargetIds is not limited to tonight.
  view(game, self) {
    const [tonight] = findingsTonight(game, self)
    return {
      'aura-seer-state': {
        checkedTargetIds: checkedIdsOf(self),
        playerId: tonight?.targetPlayerId,
        result: tonight?.aura,
      },
    }
  },
}
