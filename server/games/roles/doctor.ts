/** Keeps somebody else alive each night. */
import {choiceState, choose, chosen, onOther, type Role} from '../engine/role.ts'

export const doctor: Role = {
  id: 'doctor',
  commands: {'doctor-protect': onOther('night', choose)},
  tells: (game, self) => ({'doctor-state': choiceState(game, self)}),
  guard: (game, self) => game.protect(chosen(game, self)),
}
