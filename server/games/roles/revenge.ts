/** Roles that take a player with them when they are killed. */
import type {KilledCause} from '~/game/protocol/ids'
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import {hasEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Conditions, Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {areLineMates} from '../modes/rowWars.ts'
import {SWORN} from './followers.ts'
import {isOpponent} from './nightmareWerewolf.ts'

/**
 * Both roles keep their target in the same persistent choice, so a selection outlasts the phase in
 * which it was made. `select` builds the command that fills it, and `takesAlong` the death hook
 * that reads it when the player's own death comes.
 */
const grudge = choice('revenge', {persists: true})

/** The app offers everybody in another line, or outside a recruit's own band; `mayHarm` decides when the blow falls. */
export function isFoe(game: Game, self: Seat, target: Seat) {
  // In this mode a living player from another line may be picked without asking `mayHarm`.
  if (game.settings.isRowWars && !areLineMates(game, self, target)) return target.isAlive
  return hasEffect(game, self, SWORN) ? isOpponent(game, self, target) : mayHarm(game, self, target)
}

/**
 * Choosing another player replaces the target, since `set` is given a list of one.
 */
const select = (conditions: Conditions) =>
  onPlayer({...conditions, target: isFoe}, (game, self, target) => grudge.set(game, self, [target]), grudge.clear)

const takesAlong =
  (cause: KilledCause): NonNullable<Role['onDeath']> =>
  (game, self, death) => {
    // Leaving the game takes nobody along.
    if (death.target !== self || self.hasFled) return
    const target = grudge.get(game, self)
    // Cleared before the kill, so nothing that this second death sets off finds the grudge still
    // in place.
    grudge.clear(game, self)
    if (target && mayHarm(game, self, target)) kill(game, target, cause, {by: self})
  }

export const avenger: Role = {
  id: 'avenger',
  commands: {'avenger-select': select({when: 'any', stoppedBy: 'flood', if: game => game.day > 1 || !game.isNight})},
  view: (game, self) => ({'avenger-state': {targetPlayerId: grudge.get(game, self)?.id}}),
  onDeath: takesAlong('AVENGER'),
}

/**
 * Unlike the avenger, may choose from the first night on and is not stopped by `flood`.
 */
export const juniorWerewolf: Role = {
  id: 'junior-werewolf',
  commands: {'junior-werewolf-select': select({when: 'any'})},
  view: (game, self) => ({'junior-werewolf-state': {targetPlayerId: grudge.get(game, self)?.id}}),
  onDeath: takesAlong('JUNIOR_WEREWOLF'),
}
