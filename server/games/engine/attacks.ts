/** An attack is a kill that can be redirected, guarded against and survived. */
import type {KilledCause} from '~/game/protocol/ids'
import {kill} from './deaths.ts'
import {addEffect, findEffects, type Effect, type NewEffect} from './effects.ts'
import type {Game} from './game.ts'
import {runHook} from './hooks.ts'
import type {Seat} from './seat.ts'
import {visit} from './visits.ts'

export type Side = 'village' | 'werewolves' | 'solo'
export const sideOf = ({team}: Seat): Side =>
  team === 'VILLAGER' ? 'village' : team === 'WEREWOLF' ? 'werewolves' : 'solo'

/**
 * The order in which an attack meets the guards; the first one that stops it is the only one used.
 * `away`: not at home (jail). `trap`: hits back. `protection`: costs nothing (doctor). `escort`: takes the hit. `item`: used up.
 */
const GUARD_RANKS = ['away', 'trap', 'protection', 'escort', 'item'] as const
export type GuardRank = (typeof GUARD_RANKS)[number]

export interface Attack {
  target: Seat
  cause: KilledCause
  readonly by?: Seat | undefined
  /** Default: the attacker's. */
  readonly side: Side
  /** `guards` passes all but `away`; `everything` also passes that, and is not redirected. */
  pierces?: 'guards' | 'everything' | undefined
  /** Everybody is told who did it. */
  readonly openly?: boolean
  isCancelled?: boolean
}
type NewAttack = Omit<Attack, 'target' | 'side' | 'isCancelled'> & {
  readonly target: Seat | undefined
  readonly side?: Side
}

/** Visits the target and guards it; by default for tonight, as a `protection`. */
export function protect(game: Game, source: Seat, target: Seat | undefined, options: Partial<NewEffect> = {}) {
  const host = visit(game, source, target)
  return (
    host && addEffect(game, {kind: source.role, source, target: host, during: 'night', guard: 'protection', ...options})
  )
}

/** The guards that stand in the way of an attack by this side, in the order in which it meets them. */
export function guardsOf(game: Game, target: Seat, side: Side): Effect[] {
  const guards = findEffects(game, {target}).filter(({guard, against}) => guard && (!against || against === side))
  return guards.sort((a, b) => GUARD_RANKS.indexOf(a.guard!) - GUARD_RANKS.indexOf(b.guard!))
}

function stops(game: Game, guard: Effect, attempt: Attack) {
  if (attempt.pierces === 'everything' || (attempt.pierces && guard.guard !== 'away')) return false
  const source = game.seatOf(guard.sourceId)
  const role = guard.role && game.cast[guard.role]
  return !source || role?.onGuard?.(game, source, attempt, guard) !== false
}

/** True when somebody dies of it. Does nothing without a target. */
export function attack(game: Game, options: NewAttack): boolean {
  if (!options.target) return false
  const {by, pierces} = options
  const attempt: Attack = {
    ...options,
    side: options.side ?? (by ? sideOf(by) : 'solo'),
    target: pierces === 'everything' ? options.target : visit(game, by, options.target, {isAttack: true}),
  }
  if (!attempt.target.isAlive) return false
  runHook(game, 'beforeAttack', attempt)

  const {target} = attempt
  if (attempt.isCancelled) return false
  if (guardsOf(game, target, attempt.side).some(guard => stops(game, guard, attempt))) return false
  if (game.roleOf(target).survives?.(game, target, attempt)) return false
  return kill(game, target, attempt.cause, {by, openly: attempt.openly})
}

/** The attack that the pack has voted for, as opposed to a single werewolf's ability. */
export const isPackAttack = ({cause}: Pick<Attack, 'cause'>) =>
  cause === 'WEREWOLVES_VOTE' || cause === 'WEREWOLVES_VOTE_TOXIC'
