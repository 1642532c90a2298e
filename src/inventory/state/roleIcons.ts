/** The icons that players give to roles: which are owned, which are worn. */
import {select, slice, update, type Query} from '~/base/store'
import {allRoleIcons, roleIconsById} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {ownedRoleIcons} from '~/inventory/state/inventory'
import type {OwnedRoleIcon} from '~/inventory/records/ownedItems'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import type {EquipMultipleIcons} from '~/inventory/storage'
import type {Role} from '~/roles/records/role'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Combines the role icons in the inventory with the catalogue to tell, for each role, which are
 * owned, worn, shown or still locked. The grouping by role is made once for owned and once for
 * equipped icons, and the icon shown for a role is taken from the second. The slice itself stores
 * only whether a role may wear several icons, and that choice does not limit the groups.
 */
const icons = slice('role-icons')
/** Absent until loaded. */
export const KEY_EQUIP_MULTIPLE_ROLE_ICONS = icons.key<EquipMultipleIcons>('equip-multiple')
export const equipMultipleSet = icons.sets('SET_EQUIP_MULTIPLE_ROLE_ICONS', {
  equipMultiple: KEY_EQUIP_MULTIPLE_ROLE_ICONS,
})
/**
 * The old choices are copied, so other roles keep theirs. Spreading undefined is allowed, so this
 * also works before loading.
 */
export const equipMultipleForRoleSet = icons.on<{roleId: string; on: boolean}>(
  'SET_EQUIP_MULTIPLE_FOR_ROLE',
  (state, {roleId, on}) => update(state, KEY_EQUIP_MULTIPLE_ROLE_ICONS, old => ({...old, [roleId]: on})),
)

const idsOf = (icons: readonly OwnedRoleIcon[]): ReadonlySet<string> => new Set(icons.map(icon => icon.roleIconId))

/** Role id to icons of that role; what the catalogue does not know is left out. */
const byRole = (holds: (icon: OwnedRoleIcon) => boolean) =>
  select([ownedRoleIcons, roleIconsById], (list, catalogue): ReadonlyMap<string, readonly RoleIcon[]> => {
    const roles = new Map<string, RoleIcon[]>()
    // Filtered before the lookup, because `equipped` is a field of the owned record.
    for (const icon of list.filter(holds).map(({roleIconId}) => catalogue?.get(roleIconId))) {
      // Icons are added in the order of the owned list, so the first equipped one there becomes
      // the shown one. A role enters the map only together with an icon, which lets
      // `shownRoleIconByRole` take the first unchecked.
      if (icon?.role) roles.set(icon.role.id, [...(roles.get(icon.role.id) ?? []), icon])
    }
    return roles
  })
export const ownedRoleIconsByRole = byRole(() => true)
export const equippedRoleIconsByRole = byRole(icon => !!icon.equipped)
/** The one that is shown for the role. */
export const shownRoleIconByRole = select(
  [equippedRoleIconsByRole],
  (roles): ReadonlyMap<string, RoleIcon> => new Map([...roles].map(([role, [icon]]) => [role, icon!])),
)
/**
 * Unlike the maps by role, these sets keep ids that the catalogue does not know.
 */
export const ownedRoleIconIds = select([ownedRoleIcons], idsOf)
export const equippedRoleIconIds = select([ownedRoleIcons], list => idsOf(list.filter(icon => icon.equipped)))

/**
 * Shared, so a role without icons gives the same array on each read; a literal in the query would
 * be a new one every time.
 */
const NO_ICONS: readonly RoleIcon[] = []
export const ownedIconsOf =
  (role: Role): Query<readonly RoleIcon[]> =>
  state =>
    ownedRoleIconsByRole(state).get(role.id) ?? NO_ICONS

export const allowsSeveralIcons =
  (role: Role): Query<boolean> =>
  state =>
    !!KEY_EQUIP_MULTIPLE_ROLE_ICONS(state)?.[role.id]

/** What the role's legendary and mythical cards would unlock. Compare with `sameItems`. */
export const lockedIconsOf =
  (role: Role): Query<readonly RoleIcon[]> =>
  state => {
    const ownedIds = ownedRoleIconIds(state)
    const missing = allRoleIcons(state).filter(icon => icon.role?.id === role.id && !ownedIds.has(icon.id))
    const hasLegendary = featureFlag('legendaryRoleIconsActive')(state)
    const hasMythical = KEY_PLAYER(state)?.roleCardsEnabled
    // A new array on each read, even if nothing has changed, so comparing by reference would
    // always see a difference.
    return [
      ...missing.filter(icon => hasLegendary && icon.unlocksWithLegendaryRoleCard),
      ...missing.filter(icon => hasMythical && icon.unlocksWithMythicalRoleCard),
    ]
  }
