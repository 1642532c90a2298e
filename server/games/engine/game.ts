/**
 * One game from the deal to its end. It knows nothing of connections: players act by commands, and what they may know is told to them.
 * With the same seed, the same people and the same commands it always goes the same way.
 */
import type {ChatLine} from '~/game/protocol/chats'
import {gamePhases, votingIds, type GamePhase, type KilledCause, type VotingId} from '~/game/protocol/ids'
import type {Command, GameSnapshot, GivenTo, PayloadOf, ServerEvent} from '~/game/protocol/messages'
import type {SystemLine, SystemLines} from '~/game/protocol/systemLines'
import {cast} from '../roles/cast.ts'
import {awardFor, type Award} from './award.ts'
import {Chat, withoutOthersPId} from './chats.ts'
import type {Clock} from './clock.ts'
import {everybodysCommands, talk} from './commands.ts'
import {Course} from './phases.ts'
import {outcomeOf, type Outcome} from './outcome.ts'
import {Random} from './random.ts'
import type {Role, When} from './role.ts'
import {rowOf, Seat, type Person} from './seat.ts'
import {playerFor, roleSeenBy, snapshotFor} from './view.ts'
import {Votes} from './votes.ts'
import type {Settings} from './settings.ts'

export interface Attack {
  readonly target: Seat
  readonly cause: KilledCause
  readonly by?: Seat | undefined
}
export interface Victim {
  readonly targetPlayerId: string
  readonly targetPlayerRole?: string
  readonly playerIdCause?: string
  readonly cause: KilledCause
}
export interface Rose {
  readonly fromPlayerId: string
  readonly targetPlayerId?: string
  readonly amount: number
}
export interface GameOptions {
  readonly id: string
  readonly seed: number | string
  readonly clock: Clock
  readonly settings: Settings
  /** The roles by seat; `deal` finds them. */
  readonly roles: readonly Seat['role'][]
  readonly people: readonly Person[]
  tell<E extends ServerEvent>(to: string, event: E, payload: PayloadOf<E>): void
  /** The player has earned so much; what comes of it may add to the award. */
  earns?(award: Award, xp: number): Award
  over?(game: Game): void
}
const {NIGHT, DAY_DISCUSSION, DAY_VOTING} = gamePhases

/** How many games the players are asked about. */
const ASKS_AFTER = 0.25

export class Game {
  readonly id: string
  readonly clock: Clock
  readonly settings: Settings
  readonly random: Random
  readonly seats: readonly Seat[]
  /** Those who left a running game and whose seat has been taken over. */
  readonly replaced: Seat[] = []
  readonly spectators = new Map<string, Person>()

  phase: GamePhase = NIGHT
  /** A night and the day after it have the same number; 0 while the roles are revealed. */
  day = 0
  /** Between two phases nobody can do anything. */
  isOpen = false
  phaseEndsAt: number
  result: Outcome | undefined

  readonly votings = new Map<VotingId, Votes>(Object.values(votingIds).map(id => [id, new Votes(id)]))
  readonly skippers = new Set<string>()
  readonly publicChat = new Chat()
  readonly werewolvesChat = new Chat()
  readonly victims: Victim[] = []
  readonly revived: Seat[] = []
  readonly roses: Rose[] = []
  readonly awards = new Map<string, Award>()

  private fallen: Victim[] = []
  /** What the village reads of the dead once the day breaks. */
  obituaries: (() => void)[] = []
  /** For this night. */
  guards: {readonly target: Seat; stops(attack: Attack): boolean}[] = []
  lastDeathOn = 0
  private linesWritten = 0
  private readonly course: Course

  constructor(private readonly options: GameOptions) {
    const {id, clock, settings, seed, people, roles} = options
    this.id = id
    this.clock = clock
    this.settings = settings
    this.random = new Random(seed).fork('game')
    this.seats = people.map((person, i) => new Seat(person, i, roles[i]!))
    this.phaseEndsAt = clock.now()
    this.course = new Course(this)
  }

  get isOver() {
    return !!this.result
  }
  get living() {
    return this.seats.filter(seat => seat.isAlive)
  }
  get werewolves() {
    return this.living.filter(seat => seat.isWerewolf)
  }
  seatOf(playerId: string | undefined) {
    return this.seats.find(({id}) => id === playerId)
  }
  voting(id: VotingId) {
    return this.votings.get(id)!
  }
  /** Votes needed to send somebody out of the village. */
  get votesNeeded() {
    return Math.ceil(this.living.length / 2)
  }
  private role(seat: Seat): Partial<Role> {
    return cast[seat.role] ?? {}
  }
  /** In the order of the role catalogue, so that no order of seats decides who lives. */
  forEachRole(run: (role: Partial<Role>, self: Seat) => void) {
    for (const seat of [...this.seats].sort((a, b) => rowOf(a.role).order - rowOf(b.role).order))
      run(this.role(seat), seat)
  }

