/** Once by day puts a player to sleep for the next night; twice at night mutes one for the next day. */
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {muteTomorrow} from './grumpyGrandma.ts'
import {isOpponent, putToSleep} from './nightmareWerewolf.ts'

/**
 * Handles two choices that take effect at opposite ends of the night: sleep is chosen by day and
 * applied when the day ends, and muting is chosen at night and applied in the give step. The
 * commands only need a use to be left and don't spend it, so a choice can be changed freely.
 */
const sleeper = choice('voodoo-asleep')
const muted = choice('voodoo-mute')
const sleeps = uses('voodoo-asleep', 1)
const mutes = uses('voodoo-mute', 2)

/**
 * Rules out whoever is in the previous choice, so nobody is muted twice running by the same wolf.
 */
const mayMute = (game: Game, self: Seat, target: Seat) =>
  isOpponent(game, self, target) && !muted.previous(game, self).includes(target)

export const voodooWerewolf: Role = {
  id: 'voodoo-werewolf',
  commands: {
    'voodoo-werewolf-put-to-sleep': onPlayer({when: 'day', needs: sleeps, target: isOpponent}, sleeper.toggle),
    'voodoo-werewolf-mute': onPlayer({when: 'night', needs: mutes, target: mayMute}, muted.toggle),
  },
  view: (game, self) => ({
    'voodoo-werewolf-state': {
      asleepPlayerId: sleeper.get(game, self)?.id,
      asleepRemaining: sleeps.left(self),
      mutedPlayerId: muted.get(game, self)?.id,
      muteRemaining: mutes.left(self),
      previousMutedPlayerId: muted.previous(game, self)[0]?.id,
      day: game.day,
    },
  }),
  night: {
    give(game, self) {
      const target = muted.get(game, self)
      // If the target has died in the meantime, the wolf keeps the use.
      if (!target?.isAlive) return
      muteTomorrow(game, self, target)
      mutes.spend(game, self)
      game.tell([self], 'voodoo-werewolf-mute-used', {})
    },
  },
  onDayEnd(game, self) {
    const target = sleeper.get(game, self)
    // Leaves before the use is spent when no living target is chosen.
    if (!target?.isAlive) return
    putToSleep(game, self, target)
    sleeps.spend(game, self)
    game.tell([self], 'voodoo-werewolf-asleep-used', {})
  },
}
