/** From the second night on hands out meat. It protects for the night, and takes the next day's vote. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import {addEffect} from '../engine/effects.ts'
import type {Role} from '../engine/role.ts'
import {paidChoice} from './paidChoice.ts'

const MEAT = 4
const guests = paidChoice('butcher', MEAT, {max: Infinity})

export const butcher: Role = {
  id: 'butcher',
  commands: {'butcher-give-meat': onPlayer({when: 'night', fromDay: 2}, guests.toggle)},
  view: (game, self) => ({
    'butcher-state': {remainingMeat: guests.left(self), targetPlayerIds: guests.ids(game, self), day: game.day},
  }),
  night: {
    guard(game, self) {
      for (const guest of guests.all(game, self)) {
        const target = game.seatOf(protect(game, self, guest)?.targetId)
        if (target) addEffect(game, {kind: 'butcherFeeding', source: self, target, during: 'day', barsVote: true})
      }
    },
  },
}
