/** Learns the auras of two players a night. After two equal auras the next night is lost. */
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {inspect} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {findingsOf, findingsTonight, hasNoFindingTonight, noteFinding} from './findings.ts'

/**
 * Holds the first half of a pair until a second player is chosen; only then are auras read.
 */
const firstPick = choice('analyst')

const lastDayOfEqualAuras = (self: Seat) => findingsOf(self).findLast(({aura, aura2}) => aura === aura2)?.day
/**
 * A pair of equal auras found on day 3 blocks day 4, and day 5 is free again. The other condition
 * allows one pair a night.
 */
const canSelect = (game: Game, self: Seat) =>
  hasNoFindingTonight(game, self) && lastDayOfEqualAuras(self) !== game.day - 1

/**
 * Both auras go into a single finding, because canSelect and lastDayOfEqualAuras judge a night by
 * its pair.
 */
function analyse(game: Game, self: Seat, first: Seat, second: Seat) {
  const [aura, aura2] = [first, second].map(target => {
    const {aura: seen} = inspect(game, self, target)
    game.report([self], 'analyst', 'chat_aura_seer_result', {...game.named(target), 'player-aura': seen})
    return seen
  })
  noteFinding(game, self, {targetPlayerId: first.id, targetPlayer2Id: second.id, aura, aura2})
}

export const analyst: Role = {
  id: 'analyst',
  commands: {
    'analyst-select': onPlayer({when: 'night', if: canSelect}, (game, self, target) => {
      // Choosing the same player twice never makes a pair. It takes the pick back where the season
      // flag is on, and is refused otherwise.
      const first = firstPick.get(game, self)
      if (!first) return firstPick.set(game, self, [target])
      if (first !== target) return analyse(game, self, first, target)
      return !!game.flags.season41QOLEnabled && firstPick.clear(game, self)
    }),
  },
  // blockedNextNight carries the day of the last equal pair, not a yes or no.
  view(game, self) {
    const [tonight] = findingsTonight(game, self)
    return {
      'analyst-state': {
        day: game.day,
        blockedNextNight: lastDayOfEqualAuras(self),
        targetPlayerId1: game.isNight ? firstPick.get(game, self)?.id : undefined,
        targetPlayerId2: tonight?.targetPlayer2Id,
        targetAura1: tonight?.aura,
        targetAura2: tonight?.aura2,
      },
    }
  },
}
