/** From the third night on, can once turn the game back to the morning before. */
import type {Game} from '../engine/game.ts'
import {memory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const journeys = uses('time-traveler', 1, {survivesRewind: true})
const planOf = memory('time-traveler', () => ({night: 0}))
const isActive = (game: Game, self: Seat) => game.isNight && game.day > 0 && planOf(self).night === game.day

/** The line does not tell whether the village or the pack has done it. */
export function turnBackTime(game: Game) {
  const day = game.day - 1
  if (!game.rewind(day)) return false
  game.report('all', 'time-traveler', 'chat_time_turned_back', day)
  return true
}

export const timeTraveler: Role = {
  id: 'time-traveler',
  commands: {
    'time-traveler-activate': {
      when: 'night',
      fromDay: 3,
      needs: journeys,
      run(game, self, {active}) {
        planOf(self).night = active ? game.day : 0
      },
    },
  },
  view: (game, self) => ({
    'time-traveler-state': {abilityUses: journeys.left(self), abilityActive: isActive(game, self)},
  }),
  night: {
    rewind(game, self) {
      if (!isActive(game, self)) return
      journeys.spend(game, self)
      turnBackTime(game)
    },
  },
}
