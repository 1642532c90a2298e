/** Kills every night, until nobody else is left. */
import type {Role} from '../engine/role.ts'

export const serialKiller: Role = {
  id: 'serial-killer',
  strike(game, self) {
    const target = game.seatOf(game.voting('serial-killer').of(self.id))
    if (target) game.attack({target, cause: 'SERIAL_KILLER', by: self})
  },
}
