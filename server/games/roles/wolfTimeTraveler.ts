/** From the third night on, can once turn the game back to the morning of the day before, at once. */
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {turnBackTime} from './timeTraveler.ts'

const journeys = uses('wolf-time-traveler', 1, {survivesRewind: true})

export const wolfTimeTraveler: Role = {
  id: 'wolf-time-traveler',
  commands: {
    'wolf-time-traveler-use': {when: 'any', fromDay: 3, spends: journeys, run: turnBackTime},
  },
  view: (_game, self) => ({'wolf-time-traveler-state': {abilityUses: journeys.left(self)}}),
}
