/** What the kit does for roles that are not among the first ones. */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {modalActionCreators, modalSelectors} from '~/base/modals'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {askBeforeHarm} from '~/game/roles/kit/ask'
import {roleChat} from '~/game/roles/kit/chat'
import {switchOfDay, tapToChooseSeveral} from '~/game/roles/kit/choice'
import {SET_PHASE_CHANGED} from '~/game/state/phase'
import {SET_PLAYERS} from '~/game/state/players'
import {game} from '~/game/state/slice'

vi.mock('~/game/connection/socket', () => ({connection: {isOpen: () => true, emit: () => true}}))
let store: Store
beforeEach(() => {
  store = createStore()
})

const KEY_PAIR = game.key<readonly string[]>('kit-test-pair', [])
const pairSet = game.sets('KIT_TEST_PAIR', {ids: KEY_PAIR})
test('two players are told together, not one by one', () => {
  const tell = vi.fn()
  const tap = tapToChooseSeveral({
    count: 2,
    chosen: KEY_PAIR,
    select: ids => dispatch => {
      dispatch(pairSet({ids}))
    },
    tell,
  })
  for (const id of ['a', 'a', 'b', 'c', 'd']) store.dispatch(tap(id))
  expect(tell.mock.calls).toEqual([[['b', 'c']]])
  expect(KEY_PAIR(store.getState())).toEqual(['b', 'c'])
})

test('what is switched on counts for today, and only while it may be used', () => {
  let may = true
  const gun = switchOfDay('kit-test-gun-day', 'KIT_TEST_GUN', () => may)
  const isOn = () => gun.isOn(store.getState())
  store.dispatch(SET_PHASE_CHANGED({phase: 'day-voting', day: 2}))
  store.dispatch(gun.set(true))
  const seen = [isOn()]
  may = false
  seen.push(isOn())
  may = true
  store.dispatch(SET_PHASE_CHANGED({phase: 'night', day: 3}))
  expect([...seen, isOn()]).toEqual([true, false, false])
})

test("an own line stands in the chat at once and is not doubled by the server's copy", () => {
  const {KEY_CHAT, newLine, say} = roleChat('kit-test-chat', 'SET_KIT_TEST_CHAT', 'game-medium-chat')
  const lines = () => KEY_CHAT(store.getState())
  store.dispatch(say('Who was it?'))
  const {preliminaryId} = lines()[0]!
  store.dispatch(newLine({id: '1', msg: 'Who was it?', pId: preliminaryId}))
  store.dispatch(newLine({id: '2', msg: 'The tall one'}))
  expect(lines().map(({id, preliminary}) => [id, preliminary])).toEqual([
    ['1', false],
    ['2', false],
  ])
})

test('whoever aims at a known villager is warned, with every hint switched off', () => {
  const players = ['self', 'friend', 'stranger'].map(
    (id, gridIdx) => new Player({id, gridIdx, isAlive: true, role: id === 'friend' ? 'doctor' : undefined}),
  )
  store.dispatch(ownPlayerSet({player: players[0]}))
  store.dispatch(SET_PLAYERS({players}))
  const fire = vi.fn()
  const aim = (id: string) =>
    store.dispatch(
      askBeforeHarm(id, {
        warning: 'A friend!',
        msg: 'How it works',
        hintId: 'kit-test-hint',
        can: () => true,
        act: () => fire(id),
      }),
    )
  aim('stranger')
  aim('friend')
  expect(fire.mock.calls).toEqual([['stranger']])
  expect(modalSelectors.modalDataDeprecated(store.getState())).toMatchObject({msg: 'A friend!'})
  expect(modalSelectors.modalDataDeprecated(store.getState())).not.toHaveProperty('hintId')
  store.dispatch(modalActionCreators.hideModalDeprecated())
  expect(fire).toHaveBeenCalledTimes(1)
})
