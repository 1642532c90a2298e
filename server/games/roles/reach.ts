import {guardsOf, sideOf, type Side} from '../engine/attacks.ts'
import type {Game} from '../engine/game.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

/** Visits the targets to leave something on them, and returns who was at home. It is no attack, so other guards let it pass. */
export function reach(game: Game, self: Seat, targets: readonly Seat[]) {
  const hosts = new Set(targets.map(target => visit(game, self, target)))
  const isAway = (host: Seat) => guardsOf(game, host, 'solo').some(({guard}) => guard === 'away')
  return [...hosts].filter(host => host.isAlive && host !== self && !isAway(host))
}

export const isProtected = (game: Game, seat: Seat, side: Side) =>
  guardsOf(game, seat, side).some(({guard}) => guard === 'protection')

/** For a bite, a curse or a poison: like `reach`, but a protection keeps it off too. */
export function reachUnprotected(game: Game, self: Seat, target: Seat | undefined) {
  return reach(game, self, target ? [target] : []).find(host => !isProtected(game, host, sideOf(self)))
}
