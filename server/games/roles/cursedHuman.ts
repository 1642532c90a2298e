/** A villager, until the werewolves bite. */
import type {Role} from '../engine/role.ts'

export const cursedHuman: Role = {
  id: 'cursed-human',
  escapes(game, self, {cause}) {
    if (cause !== 'WEREWOLVES_VOTE') return false
    self.role = 'werewolf'
    self.team = 'WEREWOLF'
    game.tell([self], 'game-own-role', {role: self.role, originalRole: self.originalRole})
    for (const other of game.seats)
      if (other !== self && other.isWerewolf) {
        game.tell([other], 'game-role-revealed', {playerId: self.id, roleId: self.role})
        game.tell([self], 'game-role-revealed', {playerId: other.id, roleId: other.role})
      }
    return true
  },
}
