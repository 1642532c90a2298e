/** A table's mini games: who may play, the games that wait for an opponent, and those that run. */
import {isPlain} from '~/base/record'
import {MINI_GAME_TYPES, type MiniGameType} from '~/game/minigames/records'
import type {Command, GameSnapshot, CommandPayload} from '~/game/protocol/messages'
import type {Random} from '../engine/random.ts'
import type {Table} from '../table.ts'
import {Match} from './match.ts'

const MIN_LEVEL = 3
/** Long enough for another person to be quicker. */
const BOT_JOINS_AFTER_MS = 3000
const BOT_OFFERS = 2

interface Offer {
  readonly id: string
  readonly type: MiniGameType
  readonly hostId: string
}

/**
 * An offer waits in offers until a person or bot joins; begin then turns it into a match, which
 * stays in matches until publish sees a result or callOff drops it. Both lists are replaced and
 * not changed in place, so a loop over the old one is not disturbed. The table's changes come in
 * through review.
 */
export class MiniGames {
  private offers: readonly Offer[] = []
  private matches: readonly Match[] = []
  /** Those whose app may still show the result of a game. */
  private readonly finishedIds = new Set<string>()
  private count = 0
  private readonly random: Random

  constructor(private readonly table: Table) {
    this.random = table.random.fork('mini games')
  }

  readonly commands: {readonly [C in Command]?: (playerId: string, payload: CommandPayload<C>) => boolean} = {
    'mg:open-new-game': (hostId, payload) => {
      const type = this.types.find(offered => offered === payload.type)
      // One match at a time for each player; an earlier offer of the same host is replaced below.
      if (!type || !this.mayPlay(hostId) || this.matchOf(hostId)) return false
      const offer = this.newOffer(hostId, type)
      this.setOffers([...this.offers.filter(other => other.hostId !== hostId), offer])
      // The offer may be gone when this fires, joined, withdrawn or replaced. sendBot checks for
      // that by identity.
      this.table.village.clock.after(BOT_JOINS_AFTER_MS, () => this.sendBot(offer))
      return true
    },
    'mg:join-open-game': (playerId, {miniGameId}) => {
      const offer = this.offers.find(({id, hostId}) => id === miniGameId && hostId !== playerId)
      if (!offer || !this.mayPlay(playerId) || this.matchOf(playerId)) return false
      this.begin(offer, playerId)
      return true
    },
    'mg:exit-game': (playerId, {miniGameId}) => {
      const match = this.matchOf(playerId, miniGameId)
      const offer = this.offers.find(({id, hostId}) => id === miniGameId && hostId === playerId)
      // Leaving a running match counts as a loss. The forfeit takes the match out of the list, but
      // the constant still holds it for the return value.
      match?.forfeit(playerId)
      if (offer) this.setOffers(this.offers.filter(other => other !== offer))
      return !!(match ?? offer)
    },
    'mg:game-player-action': (playerId, {miniGameId, action}) =>
      isPlain(action) && !!this.matchOf(playerId, miniGameId)?.play(playerId, action),
  }

  /** Always has both events, so that an app that comes back drops what has ended meanwhile. */
  snapshotFor(playerId: string): GameSnapshot {
    return {'mg:games-open': this.openGames, 'mg:game-running': {game: this.matchOf(playerId)?.recordFor(playerId)}}
  }

  /** After somebody has come, gone, died or come back to life, and when the real game begins. */
  review() {
    const {table} = this
    for (const match of this.matches) {
      const {playerIds} = match.options
      // Somebody who left the table loses to the other. If a person merely may not play any more,
      // or the table closes, the match ends without a winner. Bots are exempt from the check,
      // since a living bot may have stepped in.
      const leaverId = playerIds.find(id => !table.members.has(id))
      const neededId = playerIds.find(id => !this.isBot(id) && !this.mayPlay(id))
      if (leaverId) match.forfeit(leaverId)
      else if (neededId || table.isClosed) this.callOff(match)
    }

    // Comes after the loop, as a forfeit there adds to finishedIds. Whoever may no longer play is
    // sent an undefined game, which takes the old result off the screen.
    const backInGame = [...this.finishedIds].filter(id => !this.mayPlay(id))
    for (const id of backInGame) this.finishedIds.delete(id)
    this.tellPeople(backInGame, () => ({game: undefined}))

    const offers = this.offers.filter(({hostId}) => this.mayPlay(hostId))
    // The waiting room of a quick game is over within seconds.
    const hasTime = !table.isInLobby || table.kind !== 'match'
    if (hasTime && table.people.some(({person}) => this.mayPlay(person.id))) {
      const idle = this.freeBots.filter(id => this.mayPlay(id) && !offers.some(({hostId}) => hostId === id))
      // Tops up the bots' offers to BOT_OFFERS: with one left, one more idle bot makes an offer.
      // More than enough gives 0, not a negative count.
      const missing = Math.max(0, BOT_OFFERS - offers.filter(({hostId}) => this.isBot(hostId)).length)
      offers.push(...idle.slice(0, missing).map(id => this.newOffer(id, this.random.pick(this.types)!)))
    }
    // Sends the list only when it has changed. The length alone would miss one offer dropped and
    // another added in the same pass.
    if (offers.length !== this.offers.length || offers.some(offer => !this.offers.includes(offer)))
      this.setOffers(offers)
  }

