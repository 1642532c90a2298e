/** One game of the check: the real store and pieces against the real engine, with every message packed as for the wire. */
import {act, render} from '@testing-library/react'
import {createStore, type Store} from '~/base/createStore'
import {
  batch,
  rootReducer,
  type Action,
  type Dispatch,
  type Operation,
  type RootState,
  type SliceState,
} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {nextGame} from '~/game/connection/currentGame'
import {connectionWasLost, receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {pack, unpack, type RoleId} from '~/game/protocol/kit'
import {commandMessage, commands, eventMessage, type Command, type ServerEvent} from '~/game/protocol/messages'
import {anAbilityIsArmed} from '~/game/roles/kit/ability'
import {roleName} from '~/game/roles/kit/role'
import {states} from '~/game/roles/states'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {KEY_BACKUP_RESTORE_TIMESTAMP} from '~/game/state/status'
import {roleHintIds} from '~/intros/ids'
import {introsSet} from '~/intros/state'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {defaultFlags, type Flags} from '../../../server/core/defaultFlags.ts'
import {createGame} from '../../../server/games/createGame.ts'
import type {QuickClock} from '../../../server/games/engine/clock.ts'
import {kill} from '../../../server/games/engine/deaths.ts'
import type {Game} from '../../../server/games/engine/game.ts'
import {Random} from '../../../server/games/engine/random.ts'
import {settingsOf} from '../../../server/games/engine/settings.ts'
import {playedRoles} from '../../../server/games/roles/cast.ts'
import {packInOtherWords} from '../otherWords'
import {leaveToChance} from '../time'
import {makeMove} from './player'
import {describeScreen, PLAYER_COUNT, Screen} from './screen'
import {belongsToRole, SecretsWatch, SPECTATOR} from './secrets'

/** What a role needs before it can use all its commands. Most need nothing. */
export interface RoleSetup {
  /** Dealt in every game, in place of the three random roles. */
  readonly companions?: readonly RoleId[]
  readonly settings?: object
  /** For a role with two forms: every fourth game is played with these flags changed. */
  readonly otherFlags?: Partial<Flags>
  /** Runs before the game starts, for example to grant a power. The own player has seat 0, the second bearer seat 1. */
  readonly prepare?: (game: Game) => void
  /** Commands that the check does not have to reach, each with the reason. */
  readonly unreachable?: {readonly [C in Command]?: string}
}

export interface Findings {
  /** Each problem with the first seed that showed it. */
  readonly problems: Map<string, number>
  readonly reached: Set<Command>
}

const ME = 'p0'
const MOVES_PER_PHASE = 5
const LAST_DAY = 5
/** Long enough for the commands that the app delays, and for a second tap on a seat to be one of its own. */
const PAUSE_MS = 600
const REPLAY_MS = 4000

export const commandsOf = (role: string) =>
  (Object.keys(commands) as Command[]).filter(name => commands[name].owner === role)

function createDevice(hintsOn: boolean, flags: Flags) {
  const store = createStore()
  store.dispatch(
    batch(
      ownPlayerSet({player: new Player({id: ME})}),
      settingsSet({settings: Settings.createDefault()}),
      introsSet({intros: Object.fromEntries(Object.values(roleHintIds).map(id => [id, hintsOn]))}),
      featureFlagsSet({featureFlags: new FeatureFlags(flags)}),
    ),
  )
  return store
}

export class CheckedGame {
  private readonly random: Random
  /** In every second game the own player has another role and is the favourite target, which covers holders and teammates. */
  private readonly isTarget: boolean
  private readonly hintsOn: boolean
  /** Every third game has a server that nobody here wrote. */
  private readonly inOtherWords: boolean
  /** In some of those games the own device really loses its connection, and the player plays on with it. */
  private readonly returnsAndPlaysOn: boolean
  /** In every eighth game the app hears what a move has led to only after the next one. */
  private readonly answersAreLate: boolean
  private readonly flags: Flags
  private readonly store: Store
  /** Hears nothing but snapshots. */
  private oldDevice: Store
  private returns = 0
  private readonly game: Game
  private readonly secrets = new SecretsWatch(problem => this.report(problem))
  private readonly toApp: [event: string, raw: unknown][] = []
  /** What the own device has heard last of each event. */
  private readonly heard = new Map<string, unknown>()
  private readonly toWorld: [command: Command, raw: unknown][] = []
  /** What moves have stored without sending anything, such as an armed ability. The server cannot restore it. */
  private readonly localState = new Map<string, unknown>()

  constructor(
    private readonly role: RoleId,
    private readonly seed: number,
    private readonly setup: RoleSetup,
    private readonly clock: QuickClock,
    private readonly findings: Findings,
  ) {
    this.random = new Random(`${role} ${seed}`)
    this.isTarget = seed % 2 === 1
    this.hintsOn = seed % 4 < 2
    this.inOtherWords = seed % 3 === 2
    this.returnsAndPlaysOn = this.inOtherWords && seed % 12 > 5
    this.answersAreLate = seed % 8 === 4
    this.flags = {...defaultFlags(), ...(seed % 4 === 2 && setup.otherFlags)}
    this.store = createDevice(this.hintsOn, this.flags)
    this.oldDevice = createDevice(this.hintsOn, this.flags)
    this.game = createGame({
      id: 'check',
      seed,
      clock,
      flags: this.flags,
      roles: this.deal(),
      settings: settingsOf({...setup.settings}),
      people: Array.from({length: PLAYER_COUNT}, (_, i) => ({id: `p${i}`, username: `P${i}`, level: 1, items: {}})),
      tell: (to, event, payload) => {
        this.secrets.onEvent(this.game, to, event, payload)
        if (to === ME) this.toApp.push([event, this.packed(event, payload)])
      },
    })
    this.game.spectators.set(SPECTATOR, {id: SPECTATOR, username: 'Spectator', level: 1, items: {}})
    setup.prepare?.(this.game)
  }

  private deal() {
    const built = playedRoles.filter(id => roleName(id) in states) as RoleId[]
    const companions = this.setup.companions ?? this.random.shuffle(built).slice(0, 3)
    const otherRole = this.seed % 6 === 5 ? 'werewolf' : 'villager'
    const roles: RoleId[] = [this.isTarget ? otherRole : this.role, this.role, 'werewolf', ...companions]
    return Array.from({length: PLAYER_COUNT}, (_, seat) => roles[seat] ?? 'villager')
  }

  private packed(event: ServerEvent, payload: unknown) {
    return (this.inOtherWords ? packInOtherWords(event, payload) : pack(eventMessage(event), payload))[0]
  }

  private report(problem: string) {
    if (!this.findings.problems.has(problem)) this.findings.problems.set(problem, this.seed)
  }

  private command(playerId: string, command: Command, raw: unknown) {
    const payload = unpack(commandMessage(command), raw)
    const run = () => payload !== undefined && this.game.act(playerId, command, payload)
    return this.secrets.watchCommand(this.game, playerId, command, run)
  }

  private hear(event: string, raw: unknown) {
    this.heard.set(event, raw)
    receive(this.store, event, raw)
  }

  /** Delivers what is waiting in both directions. Returns the own commands that the world has accepted. */
  private deliver(holdsAnswers = false) {
    const accepted: Command[] = []
    for (const [command, raw] of this.toWorld.splice(0)) {
      if (this.command(ME, command, raw)) accepted.push(command)
      // A late answer may tell that the vote is over.
      else if (!this.answersAreLate || belongsToRole(commandMessage(command)))
        this.report(`offered but refused: ${command}`)
    }
    if (holdsAnswers) return accepted
    for (const [event, raw] of this.toApp.splice(0)) {
      this.hear(event, raw)
      // An app that was offline when time was turned back goes on showing the roles that its player has seen.
      if (event === 'game-backup-restored') this.oldDevice = createDevice(this.hintsOn, this.flags)
    }
    return accepted
  }

  private step(run: () => unknown) {
    return act(async () => {
      run()
      this.deliver()
    })
  }

  private rememberLocalState(before: SliceState, after: SliceState) {
    for (const key of new Set([...Object.keys(before), ...Object.keys(after)]))
      if (before[key] !== after[key]) this.localState.set(key, after[key])
  }

  /** False when the screen offers nothing. */
  private async playMove(screen: Element) {
    const {store} = this
    const before = store.getState()
    const htmlBefore = screen.innerHTML
    let hasMoved = false
    let accepted: Command[] = []
    // Late answers to the last move come with those to this one.
    const holdsAnswers = this.answersAreLate && !this.toApp.length
    await act(async () => {
      hasMoved = makeMove(store, screen, this.random)
      const afterMove = store.getState()
      if (hasMoved) this.clock.pass(PAUSE_MS)
      // Arming is local even when it sends something, such as taking up the old trap.
      const hasArmed = anAbilityIsArmed(afterMove) && !anAbilityIsArmed(before)
      if (!this.toWorld.length || hasArmed) this.rememberLocalState(before.game ?? {}, afterMove.game ?? {})
      accepted = this.deliver(holdsAnswers)
    })
    const hasChanged = screen.innerHTML !== htmlBefore || KEY_PUBLIC_CHAT(store.getState()) !== KEY_PUBLIC_CHAT(before)
    for (const command of accepted) {
      this.findings.reached.add(command)
      if (!hasChanged && !this.answersAreLate && belongsToRole(commandMessage(command)))
        this.report(`leaves no trace: ${command}`)
    }
    return hasMoved
  }

  /** The other players try their roles' commands at random, and those of the checked role as its holders. They vote together. */
  private playOthers() {
    const {game, random} = this
    const spared = game.day < LAST_DAY - 1 ? [ME] : []
    const candidates = game.seats.filter(({id}) => !spared.includes(id))
    const prey = random.pick(candidates.filter(seat => seat.isAlive && seat.gridIdx > 2))?.id
    const anyone = () => (this.isTarget && random.happens(0.5) ? ME : random.pick(candidates)!.id)
    for (const {id, role} of game.seats.slice(1)) {
      const tried = new Set([...commandsOf(role), ...commandsOf(this.role)])
      for (const command of random.shuffle([...tried])) {
        if (!random.happens(role === commands[command].owner ? 0.7 : 0.2)) continue
        // Unpacking keeps the fields that the command has.
        const [playerId, memberId, thirdId] = [anyone(), anyone(), anyone()]
        const playerIds = [...new Set([playerId, memberId, thirdId])].slice(0, 1 + random.below(3))
        const [active, increase, redirectFrom] = [random.happens(0.7), random.happens(0.5), random.happens(0.5)]
        const guess = {teamGuess: 'villager', teamName: 'Village', teamNameEnglish: 'Village'}
        const line = {msg: 'Hello', pId: `${random.below(1e9)}`}
        this.command(id, command, {
          playerId,
          targetPlayerId: playerId,
          memberId,
          playerIds,
          active,
          increase,
          redirectFrom,
          ...guess,
          ...line,
        })
      }
      const voting = game.phase === 'night' ? 'werewolves' : 'day-village'
      if (random.happens(0.5)) this.command(id, 'game-vote', {voting, targetPlayerId: prey})
    }
  }

  /** The own device as it is now. The player's goes on without ever losing its connection, so each return is a first one. */
  private copyOwnDevice(): Store {
    let state: RootState = this.store.getState()
    const getState = () => state
    const dispatch = ((change: Action | Operation<unknown>) => {
      if (typeof change === 'function') return change(dispatch, getState)
      state = rootReducer(state, change)
      return change
    }) as Dispatch
    const copy = {...this.store, dispatch, getState}
    for (const [event, raw] of this.heard) receive(copy, event, raw)
    state = this.store.getState()
    return copy
  }

  private returningDevice(): readonly [who: string, device: Store] {
    if (this.returnsAndPlaysOn) return ['the own device', this.store]
    const turn = this.returns % 3
    if (turn === 0) return ['the own device', this.copyOwnDevice()]
    return turn === 1 && !this.inOtherWords
      ? ['an old device', this.oldDevice]
      : ['a new device', createDevice(this.hintsOn, this.flags)]
  }

  /**
   * Whoever comes back must see what a device sees that has heard every event: the own one, a new one and one that was long
   * away, by turns. A server of other words does not tell all that the player has chosen: there the new device is told it.
   */
  private async compareWithReturn() {
    const {game, store} = this
    const snapshot = game.snapshot(ME)
    this.secrets.checkSnapshot(game, ME, snapshot)
    this.secrets.checkSnapshot(game, SPECTATOR, game.snapshot(SPECTATOR))

    this.returns++
    const [who, device] = this.returningDevice()
    const live = store.getState()
    const expected = describeScreen(store)
    await act(async () => {
      for (const returning of new Set([device, this.oldDevice])) {
        connectionWasLost(returning)
        const tellsAll = who === 'a new device' && returning === device
        receive(
          returning,
          'game-snapshot',
          tellsAll ? JSON.stringify(snapshot) : this.packed('game-snapshot', snapshot),
        )
      }
    })
    const local = [...this.localState].filter(([key, value]) => live.game?.[key] === value)
    const returned = {...live, game: {...device.getState().game, ...Object.fromEntries(local)}}

    for (const [place, items] of describeScreen({...device, getState: () => returned})) {
      const before = expected.get(place)!
      if (before.join() === items.join()) continue
      const lost = before.filter(item => !items.includes(item))
      const gained = items.filter(item => !before.includes(item))
      const problem = `when ${who} comes back, the ${place} loses [${lost.join(' ')}] and gains [${gained.join(' ')}]`
      this.report(problem.replace(/\d+/g, 'N'))
    }
  }

  /** After time has been turned back, the app replays that day's votes for a few seconds. */
  private async passReplay() {
    const restoredAt = KEY_BACKUP_RESTORE_TIMESTAMP(this.store.getState()) ?? -Infinity
    if (Date.now() - restoredAt < REPLAY_MS) await this.step(() => this.clock.pass(REPLAY_MS))
  }

  private async playPhase(screen: Element) {
    const {game} = this
    await this.passReplay()
    await this.step(() => this.playOthers())
    for (let moves = 0; moves < MOVES_PER_PHASE && game.isOpen; moves++) if (!(await this.playMove(screen))) break
    if (this.answersAreLate) await this.step(() => {})
    // What a holder has must survive its giver.
    if (this.isTarget && game.day === 4 && game.phase === 'night' && game.isOpen)
      await this.step(() => {
        kill(game, game.seats[1]!, 'GUNNER')
        game.settle()
      })
    // A command can turn back time in the middle of a phase.
    await this.passReplay()
    // The comparison is the slowest part, so each day has it in only one of its two phases.
    const skippedPhase = (this.seed + game.day) % 2 ? 'day-discussion' : 'day-voting'
    if (game.isOpen && game.phase !== skippedPhase) await this.compareWithReturn()
  }

  async play() {
    const {game, store} = this
    void nextGame()
    leaveToChance(this.random.fork('app'))
    Object.assign(connection, {
      isOpen: () => true,
      isConnected: () => true,
      emit: (command: Command, raw: unknown) => this.toWorld.push([command, raw]) > 0,
    })
    this.hear('game-snapshot', JSON.stringify(game.snapshot(ME)))
    const {container, unmount} = render(<Screen store={store} />)
    try {
      await this.step(() => game.start())
      // Turning back time repeats days, so the phases are counted.
      for (let phases = 0; !game.isOver && phases < LAST_DAY * 3;) {
        if (game.isOpen) {
          await this.playPhase(container)
          phases++
        }
        await this.step(() => game.endPhase())
      }
    } finally {
      game.stop()
      unmount()
    }
  }
}
