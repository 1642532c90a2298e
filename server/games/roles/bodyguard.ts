/** Takes the attack in another player's place, and survives the first one. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * At night the ward is put under protection with this seat as the escort. A hit taken for the ward
 * arrives in onGuard, a hit on the bodyguard in survives. Both draw on the same armor, so one
 * absorbed for the ward leaves none for the next.
 */
const ward = choice('bodyguard')
const armor = uses('bodyguard', 1)

function absorbHit(game: Game, self: Seat) {
  if (!armor.isAvailable(game, self)) return false
  armor.spend(game, self)
  game.tell([self], 'bodyguard-protection-used', {})
  return true
}

export const bodyguard: Role = {
  id: 'bodyguard',
  commands: {'bodyguard-protect': onPlayer({when: 'night'}, ward.toggle)},
  view: (game, self) => ({'bodyguard-state': {protectionsRemaining: armor.left(self), ...ward.view(game, self)}}),
  night: {guard: (game, self) => protect(game, self, ward.get(game, self), {guard: 'escort'})},
  onGuard(game, self, {cause, by}) {
    // A dead bodyguard spends no armor and cannot be killed again.
    if (!self.isAlive) return false
    if (!absorbHit(game, self)) kill(game, self, cause, {by})
  },
  // Piercing is tested first, so that an attack which the armor cannot stop does not use it up.
  survives: (game, self, {pierces}) => !pierces && absorbHit(game, self),
}
