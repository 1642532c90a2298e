/** Makes two players lovers in the first night; chance completes the choice. Nobody has two lovers. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {coupleOf, makeCouple} from './lovers.ts'

/**
 * mayChoose guards both the command and the night step, so after the first day neither does
 * anything, and both are off when the settings couple everybody.
 */
const couple = choice('cupid', {max: 2, persists: true})
const mayChoose = (game: Game) => game.day === 1 && !game.settings.allCoupled

export const cupid: Role = {
  id: 'cupid',
  commands: {
    'cupid-select': onPlayer({when: 'night', if: mayChoose}, (game, self, target) => {
      // The dead are removed before the toggle, so that they do not fill one of the two places.
      couple.set(
        game,
        self,
        couple.all(game, self).filter(seat => seat.isAlive),
      )
      couple.toggle(game, self, target)
    }),
  },
  view: (game, self) => ({'cupid-state': {targetPlayerIds: couple.ids(game, self)}}),
  night: {
    convert(game, self) {
      if (!mayChoose(game)) return
      const selected = couple.all(game, self)
      const others = game.random.shuffle(
        game.living.filter(seat => mayHarm(game, self, seat) && !selected.includes(seat)),
      )
      // The picks stand before the shuffled others. If A and B were picked and A is dead, B is
      // joined by the first free player of the shuffle.
      const pair = [...selected, ...others].filter(seat => seat.isAlive && !coupleOf(game, seat)).slice(0, 2)
      if (pair.length < 2) return
      // The real pair replaces the picks, so the view shows the lovers as they were made.
      couple.set(game, self, pair)
      makeCouple(game, pair, self)
    },
  },
}
