/** Protects a player each night until two have been saved: never last night's, and nobody who has been saved before. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import type {Game} from '../engine/game.ts'
import {choice, memory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Spends a use only when a protection has worked, not when a player is chosen. The command stores
 * the ward, the guard step protects them, and onGuard counts the save and remembers the saved
 * player, whom mayProtect then refuses for good.
 */
const ward = choice('snow-angel')
const snow = uses('snow-angel', 2)
const savedIds = memory('snow-angel-saved', (): string[] => [])

/**
 * At night the current choice is tonight's, so last night's is the previous one. By day the
 * current choice is itself last night's.
 */
const lastWard = (game: Game, self: Seat) => (game.isNight ? ward.previous(game, self)[0] : ward.get(game, self))
const mayProtect = (game: Game, self: Seat, target: Seat) =>
  target.isAlive && target !== self && target !== lastWard(game, self) && !savedIds(self).includes(target.id)

export const snowAngel: Role = {
  id: 'snow-angel',
  commands: {'snow-angel-protect': onPlayer({when: 'night', needs: snow, target: mayProtect}, ward.toggle)},
  view: (game, self) => ({
    'snow-angel-state': {
      abilityUses: snow.left(self),
      targetPlayerId: game.isNight ? ward.get(game, self)?.id : undefined,
      lastNightTargetPlayerId: lastWard(game, self)?.id,
      selectedPlayerIds: savedIds(self),
    },
  }),
  night: {guard: (game, self) => protect(game, self, ward.get(game, self))},
  onGuard(game, self, {target}) {
    // Several attacks held off in one night cost a single use, because the day of the last use is
    // compared with today.
    if (snow.lastDay(self) === game.day) return
    snow.spend(game, self)
    savedIds(self).push(target.id)
    game.report([self], 'snow-angel', 'role_protection_saved', target)
  },
}
