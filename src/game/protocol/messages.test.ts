import {expect, expectTypeOf, test} from 'vitest'
import * as chats from '~/game/protocol/chats'
import * as extras from '~/game/protocol/extras'
import * as game from '~/game/protocol/game'
import {pack, unpack} from '~/game/protocol/kit'
import * as lobby from '~/game/protocol/lobby'
import {commands, serverEvents, type GameSnapshot, type GivenTo, type PayloadOf} from '~/game/protocol/messages'
import * as guardians from '~/game/protocol/roles/guardians'
import * as hunters from '~/game/protocol/roles/hunters'
import * as loners from '~/game/protocol/roles/loners'
import * as seekers from '~/game/protocol/roles/seekers'
import * as villagers from '~/game/protocol/roles/villagers'
import * as werewolves from '~/game/protocol/roles/werewolves'
import {catalogue, roleIdOf, type RoleConstant} from '~/roles/records/catalogue'

const groups = [lobby, game, chats, extras, seekers, guardians, hunters, villagers, werewolves, loners]

test('no group takes the name of a message of another', () => {
  const names = (kind: 'Events' | 'Commands') =>
    groups.flatMap(group =>
      Object.entries(group)
        .filter(([name]) => name.endsWith(kind))
        .flatMap(([, table]) => Object.keys(table)),
    )
  expect(names('Events').length).toBe(Object.keys(serverEvents).length - 1)
  expect(names('Commands').length).toBe(Object.keys(commands).length)
})

test('every owner is a part of the game or a role of the catalogue', () => {
  const known = new Set([
    'game',
    'lobby',
    'chat',
    'voice',
    'drafting',
    'role-cards',
    'mini-games',
    'hangman',
    ...(Object.keys(catalogue) as RoleConstant[]).map(roleIdOf),
  ])
  const owners = [...Object.values(serverEvents), ...Object.values(commands)].map(({owner}) => owner as string)
  expect(owners.filter(owner => !known.has(owner))).toEqual([])
})

test('payloads are typed by their description', () => {
  expectTypeOf<GivenTo<'doctor-protect'>['playerId']>().toEqualTypeOf<string>()
  expectTypeOf<PayloadOf<'doctor-state'>['day']>().toEqualTypeOf<number | undefined>()
  expectTypeOf<GivenTo<'beast-hunter-place-trap'>['playerId']>().toEqualTypeOf<string | undefined>()
  expectTypeOf<NonNullable<GameSnapshot['harlot-state']>['targetPlayerId']>().toEqualTypeOf<string | undefined>()
  expectTypeOf<GameSnapshot>().not.toHaveProperty('game-night-started')
})

test.each([
  ['text', '{"playerId":"a","roleId":"seer","more":1}', {playerId: 'a', roleId: 'seer'}],
  ['an object', {playerId: 'a', roleId: 'seer'}, {playerId: 'a', roleId: 'seer'}],
  ['an optional field of the wrong kind', '{"playerId":"a","roleId":"seer","roleIconId":7}', {playerId: 'a', roleId: 'seer'}],
  ['a missing field', '{"playerId":"a"}', undefined],
  ['no JSON', '{"playerId', undefined],
  ['a list', '[]', undefined],
  ['nothing', undefined, undefined],
])('a revealed role comes as %s', (_, raw, read) => expect(unpack(serverEvents['game-role-revealed'], raw)).toEqual(read))

test('an empty payload is an empty list or an object without fields', () => {
  for (const raw of [undefined, null, '', '{}']) expect(unpack(serverEvents['event-set-grid-overlay'], raw)).toEqual({})
  for (const raw of [undefined, null, '']) expect(unpack(serverEvents['ghost-wolf-hidden-vote'], raw)).toEqual([])
})

test('absent fields are left out; small games get objects', () => {
  expect(pack(commands['game-chat-public-msg'], {msg: 'hi', highlight: undefined, pId: 'ab12cd'})).toEqual(['{"msg":"hi","pId":"ab12cd"}'])
  expect(pack(commands['leave'], {})).toEqual([])
  expect(pack(commands['mg:open-new-game'], {type: 'memory'})).toEqual([{type: 'memory'}])
})
