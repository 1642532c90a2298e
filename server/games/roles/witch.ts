/** Has one potion that protects for a night and, from the second night on, one that kills. */
import {onPlayer} from '../engine/abilities.ts'
import {attack, protect} from '../engine/attacks.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * The commands only mark targets, and the night steps act on them. The two potions are paid for at
 * different points: `poison` is named under `spends` in its command, while `elixir` is merely
 * needed there and spent in `guard`.
 */
const ward = choice('witch-protect')
const victim = choice('witch-kill')
const elixir = uses('witch-protect', 1)
const poison = uses('witch-kill', 1)

export const witch: Role = {
  id: 'witch',
  commands: {
    'witch-protect': onPlayer({when: 'night', needs: elixir}, ward.toggle),
    'witch-kill': onPlayer({when: 'night', fromDay: 2, target: 'victim', spends: poison}, victim.toggle),
  },
  view(game, self) {
    // The protected player and the day are sent together or not at all.
    const target = ward.get(game, self)
    return {
      'witch-state': {
        killsLeft: poison.left(self),
        protectionsLeft: elixir.left(self),
        ...(target && {protectedPlayerId: target.id, day: game.day}),
      },
    }
  },
  night: {
    guard(game, self) {
      // The result of `protect` decides the cost: if it is falsy, the elixir stays at 1.
      if (protect(game, self, ward.get(game, self))) elixir.spend(game, self)
    },
    attack: (game, self) => attack(game, {target: victim.get(game, self), cause: 'WITCH', by: self}),
  },
}
