/*
 * Drives the chat's operations against a store that is made anew for each test, with the socket's
 * `emit`, `isConnected` and `isOpen` replaced by spies. `play` puts one player with a role into a
 * running game; `write` then changes the draft, and `sendWritten` or `sendAgain` turns text into a
 * line and a command. What came of it is read back from the drafts, the public chat, the reason of
 * a refusal and the calls of `emit`. The same store serves a whole test, so a second `play`
 * changes role and phase but leaves drafts, flags and lines as they were.
 */
import {connectionRestored} from '~/game/state/status'
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {KEY_ALERT} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {filterPublicChat} from '~/game/abilities/operations'
import {sendAgain, sendWritten, write} from '~/game/chat/operations'
import {addTeamChat, fullScreenChatInfo, onlyListens, panelChatType, silence} from '~/game/chat/state'
import {connection} from '~/game/connection/socket'
import {ChatMessage} from '~/game/records/chatMessage'
import {showChatSummary} from '~/game/screen/state'
import {playerEffectsSet} from '~/game/state/effects'
import {KEY_PUBLIC_CHAT, mutedPlayerIdsSet, publicChatLineAdded, publicChatSet} from '~/game/state/chats'
import {KEY_BUFFERED_CHAT_MESSAGES as DRAFTS, KEY_WRITING_REFUSED, fullScreenChatTypeSet} from '~/game/state/chatView'
import {phaseChanged} from '~/game/state/phase'
import {playersSet} from '~/game/state/players'
import {gameStatusSet} from '~/game/state/status'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {KEY_CHAT_DATES} from '~/ui/chat/state'

let store: Store
const emit = vi.spyOn(connection, 'emit')
const isConnected = vi.spyOn(connection, 'isConnected')
const state = () => store.getState()
/**
 * The draft of lobby and village alone: what the pack writes at night has a key of its own and
 * does not show here.
 */
const draft = () => DRAFTS(state()).currentPublicChatMessage
function play(role: string, phase: 'night' | 'day-voting', isAlive = true) {
  const self = new Player({id: 'self', username: 'Self', gridIdx: 0, isAlive, role})
  store.dispatch(ownPlayerSet({player: self}))
  store.dispatch(playersSet({players: [self]}))
  store.dispatch(gameStatusSet({status: 'running'}))
  store.dispatch(phaseChanged({phase, day: 1}))
}
beforeEach(() => {
  store = createStore()
  // `mockReset` forgets the return value along with the calls, so `true` has to be set again. The
  // tests count calls from zero.
  emit.mockReset().mockReturnValue(true)
  // Some tests set this to false, so it is turned back for the next one.
  isConnected.mockReturnValue(true)
  vi.spyOn(connection, 'isOpen').mockReturnValue(true)
})

