/** A villager who becomes a werewolf when the pack attacks. */
import {convert} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'

export const cursedHuman: Role = {
  id: 'cursed-human',
  survives(game, self, {cause}) {
    if (cause !== 'WEREWOLVES_VOTE') return false
    convert(game, self, {role: 'werewolf'})
    return true
  },
}
