/** Gains one hunger each night, up to five, and spends one for each player it attacks. */
import {onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * The command keeps the picks within the current hunger, and the attack step settles the account
 * for the next night. Hunger starts at 1, so the first night allows one victim.
 */
const FULL_HUNGER = 5
const meal = choice('cannibal', {max: FULL_HUNGER})
const hunger = memory('cannibal-hunger', () => ({count: 1}))

export const cannibal: Role = {
  id: 'cannibal',
  commands: {
    'cannibal-eat': onPlayer({when: 'night', stoppedBy: 'newMoon', target: 'victim'}, (game, self, target) => {
      // Picks who have died are dropped first, so they do not take up hunger.
      const picked = meal.all(game, self).filter(seat => seat.isAlive)
      // Taking back a pick is allowed even when the hunger is used up; only a new one is refused.
      if (!picked.includes(target) && picked.length >= hunger(self).count) return false
      meal.set(game, self, picked)
      meal.toggle(game, self, target)
    }),
  },
  view: (game, self) => ({
    'cannibal-state': {eatCount: hunger(self).count, targets: game.isNight ? meal.ids(game, self) : []},
  }),
  night: {
    attack(game, self) {
      const victims = meal.all(game, self)
      for (const target of victims) attack(game, {target, cause: 'CANNIBAL_EAT', by: self})
      // Eating 2 with a hunger of 3 leaves 2, and eating nobody at 5 stays at 5.
      hunger(self).count = Math.min(FULL_HUNGER, hunger(self).count - victims.length + 1)
    },
  },
}