  // What is told, and to whom.

  get audience(): readonly string[] {
    return [...this.seats.map(({id}) => id), ...this.spectators.keys()]
  }
  tell<E extends ServerEvent>(to: readonly (string | Seat)[], event: E, payload: PayloadOf<E>) {
    for (const one of to) this.options.tell(typeof one === 'string' ? one : one.id, event, payload)
  }
  tellAll<E extends ServerEvent>(event: E, payload: PayloadOf<E>) {
    this.tell(this.audience, event, payload)
  }
  /** The state of the own role, after it has changed. */
  tellRole(self: Seat) {
    for (const [event, payload] of Object.entries(this.roleState(self)))
      this.tell([self], event as ServerEvent, payload as never)
  }
  roleState(self: Seat): GameSnapshot {
    return this.role(self).tells?.(this, self) ?? {}
  }
  snapshot(viewerId: string) {
    return snapshotFor(this, viewerId)
  }
  get secondsLeft() {
    return Math.max(0, Math.round((this.phaseEndsAt - this.clock.now()) / 1000))
  }

  line(more: Omit<ChatLine, 'id' | 'date'>): ChatLine {
    return {id: `${this.id}-${++this.linesWritten}`, date: this.clock.now(), ...more}
  }
  /** Without `to`, everybody reads it. */
  say(chat: 'public' | 'werewolves', line: ChatLine, to?: readonly string[]) {
    const {werewolvesChat, publicChat} = this
    ;(chat === 'public' ? publicChat : werewolvesChat).add(line, to)
    for (const id of to ?? this.audience) this.options.tell(id, `${chat}-chat-line`, withoutOthersPId(line, id))
  }
  announce<L extends SystemLine>(key: L, args: SystemLines[L], to?: readonly string[]) {
    this.say('public', this.line({authorId: 'system', msgKey: key, msgArgs: {...args}}), to)
  }
  named = (seat: Seat) => ({'player-id': seat.id, 'player-username': seat.label})

  // Where the game stands.

  start() {
    this.course.start()
  }
  /** What the phase was waiting for happens now. */
  endPhase() {
    this.course.endPhase()
  }
  stop() {
    this.course.stop()
  }
  stateUpdate(): PayloadOf<'game-state-update'> {
    return {
      gameStatus: this.isOver ? 'game-over' : 'running',
      gamePhase: this.phase,
      day: this.day,
      timeLeft: this.isOver ? 0 : this.secondsLeft,
    }
  }

  // Life and death.

  /** `stops` may also let the attack through; it is asked only when the attack comes. */
  protect(target: Seat | undefined, stops: (attack: Attack) => boolean = () => true) {
    if (target) this.guards.push({target, stops})
  }
  /** True when it kills. */
  attack(attack: Attack) {
    const {target, cause, by} = attack
    if (!target.isAlive || (this.isLocked(target) && cause !== 'JAILER')) return false
    if (
      this.guards.some(guard => guard.target === target && guard.stops(attack)) ||
      this.role(target).escapes?.(this, target, attack)
    )
      return false
    this.kill(target, cause, by)
    return true
  }
  /** `by` is told to everybody: name only those who kill in the open. */
  kill(target: Seat, cause: KilledCause, by?: Seat) {
    if (!target.isAlive) return
    target.isAlive = false
    target.cause = cause
    if (cause !== 'SUICIDE' && !this.settings.hideRoleOnDeath) target.shownRole = target.role
    this.lastDeathOn = this.day
    for (const voting of this.votings.values()) voting.without(target.id)
    const role = roleSeenBy(this, undefined, target)
    this.fallen.push({
      targetPlayerId: target.id,
      ...(role && {targetPlayerRole: role}),
      ...(by && this.phase !== NIGHT && {playerIdCause: by.id}),
      cause,
    })
    this.obituaries.push(() => this.announce('game-player-died', {...this.named(target), 'player-role': role, cause}))
    this.forEachRole((each, self) => each.mourns?.(this, self, target))
  }
  revive(target: Seat, how: {readonly medium?: boolean; readonly ritualist?: boolean}) {
    if (target.isAlive) return
    target.isAlive = true
    target.cause = undefined
    this.revived.push(target)
    this.tellAll('game-player-revived', {targetPlayerId: target.id, ...how})
    this.obituaries.push(() => this.announce('game-player-revived', this.named(target)))
  }
  reveal(seat: Seat) {
    if (seat.isRevealed) return
    seat.shownRole = seat.role
    this.tellAll('game-role-revealed', {playerId: seat.id, roleId: seat.role})
    this.announce('game-role-shown', {...this.named(seat), 'player-role': seat.role})
  }
  /** Locked up for the night: safe, and unable to do anything. */
  isLocked(seat: Seat) {
    return (
      this.phase === NIGHT && this.seats.some(other => other.isAlive && !!this.role(other).locksUp?.(this, other, seat))
    )
  }
  /** Decides the game at once. */
  win(result: Outcome) {
    this.result ??= result
  }

