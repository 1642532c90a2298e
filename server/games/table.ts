/**
 * A table and who sits at it, from the lobby to the last goodbye. People come by a connection that can break; bots sit there like everybody else.
 * The game itself is played in `engine/`.
 */
import type {Command, GameSnapshot, CommandPayload, PayloadOf, ServerEvent} from '~/game/protocol/messages'
import type {SystemLine, SystemLines} from '~/game/protocol/systemLines'
import type {GameStatus} from '~/game/protocol/ids'
import type {PlainObject} from '~/base/record'
import {spoken} from './engine/insults.ts'
import {MiniGames} from './minigames/miniGames.ts'
import type {Kind, Connection, Member, TableOptions, Deal, Village} from './types.ts'
import {Bot} from './bots/bot.ts'
import {TableTalk} from './bots/tableTalk.ts'
import {greetLobby} from './bots/talk.ts'
import {xpDisabledReasons} from './customSetup.ts'
import type {Draft} from './drafting.ts'
import {XP_FOR_STAYING} from './engine/award.ts'
import {Chat, withoutOthersPId} from './engine/chats.ts'
import type {Game} from './engine/game.ts'
import {Random} from './engine/random.ts'
import type {Person} from './engine/seat.ts'
import {settingsOf, type Settings} from './engine/settings.ts'
import {personFor} from './engine/view.ts'
import {lobbyCommands, lobbySnapshot, onArrival} from './lobby.ts'
import {fill, followSkippers} from './opening.ts'
import {settleRanked} from './ranked.ts'
import {giveRosesWithoutSeat, handOverRoses, rosesIn} from './roses.ts'
import {RoseTrades} from './roseTrades.ts'
import {setupOf} from './setups.ts'
import {talismanSnapshot} from './talismans.ts'
import {inviteToVoice} from './voice.ts'

const EMPTY_FOR_MS = 60_000
/** The app's own fields allow less. */
const LONGEST_TEXT = 200
const LEFT_LOBBY = {gridIdx: -3, spectate: false, connectionStatus: 'disconnected'}
const TIMES = ['startGameDelayInMs', 'nightDurationInMs', 'dayDiscussionDurationInMs', 'dayVotingDurationInMs']
const CHANGES_WHO_IS_OUT = new Set<ServerEvent>([
  'game-player',
  'game-started',
  'game-victims',
  'game-player-revived',
  'game-backup-restored',
])

export class Table {
  readonly id: string
  readonly kind: Kind
  gameMode: string
  settings!: Settings
  /** As the host has chosen them. */
  wishes: PlainObject = {}
  status: GameStatus
  host: string | undefined
  password: string | undefined
  game: Game | undefined
  draft: Draft | undefined
  next: Table | undefined
  isClosed = false
  readonly members = new Map<string, Member>()
  readonly lobbyChat = new Chat()
  readonly startVotes = new Set<string>()
  readonly invited = new Set<string>()
  /** Their invitation was withdrawn. */
  readonly uninvited = new Set<string>()
  readonly banned = new Set<string>()
  /** They come from the game before, and need no password until the host chooses another one. */
  readonly regulars = new Set<string>()
  /** Those who were dead when they went: they can still honor somebody on their way out. */
  readonly departed = new Set<string>()
  readonly random: Random
  readonly deal: Deal
  readonly roseTrades: RoseTrades
  readonly miniGames: MiniGames
  private readonly talk: TableTalk
  private lines = 0
  /** The countdown counts in one line. */
  lastLineCounts = false
  /** When a living person last sent a command in the game. */
  lastInputAt = -Infinity
  /** Phases keep their full length, whoever has acted or died. */
  hasFixedPace = false
  private isRestarting = false

