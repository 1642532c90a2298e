import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {atMostEvery, joined, latest, retryWithExponentialBackoff} from '~/base/loads'

beforeEach(() => { vi.useFakeTimers() })
afterEach(() => { vi.useRealTimers() })

test('at most once in a while: not after a success, at once after a failure, for another account, or when asked for fresh', async () => {
  const run = vi.fn(async (id: string) => id), load = atMostEvery(1000, run)
  expect([await load('a'), await load('a'), await load('b'), await load.fresh('a')]).toEqual(['a', undefined, 'b', 'a'])
  vi.advanceTimersByTime(1000)
  expect(await load('a')).toBe('a')
  endAccountEpoch()
  expect(await load('a')).toBe('a')
  run.mockRejectedValueOnce(new Error('lost'))
  await expect(load('c')).rejects.toThrow('lost')
  expect(await load('c')).toBe('c')
})

test('callers join a run under way; the next one runs anew', async () => {
  let count = 0
  const load = joined(async () => { await Promise.resolve(); return ++count })
  expect(await Promise.all([load(), load()])).toEqual([1, 1])
  expect(await load()).toBe(2)
})

test('only the newest answer counts, and none of an account that has left', async () => {
  const newest = latest(), seen: string[] = []
  const slow = newest(new Promise<string>(resolve => setTimeout(resolve, 20, 'slow')), answer => seen.push(answer))
  const quick = newest(Promise.resolve('quick'), answer => seen.push(answer))
  await vi.advanceTimersByTimeAsync(20)
  expect([await slow, await quick, seen]).toEqual([false, true, ['quick']])
  const late = newest(Promise.resolve('late'), answer => seen.push(answer))
  endAccountEpoch()
  expect([await late, seen]).toEqual([false, ['quick']])
})

test('retries wait longer each time, give up after the last, and stop at once when a repeat cannot help', async () => {
  const run = vi.fn(async () => { throw new Error('down') }), failed = vi.fn()
  retryWithExponentialBackoff(run, 3, 100).catch(failed)
  await vi.advanceTimersByTimeAsync(299)
  expect([run.mock.calls.length, failed.mock.calls.length]).toEqual([2, 0])
  await vi.advanceTimersByTimeAsync(1)
  expect([run.mock.calls.length, failed.mock.calls.length]).toEqual([3, 1])
  const final = vi.fn(async () => { throw Object.assign(new Error('banned'), {abortRetry: true}) })
  await expect(retryWithExponentialBackoff(final, 3)).rejects.toThrow('banned')
  expect(final).toHaveBeenCalledTimes(1)
})
