/** All tables of one game server: who comes in by the door is brought to the right one. */
import {isPlain, type PlainObject} from '~/base/record'
import type {Refusal} from '~/game/protocol/lobby'
import {commandMessage, isCommand, type GivenTo} from '~/game/protocol/messages'
import {unpack} from '~/game/protocol/kit'
import {tables as registry} from '../core/gameModes.ts'
import {residentsRound} from '../core/residentsRound.ts'
import {push} from '../push.ts'
import {perWorld, type World} from '../world.ts'
import {realClock, type Clock} from './engine/clock.ts'
import {isRole} from './engine/seat.ts'
import type {Deal, Kind, Connection, Village} from './types.ts'
import {start} from './opening.ts'
import {Table} from './table.ts'
import {neighbourhood} from './village.ts'

export type ServerName = 'games' | 'games-asia'
/** As it stands in the address of a connection: everything is text. */
export type Query = Readonly<Record<string, string | undefined>>
export interface Visit {
  receive(name: string, payload: unknown): boolean
  cut(isOnPurpose?: boolean): void
}
const FAST = 10
const FLIGHT_AFTER_MS = 4000

export class GameServer {
  readonly tables = new Map<string, Table>()
  /** How the next table is dealt. */
  nextDeal: Deal | undefined
  private count = 0
  private village: Village

  constructor(
    private readonly world: World,
    readonly name: ServerName,
    clock: Clock = realClock,
  ) {
    registry(world).searches.set(name, gameMode => this.findHeroSeat(gameMode))
    this.village = {
      clock,
      ...neighbourhood(world),
      get serverUrl() {
        return `${world.address}/${name}`
      },
      changed: table => this.register(table),
      invited: ({id: gameId, gameMode}, inviter, guestId) =>
        push(
          world,
          guestId,
          {
            action: 'friends-invited-to-game',
            gameId,
            gameMode,
            serverUrl: this.village.serverUrl,
            friendId: inviter.id,
          },
          {title: inviter.username, body: 'invites you to a game'},
        ),
      next: ({kind, gameMode, wishes, deal, password}) => {
        const next = this.open(kind, gameMode, {...deal, role: world.role, seed: undefined}, wishes)
        next.password = password
        return next
      },
    }
  }

  /** For tables that are opened from now on. */
  setClock(clock: Clock) {
    this.village = {...this.village, clock}
  }

  private open(kind: Kind, gameMode: string, deal = this.takeDeal(), settings?: PlainObject, id = this.nextId()) {
    const table = new Table(this.village, {id, kind, gameMode, deal, ...(settings && {settings})})
    this.tables.set(id, table)
    return table
  }
  private nextId() {
    return `${this.name}-${this.world.seed}-${++this.count}`
  }
  private takeDeal(): Deal {
    const deal = this.nextDeal ?? {}
    this.nextDeal = undefined
    return {speed: this.world.fast ? FAST : 1, role: this.world.role, ...deal}
  }

  /** Nothing for somebody who cannot come in; the connection is closed then. */
  visit(query: Query, connection: Connection): Visit | undefined {
    const account = this.world.accounts.verify(query.firebaseToken)
    const me = account && this.village.find(account.id)
    if (!me) {
      connection.close()
      return undefined
    }
    const found = this.tableFor(query, me.id)
    if (typeof found === 'string') {
      connection.tell('lobby-refused', {reason: found})
      connection.close()
      return undefined
    }
    // One game at a time: whoever begins another has left the old one.
    for (const old of this.tables.values())
      if (old !== found && old.members.has(me.id)) {
        const oldLine = old.members.get(me.id)!.connection
        old.do(me.id, 'leave', {})
        oldLine?.close()
      }
    const hero = query.suiciderId && !found.members.has(me.id)
    if (hero && !found.replace(query.suiciderId!, me, connection)) {
      connection.tell('lobby-refused', {reason: 'gone'})
      connection.close()
      return undefined
    }
    if (!hero) found.enter(me, connection, query.spectate === 'true')
    return {
      receive: (name, payload) => {
        if (!isCommand(name)) return false
        const given = unpack(commandMessage(name), payload)
        return given !== undefined && found.do(me.id, name, given as GivenTo<typeof name>)
      },
      cut: isOnPurpose => found.cut(me.id, connection, isOnPurpose),
    }
  }

