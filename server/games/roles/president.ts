/** Known to everybody, and no weapon can be aimed at them. If they are killed all the same, the village has lost. */
import {reveal} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'

export const president: Role = {
  id: 'president',
  onNightStart: (game, self) => reveal(game, self),
  onDeath(game, self, {target}) {
    if (target !== self || self.hasFled) return
    const winners = game.seats.filter(seat => seat.team !== 'VILLAGER' && !seat.hasFled)
    game.win({status: 'STATUS_GAME_OVER_PRESIDENT_KILLED', winners})
  },
  global: {forbidsHarm: (_game, _self, target) => target.role === 'president'},
}
