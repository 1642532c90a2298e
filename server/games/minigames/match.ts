/** One mini game between two players: the countdown, the turn clock and the bots' moves. */
import type {PlainObject} from '~/base/record'
import type {MiniGameType} from '~/game/minigames/records'
import type {Clock} from '../engine/clock.ts'
import type {Random} from '../engine/random.ts'
import {Battleship} from './battleship.ts'
import type {Board, Result} from './board.ts'
import {Memory} from './memory.ts'
import {SimpleMath} from './simpleMath.ts'
import {TicTacToe} from './ticTacToe.ts'

const BOARDS = {TIC_TAC_TOE: TicTacToe, MEMORY: Memory, BATTLESHIP: Battleship, SIMPLE_MATH: SimpleMath}
const COUNTDOWN_SECONDS = 3
/** A turn that runs out is played carelessly for the player. So many in a row lose the game. */
const MOST_MISSED_TURNS = 2
const BOT_CAREFULNESS = 0.75

interface MatchOptions {
  readonly id: string
  readonly type: MiniGameType
  readonly playerIds: readonly string[]
  readonly clock: Clock
  readonly random: Random
  isBot(playerId: string): boolean
  onChange(match: Match): void
}

/**
 * Goes from countdown to turns to result. startTurn is the hub: a move that ends a turn and a turn
 * that runs out both lead back to it, and it either finishes the match or sets the next clock. The
 * board knows the rules but no time, and onChange carries each new state out.
 */
export class Match {
  result: Result | undefined
  private readonly board: Board
  /**
   * By player index. A move of one's own sets it back to 0, whereas one played by timeOut does
   * not.
   */
  private readonly missedTurns = [0, 0]
  /** Absent during the countdown. */
  private turnEndsAt: number | undefined
  private timers: (() => void)[] = []

  constructor(readonly options: MatchOptions) {
    this.board = new BOARDS[options.type](options.random)
    // The app shows "Go" after the last second.
    this.after(COUNTDOWN_SECONDS * 1000 + 700, () => this.startTurn())
  }

  recordFor(playerId: string): PlainObject {
    const {board, result, turnEndsAt} = this
    const {id, type, playerIds, clock} = this.options
    const gameState = board.view(playerIds.indexOf(playerId))
    const record = {id, type, playerIds, playerTurnIdx: board.turn, gameState}
    if (result) return {...record, status: 'FINISHED', winnerPlayerIdx: result.winner}
    if (turnEndsAt === undefined) return {...record, status: 'RUNNING', startCountdownInSeconds: COUNTDOWN_SECONDS}
    // Clamped, so that a late look at the clock never gives a negative number.
    const seconds = Math.max(0, Math.round((turnEndsAt - clock.now()) / 1000))
    return {...record, status: 'RUNNING', remainingPlayerTurnDurationInSeconds: seconds}
  }

  play(playerId: string, action: PlainObject) {
    const {board} = this
    const player = this.options.playerIds.indexOf(playerId)
    // Read before the move, which changes the movers. In the setup of battleship the first fleet
    // arrives while two are to move, so the clock and a bot's pending move carry on; after the
    // second fleet a new turn starts.
    const othersMoveToo = board.movers.length > 1
    if (this.turnEndsAt === undefined || !board.movers.includes(player) || !board.move(player, action)) return false
    this.missedTurns[player] = 0
    if (othersMoveToo) this.options.onChange(this)
    else this.startTurn()
    return true
  }
  forfeit(playerId: string) {
    this.finish({winner: 1 - this.options.playerIds.indexOf(playerId)})
  }
  stop() {
    for (const cancel of this.timers.splice(0)) cancel()
  }

  private after(ms: number, run: () => unknown) {
    this.timers.push(this.options.clock.after(ms, run))
  }
  private finish(result: Result) {
    // Timers go first, so that no bot or clock acts on a finished match. The result must be set
    // before onChange, as its receiver reads it.
    this.stop()
    this.result = result
    this.options.onChange(this)
  }
  private startTurn() {
    const {board} = this
    const {playerIds, clock, random, isBot, onChange} = this.options
    if (board.result) return this.finish(board.result)
    // Drops the clock of the turn that has just ended, which would otherwise count as a missed
    // turn later.
    this.stop()
    this.turnEndsAt = clock.now() + board.turnSeconds * 1000
    this.after(board.turnSeconds * 1000, () => this.timeOut())
    // The suggestion is made when the timer fires, so it fits the board as it is by then.
    for (const player of board.movers.filter(mover => isBot(playerIds[mover]!)))
      this.after(random.between(1500, 2500), () =>
        this.play(playerIds[player]!, board.suggest(player, random.happens(BOT_CAREFULNESS))),
      )
    onChange(this)
  }
  private timeOut() {
    const {board} = this
    // The list of movers is taken once, so in a battleship setup both players are served, although
    // the first move already shortens the list.
    for (const player of board.movers) {
      if (++this.missedTurns[player]! >= MOST_MISSED_TURNS) return this.finish({winner: 1 - player})
      board.move(player, board.suggest(player, false))
    }
    this.startTurn()
  }
}
