/** Can reveal the own role once. On that day the nutcracker marches: nobody of the village's team can be voted out. */
import {addEffect, findEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {reveal} from '../engine/identity.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Spending the single use reveals the player and adds a `march` effect for the day. The global
 * hooks look only for that effect, so from then on the verdict and the view depend on it and not
 * on who caused it.
 */
const marches = uses('nutcracker', 1)
const isMarching = (game: Game) => findEffects(game, {kind: 'march'}).length > 0

function march(game: Game, self: Seat) {
  reveal(game, self)
  addEffect(game, {kind: 'march', source: self, during: 'day'})
}

export const nutcracker: Role = {
  id: 'nutcracker',
  commands: {'nutcracker-reveal': {when: 'day', stoppedBy: 'flood', spends: marches, run: march}},
  // Derived from the spent use, so a reveal by some other means leaves this false.
  view: (_, self) => ({'nutcracker-state': {revealed: !marches.left(self)}}),
  global: {
    view: game => (isMarching(game) ? {'nutcracker-march': {day: game.day}} : {}),
    onVerdict(game, verdict) {
      // A verdict that is already spared is left alone, which also avoids a second message about
      // it.
      if (!isMarching(game) || verdict.isSpared || verdict.target.team !== 'VILLAGER') return
      verdict.isSpared = true
      game.report('all', 'nutcracker', 'chat_nutcracker_spared', verdict.target)
    },
  },
}
