import {beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import type {Operation} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {nextGame} from '~/game/connection/currentGame'
import {connectionWasLost, receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {decisionsInDoubt, hearSnapshot} from '~/game/operations/decide'
import {selectSeat} from '~/game/operations/voting'
import {gameStatuses} from '~/game/protocol/ids'
import {unpack} from '~/game/protocol/kit'
import {commandMessage, type Command} from '~/game/protocol/messages'
import '~/game/roles/all'
import {protect} from '~/game/roles/doctor/state'
import {execute} from '~/game/roles/jailer/state'
import {seerCheck} from '~/game/roles/seer/state'
import {gameStatusSet} from '~/game/state/status'
import {TestTable} from '../../../server/games/roles/ruleCase.ts'

beforeEach(() => {
  vi.useFakeTimers()
  void nextGame()
})

/** Player 0 at a table whose commands can get lost. */
function sitDown(roles: string, prepare: (table: TestTable) => unknown = () => {}) {
  const table = new TestTable(roles)
  prepare(table)
  const store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: 'p0'})}))
  store.dispatch(gameStatusSet({status: gameStatuses.RUNNING}))
  let isDead = false
  const isInterrupted = vi.spyOn(connection, 'isInterrupted').mockReturnValue(false)
  const sent: string[] = []
  vi.spyOn(connection, 'emit').mockImplementation((name, raw) => {
    sent.push(name)
    const payload = unpack(commandMessage(name as Command), raw)
    if (!isDead) table.game.act('p0', name as Command, payload as never)
    return true
  })
  const hear = () => receive(store, 'game-snapshot', table.game.snapshot('p0'))
  hear()
  return {
    table,
    sent,
    async does(operation: Operation<unknown>) {
      store.dispatch(operation)
      frontDialog(store.getState())?.handlePositive?.()
      await vi.advanceTimersByTimeAsync(1000)
    },
    lineDies: () => {
      isDead = true
    },
    lineBreaks: () => isInterrupted.mockReturnValue(true),
    comesBack() {
      isDead = false
      isInterrupted.mockReturnValue(false)
      sent.length = 0
      decisionsInDoubt()
      connectionWasLost(store)
      store.dispatch(hearSnapshot(hear))
      // What the server answers.
      hear()
    },
  }
}
const knownTo = ({table}: ReturnType<typeof sitDown>, event: string) =>
  (table.game.snapshot('p0') as Record<string, unknown>)[event]

test.each<
  [
    what: string,
    roles: string,
    act: Operation<unknown>,
    event: string,
    known: object,
    prepare?: (table: TestTable) => unknown,
  ]
>([
  ['a choice', 'doctor', protect.tap('p3'), 'doctor-state', {targetPlayerId: 'p3'}],
  ['a check', 'seer', seerCheck.check('p3'), 'seer-state', {playerId: 'p3'}],
  [
    'a vote',
    'villager werewolf',
    selectSeat(3),
    'game-votes',
    {votings: {'day-village': {p0: ['p3']}}},
    table => table.voting(),
  ],
  [
    'a button',
    'jailer werewolf',
    execute.press(),
    'jailer-state',
    {shotsRemaining: 0},
    table => table.day().act(0, 'jailer-select', 3).night(),
  ],
])(
  '%s that was lost with the connection is sent again, and only then',
  async (_, roles, act, event, known, prepare) => {
    const own = sitDown(roles, prepare)
    own.lineDies()
    await own.does(act)
    expect(knownTo(own, event)).not.toMatchObject(known)
    own.comesBack()
    expect(own.sent).toHaveLength(1)
    expect(knownTo(own, event)).toMatchObject(known)
    own.comesBack()
    expect(own.sent).toEqual([])
  },
)

test('of several choices only those are sent again that the server has not heard; a new phase ends them', async () => {
  const own = sitDown('doctor werewolf')
  await own.does(protect.tap('p3'))
  own.lineDies()
  await own.does(protect.tap('p4'))
  await own.does(protect.tap('p5'))
  own.comesBack()
  expect(knownTo(own, 'doctor-state')).toMatchObject({targetPlayerId: 'p5'})
  own.lineDies()
  await own.does(protect.tap('p5'))
  own.comesBack()
  expect(knownTo(own, 'doctor-state')).not.toHaveProperty('targetPlayerId')
  own.lineDies()
  await own.does(protect.tap('p6'))
  own.table.night()
  own.comesBack()
  expect(own.sent).toEqual([])
})

test('what is decided without a connection waits for the next one, and follows what was lost before it', async () => {
  const own = sitDown('doctor werewolf')
  const patient = () => (knownTo(own, 'doctor-state') as {targetPlayerId?: string}).targetPlayerId
  own.lineDies()
  await own.does(protect.tap('p3'))
  own.lineBreaks()
  await own.does(protect.tap('p3'))
  own.comesBack()
  expect(patient()).toBeUndefined()
  own.lineBreaks()
  await own.does(protect.tap('p4'))
  expect(own.sent).toEqual([])
  own.comesBack()
  expect(patient()).toBe('p4')
  own.lineBreaks()
  await own.does(protect.tap('p5'))
  own.table.night()
  own.comesBack()
  expect(own.sent).toEqual([])
})
