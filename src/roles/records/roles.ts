/** The catalogue of roles, as everybody reads it: `Roles.SEER`, `Roles.findRoleById('seer')`. */
import {ALL_ROLES, findRoleById, findRoleForTeam, newRole, roles} from '~/roles/records/all'
import * as cards from '~/roles/records/cardRoles'
import type {Role} from '~/roles/records/role'
import {getTeamSorting, sortByTeam} from '~/roles/records/sorting'
import type {TeamId} from '~/roles/records/team'
import {getTeamDescription, getTeamString} from '~/roles/records/teamTexts'

const {RANDOM_VILLAGE_NORMAL, RANDOM_VILLAGE_STRONG, RANDOM_WEREWOLF, RANDOM_KILLER, RANDOM_VOTING, RANDOM_ALL} = roles
const RANDOM_ROLES: readonly Role[] = [
  RANDOM_VILLAGE_NORMAL,
  RANDOM_VILLAGE_STRONG,
  RANDOM_WEREWOLF,
  RANDOM_KILLER,
  RANDOM_VOTING,
  RANDOM_ALL,
]
const SEASONAL_ROLES: readonly Role[] = [roles.SANTA, roles.EASTER_BUNNY, roles.PUMPKIN_KING]

const withRandom = (a: TeamId, b: TeamId) => a === `RANDOM_${b}` && (b === 'VILLAGER' || b === 'WEREWOLF')

export const Roles = {
  ...roles,
  ...cards,
  ALL_ROLES,
  RANDOM_ROLES,
  SEASONAL_ROLES,
  newRole,
  findRoleById,
  findRoleForTeam,
  getTeamSorting,
  sortByTeam,
  getTeamString,
  getTeamDescription,
  /** A random role that a player has made for a custom game is not among them. */
  isRandomRole: (role: Role | undefined) => !!role && RANDOM_ROLES.includes(role),
  sameTeamIncludingRandomTeam: (a: TeamId, b: TeamId) => a === b || withRandom(a, b) || withRandom(b, a),
}
