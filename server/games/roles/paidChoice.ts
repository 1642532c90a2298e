import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Seat} from '../engine/seat.ts'

/** A choice in which each selected player costs a use. Moving a selection is free, and taking it back refunds the use. */
export function paidChoice(name: string, count: number, {max = 1} = {}) {
  const selection = choice(name, {max})
  const stock = uses(name, count)
  return {
    ...selection,
    left: stock.left,
    toggle(game: Game, self: Seat, target: Seat) {
      const before = selection.ids(game, self)
      const costsUse = !before.includes(target.id) && before.length < max
      if (costsUse && !stock.isAvailable(game, self)) return false
      selection.toggle(game, self, target)
      stock.add(self, before.length - selection.ids(game, self).length)
    },
  }
}
