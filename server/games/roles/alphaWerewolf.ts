/** Votes twice for the pack's victim, and growls to the werewolves by day: once a day, or freely by the newer rules. */
import type {Game} from '../engine/game.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {allegianceOf, sendToFollowers} from './followers.ts'

const growls = uses('alpha-werewolf', Number.MAX_SAFE_INTEGER, {oncePerDay: true})
/** The werewolf fan, who does not know the pack, understands it only once they have found each other. */
const understands = (game: Game, seat: Seat) =>
  game.roleOf(seat).pack === 'outsider'
    ? game.pack.some(({knownRoles}) => knownRoles[seat.id] === seat.role)
    : seat.isWerewolf || allegianceOf(game, seat) === 'WEREWOLF'
const canGrowl = (game: Game, self: Seat) => !!game.flags.alphaBuffActive || growls.isAvailable(game, self)

export const alphaWerewolf: Role = {
  id: 'alpha-werewolf',
  voteWeight: (_game, _self, voting) => (voting === 'werewolves' ? 2 : 1),
  commands: {
    'alpha-werewolf-growl': {
      when: 'day',
      if: canGrowl,
      run(game, self, {msg}) {
        const readers = game.living.filter(seat => understands(game, seat))
        if (!sendToFollowers(game, self, readers, 'alpha-werewolf-growl', msg)) return false
        growls.spend(game, self)
      },
    },
  },
  view: (game, self) => ({'alpha-werewolf-state': {canGrowl: canGrowl(game, self)}}),
}
