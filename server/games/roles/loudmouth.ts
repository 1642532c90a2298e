/** From the first day on, names a player whose role is revealed when the loudmouth dies. */
import {onPlayer} from '../engine/abilities.ts'
import {reveal} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const named = choice('loudmouth', {persists: true})

export const loudmouth: Role = {
  id: 'loudmouth',
  commands: {
    'loudmouth-select': onPlayer(
      {when: 'any', if: game => game.day > 1 || !game.isNight, stoppedBy: 'flood'},
      named.toggle,
    ),
  },
  view: (game, self) => ({'loudmouth-state': {targetPlayerId: named.get(game, self)?.id}}),
  onDeath(game, self, {target}) {
    const player = named.get(game, self)
    if (target === self && !self.hasFled && player?.isAlive) reveal(game, player, {mark: 'loudmouth'})
  },
}