test('each chat keeps what is written there; the lobby and the village share it', () => {
  store.dispatch(write('hello'))
  expect(fullScreenChatInfo(state()).chatType).toBe('LOBBY')
  play('werewolf', 'night')
  store.dispatch(write('who?'))
  expect(DRAFTS(state())).toMatchObject({currentPublicChatMessage: 'hello', currentWerewolvesChatMessage: 'who?'})
  // Only the draft of the current chat is emptied. At night that is the pack's, so 'hello' waits
  // on for the village.
  store.dispatch(sendWritten())
  expect([emit.mock.calls.map(([command]) => command), draft()]).toEqual([['game-chat-werewolves-msg'], 'hello'])
})
test('without a connection the text stays, and the player is told in every chat', () => {
  isConnected.mockReturnValue(false)
  store.dispatch(write('hello'))
  store.dispatch(sendWritten())
  // `sendWritten` returns with the error before it empties the draft, adds a line or reaches
  // `trackSpam`.
  expect([draft(), KEY_CHAT_DATES(state()).length, emit.mock.calls.length, !!KEY_ALERT(state())?.msg]).toEqual([
    'hello',
    0,
    0,
    true,
  ])
})
test('a line that was said on a dead connection is marked once the history lacks it, and can be sent again', () => {
  play('villager', 'day-voting')
  store.dispatch(write('it was 3'))
  store.dispatch(sendWritten())
  const lines = () => KEY_PUBLIC_CHAT(state()).map(({msg, wasLost}) => [msg, wasLost])
  expect(lines()).toEqual([['it was 3', false]])
  // The order counts: first the connection comes back, then a history arrives. Own lines that this
  // history lacks are kept behind it and marked.
  store.dispatch(connectionRestored())
  store.dispatch(publicChatSet({chat: [new ChatMessage({id: 'a', msg: 'Who?', authorId: 'other'})]}))
  expect(lines()).toEqual([
    ['Who?', false],
    ['it was 3', true],
  ])
  isConnected.mockReturnValue(false)
  // The connection is looked at before the lost line is taken away. So `emit` stays at one call,
  // and the line is still at index 1 for the next try.
  store.dispatch(sendAgain(KEY_PUBLIC_CHAT(state())[1]!))
  expect([emit.mock.calls.length, KEY_ALERT(state())?.msg]).toEqual([1, strings.game_error_game_connection_lost])
  isConnected.mockReturnValue(true)
  // Now the old line is removed and a new one is added at the end, which is index 1 again, no
  // longer marked.
  store.dispatch(sendAgain(KEY_PUBLIC_CHAT(state())[1]!))
  expect([emit.mock.calls.length, lines()[1]]).toEqual([2, ['it was 3', false]])
})
test('a new line at once sends; one among pasted text is a blank, and nothing gets lost', () => {
  play('villager', 'day-voting')
  store.dispatch(write('one\ntwo'))
  expect(draft()).toBe('one two')
  // The draft is 'one two', and this text differs from it by a closing new line only. That counts
  // as the Enter key: `write` sends the draft as it stands and does not store the new text.
  store.dispatch(write('one two\n'))
  expect([draft(), KEY_PUBLIC_CHAT(state()).map(({msg}) => msg)]).toEqual(['', ['one two']])
  // A zero-width space is all there is, and the filter leaves nothing of it. The draft is emptied
  // without a command, so the count stays at the one from before.
  store.dispatch(write('\u200B'))
  store.dispatch(sendWritten())
  expect([draft(), emit.mock.calls.length]).toEqual(['', 1])
})

test('keyboards insert whole words; only long texts and lines of this game are refused, with the reason', () => {
  play('villager', 'day-voting')
  // Without this flag `write` never asks `pasteRefusal`, and every text would be taken.
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({reworkedSpamProtectionActive: true})}))
  const line = 'I looked at 5 last night, and 5 is a werewolf'
  store.dispatch(publicChatLineAdded({chatMessage: new ChatMessage({msg: line, authorId: 'other'})}))
  const taken = 'hello everybody, I think that it must have been number 5'
  // Each text replaces the whole draft at once, as a keyboard with suggestions does. 'is a
  // werewolf' also stands in the other player's line, but so short a piece is no copy.
  for (const text of ['hel', 'hello', 'hello 😀', '👨‍👩‍👧', 'is a werewolf', taken]) {
    store.dispatch(write(text))
    expect([draft(), KEY_WRITING_REFUSED(state())]).toEqual([text, undefined])
  }
  // The first text holds a whole line of the chat, the second adds 151 characters at once to what
  // was there.
  for (const [text, reason] of [
    [`${taken}. ${line}`, 'chat_paste_copied'],
    [taken + 'x'.repeat(151), 'chat_paste_long'],
  ] as const) {
    // A refused text is not stored, so the draft is still `taken` and both cases start from the
    // same old text.
    store.dispatch(write(text))
    expect([draft(), KEY_WRITING_REFUSED(state())]).toEqual([taken, reason])
  }
  // The next text that is accepted takes the reason away at once, without waiting for the timer.
  store.dispatch(write(`${taken}!`))
  expect([draft(), KEY_WRITING_REFUSED(state())]).toEqual([`${taken}!`, undefined])
})
test('the reason of a refusal leaves by itself: it lies over the way back to the vote', () => {
  // The clock must be replaced before the refusal, since that is what starts the timer.
  vi.useFakeTimers()
  play('villager', 'day-voting')
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({reworkedSpamProtectionActive: true})}))
  store.dispatch(write('x'.repeat(151)))
  expect(KEY_WRITING_REFUSED(state())).toBe('chat_paste_long')
  // Twice the 5000 ms for which `refuse` lets the reason stand.
  vi.advanceTimersByTime(10_000)
  expect(KEY_WRITING_REFUSED(state())).toBeUndefined()
  vi.useRealTimers()
})

