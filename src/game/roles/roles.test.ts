/** The first roles against the rules of their game: nights pass, targets die, the server answers. */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import {onlyListens, otherChats} from '~/game/chat/state'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import {roleRules} from '~/game/state/roleRules'
import '~/game/roles/all'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import {seerCheck} from '~/game/roles/seer/state'
import {seats} from '~/game/board/seats'
import {phaseChanged} from '~/game/state/phase'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {gameMoment} from '../../../tests/gameMoment'

const sent = vi.hoisted((): unknown[] => [])
vi.mock('~/game/send', () => ({
  send: (command: string, given: object) => {
    sent.push([command, ...Object.values(given)])
    return true
  },
}))

let store: Store
const state = () => store.getState()
const tell = (event: string, payload: object = {}) => receive(store, event, JSON.stringify(payload))
const night = (day: number) => store.dispatch(phaseChanged({phase: 'night', day}))
const daybreak = (day: number) => {
  store.dispatch(roleRules().newDayStarted())
  store.dispatch(phaseChanged({phase: 'day-voting', day}))
}
const play = (role: string) =>
  store.dispatch(
    gameMoment({
      role,
      phase: 'night',
      seats: 5,
      players: [{id: 'self'}, {id: 'a'}, {id: 'b'}, {id: 'dead', isAlive: false}, {id: 'known', role: 'jailer'}],
    }),
  )
beforeEach(() => {
  vi.useFakeTimers()
  nextGame()
  store = createStore()
  sent.length = 0
})

test.each([
  ['doctor', doctor.protect, doctor.protect.tap, 'doctor-protect'],
  ['bodyguard', bodyguard.protect, bodyguard.protect.tap, 'bodyguard-protect'],
] as const)('the %s guards one player until the next night', (role, selectors, protect, command) => {
  play(role)
  const guarded = () => ['a', 'b'].filter(id => selectors.playerIsSelected(id)(state()))
  expect(['self', 'a', 'dead'].map(id => selectors.playerIsSelectable(id)(state()))).toEqual([false, true, false])
  store.dispatch(protect('a'))
  store.dispatch(protect('b'))
  expect(guarded()).toEqual(['b'])
  store.dispatch(protect('b'))
  expect(guarded()).toEqual([])
  expect(sent).toEqual([
    [command, 'a'],
    [command, 'b'],
    [command, 'b'],
  ])
  store.dispatch(protect('a'))
  daybreak(1)
  expect([guarded(), selectors.playerIsSelectable('b')(state())]).toEqual([['a'], false])
  night(2)
  expect(guarded()).toEqual([])
  // The same player again is a new choice, not the old one taken back.
  store.dispatch(protect('a'))
  expect(guarded()).toEqual(['a'])
  tell(`${role}-state`, {targetPlayerId: 'b', day: 2})
  expect(guarded()).toEqual(['b'])
  tell('game-victims', {victims: [{targetPlayerId: 'b', cause: 'WEREWOLVES_VOTE'}]})
  tell(`${role}-state`)
  expect(guarded()).toEqual([])
})

test('the bodyguard has one attack to survive until the server says otherwise', () => {
  play('bodyguard')
  expect(bodyguard.KEY_PROTECTS_LEFT(state())).toBe(1)
  tell('bodyguard-state', {protectionsRemaining: 2})
  tell('bodyguard-protection-used')
  expect(bodyguard.KEY_PROTECTS_LEFT(state())).toBe(0)
})

test('the seer learns one role a night, and is asked before a night is wasted', () => {
  play('seer')
  const look = (id: string) => {
    store.dispatch(seerCheck.check(id))
    vi.advanceTimersByTime(300)
  }
  const question = () => frontDialog(state())
  for (const id of ['self', 'dead', 'a', 'b']) look(id)
  expect(sent).toEqual([['seer-check', 'a']])
  tell('seer-result', {roleId: 'werewolf'})
  expect(seerCheck.result(state())).toBe('werewolf')
  store.dispatch(phaseChanged({phase: 'day-voting', day: 1}))
  expect(seerCheck.result(state())).toBeUndefined()
  daybreak(1)
  night(2)
  look('known')
  expect(question()?.msg).toContain('Jailer')
  look('a')
  expect(question()?.msg).toContain('before')
  expect(sent).toHaveLength(1)
  // The answer comes when the night is over: nothing is checked any more.
  daybreak(2)
  question()!.handlePositive!()
  night(3)
  question()!.handlePositive!()
  vi.advanceTimersByTime(300)
  expect(sent).toEqual([
    ['seer-check', 'a'],
    ['seer-check', 'a'],
  ])
  tell('seer-state')
  expect([seerCheck.KEY_TARGET_ID(state()), seerCheck.playerWasCheckedBefore('a')(state())]).toEqual([undefined, false])
})

test('a check that was under way does not reach the next game', () => {
  play('seer')
  store.dispatch(seerCheck.check('a'))
  nextGame()
  vi.advanceTimersByTime(1000)
  expect(sent).toEqual([])
})

test.each([
  {role: 'werewolf', chats: ['WEREWOLF'], isListener: false, canVote: true},
  {role: 'sorcerer', chats: ['WEREWOLF'], isListener: true, canVote: false},
  {role: 'werewolf-fan', chats: [], isListener: false, canVote: false},
])('what the $role has of the pack at night', ({role, ...expected}) => {
  play(role)
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({sorcererBuffActive: true})}))
  const canVote = seats[1]!.isPlayerSelectable(state())
  expect({chats: otherChats(state()), isListener: onlyListens(state()), canVote}).toEqual(expected)
})
