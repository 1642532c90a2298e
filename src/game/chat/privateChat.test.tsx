/*
 * Opens the private chat as a dialog over a real store and checks which lines it shows, what
 * counts as read and what becomes of the text while offline. `send` is replaced, so the tests see
 * the command that would go out; the list of lines is replaced by their bare text, which can be
 * searched for in the page.
 */
import {act, cleanup, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import {Provider} from '~/base/react'
import {hasUnreadFrom, openPrivateChat} from '~/game/chat/privateChat'
import {PrivateChatModal} from '~/game/chat/PrivateChatModal'
import {connection} from '~/game/connection/socket'
import {ChatMessage} from '~/game/records/chatMessage'
import {send} from '~/game/send'
import {publicChatLineAdded} from '~/game/state/chats'
import {StackDialogs} from '~/ui/dialog/context'
import {gameMoment} from '../../../tests/gameMoment'

vi.mock('~/game/send', () => ({send: vi.fn(() => true)}))
vi.mock('~/game/chat/GameChatLines', () => ({
  GameChatLines: ({chats}: {chats: readonly ChatMessage[]}) => chats.map(({msg}) => msg).join(),
}))

let store: ReturnType<typeof createStore>
/**
 * The dialog is put into the store first, then `StackDialogs` draws what it finds there.
 */
function open(isSoulbinderChat: boolean) {
  store.dispatch(openPrivateChat({targetPlayerId: 'p3', isSoulbinderChat}))
  render(
    <Provider store={store}>
      <StackDialogs render={() => <PrivateChatModal />} />
    </Provider>,
  )
}
beforeEach(() => {
  store = createStore()
  store.dispatch(gameMoment({role: 'villager', phase: 'day-discussion'}))
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

test('shows only the lines between the two, and closes at nightfall', async () => {
  // Writer and receiver of each line; p0 is the own player. Two lines belong to the chat with p3.
  // The others have p5 on one side, and one of them passes between two strangers.
  const pairs = ['p0 p3', 'p3 p0', 'p5 p0', 'p3 p5', 'p0 p5']
  for (const pair of pairs) {
    const [authorId, otherPlayerId] = pair.split(' ')
    const chatMessage = new ChatMessage({msg: `<${pair}>`, authorId, msgArgs: {otherPlayerId}})
    store.dispatch(publicChatLineAdded({chatMessage}))
  }
  const unread = () => ['p3', 'p5'].filter(id => hasUnreadFrom(id)(store.getState()))
  expect(unread()).toEqual(['p3', 'p5'])
  open(false)
  await screen.findByText(/<p0 p3>/)
  // Showing the chat with p3 marks its newest line as read; the line from p5 stays unread.
  expect(unread()).toEqual(['p5'])
  expect(pairs.filter(pair => document.body.textContent.includes(`<${pair}>`))).toEqual(['p0 p3', 'p3 p0'])
  // `void` keeps the result of the dispatch from `act`, which would wait for it if it were a
  // promise.
  act(() => void store.dispatch(gameMoment({role: 'villager', phase: 'night'})))
  expect(frontDialog(store.getState())?.modalId).toBeUndefined()
})

test.each([
  [false, 'game-chat-private-msg'],
  [true, 'soulbinder-private-msg'],
])('keeps the text while offline, then sends it (soul binder: %s)', async (isSoulbinderChat, command) => {
  // The replaced `send` is shared by both cases, and the calls of the first must not count in the
  // second.
  vi.mocked(send).mockClear()
  const isConnected = vi.spyOn(connection, 'isConnected').mockReturnValue(false)
  open(isSoulbinderChat)
  const field = screen.getByLabelText<HTMLTextAreaElement>('Type a message')
  await userEvent.type(field, 'psst{Enter}')
  // Enter was pressed offline: nothing is sent, and the field keeps its text.
  expect([field.value, vi.mocked(send).mock.calls.length]).toEqual(['psst', 0])

  isConnected.mockReturnValue(true)
  // Only Enter is typed, so what goes out is the text that was kept.
  await userEvent.type(field, '{Enter}')
  expect(send).toHaveBeenCalledExactlyOnceWith(command, {msg: 'psst', targetPlayerId: 'p3'})
  expect(field.value).toBe('')
})
