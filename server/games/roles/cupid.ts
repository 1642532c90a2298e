/** On the first night two players fall in love, chosen or by chance. */
import {memory, onOther, type Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const memoryOf = memory('cupid', () => ({targets: [] as Seat[]}))

export const cupid: Role = {
  id: 'cupid',
  commands: {
    'cupid-select': onOther('night', (game, self, target) => {
      const own = memoryOf(self)
      const others = own.targets.filter(seat => seat !== target)
      if (game.day > 1) return false
      own.targets = others.length < own.targets.length ? others : [...others.slice(-1), target]
    }),
  },
  tells: (_, self) => ({'cupid-state': {targetPlayerIds: memoryOf(self).targets.map(({id}) => id)}}),
  strike(game, self) {
    if (game.day > 1) return
    const own = memoryOf(self)
    const others = game.random.shuffle(game.living.filter(seat => seat !== self && !own.targets.includes(seat)))
    const lovers = [...own.targets.filter(seat => seat.isAlive), ...others].slice(0, 2)
    if (lovers.length < 2) return
    own.targets = lovers
    for (const lover of lovers) lover.isInLove = true
    game.tell([...lovers, self], 'game-lovers', {playerIds: lovers.map(({id}) => id)})
  },
  mourns(game, self, victim) {
    if (victim.isInLove) for (const lover of memoryOf(self).targets) game.kill(lover, 'LOVER')
  },
}
