/*
 * Checks what becomes of decisions that the server may not have heard. A store with the real
 * handlers faces a table with the real rules, and the mocked connection between them can swallow
 * commands or report an interruption. A test decides something, lets the line come back, and
 * compares what the player sees, what was sent again and what the server knows. Time is faked, and
 * each test starts a new current game.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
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
import {protect, target} from '~/game/roles/doctor/state'
import {shoot} from '~/game/roles/gunner/state'
import {execute} from '~/game/roles/jailer/state'
import {seerCheck} from '~/game/roles/seer/state'
import {gameStatusSet} from '~/game/state/status'
import {KEY_VOTINGS} from '~/game/state/votes'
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
  // An interruption is known to the client, whereas `isDead` stands for a line that loses commands
  // unnoticed.
  const isInterrupted = vi.spyOn(connection, 'isInterrupted').mockReturnValue(false)
  const sent: string[] = []
  // Notes each command, even a lost one, and returns true in both cases, so the client believes
  // that it was sent. The payload is unpacked as it would be from the wire.
  vi.spyOn(connection, 'emit').mockImplementation((name, raw) => {
    sent.push(name)
    const payload = unpack(commandMessage(name as Command), raw)
    if (!isDead) table.game.act('p0', name as Command, payload as never)
    return true
  })
  // Takes the snapshot anew at each call, so it shows the table as it is then.
  const hear = () => receive(store, 'game-snapshot', table.game.snapshot('p0'))
  hear()
  const hearAnswers = () => {
    // The splice empties the list, so that no event is heard twice; those for other players are
    // dropped.
    for (const {to, event, payload} of table.events.splice(0)) if (to === 'p0') receive(store, event, payload)
  }
  return {
    table,
    sent,
    sees: <T>(query: Query<T>) => query(store.getState()),
    async does(operation: Operation<unknown>) {
      store.dispatch(operation)
      // Confirms the dialog if the operation has opened one. The second of fake time that follows
      // lets delayed work run.
      frontDialog(store.getState())?.handlePositive?.()
      await vi.advanceTimersByTimeAsync(1000)
    },
    lineDies: () => {
      isDead = true
    },
    lineBreaks: () => isInterrupted.mockReturnValue(true),
    /** `beforeAnswer` runs while what is sent again is on its way. */
    comesBack(beforeAnswer = () => {}) {
      isDead = false
      isInterrupted.mockReturnValue(false)
      // From here on `sent` holds only what is sent again. Events from the time of the
      // interruption are thrown away, as they never reached the player.
      sent.length = 0
      table.events.length = 0
      // The same order as on a real connection: doubt at the break, the loss on connecting, then
      // the snapshot. The answers come last, which leaves `beforeAnswer` a moment when the server
      // has decided but the player has not heard.
      decisionsInDoubt()
      connectionWasLost(store)
      store.dispatch(hearSnapshot(hear))
      beforeAnswer()
      hearAnswers()
    },
  }
}
/**
 * The village voting must exist in the state, so a test that uses this opens it at the table
 * first.
 */
const villageVotes: Query<unknown> = state => KEY_VOTINGS(state)['day-village']!.getVotes()
/**
 * Asks the server's side, not the store: what the snapshot for player 0 would say under this event
 * right now.
 */
const knownTo = ({table}: ReturnType<typeof sitDown>, event: string) =>
  (table.game.snapshot('p0') as Record<string, unknown>)[event]

test.each<
  [
    what: string,
    roles: string,
    act: Operation<unknown>,
    shown: Query<unknown>,
    event: string,
    known: object,
    prepare?: (table: TestTable) => unknown,
  ]
