/** From the third night on, can once turn the game back to the morning of the day before, at once. */
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const journeys = uses('wolf-time-traveler', 1, {survivesRewind: true})

export const wolfTimeTraveler: Role = {
  id: 'wolf-time-traveler',
  commands: {
    'wolf-time-traveler-use': {when: 'any', fromDay: 3, spends: journeys, run: game => game.rewind(game.day - 1)},
  },
  view: (_game, self) => ({'wolf-time-traveler-state': {abilityUses: journeys.left(self)}}),
}
