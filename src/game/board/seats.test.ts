/*
 * Builds a lobby state by running actions through the root reducer, without rendering, and puts
 * the same five queries to three neighbouring seats.
 */
import {expect, test} from 'vitest'
import {rootReducer} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {seats} from '~/game/board/seats'
import {playersSet} from '~/game/state/players'
import {rosePickSet} from '~/game/state/roses'
import {gameStatusSet} from '~/game/state/status'

test('an empty seat, the own seat and another one', () => {
  const players = [0, 1].map(gridIdx => new Player({id: `p${gridIdx}`, gridIdx, isAlive: true}))
  const state = [
    ownPlayerSet({player: players[0]}),
    playersSet({players}),
    gameStatusSet({status: 'lobby'}),
    rosePickSet({id: 'one', amount: 1}),
  ].reduce(rootReducer, {})
  // Seat 2 has no player, and in a lobby that alone makes it selectable. Seat 1 is the only one
  // offered for the rose, since that needs an occupant other than oneself.
  expect(
    seats
      .slice(0, 3)
      .map(seat => [
        seat.playerId(state),
        seat.isSelf(state),
        seat.isPlayerAlive(state),
        seat.showSelectPlayerForRose(state),
        seat.isPlayerSelectable(state),
      ]),
  ).toEqual([
    ['p0', true, true, false, false],
    ['p1', false, true, true, false],
    [undefined, false, false, false, true],
  ])
})
