/** What the core server says about the roles, in records of the catalogue. Roles that this client does not know are left out. */
import {isPlain, list, one, record, table, text, type PlainObject} from '~/base/record'
import {ALL_ROLES, findRoleById, role, roles as constants} from '~/roles/records/all'
import {refillCardRoles} from '~/roles/records/cardRoles'
import type {Role} from '~/roles/records/role'
import {aura, team} from '~/roles/records/team'

/** The server's values for one role. */
class RoleMetaData extends record({id: text, team, aura, name: text, description: text, event: text}) {}

const rolesOf = (ids: unknown) => list(role).read(ids) ?? []

/** The seasonal event that is running. */
class RolesMetaDataRoleEvent {
  readonly id: string | undefined
  readonly title: string | undefined
  readonly endTime: string | number | undefined
  readonly roles: readonly Role[]
  constructor(private readonly object: PlainObject) {
    this.id = text.read(object.id)
    this.title = text.read(object.title)
    this.endTime = object.endTime as string | number | undefined
    this.roles = rolesOf(object.roles)
  }
  static fromObject(object: unknown) {
    return isPlain(object) ? new RolesMetaDataRoleEvent(object) : undefined
  }
  toObject() {
    return this.object
  }
}

type ById = Readonly<Record<string, RoleMetaData>>
type Mapping = ReadonlyMap<Role, readonly Role[]>

const known = (object: unknown): ById =>
  Object.fromEntries(Object.entries(table(one(RoleMetaData)).read(object) ?? {}).filter(([id]) => findRoleById(id)))
const mapping = (object: unknown): Mapping =>
  new Map(
    Object.entries(isPlain(object) ? object : {}).flatMap(([id, ids]) => {
      const from = findRoleById(id)
      return from ? [[from, rolesOf(ids)]] : []
    }),
  )

export class RolesMetaData {
  /** Those that are released, by id. */
  readonly roles: ById
  readonly extraRoles: ById
  /** From each base role of the role cards to its advanced roles. */
  readonly rolesMapping: Mapping
  /** From each random role to those it can become. */
  readonly randomRoleMapping: Mapping
  readonly roleEvent: RolesMetaDataRoleEvent | undefined
  readonly hash: string | undefined
  private readonly excluded: readonly Role[]

  /** The answer is kept as it came, so that it can be stored whole. */
  constructor(private readonly object: PlainObject) {
    this.roles = known(object.roles)
    this.extraRoles = known(object.extraRoles)
    this.rolesMapping = mapping(object.rolesMapping)
    this.randomRoleMapping = mapping(object.randomRoleMapping)
    this.roleEvent = RolesMetaDataRoleEvent.fromObject(object.roleEvent)
    this.hash = text.read(object.hash)
    this.excluded = rolesOf(object.rankedRandomExcludedRoles)
  }
  static fromObject(object: unknown) {
    return object instanceof RolesMetaData ? object : isPlain(object) ? new RolesMetaData(object) : undefined
  }
  toObject() {
    return this.object
  }

  /** What random roles never become in ranked games. */
  get rankedRandomExcludedRoles(): readonly Role[] {
    return this.excluded.filter(role => role.id in this.roles)
  }
  getUnreleasedRoles(): readonly Role[] {
    return ALL_ROLES.filter(role => !(role.id in this.roles))
  }
  isAdvancedRole(role: Role | undefined) {
    return (
      !!role &&
      role !== constants.FOOL &&
      role !== constants.HEADHUNTER &&
      [...this.rolesMapping.values()].some(opened => opened.includes(role))
    )
  }
}

/** Brings the catalogue up to date. Names and descriptions stay the app's own: they follow its language at once. */
export function updateCatalogue(information: RolesMetaData) {
  for (const role of ALL_ROLES) {
    const update = information.roles[role.id]
    role.event = update?.event
    if (update?.team) role.team = update.team
    if (update?.aura) role.aura = update.aura
  }
  refillCardRoles(information)
}