  readObituaries() {
    for (const read of this.obituaries.splice(0)) read()
  }
  /** Tells the deaths and whether somebody has won. True when the game is over. */
  settle() {
    const victims = this.fallen.splice(0)
    const wasDecided = this.result
    if (victims.length) {
      this.victims.push(...victims)
      this.tellAll('game-victims', {victims})
    }
    const result = wasDecided ?? outcomeOf(this)
    if (result) this.finish(result)
    else if (this.phase !== NIGHT) this.readObituaries()
    return !!result
  }
  private finish(result: Outcome) {
    this.course.stop()
    this.isOpen = false
    this.result = result
    for (const voting of this.votings.values()) voting.clear()
    this.readObituaries()
    this.announce('game-over-winners', {status: result.status, players: result.winners.map(({id}) => id)})
    for (const seat of this.seats) this.reward(awardFor(seat, result))
    this.tellAll('game-finished', this.finished()!)
    for (const [id, playerAward] of this.awards) this.options.tell(id, 'game-finished-award', {playerAward})
    if (this.random.happens(ASKS_AFTER)) this.tellAll('feedback-form-active', {})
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
      gameResult: {status, honorEnabled: !!this.settings.honorEnabled, useReworkedGameOverScreen: true},
      playersWinnerMapping: Object.fromEntries(winners.map(({id}) => [id, true])),
    }
  }

  // What players do.

  private isTime(when: When) {
    if (!this.isOpen) return false
    if (when === 'night') return this.phase === NIGHT
    if (when === 'discussion') return this.phase === DAY_DISCUSSION
    return this.phase !== NIGHT && (when === 'day' || this.day > 1 || this.phase === DAY_VOTING)
  }
  /** False for what is not possible now; then nothing has changed. */
  act<C extends Command>(playerId: string, command: C, given: GivenTo<C>): boolean {
    if (this.spectators.has(playerId))
      return (
        command === 'game-chat-public-msg' &&
        talk(this, {id: playerId, isAlive: false}, given as GivenTo<'game-chat-public-msg'>)
      )
    const self = this.seatOf(playerId)
    const own = self && this.role(self).commands?.[command]
    const common = everybodysCommands[command]
    if (own) {
      const isDone =
        !this.isOver &&
        self.isAlive &&
        this.isTime(own.when) &&
        !this.isLocked(self) &&
        own.run(this, self, given as never) !== false
      // The app shows a choice before it is told; this is what holds, also when it came too late.
      this.tellRole(self)
      if (!isDone) return false
    } else if (!self || common?.(this, self, given as never) !== true) return false
    if (!this.isOver && (this.isOpen || this.fallen.length)) this.settle()
    return true
  }
  changeRole(playerId: string, role: Seat['role']) {
    const seat = this.seatOf(playerId)
    if (!seat || this.isOver) return false
    seat.role = role
    seat.team = rowOf(role).team
    this.tell([seat], 'game-own-role', {role, originalRole: seat.originalRole})
    this.tellRole(seat)
    return true
  }
  /** Whoever is away keeps the seat. */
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
    Object.assign(fled, {isAlive: false, isConnected: false, cause: seat.cause, role: seat.role})
    this.replaced.push(fled)
    this.spectators.delete(hero.id)
    seat.person = hero
    Object.assign(seat, {isAlive: true, isConnected: true, cause: undefined})
    for (const moved of [fled, seat])
      this.tellAll('game-player', {player: playerFor(this, undefined, moved), items: moved.person.items})
    this.announce('game-player-took-seat', this.named(seat))
    return true
  }
}
