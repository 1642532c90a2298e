/** Makes two players lovers in the first night; chance completes the choice. */
import {onPlayer} from '../engine/abilities.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {lovers, makeCouple} from './lovers.ts'

const couple = choice('cupid', {max: 2, persists: true})

export const cupid: Role = {
  id: 'cupid',
  commands: {'cupid-select': onPlayer({when: 'night', if: game => game.day === 1}, couple.toggle)},
  view: (game, self) => ({'cupid-state': {targetPlayerIds: couple.ids(game, self)}}),
  night: {
    convert(game, self) {
      if (game.day > 1) return
      const selected = couple.all(game, self).filter(seat => seat.isAlive)
      const others = game.random.shuffle(game.living.filter(seat => seat !== self && !selected.includes(seat)))
      const pair = [...selected, ...others].slice(0, 2)
      if (pair.length < 2) return
      couple.set(game, self, pair)
      makeCouple(game, pair, self)
    },
  },
  global: lovers,
}
