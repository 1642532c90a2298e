/** Has two bullets, one a day. The first shot reveals the gunner. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {reveal} from '../engine/identity.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * One counter serves both limits: the command spends from it, and the view reads the remaining
 * shots and the last day from it.
 */
const bullets = uses('gunner', 2, {oncePerDay: true})

export const gunner: Role = {
  id: 'gunner',
  commands: {
    'gunner-shoot': onPlayer(
      {when: 'afterFirstDiscussion', target: 'victim', spends: bullets, stoppedBy: 'flood'},
      (game, self, target) => {
        // Revealing comes before the kill, so the shooter is already known when the death takes
        // effect. It runs on both shots.
        reveal(game, self)
        kill(game, target, 'GUNNER', {by: self, openly: true})
      },
    ),
  },
  view: (_, self) => ({
    'gunner-state': {shotsRemaining: bullets.left(self), lastBulletUsedOnDay: bullets.lastDay(self)},
  }),
}
