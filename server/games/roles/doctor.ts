/** Protects one other player each night. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * The choice is handed to protect only in the guard step, so it can be changed or taken back
 * during the night until then.
 */
const patient = choice('doctor')

export const doctor: Role = {
  id: 'doctor',
  commands: {'doctor-protect': onPlayer({when: 'night'}, patient.toggle)},
  view: (game, self) => ({'doctor-state': patient.view(game, self)}),
  night: {guard: (game, self) => protect(game, self, patient.get(game, self))},
}
