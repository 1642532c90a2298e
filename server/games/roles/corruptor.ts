/** Corrupts a player each night. They can do nothing on the next day, and die when it ends. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, targetsOf} from '../engine/effects.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {reachUnprotected} from './reach.ts'

/**
 * The choice is applied in the convert step as a single effect, which carries the block, the
 * garbled chat, the lost vote and the death at its end. The view reads the corrupted back from
 * these effects, so they still show by day, when the choice itself is hidden.
 */
const victim = choice('corruptor')

export const corruptor: Role = {
  id: 'corruptor',
  commands: {'corruptor-corrupt': onPlayer({when: 'night', stoppedBy: 'newMoon', target: 'victim'}, victim.toggle)},
  view: (game, self) => ({
    'corruptor-state': {
      targetPlayerId: game.isNight ? victim.get(game, self)?.id : undefined,
      corruptedPlayerIds: targetsOf(game, {kind: 'corrupted', source: self}).map(({id}) => id),
      day: game.day,
    },
  }),
  night: {
    convert(game, self) {
      // The choice alone does not corrupt: without a seat from reachUnprotected, the night passes
      // with no effect.
      const target = reachUnprotected(game, self, victim.get(game, self))
      if (!target) return
      addEffect(game, {
        kind: 'corrupted',
        source: self,
        target,
        during: 'day',
        blocks: true,
        garbles: true,
        barsVote: true,
        kills: 'CORRUPTOR',
      })
    },
  },
}
