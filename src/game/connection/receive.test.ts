/*
 * Feeds raw messages to `receive` and looks at what reaches the store. Each test registers its own
 * handlers with `hear`; most of them write to a small slice made for this purpose, whose keys
 * stand in for real game state. A fresh game and a fresh store precede each test, but the table of
 * handlers belongs to the module and is never emptied. A name heard in one test therefore stays
 * heard in the later ones, which matters wherever a test needs an event that nobody hears yet.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {slice} from '~/base/store'
import {nextGame} from '~/game/connection/currentGame'
import {connectionWasLost, hear, receive} from '~/game/connection/receive'
import {takeLoggedErrors} from '../../../tests/loggedErrors'

const heard = slice('heard')
const KEY_TARGET = heard.key<string>('target')
const KEY_DAY = heard.key<number>('day')
const KEY_KNOWN = heard.key('known', false)
const harlotStateSet = heard.sets('HEARD_HARLOT', {targetPlayerId: KEY_TARGET, day: KEY_DAY})
const daySet = heard.sets('HEARD_DAY', {day: KEY_DAY})
const knownSet = heard.sets('HEARD_KNOWN', {known: KEY_KNOWN})

let store: ReturnType<typeof createStore>
beforeEach(() => {
  nextGame()
  store = createStore()
})

test('an event becomes an action; what is missing clears its key; damaged and unknown ones change nothing', () => {
  hear({'harlot-state': harlotStateSet})
  receive(store, 'harlot-state', '{"targetPlayerId":"a","day":2}')
  const before = store.getState()
  // The first two are for an event that is heard, so only the unpacking can stop them: one is
  // broken JSON, the other an array where an object belongs. `toString` would be found by a lookup
  // that includes inherited names.
  for (const [name, raw] of [
    ['harlot-state', '{'],
    ['harlot-state', '[1]'],
    ['no-such-event', '{}'],
    ['toString', '{}'],
    ['game-role-revealed', '{"playerId":5}'],
  ])
    receive(store, name!, raw)
  // The same object and not merely an equal one: no action has produced a new state.
  expect(store.getState()).toBe(before)
  receive(store, 'harlot-state', '{"day":3}')
  expect([KEY_TARGET(store.getState()), KEY_DAY(store.getState())]).toEqual([undefined, 3])
})

test('a snapshot is one change, and its later parts see the earlier ones', () => {
  // Written first in the message but read second, because the protocol's order decides. Its
  // handler gets the state with day 4 already in it, before anything is dispatched, and so sets
  // `known` to true.
  hear({'harlot-state': harlotStateSet, 'gentlewolf-state': (_, state) => knownSet({known: KEY_DAY(state) === 4})})
  const look = vi.fn()
  store.subscribe(look)
  receive(
    store,
    'game-snapshot',
    JSON.stringify({'gentlewolf-state': {}, 'harlot-state': {day: 4}, 'game-night-started': {day: 9}, 'unheard-of': 1}),
  )
  expect(look).toHaveBeenCalledTimes(1)
  expect([KEY_DAY(store.getState()), KEY_KNOWN(store.getState())]).toEqual([4, true])
})

test('a kept field that is missing changes nothing, and null ends it; others are cleared', () => {
  // `protectCount` is put under `day` only to have a key to look at. The three calls below build
  // on each other: the second still finds `a` because the first has set it.
  hear({'flower-child-state': ({targetPlayerId, protectCount}) => harlotStateSet({targetPlayerId, day: protectCount})})
  const afterState = (payload: object) => {
    receive(store, 'flower-child-state', JSON.stringify(payload))
    return [KEY_TARGET(store.getState()), KEY_DAY(store.getState())]
  }
  expect(afterState({targetPlayerId: 'a', protectCount: 1})).toEqual(['a', 1])
  expect(afterState({})).toEqual(['a', undefined])
  expect(afterState({targetPlayerId: null})).toEqual([undefined, undefined])
})

test('after a lost connection a snapshot ends what it no longer holds, but no chat, no host and nothing told since', () => {
  const ended: string[] = []
  // Changes nothing in the store and notes only empty payloads, which is how the end of a state
  // arrives here.
  const note = (name: string) => (payload: object) => {
    if (!Object.keys(payload).length) ended.push(name)
    return undefined
  }
  hear({
    'game-swamp-wolf-flood': note('flood'),
    'game-lovers': note('lovers'),
    'game-sect-members': note('sect'),
    'lobby-info': note('host'),
    'werewolves-chat-history': note('chat'),
    'forger-shield-received': note('shield'),
    'forger-own-items': note('items'),
  })
  // Holds the sect and nothing else, so each other state told before is missing from it. Missing
  // alone ends nothing: the first call comes before the connection is lost.
  const snapshot = () => receive(store, 'game-snapshot', {'game-sect-members': {playerIds: ['a']}})
  receive(store, 'game-swamp-wolf-flood', {day: 2, active: true})
  receive(store, 'game-snapshot', {'game-lovers': {playerIds: ['a', 'b']}})
  receive(store, 'werewolves-chat-history', [{msg: 'hi'}])
  receive(store, 'lobby-info', {hostPlayerId: 'a'})
  snapshot()
  expect(ended).toEqual([])
  connectionWasLost(store)
  // Told anew on the present connection, so the lovers are no longer stale and outlive the
  // snapshot.
  receive(store, 'game-lovers', {playerIds: ['a', 'b']})
  // What only events have told is no state that could be missing.
  receive(store, 'forger-shield-received', {})
  // The shield's own payload is empty and has just been noted as if it were an end.
  ended.length = 0
  snapshot()
  // The first snapshot forgets the flood as it ends it, so the second has nothing left to end and
  // the name stands there once.
  snapshot()
  expect(ended).toEqual(['flood'])
})

// Neither name may be heard in an earlier test, or its event would be carried out at once instead
// of waiting.
test('what arrives before its role has loaded is heard afterwards, but not in the next game', () => {
  receive(store, 'gunner-state', '{"shotsRemaining":2}')
  receive(store, 'priest-state', '{"holyWaters":1}')
  hear({'gunner-state': ({shotsRemaining}) => daySet({day: shotsRemaining})})
  expect(KEY_DAY(store.getState())).toBe(2)
  // The priest's event is still waiting, as `hear` took out only the gunner's. It belongs to the
  // game that ends here; were it delivered after all, the day would become 1.
  nextGame()
  hear({'priest-state': ({holyWaters}) => daySet({day: holyWaters})})
  expect(KEY_DAY(store.getState())).toBe(2)
})

test('a handler or an operation that fails stops no other', async () => {
  hear({
    'mayor-state': () => {
      throw new Error('no mayor')
    },
    'pacifist-state': () => [
      daySet({day: 7}),
      async () => {
        throw new Error('no peace')
      },
    ],
  })
  receive(store, 'game-snapshot', '{"mayor-state":{},"pacifist-state":{}}')
  // The operation's rejection reaches the `catch` in `run` a microtask later. Without this turn
  // only the handler's error would have been logged.
  await Promise.resolve()
  expect(KEY_DAY(store.getState())).toBe(7)
  expect(takeLoggedErrors()).toHaveLength(2)
})

test('a thousand events in a burst, half of them nonsense, end where the last one says', () => {
  hear({'harlot-state': harlotStateSet})
  // Odd numbers carry the known event, and 999 is the last of them. The target is of the wrong
  // kind each time, yet the day beside it still counts.
  for (let i = 0; i < 1000; i++)
    receive(store, i % 2 ? 'harlot-state' : `noise-${i}`, JSON.stringify({day: i, targetPlayerId: {}}))
  expect(KEY_DAY(store.getState())).toBe(999)
})
