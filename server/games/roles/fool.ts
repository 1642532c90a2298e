/** Wants to be voted out. */
import type {Role} from '../engine/role.ts'

export const fool: Role = {
  id: 'fool',
  mourns: (game, self, victim) => {
    if (victim === self && self.cause === 'VILLAGE_VOTE')
      game.win({status: 'STATUS_GAME_OVER_WINNER_FOOL', winners: [self]})
  },
}
