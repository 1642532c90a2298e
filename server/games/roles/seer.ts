/** Learns the role of one player a night. */
import {onPlayer} from '../engine/abilities.ts'
import {inspect, learnRole} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'
import {hasNoFindingTonight, noteFinding, roleCheckView} from './findings.ts'

/**
 * Gives one role check a night, open only while hasNoFindingTonight holds. The role from inspect
 * is read once and goes unchanged into the finding, the known roles, the result event and the chat
 * line, so these agree with each other.
 */
export const seer: Role = {
  id: 'seer',
  commands: {
    'seer-check': onPlayer({when: 'night', if: hasNoFindingTonight}, (game, self, target) => {
      const {role} = inspect(game, self, target)
      noteFinding(game, self, {targetPlayerId: target.id, role})
      learnRole(self, target, role)
      game.tell([self], 'seer-result', {roleId: role})
      game.announce('game-seer-result', {...game.named(target), 'player-role': role}, [self])
    }),
  },
  view: (game, self) => ({'seer-state': roleCheckView(game, self)}),
}
