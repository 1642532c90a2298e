/** Keeps a lock on one door. It stops one attack at night, also after the locksmith's death. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, removeEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * A lock is an effect with the locksmith as source and the door's owner as target, and no other
 * record is kept. Whether one exists decides which of the two commands is open, so moving a lock
 * means destroying it first and then placing it anew. It ends when it breaks, when it is destroyed
 * or when its holder dies.
 */
const locksOf = (game: Game, self: Seat) => findEffects(game, {kind: 'lock', source: self})
/** The holder finds the lock in the morning, so that moving it around tells nobody anything. */
const foundLocks = (game: Game) => findEffects(game, {kind: 'lock'}).filter(({from}) => from < game.time)

export const locksmith: Role = {
  id: 'locksmith',
  commands: {
    'locksmith-lock': onPlayer(
      {when: 'night', if: (game, self) => !locksOf(game, self).length},
      (game, self, target) => {
        // Lasting for the game rather than the night is what lets the lock outlive the locksmith.
        addEffect(game, {kind: 'lock', source: self, target, during: 'game', guard: 'item'})
      },
    ),
    'locksmith-destroy-lock': {
      when: 'night',
      if: (game, self) => locksOf(game, self).length > 0,
      run: (game, self) => removeEffects(game, locksOf(game, self)),
    },
  },
  view: (game, self) => ({'locksmith-state': {active: locksOf(game, self).map(lock => lock.targetId!)}}),
  onGuard(game, self, {target}, lock) {
    // By day the lock neither helps nor breaks.
    if (!game.isNight) return false
    removeEffects(game, [lock])
    game.report([self, target], 'locksmith', 'role_locksmith_lock_broken', target)
  },
  global: {
    view: (game, viewer) =>
      foundLocks(game).some(lock => lock.targetId === viewer?.id) ? {'locksmith-state': {hasLock: true}} : {},
    onDayStart(game) {
      // A lock placed at time 6 is announced when the day starts at time 7. At any later start it
      // is no longer new, so it is announced once.
      const newLocks = foundLocks(game).filter(({from}) => from === game.time - 1)
      // Filtering the living, not the locks, tells a player with two new locks only once.
      const holders = game.living.filter(({id}) => newLocks.some(lock => lock.targetId === id))
      if (!holders.length) return
      game.tell(holders, 'locksmith-lock-received', {})
      game.report(holders, 'locksmith', 'role_locksmith_lock_received')
    },
    // Removing the lock of a dead holder also frees the locksmith to place another.
    onDeath: (game, {target}) => removeEffects(game, findEffects(game, {kind: 'lock', target})),
  },
}
