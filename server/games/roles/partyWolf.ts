/** Kills once by day, in front of everybody. */
import {onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {reveal} from '../engine/identity.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * A single use backs one daytime command, and the view reads the day of the kill from that use
 * instead of storing it separately.
 */
const kills = uses('party-wolf', 1)

export const partyWolf: Role = {
  id: 'party-wolf',
  commands: {
    'party-wolf-kill': onPlayer(
      {when: 'afterFirstDiscussion', target: 'victim', spends: kills},
      (game, self, target) => {
        // Revealed before the kill, so that whatever the death sets off comes after the reveal.
        reveal(game, self)
        kill(game, target, 'PARTY_WOLF_KILL', {by: self, openly: true})
      },
    ),
  },
  view: (_, self) => ({'party-wolf-state': {lastKillDay: kills.lastDay(self), resetDaily: false}}),
}
