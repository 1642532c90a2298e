/** Learns each night whether two players are on the same team. */
import {onPlayers} from '../engine/abilities.ts'
import {inspect} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {findingsTonight, hasNoFindingTonight, noteFinding} from './findings.ts'

/**
 * The comparison is made as soon as the command arrives, not when the night ends. Its result is
 * stored as a finding, which bars a second comparison in the same night and lets the view rebuild
 * the answer.
 */
export const detective: Role = {
  id: 'detective',
  commands: {
    'detective-compare': onPlayers({when: 'night', count: 2, if: hasNoFindingTonight}, (game, self, targets) => {
      // The cast relies on the count of 2 in the options above.
      const [first, second] = targets as [Seat, Seat]
      const areTeamsEqual = inspect(game, self, first).team === inspect(game, self, second).team
      // A finding stores the opposite of what is told: equal teams are saved as isSus false, and
      // the view turns it back.
      noteFinding(game, self, {targetPlayerId: first.id, targetPlayer2Id: second.id, isSus: !areTeamsEqual})
      game.tell([self], 'detective-result', {areTeamsEqual})
      const verdict = areTeamsEqual ? 'role_detective_team_equal' : 'role_detective_team_different'
      game.report([self], 'detective', verdict, first, second)
    }),
  },
  view(game, self) {
    const [tonight] = findingsTonight(game, self)
    if (!tonight) return {'detective-state': {}}
    const targetPlayerIds = [tonight.targetPlayerId, tonight.targetPlayer2Id!]
    return {'detective-state': {targetPlayerIds, areTeamsEqual: !tonight.isSus}}
  },
}