  private get types() {
    const {miniGameSimpleMathEnabled} = this.table.village.flags()
    return MINI_GAME_TYPES.filter(type => type !== 'SIMPLE_MATH' || miniGameSimpleMathEnabled)
  }
  private get openGames() {
    return {games: this.offers.map(({id, type, hostId}) => ({id, type, playerIds: [hostId], status: 'OPEN'}))}
  }
  private get freeBots() {
    return this.table.players.map(({person}) => person.id).filter(id => this.isBot(id) && !this.matchOf(id))
  }
  private isBot(playerId: string) {
    return !!this.table.members.get(playerId)?.bot
  }
  private mayPlay(playerId: string) {
    const {members, game, village} = this.table
    const member = members.get(playerId)
    // In a running game only a seat known to be dead qualifies. A member without a seat gives
    // undefined and is refused like the living.
    if (!member || member.person.level < MIN_LEVEL || (game && game.seatOf(playerId)?.isAlive !== false)) return false
    const flags = village.flags()
    return !!flags.miniGamesEnabled && (!!game || !!flags.miniGamesInPreLobbyEnabled)
  }
  private matchOf(playerId: string, matchId?: string | number) {
    // Without a match id any match of the player fits, because the id is then compared with
    // itself.
    return this.matches.find(
      ({options}) => options.playerIds.includes(playerId) && (matchId ?? options.id) === options.id,
    )
  }
  private newOffer(hostId: string, type: MiniGameType): Offer {
    return {id: `mini-${++this.count}`, type, hostId}
  }
  private tellPeople(playerIds: readonly string[], snapshot: (playerId: string) => GameSnapshot['mg:game-running']) {
    for (const id of playerIds) this.table.members.get(id)?.connection?.tell('mg:game-running', snapshot(id)!)
  }
  private setOffers(offers: readonly Offer[]) {
    this.offers = offers
    for (const {connection} of this.table.people) connection?.tell('mg:games-open', this.openGames)
  }

  /** A living bot steps in when no other is out of the game, so that the first to die need not wait. */
  private sendBot(offer: Offer) {
    const {freeBots} = this
    if (!this.offers.includes(offer) || this.table.isClosed) return
    // Bots that may play themselves come first, which in a running game means the dead; otherwise
    // any bot without a match is taken.
    const botId = this.random.pick(freeBots.filter(id => this.mayPlay(id))) ?? this.random.pick(freeBots)
    if (botId) this.begin(offer, botId)
  }
  private begin({id, type, hostId}: Offer, guestId: string) {
    // The order decides who is player 0 and who is player 1.
    const playerIds = this.random.shuffle([hostId, guestId])
    const match = new Match({
      id,
      type,
      playerIds,
      clock: this.table.village.clock,
      random: this.random.fork(id),
      isBot: playerId => this.isBot(playerId),
      onChange: changed => this.publish(changed),
    })
    this.matches = [...this.matches, match]
    // Drops this offer and also one that the guest may have open, since both are now taken.
    this.setOffers(this.offers.filter(offer => !playerIds.includes(offer.hostId)))
    // The match reports nothing by itself until the countdown is over, so the first state is sent
    // from here.
    this.publish(match)
  }
  private publish(match: Match) {
    this.tellPeople(match.options.playerIds, id => ({game: match.recordFor(id)}))
    if (!match.result) return
    // The players have been told the result by now. From here on matchOf no longer finds the
    // match, and both are free for another.
    this.matches = this.matches.filter(other => other !== match)
    for (const id of match.options.playerIds) this.finishedIds.add(id)
  }
  private callOff(match: Match) {
    match.stop()
    this.matches = this.matches.filter(other => other !== match)
    this.tellPeople(match.options.playerIds, () => ({game: undefined}))
  }
}
