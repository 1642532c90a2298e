/** After the kitten's death, the pack's next victim who can be converted becomes a werewolf. */
import {isPackAttack} from '../engine/attacks.ts'
import {addEffect, findEffects, removeEffects} from '../engine/effects.ts'
import {convert} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'
import {isConvertible} from './followers.ts'

/**
 * The dead kitten leaves an effect behind that acts as a marker for the whole pack, and the first
 * suitable pack attack trades it for a conversion.
 */
const CONVERSION = 'kittenConversion'

export const kittenWolf: Role = {
  id: 'kitten-wolf',
  onDeath(game, self, {target}) {
    if (target !== self || self.hasFled) return
    addEffect(game, {kind: CONVERSION, target: self, during: ['nextNight', 'end'], visibleTo: 'pack'})
  },
  global: {
    preventsDeath(game, death) {
      // The marker sits on the kitten but is looked up without a target, so it applies to whoever
      // the pack attacks. A victim who cannot be converted dies, and the marker stays.
      const [conversion] = findEffects(game, {kind: CONVERSION})
      if (!conversion || !isPackAttack(death) || !isConvertible(game, death.by, death.target)) return false
      removeEffects(game, [conversion])
      convert(game, death.target, {role: 'werewolf'})
      return true
    },
  },
}
