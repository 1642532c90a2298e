/**
 * One game from the deal to its end: its state, and what goes in (commands) and out (events). It knows no connections and no roles.
 * The same seed, players and commands always give the same game.
 */
import type {TextKey} from '~/base/texts/strings'
import type {ChatLine} from '~/game/protocol/chats'
import {gamePhases, votingIds, type GamePhase, type VotingId} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import type {Command, GameSnapshot, CommandPayload, PayloadOf, ServerEvent} from '~/game/protocol/messages'
import type {ResultArgument, SystemLine, SystemLines} from '~/game/protocol/systemLines'
import type {RoleList, Switch} from '~/settings/featureFlags/records'
import {abilitiesFor, isAvailable, runAbility} from './abilities.ts'
import {awardFor, type Award} from './award.ts'
import {spoken} from './insults.ts'
import {replacePlayerId, type Backup} from './backup.ts'
import {Hand, type Card} from './card.ts'
import {cardRule} from './cardAbilities.ts'
import {Chat, withoutOthersPId} from './chats.ts'
import type {Clock} from './clock.ts'
import {commonCommands, talk} from './commands.ts'
import {publishDeaths, resolveDeaths, type Death, type DeathRecord, type Reviver, type Victim} from './deaths.ts'
import type {Effect} from './effects.ts'
import {convert, type RevealMark} from './identity.ts'
import {outcomeOf, type Outcome} from './outcome.ts'
import {pack} from './pack.ts'
import {Phases} from './phases.ts'
import {Random} from './random.ts'
import type {Cast, Role, Rule} from './role.ts'
import type {GivenRose} from './rose.ts'
import {Seat, type Person} from './seat.ts'
import type {Settings} from './settings.ts'
import {sync, syncStates, type Sent} from './sync.ts'
import {playerFor, roleStateFor, snapshotFor} from './view.ts'
import type {Visit} from './visits.ts'
import {Votes} from './votes.ts'

export type Flags = Partial<Record<Switch, boolean> & Record<RoleList, readonly string[]>>
export interface GameOptions {
  readonly id: string
  readonly seed: number | string
  readonly clock: Clock
  readonly settings: Settings
  /** By seat; see `deal`. */
  readonly roles: readonly RoleId[]
  readonly people: readonly Person[]
  /** By seat. */
  readonly cards?: readonly (Card | undefined)[]
  /** The plug-ins: roles by id, and rules that are in force whichever roles are dealt. */
  readonly cast: Cast
  readonly rules: readonly Rule[]
  /** The feature flags that the apps were given. */
  readonly flags: Flags
  tell<E extends ServerEvent>(to: string, event: E, payload: PayloadOf<E>): void
  /** Credits the XP, and may add to the award (a new level). */
  earns?(award: Award, xp: number): Award
  over?(game: Game): void
}
/** JSON only: together with the seats, this is what a backup copies. */
export interface GameState {
  effects: Effect[]
  readonly visits: Visit[]
  readonly deaths: DeathRecord[]
  readonly victims: Victim[]
  readonly revived: Record<Reviver, string[]>
  readonly revealed: {[Mark in RevealMark]?: string[]}
  readonly memory: Record<string, object>
  lastDeathOn: number
}

/** The share of games that end with the feedback form. */
const FEEDBACK_RATE = 0.25
const NO_HOOKS: Partial<Role> = {}

/** From 1 on. A lone group needs no number. */
const numbered = (groups: readonly (readonly Seat[])[]) =>
  groups.length > 1 ? groups.flatMap((members, at) => members.map(({id}) => [id, at + 1] as const)) : []

export class Game {
  readonly id: string
  readonly clock: Clock
  readonly random: Random
  readonly cast: Cast
  readonly flags: Flags
  /** Grows when a role with a `global` rule comes into the game. */
  readonly rules: Rule[]
  /** Durations are read at the start of each phase. */
  settings: Settings
  /** In the order of the deal; `gridIdx` says where each one sits now. */
  readonly seats: readonly Seat[]
  /** Those who left a running game and whose seat has been taken over. */
  readonly replaced: Seat[] = []
  readonly spectators = new Map<string, Person>()

