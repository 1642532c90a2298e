/*
 * Plays the first steps tap by tap, once as from the help and once on the way into the first game.
 * Buttons and seats are found by role and name, and time moves only with the fake clock.
 * Navigation is replaced by two spies, which show where each way ends.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {TutorialIntroScreen} from '~/app/help/TutorialIntroScreen'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME} from '~/base/screenIds'
import {createStore} from '~/base/createStore'

/**
 * Made once for both tests, so the calls are cleared before each; mockClear keeps the replacement
 * in place.
 */
const back = vi.spyOn(NavigationService, 'back').mockImplementation(() => {})
const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
beforeEach(() => {
  vi.useFakeTimers()
  back.mockClear()
  reset.mockClear()
})
afterEach(() => {
  vi.useRealTimers()
})
const open = (params?: {startGameAfter?: boolean}) =>
  render(
    <Provider store={createStore()}>
      <TutorialIntroScreen route={params ? {params} : {}} />
    </Provider>,
  )
const tap = (role: 'button' | 'radio', name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole(role, {name}))
  })
const HINT = 'Tap one of the villagers'

test('who is killed at night lies dead by day; whoever does not know what to do is told', async () => {
  open()
  await tap('button', 'Next')
  expect([screen.queryByText(HINT), screen.queryByRole('button', {name: 'Next'})]).toEqual([null, null])
  // The words need more than 8 counted seconds, so the ninth tick brings them.
  await act(() => vi.advanceTimersByTimeAsync(9000))
  expect(screen.getByText(HINT)).toBeTruthy()
  await tap('radio', '3 Quill')
  expect(screen.queryByText(HINT)).toBeNull()
  await tap('button', 'Next')
  // The dead Quill and the werewolf are drawn without a role, which leaves two.
  expect(screen.getAllByRole('radio').map(seat => seat.textContent)).toEqual(['2 Mirela', '4 Dagny'])
  await tap('radio', '4 Dagny')
  // One vote each from the werewolf and Mirela.
  expect(screen.getAllByText('→ 4 Dagny')).toHaveLength(2)
  await tap('button', 'Next')
  expect(screen.getByText('You win!')).toBeTruthy()
  await tap('button', 'Done')
  expect([back.mock.calls.length, reset.mock.calls.length]).toEqual([1, 0])
})

test('on the way into the first game there is no way back, and it leads there', async () => {
  open({startGameAfter: true})
  expect(screen.queryByRole('button', {name: 'Close'})).toBeNull()
  await tap('button', 'Next')
  await tap('radio', '2 Mirela')
  await tap('button', 'Next')
  await tap('radio', '3 Quill')
  await tap('button', 'Next')
  await tap('button', 'Real game')
  // Without the tutorial parameter that a practice game would pass.
  expect(reset).toHaveBeenCalledWith(SCREEN_GAME)
  expect(back).not.toHaveBeenCalled()
})