>([
  ['a choice', 'doctor', protect.tap('p3'), target.targetId, 'doctor-state', {targetPlayerId: 'p3'}],
  ['a check', 'seer', seerCheck.check('p3'), seerCheck.KEY_TARGET_ID, 'seer-state', {playerId: 'p3'}],
  [
    'a vote',
    'villager werewolf',
    selectSeat(3),
    villageVotes,
    'game-votes',
    {votings: {'day-village': {p0: ['p3']}}},
    table => table.voting().vote(2, 4),
  ],
  [
    'a button',
    'jailer werewolf',
    execute.press(),
    execute.isActive,
    'jailer-state',
    {shotsRemaining: 0},
    table => table.day().act(0, 'jailer-select', 3).night(),
  ],
  [
    'a shot',
    'gunner werewolf',
    dispatch => [shoot.press(), shoot.tap('p3')].forEach(dispatch),
    shoot.uses!,
    'gunner-state',
    {shotsRemaining: 1},
    table => table.voting(),
  ],
])(
  '%s that was lost with the connection is sent again, and only then; it stays in sight',
  async (_, roles, act, shown, event, known, prepare) => {
    const own = sitDown(roles, prepare)
    // The comparison before and after shows that the decision is visible at once, although the
    // server has heard nothing.
    const before = own.sees(shown)
    own.lineDies()
    await own.does(act)
    const after = own.sees(shown)
    expect(after).not.toEqual(before)
    expect(knownTo(own, event)).not.toMatchObject(known)
    own.comesBack(() => expect(own.sees(shown)).toEqual(after))
    // One command is enough even for the shot, which takes a press and a tap.
    expect(own.sent).toHaveLength(1)
    expect(knownTo(own, event)).toMatchObject(known)
    // Coming back a second time sends nothing, since the server knows the decision by now.
    own.comesBack()
    expect(own.sent).toEqual([])
  },
)

test('of several choices only those are sent again that the server has not heard; a new phase ends them', async () => {
  const own = sitDown('doctor werewolf')
  // This choice still arrives. The two after it are lost, and of p3, p4 and p5 the last must win.
  await own.does(protect.tap('p3'))
  own.lineDies()
  await own.does(protect.tap('p4'))
  await own.does(protect.tap('p5'))
  own.comesBack()
  expect(knownTo(own, 'doctor-state')).toMatchObject({targetPlayerId: 'p5'})
  own.lineDies()
  // A second tap on the chosen player takes the choice back, so the server must end up without a
  // target.
  await own.does(protect.tap('p5'))
  own.comesBack()
  expect(knownTo(own, 'doctor-state')).not.toHaveProperty('targetPlayerId')
  own.lineDies()
  await own.does(protect.tap('p6'))
  // The table moves on to the next phase while p6 is still unheard, and the late choice must not
  // be sent into it.
  own.table.night()
  own.comesBack()
  expect(own.sent).toEqual([])
})

test('what is decided without a connection waits for the next one, and follows what was lost before it', async () => {
  const own = sitDown('doctor werewolf')
  const patient = () => (knownTo(own, 'doctor-state') as {targetPlayerId?: string}).targetPlayerId
  own.lineDies()
  // The first tap is lost unnoticed and the second is made during a known interruption. Together
  // they choose p3 and take it back, which leaves no target.
  await own.does(protect.tap('p3'))
  own.lineBreaks()
  await own.does(protect.tap('p3'))
  own.comesBack()
  expect(patient()).toBeUndefined()
  own.lineBreaks()
  await own.does(protect.tap('p4'))
  // The list was last emptied when the line came back, so it also shows that neither tap on p3 was
  // sent then; p4 is still waiting.
  expect(own.sent).toEqual([])
  own.comesBack()
  expect(patient()).toBe('p4')
  own.lineBreaks()
  await own.does(protect.tap('p5'))
  // A waiting decision ends with its phase just like a lost one.
  own.table.night()
  own.comesBack()
  expect(own.sent).toEqual([])
})

test('what the server refuses when it is sent again goes away, and others keep the votes that they have given since', async () => {
  const doctor = sitDown('doctor werewolf')
  doctor.lineDies()
  await doctor.does(protect.tap('p3'))
  // Changes the rules for player 0 during the interruption, so that the choice sent again is
  // refused. It stays in sight until the answer and goes with it.
  doctor.table.effect(0, {blocks: true})
  doctor.comesBack(() => expect(doctor.sees(target.targetId)).toBe('p3'))
  expect(doctor.sees(target.targetId)).toBeUndefined()

  const villager = sitDown('villager werewolf', table => table.voting())
  villager.lineDies()
  await villager.does(selectSeat(3))
  // While the villager is away, p2 votes and the villager is barred from voting.
  villager.table.vote(2, 4).effect(0, {barsVote: true})
  const othersVote = {playerId: 'p2', targetPlayerId: 'p4'}
  // Before the answer, the snapshot's vote stands beside the own one that is in doubt. The refusal
  // must remove the own vote alone and not return to the votes from before the break.
  villager.comesBack(() =>
    expect(villager.sees(villageVotes)).toEqual([othersVote, {playerId: 'p0', targetPlayerId: 'p3'}]),
  )
  expect(villager.sees(villageVotes)).toEqual([othersVote])
})
