/*
 * Renders the chat's container with a real store and checks what a player sees in the lobby: the
 * host's button, the notice about a silent server, the newest lines on a phone and the layer of a
 * refusal. Time is faked, so a test moves it on with `pass`; changes to the store after rendering
 * are wrapped in `act`, so that React has drawn them before the next look. The last test renders
 * nothing and checks only whether a filter opens the chat.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {filterPublicChat} from '~/game/abilities/operations'
import {GameChatContainer} from '~/game/chat/GameChatContainer'
import {connection} from '~/game/connection/socket'
import {ChatMessage} from '~/game/records/chatMessage'
import {lobbyChatSet} from '~/game/state/chats'
import {KEY_SHOW_CHAT, writingRefusedSet} from '~/game/state/chatView'
import {hostPlayerIdSet} from '~/game/state/lobby'
import {playersSet} from '~/game/state/players'
import {connectedSet, gameStatusSet} from '~/game/state/status'
import {device} from '~/platform/current'
import {createStore, type Store} from '~/base/createStore'

let store: Store
const emit = vi.spyOn(connection, 'emit')
/**
 * Ids and seats count from zero: `people(2)` gives p0 and p1.
 */
const people = (count: number) =>
  Array.from({length: count}, (_, gridIdx) => new Player({id: `p${gridIdx}`, username: 'X', gridIdx}))
/**
 * The async form also lets promises settle between timers, and `act` draws what they have changed.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const show = () =>
  render(
    <Provider store={store}>
      <GameChatContainer />
    </Provider>,
  )
beforeEach(() => {
  // Before anything is rendered, so that the component's timers run on the false clock.
  vi.useFakeTimers()
  emit.mockReset().mockReturnValue(true)
  store = createStore()
  // The own player is p0, the id that the first test makes the host.
  store.dispatch(ownPlayerSet({player: people(1)[0]}))
  store.dispatch(gameStatusSet({status: 'lobby-setup'}))
})
afterEach(() => {
  vi.useRealTimers()
  // The phone test writes to the shared `device` object, which is no spy and has to be put back by
  // hand.
  Object.assign(device, {os: 'web'})
})

test('the host starts with enough players, and can try again when nothing happens', async () => {
  store.dispatch(connectedSet({connected: true}))
  store.dispatch(hostPlayerIdSet({hostPlayerId: 'p0'}))
  store.dispatch(playersSet({players: people(6)}))
  show()
  // Six are there and two are missing, so eight are enough. The button is blocked by
  // `aria-disabled`, and the test reads that attribute.
  expect(screen.getByRole('button', {name: 'Players still needed: 2'}).getAttribute('aria-disabled')).toBe('true')
  act(() => {
    store.dispatch(playersSet({players: people(8)}))
  })
  await act(async () => {
    fireEvent.click(screen.getByRole('button', {name: 'Start the game'}))
  })
  await pass(300)
  expect([emit.mock.calls[0]?.[0], !!screen.getByRole('button', {name: 'Starting…'})]).toEqual([
    'start-game-by-host',
    true,
  ])
  // No new status has come, 4300 ms after the click. The button is free again, so that a lost
  // command does not block the host.
  await pass(4000)
  expect(screen.getByRole('button', {name: 'Start the game'}).getAttribute('aria-disabled')).toBeNull()
  act(() => {
    store.dispatch(gameStatusSet({status: 'starting'}))
  })
  expect(screen.queryByRole('button', {name: 'Start the game'})).toBeNull()
})
test('a server that does not answer is mentioned, once', async () => {
  const waiting = () => !!screen.queryByText('Waiting for the game server…')
  show()
  // At 1900 ms there is nothing yet, at 2100 ms the notice stands: the wait ends somewhere between
  // the two.
  await pass(1900)
  expect(waiting()).toBe(false)
  await pass(200)
  expect(waiting()).toBe(true)
  act(() => {
    store.dispatch(connectedSet({connected: true}))
  })
  act(() => {
    store.dispatch(connectedSet({connected: false}))
  })
  // Longer than the first wait took. Once the server has answered, a later break does not bring
  // the notice back.
  await pass(3000)
  expect(waiting()).toBe(false)
})
test('a phone shows the newest fifteen lines, and a tap opens the chat', async () => {
  // Set before rendering, as the lines are shown this way on a phone.
  Object.assign(device, {os: 'ios'})
  store.dispatch(
    lobbyChatSet({
      chat: Array.from({length: 20}, (_, i) => new ChatMessage({id: `${i}`, msg: `line ${i}.`})),
    }),
  )
  show()
  expect(screen.getAllByText(/^line /).map(({textContent}) => textContent)).toEqual(
    Array.from({length: 15}, (_, i) => `line ${i + 5}.`),
  )
  await act(async () => {
    fireEvent.click(screen.getByText('line 7.'))
  })
  expect(KEY_SHOW_CHAT(store.getState())).toBe(true)
})
test('a notice of the docked field lies over the lines', () => {
  store.dispatch(writingRefusedSet({reason: 'chat_paste_long'}))
  vi.spyOn(device, 'windowSize').mockReturnValue({width: 1440, height: 900})
  show()
  const notice = screen.getByRole('alert')
  // The foot comes first in the document, so at equal layers the lines after it would be painted
  // over its notice. Hence each of them must have a lower `zIndex`.
  const [foot, ...lines] = screen.getByTestId('game-chat').children
  expect(foot!.contains(notice)).toBe(true)
  const layerOf = (element: Element) => Number(getComputedStyle(element).zIndex)
  for (const later of lines) expect(layerOf(foot!)).toBeGreaterThan(layerOf(later))
})

test.each([
  [390, true],
  [1440, false],
])('a filtered chat opens over the seats only where it has no place beside them: %s wide', (width, isOpened) => {
  // The width is read while the filter is being set, so it has to be in place before the dispatch.
  vi.spyOn(device, 'windowSize').mockReturnValue({width, height: 900})
  store.dispatch(filterPublicChat({keyword: 'wolf'}))
  expect(KEY_SHOW_CHAT(store.getState())).toBe(isOpened)
})