  constructor(
    readonly village: Village,
    {id, kind, gameMode, deal: wish, settings}: TableOptions,
  ) {
    this.id = id
    this.kind = kind
    this.gameMode = gameMode
    this.deal = wish
    this.random = new Random(wish.seed ?? id)
    this.miniGames = new MiniGames(this)
    this.roseTrades = new RoseTrades(this)
    this.setRules(settings)
    this.talk = new TableTalk(village.clock, 1 / this.speed)
    this.status = kind === 'match' ? 'lobby' : 'lobby-setup'
  }
  private get defaultRules() {
    if (this.kind === 'custom') return {honorEnabled: false}
    const talismansEnabled = !this.gameMode.includes('ranked')
    return {honorEnabled: true, talismansEnabled, summonedBossEnabled: this.gameMode.startsWith('crazy-fun')}
  }
  setRules(changes: PlainObject = {}) {
    this.wishes = {...this.wishes, ...changes}
    this.settings = settingsOf(
      {
        ...this.defaultRules,
        ...this.wishes,
        ...(this.deal.roles && {roles: this.deal.roles}),
        ...(setupOf(this.gameMode) === 'allInLove' && {allCoupled: true}),
        gameMode: this.gameMode,
        ...(this.wishes.regularXp !== false && {finishedGameXp: XP_FOR_STAYING}),
      },
      this.speed,
    )
    this.tellAll('game-settings', {gameSettings: this.settings})
  }
  /** A host's settings. The password stays here, and the server decides on experience. */
  setCustomRules({password, ...wished}: PlainObject) {
    const wanted = typeof password === 'string' && password ? password : undefined
    if (wanted !== this.password) this.regulars.clear()
    this.password = wanted
    // Everybody who looks for a game is sent its name.
    const open: Record<string, unknown> = {...wished}
    for (const [name, value] of Object.entries(open))
      if (typeof value === 'string') open[name] = value.slice(0, LONGEST_TEXT)
    // A fast table announces shortened times, which must not be shortened again when the host sends them back.
    for (const time of TIMES)
      if (time in this.wishes && open[time] === this.settings[time]) Object.assign(open, {[time]: this.wishes[time]})
    this.setRules({...open, hasPassword: !!this.password, regularXp: !xpDisabledReasons(open).length})
  }

  get residentHost() {
    const host = this.members.get(this.host ?? '')
    return host?.bot ? host : undefined
  }
  /** Of the person with the fewest wins: it decides which modes the lobby can choose. */
  get minWinCount() {
    return Math.min(...this.people.map(({person}) => this.village.winsOf(person.id)), Number.MAX_SAFE_INTEGER)
  }
  private get lobbyInfo() {
    return {hostPlayerId: this.host, minWinCount: this.minWinCount}
  }
  private tellLobbyInfo() {
    this.tellAll('lobby-info', this.lobbyInfo)
  }
  /** What fills the seats for which no role was chosen. */
  get setup() {
    return this.deal.roles ? 'plain' : setupOf(this.gameMode)
  }
  get speed() {
    return this.deal.speed ?? 1
  }
  get isInLobby() {
    return !this.game
  }
  /** In the lobby, and neither starting nor drafting. */
  get isWaiting() {
    return this.status === 'lobby-setup' || this.status === 'lobby'
  }
  get seatCount() {
    const {is9PlayerGame, is25PlayerGame} = this.settings
    return this.deal.seats ?? (is9PlayerGame ? 9 : is25PlayerGame ? 25 : 16)
  }
  get players() {
    return [...this.members.values()].filter(({gridIdx}) => gridIdx >= 0).sort((a, b) => a.gridIdx - b.gridIdx)
  }
  get spectators() {
    return [...this.members.values()].filter(({gridIdx}) => gridIdx < 0)
  }
  get people() {
    return [...this.members.values()].filter(({bot}) => !bot)
  }
  get isFull() {
    return this.players.length >= this.seatCount
  }
  after(ms: number, run: () => void) {
    this.village.clock.after(ms / this.speed, () => {
      if (!this.isClosed) run()
    })
  }

  // Events to players.

