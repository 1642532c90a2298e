/** Kills a player each night, chosen by a ballot. */
import {mayHarm} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import type {Role} from '../engine/role.ts'

/**
 * Takes the victim from a ballot instead of a command. In the attack step each killer attacks the
 * seat that their own vote names, so several killers need not agree on one target.
 */
export const serialKiller: Role = {
  id: 'serial-killer',
  night: {
    attack(game, self) {
      const target = game.seatOf(game.voting('serial-killer').of(self.id))
      attack(game, {target, cause: 'SERIAL_KILLER', by: self})
    },
  },
  global: {
    ballots: {
      'serial-killer': {
        when: 'night',
        stoppedBy: 'newMoon',
        mayVote: (_, {role}) => role === 'serial-killer',
        mayTarget: mayHarm,
      },
    },
  },
}
