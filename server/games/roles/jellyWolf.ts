/** Once per game covers a player in jelly, which stops the next kill by a villager, by day or by night. */
import {onPlayer} from '../engine/abilities.ts'
import {sideOf} from '../engine/attacks.ts'
import {addEffect, findEffects, removeEffects, targetsOf} from '../engine/effects.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {visit} from '../engine/visits.ts'
import {reportSurvival} from './survival.ts'

/**
 * The night's choice is only a plan until the guard step turns it into a jelly effect on the
 * player reached. That effect then waits, for the whole game if need be, until preventsDeath uses
 * it up on a matching kill.
 */
const ward = choice('jelly-wolf')
const jelly = uses('jelly-wolf', 1)

export const jellyWolf: Role = {
  id: 'jelly-wolf',
  commands: {'jelly-wolf-protect': onPlayer({when: 'night', target: 'living', needs: jelly}, ward.toggle)},
  view: (game, self) => ({
    'jelly-wolf-state': {
      selection: ward.get(game, self)?.id,
      selectionDay: game.day,
      protectionCount: jelly.left(self),
      protectedPlayerId: targetsOf(game, {kind: 'jelly', source: self})[0]?.id,
    },
  }),
  night: {
    guard(game, self) {
      // The cover goes to whoever the visit reaches, which need not be the player chosen. If it
      // reaches nobody, the jelly is kept.
      const target = visit(game, self, ward.get(game, self))
      if (!target) return
      jelly.spend(game, self)
      addEffect(game, {kind: 'jelly', source: self, target, during: 'game'})
    },
  },
  global: {
    preventsDeath(game, death) {
      const {target, by} = death
      const [cover] = findEffects(game, {kind: 'jelly', target})
      // Deaths without a killer, by the player's own hand or by another side leave the jelly in
      // place.
      if (!cover || !by || by === target || sideOf(by) !== 'village') return false
      // Just one cover goes, so a second jelly on the same player still stops a later kill.
      removeEffects(game, [cover])
      reportSurvival(game, 'jelly-wolf', death)
      return true
    },
  },
}