  phase: GamePhase = gamePhases.NIGHT
  /** A night and the day after it have the same number; 0 while the roles are revealed. */
  day = 0
  /** False between two phases, when no ability can be used. */
  isOpen = false
  phaseEndsAt: number
  result: Outcome | undefined
  state: GameState = {
    effects: [],
    visits: [],
    deaths: [],
    victims: [],
    revived: {medium: [], ritualist: [], wolfSummoner: []},
    revealed: {},
    memory: {},
    lastDeathOn: 0,
  }

  readonly votings = new Map<VotingId, Votes>(Object.values(votingIds).map(id => [id, new Votes(id)]))
  readonly skippers = new Set<string>()
  /** Who has used an ability in this phase. */
  readonly actedIds = new Set<string>()
  readonly roses: GivenRose[] = []
  readonly awards = new Map<string, Award>()

  // The engine's own bookkeeping; roles do not touch it.
  declaredOutcome: Outcome | undefined
  readonly unresolvedDeaths: Death[] = []
  readonly unpublishedDeaths: Death[] = []
  /** The death whose hooks are running. */
  resolvingDeath: Death | undefined
  readonly heldLines: (() => void)[] = []
  readonly backups = new Map<number, Backup>()
  readonly sent = new Map<string, Sent>()
  private readonly chats = new Map<string, Chat>()
  private lineCount = 0
  private readonly phases: Phases

  constructor(private readonly options: GameOptions) {
    const {id, clock, settings, seed, people, roles, cards, cast, rules, flags} = options
    this.id = id
    this.clock = clock
    this.settings = settings
    this.cast = cast
    this.flags = flags
    this.random = new Random(seed).fork('game')
    this.seats = people.map((person, index) => new Seat(person, index, roles[index]!))
    for (const seat of this.seats) seat.hand = new Hand(cards?.[seat.gridIdx])
    const dealtRules = Object.values(cast).flatMap(role => (role?.global && roles.includes(role.id) ? role.global : []))
    this.rules = [...new Set([pack, cardRule, ...rules, ...dealtRules])]
    this.phaseEndsAt = clock.now()
    this.phases = new Phases(this)
  }

  get isOver() {
    return !!this.result
  }
  get isNight() {
    return this.phase === gamePhases.NIGHT
  }
  /** In half days: night 1 is 2, day 1 is 3. */
  get time() {
    return this.day * 2 + (this.isNight ? 0 : 1)
  }
  get living() {
    return this.seats.filter(seat => seat.isAlive)
  }
  get victims(): readonly Victim[] {
    return this.state.victims
  }
  /** The living werewolves who know each other. */
  get pack() {
    return this.living.filter(seat => this.knowsPack(seat))
  }
  knowsPack(seat: Seat) {
    return seat.isWerewolf && this.roleOf(seat).pack !== 'outsider'
  }
  seatOf(playerId: string | undefined) {
    return playerId === undefined ? undefined : this.seats.find(({id}) => id === playerId)
  }
  seatsOf(playerIds: readonly (string | undefined)[]) {
    return playerIds.flatMap(id => this.seatOf(id) ?? [])
  }
  roleOf(seat: Seat): Partial<Role> {
    return this.cast[seat.role] ?? NO_HOOKS
  }
  voting(id: VotingId) {
    return this.votings.get(id)!
  }
  /** Votes needed to vote somebody out. */
  get votesNeeded(): number {
    const [needed] = this.rules.flatMap(rule => rule.votesNeeded?.(this) ?? [])
    return needed ?? Math.ceil(this.living.length / 2)
  }

  // Events and chats.

  get audience(): readonly string[] {
    return [...this.seats.map(({id}) => id), ...this.spectators.keys()]
  }
  /** For things that happen. State needs no telling: it is synced from the `view` hooks. */
  tell<E extends ServerEvent>(to: readonly (string | Seat)[], event: E, payload: PayloadOf<E>) {
    for (const receiver of to) this.options.tell(typeof receiver === 'string' ? receiver : receiver.id, event, payload)
  }
  tellAll<E extends ServerEvent>(event: E, payload: PayloadOf<E>) {
    this.tell(this.audience, event, payload)
  }
  roleState(self: Seat): GameSnapshot {
    return roleStateFor(this, self)
  }
  snapshot(viewerId: string) {
    return snapshotFor(this, viewerId)
  }
  get secondsLeft() {
    return Math.max(0, Math.round((this.phaseEndsAt - this.clock.now()) / 1000))
  }

