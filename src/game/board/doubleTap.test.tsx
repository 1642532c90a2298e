/** A double tap on a seat is one tap, whatever the first half has changed there. */
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {Provider} from '~/base/react'
import {BoardSeat} from '~/game/board/BoardSeat'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import '~/game/roles/all'
import {throwRock} from '~/game/roles/bully/state'
import {RoleDialogs} from '~/game/roles/pieces'
import {protect} from '~/game/roles/jellyWolf/state'
import {roleHintIds} from '~/intros/ids'
import {introsSet} from '~/intros/state'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {gameMoment} from '../../../tests/gameMoment'

/**
 * vi.mock is lifted above the imports, so its factory may only use values that vi.hoisted has made
 * by then; a plain const would not be ready.
 */
const sent = vi.hoisted((): unknown[] => [])
vi.mock('~/game/send', () => ({
  // Only the payload's values are kept, so the expectations below depend on the order of its
  // fields. push returns the new length, so the result is true, as for a command that went out.
  send: (command: string, payload: object = {}) => sent.push([command, ...Object.values(payload)]) > 0,
}))

let store: Store
beforeEach(() => {
  vi.useFakeTimers()
  // The last tap sits in a module variable that outlives a test. isSecondTap disregards it once
  // currentGame() gives another game.
  void nextGame()
  // Emptied in place, since the mock holds on to this very array.
  sent.length = 0
  store = createStore()
  store.dispatch(settingsSet({settings: Settings.createDefault()}))
  // With these hints off, the first tap sends its command without a question. The test of the
  // dialog switches one back on.
  store.dispatch(introsSet({intros: Object.fromEntries(Object.values(roleHintIds).map(id => [id, false]))}))
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

function tapSeat() {
  // fireEvent does no hit testing. The last button in document order stands for the topmost one:
  // the ability's overlay while it is there, then what lies below.
  const buttons = screen.getByTestId('seat-3').querySelectorAll('[role=button]')
  fireEvent.click(buttons[buttons.length - 1]!)
}
/**
 * The fake clock moves Date.now() along with the timers, and isSecondTap reads it.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms))

test.each([
  {role: 'jelly-wolf', phase: 'night' as const, arm: protect, command: 'jelly-wolf-protect', vote: 'werewolves'},
  {role: 'bully', phase: 'day-voting' as const, arm: throwRock, command: 'bully-throw-rock', vote: 'day-village'},
])('the $role uses the ability and does not vote', ({role, phase, arm, command, vote}) => {
  store.dispatch(gameMoment({role, phase, day: 2}))
  render(
    <Provider store={store}>
      <BoardSeat index={3} />
    </Provider>,
  )
  act(() => store.dispatch(arm.press()))
  tapSeat()
  pass(200)
  tapSeat()
  expect(sent).toEqual([[command, 'p3']])
  // A swallowed tap does not renew the time, so the next one comes 200 + 600 = 800 ms after the
  // first, beyond the 500 ms.
  pass(600)
  tapSeat()
  pass(200)
  tapSeat()
  expect(sent.slice(1)).toEqual([['game-vote', vote, 'p3']])
  pass(600)
  tapSeat()
  // Voting for the same player again takes the vote back, which is sent with an undefined target.
  expect(sent.slice(2)).toEqual([['game-vote', vote, undefined]])
})

test('the second half does not close the question that the first one has opened', () => {
  store.dispatch(introsSet({intros: {[roleHintIds.BULLY_THROW_HINT]: true}}))
  store.dispatch(gameMoment({role: 'bully', day: 2}))
  render(
    <Provider store={store}>
      <BoardSeat index={3} />
      <RoleDialogs />
    </Provider>,
  )
  act(() => store.dispatch(throwRock.press()))
  tapSeat()
  // Touches the background as a second tap would, then tells whether the dialog has survived it.
  const isOpenAfterTouch = () => {
    fireEvent.click(screen.getByTestId('dialog-background'))
    return !!screen.queryByRole('dialog')
  }
  const atOnce = isOpenAfterTouch()
  pass(600)
  expect([atOnce, isOpenAfterTouch()]).toEqual([true, false])
})

test.each([
  {role: 'blind-werewolf', event: {}, command: 'blind-werewolf-view'},
  {role: 'spy', event: {selectionSuperficial: ['p3'], closeObservationActive: true}, command: 'spy-observe-closely'},
])('the $role asks once, however late the answer comes', ({role, event, command}) => {
  store.dispatch(gameMoment({role, phase: 'night', day: 2, players: {1: {role: 'werewolf'}}}))
  receive(store, `${role}-state`, JSON.stringify(event))
  render(
    <Provider store={store}>
      <BoardSeat index={3} />
    </Provider>,
  )
  // The taps fall at 0, 200 and 2200 ms. The last is far outside the 500 ms, so the time limit
  // alone could not hold it back; no answer is ever received here.
  for (const ms of [200, 2000]) {
    tapSeat()
    pass(ms)
  }
  tapSeat()
  pass(2000)
  expect(sent).toEqual([[command, 'p3']])
})
