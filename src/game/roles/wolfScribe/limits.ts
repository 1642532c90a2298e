/** Which roles are believable with a cause of death. A cause is named by the role behind it. */
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {Team, type TeamId} from '~/roles/records/team'

interface SelectionLimit {
  /** Allowed whatever their team. The first is put in place when the cause is chosen. */
  readonly roles?: readonly Role[]
  readonly disableRoleSelection?: boolean
  readonly excludedTeams?: readonly TeamId[]
  readonly requiredTeams?: readonly TeamId[]
  readonly excludedRoles?: readonly Role[]
}

const noVillager: SelectionLimit = {excludedTeams: [Team.VILLAGER]}
const onlyWerewolves: SelectionLimit = {requiredTeams: [Team.WEREWOLF]}
const preyOfPack: SelectionLimit = {
  requiredTeams: [Team.VILLAGER, Team.INSTIGATOR, Team.ZOMBIE, ...Team.VOTING_TEAMS],
  excludedRoles: [Roles.WEREWOLF_FAN, Roles.CURSED_HUMAN],
}

export const CAUSE_SELECTION_LIMITS = new Map<Role | undefined, SelectionLimit>([
  [Roles.ZOMBIE, {roles: [Roles.ZOMBIE], disableRoleSelection: true}],
  [Roles.HARLOT, {roles: [Roles.HARLOT], disableRoleSelection: true}],
  [Roles.ASTRONOMER, noVillager],
  [Roles.MARKSMAN, noVillager],
  [Roles.WARDEN, {...noVillager, roles: [Roles.WARDEN]}],
  [Roles.BEAST_HUNTER, onlyWerewolves],
  [Roles.TRAPPER, onlyWerewolves],
  [Roles.WEREWOLF, preyOfPack],
  [Roles.TOXIC_WOLF, preyOfPack],
])

/** Their kills come in groups, which an obituary cannot imitate. */
export const EXTRA_HINT_ROLES: readonly Role[] = [Roles.BOMBER, Roles.ARSONIST, Roles.SECT_LEADER]

export function isAllowed(role: Role, limit: SelectionLimit = {}) {
  const {roles, excludedTeams, requiredTeams, excludedRoles} = limit
  if (excludedRoles?.includes(role)) return false
  if (roles?.includes(role)) return true
  if (excludedTeams) return !excludedTeams.includes(role.team)
  if (requiredTeams) return requiredTeams.includes(role.team)
  return !roles
}

/** The chosen role after a cause has been chosen. */
export function roleAfterCause(role: Role | undefined, cause: Role) {
  const limit = CAUSE_SELECTION_LIMITS.get(cause)
  if (limit?.roles) return limit.roles.find(listed => listed === role) ?? limit.roles[0]
  return role && isAllowed(role, limit) ? role : undefined
}