  chat(name: string) {
    if (!this.chats.has(name)) this.chats.set(name, new Chat())
    return this.chats.get(name)!
  }
  /** All lines of a chat, or of those that begin anew each night: `jail` for `jail/1`, `jail/2`. */
  linesOf(room: string) {
    return [...this.chats].flatMap(([name, chat]) => (name.split('/')[0] === room ? chat.all : []))
  }
  get publicChat() {
    return this.chat('public')
  }
  get werewolvesChat() {
    return this.chat('werewolves')
  }
  line({msg, ...fields}: Omit<ChatLine, 'id' | 'date'>): ChatLine {
    const id = `${this.id}-${++this.lineCount}`
    return {id, date: this.clock.now(), ...fields, ...(msg !== undefined && spoken(msg))}
  }
  /** A line in the public chat; without `to`, for everybody. */
  say(line: ChatLine, to?: readonly (string | Seat)[]) {
    const readerIds = to?.map(reader => (typeof reader === 'string' ? reader : reader.id))
    this.publicChat.add(line, readerIds)
    for (const id of readerIds ?? this.audience) this.tell([id], 'public-chat-line', withoutOthersPId(line, id))
  }
  announce<L extends SystemLine>(key: L, args: SystemLines[L], to?: readonly (string | Seat)[]) {
    const say = () => this.say(this.line({authorId: 'system', msgKey: key, msgArgs: {...args}}), to)
    const death = this.resolvingDeath
    if (death && !this.isNight && this.unpublishedDeaths.includes(death)) death.linesAfter.push(say)
    else say()
  }
  /** Like `announce`, but at night the line is held until the day begins. */
  announceByDay<L extends SystemLine>(key: L, args: SystemLines[L]) {
    if (this.isNight) this.heldLines.push(() => this.announce(key, args))
    else this.announce(key, args)
  }
  releaseHeldLines() {
    for (const announce of this.heldLines.splice(0)) announce()
  }
  /** A role's own system line: any text of the app, with the role's icon. Seats fill their gaps with their names. */
  report(to: readonly Seat[] | 'all', role: RoleId, text: TextKey, ...values: readonly (Seat | ResultArgument)[]) {
    const args = values.map(value => (value instanceof Seat ? this.named(value) : value))
    this.announce('game-role-result', {role, text, args}, to === 'all' ? undefined : to)
  }
  named = (seat: Seat) => ({'player-id': seat.id, 'player-username': seat.label})

  // The course of the game.

  start() {
    this.phases.start()
  }
  endPhase() {
    this.phases.endPhase()
  }
  /** Shortens or extends the open phase. */
  setTimeLeft(ms: number) {
    if (this.isOpen) this.phases.setTimeLeft(ms)
  }
  /** Goes back to the start of an earlier day, at once. False when there was no such day. */
  rewind(day: number) {
    return this.phases.rewind(day)
  }
  stop() {
    this.phases.stop()
  }
  stateUpdate(): PayloadOf<'game-state-update'> {
    return {
      gameStatus: this.isOver ? 'game-over' : 'running',
      gamePhase: this.phase,
      day: this.day,
      timeLeft: this.isOver ? 0 : this.secondsLeft,
    }
  }

