/** Deludes a player each night. During a discussion, kills all the deluded at once. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {addEffect, findEffects, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

const chosen = choice('illusionist')
const kind = 'deluded'

/**
 * Dead targets are filtered out on each call, so the condition, the kills and the view all count
 * the living alone.
 */
const deludedBy = (game: Game, source: Seat) => targetsOf(game, {kind, source}).filter(({isAlive}) => isAlive)
/**
 * Asked twice: when the player is chosen, and again when the delusion is given, because the visit
 * may lead to somebody else or to nobody.
 */
const canDelude = (game: Game, self: Seat, target: Seat) =>
  mayHarm(game, self, target) && !deludedBy(game, self).includes(target)

export const illusionist: Role = {
  id: 'illusionist',
  commands: {
    'illusionist-delude': onPlayer({when: 'night', target: canDelude}, chosen.toggle),
    'illusionist-kill': {
      when: 'discussion',
      if: (game, self) => deludedBy(game, self).length > 0,
      run(game, self) {
        // The loop runs over a list made beforehand, so effects that disappear as players die do
        // not make it skip anyone. What remains is then removed, and deluding starts again from
        // nothing.
        for (const target of deludedBy(game, self)) kill(game, target, 'ILLUSIONIST', {by: self})
        removeEffects(game, findEffects(game, {kind, source: self}))
      },
    },
  },
  // The current choice is shown at night only, while the deluded stay listed by day, when they can
  // be killed.
  view: (game, self) => ({
    'illusionist-state': {
      targetPlayerId: game.isNight ? chosen.get(game, self)?.id : undefined,
      deludedIds: deludedBy(game, self).map(({id}) => id),
    },
  }),
  night: {
    // The delusion lasts for the whole game unless it is removed, so the number of victims can
    // grow over several nights.
    give(game, self) {
      const target = visit(game, self, chosen.get(game, self))
      if (target && canDelude(game, self, target)) addEffect(game, {kind, source: self, target, during: 'game'})
    },
  },
  // Whoever is revived comes back with a clear head.
  onDeath: (game, self, {target}) => removeEffects(game, findEffects(game, {kind, source: self, target})),
}
