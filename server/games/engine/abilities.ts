/** The commands of roles and rules: their conditions, their targets, and running them. */
import {gamePhases} from '~/game/protocol/ids'
import type {Command} from '~/game/protocol/messages'
import {hasEffect, isBlocked} from './effects.ts'
import type {Game} from './game.ts'
import type {Ability, Conditions, When} from './role.ts'
import type {Seat} from './seat.ts'

export function isTime({isOpen, isNight, phase, day}: Game, when: When) {
  const isVoting = phase === gamePhases.DAY_VOTING
  const times = {
    any: true,
    night: isNight,
    day: !isNight,
    discussion: !isNight && !isVoting,
    voting: isVoting,
    afterFirstDiscussion: isVoting || (!isNight && day > 1),
  }
  return isOpen && times[when]
}

export function isAvailable(game: Game, self: Seat, conditions: Conditions) {
  const {when, fromDay = 0, actor = 'living', needs, spends, stoppedBy, ignoresBlock} = conditions
  if (!isTime(game, when) || game.day < fromDay || self.hasFled) return false
  if (actor !== 'any' && self.isAlive !== (actor === 'living')) return false
  if (!ignoresBlock && isBlocked(game, self)) return false
  if (stoppedBy && hasEffect(game, self, stoppedBy)) return false
  if ([needs, spends].some(uses => uses && !uses.isAvailable(game, self))) return false
  return conditions.if?.(game, self) ?? true
}

/** The abilities behind a command for this player: the own role's first, then those of rules whose `if` holds. */
export function abilitiesFor(game: Game, self: Seat, command: Command): Ability<never>[] {
  const own = game.roleOf(self).commands?.[command]
  const shared = game.rules.flatMap(rule => rule.commands?.[command] ?? [])
  return [...(own ? [own] : []), ...shared.filter(ability => ability.if?.(game, self) ?? true)]
}

export function runAbility(game: Game, self: Seat, ability: Ability<never>, payload: unknown) {
  if (ability.run(game, self, payload as never) === false) return false
  ability.spends?.spend(game, self)
  return true
}

/** Whether `self` may vote for the target when a team chooses its victim: not for oneself, the dead, a lover, … */
export const mayVoteToHarm = (game: Game, self: Seat, target: Seat) =>
  target.isAlive && target !== self && !game.rules.some(rule => rule.forbidsHarm?.(game, self, target))
/** Whether a weapon of `self` may be aimed at the target. */
export const mayHarm = (game: Game, self: Seat, target: Seat) =>
  mayVoteToHarm(game, self, target) && !game.rules.some(rule => rule.forbidsOwnWeapon?.(game, self, target))

type TargetTest = (game: Game, self: Seat, target: Seat) => boolean
const TARGETS = {
  other: (_game, self, target) => target.isAlive && target !== self,
  living: (_game, _self, target) => target.isAlive,
  dead: (_game, self, target) => !target.isAlive && target !== self,
  victim: mayHarm,
  nonWerewolf: (game, self, target) => target.isAlive && target !== self && !game.knowsPack(target),
} satisfies Record<string, TargetTest>

interface Targeted extends Conditions {
  /** Default: `other`, any other living player. */
  readonly target?: keyof typeof TARGETS | TargetTest
}
function findTarget(game: Game, self: Seat, playerId: string | undefined, test: Targeted['target'] = 'other') {
  const target = game.seatOf(playerId)
  const isAllowed = typeof test === 'string' ? TARGETS[test] : test
  return target && isAllowed(game, self, target) ? target : undefined
}

/** A command with a `playerId`. Where the protocol allows it to be left out, `onNobody` handles that. */
export function onPlayer(
  conditions: Targeted,
  run: (game: Game, self: Seat, target: Seat) => boolean | void,
  onNobody?: (game: Game, self: Seat) => boolean | void,
): Ability<{readonly playerId?: string | undefined}> {
  return {
    ...conditions,
    run(game, self, {playerId}) {
      if (playerId === undefined) return onNobody ? onNobody(game, self) : false
      const target = findTarget(game, self, playerId, conditions.target)
      return target ? run(game, self, target) : false
    },
  }
}

/** A command with `playerIds`: exactly `count` different players, or any number without it. */
export function onPlayers(
  conditions: Targeted & {readonly count?: number},
  run: (game: Game, self: Seat, targets: Seat[]) => boolean | void,
): Ability<{readonly playerIds: readonly string[]}> {
  return {
    ...conditions,
    run(game, self, {playerIds}) {
      const targets = [...new Set(playerIds)].flatMap(id => findTarget(game, self, id, conditions.target) ?? [])
      if (targets.length !== playerIds.length || targets.length !== (conditions.count ?? targets.length)) return false
      return run(game, self, targets)
    },
  }
}
