/** Each row of the board is a team. In grid wars the columns are the teams on every second day. */
import type {Game} from '../engine/game.ts'
import {TIE} from '../engine/outcome.ts'
import type {Rule} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {boardSide} from '../engine/settings.ts'

const ORDINALS = ['FIRST', 'SECOND', 'THIRD', 'FOURTH', 'FIFTH']
const byColumns = (game: Game) => !!game.settings.isGridWars && game.day % 2 === 0
function lineOf(game: Game, {gridIdx}: Seat) {
  const side = boardSide(game.settings)
  return byColumns(game) ? gridIdx % side : Math.floor(gridIdx / side)
}
/** Whether the lines are the teams and these two players are in the same one. */
export const areLineMates = (game: Game, self: Seat, other: Seat) =>
  !!game.settings.isRowWars && lineOf(game, self) === lineOf(game, other)

export const rowWars: Rule = {
  forbidsOwnWeapon: areLineMates,
  outcome(game) {
    const [line, ...others] = new Set(game.living.map(seat => lineOf(game, seat)))
    if (line === undefined) return TIE
    if (others.length) return undefined
    const winners = game.seats.filter(seat => !seat.hasFled && lineOf(game, seat) === line)
    return {
      status: `STATUS_GAME_OVER_WINNER_${ORDINALS[line]}_${byColumns(game) ? 'COLUMN' : 'ROW'}`,
      winners,
      xpReasons: Object.fromEntries(winners.map(({id}) => [id, 'GAME_RESULT_WIN_ROW'])),
    }
  },
}
