/** Twice a game, poisons a player, who dies when the next night ends unless somebody protects them in it. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, removeEffects, targetsOf, type Effect} from '../engine/effects.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {isProtected, reachUnprotected} from './reach.ts'
import {isFoe} from './revenge.ts'

/**
 * The convert step pays a candy and lays a poison that spans the next day and night and carries
 * its own cause of death. The global hooks look at the poisons of all sources: they warn the
 * poisoned at daybreak, and in the attack step lift the poison from those who are protected.
 */
const POISONED = 'candyPoisoned'
const victim = choice('candy-wolf')
const candies = uses('candy-wolf', 2)

/**
 * Two steps of an effect's time make one day, so 4 and 5 both give day 2. Without a poison the
 * result is undefined.
 */
const dayOf = (poison: Effect | undefined) => poison && Math.floor(poison.from / 2)

export const candyWolf: Role = {
  id: 'candy-wolf',
  commands: {'candy-wolf-poison': onPlayer({when: 'night', fromDay: 2, needs: candies, target: isFoe}, victim.toggle)},
  view(game, self) {
    const poison = findEffects(game, {kind: POISONED, source: self}).at(-1)
    return {
      'candy-wolf-state': {
        selectedPlayerId: game.isNight ? victim.get(game, self)?.id : undefined,
        poisonedPlayerId: poison?.targetId,
        abilityUses: candies.left(self),
        day: dayOf(poison),
      },
    }
  },
  night: {
    convert(game, self) {
      if (!victim.get(game, self)) return
      // The candy is paid before the victim is known to be reachable, so a protected victim still
      // costs one. A night without a choice costs nothing.
      candies.spend(game, self)
      const target = reachUnprotected(game, self, victim.get(game, self))
      if (target && mayHarm(game, self, target))
        addEffect(game, {kind: POISONED, source: self, target, during: ['day', 'nextNight'], kills: 'CANDY_WOLF'})
    },
  },
  global: {
    onDayStart(game) {
      for (const seat of targetsOf(game, {kind: POISONED}))
        game.report([seat], 'candy-wolf', 'role_candy_wolf_self_poisoned_hint_msg')
    },
    night: {
      attack(game) {
        const cured = findEffects(game, {kind: POISONED}).filter(({targetId}) =>
          isProtected(game, game.seatOf(targetId)!, 'werewolves'),
        )
        removeEffects(game, cured)
      },
    },
    view(game, viewer) {
      // The latest poison counts. A missing viewer or poison ends in an empty view.
      const day = viewer && dayOf(findEffects(game, {kind: POISONED, target: viewer}).at(-1))
      return day ? {'candy-wolf-self-poisoned': {day}} : {}
    },
  },
}
