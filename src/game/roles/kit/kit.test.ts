/** The kit's shapes, on made-up abilities. The roles that use them are played by the check in `groups/`. */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {armedAbility, buttonAbility, seatAbility, type Tap} from '~/game/roles/kit/ability'
import {roleChat} from '~/game/roles/kit/chat'
import {nightCheck} from '~/game/roles/kit/check'
import {lastingPlayer, severalPlayers} from '~/game/roles/kit/choice'
import {afterFirstDiscussion, allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import {heldItem} from '~/game/roles/kit/heldItem'
import {speakChoices} from '~/game/roles/kit/spokenChoices'
import {lastingSwitch, mutuallyExclusive, switchOfDay} from '~/game/roles/kit/switches'
import {deadPlayer, otherLivingPlayer} from '~/game/roles/kit/targets'
import {phaseChanged} from '~/game/state/phase'
import {game} from '~/game/state/slice'
import {called} from '~/platform/fake/current'
import {SOUNDS} from '~assets/out/sounds'
import {gameMoment} from '../../../../tests/gameMoment'

// The connection always claims to be open here. A lost one is imitated by `isConnected`, which
// makes the tests' own `send` fail.
vi.mock('~/game/connection/socket', () => ({
  connection: {isOpen: () => true, isInterrupted: () => false, emit: () => true},
}))

let store: Store
let sent: string[]
let isConnected: boolean
const state = () => store.getState()
/**
 * Events take the same way as real ones, as JSON text through `receive`, so the registered event
 * handlers are tested along with the kit.
 */
const tell = (event: string, payload: object) => receive(store, event, JSON.stringify(payload))
const question = () => frontDialog(state())
/**
 * Stands in for a command: without a connection it records nothing and returns `false`. Otherwise
 * `push` returns the new length, which is above 0, and the result is `true`.
 */
const record = (entry: string) => isConnected && sent.push(entry) > 0
/**
 * An entry is the tapped player followed by the whole selection after the tap, so 'p1: ' means
 * that p1 was deselected and nobody is left.
 */
const send = ({playerId, selectedIds}: Tap) => record(`${playerId}: ${selectedIds.join()}`)
const always = () => true

beforeEach(() => {
  void nextGame()
  store = createStore()
  sent = []
  isConnected = true
  // The tests rely on two of these players: p2 is known to be a doctor, which triggers the
  // villager warning, and p9 is dead.
  store.dispatch(
    gameMoment({role: 'villager', phase: 'day-voting', players: {2: {role: 'doctor'}, 9: {isAlive: false}}}),
  )
})

/**
 * The keys and abilities are declared once for all tests, but their values live in the store, so
 * each test starts with one use again.
 */
const KEY_USES = game.key('kit-test-uses', 1)
const setUses = game.sets('KIT_TEST_USES', {uses: KEY_USES})
const gunSwitch = switchOfDay('kit-test-gun-day', 'KIT_TEST_GUN')
const lampSwitch = lastingSwitch('kit-test-lamp', 'KIT_TEST_LAMP')
mutuallyExclusive(gunSwitch, lampSwitch)
/**
 * The conditions, the single use and the two kinds of question are each needed by one of the tests
 * below.
 */
const gun = armedAbility({
  armed: gunSwitch,
  when: allOf(canPerformVillageDayAction, afterFirstDiscussion),
  uses: KEY_USES,
  targets: otherLivingPlayer,
  question: () => ({msg: 'How it works', hintId: 'kit-test-hint'}),
  villagerWarning: () => 'A friend!',
  send,
  onSent: () => setUses({uses: 0}),
})

test('an armed ability fires only while armed, and spends nothing without a connection', () => {
  // This tap comes before arming and must do nothing.
  store.dispatch(gun.tap('p1'))
  store.dispatch(gun.press())
  isConnected = false
  // `send` returns `false` here, so `onSent` must not run: the use is kept and the gun stays armed
  // for another try.
  store.dispatch(gun.tap('p1'))
  expect([sent, gun.isActive(state()), KEY_USES(state())]).toEqual([[], true, 1])
  isConnected = true
  // Neither p0 nor the dead p9 is a valid target, so the gun stays armed past them. The shot at p1
  // spends the only use and disarms it, which leaves nothing for p3.
  for (const id of ['p0', 'p9', 'p1', 'p3']) store.dispatch(gun.tap(id))
  expect([sent, gunSwitch.isOn(state()), gun.isEnabled(state())]).toEqual([['p1: p1'], false, false])
})

// The changes are functions because this table is built when the module loads, before `beforeEach`
// has created a store.
test.each([
  ['in the first discussion', () => store.dispatch(phaseChanged({phase: 'day-discussion', day: 1}))],
  ['during the flood', () => tell('game-swamp-wolf-flood', {day: 1, active: true})],
  ['on the next day', () => store.dispatch(phaseChanged({phase: 'day-voting', day: 9}))],
  ['once the other ability is armed', () => store.dispatch(lampSwitch.set(true))],
])('it is no longer armed %s', (_, change) => {
  store.dispatch(gun.press())
  // Shows that the gun was armed at first, so that the later `false` can only come from the
  // change.
  expect(gun.isActive(state())).toBe(true)
  change()
  expect(gun.isActive(state())).toBe(false)
})

test('the warning about a known villager cannot be switched off, and confirming tests the target again', () => {
  store.dispatch(gun.press())
  store.dispatch(gun.tap('p2'))
  expect(question()).toMatchObject({msg: 'A friend!'})
  // The ordinary question has a `hintId`, and the warning must come without one.
  expect(question()).not.toHaveProperty('hintId')
  // The target dies while the question is open, so the confirmation must send nothing.
  tell('game-victims', {victims: [{targetPlayerId: 'p2', cause: 'GUNNER'}]})
  question()!.handlePositive!()
  expect(sent).toEqual([])
})

test.each([
  ['game-night-started', {day: 2}],
  ['game-state-update', {gameStatus: 'running', gamePhase: 'day-voting', day: 5, timeLeft: 20}],
])('a question closes when the phase ends before its countdown: %s', (event, payload) => {
  store.dispatch(gun.press())
  // The warning about p2 serves as the open question that the event has to close.
  store.dispatch(gun.tap('p2'))
  tell(event, payload)
  expect(question()).toBeUndefined()
})

test('several players: each tap is sent, a full choice takes no more, and a death makes room', () => {
  const choice = severalPlayers('kit-test-pair', 'KIT_TEST_PAIR', {max: 2, dayKey: 'kit-test-pair-day'})
  const watch = seatAbility({when: always, targets: otherLivingPlayer, choice, send})
  // The second tap on p1 takes them out again, p2 and p3 fill the two places, and p4 is refused
  // without anything being sent.
  for (const id of ['p1', 'p1', 'p2', 'p3', 'p4']) store.dispatch(watch.tap(id))
  tell('game-victims', {victims: [{targetPlayerId: 'p2', cause: 'GUNNER'}]})
  // The dead p2 no longer counts among the living, which leaves p3 alone and gives p5 the second
  // place.
  store.dispatch(watch.tap('p5'))
  expect(sent).toEqual(['p1: p1', 'p1: ', 'p2: p2', 'p3: p2,p3', 'p5: p3,p5'])
  // The choice was stored with the number of an earlier day, so it expires although nobody cleared
  // it.
  store.dispatch(phaseChanged({phase: 'night', day: 9}))
  expect(choice.selectedIds(state())).toEqual([])
})

test('a lasting choice of a dead player outlives the day; arming again takes it back on the server too', () => {
  const choice = lastingPlayer('kit-test-grave', 'KIT_TEST_GRAVE', {among: deadPlayer})
  const armed = switchOfDay('kit-test-grave-day', 'KIT_TEST_GRAVE_DAY')
  const revive = armedAbility({armed, when: always, targets: deadPlayer, choice, armingDeselects: always, send})
  store.dispatch(revive.press())
  // The living p1 is no target for this ability, so only p9 is sent.
  for (const id of ['p1', 'p9']) store.dispatch(revive.tap(id))
  store.dispatch(phaseChanged({phase: 'night', day: 9}))
  expect(choice.selectedIds(state())).toEqual(['p9'])
  // The switch expired with its day, but the choice did not. Pressing therefore arms again, and
  // `armingDeselects` withdraws p9 with the entry 'p9: '.
  store.dispatch(revive.press())
  expect([sent, choice.selectedIds(state())]).toEqual([['p9: p9', 'p9: '], []])
})

test('a choice is confirmed to a screen reader by a text on the screen or by the ability, never by both', () => {
  const choice = severalPlayers('kit-test-heard', 'KIT_TEST_HEARD', {max: 9})
  const watch = seatAbility({when: always, targets: otherLivingPlayer, choice, send})
  const heardAfter = (playerId: string) => {
    // Earlier announcements stay in the record, so only those added after this position belong to
    // the tap.
    const before = called('device.announce').length
    store.dispatch(watch.tap(playerId))
    return called('device.announce')
      .slice(before)
      .map(([words]) => words)
  }
  // The first tap selects p1 and is announced, the second deselects them and is silent.
  const withoutText = ['p1', 'p1'].map(heardAfter)
  // From here until `stopSpeaking` a text on the screen is taken to do the speaking, so the
  // ability itself must stay silent.
  const stopSpeaking = speakChoices()
  const withText = heardAfter('p2')
  stopSpeaking()
  expect([...withoutText, withText, heardAfter('p3')]).toEqual([['Done: 2 Player1'], [], [], ['Done: 4 Player3']])
})

test('a button can be undone after its last use', () => {
  const frenzy = buttonAbility({
    when: always,
    uses: KEY_USES,
    send: () => record('on'),
    onSent: () => setUses({uses: 0}),
    undo: {
      // Undoing is offered exactly when the use is spent, and it gives the use back. That is why
      // the third press can send 'on' again.
      isActive: root => KEY_USES(root) === 0,
      when: always,
      send: () => record('off'),
      onSent: () => setUses({uses: 1}),
    },
  })
  for (let presses = 0; presses < 3; presses++) store.dispatch(frenzy.press())
  expect(sent).toEqual(['on', 'off', 'on'])
})

test('a second item replaces a spent one', () => {
  const item = heldItem({
    ownsKey: 'kit-test-owns',
    usedKey: 'kit-test-used',
    receivedAction: 'KIT_TEST_RECEIVED',
    usedAction: 'KIT_TEST_USED',
  })
  // The three actions are dispatched in order and the uses are read after each: received gives 1,
  // used gives 0, and the second item gives 1.
  const uses = [item.received(), item.setUsed({used: true}), item.received()].map(action => {
    store.dispatch(action)
    return item.uses(state())
  })
  expect(uses).toEqual([1, 0, 1])
})

test("an own line is shown at once and is not doubled by the server's copy", () => {
  const {KEY_CHAT, newLine, say, setChat, clearChat} = roleChat(
    'kit-test-chat',
    'SET_KIT_TEST_CHAT',
    'game-medium-chat',
  )
  const lines = () => KEY_CHAT(state())
  store.dispatch(say('Who was it?'))
  // The server's copy carries this id as `pId`, which ties it to the line already shown. The two
  // then become one line that is no longer preliminary.
  const {preliminaryId} = lines()[0]!
  store.dispatch(newLine({id: '1', msg: 'Who was it?', pId: preliminaryId}))
  store.dispatch(newLine({id: '2', msg: 'The tall one'}))
  expect(lines().map(({id, preliminary}) => [id, preliminary])).toEqual([
    ['1', false],
    ['2', false],
  ])
  // One that the server has refused stays with those to whom it was said.
  store.dispatch(say('Too late'))
  store.dispatch(clearChat())
  store.dispatch(setChat([]))
  expect(lines()).toEqual([])
})

test('the answer to a check is gone with the new day, also one that came too late to have a target', () => {
  const check = nightCheck({role: 'test-watcher'}, {send: record, sound: SOUNDS.ROLE_SEER_SEE})
  // Only the first part of the result is dispatched, which stores the answer and leaves out the
  // sound. No target was selected before, so the new day has to clear the answer even without one.
  store.dispatch(check.answered('doctor')[0])
  store.dispatch(check.newDayStarted())
  expect(check.KEY_ANSWER(state())).toBeUndefined()
})
