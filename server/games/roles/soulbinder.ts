/** Binds up to two players, and chats with each in private. Death ends neither the chat nor the binding. */
import {onPlayer} from '../engine/abilities.ts'
import {isBlocked} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import {postPrivately} from '../engine/privateChat.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Keeps each soulbinder's bound players in one stored choice and derives the rest from it. The
 * bind command adds a target and tells that player. The link is held on the soulbinder's side
 * only, so a bound player's binders are found by searching the seats. A bound player can have any
 * other role, which is why the message command and the second view sit under global.
 */
const MAX_BOUND = 2
const bound = choice('soulbinder', {max: MAX_BOUND, persists: true})

const bindersOf = (game: Game, seat: Seat) =>
  game.seats.filter(other => other.role === 'soulbinder' && bound.ids(game, other).includes(seat.id))
/**
 * A block counts only while the soulbinder lives. The command sets ignoresBlock and leaves that
 * test to this function.
 */
const mayBind = (game: Game, self: Seat) =>
  bound.ids(game, self).length < MAX_BOUND && !(self.isAlive && isBlocked(game, self))
const isUnbound = (game: Game, self: Seat, target: Seat) => target !== self && !bound.all(game, self).includes(target)

export const soulbinder: Role = {
  id: 'soulbinder',
  commands: {
    'soulbinder-bind': onPlayer(
      {when: 'any', actor: 'any', ignoresBlock: true, if: mayBind, target: isUnbound},
      (game, self, target) => {
        // isUnbound has ruled out players already bound, so the toggle can only add here.
        bound.toggle(game, self, target)
        game.report([target], 'soulbinder', 'role_soul_binder_bound_you', self)
      },
    ),
  },
  view: (game, self) => ({'soulbinder-state': {targetPlayerIds: bound.ids(game, self)}}),
  global: {
    commands: {
      'soulbinder-private-msg': {
        when: 'any',
        actor: 'any',
        ignoresBlock: true,
        isChat: true,
        run(game, self, message) {
          const partners = [...bound.all(game, self), ...bindersOf(game, self)]
          // Two players bound by the same soulbinder aren't partners of each other, so a message
          // between them yields false and isn't posted.
          return (
            partners.some(({id}) => id === message.targetPlayerId) &&
            postPrivately(game, self, message, {withTheDead: true})
          )
        },
      },
    },
    view(game, viewer) {
      const soulBinderIds = viewer ? bindersOf(game, viewer).map(({id}) => id) : []
      return soulBinderIds.length ? {'soulbinder-bound': {soulBinderIds}} : {}
    },
  },
}
