/** Building blocks for the habits in `roles/groups/`. */
import type {Command, CommandPayload} from '~/game/protocol/messages'
import type {Bot, Hearing} from './bot.ts'
import type {Other} from './mind.ts'

/**
 * Each runs once per phase, at a random moment, while the bot lives; a phase without one is played at random.
 * Werewolves also hunt with the pack.
 */
export interface Habit {
  night?(bot: Bot): unknown
  /** During the discussion. */
  day?(bot: Bot): unknown
  voting?(bot: Bot): unknown
  /** Further events that the bot reacts to, such as its results: `bot.learns(…)`, `bot.mates.add(…)`. */
  readonly hears?: Hearing
}
export type ItemHabits = {readonly [C in Command]?: (bot: Bot) => unknown}
type TargetCommand = {[C in Command]: {playerId: string} extends CommandPayload<C> ? C : never}[Command]

export function best(players: readonly Other[], score: (other: Other) => number): Other | undefined {
  const scored = players.map(other => ({other, score: score(other)}))
  return scored.sort((a, b) => b.score - a.score)[0]?.other
}

const ROLE_VALUES: {readonly [role: string]: number | undefined} = {
  seer: 3,
  'aura-seer': 2.5,
  medium: 1,
  doctor: 1,
  gunner: 1,
  mayor: 1,
}
/** How much the village loses with this role. */
export const valueOfRole = (role: string | undefined) => ROLE_VALUES[role ?? ''] ?? 0
/** How likely killers are to pick this player, with some noise. */
export const danger = (bot: Bot, other: Other) =>
  other.role === 'president'
    ? -Infinity
    : valueOfRole(other.role ?? other.claim) - other.suspicion * 0.3 + bot.random.next() * 0.8

export const mostEndangered = (bot: Bot) => best(bot.targets, other => danger(bot, other))
export const mostSuspect = (bot: Bot) => best(bot.targets, ({suspicion, begging}) => suspicion - begging)

function aim(bot: Bot, command: TargetCommand, target: Other | undefined) {
  return !!target && bot.act(command, {playerId: target.id})
}
/** Checks a suspicious player whose role is not known yet. */
export const checking = (command: TargetCommand) => (bot: Bot) => {
  const unchecked = bot.targets.filter(other => !bot.found.has(other) && !other.role)
  const target = best(unchecked, other => other.suspicion + bot.random.next() * 0.5)
  bot.targetId = target?.id
  aim(bot, command, target)
}
export const protecting = (command: TargetCommand) => (bot: Bot) =>
  aim(bot, command, bot.random.happens(0.4) ? mostEndangered(bot) : bot.random.pick(bot.others))
/** Picks a victim as a killer would. */
export const attacking = (command: TargetCommand) => (bot: Bot) => aim(bot, command, mostEndangered(bot))
/** Aims at the main suspect, if the suspicion is above the threshold (1 is a strong one). */
export const atSuspect =
  (command: TargetCommand, threshold = -Infinity) =>
  (bot: Bot) => {
    const suspect = mostSuspect(bot)
    if (suspect && suspect.suspicion > threshold) aim(bot, command, suspect)
  }
