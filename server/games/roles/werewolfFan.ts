/** Wins with the werewolves, but neither knows the other. */
import type {Role} from '../engine/role.ts'

export const werewolfFan: Role = {id: 'werewolf-fan', pack: 'outsider'}
