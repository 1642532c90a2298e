/** The records of the catalogue, made once. */
import type {Field} from '~/base/record'
import {catalogue, roleIdOf, type RoleConstant, type RoleRow} from '~/roles/records/catalogue'
import {Role} from '~/roles/records/role'
import type {AuraId, TeamId} from '~/roles/records/team'

export function newRole(
  id: string,
  svg: string,
  team: TeamId,
  aura: AuraId,
  {iconName, nameKey, descriptionKey}: {iconName?: string; nameKey?: string; descriptionKey?: string} = {},
) {
  const base = id.replaceAll('-', '_')
  const icon = `icon_${iconName ?? base}_filled`
  return new Role({
    id,
    svg,
    team,
    aura,
    pngIconFilled: icon,
    pngIconFilledSmall: `${icon}_small`,
    nameKey: nameKey ?? `role_${base}_name`,
    descriptionKey: descriptionKey ?? `role_${base}_description`,
  })
}

/** The drawing has the same name as the icon. */
const roleFromRow = (constant: RoleConstant, {team, aura, icon, ...texts}: RoleRow) =>
  newRole(roleIdOf(constant), icon ?? constant.toLowerCase(), team, aura, {iconName: icon, ...texts})

export const roles = Object.fromEntries(
  Object.entries(catalogue).map(([constant, row]) => [constant, roleFromRow(constant as RoleConstant, row)]),
) as {readonly [Constant in RoleConstant]: Role}

/** In the catalogue's order, with random roles and those not yet released. Never changed: sort a copy. */
export const ALL_ROLES: readonly Role[] = Object.freeze(Object.values(roles))

const byId = new Map(ALL_ROLES.map(role => [role.id, role]))
export const findRoleById = (id: string | undefined) => byId.get(id!)

/** The own role where the server deals one of a newer version: whoever holds it can still talk, vote and leave. */
export const UNKNOWN_ROLE = new Role({
  id: 'unknown',
  svg: 'random_all',
  team: 'RANDOM',
  nameKey: 'role_hidden_title',
  descriptionKey: 'game_refused_outdated',
  pngIconFilled: 'role_unknown',
})
export const findOwnRole = (id: string | undefined) => (id ? (findRoleById(id) ?? UNKNOWN_ROLE) : undefined)

/** A role in what a server sends: its id, as "aura-seer" or "AURA_SEER". */
export const role: Field<Role> = {
  read: value =>
    value instanceof Role
      ? value
      : typeof value === 'string'
        ? findRoleById(value.toLowerCase().replaceAll('_', '-'))
        : undefined,
  write: (value: Role) => value.id,
}

/** The role that stands for a team. */
export const findRoleForTeam = (team: string | undefined) =>
  team === 'VILLAGE' ? roles.VILLAGER : ALL_ROLES.find(role => role.team === team)