  private tableFor(query: Query, me: string): Table | Refusal {
    const {gameId, gameMode = 'en', password} = query
    const watches = query.spectate === 'true'
    if (gameId) {
      const table = this.tables.get(gameId) ?? (watches ? this.dealResidentsRound(gameId, gameMode) : undefined)
      if (!table || table.isClosed) return 'gone'
      if (table.members.has(me)) return table
      if (table.banned.has(me)) return 'kicked'
      if (table.password !== undefined && table.password !== password) return 'password'
      if (query.suiciderId || watches) return table
      if (!table.isInLobby || table.draft) return 'gone'
      return table.isFull && !table.players.some(({bot}) => bot) ? 'full' : table
    }
    const kind: Kind = gameMode === 'custom' ? 'custom' : query.playWithFriends === 'true' ? 'friends' : 'match'
    const all = [...this.tables.values()]
    if (kind !== 'match') return this.open(kind, gameMode)
    if (watches)
      return (
        all.find(
          ({game, gameMode: mode, kind: other}) => mode === gameMode && other === 'match' && game?.isOver === false,
        ) ?? this.demonstrate(gameMode)
      )
    // Whoever lost the connection before hearing the table's name comes back to the same one.
    const waiting = all.filter(
      table =>
        table.kind === 'match' &&
        table.gameMode === gameMode &&
        table.isInLobby &&
        !table.isClosed &&
        (!table.draft || table.members.has(me)),
    )
    return (
      waiting.find(({members}) => members.has(me)) ??
      (this.nextDeal ? undefined : waiting.find(({isFull, players}) => !isFull || players.some(({bot}) => bot))) ??
      this.open('match', gameMode)
    )
  }
  /** A game among bots, for somebody who wants to watch. */
  private demonstrate(gameMode: string) {
    const table = this.open('match', gameMode)
    while (!table.isFull) table.seatBot()
    start(table)
    return table
  }
  private dealResidentsRound(gameId: string, gameMode: string) {
    const round = residentsRound(this.world)
    if (gameId !== round.gameId) return undefined
    const table = this.open('match', gameMode, undefined, undefined, gameId)
    for (const id of round.playerIds) table.seatBot(this.village.find(id))
    while (!table.isFull) table.seatBot()
    start(table)
    return table
  }
  /** Somebody would like to be a hero: before long, somebody else has to leave the game. */
  findHeroSeat(gameMode: string) {
    if (
      [...this.tables.values()].some(
        ({gameMode: mode, game, people}) => mode === gameMode && game?.isOver === false && !people.length,
      )
    )
      return
    const table = this.demonstrate(gameMode)
    table.after(FLIGHT_AFTER_MS, () => {
      const {random, players} = table
      const tired = random.pick(players)
      if (tired) table.do(tired.person.id, 'surrender', {})
    })
  }

  /** The core server tells friends who plays where. */
  private register(table: Table) {
    const {id: gameId, gameMode, game, members, isClosed, host, invited, settings} = table
    const server = this.name
    const {sittings, invitations, heroSeats} = registry(this.world)
    const isOpen = !isClosed && !game?.isOver
    if (isClosed) this.tables.delete(gameId)
    for (const [id, sitting] of sittings)
      if (sitting.gameId === gameId && (!isOpen || !members.has(id))) sittings.delete(id)
    if (isOpen)
      for (const {
        person: {id},
        gridIdx,
      } of members.values()) {
        const seat = game?.seatOf(id)
        if (gridIdx >= 0)
          sittings.set(id, {
            gameId,
            gameMode,
            server,
            isAlive: seat?.isAlive ?? true,
            ...(seat && {role: seat.role}),
            ...(table.status === 'drafting' && {isDrafting: true}),
          })
      }
    const others = invitations.filter(invitation => invitation.gameId !== gameId)
    const hostPlayerUsername = host && members.get(host)?.person.username
    const own =
      isOpen && !game && host && hostPlayerUsername
        ? [...invited].map(targetPlayerId => ({
            gameId,
            gameMode,
            server,
            hostPlayerId: host,
            hostPlayerUsername,
            targetPlayerId,
            invitationTimestamp: new Date(this.world.now()).toISOString(),
            ...(table.password !== undefined && {password: table.password}),
            ...(typeof settings.name === 'string' && {gameName: settings.name}),
          }))
        : []
    invitations.splice(0, invitations.length, ...others, ...own)
    const fled = isOpen && table.kind === 'match' ? (game?.seats.filter(({hasFled}) => hasFled) ?? []) : []
    for (const seat of heroSeats.filter(
      known => known.gameId === gameId && !fled.some(({id}) => id === known.playerId),
    ))
      heroSeats.splice(heroSeats.indexOf(seat), 1)
    for (const {id: playerId} of fled)
      if (!heroSeats.some(seat => seat.playerId === playerId && seat.gameId === gameId))
        heroSeats.push({gameId, playerId, gameMode, server})
  }

  close() {
    for (const table of this.tables.values()) table.close()
  }
  /** For tests: the lines of those who are not bots. */
  get lines() {
    return [...this.tables.values()].flatMap(({people}) => people.flatMap(({connection}) => connection ?? []))
  }
}

export const gameServers = perWorld(
  world => [new GameServer(world, 'games'), new GameServer(world, 'games-asia')] as const,
)

/** Nothing when it makes no sense. */
export function readDeal(given: unknown): Deal | undefined {
  if (!isPlain(given)) return undefined
  const {role, seats, seed, fast, roles, admin} = given
  if (role !== undefined && !isRole(role)) return undefined
  if (seats !== undefined && !(typeof seats === 'number' && Number.isInteger(seats) && seats >= 4 && seats <= 25))
    return undefined
  if (roles !== undefined && !(Array.isArray(roles) && roles.every(isRole))) return undefined
  return {
    ...(role && {role}),
    ...(seats !== undefined && {seats}),
    ...(seed !== undefined && {seed: String(seed)}),
    ...(Array.isArray(roles) && {roles: roles as string[]}),
    ...(fast !== undefined && {speed: typeof fast === 'number' && fast > 0 ? fast : fast ? FAST : 1}),
    ...(admin === true && {admin}),
  }
}
