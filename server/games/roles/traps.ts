/** What the traps of the beast hunter and the trapper do to an attack. */
import type {KilledCause} from '~/game/protocol/ids'
import type {Attack} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import {removeEffects, type Effect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import type {Seat} from '../engine/seat.ts'

/** A trap stops one attack at night and kills an attacking werewolf. It needs its owner alive. */
export const springTrap = (cause: KilledCause) => (game: Game, self: Seat, attack: Attack, trap: Effect) => {
  if (!self.isAlive || !game.isNight) return false
  removeEffects(game, [trap])
  if (attack.side === 'werewolves') kill(game, attack.by, cause, {by: self})
  game.report([self], trap.role!, 'role_trap_sprung', attack.target)
  return true
}
