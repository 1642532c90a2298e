/** Examines a victim each night, and learns two suspects. */
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {noteFinding} from './findings.ts'
import {inquest, suspectsAround} from './investigations.ts'

/**
 * The inquest handles the choice of body and hands over the killer, and the callback turns that
 * into suspects. They are stored as a choice so that the view can show them again.
 */
const suspects = choice('mortician/suspects', {max: 2})

const autopsy = inquest('mortician', (game, self, body, killer) => {
  // One killer and one decoy make the two suspects. They come in seat order, so their position
  // does not point to the killer.
  suspects.set(game, self, suspectsAround(game, self, [killer], 1))
  const result = {targetPlayerId: body.id, suspectIds: suspects.ids(game, self)}
  noteFinding(game, self, result)
  game.tell([self], 'mortician-result', result)
  game.report([self], 'mortician', 'role_mortician_autopsy_results', ...suspects.all(game, self), body)
})

export const mortician: Role = {
  id: 'mortician',
  commands: {'mortician-examine': autopsy.examine},
  view: (game, self) => ({'mortician-state': {...autopsy.view(game, self), suspectIds: suspects.ids(game, self)}}),
}
