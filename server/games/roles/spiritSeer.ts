/** Watches two players, and learns whether one of them has killed. The pack's kill counts for all who could hunt. */
import {onPlayer} from '../engine/abilities.ts'
import {deathsOfNight} from '../engine/deaths.ts'
import {isBlocked} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {memory} from '../engine/memory.ts'
import {huntsWithPack} from '../engine/pack.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {hostsOf, watchList} from './investigations.ts'

const watched = watchList('spirit-seer')
const resultsOf = memory('spirit-seer', (): Record<number, boolean> => ({}))

function hasKilled(game: Game, seat: Seat) {
  const hasHunted = huntsWithPack(game, seat) && !isBlocked(game, seat)
  return deathsOfNight(game).some(
    ({killerId, cause}) => killerId === seat.id || (hasHunted && cause === 'WEREWOLVES_VOTE'),
  )
}

export const spiritSeer: Role = {
  id: 'spirit-seer',
  commands: {'spirit-seer-watch': onPlayer({when: 'night'}, watched.toggle)},
  view: (game, self) => ({'spirit-seer-state': {targets: watched.ids(game, self), killed: resultsOf(self)[game.day]}}),
  night: {
    visit: watched.visitAll,
    results(game, self) {
      const hosts = hostsOf(game, self)
      if (hosts.length) resultsOf(self)[game.day] = hosts.some(host => hasKilled(game, host))
    },
  },
  onDayStart(game, self) {
    const killed = resultsOf(self)[game.day]
    if (killed !== undefined)
      game.report([self], 'spirit-seer', killed ? 'role_spirit_seer_sus' : 'role_spirit_seer_no_killer')
  },
}
