/** Wins by being voted out, unless won over by another team. */
import {victoryOf} from '../engine/outcome.ts'
import type {Role} from '../engine/role.ts'

export const fool: Role = {
  id: 'fool',
  onDeath(game, self, {target, cause}) {
    if (target === self && cause === 'VILLAGE_VOTE' && self.team === 'FOOL') game.win(victoryOf(game, 'FOOL', [self]))
  },
}
