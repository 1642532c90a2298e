/*
 * Plants errors in layers and in a chat line, and checks that the neighbours stay on the screen.
 * Each test also takes the logged errors and counts them, so an error that is swallowed or logged
 * twice fails it. The layers are tested further: once the cause is gone they must return by
 * themselves.
 */
import {act, render} from '@testing-library/react'
import {afterEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {useNewestLines} from '~/game/chat/GameChatLines'
import {ChatMessage} from '~/game/records/chatMessage'
import {stacked, stackedOnSeats} from '~/game/screen/layers'
import {takeLoggedErrors} from '../../../tests/loggedErrors'

afterEach(() => vi.useRealTimers())
/**
 * Replaces React's own report of errors that a boundary caught.
 */
const quiet = {onCaughtError: () => {}}

test.each([stacked<{index: number}>, stackedOnSeats<{index: number}>])(
  'a layer that throws takes only itself along, and comes back',
  stack => {
    // Must come before rendering, so that the timers of the recovery are the fake ones advanced
    // below.
    vi.useFakeTimers()
    let isBroken = true
    const check = () => {
      if (isBroken) throw new Error('planted')
      return true
    }
    // Two ways to fail: the first piece throws while drawing, the third in its `while` condition.
    // The third draws nothing either way, so the text goes from "b" to "ab".
    const Layers = stack([{Piece: () => check() && 'a'}, {Piece: () => 'b'}, {Piece: () => null, while: check}])
    const {container} = render(
      <Provider store={createStore()}>
        <Layers index={0} />
      </Provider>,
      quiet,
    )
    expect(container.textContent).toBe('b')
    isBroken = false
    act(() => void vi.advanceTimersByTime(1000))
    expect(container.textContent).toBe('ab')
    // One error from the piece and one from the condition, however often that was asked.
    expect(takeLoggedErrors()).toHaveLength(2)
  },
)

test('a chat line that throws leaves the others', () => {
  // A getter throws only when `status` is read, so the line can be created and fails later.
  const msgArgs = {
    get status() {
      throw new Error('planted')
    },
  }
  const chats = ChatMessage.fromObjectArray([
    {id: 'a', authorId: 'system', msgKey: 'game-over-winners', msgArgs},
    {id: 'b', authorId: 'system', msg: 'Still here'},
  ])
  const Newest = () => useNewestLines(chats).map(({key, drawn}) => <div key={key}>{drawn}</div>)
  const {container} = render(
    <Provider store={createStore()}>
      <Newest />
    </Provider>,
    quiet,
  )
  expect(container.textContent).toBe('Still here')
  expect(takeLoggedErrors()).toHaveLength(1)
})