  tell<E extends ServerEvent>(to: string, event: E, payload: PayloadOf<E>) {
    const member = this.members.get(to)
    member?.connection?.tell(event, payload)
    member?.bot?.hear(event, payload)
    if (member && !member.bot && CHANGES_WHO_IS_OUT.has(event)) this.miniGames.review()
  }
  tellAll<E extends ServerEvent>(event: E, payload: PayloadOf<E>) {
    for (const id of this.members.keys()) this.tell(id, event, payload)
  }
  announceRestart(restarting: boolean) {
    this.isRestarting = restarting
    this.tellAll('game-server-restarting', {restarting})
  }
  snapshotFor(id: string): GameSnapshot {
    const {gameMode} = this
    const {serverUrl} = this.village
    return {
      'game-info': {
        gameId: this.id,
        serverUrl,
        gameMode,
        gameLanguage: /^(?:advanced-|crazy-fun-)?([a-z]{2})(?:-ranked)?$/.exec(gameMode)?.[1],
        playerCountForGameMode: this.seatCount,
      },
      // Also during the game: the host opens the next one.
      'lobby-info': this.lobbyInfo,
      ...(this.deal.admin && {'admin-set-is-admin': {}}),
      ...(this.game ? this.game.snapshot(id) : lobbySnapshot(this, id)),
      ...talismanSnapshot(this, id),
      ...this.miniGames.snapshotFor(id),
      ...(this.status === 'drafting' && this.draft?.snapshotFor(id)),
      'game-rose-trade-requests': {tradeRequests: {...this.roseTrades.requests}},
      ...(this.isRestarting && {'game-server-restarting': {restarting: true}}),
      ...(this.next && {'lobby-next-game': this.nextGame}),
    }
  }
  get nextGame(): PayloadOf<'lobby-next-game'> {
    return {
      kind: this.kind === 'custom' ? 'custom' : 'friends',
      gameId: this.next!.id,
      serverUrl: this.village.serverUrl,
    }
  }
  stateUpdate(): PayloadOf<'game-state-update'> {
    return this.game?.stateUpdate() ?? {gameStatus: this.status, gamePhase: 'night', day: 0, timeLeft: 0}
  }
  playerIn({person, gridIdx, connection, bot}: Member): PlainObject {
    return {
      ...personFor(person),
      gridIdx,
      spectate: gridIdx < 0,
      isAlive: true,
      connectionStatus: connection || bot ? 'connected' : 'disconnected',
    }
  }

  /** Whoever sets up a game reads another chat than the waiting room's; hosts of custom games stay there until the game begins. */
  get hasSetupChat() {
    return this.kind === 'custom' || this.status === 'lobby-setup'
  }
  write(
    fields: {
      readonly msg?: string
      readonly pId?: string
      readonly authorId: string
      readonly msgKey?: string
      readonly msgArgs?: PlainObject
    },
    replacesLast = false,
  ) {
    const line = {
      id: `${this.id}-lobby-${++this.lines}`,
      date: this.village.clock.now(),
      ...fields,
      ...(fields.msg !== undefined && spoken(fields.msg)),
      ...(this.status === 'drafting' && this.draft?.signatureOf(fields.authorId)),
    }
    if (replacesLast) this.lobbyChat.replace(line)
    else this.lobbyChat.add(line)
    const waitingRoomEvent = replacesLast ? 'lobby-chat-last-line-replaced' : 'lobby-chat-line'
    const event = this.hasSetupChat ? 'lobby-setup-chat-line' : waitingRoomEvent
    for (const id of this.members.keys()) this.tell(id, event, withoutOthersPId(line, id))
    this.lastLineCounts = fields.msgKey === 'game-start-countdown'
  }
  note<L extends SystemLine>(key: L, args: SystemLines[L], replacesLast = false) {
    this.write({authorId: 'system', msgKey: key, msgArgs: {...args}}, replacesLast)
  }
  private named = ({id, username}: Person) => ({'player-id': id, 'player-username': username})

  // Coming and going.

