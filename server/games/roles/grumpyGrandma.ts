/** From the second night on, mutes a player for the next day; never the one she chose last. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

const victim = choice('grumpy-grandma')
/** Her newest choice outlasts nights without one; each morning it becomes the barred player. */
const grudge = memory(
  'grumpy-grandma',
  (): {targetPlayerId?: string; day?: number; lastTargetPlayerId?: string} => ({}),
)

export function muteTomorrow(game: Game, self: Seat, target: Seat) {
  addEffect(game, {kind: 'muted', source: self, target: visit(game, self, target), during: 'day', mutes: true})
}

const mayMute = (_game: Game, self: Seat, target: Seat) =>
  target.isAlive && target !== self && target.id !== grudge(self).lastTargetPlayerId

export const grumpyGrandma: Role = {
  id: 'grumpy-grandma',
  commands: {
    'grumpy-grandma-mute': onPlayer({when: 'night', fromDay: 2, target: mayMute}, (game, self, target) => {
      victim.toggle(game, self, target)
      Object.assign(grudge(self), {targetPlayerId: victim.get(game, self)?.id, day: game.day})
    }),
  },
  view: (_game, self) => ({'grumpy-grandma-state': {...grudge(self)}}),
  night: {
    give(game, self) {
      const target = victim.get(game, self)
      if (target) muteTomorrow(game, self, target)
    },
  },
  onDayStart(_game, self) {
    grudge(self).lastTargetPlayerId = grudge(self).targetPlayerId
  },
}
