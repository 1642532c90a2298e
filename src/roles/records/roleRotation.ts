import {number, text} from '~/base/record'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

interface Values {
  readonly probability?: unknown
  readonly role?: unknown
  readonly roles?: unknown
}

/** One alternative for a place of a role rotation: a role, or several that come together. */
export class RoleRotationRole {
  constructor(
    readonly probability: number | undefined,
    readonly role: Role | undefined,
    readonly roles: readonly (Role | undefined)[] | undefined,
  ) {}

  /** Random roles made for a game mode go before the catalogue's. An unknown role of several leaves its place empty. */
  static fromObject({probability, role, roles}: Values, customRandomRoles: Readonly<Record<string, Role>> = {}) {
    const find = (id: unknown) => {
      const known = text.read(id)
      return known === undefined ? undefined : (customRandomRoles[known] ?? findRoleById(known))
    }
    return new RoleRotationRole(
      number.read(probability),
      find(role),
      Array.isArray(roles) ? roles.map(find) : undefined,
    )
  }
}
