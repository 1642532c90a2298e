/** Has four rocks, one a day. The first hit concusses a player until the next morning, the second kills. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect} from '../engine/effects.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * A throw takes effect at once, without a night step. The list of players already hit persists for
 * longer than the concussion, so a second rock kills even days after the first has worn off.
 */
const ROCKS = 4
const rocks = uses('bully', ROCKS, {oncePerDay: true})
/**
 * Four rocks can hit four different players, so there is room for one entry per rock.
 */
const concussed = choice('bully', {max: ROCKS, persists: true})

export const bully: Role = {
  id: 'bully',
  commands: {
    'bully-throw-rock': onPlayer(
      {when: 'afterFirstDiscussion', target: 'victim', spends: rocks, stoppedBy: 'flood'},
      (game, self, target) => {
        // Returning here skips the toggle, which would take the player off the list again. The
        // void drops the result of kill, so both kinds of hit return undefined.
        if (concussed.all(game, self).includes(target)) return void kill(game, target, 'BULLY_ROCK', {by: self})
        concussed.toggle(game, self, target)
        const traits = {blocks: true, mutes: true, barsVote: true}
        addEffect(game, {kind: 'concussed', source: self, target, during: ['now', 'nextNight'], ...traits})
        game.report('all', 'bully', 'role_bully_hit', target)
      },
    ),
  },
  view: (game, self) => ({
    'bully-state': {
      rockCount: rocks.left(self),
      concussedPlayerIds: concussed.ids(game, self),
      rockThrowDay: rocks.lastDay(self),
    },
  }),
}
