/** Infects a player each night and marks the infected. The marked die on command during a discussion, or else when the night ends. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, hasEffect, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {reach} from './reach.ts'

/**
 * Two choices drive the role: the player to infect tonight, and the players marked to die.
 * Infection is kept apart from both, as effects with this seat as their source that last the whole
 * game. The night step first turns the host into such an effect and then attacks the marked who
 * carry one. The discussion command kills the marked at once, and both ways clear the marks.
 */
const host = choice('blight-infect')
const marks = choice('blight-kill', {max: Infinity, persists: true})

const infected = (game: Game, self: Seat) => targetsOf(game, {kind: 'infected', source: self})
const tonightsHost = (game: Game, self: Seat) => (game.isNight ? host.get(game, self) : undefined)
const isInfectable = (game: Game, self: Seat, target: Seat) =>
  mayHarm(game, self, target) && !infected(game, self).includes(target)
/**
 * Tonight's host counts before the infection exists, so that one player can be infected and marked
 * in the same night.
 */
const isMarkable = (game: Game, self: Seat, target: Seat) =>
  target.isAlive && (infected(game, self).includes(target) || target === tonightsHost(game, self))

/** A mark on a player who was never infected, because the visit failed, does not count. */
const validMarks = (game: Game, self: Seat) => marks.all(game, self).filter(seat => isMarkable(game, self, seat))

export const blight: Role = {
  id: 'blight',
  commands: {
    'blight-infect': onPlayer({when: 'night', target: isInfectable}, (game, self, target) => {
      host.toggle(game, self, target)
      // Marks that rested only on the previous host are dropped. With A infected and B as host,
      // the marks A and B shrink to A when the host changes to C.
      marks.set(
        game,
        self,
        marks.all(game, self).filter(seat => infected(game, self).includes(seat)),
      )
    }),
    'blight-mark-to-kill': onPlayer({when: 'any', target: isMarkable}, marks.toggle),
    'blight-kill': {
      when: 'discussion',
      // The test uses the filtered marks, so a mark that no longer counts does not make the
      // command available.
      if: (game, self) => validMarks(game, self).length > 0,
      run(game, self) {
        for (const target of validMarks(game, self)) kill(game, target, 'BLIGHT', {by: self})
        marks.clear(game, self)
      },
    },
  },
  view: (game, self) => ({
    'blight-state': {
      targetPlayerId: tonightsHost(game, self)?.id,
      infectedIds: infected(game, self).map(({id}) => id),
      toKillIds: validMarks(game, self).map(({id}) => id),
    },
  }),
  night: {
    // The inner call to attack reaches the imported function, because a shorthand method does not
    // put its own name in scope.
    attack(game, self) {
      for (const target of reach(game, self, host.all(game, self)))
        addEffect(game, {kind: 'infected', source: self, target, during: 'game'})
      // This must follow the loop above, so that a host infected tonight can also die tonight. The
      // test asks for a real infection, since isMarkable would also accept a chosen host whom the
      // visit did not reach.
      for (const target of marks.all(game, self))
        if (infected(game, self).includes(target)) attack(game, {target, cause: 'BLIGHT', by: self})
      marks.clear(game, self)
    },
  },
  global: {
    view: (game, viewer) =>
      viewer && hasEffect(game, viewer, 'infected') ? {'blight-self-infected': {isInfected: true}} : {},
  },
}
