/*
 * Runs a game of battleship for two players, who first place their ships and then shoot in turn.
 * During setup a move is read as a fleet, and once both fleets stand the same method takes shots.
 * Only fleets and shots are stored: hits, sunk ships, free cells and the win are worked out from
 * them through cellOf. Setup lasts as long as a fleet is missing, so it has no flag of its own.
 */
import {isPlain, type PlainObject} from '~/base/record'
import {canToggle, FLEET, isStraightLine, SEA_SIDE} from '~/game/minigames/boards/fleet'
import type {Random} from '../engine/random.ts'
import {positionsUpTo, type Board, type Result} from './board.ts'

type Fleet = readonly (readonly number[])[]
const SEA = positionsUpTo(SEA_SIDE ** 2)

function readFleet(ships: unknown): Fleet | undefined {
  if (!Array.isArray(ships) || ships.length !== FLEET.length) return undefined
  // A malformed ship becomes an empty one, which the length check below then turns down.
  const fleet = ships.map((ship): number[] => (isPlain(ship) && Array.isArray(ship.positions) ? ship.positions : []))
  const cells = fleet.flat()
  if (new Set(cells).size !== cells.length || !cells.every(cell => SEA.includes(cell))) return undefined
  return fleet.every((ship, index) => ship.length === FLEET[index] && isStraightLine(ship)) ? fleet : undefined
}

export class Battleship implements Board {
  turn = 0
  result: Result | undefined
  private readonly fleets: (Fleet | undefined)[] = [undefined, undefined]
  /** By the player whose sea was shot at. */
  private readonly shots: number[][] = [[], []]
  constructor(private readonly random: Random) {}

  private get isSetup() {
    return this.fleets.includes(undefined)
  }
  get turnSeconds() {
    return this.isSetup ? 45 : 15
  }
  get movers() {
    return this.isSetup ? [0, 1].filter(player => !this.fleets[player]) : [this.turn]
  }
  private cellOf(owner: number, position: number) {
    const shots = this.shots[owner]!
    // This test has to come first: the view asks for cells during setup too, when nothing has been
    // shot at and the owner's fleet may still be undefined.
    if (!shots.includes(position)) return null
    const ship = this.fleets[owner]!.find(positions => positions.includes(position))
    if (!ship) return 'MISS'
    return ship.every(part => shots.includes(part)) ? 'SUNK' : 'HIT'
  }
  private untouched(owner: number) {
    return SEA.filter(position => !this.cellOf(owner, position))
  }
  move(player: number, {ships, targetPosition}: PlainObject) {
    if (this.isSetup) {
      this.fleets[player] = readFleet(ships)
      return !!this.fleets[player]
    }
    const enemy = 1 - player
    const position = this.untouched(enemy).find(free => free === targetPosition)
    if (position === undefined) return false
    this.shots[enemy]!.push(position)
    // A cell without a shot gives null, so this holds once no part of the enemy's ships is left.
    // The turn does not pass after the winning shot.
    if (this.fleets[enemy]!.flat().every(part => this.cellOf(enemy, part))) this.result = {winner: player}
    else this.turn = enemy
    return true
  }
  private randomFleet() {
    const fleet: number[][] = []
    let ship: number[] = []
    while (fleet.length < FLEET.length) {
      const next = this.random.pick(
        SEA.filter(position => !ship.includes(position) && canToggle(fleet, ship, position)),
      )
      // When no cell can extend the ship, its parts are dropped and it is begun anew, while the
      // ships already placed stay.
      ship = next === undefined ? [] : [...ship, next]
      // splice(0) hands over the parts and empties the array for the next ship.
      if (ship.length === FLEET[fleet.length]) fleet.push(ship.splice(0))
    }
    return fleet
  }
  suggest(player: number, isCareful: boolean) {
    if (this.isSetup) return {ships: this.randomFleet().map(positions => ({positions}))}
    const enemy = 1 - player
    // Parts of a sunk ship are SUNK, not HIT, so they draw no more shots. Without hits the list
    // below is empty and the pick falls back to an untouched cell.
    const hits = isCareful ? SEA.filter(position => this.cellOf(enemy, position) === 'HIT') : []
    const besideHits = this.untouched(enemy).filter(position => hits.some(hit => isStraightLine([hit, position])))
    return {targetPosition: this.random.pick(besideHits) ?? this.random.pick(this.untouched(enemy))}
  }
  view(player: number) {
    return {
      currentPhase: this.isSetup ? 'SETUP' : 'BATTLE',
      playerBoards: [0, 1].map(owner => ({grid: SEA.map(position => this.cellOf(owner, position))})),
      setupComplete: this.fleets.map(Boolean),
      privateInfo: this.fleets[player]?.map(positions => ({positions})),
    }
  }
}
