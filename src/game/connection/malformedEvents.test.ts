/** A server that is newer than the app, or has lost its mind. */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Logger} from '~/base/logger'
import type {Query} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {pack} from '~/game/protocol/kit'
import {eventMessage, serverEvents, type ServerEvent} from '~/game/protocol/messages'
import '~/game/roles/all'
import {seats} from '~/game/board/seats'
import {showsVoteCount, voteTargetOf} from '~/game/board/votes/visibleVotes'
import {Random} from '../../../server/games/engine/random.ts'
import {simulate, type SentEvent} from '../../../server/games/simulate.ts'
import {differences} from '../../../tests/simulation/differences'
import {gameQueries} from '../../../tests/simulation/gameQueries'
import {appsView, worldsView} from '../../../tests/simulation/views'

// The rest of the module stays real; only `leaveRefused` is replaced, by an operation that does
// nothing.
vi.mock('~/game/operations/leave', async importOriginal => ({
  ...(await importOriginal<object>()),
  leaveRefused: () => async () => {},
}))
vi.mock('~/core/operations/catalogue', () => ({getAllPurchasableItems: () => async () => undefined}))
vi.mock('~/inventory/operations/inventory', () => ({loadInventory: () => async () => undefined}))
vi.mock('~/shop/battlePass/operations', () => ({getCurrentBattlePassAndSeason: () => async () => undefined}))

/**
 * Filled while the simulation runs, once, when the module loads. The rounds below replay these
 * same payloads, so nothing may change them in place.
 */
const sent: SentEvent[] = []
const {game} = simulate(11, {
  watch: each => {
    sent.push(each)
  },
})
/**
 * Needs a game with a werewolf in it: without one, reading `id` throws before any test starts.
 */
const me = game.seats.find(({role}) => role === 'werewolf')!.id
const ownEvents = sent.filter(({to}) => to === me)
const ofVotes = seats.flatMap(seat => [showsVoteCount(seat), voteTargetOf(seat)])
/**
 * Whatever takes exactly one parameter is held to be a query of the state. Constants and functions
 * with more parameters fall out here, as does one whose only parameter has a default, since its
 * `length` is 0.
 */
const queries: Query<unknown>[] = [...gameQueries, ...seats, ofVotes].flatMap(some =>
  Object.values(some).filter((query): query is Query<unknown> => typeof query === 'function' && query.length === 1),
)

let store: ReturnType<typeof createStore>
/**
 * A spy without a replacement still logs. `receive` never throws and hands what its handlers and
 * operations throw to `logError`, so this is where such failures become visible.
 */
const failures = vi.spyOn(Logger, 'logError')
/**
 * Packed as the server would do it, so that absurd values also meet the unpacking and not only the
 * handlers.
 */
const say = (event: ServerEvent, payload: unknown) =>
  receive(store, event, ...(pack(eventMessage(event), payload) as [unknown]))
// `nextGame` ends the previous game with its timers and waiting events. The function given back is
// run by Vitest after the test and restores the real clock.
beforeEach(() => {
  vi.useFakeTimers()
  nextGame()
  store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: me})}))
  failures.mockClear()
  return () => {
    vi.useRealTimers()
  }
})

/**
 * Besides wrong types there are values that pass a type check and are wrong all the same:
 * `__proto__` and `toString` are found on plain objects by a careless lookup, 2 ** 53 is past the
 * safe integers, and `me` is a real id that may land in any field.
 */
const absurd: readonly unknown[] = [
  undefined,
  null,
  '',
  'dragon',
  '__proto__',
  'toString',
  -1,
  0,
  1e308,
  2 ** 53,
  0.5,
  true,
  [],
  {},
  [null],
  [[]],
  {constructor: 1},
  {a: {b: []}},
  'x'.repeat(5000),
  '\u0000\u202e',
  me,
]
/** The same payload, with something absurd in one or several places. */
function spoilt(payload: unknown, random: Random): unknown {
  // Asked first at each level, so the whole payload can be replaced as well as a value deep
  // inside. A field is dropped in 10% of cases, and replaced outright in 0.9 × 0.4 × 0.15, about
  // 5%. Arrays and objects are copied, which leaves the recorded payload as it was.
  if (random.happens(0.15)) return random.pick(absurd)
  if (Array.isArray(payload)) return payload.map(item => (random.happens(0.5) ? spoilt(item, random) : item))
  if (typeof payload !== 'object' || payload === null) return payload
  return Object.fromEntries(
    Object.entries(payload).flatMap(([name, value]) =>
      random.happens(0.1) ? [] : [[name, random.happens(0.4) ? spoilt(value, random) : value]],
    ),
  )
}
/**
 * Names that are tried on any event, whether it knows them or not. Each is kept with a chance of
 * 0.7, so about 12 or 13 of the 18 arrive together.
 */
const FIELDS = [
  'playerId',
  'targetPlayerId',
  'targetPlayerIds',
  'playerIds',
  'day',
  'role',
  'roleId',
  'votings',
  'victims',
  'players',
  'timeLeft',
  'gridIdx',
  'msg',
  'id',
  'image',
  'activePhases',
  'playerAward',
  'gameSettings',
]

test('unknown roles, missing fields and absurd values break nothing, and the next snapshot puts everything right', async () => {
  const random = new Random('absurd')
  const names = Object.keys(serverEvents) as ServerEvent[]
  for (let round = 0; round < 5; round++)
    for (const {event, payload} of ownEvents) {
      // The true event goes first, so that the spoilt one meets a game in progress and not an
      // empty store.
      say(event, payload)
      say(event, spoilt(payload, random))
      const name = random.pick(names)!
      say(name, Object.fromEntries(FIELDS.filter(() => random.happens(0.7)).map(field => [field, random.pick(absurd)])))
      // Lets timers and promises that the events have started run in between, while the state is
      // still absurd.
      await vi.advanceTimersByTimeAsync(random.below(700))
      const state = store.getState()
      // Called outside `receive`, where nothing catches: a query that throws on this state fails
      // the test directly.
      for (const query of queries) query(state)
    }
  say('game-snapshot', {'game-info': {gameId: game.id, serverUrl: 'here', gameMode: 'en'}, ...game.snapshot(me)})
  expect(failures).not.toHaveBeenCalled()
  // What roles of others have kept of the nonsense, a werewolf does not see.
  expect(differences(worldsView(game, me), appsView(store.getState())).filter(at => !at.startsWith('role.'))).toEqual(
    [],
  )
})
