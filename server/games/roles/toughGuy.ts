/** Fights off one attack, on the ward or on himself, sees the attacker, and dies of it when the day ends. */
import {onPlayer} from '../engine/abilities.ts'
import {protect, type Attack} from '../engine/attacks.ts'
import {addEffect, findEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {appearanceOf, learnRole} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Guards the ward at night and can also survive an attack on the tough guy himself. Both ways lead
 * to fightOff, whose wound effect brings the later death and also marks that the one attack has
 * been used up.
 */
const ward = choice('tough-guy')

function fightOff(game: Game, self: Seat, {by}: Attack) {
  // The wound belongs to the day, so at night it may still be pending. Without includePending a
  // second attack in the same night would be fought off too.
  const isWounded = findEffects(game, {kind: 'toughGuyWound', target: self, includePending: true}).length > 0
  if (isWounded || !self.isAlive) return false
  addEffect(game, {kind: 'toughGuyWound', source: by, target: self, during: 'day', kills: 'WOUNDS'})
  if (by) {
    learnRole(self, by, appearanceOf(game, by).role)
    game.report([self], 'tough-guy', 'role_tough_guy_wounded_by', by)
  } else game.report([self], 'tough-guy', 'role_tough_guy_wounded')
  return true
}

export const toughGuy: Role = {
  id: 'tough-guy',
  commands: {'tough-guy-protect': onPlayer({when: 'night'}, ward.toggle)},
  view: (game, self) => ({'tough-guy-state': ward.view(game, self)}),
  night: {guard: (game, self) => protect(game, self, ward.get(game, self), {guard: 'escort'})},
  onGuard: fightOff,
  // fightOff comes last because it adds the wound. An attack that pierces must fail the test
  // before that happens.
  survives: (game, self, attack) => game.isNight && !attack.pierces && fightOff(game, self, attack),
}
