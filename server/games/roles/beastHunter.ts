/** Keeps one trap, which is ready from the night after it was placed. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, isActive, removeEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {springTrap} from './traps.ts'

/**
 * Pending traps are included, because a new one is not active until the next night and could
 * otherwise be neither shown nor taken up.
 */
const trapsOf = (game: Game, self: Seat) => findEffects(game, {kind: 'beastTrap', source: self, includePending: true})
const takeUp = (game: Game, self: Seat) => removeEffects(game, trapsOf(game, self))

/**
 * Taking up the old trap first keeps it to one. Moving it restarts the wait: placed in night 2 it
 * is ready in night 3, but moved in night 3 only in night 4.
 */
function place(game: Game, self: Seat, target: Seat) {
  takeUp(game, self)
  addEffect(game, {kind: 'beastTrap', source: self, target, during: ['nextNight', 'end'], guard: 'trap'})
}

export const beastHunter: Role = {
  id: 'beast-hunter',
  commands: {'beast-hunter-place-trap': onPlayer({when: 'night', target: 'living'}, place, takeUp)},
  view(game, self) {
    const [trap] = trapsOf(game, self)
    return {'beast-hunter-trap': trap ? {playerId: trap.targetId, finished: isActive(game, trap), day: game.day} : {}}
  },
  onGuard: springTrap('BEAST_HUNTER_TRAP'),
}
