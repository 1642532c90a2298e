/** Each night douses up to two players, or ignites all who are doused. No guard helps against the fire. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {reach} from './reach.ts'

const MAX_PICKS = 2
const picks = choice('arsonist', {max: MAX_PICKS})
/**
 * Holds the day of the last ignition. It needs no reset, since an older day no longer equals
 * game.day.
 */
const ignition = memory('arsonist-ignition', (): {day?: number} => ({}))

const doused = (game: Game, self: Seat) => targetsOf(game, {kind: 'doused', source: self}).filter(seat => seat.isAlive)
const isIgniting = (game: Game, self: Seat) => ignition(self).day === game.day
/**
 * Shared by both commands: once the fire is chosen, neither can be used again that night.
 */
const tonight = {when: 'night', stoppedBy: 'newMoon', if: (game: Game, self: Seat) => !isIgniting(game, self)} as const

export const arsonist: Role = {
  id: 'arsonist',
  commands: {
    'arsonist-douse': onPlayer({...tonight, target: 'victim'}, (game, self, target) => {
      // Picks who have died give their place back. With A and B picked and B dead, choosing C
      // first stores A alone and then adds C. A third living pick is refused, but a current one
      // can still be toggled off.
      const picked = picks.all(game, self).filter(seat => seat.isAlive)
      const isFull = picked.length === MAX_PICKS && !picked.includes(target)
      if (isFull || doused(game, self).includes(target)) return false
      picks.set(game, self, picked)
      picks.toggle(game, self, target)
    }),
    'arsonist-ignite': {
      ...tonight,
      run(game, self) {
        // A night is for one or the other: living picks must be taken back before igniting, and
        // somebody must be doused already.
        if (picks.all(game, self).some(seat => seat.isAlive) || !doused(game, self).length) return false
        ignition(self).day = game.day
      },
    },
  },
  view: (game, self) => ({
    'arsonist-state': {
      dosed: doused(game, self).map(({id}) => id),
      selected: game.isNight ? picks.ids(game, self) : [],
      day: ignition(self).day,
    },
  }),
  night: {
    // The killing comes before the removal, because the victims are read from the same effects.
    // The removal also covers those whose wearers are dead, which doused leaves out.
    attack(game, self) {
      for (const target of reach(game, self, picks.all(game, self)))
        addEffect(game, {kind: 'doused', source: self, target, during: 'game'})
      if (!isIgniting(game, self)) return
      for (const target of doused(game, self)) kill(game, target, 'ARSONIST_IGNITE', {by: self})
      removeEffects(game, findEffects(game, {kind: 'doused', source: self}))
    },
  },
}
