/*
 * Tests the writing of chat messages at two levels: the spam lock, the search for names and the
 * removal of hidden characters are called directly, then the whole bar is rendered inside `Host`
 * and used by keyboard and mouse. Every test starts with a new store and a fake clock. Locks and
 * feature flags are put into that store, so they end with the test.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {useState} from 'react'
import {afterEach, beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {createStore, type Store} from '~/base/createStore'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {completeMention, insertMention, mentioned} from '~/ui/chat/mentions'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {trackSpam} from '~/ui/chat/operations'
import {KEY_CHAT_DATES, KEY_SPAM_PROTECTION_SECONDS} from '~/ui/chat/state'
import {WriteChatMessageComponent, type WriteChatMessageProps} from '~/ui/chat/WriteChatMessageComponent'

let store: Store
beforeEach(() => {
  // The fake clock also moves along with the real one, so waits inside the testing library come to
  // an end.
  vi.useFakeTimers({shouldAdvanceTime: true})
  store = createStore()
})
afterEach(() => {
  vi.useRealTimers()
})
const say = () => store.dispatch(trackSpam())
const left = () => KEY_SPAM_PROTECTION_SECONDS(store.getState())

test('four messages in a short time lock all chats; the next lock starts anew', () => {
  say()
  say()
  say()
  expect(left()).toBe(0)
  // After six seconds the first three no longer count, so the next message is the first of a new
  // four.
  vi.advanceTimersByTime(6000)
  say()
  expect(left()).toBe(0)
  say()
  say()
  say()
  expect(left()).toBe(10)
  vi.advanceTimersByTime(3000)
  expect(left()).toBe(7)
  // One more message during the lock sets it back to 10, and a second later 9 are left. Had the
  // old interval gone on as well, it would be 8. Of the eight messages sent by then, four dates
  // are kept.
  say()
  vi.advanceTimersByTime(1000)
  expect([left(), KEY_CHAT_DATES(store.getState()).length]).toEqual([9, 4])
  vi.advanceTimersByTime(20_000)
  expect(left()).toBe(0)
})

const bob = {playerId: 'b', username: 'Bob'}
const anna = {playerId: 'a', username: 'Anna'}
const joan = {playerId: 'j', username: 'Joan'}
const all = [joan, anna, bob]
test.each([
  ['@', 1, [joan, anna, bob]],
  ['hi @AN there', 6, [anna, joan]],
  ['@Anna ', 6, []],
  ['@x', 2, []],
  ['Anna', 4, []],
  ['@', 0, []],
  ['a@ b@', 5, [joan, anna, bob]],
])('%j with the caret at %i offers the right names', (text, caret, names) => {
  expect(mentioned(text, caret, all)).toEqual(names)
  expect(mentioned(text, caret, [])).toEqual([])
})
test('a name is put in at the caret, and the rest stays', () => {
  // The name replaces 'an' from 4 to 6 and brings its own blank, so two stand before 'there'. The
  // caret lands at 4 + 5 = 9, between them.
  expect(completeMention('hi @an there', 6, 'Anna')).toEqual({text: 'hi @Anna  there', caret: 9})
  expect(completeMention('hi', 2, 'Anna')).toBeUndefined()
  expect(insertMention('ab', 1, 'Bob')).toEqual({text: 'a@Bob b', caret: 6})
})
test('characters that pretend to be nothing are taken out; emojis and lines stay', () => {
  // `map` calls the function without its object, so it must not use `this`. The last text has just
  // a blank left and becomes empty.
  expect(['a\u202Eb\u200B', '👨‍👩‍👧 ok', 'one\ntwo', '\u200B \u2060'].map(ChatMessageFilter.removeNotAllowedChars)).toEqual(
    ['ab', '👨‍👩‍👧 ok', 'one\ntwo', ''],
  )
})

const sent = vi.fn()
/**
 * Owns the text as a chat would and empties it on sending, so a message that was not sent shows as
 * text still in the field. Props given to it win over these defaults.
 */
