/** Offers to swap single roses, one for one. Bots accept a person's offer, and now and then make one. */
import {config} from '~/base/config'
import {roseFrom} from './engine/rose.ts'
import type {Random} from './engine/random.ts'
import type {Table} from './table.ts'

/**
 * `requests` holds at most one open offer per player. `request` adds it, `accept` swaps the roses
 * and closes it through `cancel`, and each change sends the whole list to the table. Bots act
 * through the table's timers, so an offer may be gone or unaffordable by the time they answer;
 * `accept` therefore checks everything again.
 */
const MOST_ROSES = 1000
const BOT_OFFER_LASTS_MS = 60_000

export class RoseTrades {
  /** Amounts by player id. */
  readonly requests: Record<string, number> = {}
  private readonly random: Random

  constructor(private readonly table: Table) {
    this.random = table.random.fork('rose-trades')
  }

  request(playerId: string, amount: number) {
    // Whole numbers from 1 to 1000 pass; 0, 1.5 and 1001 do not.
    const isAmount = Number.isInteger(amount) && amount > 0 && amount <= MOST_ROSES
    if (!isAmount || !this.isSeated(playerId) || !this.canPay(playerId, amount)) return false
    // A new offer replaces the player's earlier one.
    this.requests[playerId] = amount
    this.publish()
    // Bots answer people only, never each other.
    if (!this.isBot(playerId))
      this.table.after(this.random.between(6000, 15_000), () => this.byAnyBot(botId => this.accept(botId, playerId)))
    return true
  }

  cancel(playerId: string) {
    // With no open offer nothing is published, as when a bot's offer was accepted before its
    // minute ran out.
    if (!Object.hasOwn(this.requests, playerId)) return false
    delete this.requests[playerId]
    this.publish()
    return true
  }

  accept(playerId: string, requesterId: string) {
    const amount = this.requests[requesterId]
    const canTrade = (id: string) => this.isSeated(id) && this.canPay(id, amount!)
    // Both sides are checked before the first rose moves, so a swap is not left half done.
    // `!amount` comes first because `canTrade` relies on the amount being there.
    if (!amount || playerId === requesterId || !canTrade(playerId) || !canTrade(requesterId)) return false
    // For an offer of 5, each side gives 5.
    this.give(playerId, requesterId, amount)
    this.give(requesterId, playerId, amount)
    return this.cancel(requesterId)
  }

  /** Until the game is over. */
  letBotsOffer() {
    const {table} = this
    table.after(this.random.between(60_000, 150_000), () => {
      // A missing game stops the offers as well as a finished one. Returning here ends the chain,
      // since the next round is scheduled below.
      if (table.game?.isOver !== false || !table.people.length) return
      this.byAnyBot(botId => {
        this.request(botId, 1 + this.random.below(3))
        table.after(BOT_OFFER_LASTS_MS, () => this.cancel(botId))
      })
      // Each round starts the next with a fresh delay. A second call from outside would run a
      // second chain beside it.
      this.letBotsOffer()
    })
  }

  private byAnyBot(act: (botId: string) => unknown) {
    const member = this.random.pick(this.table.players.filter(({bot}) => bot))
    if (member) act(member.person.id)
  }
  private isBot(playerId: string) {
    return !!this.table.members.get(playerId)?.bot
  }
  private isSeated(playerId: string) {
    return this.table.players.some(({person}) => person.id === playerId)
  }
  private canPay(playerId: string, amount: number) {
    // Bots can pay any amount; their roses are not counted.
    return this.isBot(playerId) || this.table.village.rosesOf(playerId, config.singleRosePackageId) >= amount
  }
  private give(fromPlayerId: string, targetPlayerId: string, amount: number) {
    const {table} = this
    const rose = {...roseFrom(table.members.get(fromPlayerId)!.person), targetPlayerId, amount, traded: true}
    table.village.gaveRoses(fromPlayerId, config.singleRosePackageId, amount, [targetPlayerId])
    table.game?.roses.push({rose})
    table.tellAll('game-roses-given', rose)
  }
  private publish() {
    // Sends a copy, so later changes to `requests` do not reach a message already handed over.
    this.table.tellAll('game-rose-trade-requests', {tradeRequests: {...this.requests}})
  }
}
