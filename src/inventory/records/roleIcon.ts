/** A picture that takes the place of a role's own icon. */
import {flag, from, isPlain, record} from '~/base/record'
import {picture} from '~/core/records/imageInfo'
import {Purchasable} from '~/core/records/purchasable'
import {role} from '~/roles/records/all'

export class RoleIcon extends record(
  {
    roleIconImage: picture('roleIcons'),
    roleIconSmallImage: picture('roleIcons'),
    role: from('roleId', role),
    unlocksWithLegendaryRoleCard: flag,
    unlocksWithMythicalRoleCard: flag,
  },
  Purchasable,
) {
  /** Nothing for the icon of a role that this version does not know. */
  static override fromObject<R>(this: new (object?: object) => R, object: unknown): R | undefined {
    return object instanceof this
      ? object
      : isPlain(object) && role.read(object.role ?? object.roleId)
        ? new this(object)
        : undefined
  }

  /** As the role cards show it; `rarity` is the shop's. */
  getRarity() {
    if (this.unlocksWithMythicalRoleCard) return 'MYTHICAL'
    return this.unlocksWithLegendaryRoleCard ? 'LEGENDARY' : 'EPIC'
  }
}
