/** Protects another player on up to three nights, and learns whom that has saved. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import {memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {paidChoice} from './paidChoice.ts'

/**
 * One paid choice serves both the command and the guard step: selecting a player draws on a stock
 * of three, and at night the current selection is handed to `protect`. Each `onGuard` call then
 * adds to a list of ids that the view sends back to the player.
 */
const ward = paidChoice('night-watchman', 3)
const savedIds = memory('night-watchman-saved', (): string[] => [])

export const nightWatchman: Role = {
  id: 'night-watchman',
  commands: {'night-watchman-protect': onPlayer({when: 'night'}, ward.toggle)},
  view: (game, self) => ({
    'night-watchman-state': {remainingProtections: ward.left(self), ...ward.view(game, self)},
    'night-watchman-protected': {protectedPlayers: savedIds(self)},
  }),
  night: {guard: (game, self) => protect(game, self, ward.get(game, self))},
  onGuard(game, self, {target}) {
    // Duplicates are kept, so a player for whom this runs on two nights is listed twice.
    savedIds(self).push(target.id)
    game.report([self], 'night-watchman', 'role_protection_saved', target)
  },
}
