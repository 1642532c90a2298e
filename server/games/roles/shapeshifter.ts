/** Kills a player each night, and looks like the latest victim to every check. */
import {onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {addEffect} from '../engine/effects.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const prey = choice('shapeshifter')
const latestVictim = choice('shapeshifter-victim', {persists: true})

export const shapeshifter: Role = {
  id: 'shapeshifter',
  commands: {'shapeshifter-select': onPlayer({when: 'night', stoppedBy: 'newMoon', target: 'victim'}, prey.toggle)},
  night: {
    attack: (game, self) => attack(game, {target: prey.get(game, self), cause: 'SHAPESHIFTER', by: self}),
  },
  // The victim is not always the chosen player: a guard or a redirect can put another in the way.
  onDeath(game, self, {target, cause, by}) {
    if (by !== self || cause !== 'SHAPESHIFTER' || target === self) return
    latestVictim.set(game, self, [target])
    addEffect(game, {kind: 'shape', source: self, target: self, during: 'game', appearsAs: target.role})
    game.tell([self], 'shapeshifter-latest-killed', {latestKilledPlayerId: target.id})
  },
  view: (game, self) => ({
    'shapeshifter-state': {
      targetPlayerId: game.isNight ? prey.get(game, self)?.id : undefined,
      latestKilledPlayerId: latestVictim.get(game, self)?.id,
    },
  }),
}