  /** Who was here before finds everything as it stands. A second connection of the same player takes the place of the first. */
  enter(person: Person, connection: Connection, watches = false) {
    const known = this.members.get(person.id)
    const old = known?.connection
    if (known) known.connection = connection
    else this.sit({person, connection, gridIdx: watches || !this.isInLobby ? -1 : this.freeSeat()})
    if (old) old.close()
    connection.tell('game-snapshot', this.snapshotFor(person.id))
    if (known) this.connectionChanged(person.id, true)
    inviteToVoice(this)
    this.village.changed(this)
    if (this.kind === 'match') fill(this)
  }
  /** -1 when everybody wants to play. */
  freeSeat() {
    const taken = new Set(this.players.map(({gridIdx}) => gridIdx))
    const free = Array.from({length: this.seatCount}, (_, seat) => seat).filter(seat => !taken.has(seat))
    if (free.length) return this.random.pick(free)!
    // People come first.
    const bot = this.players.find(member => member.bot && member !== this.residentHost)
    if (!bot) return -1
    this.leave(bot.person.id)
    return bot.gridIdx
  }
  sit(member: Member) {
    const {person, gridIdx} = member
    this.members.set(person.id, member)
    if (this.invited.delete(person.id)) this.village.changed(this)
    this.host ??= member.bot ? undefined : person.id
    if (gridIdx < 0) this.game?.spectators.set(person.id, person)
    // Whoever has fled and comes back to watch.
    this.game?.setConnected(person.id, true)
    for (const id of this.members.keys())
      if (id !== person.id) this.tell(id, 'game-player', {player: this.playerIn(member), items: person.items})
    // The bots that fill a waiting room arrive all at once, and their lines would push the greetings away.
    const isFiller = !!member.bot && !this.hasSetupChat
    if (this.isInLobby && !isFiller) this.note('lobby-player-joined', this.named(person))
    if (this.kind === 'friends' && this.isInLobby && !member.bot) this.tellLobbyInfo()
    onArrival(this, member)
  }
  /** False when nobody can come. */
  seatBot(person = this.village.guest(this.random, new Set(this.members.keys()))) {
    if (!person || this.isFull || !this.isInLobby || this.members.has(person.id)) return false
    const settings = () => this.game?.settings ?? this.settings
    const bot: Bot = new Bot(person, {
      clock: this.village.clock,
      talk: this.talk,
      random: this.random.fork(person.id),
      get settings() {
        return settings()
      },
      act: (command, payload) => this.members.get(person.id)?.bot === bot && this.do(person.id, command, payload),
      gamesOf: id => (this.members.get(id)?.bot ? undefined : this.village.gamesOf(id)),
    })
    for (const {person: other, gridIdx} of this.players) bot.meet({id: other.id, username: other.username, gridIdx})
    this.sit({person, bot, gridIdx: this.freeSeat()})
    greetLobby(bot)
    return true
  }
  /** A resident opens the lobby, with some company. */
  hostBy(resident: Person, present: number) {
    this.seatBot(resident)
    this.host = resident.id
    while (this.players.length < present && this.seatBot());
  }
  /** The connection is gone, the seat stays; but who walks out of a lobby has left. */
  cut(id: string, connection: Connection, isOnPurpose = false) {
    const member = this.members.get(id)
    if (member?.connection !== connection) return
    if (isOnPurpose && (this.isInLobby || member.gridIdx < 0)) {
      this.leave(id)
      return
    }
    member.connection = undefined
    this.connectionChanged(id, false)
    this.village.changed(this)
    this.closeWhenEmpty()
  }
  private connectionChanged(playerId: string, isConnected: boolean) {
    if (this.game) this.game.setConnected(playerId, isConnected)
    else
      this.tellAll('game-player-connection', {playerId, connectionStatus: isConnected ? 'connected' : 'disconnected'})
  }
  leave(id: string, reason?: PayloadOf<'lobby-refused'>['reason']) {
    const member = this.members.get(id)
    if (!member) return
    this.members.delete(id)
    this.miniGames.review()
    this.roseTrades.cancel(id)
    this.game?.spectators.delete(id)
    this.game?.setConnected(id, false)
    if (reason) member.connection?.tell('lobby-refused', {reason})
    member.connection?.close()
    if (this.isInLobby) {
      this.tellAll('game-player', {player: {...this.playerIn(member), ...LEFT_LOBBY}})
      this.startVotes.delete(id)
      this.note('lobby-player-left', this.named(member.person))
    } else if (member.gridIdx < 0) this.tellAll('game-spectator-left', {playerId: id})
    // Somebody has to be able to open the next game.
    if (this.host === id && !this.next) this.host = this.people[0]?.person.id
    if ((this.isInLobby || this.kind === 'custom') && !member.bot) this.tellLobbyInfo()
    this.village.changed(this)
    this.closeWhenEmpty()
  }
  /** A game in which nobody is left to look at goes on to its end. */
  private closeWhenEmpty() {
    const isEmpty = () => !this.people.some(({connection}) => connection) && this.game?.isOver !== false
    if (isEmpty())
      this.village.clock.after(EMPTY_FOR_MS, () => {
        if (isEmpty()) this.close()
      })
  }
  close() {
    if (this.isClosed) return
    this.isClosed = true
    this.game?.stop()
    this.miniGames.review()
    for (const {connection} of this.members.values()) connection?.close()
    if (!this.next?.people.length) this.next?.close()
    this.village.changed(this)
  }
  /** The seat of one who fled goes to somebody new. */
  replace(fledId: string, hero: Person, connection: Connection) {
    const gridIdx = this.game?.seatOf(fledId)?.gridIdx
    if (gridIdx === undefined || !this.game!.takeSeat(fledId, hero)) return false
    this.members.delete(fledId)
    this.members.set(hero.id, {person: hero, gridIdx, connection})
    connection.tell('game-snapshot', this.snapshotFor(hero.id))
    inviteToVoice(this)
    this.village.changed(this)
    return true
  }

