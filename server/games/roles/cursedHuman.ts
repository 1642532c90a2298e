/** A villager who becomes a werewolf when the pack attacks. */
import {isPackAttack} from '../engine/attacks.ts'
import {convert} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'

export const cursedHuman: Role = {
  id: 'cursed-human',
  survives(game, self, attack) {
    if (!isPackAttack(attack)) return false
    convert(game, self, {role: 'werewolf'})
    return true
  },
}
