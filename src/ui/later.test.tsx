/*
 * Checks with fake timers how a lazily fetched part gets over a failed fetch, under one Boundary
 * that recovers and one that does not.
 */
import {act, render, screen} from '@testing-library/react'
import {Suspense} from 'react'
import {expect, test, vi} from 'vitest'
import {Boundary} from '~/ui/Boundary'
import {later} from '~/ui/later'
import {takeLoggedErrors} from '../../tests/loggedErrors'

test('a part whose script was lost is fetched again, where it stands and where it is opened later', async () => {
  vi.useFakeTimers()
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
  let isDark = true
  const Drawer = later(async () => {
    if (isDark) throw new Error('Failed to fetch')
    return () => 'Friends'
  })
  const open = (recovers: boolean) =>
    render(
      <Boundary recovers={recovers} instead="Nothing">
        <Suspense>
          <Drawer />
        </Suspense>
      </Boundary>,
    )
  const left = open(false)
  const standing = open(true)
  // Long enough for the failure to be replaced by a fresh request after its 500 ms.
  await pass(5000)
  expect(document.body.textContent).toBe('NothingNothing')
  isDark = false
  await pass(10_000)
  expect([left, standing].map(({container}) => container.textContent)).toEqual(['Nothing', 'Friends'])
  // Mounting again matters: a new `Later` takes the newest lazy part, while a mounted one keeps
  // its own.
  left.unmount()
  open(false)
  await pass(0)
  expect(screen.getAllByText('Friends')).toHaveLength(2)
  takeLoggedErrors()
  vi.useRealTimers()
})
