/*
 * Checks the merged tables of server events and commands against the groups that define them, and
 * the reading and writing of payloads. The first tests compare names and owners across all groups,
 * so they notice a message that was added in one place only. The later ones take single messages
 * through `unpack` and `pack` to pin down what is dropped, refused or defaulted.
 */
import {expect, expectTypeOf, test} from 'vitest'
import * as chats from '~/game/protocol/chats'
import * as extras from '~/game/protocol/extras'
import * as game from '~/game/protocol/game'
import {pack, unpack} from '~/game/protocol/kit'
import * as lobby from '~/game/protocol/lobby'
import {commands, serverEvents, type GameSnapshot, type CommandPayload, type PayloadOf} from '~/game/protocol/messages'
import * as blockers from '~/game/protocol/roles/blockers'
import * as chainedDeaths from '~/game/protocol/roles/chainedDeaths'
import * as checks from '~/game/protocol/roles/checks'
import * as dayWeapons from '~/game/protocol/roles/dayWeapons'
import * as disguises from '~/game/protocol/roles/disguises'
import * as items from '~/game/protocol/roles/items'
import * as loneKillers from '~/game/protocol/roles/loneKillers'
import * as protectors from '~/game/protocol/roles/protectors'
import * as redirects from '~/game/protocol/roles/redirects'
import * as reveals from '~/game/protocol/roles/reveals'
import * as teams from '~/game/protocol/roles/teams'
import * as theDead from '~/game/protocol/roles/theDead'
import * as visits from '~/game/protocol/roles/visits'
import * as voteChangers from '~/game/protocol/roles/voteChangers'
import {catalogue, roleIdOf, type RoleConstant} from '~/roles/records/catalogue'

const groups = [
  lobby,
  game,
  chats,
  extras,
  blockers,
  chainedDeaths,
  checks,
  dayWeapons,
  disguises,
  items,
  loneKillers,
  protectors,
  redirects,
  reveals,
  teams,
  theDead,
  visits,
  voteChangers,
]

test('no group takes the name of a message of another', () => {
  // Gathers keys from exports whose name ends in the given word, such as `lobbyEvents`; other
  // exports like `chatLine` are passed over. Duplicates stay in this list but collapse in a merged
  // object: groups of 10 and 5 names sharing one give 15 here against 14 there.
  const names = (kind: 'events' | 'commands') =>
    groups.flatMap(group =>
      Object.entries(group)
        .filter(([name]) => name.toLowerCase().endsWith(kind))
        .flatMap(([, table]) => Object.keys(table)),
    )
  // One server event is expected to come from none of the groups, hence the 1.
  expect(names('events').length).toBe(Object.keys(serverEvents).length - 1)
  expect(names('commands').length).toBe(Object.keys(commands).length)
})

test('every owner is a part of the game or a role of the catalogue', () => {
  // The first eight repeat the owners in `kit` that are not roles, so a new part of the game must
  // be added here too.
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
  // Comparing the leftovers with an empty list makes a failure show the unknown owners themselves.
  expect(owners.filter(owner => !known.has(owner))).toEqual([])
})

// These expectations are checked by the type checker only; at run time they do nothing.
test('payloads are typed by their description', () => {
  expectTypeOf<CommandPayload<'doctor-protect'>['playerId']>().toEqualTypeOf<string>()
  expectTypeOf<PayloadOf<'doctor-state'>['day']>().toEqualTypeOf<number | undefined>()
  expectTypeOf<CommandPayload<'beast-hunter-place-trap'>['playerId']>().toEqualTypeOf<string | undefined>()
  expectTypeOf<NonNullable<GameSnapshot['harlot-state']>['targetPlayerId']>().toEqualTypeOf<string | undefined>()
  // An event is not a state, so it has no place in a snapshot.
  expectTypeOf<GameSnapshot>().not.toHaveProperty('game-night-started')
})

// Unknown fields such as `more` are dropped, and a wrong optional field is left out alone, but a
// missing required one refuses the whole message. No payload is read like `{}`, which here lacks
// `playerId`.
test.each([
  ['text', '{"playerId":"a","roleId":"seer","more":1}', {playerId: 'a', roleId: 'seer'}],
  ['an object', {playerId: 'a', roleId: 'seer'}, {playerId: 'a', roleId: 'seer'}],
  ['an optional field of the wrong kind', '{"playerId":"a","roleId":"seer","roleIconId":{}}', {playerId: 'a', roleId: 'seer'}],
  ['a missing field', '{"playerId":"a"}', undefined],
  ['no JSON', '{"playerId', undefined],
  ['a list', '[]', undefined],
  ['nothing', undefined, undefined],
])('a revealed role comes as %s', (_, raw, read) => expect(unpack(serverEvents['game-role-revealed'], raw)).toEqual(read))

test('an empty payload is an empty list or an object without fields', () => {
  for (const raw of [undefined, null, '', '{}']) expect(unpack(serverEvents['event-set-grid-overlay'], raw)).toEqual({})
  // `'{}'` is not among these: it is parsed and read as an object, so the default for an absent
  // payload does not apply.
  for (const raw of [undefined, null, '']) expect(unpack(serverEvents['ghost-wolf-hidden-vote'], raw)).toEqual([])
})

test('absent fields are left out; small games get objects', () => {
  expect(pack(commands['game-chat-public-msg'], {msg: 'hi', highlight: undefined, pId: 'ab12cd'})).toEqual(['{"msg":"hi","pId":"ab12cd"}'])
  expect(pack(commands['leave'], {})).toEqual([])
  expect(pack(commands['mg:open-new-game'], {type: 'memory'})).toEqual([{type: 'memory'}])
})
