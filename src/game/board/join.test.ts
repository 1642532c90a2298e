/*
 * Checks joinSeats on two sides: the record it builds from the roles' makers, and the answers of
 * the ready SEATS for a small lobby. The first test needs no players, as it asks an empty state;
 * the second builds its state by running actions through rootReducer.
 */
import {expect, test} from 'vitest'
import {rootReducer, type Query} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {joinSeats, SEATS} from '~/game/board/join'
import {playersSet} from '~/game/state/players'
import {rosePickSet} from '~/game/state/roses'
import type {Seat} from '~/game/state/seat'
import {gameStatusSet} from '~/game/state/status'

const yes: Query<boolean> = () => true
const witch = {makeGridCellSelectors: (cell: Seat) => ({witchCanKill: cell.isPlayerAlive})}

test("each role's questions stand beside the others with their types; two with one name are refused", () => {
  const all = joinSeats({witch, baker: {makeGridCellSelectors: () => ({playerHasBread: yes})}, villager: {}})
  const [first] = all
  // Mostly a check of types: with nobody on the first seat witchCanKill is false, so && stops
  // before playerHasBread is called.
  const answer: boolean = first!.witchCanKill({}) && first!.playerHasBread({})
  expect([answer, all.length]).toEqual([false, 25])
  // @ts-expect-error nobody has made this one
  expect(first!.witchCanKil).toBeUndefined()
  expect(() => joinSeats({witch, wizard: witch})).toThrow('witchCanKill')
  // Here the name clashes with a query that the seat already has, not with another role's.
  expect(() => joinSeats({thief: {makeGridCellSelectors: () => ({isSelf: yes})}})).toThrow('isSelf')
})

test('an empty seat, the own seat and another one', () => {
  const players = [0, 1].map(gridIdx => new Player({id: `p${gridIdx}`, gridIdx, isAlive: true}))
  // p0 becomes the own player, p1 sits beside them, and index 2 stays empty.
  const state = [
    ownPlayerSet({player: players[0]}),
    playersSet({players}),
    gameStatusSet({status: 'lobby'}),
    rosePickSet({id: 'one', amount: 1}),
  ].reduce(rootReducer, {})
  expect(
    [0, 1, 2]
      .map(i => SEATS[i]!)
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
