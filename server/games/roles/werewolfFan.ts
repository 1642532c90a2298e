/** Wins with the werewolves, but neither knows the other. Can once show itself to a player, hoping for a werewolf. */
import {onPlayer} from '../engine/abilities.ts'
import {traitOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {learnRole} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * The stored choice is also the record that the chance was used. The command sets it, then
 * branches on whether the target knows the pack: if not, the fan gets a report and nothing more
 * happens; if so, the whole pack learns who the fan is.
 */
const confidant = choice('werewolf-fan', {persists: true})

const mayReveal = (game: Game, self: Seat) => !confidant.get(game, self) && !traitOf(game, self, 'mutes')

export const werewolfFan: Role = {
  id: 'werewolf-fan',
  pack: 'outsider',
  commands: {
    'werewolf-fan-select': onPlayer({when: 'any', fromDay: 2, if: mayReveal}, (game, self, target) => {
      // Set before the pack check, so a wrong guess uses up the chance too.
      confidant.set(game, self, [target])
      game.report([self], 'werewolf-fan', 'role_werewolf_fan_shown_to', target)
      if (!game.knowsPack(target)) return
      for (const werewolf of game.pack) learnRole(werewolf, self)
      game.tell(game.pack, 'werewolf-fan-revealed', {})
      game.report(game.pack, 'werewolf-fan', 'role_werewolf_fan_found', self)
    }),
  },
  view: (game, self) => ({'werewolf-fan-state': {targetPlayerId: confidant.get(game, self)?.id}}),
}
