/** A two-player game as the server describes it, and the state of each type's board. */
import {any, flag, list, number, one, or, record, text, type Field, type PlainObject} from '~/base/record'

export const MINI_GAME_TYPES = ['TIC_TAC_TOE', 'MEMORY', 'BATTLESHIP', 'SIMPLE_MATH'] as const
export type MiniGameType = (typeof MINI_GAME_TYPES)[number]
type MiniGameStatus = 'OPEN' | 'RUNNING' | 'FINISHED'

export class MiniGame extends record({
  id: any<string | number>(),
  playerIds: or(list(text), []),
  /** A finished game without a winner is a tie. */
  winnerPlayerIdx: number,
  type: text,
  status: text as Field<MiniGameStatus>,
  playerTurnIdx: or(number, 0),
  remainingPlayerTurnDurationInSeconds: number,
  gameState: or(any<PlainObject>(), {}),
  startCountdownInSeconds: number,
}) {
  /** Absent for a type that this version cannot play. */
  get knownType() {
    return MINI_GAME_TYPES.find(type => type === this.type)
  }
}

/** A list by position. Unlike `list`, it keeps the empty entries. */
const cells = or<readonly unknown[]>({read: value => (Array.isArray(value) ? value : undefined)}, [])

/** 0 is a cross and 1 a circle; anything else is free. */
export class TicTacToeState extends record({grid: cells}) {}

class Pick extends record({gridPos: number, role: text}) {}
export class MemoryState extends record({
  /** By card: null, or a mark of the player who has won it. */
  grid: cells,
  gridRoles: cells,
  activePlayerPicks: or(list(one(Pick)), []),
  previousPlayerPicks: or(list(one(Pick)), []),
}) {
  /** The index of the player who has won the card. Some servers mark cards with the index, others with false and true. */
  winnerOf(gridPos: number) {
    const mark = this.grid[gridPos]
    return mark === null ? undefined : mark ? 1 : 0
  }

  scoreOf(playerIdx: number) {
    return this.grid.filter((_, gridPos) => this.winnerOf(gridPos) === playerIdx).length / 2
  }
}

class Sea extends record({grid: cells}) {}
class Ship extends record({positions: or(list(number), [])}) {}
export class BattleshipState extends record({
  currentPhase: text,
  playerBoards: or(list(one(Sea)), []),
  setupComplete: cells,
  /** The own fleet. */
  privateInfo: or(list(one(Ship)), []),
}) {}

class MathAnswer extends record({question: text, solution: number, isCorrect: flag}) {}
export class SimpleMathState extends record({
  question: text,
  options: or(list(number), []),
  round: or(number, 1),
  rounds: or(number, 1),
  scores: or(list(number), []),
  lastAnswer: one(MathAnswer),
}) {}
