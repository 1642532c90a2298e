/** Swaps appearances with a chosen player when that player dies: the dead one is shown as the trickster. */
import type {RoleId} from '~/game/protocol/kit'
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, hasEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {reveal} from '../engine/identity.ts'
import {choice, memory, sharedMemory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {roleSeenBy} from '../engine/view.ts'
import {SORCERER_MARK} from './sorcerer.ts'

/**
 * The choice waits until its player dies; `onDeath` then stores the true role twice and adds an
 * effect for each side of the swap. `disguiseOf` belongs to the trickster and marks the trick as
 * used, while `swapped` is shared by the game and lets the pack see through the disguise. At the
 * start of each day and night, revived players are taken out of `swapped`.
 */
const chosen = choice('wolf-trickster', {persists: true})
const disguiseOf = memory('wolf-trickster', (): {role?: RoleId} => ({}))
/** The true roles of the dead who are shown as a trickster. */
const swapped = sharedMemory('wolf-trickster', (): Record<string, RoleId> => ({}))

/**
 * Tested when choosing and again at the death, since the trickster may have learned the role in
 * between.
 */
const isFairGame = (game: Game, self: Seat, target: Seat) =>
  !roleSeenBy(game, self, target) || hasEffect(game, target, SORCERER_MARK)

/** The trick ends for a player who comes back to life. */
function unmaskRevived(game: Game) {
  for (const seat of game.living.filter(({id}) => id in swapped(game))) {
    // Only the shared record goes. `disguiseOf` is kept, so the trick stays used.
    delete swapped(game)[seat.id]
    if (seat.isRevealed) reveal(game, seat)
  }
}

export const wolfTrickster: Role = {
  id: 'wolf-trickster',
  commands: {
    'wolf-trickster-select': onPlayer(
      {
        when: 'day',
        if: (_, self) => !disguiseOf(self).role,
        target: (game, self, target) => target.isAlive && isFairGame(game, self, target),
      },
      chosen.toggle,
    ),
  },
  onDeath(game, self, {target, cause}) {
    const isChosen = target === chosen.get(game, self) && isFairGame(game, self, target)
    // These cases return before the choice is cleared, so it stands.
    if (!isChosen || !self.isAlive || cause === 'SUICIDE') return
    chosen.clear(game, self)
    // If a witch dies, both records become 'witch'. From then on the trickster appears as a witch,
    // the dead witch is shown as 'wolf-trickster', and the command's `if` refuses a new choice.
    disguiseOf(self).role = swapped(game)[target.id] = target.role
    addEffect(game, {kind: 'trick', source: self, target: self, during: 'game', appearsAs: target.role})
    // Lasts just for this death, unlike the trickster's own disguise, which lasts for the game.
    addEffect(game, {kind: 'trick', source: self, target, during: 'now', diesAs: {role: 'wolf-trickster'}})
    game.tell([self], 'wolf-trickster-target-died', {roleId: target.role})
    game.report([self], 'wolf-trickster', 'chat_wolf_trickster_swapped', {
      ...game.named(target),
      'player-role': target.role,
    })
  },
  view(game, self) {
    const {role} = disguiseOf(self)
    return {'wolf-trickster-state': {targetPlayerId: chosen.get(game, self)?.id, trickUsed: !!role, targetRole: role}}
  },
  global: {
    onDayStart: unmaskRevived,
    onNightStart: unmaskRevived,
    view: (game, viewer) =>
      viewer && game.knowsPack(viewer) ? {'wolf-trickster-disguised': {disguisedPlayers: swapped(game)}} : {},
  },
}
