/** The pack listens to this one. */
import type {Role} from '../engine/role.ts'

export const alphaWerewolf: Role = {
  id: 'alpha-werewolf',
  votes: (_game, _self, voting) => (voting === 'werewolves' ? 2 : 1),
}