  /** Ends the game once the current command or phase change is complete. The first call counts. */
  win(outcome: Outcome) {
    this.declaredOutcome ??= outcome
  }
  /** Follows every change: resolves and publishes deaths, syncs the apps, checks for a winner. True when the game is over. */
  settle(resendTo?: readonly string[]) {
    if (this.isOver) return true
    resolveDeaths(this)
    publishDeaths(this)
    sync(this, resendTo)
    // A table that is decided by its deal still gets its first night.
    const outcome = this.state.deaths.length || !this.isOpen || this.declaredOutcome ? outcomeOf(this) : undefined
    if (outcome) this.finish(outcome)
    return !!outcome
  }
  private finish(result: Outcome) {
    this.phases.stop()
    this.isOpen = false
    this.result = result
    for (const voting of this.votings.values()) voting.clear()
    this.releaseHeldLines()
    this.announce('game-over-winners', {status: result.status, players: result.winners.map(({id}) => id)})
    for (const seat of this.seats) this.reward(awardFor(seat, result, this.settings))
    this.tellAll('game-finished', this.finished()!)
    for (const [id, playerAward] of this.awards) this.tell([id], 'game-finished-award', {playerAward})
    if (this.random.happens(FEEDBACK_RATE)) this.tellAll('feedback-form-active', {})
    this.options.over?.(this)
  }
  reward(award: Award) {
    const xp = award.awardedTotalXp - (this.awards.get(award.playerId)?.awardedTotalXp ?? 0)
    const playerAward = this.options.earns?.(award, xp) ?? award
    this.awards.set(award.playerId, playerAward)
    return playerAward
  }
  finished(): PayloadOf<'game-finished'> | undefined {
    if (!this.result) return undefined
    const {status, winners} = this.result
    const all = [...this.seats, ...this.replaced]
    return {
      playersRoleMapping: Object.fromEntries(all.map(({id, role}) => [id, role])),
      originalPlayersRoles: Object.fromEntries(all.map(({id, originalRole}) => [id, originalRole])),
      gameResult: {
        status,
        winnerPlayerNames: winners.map(({person}) => person.username),
        honorEnabled: !!this.settings.honorEnabled,
        useReworkedGameOverScreen: true,
      },
      playersWinnerMapping: Object.fromEntries(winners.map(({id}) => [id, true])),
      playerSecondaryTeamMapping: Object.fromEntries(this.rules.flatMap(rule => numbered(rule.groups?.(this) ?? []))),
    }
  }

  // Commands.

  /** False when the command is refused; then nothing has changed. */
  act<C extends Command>(playerId: string, command: C, payload: CommandPayload<C>): boolean {
    if (this.spectators.has(playerId))
      return (
        command === 'game-chat-public-msg' && talk(this, playerId, payload as CommandPayload<'game-chat-public-msg'>)
      )
    const self = this.seatOf(playerId)
    if (!self) return false

    const abilities = abilitiesFor(this, self, command)
    if (!abilities.length) {
      const isAccepted = !!commonCommands[command]?.(this, self, payload as never)
      if (this.unpublishedDeaths.length) this.settle()
      return isAccepted
    }

    const ability = abilities.find(candidate => isAvailable(this, self, candidate))
    const isAccepted = !!ability && runAbility(this, self, ability, payload)
    if (abilities.every(({isChat}) => isChat)) return isAccepted
    // The app shows a choice optimistically, so the player gets the real state back either way.
    if (isAccepted) {
      this.actedIds.add(self.id)
      this.settle([self.id])
    } else syncStates(this, self.id, true)
    return isAccepted
  }
  /** For administrators. */
  changeRole(playerId: string, role: RoleId) {
    const seat = this.seatOf(playerId)
    if (!seat || this.isOver) return false
    convert(this, seat, {role})
    sync(this)
    return true
  }
  /** A disconnected player keeps the seat. */
  setConnected(playerId: string, isConnected: boolean) {
    const seat = this.seatOf(playerId)
    if (!seat || seat.isConnected === isConnected) return
    seat.isConnected = isConnected
    this.tellAll('game-player-connection', {playerId, connectionStatus: isConnected ? 'connected' : 'disconnected'})
  }
  /** A hero takes over the seat of one who fled, with the role. */
  takeSeat(fledId: string, hero: Person) {
    const seat = this.seats.find(({id, hasFled}) => id === fledId && hasFled)
    if (!seat || this.isOver || this.seatOf(hero.id)) return false
    const fled = new Seat(seat.person, -2, seat.originalRole)
    Object.assign(fled, {isAlive: false, isConnected: false, cause: 'SUICIDE', shownCause: 'SUICIDE', role: seat.role})
    this.replaced.push(fled)
    this.spectators.delete(hero.id)
    seat.person = hero
    seat.hand = new Hand()
    replacePlayerId(this, fledId, hero.id)
    Object.assign(seat, {isAlive: true, isConnected: true, cause: undefined, shownCause: undefined, leftOn: undefined})
    Object.assign(seat, {isHero: true, messagesSent: 0, emojisShown: 0})
    for (const moved of [fled, seat])
      this.tellAll('game-player', {player: playerFor(this, undefined, moved), items: moved.person.items})
    this.announce('game-player-took-seat', this.named(seat))
    this.sent.delete(hero.id)
    sync(this)
    return true
  }
}
