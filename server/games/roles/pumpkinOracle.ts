/** Learns each night how many of three players belong to the village. */
import {onPlayers} from '../engine/abilities.ts'
import {inspect} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'
import {findingsTonight, hasNoFindingTonight, noteFinding} from './findings.ts'

/**
 * The answer comes at once and not at the end of the night: the command inspects three living
 * players, stores the finding and reports the count. The view reads the same finding back, and its
 * existence closes the command, which leaves one question a night.
 */
export const pumpkinOracle: Role = {
  id: 'pumpkin-oracle',
  commands: {
    'pumpkin-oracle-ask': onPlayers(
      {when: 'night', count: 3, target: 'living', if: hasNoFindingTonight},
      (game, self, targets) => {
        // Counts the team that `inspect` returns, not the seat's own. Two villagers and one other
        // give 2 here and 3 - 2 = 1 for `team2Count`.
        const villagers = targets.filter(target => inspect(game, self, target).team === 'VILLAGER').length
        noteFinding(game, self, {
          targetPlayerId: targets[0]!.id,
          suspectIds: targets.map(({id}) => id),
          team1Count: villagers,
          team2Count: targets.length - villagers,
        })
        game.report([self], 'pumpkin-oracle', 'chat_pumpkin_oracle_result', ...targets, villagers)
      },
    ),
  },
  view(game, self) {
    const [tonight] = findingsTonight(game, self)
    if (!tonight) return {}
    const {day, suspectIds, team1Count, team2Count} = tonight
    return {
      'pumpkin-oracle-info': {
        day,
        targetPlayerIds: suspectIds,
        villagersCount: team1Count,
        nonVillagersCount: team2Count,
      },
    }
  },
}
