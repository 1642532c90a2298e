/*
 * Checks the four rotations of bombPattern around an inner seat, a corner seat and two edge seats,
 * where positions off the board have to be left out and not wrapped.
 */
import {expect, test} from 'vitest'
import {bombPattern} from '~/game/roles/bomber/pattern'

test.each([
  [
    3,
    4,
    [
      [4, 7, 1],
      [4, 6, 2],
      [4, 5, 3],
      [4, 8, 0],
    ],
  ],
  [3, 0, [[0, 3], [0], [0, 1], [0, 4]]],
  [
    4,
    7,
    [
      [7, 11, 3],
      [7, 10],
      [7, 6],
      [7, 2],
    ],
  ],
  [
    5,
    21,
    [
      [21, 16],
      [21, 17],
      [21, 22, 20],
      [21, 15],
    ],
  ],
])('with %i rows the line around seat %i turns, and never wraps', (rows, centre, lines) => {
  expect([0, 1, 2, 3].map(rotation => bombPattern(centre, rotation, rows))).toEqual(lines)
})
