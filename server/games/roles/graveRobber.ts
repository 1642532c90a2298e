/** Is given a target, and takes over that player's role when they die. */
import type {Game} from '../engine/game.ts'
import {convert} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const target = choice('grave-robber', {persists: true})

function drawTarget(game: Game, self: Seat) {
  target.set(game, self, game.random.shuffle(game.living.filter(({role}) => role !== 'grave-robber')))
}

export const graveRobber: Role = {
  id: 'grave-robber',
  onStart: drawTarget,
  view: (game, self) => ({'grave-robber-state': {targetPlayerId: target.get(game, self)?.id}}),
  onDeath(game, self, {target: victim}) {
    if (victim !== target.get(game, self)) return
    // The role of a player who left stays secret, and somebody may take over the seat.
    if (victim.hasFled) return drawTarget(game, self)
    game.report([self], 'grave-robber', 'role_grave_robber_took_role', victim)
    convert(game, self, {role: victim.role})
  },
}
