/**
 * A role is a small file: what its player can do, and what happens by itself. `cast.ts` gathers them.
 *
 *     export const doctor: Role = {
 *       id: 'doctor',
 *       commands: {'doctor-protect': onOther('night', choose)},
 *       guard: (game, self) => game.protect(chosen(game, self)),
 *     }
 */
import type {ChatLine, Written} from '~/game/protocol/chats'
import type {RoleId} from '~/game/protocol/kit'
import type {Command, GameSnapshot, GivenTo} from '~/game/protocol/messages'
import type {Attack, Game} from './game.ts'
import type {Seat} from './seat.ts'

/** `later` is by day, but not during the first discussion. */
export type When = 'night' | 'day' | 'discussion' | 'later'
/** Only called for a living player at the right time. False when it cannot be done; then nothing may have changed. */
export interface Act<P> {
  readonly when: When
  run(game: Game, self: Seat, given: P): boolean | void
}
export type Acts = {readonly [C in Command]?: Act<GivenTo<C>>}

export interface Role {
  readonly id: RoleId
  readonly commands?: Acts
  /** What the player is told of the own role, also after coming back. */
  tells?(game: Game, self: Seat): GameSnapshot
  /** What somebody else has to do with this player's role, for when they come back. */
  tellsOther?(game: Game, self: Seat, other: Seat): GameSnapshot
  /** Once, before the first night. */
  begin?(game: Game, self: Seat): void
  /** When a night ends, first everybody takes their guard, then the killers strike. */
  guard?(game: Game, self: Seat): void
  strike?(game: Game, self: Seat): void
  dawn?(game: Game, self: Seat): void
  dusk?(game: Game, self: Seat): void
  /** Whether the other player spends the night behind bars. */
  locksUp?(game: Game, self: Seat, other: Seat): boolean
  /** The player is attacked and nobody helps. True when they get away. */
  escapes?(game: Game, self: Seat, attack: Attack): boolean
  /** The prisoner says something in the jail. */
  answersFromJail?(game: Game, self: Seat, prisoner: Seat, written: Written): boolean
  hearsTheDead?(game: Game, self: Seat, line: ChatLine): void
  /** Somebody has died, perhaps the player. */
  mourns?(game: Game, self: Seat, victim: Seat): void
  /** How many votes the player's vote counts for. */
  votes?(game: Game, self: Seat, voting: string): number
}

/** What a role keeps in mind of one player's game. */
export const memory =
  <T extends object>(role: RoleId, start: () => T) =>
  (self: Seat) =>
    (self.memory[role] ??= start()) as T

/** A command that names another living player. */
export const onOther = (
  when: When,
  run: (game: Game, self: Seat, target: Seat) => boolean | void,
): Act<{readonly playerId: string}> => ({
  when,
  run(game, self, {playerId}) {
    const target = game.seatOf(playerId)
    return !!target?.isAlive && target !== self && run(game, self, target) !== false
  },
})

const choices = (self: Seat) => (self.memory.choice ??= {}) as {target?: Seat | undefined; day?: number}
/** The same player again takes the choice back. It holds until the next night. */
export function choose(game: Game, self: Seat, target: Seat) {
  self.memory.choice = chosen(game, self) === target ? {} : {target, day: game.day}
}
export function chosen(game: Game, self: Seat): Seat | undefined {
  const {target, day} = choices(self)
  return day === game.day ? target : undefined
}
/** As the messages of a role tell it. */
export function choiceState(game: Game, self: Seat) {
  const target = chosen(game, self)
  return target ? {targetPlayerId: target.id, day: game.day} : {}
}
