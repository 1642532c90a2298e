/** Talks with the dead at night, and revives one dead villager. */
import {onPlayer} from '../engine/abilities.ts'
import {revive} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {rowOf, type Seat} from '../engine/seat.ts'
import {roleSeenBy} from '../engine/view.ts'
import {areLineMates} from '../modes/rowWars.ts'
import {allegianceOf, swornTeam} from './followers.ts'
import {seance} from './seance.ts'

/**
 * The choice, the single revival and the seance are independent: the choice can be changed all
 * night, and the revival is spent only in the night's revive step.
 */
const spirit = choice('medium')
const revivals = uses('medium', 1)
const talk = seance('medium', 'role_medium_chat_intro')

/** Goes by what the medium has seen: a refusal must not give away a disguise or a hidden role. */
function mayRevive(game: Game, self: Seat, target: Seat) {
  if (target.isAlive || target.hasFled) return false
  // In this mode the line decides alone, and none of the checks below apply.
  if (game.settings.isRowWars && game.flags.season33RoleQOLEnabled) return areLineMates(game, self, target)
  // Where roles stay hidden, everyone passes, since a refusal would say something about the role.
  // A medium sworn to a team may also revive its members.
  if (game.settings.hideRoleOnDeath || swornTeam(game, self) === allegianceOf(game, target)) return true
  const role = roleSeenBy(game, self, target)
  // The role as seen counts first, so a disguise as a villager passes.
  return !!role && (rowOf(role).team === 'VILLAGER' || target.team === self.team)
}

export const medium: Role = {
  id: 'medium',
  ...talk.hooks,
  commands: {
    'medium-select': onPlayer({when: 'night', needs: revivals, target: mayRevive}, spirit.toggle),
    'game-medium-chat': talk.say,
  },
  view: (game, self) => ({
    'medium-state': {revives: revivals.left(self), messages: talk.history(game, self), ...spirit.view(game, self)},
  }),
  night: {
    revive(game, self) {
      // The call goes to the imported function, not to this method. If nobody comes back, the
      // revival is kept.
      if (!revive(game, spirit.get(game, self), 'medium')) return
      revivals.spend(game, self)
      game.tell([self], 'medium-revived', {})
    },
  },
}
