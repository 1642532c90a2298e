/*
 * Keeps a three-by-three board for players 0 and 1, as nine cells holding a player's number or
 * null. `move` claims a free cell, sets the result and passes the turn, while `suggest` uses the
 * same line test to propose a cell and changes nothing.
 */
import type {PlainObject} from '~/base/record'
import type {Random} from '../engine/random.ts'
import {positionsUpTo, type Board, type Result} from './board.ts'

const LINES = ['012', '345', '678', '036', '147', '258', '048', '246'].map(line => [...line].map(Number))

export class TicTacToe implements Board {
  turn = 0
  readonly turnSeconds = 15
  result: Result | undefined
  private readonly grid: (number | null)[] = positionsUpTo(9).map(() => null)
  constructor(private readonly random: Random) {}

  get movers() {
    return [this.turn]
  }
  private get free() {
    return positionsUpTo(9).filter(position => this.grid[position] === null)
  }
  private wins(player: number, position: number) {
    // The asked cell counts as the player's own, so the test works before a move as well as after
    // it: holding 0 and 1, position 2 completes the first line.
    return LINES.some(line => line.every(other => other === position || this.grid[other] === player))
  }
  move(player: number, {gridPos}: PlainObject) {
    const position = this.free.find(free => free === gridPos)
    if (position === undefined) return false
    this.grid[position] = player
    if (this.wins(player, position)) this.result = {winner: player}
    else if (!this.free.length) this.result = {}
    this.turn = 1 - player
    return true
  }
  suggest(player: number, isCareful: boolean) {
    const winningFor = (who: number) => this.free.find(position => this.wins(who, position))
    const urgent = isCareful ? (winningFor(player) ?? winningFor(1 - player)) : undefined
    return {gridPos: urgent ?? this.random.pick(this.free)}
  }
  view() {
    return {grid: [...this.grid]}
  }
}
