/** Takes the blow for somebody else: the first one does not kill. */
import type {Attack, Game} from '../engine/game.ts'
import {choiceState, choose, chosen, memory, onOther, type Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const memoryOf = memory('bodyguard', () => ({protectionsRemaining: 1}))

function withstands(game: Game, self: Seat) {
  const own = memoryOf(self)
  if (!own.protectionsRemaining) return false
  own.protectionsRemaining--
  game.tell([self], 'bodyguard-protection-used', {})
  return true
}

export const bodyguard: Role = {
  id: 'bodyguard',
  commands: {'bodyguard-protect': onOther('night', choose)},
  tells: (game, self) => ({'bodyguard-state': {...memoryOf(self), ...choiceState(game, self)}}),
  guard: (game, self) =>
    game.protect(chosen(game, self), ({cause}: Attack) => {
      if (!self.isAlive) return false
      if (!withstands(game, self)) game.kill(self, cause)
      return true
    }),
  escapes: withstands,
}
