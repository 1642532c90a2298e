/** Wins by being voted out. */
import {victoryOf} from '../engine/outcome.ts'
import type {Role} from '../engine/role.ts'

export const fool: Role = {
  id: 'fool',
  onDeath(game, self, {target, cause}) {
    if (target === self && cause === 'VILLAGE_VOTE') game.win(victoryOf(game, 'FOOL', [self]))
  },
}
