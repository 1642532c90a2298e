/** One potion saves, the other kills. */
import {choose, chosen, memory, onOther, type Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const memoryOf = memory('witch', () => ({killsLeft: 1, protectionsLeft: 1, poisoned: undefined as Seat | undefined}))

export const witch: Role = {
  id: 'witch',
  commands: {
    'witch-protect': onOther(
      'night',
      (game, self, target) => memoryOf(self).protectionsLeft > 0 && choose(game, self, target),
    ),
    'witch-kill': onOther('night', (game, self, target) => {
      const own = memoryOf(self)
      if (!own.killsLeft || game.day < 2) return false
      own.killsLeft--
      own.poisoned = target
    }),
  },
  tells(game, self) {
    const {killsLeft, protectionsLeft} = memoryOf(self)
    const target = chosen(game, self)
    return {'witch-state': {killsLeft, protectionsLeft, ...(target && {protectedPlayerId: target.id, day: game.day})}}
  },
  guard(game, self) {
    const target = chosen(game, self)
    if (!target) return
    memoryOf(self).protectionsLeft--
    game.protect(target)
    game.tellRole(self)
  },
  strike(game, self) {
    const {poisoned} = memoryOf(self)
    memoryOf(self).poisoned = undefined
    if (poisoned) game.attack({target: poisoned, cause: 'WITCH', by: self})
  },
}
