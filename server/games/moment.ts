/** `POST /world/moment`: takes a game whose time stands still to the moment that somebody wants to look at. */
import {any, flag, list, number, oneOf, or, text, type PlainObject} from '~/base/record'
import {gamePhases, type KilledCause} from '~/game/protocol/ids'
import type {Command, ServerEvent} from '~/game/protocol/messages'
import {Refusal} from '../auth/refusal.ts'
import {checked, type Checked} from '../body.ts'
import type {World} from '../world.ts'
import {QuickClock} from './engine/clock.ts'
import {kill} from './engine/deaths.ts'
import type {Game} from './engine/game.ts'
import {gameServers} from './gameServer.ts'
import {start} from './opening.ts'
import type {Table} from './table.ts'
import type {Member} from './types.ts'

/**
 * With `phase`, the request takes a table out of its lobby; without it, the other fields act on
 * the game as it stands. `dead` holds seat numbers that count from 1.
 */
const fields = {
  phase: oneOf(['lobby', 'reveal', ...Object.values(gamePhases)]),
  day: or(number, 1),
  settings: any<PlainObject>(),
  next: flag,
  dead: or(list(number), []),
  cause: or(text, 'WEREWOLVES_VOTE'),
  after: or(number, 0),
  playerId: text,
  command: text,
  event: text,
  payload: or(any<object>(), {}),
}
type Wish = Checked<typeof fields>
const MOST_PHASES = 200

/** From here on the time of new games passes only through `/world/moment`. */
export function stopGameTime(world: World) {
  // The servers share this one clock, which starts at the world's present time. `goToMoment` later
  // knows such tables by the clock's class.
  const clock = new QuickClock()
  clock.pass(world.now())
  for (const server of gameServers(world)) server.setClock(clock)
}

/**
 * Also stops when the game is over, so a caller may end up in a finished game instead of the
 * wished moment. The count keeps a moment that never comes from looping forever.
 */
function endPhasesUntil(game: Game, isThere: () => boolean) {
  for (let count = 0; !game.isOver && !(game.isOpen && isThere()); count++) {
    if (count > MOST_PHASES) throw new Refusal(409, 'The game never comes to that moment')
    game.endPhase()
  }
}

function killSeats(game: Game, {dead, cause}: Wish) {
  // Seat number 1 is `gridIdx` 0. The game is settled once, after the whole list, and not between
  // two deaths.
  for (const seat of game.seats) if (dead.includes(seat.gridIdx + 1)) kill(game, seat, cause as KilledCause)
  if (dead.length) game.settle()
}

/** The person, on the first seat, hears nothing on the way and then gets a snapshot, as after a lost connection. */
function jump(table: Table, member: Member, wish: Wish) {
  const {connection} = member
  // Must be set before `start`, which would otherwise let `keepPace` shorten phases and bots offer
  // rose trades.
  table.hasFixedPace = true
  if (wish.settings) table.setRules(wish.settings)
  while (table.seatBot());
  if (wish.phase === 'lobby') return
  // Swaps two seats: a person at index 4 goes to 0 and the first player to 4. The old index has to
  // be handed on before it is overwritten.
  table.players[0]!.gridIdx = member.gridIdx
  member.gridIdx = 0
  if (wish.phase === 'reveal') return start(table)

  // A muted copy instead of none, because `start` marks a seat without a connection as
  // disconnected.
  member.connection = connection && {...connection, tell: () => {}}
  start(table)
  const game = table.game!
  endPhasesUntil(game, () => {
    // Or the quiet days on the way would end it in a tie.
    game.state.lastDeathOn = game.day
    return game.day === wish.day && game.phase === wish.phase
  })
  killSeats(game, wish)
  ;(table.village.clock as QuickClock).pass(wish.after * 1000)
  member.connection = connection
  connection?.tell('game-snapshot', table.snapshotFor(member.person.id))
}

/**
 * The order counts: the phase moves on first, then come deaths and passing time, so the command
 * meets the game as they have left it.
 */
function playOn(table: Table, member: Member, wish: Wish) {
  const {game} = table
  if (game && wish.next) {
    game.endPhase()
    // Ending a phase may leave the game between two, so this goes on to the next open one.
    endPhasesUntil(game, () => true)
  }
  if (game) killSeats(game, wish)
  if (wish.after) (table.village.clock as QuickClock).pass(wish.after * 1000)
  if (wish.command && !table.do(wish.playerId ?? member.person.id, wish.command as Command, wish.payload as never))
    throw new Refusal(409, `The game refuses ${wish.command}`)
  // Goes straight to the connected person's app and changes nothing in the game.
  if (wish.event) member.connection?.tell(wish.event as ServerEvent, wish.payload as never)
}

export function goToMoment(world: World, body: unknown) {
  const wish = checked(body, fields)
  const table = gameServers(world)
    .flatMap(server => [...server.tables.values()])
    .findLast(({village, people}) => village.clock instanceof QuickClock && people.some(({connection}) => connection))
  if (!table) throw new Refusal(409, 'Nobody is connected to a game whose time stands still')
  if (wish.phase && table.game) throw new Refusal(409, 'The game has begun already')
  const member = table.people.find(({connection}) => connection)!
  if (wish.phase) jump(table, member, wish)
  else playOn(table, member, wish)
  // The numbers count as in `dead`, so they can be sent back in a later request. Before the start,
  // role and team are undefined.
  const seats = table.players.map(({gridIdx, person: {id}}) => {
    const seat = table.game?.seatOf(id)
    return {number: gridIdx + 1, id, role: seat?.role, team: seat?.team}
  })
  return {seats}
}