  // From one game to the next.

  setStatus(status: GameStatus) {
    this.status = status
    this.tellAll('game-state-update', this.stateUpdate())
  }
  onGameOver() {
    this.village.changed(this)
    if (this.kind === 'friends' || this.residentHost) this.playAgain()
    this.closeWhenEmpty()
  }
  playAgain() {
    if (!this.game?.isOver) return false
    this.next ??= this.village.next(this)
    this.tellAll('lobby-next-game', this.nextGame)
    return true
  }

  // What players do.

  private play<C extends Command>(id: string, command: C, payload: CommandPayload<C>) {
    if (!this.game?.act(id, command, payload)) return false
    if (command === 'honor-player') this.village.honored((payload as CommandPayload<'honor-player'>).targetPlayerId)
    return true
  }

  /** False for what is not possible now; then nothing has changed. */
  do<C extends Command>(id: string, command: C, payload: CommandPayload<C>): boolean {
    const member = this.members.get(id)
    const {game} = this
    if (!member && command === 'honor-player' && this.departed.has(id)) return this.play(id, command, payload)
    if (!member || this.isClosed) return false
    if (command === 'get-game-state') {
      member.connection?.tell('game-snapshot', this.snapshotFor(id))
      return true
    }
    const inMiniGame = this.miniGames.commands[command]
    if (inMiniGame) return inMiniGame(id, payload as never)
    const own = lobbyCommands[command]
    if (own) return own(this, member, payload as never)
    if (command === 'leave' || command === 'surrender') {
      if (command === 'leave' && game?.seatOf(id)?.isAlive === false) {
        this.departed.add(id)
        member.connection = undefined
      }
      game?.act(id, command, payload)
      settleRanked(this, id)
      this.leave(id)
      return true
    }
    const roses = rosesIn(command, payload)
    if (roses && !member.bot && this.village.rosesOf(id, roses.packageId) < roses.amount) return false
    if (roses && !game?.seatOf(id)) return giveRosesWithoutSeat(this, id, roses)
    if (!this.play(id, command, payload)) return false
    if (!member.bot && game?.seatOf(id)?.isAlive) this.lastInputAt = this.village.clock.now()
    if (roses) handOverRoses(this, id, roses)
    if (command === 'vote-to-skip') followSkippers(this)
    this.village.changed(this)
    return true
  }
}
