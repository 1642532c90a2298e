/*
 * Runs the polling hook on a fake clock and counts its loads while the page is visible, hidden and
 * visible again.
 */
import {act, renderHook} from '@testing-library/react'
import {expect, onTestFinished, test, vi} from 'vitest'
import {usePollWithoutPush} from '~/notifications/usePollWithoutPush'
import {happen} from '~/platform/fake/current'

test('a page that nobody looks at asks for nothing, since a message is handed over only once', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const load = vi.fn()
  renderHook(() => usePollWithoutPush(load))
  const loadsWhile = async (isVisible: boolean) => {
    act(() => void happen('device.onVisible', isVisible))
    load.mockClear()
    // At the default interval of 5000 ms, ticks fall at 5, 10, 15 and 20 seconds: four loads.
    await vi.advanceTimersByTimeAsync(20_000)
    return load.mock.calls.length
  }
  expect([await loadsWhile(true), await loadsWhile(false), await loadsWhile(true)]).toEqual([4, 0, 4])
})
