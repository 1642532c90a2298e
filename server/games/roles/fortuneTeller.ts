/** Gives away two cards. A holder shows their role with it; one who is not of the village may show the card's own role instead. */
import type {RoleId} from '~/game/protocol/kit'
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {memory, sharedMemory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {rowOf, type Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

const cards = uses('fortune-teller', 2)
/**
 * Lists the players chosen, not those reached: the id is stored before the visit, and cardTargets
 * shows it even if the card ends up with somebody else.
 */
const givenBy = memory('fortune-teller', (): {playerIds: string[]} => ({playerIds: []}))
/** For any player: the card that they were given last. */
const handOf = memory('fortune-teller-card', (): {card?: {isUsed: boolean; coverRole?: RoleId}} => ({}))
/**
 * Shared by the whole game and keyed by player id, so a player's later card replaces the role
 * shown by an earlier one.
 */
const played = sharedMemory('fortune-teller', (): Record<string, RoleId> => ({}))

/** A village role of this game, so that the lie is possible but can be caught. */
function drawCoverRole(game: Game, holder: Seat) {
  // A villager gets no cover role and can therefore only show the real one.
  if (rowOf(holder.role).team === 'VILLAGER') return undefined
  // Goes by the roles dealt at the start, so later conversions do not change the pool. Roles are
  // not made unique: one dealt to two players is in the list twice.
  const villageRoles = game.seats.map(seat => seat.originalRole).filter(role => rowOf(role).team === 'VILLAGER')
  return game.random.pick(villageRoles)
}

export const fortuneTeller: Role = {
  id: 'fortune-teller',
  commands: {
    'fortune-teller-give-card': onPlayer({when: 'night', fromDay: 2, spends: cards}, (game, self, target) => {
      if (givenBy(self).playerIds.includes(target.id)) return false
      givenBy(self).playerIds.push(target.id)
      const holder = visit(game, self, target)
      const coverRole = drawCoverRole(game, holder)
      // A new card replaces the old one, used or not, so a holder who has played one can play
      // again.
      handOf(holder).card = {isUsed: false, ...(coverRole && {coverRole})}
      game.tell([holder], 'fortune-teller-card-received', {randomRole: coverRole})
    }),
  },
  view: (_game, self) => ({
    'fortune-teller-state': {cardsRemaining: cards.left(self), cardTargets: givenBy(self).playerIds},
  }),
  global: {
    commands: {
      'fortune-teller-use-card': {
        when: 'any',
        // Without a card the comparison is undefined === false, so the command is refused just as
        // it is after use.
        if: (_game, self) => handOf(self).card?.isUsed === false,
        run(game, self, {role}) {
          const card = handOf(self).card!
          // The cover role comes first and is shown when the request names no role. A fool with a
          // doctor card may name fool or doctor; any other role finds no option and is refused
          // with the card unspent. The real role is read at this moment, so it follows a
          // conversion.
          const options = card.coverRole ? [card.coverRole, self.role] : [self.role]
          const shown = role === undefined ? options[0] : options.find(option => option === role)
          if (!shown) return false
          card.isUsed = true
          played(game)[self.id] = shown
          game.tell([self], 'fortune-teller-card-used', {})
          game.report('all', shown, 'fortune_teller_card_used_chat_message', self)
        },
      },
    },
    // The own card needs a viewer, but the roles already shown go out without one as well.
    view(game, viewer) {
      const card = viewer && handOf(viewer).card
      const revealedPlayerRoles = played(game)
      return {
        ...(card && {'fortune-teller-own-card': {card: true, cardUsed: card.isUsed, randomRole: card.coverRole}}),
        ...(Object.keys(revealedPlayerRoles).length > 0 && {'game-fortune-teller-cards-used': {revealedPlayerRoles}}),
      }
    },
  },
}
