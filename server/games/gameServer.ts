/** All tables of one game server: who comes in by the door is brought to the right one. */
import {isPlain, text, type PlainObject} from '~/base/record'
import type {Refusal} from '~/game/protocol/lobby'
import {commandMessage, isCommand, type CommandPayload, type PayloadOf} from '~/game/protocol/messages'
import {unpack} from '~/game/protocol/kit'
import {banNotice} from '../core/bans.ts'
import {RANKED_MIN_WINS, tables as registry} from '../core/gameModes.ts'
import {residentsRound} from '../core/residentsRound.ts'
import {villagers} from '../core/villagers.ts'
import {push} from '../push.ts'
import {perWorld, type World} from '../world.ts'
import {xpDisabledReasons} from './customSetup.ts'
import {realClock, type Clock} from './engine/clock.ts'
import {isRole, type Person} from './engine/seat.ts'
import type {Deal, Kind, Connection, ServerName, Village} from './types.ts'
import {hostedGames, type HostedGame} from './hostedGames.ts'
import {start} from './opening.ts'
import {publishTable} from './publishTable.ts'
import {isRankedMode} from './ranked.ts'
import {Table} from './table.ts'
import {neighbourhood} from './village.ts'

/** As it stands in the address of a connection: everything is text. */
export type Query = Readonly<Record<string, string | undefined>>
export interface Visit {
  receive(name: string, payload: unknown): boolean
  cut(isOnPurpose?: boolean): void
}
/** A game as it is seen from outside. */
export interface Listing {
  readonly gameId: string
  readonly hostName: string | undefined
  readonly playerCount: number
  readonly settings: PlainObject
  readonly password: unknown
}
const FAST_SPEED = 10
const FLIGHT_AFTER_MS = 4000

/**
 * The reason goes out before the line is closed, and the undefined result lets `visit` refuse and
 * return in one statement.
 */
function refuse(connection: Connection, refusal: PayloadOf<'lobby-refused'>) {
  connection.tell('lobby-refused', refusal)
  connection.close()
  return undefined
}

/**
 * Visitors come through `visit`, which picks or opens a table and hands back a `Visit` bound to
 * it. The tables report back through `village`: `changed` keeps the map and the published list up
 * to date, and `next` opens a successor. A hosted game has no entry in `tables` until `openHosted`
 * makes one.
 */
export class GameServer {
  readonly tables = new Map<string, Table>()
  /** How the next table is dealt. */
  nextDeal: Deal | undefined
  private count = 0
  /** How often each hosted game has got a table: the next one has another id. */
  private readonly rounds = new Map<HostedGame, number>()
  /** The games that were started for a hero, until a bot has left them. */
  private readonly awaitingFlight = new Set<string>()
  private village: Village

