/** Votes twice for the pack's victim. */
import type {Role} from '../engine/role.ts'

export const alphaWerewolf: Role = {
  id: 'alpha-werewolf',
  voteWeight: (_game, _self, voting) => (voting === 'werewolves' ? 2 : 1),
}
