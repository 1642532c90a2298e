/*
 * Checks what a reader sees of chat lines, mostly by comparing rendered text with whole sentences.
 * The cases run from gaps in a text, through authors and seats, to malformed arguments and the
 * last line of a game. players and look are shared by the later tests, so a change to a seat, a
 * name or the blocked set alters the expected strings. Lines drawn as cells need a store, and each
 * such render gets a new one.
 */
import {fireEvent, render, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {createStore} from '~/base/createStore'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {ChatMessage} from '~/game/records/chatMessage'
import {roles} from '~/roles/records/all'
import {english} from '~/texts/english'
import {ChatCellSimple, type ChatLook} from '~/ui/chat/ChatCellSimple'
import {ChatLines} from '~/ui/chat/ChatLines'
import {FilledText} from '~/ui/chat/SystemMessage'
import {weatherText, winnerText, type Argument} from '~/ui/chat/systemTexts'
import {plainText} from '~/ui/chat/systemWords'
import type {ListProps} from '~/ui/sharedProps'

// The mocked list draws no rows but the number of distinct keys, so two lines with the same key
// would read 1 keys.
vi.mock('~/ui/layout/List', () => ({
  List: ({items, keyOf}: ListProps<unknown>) => `${new Set(items.map(keyOf)).size} keys`,
}))

const named = (more: object) => ({'player-username': '3 Tilda', ...more})
// {1} voted for {0} with A and B picks by number and not by order, which gives B voted for A. A
// digit without braces, as in Day 2, is plain text.
test.each<[string, string, Argument[], string]>([
  ['gaps in any order', '{1} voted for {0}', ['A', 'B'], 'B voted for A'],
  ['numbers of its own', 'Day 2: {0}', ['fog'], 'Day 2: fog'],
  ['a role', '{0} died', [named({'player-role': 'seer'})], '3 Tilda (Seer) died'],
  ['a role of a newer version', '{0} died', [named({'player-role': 'cook'})], '3 Tilda died'],
  ['an aura', '{0}', [named({'player-aura': 'EVIL'})], '3 Tilda (Evil)'],
  ['an aura that nobody knows', '{0}', [named({'player-aura': 'PINK'})], '3 Tilda ()'],
  ['a team', '{0}', [{team: 'WEREWOLF'}], 'Werewolves'],
  ['a list of names', '{0}', [['3 Tilda', '6 Osk']], '3 Tilda, 6 Osk'],
  ['no votes at all', 'It takes {0}', [{'required-vote-count': 0}], 'It takes 0'],
  ['a day that is no number', 'Day {0}', [{day: {}}], 'Day '],
  ['a missing argument', 'Hello{3}!', [], 'Hello!'],
])('a text with %s', (_, text, args, expected) => {
  expect(
    render(
      <div>
        <FilledText text={text} args={args} />
      </div>,
    ).container.textContent,
  ).toBe(expected)
})
test('no text shows its gaps when the server sends no values', () => {
  // Tries each English text without args; a single brace left in the result fails.
  for (const text of Object.values(english)) expect(plainText({text})).not.toMatch(/[{}]/)
})
test('a role is named in both languages where they differ', () => {
  // Only the getter of the shown name is mocked, so the English name stays Seer and the two
  // differ.
  const name = vi.spyOn(roles.SEER, 'name', 'get').mockReturnValue('Hellseher')
  const args = [named({'player-role': 'seer'})]
  expect(
    render(
      <div>
        <FilledText text="{0}" args={args} />
      </div>,
    ).container.textContent,
  ).toBe('3 Tilda (Hellseher / Seer)')
  // The roles are shared, so the real getter has to be back before later tests draw them.
  name.mockRestore()
})
test('weather that nobody knows has neither picture nor words', () => {
  expect(weatherText(2, 'blizzard').picture).toBe('chat_snow')
  // Plain objects inherit constructor, so a lookup that took inherited keys would find a function
  // here. toEqual passes over a picture that is undefined.
  expect(weatherText(2, 'constructor')).toEqual({text: 'Day {0}. {1}', args: [2, '']})
})

/**
 * gridIdx counts from 0 and the shown seat from 1: 6 reads as 7. The spectator's -1 means no seat,
 * so no number is shown.
 */
const players = [
  new Player({id: 'a', username: 'Ana', gridIdx: 6}),
  new Player({id: 'b', username: 'Bo', gridIdx: 2}),
  new Player({id: 's', username: 'Spec', gridIdx: -1, spectate: true}),
]
const look: ChatLook = {players, blockedPlayerIdsAsSet: new Set(['b']), highlightOnPing: true, ownGridIdx: 0}
// Each row holds the line, props that override look, and the full text. textContent puts nothing
// between elements, hence you7 in the whisper.
test.each<[string, object, object, string]>([
  ['a player', {authorId: 'a', msg: 'hi'}, {}, '7 Ana hi'],
  ['a player without a seat', {authorId: 's', msg: 'hi'}, {}, 'Spec hi'],
  ['somebody who has gone', {authorId: 'gone', msg: 'hi'}, {}, 'hi'],
  ['a player in a lobby', {authorId: 'a', msg: 'hi'}, {hideGridIdx: true}, 'Ana hi'],
  ['a player whose name is hidden', {authorId: 'a', msg: 'hi'}, {hidePlayerNames: true}, '7 hi'],
  ['a role that hides who it is', {authorId: 'jailer', msg: 'talk'}, {}, 'Jailer talk'],
  ['a werewolf without a name', {authorId: 'werewolf #2', msg: 'grr'}, {}, 'Werewolf 2 grr'],
  ['somebody who is blocked', {authorId: 'b', msg: 'insults'}, {}, '3 Bo A player you have blocked said something.'],
  [
    'a whisperer',
    {authorId: 'a', msg: 'psst', msgKey: 'game-private-message-from', msgArgs: {player: {'player-username': '7 Ana'}}},
    {},
    '7 Ana whispers to you7 Ana psst',
  ],
  [
    'the game',
    {authorId: 'system', msgKey: 'game-player-died', msgArgs: {'player-username': '3 Bo', cause: 'GUNNER'}},
    {},
    '3 Bo was shot.',
  ],
  ['the game, in words this version does not know', {authorId: 'system', msgKey: 'game-new-thing'}, {}, ''],
])('%s speaks', (_, line, more, expected) => {
  const {container} = render(
    <Provider store={createStore()}>
      <ChatCellSimple {...look} {...more} chatMessage={new ChatMessage(line)} />
    </Provider>,
  )
  // A string pattern replaces only the first match, so a second en space would fail the
  // comparison.
  expect(container.textContent!.replace('\u2002', ' ')).toBe(expected)
})
// Each value is awkward in its own way: an object whose toString can't be called throws when
// turned into a string, constructor is an inherited key, and null has no properties.
test.each([{toString: 1}, [null], 'constructor', null])('no line of the game throws on the argument %j', wrong => {
  const names = ['status', 'cause', 'day', 'weather', 'role', 'text', 'count', 'required-vote-count']
  const msgArgs = {
    ...Object.fromEntries(names.map(name => [name, wrong])),
    player: {'player-username': wrong},
    args: [wrong],
  }
  const lines = [
    'game-over-winners',
    'game-player-died',
    'game-day-discussion-intro',
    'game-day-voting-intro',
    'game-role-result',
    'game-rose-from-player',
    'game-private-message-from',
  ].map(msgKey => new ChatMessage({authorId: msgKey.includes('private') ? 'a' : 'system', msgKey, msgArgs}))
  const {container} = render(
    <Provider store={createStore()}>
      {lines.map(line => (
        <ChatCellSimple key={line.id} {...look} chatMessage={line} />
      ))}
    </Provider>,
  )
  // A plain object that had been turned into text would show up as [object.
  expect(container.textContent).not.toContain('[object')
})
test('a name leads to the seat of whoever has one', () => {
  const go = vi.fn()
  render(
    <Provider store={createStore()}>
      {['a', 's'].map(authorId => (
        <ChatCellSimple
          key={authorId}
          {...look}
          onPressAuthor={go}
          chatMessage={new ChatMessage({authorId, msg: 'hi'})}
        />
      ))}
    </Provider>,
  )
  // getByRole throws unless exactly one button exists, so this also proves that the spectator's
  // name is none.
  fireEvent.click(screen.getByRole('button'))
  expect(go).toHaveBeenCalledWith(players[0])
})

test.each([
  ['STATUS_GAME_OVER_WINNER_ZOMBIES', 'game_over_winner_zombies'],
  ['STATUS_GAME_OVER_WINNER_THIRD_ROW', 'game_over_win_third_row'],
  ['STATUS_GAME_OVER_ALL_DISCONNECTED', 'chat_tie'],
] as const)('the last line of a game that ends with %s', (status, key) => {
  expect(winnerText({status}).text).toBe(strings[key])
})

test('two lines whose authors chose the same preliminary id stay apart', () => {
  // The pId and msg are equal and only the authors differ, so the key must depend on more than the
  // pId.
  const chats = ['a', 's'].map(authorId => ChatMessage.fromObject({authorId, msg: 'hi', pId: 'same'})!)
  render(
    <Provider store={createStore()}>
      <ChatLines chats={chats} players={players} highlightOnPing />
    </Provider>,
  )
  expect(screen.queryByText('2 keys')).not.toBeNull()
})
