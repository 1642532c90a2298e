/** The catalogue of roles, as everybody reads it: `Roles.SEER`, `Roles.findRoleById('seer')`. */
import {ALL_ROLES, findRoleById, roles} from '~/roles/records/all'
import * as cards from '~/roles/records/cardRoles'
import type {Role} from '~/roles/records/role'
import {sortByTeam} from '~/roles/records/sorting'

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

export const Roles = {
  ...roles,
  ...cards,
  ALL_ROLES,
  SEASONAL_ROLES,
  findRoleById,
  sortByTeam,
  /** A random role that a player has made for a custom game is not among them. */
  isRandomRole: (role: Role | undefined) => !!role && RANDOM_ROLES.includes(role),
}
