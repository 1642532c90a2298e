/** Who sits at a table, how they are reached, and what the table knows of the village. */
import type {PlainObject} from '~/base/record'
import type {Command, CommandPayload, PayloadOf, ServerEvent} from '~/game/protocol/messages'
import type {RankedGame, Settlement} from '../core/rankedSeasons.ts'
import type {Report} from '../core/reports.ts'
import type {Bot} from './bots/bot.ts'
import type {Award} from './engine/award.ts'
import type {Card} from './engine/card.ts'
import type {Clock} from './engine/clock.ts'
import type {Flags, Game} from './engine/game.ts'
import type {Random} from './engine/random.ts'
import type {Person} from './engine/seat.ts'
import type {Table} from './table.ts'
import type {Talisman} from './talismans.ts'

export interface Connection {
  tell<E extends ServerEvent>(event: E, payload: PayloadOf<E>): void
  close(): void
}
export interface Member {
  /** Those that had a say in the deal, and whether a role card has kept them from being used up. */
  talismans?: {readonly applied: readonly PlainObject[]; readonly areKept: boolean}
  person: Person
  /** -1 for those who watch. */
  gridIdx: number
  connection?: Connection | undefined
  readonly bot?: Bot
  /** An administrator's choice for the coming game. */
  wishedRole?: string
}
/** How a game is dealt; tests choose it beforehand. */
export interface Deal {
  readonly role?: string
  readonly seats?: number
  readonly seed?: number | string
  readonly speed?: number
  readonly roles?: readonly string[]
  readonly admin?: boolean
}
/** What a table needs from the village around it. */
export interface Village {
  readonly clock: Clock
  readonly serverUrl: string
  /** The feature flags that the apps are given now. */
  flags(): Flags
  /** The picture that the running festival hangs in the chat, if any. */
  festivalGarland(): string | undefined
  /** Somebody who has time for a game. */
  guest(random: Random, without: ReadonlySet<string>): Person | undefined
  find(playerId: string): Person | undefined
  isResident(playerId: string): boolean
  winsOf(playerId: string): number
  /** How many games somebody has finished. */
  gamesOf(playerId: string): number
  rosesOf(playerId: string, packageId: string): number
  /** The amount is for each receiver. */
  gaveRoses(playerId: string, packageId: string, amount: number, receiverIds: readonly string[]): void
  honored(playerId: string): void
  equippedTalismans(playerId: string): readonly Talisman[]
  useTalisman(playerId: string, talismanId: string): void
  /** Those for this role, which may be an advanced role of theirs. */
  equippedCards(playerId: string, role: string): readonly Card[]
  areFriends(playerId: string, otherId: string): boolean
  earns(award: Award, xp: number, game: Game): Award
  /** Whether the player owns the roles and premium settings by which `wanted` differs from `current`. */
  mayHost(playerId: string, wanted: PlainObject, current: PlainObject): boolean
  canPayForRanked(playerId: string): boolean
  /** Nothing for residents. */
  settleRanked(playerId: string, game: RankedGame): Settlement | undefined
  takesReport(report: Report): boolean
  /** It is over, and counts for the people who have played it. The departed have left after their death. */
  played(game: Game, departedIds: ReadonlySet<string>, usedTalismans: ReadonlyMap<string, number>): void
  /** Somebody has come or gone, or the game has. */
  changed(table: Table): void
  invited(table: Table, inviter: Person, guestId: string): void
  /** Another table for the same people. */
  next(table: Table): Table
}
export type Kind = 'match' | 'friends' | 'custom'
export interface TableOptions {
  readonly id: string
  readonly kind: Kind
  readonly gameMode: string
  readonly deal: Deal
  readonly settings?: PlainObject
}

export type ServerName = 'games' | 'games-asia'

/** Each returns false for what is not possible now. */
export type TableCommands = {
  readonly [C in Command]?: (table: Table, member: Member, given: CommandPayload<C>) => boolean
}
