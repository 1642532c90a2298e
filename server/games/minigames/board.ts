import type {PlainObject} from '~/base/record'

/** The rules of one type of mini game. Players are 0 and 1. */
export interface Board {
  readonly turn: number
  readonly turnSeconds: number
  /** Set when the game is over; without a winner it is a tie. */
  readonly result: Result | undefined
  /** Those who have to move now. */
  readonly movers: readonly number[]
  /** Only called for a mover. False refuses the move, and nothing has changed. */
  move(player: number, action: PlainObject): boolean
  /** A legal move. Bots are careful most of the time; a player whose time runs out is not. */
  suggest(player: number, isCareful: boolean): PlainObject
  /** The `gameState` that this player may see. */
  view(player: number): PlainObject
}

export interface Result {
  readonly winner?: number
}

export const positionsUpTo = (count: number) => Array.from({length: count}, (_, position) => position)
export const byScore = (first: number, second: number): Result =>
  first === second ? {} : {winner: first > second ? 0 : 1}
