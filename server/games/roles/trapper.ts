/** Places one trap a night, up to three. They protect once they are activated, until a new one is placed. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {springTrap} from './traps.ts'

/**
 * Takes a trap through three stages: chosen during the night, placed by the give step, and active
 * once the trapper activates. The last two are effects with the trapper as their source, so
 * counting, finding and removing traps all go through effect lookups. Only the active ones carry a
 * guard, which leads to onGuard when it is met.
 */
const MAX_TRAPS = 3
const chosen = choice('trapper')
const activation = memory('trapper', () => ({day: 0}))

const placed = (game: Game, self: Seat) => findEffects(game, {kind: 'placedTrap', source: self})
const activated = (game: Game, self: Seat) => findEffects(game, {kind: 'activeTrap', source: self})
const allTraps = (game: Game, self: Seat) => [...placed(game, self), ...activated(game, self)]
const trapAt = (game: Game, self: Seat, target: Seat) => allTraps(game, self).find(trap => trap.targetId === target.id)
/**
 * Once traps have been activated, neither setting nor activating is possible again until the day
 * number changes.
 */
const mayUseTraps = (game: Game, self: Seat) => activation(self).day !== game.day

export const trapper: Role = {
  id: 'trapper',
  commands: {
    'trapper-set-trap': onPlayer({when: 'night', target: 'living', if: mayUseTraps}, (game, self, target) => {
      if (placed(game, self).length >= MAX_TRAPS || trapAt(game, self, target)) return false
      // Any choice gives up the active traps at once, and taking the choice back doesn't restore
      // them.
      removeEffects(game, activated(game, self))
      chosen.toggle(game, self, target)
    }),
    'trapper-activate-traps': {
      when: 'night',
      if: (game, self) => mayUseTraps(game, self) && placed(game, self).length > 0,
      run(game, self) {
        // Tonight's choice isn't a placed trap yet, so it is added by hand: two placed traps and
        // one chosen tonight make three active ones. The condition above still asks for at least
        // one placed earlier.
        const tonight = chosen.all(game, self)
        for (const target of [...targetsOf(game, {kind: 'placedTrap', source: self}), ...tonight])
          addEffect(game, {kind: 'activeTrap', source: self, target, during: 'game', guard: 'trap'})
        // Removed only after the loop, which reads its targets from these effects.
        removeEffects(game, placed(game, self))
        // Without this the give step would place tonight's trap again beside the active one.
        chosen.clear(game, self)
        activation(self).day = game.day
      },
    },
    'trapper-remove-trap': onPlayer({when: 'any', target: 'living', ignoresBlock: true}, (game, self, target) => {
      const trap = trapAt(game, self, target)
      if (!trap) return false
      removeEffects(game, [trap])
    }),
  },
  view: (game, self) => ({
    'trapper-state': {
      trappedSelected: game.isNight ? chosen.ids(game, self) : [],
      trapsPlaced: placed(game, self).map(trap => trap.targetId!),
      trapsActivated: activated(game, self).map(trap => trap.targetId!),
      activatedOnDay: activation(self).day,
    },
  }),
  night: {
    give(game, self) {
      const target = chosen.get(game, self)
      // A target who has died gets no trap, but the choice is cleared all the same.
      if (target?.isAlive) addEffect(game, {kind: 'placedTrap', source: self, target, during: 'game'})
      chosen.clear(game, self)
    },
  },
  onDeath(game, self, {target}) {
    const trap = trapAt(game, self, target)
    if (trap) removeEffects(game, [trap])
  },
  onGuard: springTrap('TRAPPER_TRAP'),
}
