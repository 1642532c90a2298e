/** Prepares a ritual for a living player. If they die while the ritualist lives, they are back when the next day or night ends. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {seance} from './seance.ts'

/**
 * Turns one stored choice into a timed effect on the chosen player. The select command toggles the
 * choice while the single use is left. When a death matches it, onDeath spends the use and adds a
 * 'ritual' effect, and from then on that effect, not the choice, tells who is reviving. The night
 * talk and its hooks come from the shared seance.
 */
const RITUAL = 'ritual'
const ward = choice('ritualist', {persists: true})
const revivals = uses('ritualist', 1)
const talk = seance('ritualist', 'role_ritualist_chat_intro')

/**
 * Pending effects count too, because a ritual is set for the next phase and has not begun when the
 * death is handled.
 */
const isReviving = (game: Game, target: Seat) =>
  findEffects(game, {kind: RITUAL, target, includePending: true}).length > 0

export const ritualist: Role = {
  id: 'ritualist',
  ...talk.hooks,
  commands: {
    'ritualist-select': onPlayer({when: 'any', needs: revivals, stoppedBy: 'flood'}, ward.toggle),
    'game-ritualist-chat': talk.say,
  },
  view(game, self) {
    const target = ward.get(game, self)
    // A revived target is alive again but the use is spent, so the choice disappears from the
    // state.
    const isCurrent = target && (target.isAlive ? revivals.left(self) > 0 : isReviving(game, target))
    return {
      'ritualist-state': {
        revives: revivals.left(self),
        targetPlayerId: isCurrent ? target.id : undefined,
        messages: talk.history(game, self),
      },
    }
  },
  onDeath(game, self, {target}) {
    if (target !== ward.get(game, self) || !revivals.left(self)) return
    // The choice is dropped without spending the use, so another player can still be chosen.
    if (target.hasFled || isReviving(game, target)) return ward.clear(game, self)
    revivals.spend(game, self)
    addEffect(game, {kind: RITUAL, source: self, target, during: game.isNight ? 'day' : 'night', revives: 'ritualist'})
    game.report([self], 'ritualist', 'role_ritualist_begun', target)
  },
  global: {
    view: (game, viewer) => (viewer && isReviving(game, viewer) ? {'ritualist-reviving': {reviving: true}} : {}),
  },
}
