/** Takes passengers at night. One who is attacked survives with a wound that everybody sees, which costs a crossing. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import {addEffect, hasEffect, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {seance} from './seance.ts'

/**
 * The same number limits how many passengers fit in one night and how many crossings there are in
 * the whole game.
 */
const CROSSINGS = 2
const WOUND = 'ferryWound'
const passengers = choice('ferryman', {max: CROSSINGS})
const crossings = uses('ferryman', CROSSINGS)
const talk = seance('ferryman', 'role_ferryman_chat_intro')

/**
 * Worked out afresh from the effects, so a wounded player who has since died drops out of the view
 * and the morning report.
 */
const wounded = (game: Game) => targetsOf(game, {kind: WOUND}).filter(seat => seat.isAlive)
const woundedView = (game: Game) => ({woundedPlayerIds: wounded(game).map(({id}) => id), day: game.day})

export const ferryman: Role = {
  id: 'ferryman',
  ...talk.hooks,
  commands: {
    'ferryman-select': onPlayer({when: 'night', needs: crossings}, (game, self, target) => {
      // Passengers who died since they were chosen are dropped first, or they would fill places.
      // With one crossing left and one living passenger aboard, a second is refused because 1 >=
      // 1, while choosing the one aboard again still passes and takes them off.
      const aboard = passengers.all(game, self).filter(seat => seat.isAlive)
      if (!aboard.includes(target) && aboard.length >= crossings.left(self)) return false
      passengers.set(game, self, aboard)
      passengers.toggle(game, self, target)
    }),
    'game-ferryman-chat': talk.say,
  },
  view: (game, self) => ({
    'ferryman-state': {
      abilityUses: crossings.left(self),
      targetPlayerIds: passengers.ids(game, self),
      messages: talk.history(game, self),
      ...woundedView(game),
    },
  }),
  night: {
    guard(game, self) {
      for (const passenger of passengers.all(game, self)) protect(game, self, passenger, {guard: 'escort'})
    },
  },
  onGuard(game, self, {target}) {
    // Leaving before the spend means that a passenger who is already wounded costs no second
    // crossing. A night without an attack costs nothing either, as guard spends nothing.
    if (hasEffect(game, target, WOUND)) return
    crossings.spend(game, self)
    addEffect(game, {kind: WOUND, source: self, target, during: ['night', 'day']})
  },
  global: {
    view: game => (wounded(game).length ? {'ferryman-wounded': woundedView(game)} : {}),
    onDayStart(game) {
      for (const passenger of wounded(game)) game.report('all', 'ferryman', 'role_ferryman_wounded_chat', passenger)
    },
  },
}
