/** Gives two potions each night. The green one, and a second red one, kill when the next day ends. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {guardsOf} from '../engine/attacks.ts'
import {addEffect, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

const green = choice('alchemist/green')
const red = choice('alchemist/red')
const redOwners = (game: Game, source: Seat) => targetsOf(game, {kind: 'redPotion', source})

const giving = (potion: typeof green, other: typeof green) =>
  onPlayer(
    {
      when: 'night',
      stoppedBy: 'newMoon',
      target: (game, self, target) => mayHarm(game, self, target) && target !== other.get(game, self),
    },
    potion.toggle,
  )

/** Returns whoever drinks the potion. They are not told its colour. */
function deliver(game: Game, self: Seat, target: Seat | undefined) {
  const host = visit(game, self, target)
  if (!host?.isAlive) return undefined
  if (guardsOf(game, host, 'solo').some(({guard}) => guard === 'away' || guard === 'protection')) return undefined
  game.tell([host], 'alchemist-potion-received', {})
  game.report([host], 'alchemist', 'role_alchemist_potion_received')
  return host
}

function poison(game: Game, source: Seat, target: Seat) {
  addEffect(game, {kind: 'deadlyPotion', source, target, during: 'day', kills: 'ALCHEMIST_KILL'})
}

export const alchemist: Role = {
  id: 'alchemist',
  commands: {'alchemist-give-green-potion': giving(green, red), 'alchemist-give-red-potion': giving(red, green)},
  night: {
    attack(game, self) {
      const drinksGreen = deliver(game, self, green.get(game, self))
      if (drinksGreen) poison(game, self, drinksGreen)

      const drinksRed = deliver(game, self, red.get(game, self))
      if (!drinksRed) return
      if (redOwners(game, self).includes(drinksRed)) poison(game, self, drinksRed)
      // Counted from the next night on: the app takes a target who is also an owner for one who will die.
      else addEffect(game, {kind: 'redPotion', source: self, target: drinksRed, during: ['nextNight', 'end']})
    },
  },
  view: (game, self) => ({
    'alchemist-state': {
      greenTargetId: green.get(game, self)?.id,
      redTargetId: red.get(game, self)?.id,
      redOwners: redOwners(game, self).map(({id}) => id),
    },
  }),
}
