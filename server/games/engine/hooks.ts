/** Calls the plug-ins in a fixed order: rules first, then roles in catalogue order, so that seating decides nothing. */
import type {Game} from './game.ts'
import type {Hooks} from './role.ts'
import {rowOf, type Seat} from './seat.ts'

/**
 * `night` is left out because it is an object of steps, not a function; `resolveNight` calls those
 * steps itself.
 */
type HookName = Exclude<keyof Hooks<[]>, 'night'>
/**
 * Taken from the rule form of the hooks, so it has neither the game nor `self`; `bindHooks` puts
 * both in front.
 */
type HookArgs<Name extends HookName> =
  Parameters<NonNullable<Hooks<[]>[Name]>> extends [Game, ...infer Args] ? Args : never
type AnyHook = ((game: Game, ...args: unknown[]) => unknown) | undefined

export const inCatalogueOrder = (seats: readonly Seat[]) =>
  seats.toSorted((a, b) => rowOf(a.role).order - rowOf(b.role).order)

/**
 * Looks up each hook before the first call runs. A role or rule that changes during the run, as
 * through `convert`, takes effect only from the next run.
 */
function bindHooks(game: Game, name: HookName, seats: readonly Seat[], args: unknown[]) {
  const calls: (() => unknown)[] = []
  for (const rule of game.rules) {
    const hook = rule[name] as AnyHook
    if (hook) calls.push(() => hook(game, ...args))
  }
  for (const seat of inCatalogueOrder(seats)) {
    const hook = game.roleOf(seat)[name] as AnyHook
    if (hook) calls.push(() => hook(game, seat, ...args))
  }
  return calls
}

export function runHookFor<Name extends HookName>(
  game: Game,
  seats: readonly Seat[],
  name: Name,
  ...args: HookArgs<Name>
) {
  for (const call of bindHooks(game, name, seats, args)) call()
}
export function runHook<Name extends HookName>(game: Game, name: Name, ...args: HookArgs<Name>) {
  runHookFor(game, game.living, name, ...args)
}
/** Stops at the first hook that returns true. */
export function someHook<Name extends HookName>(game: Game, name: Name, ...args: HookArgs<Name>) {
  // Only a literal `true` counts, so a hook that returns nothing lets the search go on.
  return bindHooks(game, name, game.living, args).some(call => call() === true)
}
