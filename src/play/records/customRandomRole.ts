/** A random role that the servers or a player have made: it stands for one of its roles. */
import {isPlain, text} from '~/base/record'
import {lookUp, type ById} from '~/core/records/byId'
import {RoleIcon} from '~/inventory/records/roleIcon'
import {isWeb} from '~/platform/checks'
import {findRoleById} from '~/roles/records/all'
import {Role} from '~/roles/records/role'
import type {TeamId} from '~/roles/records/team'

/**
 * Serves in two ways: as the whole icon when the id is not found, and as the source of a single
 * picture when a known icon lacks it. Both images must stay filled in, since the getters below
 * rely on that with `!`.
 */
const DEFAULT_ICON = new RoleIcon({
  id: 'EK2',
  rarity: 'COMMON',
  roleIconImage: {fileName: 'icon_default_random_all_filled.png', width: 200, height: 200},
  roleIconSmallImage: {fileName: 'icon_default_random_all_filled_small.png', width: 67, height: 67},
})

interface Values {
  readonly id: string
  readonly name?: string | undefined
  readonly nameKey?: string | undefined
  readonly icon: RoleIcon
  readonly roles: readonly Role[]
  readonly team: TeamId
}

export class CustomRandomRole extends Role {
  icon: RoleIcon
  roles: readonly Role[]

  constructor({icon, roles, id, name, nameKey, team}: Values) {
    // An empty or missing name or key is left out of the object altogether, so `Role` receives no
    // such property rather than one set to undefined.
    super({id, team, ...(name && {name}), ...(nameKey && {nameKey}), descriptionKey: 'role_random_one_of'})
    this.icon = icon
    this.roles = roles
  }

  override get pngIconFilledSource() {
    return (this.icon.roleIconImage ?? DEFAULT_ICON.roleIconImage!).imageSrc
  }
  override get pngIconFilledSmallSource() {
    // On the web the large picture stands in for the small one. Elsewhere each size falls back
    // separately, so an icon with only a large picture shows its own large one and the common
    // small one.
    return isWeb()
      ? this.pngIconFilledSource
      : (this.icon.roleIconSmallImage ?? DEFAULT_ICON.roleIconSmallImage!).imageSrc
  }
  override get nameEn() {
    return this.name
  }

  /** The form in which a custom game keeps it. */
  toObjectWithIds() {
    // `customRandomFromObject` reads this form back, given an icon map. What was replaced on
    // reading is written as replaced: a role whose icon was unknown is saved with 'EK2'. `nameKey`
    // is not written.
    return {id: this.id, name: this.name, icon: this.icon.id, roles: this.roles.map(role => role.id), team: this.team}
  }

  /** An unknown icon becomes the common one; unknown roles are left out. */
  static customRandomFromObject(object: unknown, roleIconsById: ById<RoleIcon> | undefined) {
    // A missing map gives undefined, while an empty one still gives a role, with the common icon.
    // `ActiveGameModes.fromObject` defaults to an empty map and passes plain objects only, which
    // is why it can use `!` on the result.
    if (!isPlain(object) || !roleIconsById) return undefined
    const {id, name, nameKey, icon, roles, team} = object
    return new CustomRandomRole({
      id: text.read(id) ?? '',
      name: text.read(name),
      nameKey: text.read(nameKey),
      team: team as TeamId,
      icon: lookUp(roleIconsById, text.read(icon)) ?? DEFAULT_ICON,
      roles: Array.isArray(roles) ? roles.map(findRoleById).filter(role => role !== undefined) : [],
    })
  }
  static toObjectArray(roles: readonly CustomRandomRole[]) {
    return roles.map(role => role.toObjectWithIds())
  }
}
