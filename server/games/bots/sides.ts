/** What everybody knows about roles: who is a danger to the village, and who wins by the rope. */
import {Team} from '~/roles/records/team'
import {isRole, isWerewolfRole, rowOf} from '../engine/seat.ts'

export const isSoloKiller = (role: string | undefined) => isRole(role) && Team.SOLO_TEAMS.includes(rowOf(role).team)
export const isEvil = (role: string | undefined) => isWerewolfRole(role) || isSoloKiller(role)
export const isOfVillage = (role: string | undefined) => isRole(role) && rowOf(role).team === 'VILLAGER'
/** With one of them about, a village that hangs somebody for nothing may lose the game. */
export const winsByRope = (role: string | undefined) => isRole(role) && Team.VOTING_TEAMS.includes(rowOf(role).team)
export const SEERS = ['seer', 'aura-seer']