  constructor(
    private readonly world: World,
    readonly name: ServerName,
    clock: Clock = realClock,
  ) {
    registry(world).searches.set(name, gameMode => this.findHeroSeat(gameMode))
    registry(world).outfitListeners.set(name, playerId => this.showOutfit(playerId))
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
      next: ({kind, gameMode, wishes, deal, password, people, host, residentHost}) => {
        // The new table inherits the old deal except for two things: the role goes back to the
        // world's, and the seed is cleared, so it is not dealt from the same one again. Since a
        // deal is passed, a waiting `nextDeal` is left for another table.
        const next = this.open(kind, gameMode, {...deal, role: world.role, seed: undefined}, wishes)
        next.password = password
        for (const {person} of people) next.regulars.add(person.id)
        // Whoever arrives first, a custom game keeps its host.
        if (kind === 'custom') next.host = host
        // A resident's table starts half full, rounded down: 16 seats give 8, 9 seats give 4.
        if (residentHost) next.hostBy(residentHost.person, Math.floor(next.seatCount / 2))
        return next
      },
    }
  }

  /** For tables that are opened from now on. */
  setClock(clock: Clock) {
    // A new object instead of a change in place: tables opened before were given the old one and
    // keep its clock. The spread also reads `serverUrl` once, so from here on it is a plain value.
    this.village = {...this.village, clock}
  }

  /**
   * Defaults are worked out only for arguments that are left out or undefined. A caller that
   * passes no deal uses up `nextDeal`, and one that passes its own id leaves `count` alone.
   */
  private open(kind: Kind, gameMode: string, deal = this.takeDeal(), settings?: PlainObject, id = this.nextId()) {
    const table = new Table(this.village, {id, kind, gameMode, deal, ...(settings && {settings})})
    this.tables.set(id, table)
    return table
  }
  private nextId() {
    return `${this.name}-${this.world.seed}-${++this.count}`
  }
  private takeDeal(): Deal {
    // A prepared deal serves one table and is cleared here. It is spread last, so what it names
    // beats the world's defaults: a speed of 3 in a fast world gives 3, not 10.
    const deal = this.nextDeal ?? {}
    this.nextDeal = undefined
    return {speed: this.world.fast ? FAST_SPEED : 1, role: this.world.role, ...deal}
  }

  /**
   * Worked out afresh at each reading, since the id ends in the count of rounds. The index is the
   * place among this server's games, so moving a row in `hostedGames` can change the ids of
   * others.
   */
  private get hosted() {
    return hostedGames
      .filter(({server}) => server === this.name)
      .map((game, index) => ({
        game,
        gameId: `${this.name}-${this.world.seed}-hosted-${index}-${this.rounds.get(game) ?? 0}`,
        gameMode: game.kind === 'custom' ? 'custom' : 'en',
        host: this.village.find(villagers(this.world).neighbours[game.host]!.id)!,
      }))
  }
  private openHosted(gameId: string) {
    const hosted = this.hosted.find(each => each.gameId === gameId)
    if (!hosted) return undefined
    const {game, gameMode, host} = hosted
    // `gameId` was worked out before this line, so the table gets the id that was listed, say one
    // ending in `hosted-0-0`, while `hosted` now offers `hosted-0-1` as the next lobby.
    this.rounds.set(game, (this.rounds.get(game) ?? 0) + 1)
    const table = this.open(game.kind, gameMode, this.takeDeal(), undefined, gameId)
    if (game.kind === 'custom') table.setCustomRules(game.settings)
    table.hostBy(host, game.present)
    return table
  }
  inviteToHostedGames(targetPlayerId: string) {
    for (const {game, gameId, gameMode, host} of this.hosted.filter(each => each.game.invitesVeteran))
      registry(this.world).invitations.push({
        gameId,
        gameMode,
        server: this.name,
        hostPlayerId: host.id,
        hostPlayerUsername: host.username,
        targetPlayerId,
        invitationTimestamp: this.world.now(),
        gameName: text.read(game.settings.name),
      })
  }
  /**
   * An open table comes first and is described as it stands now; a hosted game without a table is
   * described from its fixed entry. Undefined means that the id belongs to neither.
   */
  listingOf(gameId: string): Listing | undefined {
    const table = this.tables.get(gameId)
    if (table) {
      const hostName = table.members.get(table.host ?? '')?.person.username
      return {gameId, hostName, playerCount: table.players.length, settings: table.settings, password: table.password}
    }
    const hosted = this.hosted.find(each => each.gameId === gameId)
    if (!hosted) return undefined
    // The password is taken out of the settings, which then say just whether there is one. The
    // listing carries it in a field of its own, where `letsIn` compares it.
    const {password, ...open} = hosted.game.settings
    const settings = {...open, hasPassword: !!password, regularXp: !xpDisabledReasons(open).length}
    return {gameId, hostName: hosted.host.username, playerCount: hosted.game.present, settings, password}
  }
  letsIn({gameId, password}: Listing, playerId: string, given: string | undefined) {
    return !password || password === given || !!this.tables.get(gameId)?.regulars.has(playerId)
  }
  /** While people wait in a resident's lobby, it stands in place of the next one with that host. */
  get openCustomGames(): readonly Listing[] {
    const waiting = [...this.tables.values()].filter(
      ({kind, status, settings, people}) =>
        kind === 'custom' && status === 'lobby-setup' && !settings.privateGame && people.length,
    )
    const hosted = this.hosted.filter(
      ({game, host}) => game.kind === 'custom' && !waiting.some(table => table.host === host.id),
    )
    return [...waiting.map(({id}) => id), ...hosted.map(({gameId}) => gameId)].map(id => this.listingOf(id)!)
  }

  /** Nothing for somebody who cannot come in; the connection is closed then. */
  visit(query: Query, connection: Connection): Visit | undefined {
    const account = this.world.accounts.verify(query.firebaseToken)
    const me = account && this.village.find(account.id)
    if (!me) {
      connection.close()
      return undefined
    }
    const ban = banNotice(this.world, me.id)
    // A banned player may still watch, and finish a game that had begun.
    if (ban && query.spectate !== 'true' && !this.tables.get(query.gameId ?? '')?.members.has(me.id))
      return refuse(connection, {reason: 'banned', error: ban})
    const found = query.gameId ? this.tableById(query.gameId, query, me) : this.tableByMode(query, me)
    if (typeof found === 'string') return refuse(connection, {reason: found})
    // Whoever watches a lobby can take a seat there.
    if (ban && found.isInLobby) return refuse(connection, {reason: 'banned', error: ban})
    // One game at a time: whoever begins another has left the old one.
    for (const old of this.tables.values())
      if (old !== found && old.members.has(me.id)) {
        // Taken before the leave, because the member may be gone from the table afterwards. If the
        // leave closes the table, `register` deletes it from the map during this loop, which a
        // Map's iteration allows.
        const oldLine = old.members.get(me.id)!.connection
        old.do(me.id, 'leave', {})
        oldLine?.close()
      }
    // Somebody who already belongs to the table is not made a hero again: coming back with the
    // same query goes through `enter` instead of asking for another's seat.
    const hero = query.suiciderId && !found.members.has(me.id)
    if (hero && !found.replace(query.suiciderId!, me, connection))
      return refuse(connection, {reason: found.game?.isOver ? 'gone' : 'taken'})
    if (!hero) found.enter(me, connection, query.spectate === 'true')
    return {
      receive: (name, payload) => {
        if (!isCommand(name)) return false
        const content = unpack(commandMessage(name), payload)
        return content !== undefined && found.do(me.id, name, content as CommandPayload<typeof name>)
      },
      cut: isOnPurpose => found.cut(me.id, connection, isOnPurpose),
    }
  }

  /**
   * The order of the checks decides which reason is given. Members come back before all of them,
   * so neither password, level nor a full table keeps out a player who lost the line.
   */
  private tableById(gameId: string, query: Query, {id: me, level}: Person): Table | Refusal {
    const {gameMode = 'en', password} = query
    const watches = query.spectate === 'true'
    // Only a watcher brings the residents' round to life. For a player the id stays unknown until
    // then, and the listing decides.
    const known = this.tables.get(gameId) ?? (watches ? this.dealResidentsRound(gameId, gameMode) : undefined)
    if (known?.members.has(me)) return known
    const listing = this.listingOf(gameId)
    if (!listing) return 'gone'
    if (known?.banned.has(me)) return 'kicked'
    if (known?.uninvited.has(me) && (known.kind === 'friends' || known.settings.privateGame)) return 'withdrawn'
    if (!this.letsIn(listing, me, password)) return 'password'
    // Without a `minLevel` the comparison is with NaN and so false: nobody is turned away. With
    // 20, level 19 is refused and level 20 passes.
    if (!watches && level < Number(listing.settings.minLevel)) return 'level'
    // A hosted game gets its table here, after the checks, so a refused visitor does not use up
    // the round. A listing without a table came from `hosted`, so `openHosted` finds it too.
    const table = known ?? this.openHosted(gameId)!
    if (query.suiciderId || watches) return table
    if (!table.isInLobby || table.draft) return 'gone'
    // A full table still has room as long as a bot sits there; 'full' means that no seat is a
    // bot's.
    return table.isFull && !table.players.some(({bot}) => bot) ? 'full' : table
  }
  private tableByMode(query: Query, {id: me}: Person): Table | Refusal {
    const {gameMode = 'en'} = query
    const watches = query.spectate === 'true'
    const kind: Kind = gameMode === 'custom' ? 'custom' : query.playWithFriends === 'true' ? 'friends' : 'match'
    const all = [...this.tables.values()]
    if (kind !== 'match') return this.open(kind, gameMode)
    if (watches)
      return (
        all.find(
          ({game, gameMode: mode, kind: other}) => mode === gameMode && other === 'match' && game?.isOver === false,
        ) ?? this.demonstrate(gameMode)
      )
    if (isRankedMode(gameMode) && this.village.winsOf(me) < RANKED_MIN_WINS) return 'wins'
    if (isRankedMode(gameMode) && !this.village.canPayForRanked(me)) return 'gold'
    // Whoever lost the connection before hearing the table's name comes back to the same one.
    const waiting = all.filter(
      table =>
        table.kind === 'match' &&
        table.gameMode === gameMode &&
        table.isInLobby &&
        !table.isClosed &&
        (!table.draft || table.members.has(me)),
    )
    // First the lobby the player already belongs to, then one with room, then a new table. While a
    // `nextDeal` waits the middle step is skipped, since joining an existing lobby would leave
    // that deal unused.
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
    // Such a game has a departure on the way already, so another wish for the same mode needs no
    // second one.
    const isAboutToFree = ({id, gameMode: mode, game, people}: Table) =>
      mode === gameMode && game?.isOver === false && !people.length && this.awaitingFlight.has(id)
    if ([...this.tables.values()].some(isAboutToFree)) return
    const table = this.demonstrate(gameMode)
    this.awaitingFlight.add(table.id)
    table.after(FLIGHT_AFTER_MS, () => {
      // Struck off before anybody leaves, so the next wish for a seat starts a game of its own and
      // does not count on this one.
      this.awaitingFlight.delete(table.id)
      const {random, players} = table
      const tired = random.pick(players)
      if (tired) table.do(tired.person.id, 'surrender', {})
    })
  }

  /** In a waiting room the app reports a new outfit; while a lobby is being set up it leaves that to the servers. */
  private showOutfit(playerId: string) {
    for (const table of this.tables.values())
      if (table.status === 'lobby-setup') table.do(playerId, 'update-avatar', {})
  }

  private register(table: Table) {
    if (table.isClosed) this.tables.delete(table.id)
    publishTable(this.world, this.name, table)
  }

  close() {
    for (const table of this.tables.values()) table.close()
  }
  /** For tests: the lines of those who are not bots. */
  get lines() {
    return [...this.tables.values()].flatMap(({people}) => people.flatMap(({connection}) => connection ?? []))
  }
}

