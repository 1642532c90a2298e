/** Once a game, from the second night on, chooses up to two players whose roles are revealed at dawn. */
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {reveal} from '../engine/identity.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

/**
 * The command only stores the choice. When the night's results are worked out, ring visits the
 * chosen players and reveals the seats that are alive. The same counter gates the command, is
 * spent in ring and fills the used flag of the view.
 */
const chosen = choice('bellringer', {max: 2})
const bell = uses('bellringer', 1)

function ring(game: Game, self: Seat) {
  const hosts = chosen.all(game, self).map(target => visit(game, self, target))
  // The seats that visit returns count here, not the chosen ones. The Set keeps a seat returned
  // twice from being revealed twice.
  const survivors = new Set(hosts.filter(({isAlive}) => isAlive))
  // Leaving before the spend keeps the use for a later night when nobody was chosen or no host is
  // alive.
  if (!survivors.size) return
  bell.spend(game, self)
  game.report('all', 'bellringer', 'chat_bellringer_rang')
  for (const target of survivors) reveal(game, target, {mark: 'byAbility'})
}

export const bellringer: Role = {
  id: 'bellringer',
  commands: {'bellringer-select': onPlayer({when: 'night', fromDay: 2, needs: bell}, chosen.toggle)},
  view: (game, self) => ({
    'bellringer-state': {used: !bell.left(self), selection: game.isNight ? chosen.ids(game, self) : [], day: game.day},
  }),
  night: {results: ring},
}
