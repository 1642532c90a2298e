/** Once a game, by day, reveal another player's role: to everybody, or only to themselves where reveals are private. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {learnRole, reveal} from '../engine/identity.ts'
import {memory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {isOpponent} from './nightmareWerewolf.ts'

/**
 * One factory builds two roles, which differ in their id, in whom they may target and in whether
 * `flood` stops them. The conditions leave out `when`, because the factory sets it for both. The
 * game's flag picks one of two paths for a reveal: public, or stored in `foundOut` for the view to
 * show to this player alone.
 */
type Conditions = Omit<Parameters<typeof onPlayer>[0], 'when'>

const foundOut = memory('pacifist', (): {playerId?: string} => ({}))

function revealRole(game: Game, self: Seat, target: Seat) {
  // Returns before `foundOut` is written, so the view adds `game-revealed-players` only after a
  // private reveal. One id is enough there, as each role has a single use.
  if (!game.flags.privateRoleRevealsEnabled) return reveal(game, target, {mark: 'byAbility'})
  learnRole(self, target)
  foundOut(self).playerId = target.id
}

function pacifistRole(id: 'pacifist' | 'wolf-pacifist', conditions: Conditions): Role {
  const reveals = uses(id, 1)
  return {
    id,
    commands: {[`${id}-reveal`]: onPlayer({...conditions, when: 'afterFirstDiscussion', spends: reveals}, revealRole)},
    view(_, self) {
      const {playerId} = foundOut(self)
      return {
        [`${id}-state`]: {revealed: !reveals.left(self)},
        ...(playerId && {'game-revealed-players': {byAbility: [playerId]}}),
      }
    },
  }
}

export const pacifist = pacifistRole('pacifist', {stoppedBy: 'flood', target: mayHarm})
export const wolfPacifist = pacifistRole('wolf-pacifist', {target: isOpponent})
