/** Protects a player each night until she has saved one. The two then know each other, and she dies with that player. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import {learnRole} from '../engine/identity.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const host = choice('ghost-lady')
/**
 * An empty bond means that her protection is unused. Once set it is never cleared, which closes
 * her command for good.
 */
const bond = memory('ghost-lady-bond', (): {playerId?: string} => ({}))

export const ghostLady: Role = {
  id: 'ghost-lady',
  commands: {'ghost-lady-visit': onPlayer({when: 'night', if: (_game, self) => !bond(self).playerId}, host.toggle)},
  view(game, self) {
    const {playerId} = bond(self)
    // The count is derived from the bond, so the two cannot disagree.
    return {'ghost-lady-state': {...host.view(game, self), protectCount: playerId ? 0 : 1, boundPlayerId: playerId}}
  },
  night: {guard: (game, self) => protect(game, self, host.get(game, self))},
  onGuard(game, self, {target}) {
    // Only the first rescue of somebody else makes a bond. An attack on the ghost lady herself
    // leaves her free to save another player later.
    if (bond(self).playerId || target === self) return
    bond(self).playerId = target.id
    learnRole(self, target)
    learnRole(target, self)
    game.report([self], 'ghost-lady', 'role_ghost_lady_saved', target)
    game.report([target], 'ghost-lady', 'role_ghost_lady_saved_you', self)
  },
  onDeath(game, self, {target}) {
    // A bound player who leaves the game does not take her along.
    if (target.id === bond(self).playerId && !target.hasFled) kill(game, self, 'GHOST_LADY')
  },
}
