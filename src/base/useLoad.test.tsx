/*
 * Runs `useLoad` against requests whose answers and timing the tests control. Between them they
 * cover answers out of order, refreshes by age, long silence and the return to a covered screen.
 * Awaiting `act` lets an answer reach the hook's state before the result is read.
 */
import {act, renderHook} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, onTestFinished, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {timeout} from '~/base/loads'
import {Provider} from '~/base/react'
import {InFrontContext} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {useRefreshOnFocus} from '~/base/useRefreshOnFocus'
import {happen} from '~/platform/fake/current'

const store = createStore()
const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>

test('only the newest key counts, and a failed refresh keeps what was loaded', async () => {
  const answers: ((value: string | false) => void)[] = []
  // Keeps the resolver of each request in the order of the calls, so that the test can answer them
  // in another order.
  const request = () => new Promise<string | false>(resolve => answers.push(resolve))
  const {result, rerender} = renderHook(
    id => {
      const load = useLoad(request, id)
      useRefreshOnFocus(load.reload)
      return load
    },
    {wrapper, initialProps: 'ada'},
  )
  // Ben's request starts while Ada's is open. The cleanup of the first effect has marked that run
  // as outdated, so Ada's late answer is dropped.
  rerender('ben')
  await act(async () => answers[1]!('Ben'))
  await act(async () => answers[0]!('Ada'))
  expect(result.current).toMatchObject({status: 'loaded', value: 'Ben'})

  // Hiding the app asks for nothing, so there are still two requests; showing it sends the third.
  act(() => void happen('device.onVisible', false))
  expect(answers).toHaveLength(2)
  act(() => void happen('device.onVisible', true))
  await act(async () => answers[2]!(false))
  expect(result.current).toMatchObject({status: 'failed', hasLoaded: true, value: 'Ben'})

  // Another key hides Ben's value at once, before Cleo's request is answered.
  rerender('cleo')
  expect(result.current).toMatchObject({status: 'loading', hasLoaded: false, value: undefined})
})

test('whoever comes back soon finds what was loaded; a failure and what is older is loaded again', async () => {
  // Just the date is faked; real timers keep running.
  vi.useFakeTimers({toFake: ['Date']})
  const answers = [true, true, false, true]
  const request = vi.fn(async () => answers.shift()!)
  const {result} = renderHook(() => useLoad(request), {wrapper})
  // The empty `act` lets the load before it settle, since a refresh during a load does nothing.
  // With 30 s as the limit, 2 s asks for nothing and 60 s loads again. The last 2 s load too,
  // because they follow a failure.
  const loadsAfter = async (ms: number) => {
    await act(async () => {})
    vi.setSystemTime(Date.now() + ms)
    const before = request.mock.calls.length
    await act(async () => result.current.refresh())
    return request.mock.calls.length - before
  }
  // The third answer is a failure.
  expect([await loadsAfter(2000), await loadsAfter(60_000), await loadsAfter(60_000), await loadsAfter(2000)]).toEqual([
    0, 1, 1, 1,
  ])
  vi.useRealTimers()
})

test('whoever has waited for long is told, and a late answer counts all the same', async () => {
  vi.useFakeTimers()
  // Restores the clock even when an expectation fails.
  onTestFinished(() => void vi.useRealTimers())
  const {result} = renderHook(() => useLoad(() => timeout(40_000).then(() => 'Ada')), {wrapper})
  const statusAfter = async (ms: number) => {
    await act(() => vi.advanceTimersByTimeAsync(ms))
    return result.current.status
  }
  // The readings fall at 29, 31 and 41 s: before the limit of 30 s, after it, and after the answer
  // at 40 s.
  expect([await statusAfter(29_000), await statusAfter(2000), await statusAfter(10_000)]).toEqual([
    'loading',
    'failed',
    'loaded',
  ])
})

test('what has failed is tried again when the player comes back to the screen', async () => {
  const answers = [false, true]
  const request = vi.fn(async () => answers.shift()!)
  let isInFront = true
  const Screen = ({children}: {children: ReactNode}) => (
    <Provider store={store}>
      <InFrontContext value={isInFront}>{children}</InFrontContext>
    </Provider>
  )
  const {result, rerender} = renderHook(() => useLoad(request), {wrapper: Screen})
  const statuses: string[] = []
  // Each status is read before the screen changes. Covering it leaves the failure alone, the first
  // return sends the second request, and the second return finds it loaded and sends none.
  for (const next of [false, true, false, true]) {
    await act(async () => {})
    statuses.push(result.current.status)
    isInFront = next
    rerender()
  }
  expect([statuses, request.mock.calls.length]).toEqual([['failed', 'failed', 'loaded', 'loaded'], 2])
})
