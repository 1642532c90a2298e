/*
 * Builds 1300 queries that all read `votes`, then changes `chat` a hundred times and asks every
 * query after each change. None of them should compute again, because their input stays the same.
 */
import {rootReducer, select, slice, type Query, type RootState} from '~/base/store'
import type {Measure} from '../run.ts'

const CELLS = 25 * 52

/** What an event costs that concerns one value among many: queries that read something else must not compute. */
export const store: Measure = () => {
  const game = slice('bench-game')
  const chat = game.key('chat', 0)
  const votes = game.key('votes', 0)
  const chatSet = game.sets('BENCH_SAID', {chat})
  let computed = 0
  const queries: Query<number>[] = Array.from({length: CELLS}, (_, at) =>
    select([votes], all => {
      computed++
      return all + at
    }),
  )
  let state: RootState = {}
  const look = () => queries.forEach(query => query(state))
  // The first look computes every query once and fills its memory. That is no recomputation, so
  // the counter goes back to 0 afterwards.
  look()
  computed = 0
  const began = performance.now()
  for (let line = 1; line <= 100; line++) {
    state = rootReducer(state, chatSet({chat: line}))
    look()
  }
  return [
    {what: `queries that compute again for a chat line (of ${CELLS})`, value: computed, unit: 'queries', limit: 0},
    {
      what: 'a chat line with that many queries looking',
      value: (performance.now() - began) / 100,
      unit: 'ms',
      limit: 2,
    },
  ]
}
