/** Events that only real servers send, so that no game against the local world reaches their handlers. */
import {beforeAll, expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import type {Query} from '~/base/store'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import type {GamePhase} from '~/game/protocol/ids'
import type {ServerEvent} from '~/game/protocol/messages'
import {playerIsDoused} from '~/game/roles/arsonist/state'
import {giveCrown} from '~/game/roles/assassin/state'
import {blightPlayerIsInfected} from '~/game/roles/blight/state'
import {playerIsDeluded} from '~/game/roles/illusionist/state'
import {column, investigation} from '~/game/roles/journalist/state'
import {loadRoles} from '~/game/roles/load'
import {markedPlayerId} from '~/game/roles/marksman/state'
import {autopsy} from '~/game/roles/mortician/state'
import {playerHasNightResults} from '~/game/roles/sheriff/state'
import {enchantedByDay} from '~/game/roles/siren/state'
import {watch} from '~/game/roles/spiritSeer/state'
import {jail} from '~/game/roles/warden/state'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {KEY_CHAT_OVERLAY} from '~/game/state/overlays'
import {gameMoment} from '../../../tests/gameMoment'

/**
 * The expected value is what the query of the case must give right after this event has been
 * received.
 */
type Step = readonly [event: ServerEvent, payload: object, expected: unknown]
/**
 * Steps of one case share a store, so each starts from the state that the one before has left, and
 * their order matters.
 */
type Case = readonly [role: string, phase: GamePhase, query: Query<unknown>, ...steps: Step[]]

/**
 * Author and date are the same for each line, so that lines differ only in id and words.
 */
const line = (id: string, msg: string) => ({id, msg, authorId: 'p1', date: 1})
/**
 * An expected value must differ from what the query gives just before its step, or the loop below
 * fails. The chat goes ['first'], ['first', 'second'], ['first', 'third'], ['first']: the last
 * repeats the first, but differs from its predecessor.
 */
const cases: readonly Case[] = [
  ['sheriff', 'night', playerHasNightResults('p1'), ['sheriff-night-results', {day: 2, victimIds: ['p1']}, true]],
  ['spirit-seer', 'night', watch.playerIsSelected('p1'), ['spirit-seer-selected', {targetPlayerIds: ['p1']}, true]],
  ['mortician', 'night', autopsy.KEY_VICTIM_IDS, ['mortician-victims', {victimIds: ['p1']}, ['p1']]],
  [
    'journalist',
    'night',
    investigation.KEY_VICTIM_IDS,
    ['journalist-victims', {victimIds: ['p1'], investigationsLeft: 2}, ['p1']],
  ],
  [
    'journalist',
    'night',
    column,
    ['journalist-result', {day: 2, targetPlayerId: 'p1', row: -1, column: 3, investigationsLeft: 1}, 3],
  ],
  ['warden', 'day-voting', jail.playerIsSelected('p1'), ['warden-selected', {targetPlayerIds: ['p1', 'p2']}, true]],
  ['marksman', 'night', markedPlayerId, ['marksman-marked', {playerId: 'p1', alreadyActive: false}, 'p1']],
  ['assassin', 'day-voting', giveCrown.uses!, ['assassin-inventory', {immunities: 3}, 3]],
  [
    'arsonist',
    'night',
    playerIsDoused('p1'),
    ['arsonist-doused', {playerIds: ['p1']}, true],
    ['arsonist-doused-removed', {playerId: 'p1'}, false],
  ],
  [
    'illusionist',
    'night',
    playerIsDeluded('p1'),
    ['illusionist-deluded', {deludedIds: ['p1']}, true],
    ['illusionist-deluded-removed', {playerId: 'p1'}, false],
  ],
  ['siren', 'day-voting', enchantedByDay('p1'), ['siren-enchanted', {targetPlayerIds: ['p1'], day: 2}, true]],
  ['blight', 'night', blightPlayerIsInfected('p1'), ['blight-infected', {infectedIds: ['p1']}, true]],
  [
    'villager',
    'day-voting',
    state => KEY_PUBLIC_CHAT(state).map(({msg}) => msg),
    ['public-chat-line', line('a', 'first'), ['first']],
    ['public-chat-line', line('b', 'second'), ['first', 'second']],
    ['public-chat-last-line-replaced', line('c', 'third'), ['first', 'third']],
    ['public-chat-last-line-removed', {}, ['first']],
  ],
  [
    'villager',
    'day-voting',
    state => !!KEY_CHAT_OVERLAY(state),
    ['event-set-chat-overlay', {imageTop: {url: 'snow'}}, true],
    ['event-set-chat-overlay', {}, false],
  ],
]

// Loaded once for all cases, with a minute's time. `void` makes the hook resolve to undefined, as
// vitest would take a returned function for a cleanup.
beforeAll(async () => void (await loadRoles()), 60_000)

// The test is named after the event of its last step, so 'arsonist-doused-removed' also stands for
// the 'arsonist-doused' before it.
for (const [role, phase, query, ...steps] of cases)
  test(`${steps.at(-1)![0]} reaches the ${role}`, () => {
    // A store for each case, so that no role sees what another case has received.
    const store = createStore()
    // The moment is set up before the first event, with the same day 2 that the payloads name.
    store.dispatch(gameMoment({role, phase, day: 2}))
    for (const [event, payload, expected] of steps) {
      // Without this check an event that changes nothing would pass whenever the expected value
      // was there already.
      expect(query(store.getState()), `before ${event}`).not.toEqual(expected)
      // The payload goes in as JSON text, so the parsing on the way to the handler is tested as
      // well.
      receive(store, event, JSON.stringify(payload))
      expect(query(store.getState()), event).toEqual(expected)
    }
  })
