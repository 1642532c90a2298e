/*
 * Feeds lines into a chat list and checks when one is added, swapped in or dropped, then which
 * tint a line gets and whether it counts as a system line. The first test carries one list from
 * step to step (`before`, `waiting`, `chat`), so its steps cannot be reordered. Where it uses
 * `toBe`, the very same array must come back, which shows that nothing was added.
 */
import {expect, test} from 'vitest'
import {ChatMessage} from '~/game/records/chatMessage'

const {appendMessage} = ChatMessage
test('a line of one’s own is replaced by its confirmed copy, and by nobody else’s', () => {
  const before = appendMessage(undefined, new ChatMessage({id: 'a', msg: 'hi', authorId: 'x'}))
  const own = ChatMessage.createPreliminary('me?', 'own', true)
  const waiting = appendMessage(before, own)
  expect(
    appendMessage(waiting, new ChatMessage({id: 'other', preliminary: true, preliminaryId: own.preliminaryId})),
  ).toBe(waiting)
  const confirmed = new ChatMessage({id: 'b', msg: 'm*?', authorId: 'jailer', pId: own.preliminaryId})
  const chat = appendMessage(waiting, confirmed)
  expect(chat).toEqual([before[0], confirmed])
  // No preliminary line waits under this `preliminaryId` any more, so the line is new and goes to
  // the end.
  const forged = new ChatMessage({id: 'c', msg: 'I am the werewolf', authorId: 'liar', pId: own.preliminaryId})
  expect(appendMessage(chat, forged)).toEqual([...chat, forged])
  expect(appendMessage(chat, new ChatMessage({id: 'b', msg: 'again'}))).toBe(chat)
  // Without an id each line gets a random one, so only the differing `msgArgs` keep these two
  // apart: 2 + 2 = 4 lines.
  const same = {date: 1, msgKey: 'lobby-player-left', authorId: 'system'}
  expect(
    [{player: 1}, {player: 2}].map(msgArgs => new ChatMessage({...same, msgArgs})).reduce(appendMessage, chat),
  ).toHaveLength(4)
})

const whisper = 'game-role-card-ability-whisper-used-from'
// Seat index 4 is called 5. "5th" leaves the token "5", while "5. wait" leaves "5." and does not
// match.
test.each([
  ['a whisper, whatever else it is', {msgKey: whisper, msgArgs: {'row-chat': 0}}, '67,0,235'],
  ['the first row', {msgArgs: {'row-chat': 0}}, '252,129,129'],
  ['the last column', {msgArgs: {'column-chat': 4}}, '167,134,214'],
  ['no row at all', {msgArgs: {'row-chat': '0'}}, undefined],
  ['a growl', {msgArgs: {'alpha-werewolf-growl': true}}, '0,0,0'],
  ['the own number', {msg: 'vote #5!'}, '255, 64, 129'],
  ['the own number with an ending', {msg: '5th is quiet'}, '255, 64, 129'],
  ['another number', {msg: '15 and 51'}, undefined],
  ['the start of a list', {msg: '5. wait'}, undefined],
])('the colour of %s', (_, line, colour) => {
  expect(new ChatMessage(line).getMessageStyle(true, 4).backgroundColor).toBe(
    colour && `rgba(${colour}${colour.includes(' ') ? ', ' : ','}0.2)`,
  )
  if (!('msgArgs' in line)) expect(new ChatMessage(line).getMessageStyle(false, 4)).toEqual({})
})
test('a whisper of the system is no system line', () => {
  expect(
    [whisper, 'game-player-died'].map(msgKey => new ChatMessage({authorId: 'system', msgKey}).isSystemMessage),
  ).toEqual([false, true])
})
