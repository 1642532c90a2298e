/** How much work one event of the server causes, with every question about every seat asked again after it. */
import {expect, test, vi} from 'vitest'

const computed = vi.hoisted((): string[] => [])
vi.mock('~/base/store', async importOriginal => {
  const store = await importOriginal<typeof import('~/base/store')>()
  const select: typeof store.select = (inputs, compute) => store.select(inputs, (...values) => { computed.push(compute.name || String(compute).slice(0, 60)); return compute(...values) })
  return {...store, select}
})

const {rootReducer, select} = await import('~/base/store')
const {Player} = await import('~/core/records/player')
const {ownPlayerSet} = await import('~/core/state/ownPlayer')
const {ChatMessage} = await import('~/game/records/chatMessage')
const {Victim} = await import('~/game/records/victim')
const {Voting} = await import('~/game/records/voting')
const {joinSeats} = await import('~/game/seats/join')
const {APPEND_PUBLIC_CHAT} = await import('~/game/state/chats')
const {SET_VICTIMS} = await import('~/game/state/deaths')
const {SET_PHASE_CHANGED, UPDATE_PHASE_TIME} = await import('~/game/state/phase')
const {SET_PLAYERS} = await import('~/game/state/players')
const {SET_GAME_STATUS} = await import('~/game/state/status')
const {CHANGE_VOTING} = await import('~/game/state/votes')
type Seat = import('~/game/state/seat').Seat

/** A role that works something out for each seat. */
const role = {makeGridCellSelectors: (cell: Seat) => ({
  testRoleSeesVotes: select([cell.votingCount, cell.isPlayerAlive], function votesOfSeat(votes, alive) { return alive ? votes : 0 }),
  testRoleMayChoose: select([cell.playerId, cell.isPlayerAlive, cell.cannotKillTargetCauseOfGameState], function choiceOfSeat(id, alive, spared) { return !!id && alive && !spared }),
})}
const ALL = joinSeats({role, villager: {}})

const players = Array.from({length: 16}, (_, i) => new Player({id: `p${i}`, username: `Player ${i}`, gridIdx: i, isAlive: true, connectionStatus: 'connected'}))
let state = [
  ownPlayerSet({player: players[0]}), SET_PLAYERS({players}), SET_GAME_STATUS({status: 'running'}), SET_PHASE_CHANGED({phase: 'day-voting', day: 1}),
].reduce(rootReducer, {})

const ask = () => ALL.map(seat => Object.fromEntries(Object.entries(seat).map(([name, query]) => [name, typeof query === 'function' ? query(state) : query])))
function after(action: Parameters<typeof rootReducer>[1]) {
  const before = ask()
  computed.length = 0
  state = rootReducer(state, action)
  const now = ask()
  const changedSeats = now.flatMap((seat, i) => Object.keys(seat).some(name => !Object.is(seat[name], before[i]![name])) ? [i] : [])
  return {changedSeats, ofSeats: computed.filter(name => name.endsWith('OfSeat')).length, all: computed.length}
}

test('an event makes only those seats work that it changes', () => {
  expect(after(UPDATE_PHASE_TIME({seconds: 12}))).toEqual({changedSeats: [], ofSeats: 0, all: 0})
  // One list of lines for all bubbles is made anew; only its speaker's seat gets another one.
  expect(after(APPEND_PUBLIC_CHAT({chatMessage: new ChatMessage({msg: 'It was not me', authorId: 'p3'})}))).toEqual({changedSeats: [3], ofSeats: 0, all: 1})
  expect(after(APPEND_PUBLIC_CHAT({chatMessage: new ChatMessage({msgKey: 'somebody-voted', authorId: 'system'})}))).toEqual({changedSeats: [], ofSeats: 0, all: 1})
  // The voter shows a number, the target a vote.
  expect(after(CHANGE_VOTING({voting: new Voting('day-village').setVote('p4', 'p7')}))).toEqual({changedSeats: [4, 7], ofSeats: 1, all: 1})
  const death = after(SET_VICTIMS({victims: [new Victim({targetPlayerId: 'p7', cause: 'VILLAGE_VOTE'})], ownId: 'p0'}))
  expect(death.changedSeats).toEqual([4, 7])
  expect(death.ofSeats).toBe(2)
  expect(death.all).toBeLessThan(8)
})
