/**
 * Which roles are played with role cards: base roles and the advanced roles they open. Filled in place from the
 * servers' information, so whoever holds a list sees it change.
 */
import {ALL_ROLES, roles} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

const mapping = new Map<Role, readonly Role[]>()
const reverse = new Map<Role, Role>()
const base: Role[] = []
const advanced: Role[] = []
const others: Role[] = []

export const ROLE_CARDS_ROLE_MAPPING: ReadonlyMap<Role, readonly Role[]> = mapping
export const ROLE_CARDS_ROLE_MAPPING_REVERSE: ReadonlyMap<Role, Role> = reverse
export const ROLE_CARDS_BASE_ROLES: readonly Role[] = base
export const ROLE_CARDS_ADVANCED_ROLES: readonly Role[] = advanced
export const ROLE_CARDS_OTHER_ROLES: readonly Role[] = others

/** Fool and headhunter are played by everybody, whatever they are listed under. */
export const advancedRole = (role: Role) => reverse.has(role) && role !== roles.HEADHUNTER && role !== roles.FOOL

interface Information {
  readonly rolesMapping: ReadonlyMap<Role, readonly Role[]>
  readonly randomRoleMapping: ReadonlyMap<Role, readonly Role[]>
  getUnreleasedRoles(): readonly Role[]
}
const WITHOUT_CARD: readonly Role[] = [roles.ACCOMPLICE, roles.FORTUNE_TELLER, roles.ASSASSIN]
const refill = (list: Role[], next: readonly Role[]) => {
  list.splice(0, list.length, ...next)
}

export function refillCardRoles(information: Information) {
  const {rolesMapping, randomRoleMapping} = information
  for (const [role, opened] of rolesMapping) mapping.set(role, opened)
  reverse.clear()
  for (const [role, opened] of mapping) for (const each of opened) reverse.set(each, role)

  const position = (role: Role) => ALL_ROLES.indexOf(reverse.get(role)!)
  refill(
    base,
    ALL_ROLES.filter(role => rolesMapping.has(role)),
  )
  refill(
    advanced,
    [...new Set([...rolesMapping.values()].flat())]
      .filter(role => !rolesMapping.has(role))
      .sort((a, b) => position(a) - position(b)),
  )
  const left = new Set([...base, ...advanced, ...WITHOUT_CARD, ...information.getUnreleasedRoles()])
  const rest = ALL_ROLES.filter(role => !left.has(role))
  refill(others, [
    ...rest.filter(role => !randomRoleMapping.has(role)),
    ...rest.filter(role => randomRoleMapping.has(role)),
  ])
}
