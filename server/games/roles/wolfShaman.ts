/** Enchants a player by day, who looks like a werewolf in the next night. An enchanted werewolf looks like a villager. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, removeEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * The effect is the only record of the spell: the command replaces it and `view` reads it back.
 */
const KIND = 'enchanted'

/**
 * A pack of two or more passes; a pack of one needs the flag.
 */
const canEnchant = (game: Game) => game.pack.length > 1 || !!game.flags.wolfShamanEnchantAsLastWwActive
const canBeEnchanted = (game: Game, self: Seat, target: Seat) =>
  target.isAlive &&
  target !== self &&
  (!game.knowsPack(target) || !!game.flags.season37RoleQOLRoles?.includes('wolf-shaman'))

export const wolfShaman: Role = {
  id: 'wolf-shaman',
  commands: {
    'wolf-shaman-enchant': onPlayer({when: 'day', if: canEnchant, target: canBeEnchanted}, (game, self, target) => {
      // Keeps one spell per shaman, which `view` relies on when it takes the first.
      removeEffects(game, findEffects(game, {kind: KIND, source: self}))
      // Decided when the spell is cast, so a later change of sides does not alter it.
      const appearsAs = game.knowsPack(target) ? 'villager' : 'werewolf'
      addEffect(game, {kind: KIND, source: self, target, during: ['now', 'night'], appearsAs})
    }),
  },
  view(game, self) {
    const [spell] = findEffects(game, {kind: KIND, source: self})
    // The day number moves on at nightfall. A spell of day 3 is still reported as day 3 during
    // night 4.
    const day = game.isNight ? game.day - 1 : game.day
    return {'wolf-shaman-state': spell ? {targetPlayerId: spell.targetId, day} : {}}
  },
}
