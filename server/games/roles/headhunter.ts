/** Wins when the village votes out the target; otherwise a villager like others. */
import {memory, type Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const memoryOf = memory('headhunter', () => ({target: undefined as Seat | undefined}))

export const headhunter: Role = {
  id: 'headhunter',
  begin(game, self) {
    memoryOf(self).target = game.random.pick(game.living.filter(seat => seat !== self && seat.team === 'VILLAGER'))
  },
  tells: (_, self) => ({'headhunter-state': {targetPlayerId: memoryOf(self).target?.id}}),
  mourns(game, self, victim) {
    if (victim !== memoryOf(self).target || !self.isAlive || self.team !== 'HEADHUNTER') return
    if (victim.cause === 'VILLAGE_VOTE') game.win({status: 'STATUS_GAME_OVER_WINNER_HEADHUNTER', winners: [self]})
    else self.team = 'VILLAGER'
  },
}