/**
 * The names tie things together: `hostedGames` picks its server by them, and they begin the ids of
 * tables and end the server's address.
 */
export const gameServers = perWorld(
  world => [new GameServer(world, 'games'), new GameServer(world, 'games-asia')] as const,
)

/** Nothing when it makes no sense. */
export function readDeal(value: unknown): Deal | undefined {
  if (!isPlain(value)) return undefined
  const {role, seats, seed, fast, roles, admin} = value
  if (role !== undefined && !isRole(role)) return undefined
  // Whole numbers from 4 to 25 pass, both ends included; 3, 26, 4.5 and the text '12' make the
  // whole deal invalid.
  if (seats !== undefined && !(typeof seats === 'number' && Number.isInteger(seats) && seats >= 4 && seats <= 25))
    return undefined
  if (roles !== undefined && !(Array.isArray(roles) && roles.every(isRole))) return undefined
  // Keys that were not given stay away, so that `takeDeal` can fill in its defaults. For `fast`, 3
  // gives speed 3, true gives 10 and 0 gives 1; a seed of 7 becomes the text '7'. An `admin` other
  // than true is dropped without refusing the deal.
  return {
    ...(role && {role}),
    ...(seats !== undefined && {seats}),
    ...(seed !== undefined && {seed: String(seed)}),
    ...(Array.isArray(roles) && {roles: roles as string[]}),
    ...(fast !== undefined && {speed: typeof fast === 'number' && fast > 0 ? fast : fast ? FAST_SPEED : 1}),
    ...(admin === true && {admin}),
  }
}
