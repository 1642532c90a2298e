/*
 * Checks which changes of the store make useQuery run its query again, and that views show the new
 * result. One slice notifies by key and the other does not, so the same view can be watched under
 * both kinds of change. Each test builds its own store through setUp, so no values carry over.
 */
import {act, renderHook} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Provider, useQuery} from '~/base/react'
import {accountLeft, select, slice, type Action, type Query} from '~/base/store'

const board = slice('test-board', {notifiesByKey: true})
const KEY_IS_OPEN = board.key('open', false)
const KEY_VOTES = board.key('votes', 0)
const KEY_SECONDS = board.key('seconds', 0)
const setOpen = board.sets('TEST_OPEN', {isOpen: KEY_IS_OPEN})
const setVotes = board.sets('TEST_VOTES', {votes: KEY_VOTES})
const setSeconds = board.sets('TEST_SECONDS', {seconds: KEY_SECONDS})
const shop = slice('test-shop')
const setGold = shop.sets('TEST_GOLD', {gold: shop.key('gold', 0)})

function setUp() {
  const store = createStore()
  const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>
  return {
    wrapper,
    // The braces of act hold until React has rendered, so results can be read right after; void
    // keeps the action's return value from act, which would treat a promise as asynchronous work.
    dispatch: (action: Action) => act(() => void store.dispatch(action)),
    watch: (initialProps: Query<unknown>) => renderHook(query => useQuery(query), {wrapper, initialProps}),
  }
}

test('a query runs for its own keys and for changes of ordinary slices, until its view is gone', () => {
  const {dispatch, watch} = setUp()
  const query = vi.fn<Query<number>>(state => KEY_VOTES(state))
  const {unmount} = watch(query)
  const runsFor = (action: Action) => {
    // Drops the runs of the first render and of earlier actions, so that only this action is
    // counted.
    query.mockClear()
    dispatch(action)
    return query.mock.calls.length
  }
  // The query never reads seconds, so 0 runs; it reads votes, so 1; gold is in a slice without
  // notice by key, so 1 although the query does not read it.
  expect([setSeconds({seconds: 1}), setVotes({votes: 1}), setGold({gold: 1})].map(runsFor)).toEqual([0, 1, 1])
  unmount()
  expect([setVotes({votes: 2}), setGold({gold: 2})].map(runsFor)).toEqual([0, 0])
})

test('a view follows keys behind a cached select, also one that is first read without a change of the result', () => {
  const {dispatch, watch} = setUp()
  const votes = select([KEY_VOTES], count => count)
  // While closed it does not read votes at all, so that key joins the ones to follow only later.
  const shownVotes = select([state => state], state => (KEY_IS_OPEN(state) ? votes(state) : 0))
  const views = [watch(shownVotes), watch(shownVotes)]
  // The result stays 0 here, but from now on votes is read. Both views share one cached select,
  // and each must pick up the new key even if the other has caused the calculation.
  dispatch(setOpen({isOpen: true}))
  dispatch(setVotes({votes: 3}))
  expect(views.map(({result}) => result.current)).toEqual([3, 3])
  dispatch(accountLeft())
  expect(views.map(({result}) => result.current)).toEqual([0, 0])
})

test('a view that gets another query follows the keys of that one', () => {
  const {dispatch, watch} = setUp()
  const {result, rerender} = watch(KEY_VOTES)
  rerender(KEY_SECONDS)
  dispatch(setSeconds({seconds: 7}))
  expect(result.current).toBe(7)
})
