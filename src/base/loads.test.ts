/*
 * Pins down when a fetched value, a running request or a late answer still counts, and how
 * failures are repeated. Timers and the clock are faked, so time moves only when a test advances
 * it and limits can be checked to the millisecond.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {inOrder, latest} from '~/base/answers'
import {dataChanged, isFresh, retryWithExponentialBackoff, shareInFlight, shareLoad} from '~/base/loads'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

test('what was fetched is fresh for a while, and not after the clock was set back', () => {
  const now = Date.now()
  // A value that was not fetched counts as infinitely old. An age of 999 is below the limit of
  // 1000, an age of 1000 is not, and a time one millisecond ahead gives an age of -1, which is
  // refused.
  expect([
    isFresh(undefined, 1000),
    isFresh(now, 1000),
    isFresh(now - 999, 1000),
    isFresh(now - 1000, 1000),
    isFresh(now + 1, 1000),
  ]).toEqual([false, true, true, false, false])
})

test('callers join a run under way; the next one runs anew', async () => {
  let count = 0
  const load = shareInFlight(async () => {
    await Promise.resolve()
    return ++count
  })
  expect(await Promise.all([load(), load()])).toEqual([1, 1])
  expect(await load()).toBe(2)
})

test('a load is joined for a moment, but not once something has been changed, nor for long', async () => {
  const run = vi.fn((_id: string) => new Promise(resolve => setTimeout(resolve, 5000)))
  const load = shareLoad(run)
  const [first, second] = [load('a'), load('a')]
  expect([second === first, run.mock.calls.length]).toEqual([true, 1])
  void load('b')
  dataChanged()
  void load('a')
  expect(run).toHaveBeenCalledTimes(3)
  vi.advanceTimersByTime(1000)
  // The earlier load needs 5000 ms and is still under way, but it began 1000 ms ago, which is no
  // longer less than the limit for joining.
  void load('a')
  expect(run).toHaveBeenCalledTimes(4)
})

test('an answer never takes the place of a later one, nor reaches the next account', async () => {
  const newest = inOrder()
  const seen: string[] = []
  const slow = newest(new Promise<string>(resolve => setTimeout(resolve, 20, 'slow')), answer => seen.push(answer))
  await newest(Promise.resolve('quick'), answer => seen.push(answer))
  await vi.advanceTimersByTimeAsync(20)
  expect([await slow, seen]).toEqual(['slow', ['quick']])
  const late = newest(Promise.resolve('late'), answer => seen.push(answer))
  // The promise has already resolved, but its handlers have not run yet, so the epoch ends before
  // the answer can be taken.
  endAccountEpoch()
  await expect(late).rejects.toThrow('left')
  expect(seen).toEqual(['quick'])
})

test('only the newest question counts, and no answer of an account that has left', async () => {
  const newest = latest()
  const seen: string[] = []
  const slow = newest(new Promise<string>(resolve => setTimeout(resolve, 20, 'slow')), answer => seen.push(answer))
  const quick = newest(Promise.resolve('quick'), answer => seen.push(answer))
  await vi.advanceTimersByTimeAsync(20)
  expect([await slow, await quick, seen]).toEqual([false, true, ['quick']])
  const late = newest(Promise.resolve('late'), answer => seen.push(answer))
  endAccountEpoch()
  expect([await late, seen]).toEqual([false, ['quick']])
})

test('retries wait longer each time, give up after the last, and stop at once when a repeat cannot help', async () => {
  const run = vi.fn(async () => {
    throw new Error('down')
  })
  const failed = vi.fn()
  retryWithExponentialBackoff(run, 3, 100).catch(failed)
  await vi.advanceTimersByTimeAsync(299)
  // The waits are 100 and 200, so runs begin at 0, 100 and 300. The third is the last, and its
  // failure is passed on without a further wait.
  expect([run.mock.calls.length, failed.mock.calls.length]).toEqual([2, 0])
  await vi.advanceTimersByTimeAsync(1)
  expect([run.mock.calls.length, failed.mock.calls.length]).toEqual([3, 1])
  const final = vi.fn(async () => {
    throw Object.assign(new Error('banned'), {abortRetry: true})
  })
  await expect(retryWithExponentialBackoff(final, 3)).rejects.toThrow('banned')
  expect(final).toHaveBeenCalledTimes(1)
})
