/** The icons that players give to roles: which are owned, which are worn. */
import {select, slice, update, type Query} from '~/base/store'
import {catalogueSelectors} from '~/core/state/catalogue'
import {playerSelectors} from '~/core/state/ownPlayer'
import {inventorySelectors} from '~/inventory/state/inventory'
import type {OwnedRoleIcon} from '~/inventory/records/ownedItems'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import type {EquipMultipleIcons} from '~/inventory/storage'
import type {Role} from '~/roles/records/role'
import {featureFlagSelectors} from '~/settings/featureFlags/state'

const icons = slice('role-icons')
/** Absent until loaded. */
const KEY_EQUIP_MULTIPLE = icons.key<EquipMultipleIcons>('equip-multiple')
export const equipMultipleSet = icons.sets('SET_EQUIP_MULTIPLE_ROLE_ICONS', {equipMultiple: KEY_EQUIP_MULTIPLE})
export const equipMultipleForRoleSet = icons.on<{roleId: string; on: boolean}>(
  'SET_EQUIP_MULTIPLE_FOR_ROLE',
  (state, {roleId, on}) => update(state, KEY_EQUIP_MULTIPLE, old => ({...old, [roleId]: on})),
)

const {inventoryOwnedRoleIcons: owned} = inventorySelectors
const {roleIconsAsMap} = catalogueSelectors
const idsOf = (icons: readonly OwnedRoleIcon[]): ReadonlySet<string> => new Set(icons.map(icon => icon.roleIconId))

/** Role id to icons of that role; what the catalogue does not know is left out. */
const byRole = (holds: (icon: OwnedRoleIcon) => boolean) =>
  select([owned, roleIconsAsMap], (list, catalogue): ReadonlyMap<string, readonly RoleIcon[]> => {
    const roles = new Map<string, RoleIcon[]>()
    for (const icon of list.filter(holds).map(({roleIconId}) => catalogue?.get(roleIconId))) {
      if (icon?.role) roles.set(icon.role.id, [...(roles.get(icon.role.id) ?? []), icon])
    }
    return roles
  })
const roleIdToEquippedRoleIconsMap = byRole(icon => !!icon.equipped)

export const roleIconSelectors = {
  roleIdToAllOwnedRoleIconsMap: byRole(() => true),
  roleIdToEquippedRoleIconsMap,
  /** The one that is shown for the role. */
  roleIdToEquippedRoleIconMap: select(
    [roleIdToEquippedRoleIconsMap],
    (roles): ReadonlyMap<string, RoleIcon> => new Map([...roles].map(([role, [icon]]) => [role, icon!])),
  ),
  inventoryOwnedRoleIconsAsSet: select([owned], idsOf),
  inventoryOwnedAndEquippedRoleIconIdsAsSet: select([owned], list => idsOf(list.filter(icon => icon.equipped))),
  equipMultipleIconsForRoleObject: KEY_EQUIP_MULTIPLE satisfies Query<EquipMultipleIcons | undefined>,
}

const NO_ICONS: readonly RoleIcon[] = []
export const ownedIconsOf =
  (role: Role): Query<readonly RoleIcon[]> =>
  state =>
    roleIconSelectors.roleIdToAllOwnedRoleIconsMap(state).get(role.id) ?? NO_ICONS

export const allowsSeveralIcons =
  (role: Role): Query<boolean> =>
  state =>
    !!KEY_EQUIP_MULTIPLE(state)?.[role.id]

/** What the role's legendary and mythical cards would unlock. Compare with `sameItems`. */
export const lockedIconsOf =
  (role: Role): Query<readonly RoleIcon[]> =>
  state => {
    const ownedIds = roleIconSelectors.inventoryOwnedRoleIconsAsSet(state)
    const missing = catalogueSelectors
      .roleIconsAsArray(state)
      .filter(icon => icon.role?.id === role.id && !ownedIds.has(icon.id))
    const hasLegendary = featureFlagSelectors.legendaryRoleIconsActive(state)
    const hasMythical = playerSelectors.player(state)?.roleCardsEnabled
    return [
      ...missing.filter(icon => hasLegendary && icon.unlocksWithLegendaryRoleCard),
      ...missing.filter(icon => hasMythical && icon.unlocksWithMythicalRoleCard),
    ]
  }