function Host({start = '', ...more}: Partial<WriteChatMessageProps> & {start?: string}) {
  const [text, setText] = useState(start)
  return (
    <WriteChatMessageComponent
      currentChatMessage={text}
      chatMessageChanged={setText}
      sendChatMessage={message => {
        sent(message)
        setText('')
      }}
      pingablePlayers={all}
      pingablePlayersHeader="Members"
      {...more}
    />
  )
}
const show = (props: Parameters<typeof Host>[0] = {}) => {
  sent.mockClear()
  return render(
    <Provider store={store}>
      <Host {...props} />
    </Provider>,
  )
}
const field = () => screen.getByRole<HTMLTextAreaElement>('textbox')

test('Enter sends, with Shift or to accept a composed word it does not, and a lock keeps what is written', async () => {
  const user = userEvent.setup({advanceTimers: vi.advanceTimersByTime})
  show({sendEmojiMessage: sent})
  await user.type(field(), 'one{Shift>}{Enter}{/Shift}two')
  // Browsers report key code 229 while an input method is composing, so this Enter accepts a word.
  fireEvent.keyDown(field(), {key: 'Enter', keyCode: 229})
  expect([field().value, sent.mock.calls.length]).toEqual(['one\ntwo', 0])
  await user.keyboard('{Enter}')
  expect([field().value, sent.mock.calls]).toEqual(['', [['one\ntwo']]])
  expect(screen.queryByRole('button', {name: 'Send an emoji'})).not.toBeNull()
  act(() => {
    for (let i = 0; i < 4; i++) say()
  })
  expect(screen.queryByRole('button', {name: 'Send an emoji'})).toBeNull()
  await user.type(field(), 'wait{Enter}')
  expect([field().value, sent.mock.calls.length]).toEqual(['wait', 1])
  expect(screen.getByTestId('chat-send').getAttribute('aria-label')).toMatch(/again in \d+ s/)
})
test('arrows and Enter choose whom to call; without the feature an @ is only an @', async () => {
  const user = userEvent.setup({advanceTimers: vi.advanceTimersByTime})
  const {unmount} = show()
  await user.type(field(), '@')
  expect(screen.queryByTestId('mentions')).toBeNull()
  unmount()
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season31ClanChangesEnabled: true})}))
  show()
  await user.type(field(), 'hi @')
  expect(screen.getByTestId('mentions').textContent).toContain('Members')
  // Up from the first name wraps round to the last: (0 - 1 + 3) % 3 = 2, which is Bob. The list
  // uses up this Enter, so nothing is sent.
  await user.keyboard('{ArrowUp}{Enter}')
  expect([field().value, sent.mock.calls.length, screen.queryByTestId('mentions')]).toEqual(['hi @Bob ', 0, null])
  await user.keyboard('@{Escape}{Enter}')
  expect(sent).toHaveBeenCalledWith('hi @Bob @')
})
test('moving the caret opens the list of names, and Enter takes a name from what is left of it', async () => {
  const user = userEvent.setup({advanceTimers: vi.advanceTimersByTime})
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season31ClanChangesEnabled: true})}))
  show({start: '@b'})
  const moveCaret = (to: number) => user.pointer({keys: '[MouseLeft]', target: field(), offset: to})
  await moveCaret(1)
  expect(screen.getByTestId('mentions').textContent).toContain('Members')
  // Marks the third name. The next caret position leaves Bob alone in the list, so the mark has to
  // return to the first row for Enter to find him.
  await user.keyboard('{ArrowUp}')
  await moveCaret(2)
  await user.keyboard('{Enter}')
  expect(field().value).toBe('@Bob ')
})
test('Enter sends also while nothing has the focus', () => {
  show({start: 'hello', autoFocus: false})
  const {elementFromPoint} = document
  // `isInFront` asks what lies at the bar's middle. The field is part of the bar, so this answer
  // means that nothing covers it.
  Object.assign(document, {elementFromPoint: field})
  onTestFinished(() => void Object.assign(document, {elementFromPoint}))
  fireEvent.keyDown(document.body, {key: 'Enter'})
  expect(sent).toHaveBeenCalledWith('hello')
})
test('whoever may not write reads why, and loses nothing', () => {
  show({start: 'a draft', disabledPlaceholderText: 'The village is asleep.'})
  expect([screen.queryByRole('textbox'), !!screen.getByText('The village is asleep.')]).toEqual([null, true])
  fireEvent.keyDown(document, {key: 'x'})
  expect(sent).not.toHaveBeenCalled()
})
