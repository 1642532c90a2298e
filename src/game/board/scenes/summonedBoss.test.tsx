/*
 * Taps an intruder a given number of times and compares the counts sent as
 * 'summoned-boss-pressed', in the order they were sent. Fake timers come before the render, so
 * timers the overlay starts run on the test's clock.
 */
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react'
import {afterEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {SummonedBossOverlay} from '~/game/board/scenes/SummonedBossOverlay'
import {playWithoutServer} from '~/game/send'
import {gameMoment} from '../../../../tests/gameMoment'

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test.each([
  [3, [3]],
  [21, [20, 1]],
  [25, [20, 5]],
])('%i taps and a pause are reported as %j', (taps, expected) => {
  vi.useFakeTimers()
  const store = createStore()
  const reports: number[] = []
  playWithoutServer({'summoned-boss-pressed': ({count}) => void reports.push(count)})
  store.dispatch(gameMoment({phase: 'day-discussion', day: 2}))
  receive(store, 'event-set-grid-overlay', {
    image: {fileName: 'ogre.png', width: 1, height: 1},
    day: 2,
    activePhases: ['day-discussion'],
  })
  render(
    <Provider store={store}>
      <SummonedBossOverlay />
    </Provider>,
  )
  for (let tap = 0; tap < taps; tap++) fireEvent.click(screen.getByLabelText('Tap the intruder'))
  // No fake time passes during the loop, so this second is the pause. After it, 25 taps must have
  // been reported as 20 and 5, with none left over.
  act(() => void vi.advanceTimersByTime(1000))
  expect(reports).toEqual(expected)
})
