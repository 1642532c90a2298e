import {guardsOf} from '../engine/attacks.ts'
import type {Game} from '../engine/game.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

/** Visits the targets to leave something on them, and returns who was at home. It is no attack, so other guards let it pass. */
export function reach(game: Game, self: Seat, targets: readonly Seat[]) {
  const hosts = new Set(targets.map(target => visit(game, self, target)))
  const isAway = (host: Seat) => guardsOf(game, host, 'solo').some(({guard}) => guard === 'away')
  return [...hosts].filter(host => host.isAlive && host !== self && !isAway(host))
}
