/** Chooses a dead villager during the discussion, and has their role from the vote on. With the buff, again on later days. */
import type {RoleId} from '~/game/protocol/kit'
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {convert} from '../engine/identity.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {rowOf, type Seat} from '../engine/seat.ts'
import {roleSeenBy} from '../engine/view.ts'
import {seance} from './seance.ts'

/**
 * The choice made in the discussion is held until the vote starts, when takeRole converts the
 * player. The select command, the view and the voting hook are global, because they must go on
 * working once the player has another role; canTakeRole decides whom they serve. The graves
 * already used are remembered, so each lends its role once.
 */
const lender = choice('conjuror')
const borrowedBy = memory('conjuror', (): {role?: RoleId; fromIds: string[]} => ({fromIds: []}))
const talk = seance('conjuror', 'role_conjuror_chat_intro')

/** Ends when somebody else changes the player's role. */
const canTakeRole = (game: Game, self: Seat) =>
  self.role === 'conjuror' || (!!game.flags.conjurorBuffActive && self.role === borrowedBy(self).role)

/** The role that the conjuror has seen on the grave, even if it was a disguise. */
function roleOnOffer(game: Game, self: Seat, target: Seat) {
  if (target.isAlive || borrowedBy(self).fromIds.includes(target.id)) return undefined
  const role = roleSeenBy(game, self, target)
  // The cursed human is left out by name, whatever its team. A grave that shows no role offers
  // nothing.
  return role && role !== 'cursed-human' && rowOf(role).team === 'VILLAGER' ? role : undefined
}

function takeRole(game: Game, self: Seat) {
  const target = lender.get(game, self)
  // The offer is checked again here, since the choice was made earlier and the grave may have
  // changed in between.
  const role = target && roleOnOffer(game, self, target)
  // Cleared after it is read but before the early return, so that a refused choice does not carry
  // over to the next vote.
  lender.clear(game, self)
  if (!role) return
  // canTakeRole compares this with the current role. After borrowing 'doctor', the buff allows
  // another choice while the player is still a doctor, but no longer after a change to 'werewolf'.
  borrowedBy(self).role = role
  borrowedBy(self).fromIds.push(target.id)
  // The team is passed along, so the player keeps their own team under the new role.
  convert(game, self, {role, team: self.team})
  game.report([self], role, 'role_conjuror_took_role', target)
}

export const conjuror: Role = {
  id: 'conjuror',
  ...talk.hooks,
  commands: {'game-conjuror-chat': talk.say},
  global: {
    commands: {
      'conjuror-select': onPlayer(
        {
          when: 'discussion',
          stoppedBy: 'flood',
          if: canTakeRole,
          target: (game, self, target) => !!roleOnOffer(game, self, target),
        },
        lender.toggle,
      ),
    },
    view(game, viewer) {
      if (!viewer || !canTakeRole(game, viewer)) return {}
      return {
        'game-conjuror-can-take-role': {canTakeRole: true},
        'conjuror-state': {
          targetPlayerId: lender.get(game, viewer)?.id,
          history: borrowedBy(viewer).fromIds,
          msgs: talk.history(game, viewer),
        },
      }
    },
    onVotingStart(game) {
      for (const self of game.living) if (canTakeRole(game, self)) takeRole(game, self)
    },
  },
}
