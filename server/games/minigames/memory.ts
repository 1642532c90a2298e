/*
 * Plays a game of pairs with 16 cards, two for each of eight roles. A move turns one card: the
 * first of a turn is held in firstPick, the second is compared with it and either gives both cards
 * an owner or passes the turn. A card is face down when it has no owner and is not the first pick,
 * and moves, bot suggestions and the end of the game all rest on that list.
 */
import type {PlainObject} from '~/base/record'
import type {Random} from '../engine/random.ts'
import {byScore, positionsUpTo, type Board, type Result} from './board.ts'

const ROLES = ['seer', 'doctor', 'werewolf', 'fool', 'gunner', 'witch', 'serial-killer', 'cupid']
/** How many of the cards turned last a bot remembers. */
const RECALL = 7

/** Whoever finds a pair goes on. */
export class Memory implements Board {
  turn = 0
  readonly turnSeconds = 15
  result: Result | undefined
  private readonly cards: readonly string[]
  private readonly owners: (number | null)[] = positionsUpTo(16).map(() => null)
  /**
   * Positions in the order they were turned, by either player. A card turned twice is listed twice
   * and takes up two places of what a bot recalls.
   */
  private readonly seen: number[] = []
  private firstPick: number | undefined
  private previousPicks: readonly number[] = []
  constructor(private readonly random: Random) {
    this.cards = random.shuffle([...ROLES, ...ROLES])
  }

  get movers() {
    return [this.turn]
  }
  private get faceDown() {
    return positionsUpTo(16).filter(position => this.owners[position] === null && position !== this.firstPick)
  }
  move(player: number, {gridPos}: PlainObject) {
    const position = this.faceDown.find(hidden => hidden === gridPos)
    if (position === undefined) return false
    this.seen.push(position)
    const first = this.firstPick
    this.firstPick = first === undefined ? position : undefined
    // A missed pair stays in view only until the next card is turned.
    this.previousPicks = []
    if (first === undefined) return true

    if (this.cards[first] === this.cards[position]) this.owners[first] = this.owners[position] = player
    else {
      this.previousPicks = [first, position]
      this.turn = 1 - player
    }
    const cardsOf = (who: number) => this.owners.filter(owner => owner === who).length
    // The first pick has been cleared by now, so a missed pair counts as face down again and the
    // game ends only when every card has an owner.
    if (!this.faceDown.length) this.result = byScore(cardsOf(0), cardsOf(1))
    return true
  }
  suggest(_: number, isCareful: boolean) {
    const {cards, faceDown, firstPick} = this
    const known = isCareful ? faceDown.filter(position => this.seen.slice(-RECALL).includes(position)) : []
    // With one card up, only its twin will do. With none, two recalled cards of the same role are
    // enough to begin a pair.
    const partners = firstPick === undefined ? known : [firstPick]
    const match = known.find(position => partners.some(other => other !== position && cards[other] === cards[position]))
    // Without a match a card outside the recalled ones is turned. A careless player recalls
    // nothing, so this covers all face-down cards.
    const unknown = faceDown.filter(position => !known.includes(position))
    return {gridPos: match ?? this.random.pick(unknown) ?? faceDown[0]}
  }
  view() {
    const pick = (gridPos: number) => ({gridPos, role: this.cards[gridPos]})
    // Roles are given only for owned and picked cards, so the hidden ones never reach a player.
    return {
      grid: [...this.owners],
      gridRoles: this.cards.map((role, position) => (this.owners[position] === null ? null : role)),
      activePlayerPicks: this.firstPick === undefined ? [] : [pick(this.firstPick)],
      previousPlayerPicks: this.previousPicks.map(pick),
    }
  }
}
