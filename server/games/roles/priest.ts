/** Holy water kills a werewolf; thrown at anybody else, it kills the priest. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * One use and one command: the target's `isWerewolf` decides whether the target or the thrower
 * dies.
 */
const holyWater = uses('priest', 1)

export const priest: Role = {
  id: 'priest',
  commands: {
    'priest-throw-holy-water': onPlayer(
      {when: 'afterFirstDiscussion', target: 'victim', spends: holyWater, stoppedBy: 'flood'},
      (game, self, target) => {
        // The team is not consulted, so a target who is no werewolf costs the priest their life
        // whichever side they are on.
        if (target.isWerewolf) kill(game, target, 'PRIEST_KILL', {by: self, openly: true})
        else kill(game, self, 'PRIEST_SUICIDE')
      },
    ),
  },
  view: (_, self) => ({'priest-state': {holyWaters: holyWater.left(self)}}),
}
