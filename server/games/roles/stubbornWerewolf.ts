/** Survives the first kill by another player, wounded. That is no help against the village's vote. */
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {reportSurvival} from './survival.ts'

const hide = uses('stubborn-werewolf', 1)

export const stubbornWerewolf: Role = {
  id: 'stubborn-werewolf',
  // The app draws the wound over the board, so it is reported for its own day only.
  view: (game, self) => ({
    'game-stubborn-werewolf-wounded': {active: self.isAlive && !hide.left(self) && hide.lastDay(self) === game.day},
  }),
  preventsDeath(game, self, death) {
    if (death.target !== self || !death.by || death.by === self || !hide.isAvailable(game, self)) return false
    hide.spend(game, self)
    reportSurvival(game, 'stubborn-werewolf', death)
    return true
  },
}
