/** Two bullets, one a day, and everybody knows who has fired. */
import {memory, onOther, type Role} from '../engine/role.ts'

const memoryOf = memory('gunner', () => ({shotsRemaining: 2, lastBulletUsedOnDay: 0}))

export const gunner: Role = {
  id: 'gunner',
  commands: {
    'gunner-shoot': onOther('later', (game, self, target) => {
      const own = memoryOf(self)
      if (!own.shotsRemaining || own.lastBulletUsedOnDay === game.day) return false
      own.shotsRemaining--
      own.lastBulletUsedOnDay = game.day
      game.reveal(self)
      game.kill(target, 'GUNNER', self)
    }),
  },
  tells: (_, self) => ({'gunner-state': {...memoryOf(self)}}),
}
