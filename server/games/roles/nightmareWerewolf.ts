/** Twice a game, chooses by day a player who sleeps through the next night. A use is spent when the day ends. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, hasEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {SWORN} from './followers.ts'

const sleeper = choice('nightmare-werewolf')
const nightmares = uses('nightmare-werewolf', 2)

/** A werewolf who has left the pack, or secretly serves another team, may turn on it. */
export const isOpponent = (game: Game, self: Seat, target: Seat) =>
  target.isAlive &&
  target !== self &&
  (hasEffect(game, self, SWORN) || !(game.knowsPack(self) && game.knowsPack(target)))

/** Called before the night starts, so that a sleeping jailer locks nobody up. */
export function putToSleep(game: Game, self: Seat, target: Seat) {
  addEffect(game, {kind: 'asleep', source: self, target, during: 'night', blocks: true, visibleTo: 'pack'})
}

export const nightmareWerewolf: Role = {
  id: 'nightmare-werewolf',
  commands: {
    'nightmare-werewolf-put-to-sleep': onPlayer({when: 'day', needs: nightmares, target: isOpponent}, sleeper.toggle),
  },
  view: (game, self) => ({
    'nightmare-werewolf-state': {
      playerId: sleeper.get(game, self)?.id,
      asleepRemaining: nightmares.left(self),
      day: game.day,
    },
  }),
  onDayEnd(game, self) {
    const target = sleeper.get(game, self)
    if (!target?.isAlive) return
    putToSleep(game, self, target)
    nightmares.spend(game, self)
    game.tell([self], 'nightmare-werewolf-asleep-used', {})
  },
}