test('what nobody would hear cannot be sent, and is not lost', () => {
  play('villager', 'day-voting')
  store.dispatch(write('it was 3'))
  // Night falls between writing and sending. `sendWritten` asks `silence` first and returns, so
  // the text stays in the field.
  store.dispatch(phaseChanged({phase: 'night', day: 2}))
  store.dispatch(sendWritten())
  expect([silence(state()), draft(), emit.mock.calls.length]).toEqual(['chat_not_night', 'it was 3', 0])
  play('villager', 'day-voting')
  expect(silence(state())).toBeUndefined()
  store.dispatch(mutedPlayerIdsSet({playerIds: ['self']}))
  expect(silence(state())).toBe('chat_not_muted')
  // The dead may talk at night, when a living villager may not.
  play('villager', 'night', false)
  expect(silence(state())).toBeUndefined()
  store.dispatch(filterPublicChat({playerId: 'other'}))
  expect(silence(state())).toBeUndefined()
})
test('the pack is heard by those who hunt with it and are awake; the sorcerer listens only where that is switched on', () => {
  const hears = () => [fullScreenChatInfo(state()).chatType, showChatSummary(state()), silence(state())]
  // What a player without a part in the pack's chat gets at night: the public chat, no summary,
  // and the reason why it is closed.
  const nothing = ['PUBLIC', false, 'chat_not_night']
  for (const role of ['werewolf-fan', 'sorcerer']) {
    play(role, 'night')
    expect(hears()).toEqual(nothing)
  }
  // The loop ended with the sorcerer, so the role still holds and the flag alone makes the
  // difference.
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({sorcererBuffActive: true})}))
  expect([showChatSummary(state()), onlyListens(state())]).toEqual([true, true])
  play('werewolf', 'night')
  expect(hears()).toEqual(['WEREWOLF', true, undefined])
  // Day 1 is the day that `play` sets, so the sleep falls on the current night.
  store.dispatch(playerEffectsSet({asleep: [{playerId: 'self', day: 1}]}))
  expect(hears()).toEqual(nothing)
})
test('the jail stands before the pack; a chat that was opened to read again is locked', () => {
  let isJailed = true
  // The condition reads a local variable instead of the store, so the test can end the jail by
  // setting it. The public chat merely lends its lines.
  addTeamChat('JAILER', {chat: KEY_PUBLIC_CHAT, isShown: () => isJailed})
  play('werewolf', 'night')
  expect([panelChatType(state()), fullScreenChatInfo(state()).chatType]).toEqual(['JAILER', 'JAILER'])
  isJailed = false
  play('werewolf', 'day-voting')
  // Opening a chat by hand changes the full screen only; the panel goes on showing the public
  // chat.
  store.dispatch(fullScreenChatTypeSet({type: 'WEREWOLF', disabled: true}))
  expect([panelChatType(state()), fullScreenChatInfo(state()).chatType, silence(state())]).toEqual([
    'PUBLIC',
    'WEREWOLF',
    'chat_not_now',
  ])
  // Once the pack's own time has come, the lock no longer holds and the chat can be written in.
  store.dispatch(phaseChanged({phase: 'night', day: 2}))
  expect([fullScreenChatInfo(state()).chatType, silence(state())]).toEqual(['WEREWOLF', undefined])
})
