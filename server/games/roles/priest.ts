/** Holy water kills a werewolf, or the priest who was wrong. */
import {memory, onOther, type Role} from '../engine/role.ts'

const memoryOf = memory('priest', () => ({holyWaters: 1}))

export const priest: Role = {
  id: 'priest',
  commands: {
    'priest-throw-holy-water': onOther('later', (game, self, target) => {
      const own = memoryOf(self)
      if (!own.holyWaters) return false
      own.holyWaters--
      if (target.isWerewolf) game.kill(target, 'PRIEST_KILL', self)
      else game.kill(self, 'PRIEST_SUICIDE')
    }),
  },
  tells: (_, self) => ({'priest-state': {...memoryOf(self)}}),
}
