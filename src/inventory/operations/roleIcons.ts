/** Which icons the player's roles wear, and whether a role may wear several in turn. */
import {autoAdvancedRoles, KEY_AUTO_ADVANCED_ROLES, ownPlayerId, setAutoAdvancedRoles} from '~/core/state/ownPlayer'
import type {Operation, Query} from '~/base/store'
import {forAccount, succeeds} from '~/base/answers'
import {carryOut, type Change} from '~/base/carryOut'
import {showOnFailure} from '~/base/modals'
import {inventoryApi} from '~/inventory/api'
import {autoAdvancedInOrder, loadAutoAdvancedRoles} from '~/inventory/operations/dressing'
import {loadInventory, receiveInventory} from '~/inventory/operations/inventory'
import {ItemRarity} from '~/core/records/rarity'
import {roleIconsById} from '~/core/state/catalogue'
import {KEY_INVENTORY} from '~/inventory/state/inventory'
import {showNotSaved} from '~/inventory/operations/notices'
import {
  allowsSeveralIcons,
  equipMultipleForRoleSet,
  equipMultipleSet,
  equippedRoleIconIds,
  equippedRoleIconsByRole,
  KEY_EQUIP_MULTIPLE_ROLE_ICONS,
  ownedRoleIconsByRole,
} from '~/inventory/state/roleIcons'
import type {OwnedRoleIcon} from '~/inventory/records/ownedItems'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {multipleIconsOf} from '~/inventory/storage'
import type {Role} from '~/roles/records/role'

const wornBy =
  (role: Role): Query<readonly RoleIcon[]> =>
  state =>
    equippedRoleIconsByRole(state).get(role.id) ?? []

interface IconChange {
  readonly id: string
  readonly role: Role
  /** Is given what the role wears by then. */
  readonly request: (worn: readonly RoleIcon[]) => Promise<readonly OwnedRoleIcon[] | undefined>
  readonly hasHappened: Change<unknown>['hasHappened']
}
/** Failures reach the caller; the icons stay as they were. */
const changeIcons =
  ({id, role, request, hasHappened}: IconChange): Operation<Promise<unknown>> =>
  (dispatch, getState) => {
    const send = async () => {
      const ownedRoleIcons = await request(wornBy(role)(getState()))
      return ownedRoleIcons && KEY_INVENTORY(getState())?.withRoleIcons(ownedRoleIcons)
    }
    return dispatch(
      carryOut({
        id,
        queue: `icons of ${role.id}`,
        request: () => dispatch(receiveInventory(send())),
        reload: loadInventory(),
        hasHappened,
      }),
    )
  }

export const toggleRoleIconEquipped =
  (roleIcon: RoleIcon | undefined, severalAllowed: boolean): Operation<Promise<unknown>> =>
  async dispatch => {
    if (!roleIcon?.role) return
    const {id, role} = roleIcon
    const change = changeIcons({
      id: `role icon ${id}`,
      role,
      request(worn) {
        const others = severalAllowed ? [] : worn.filter(icon => icon.id !== id)
        return worn.some(icon => icon.id === id)
          ? inventoryApi.unequipRoleIcons({roleIcons: [roleIcon, ...others]})
          : inventoryApi.equipRoleIcon({roleIcon, roleIconsToUnequip: others})
      },
      hasHappened: (before, now) => equippedRoleIconIds(before).has(id) !== equippedRoleIconIds(now).has(id),
    })
    await dispatch(change)
  }

/** Who has never chosen keeps the roles that wear several icons already. That is only known once the inventory is. */
export const loadEquipMultipleIconsFromStorage = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const id = ownPlayerId(getState())
  if (!id || KEY_EQUIP_MULTIPLE_ROLE_ICONS(getState())) return
  let equipMultiple = await forAccount(multipleIconsOf(id).get())
  // Also empty where an earlier version derived it without the inventory.
  if (!equipMultiple || !Object.keys(equipMultiple).length) {
    if (!KEY_INVENTORY(getState()) || !roleIconsById(getState())) return
    const equipped = equippedRoleIconsByRole(getState())
    equipMultiple = Object.fromEntries(
      [...ownedRoleIconsByRole(getState()).keys()].map(role => [role, (equipped.get(role)?.length ?? 0) > 1]),
    )
    void multipleIconsOf(id).set(equipMultiple)
  }
  dispatch(equipMultipleSet({equipMultiple}))
}

/** Switched off, the role keeps the rarest of its icons. */
export const enableDisableEquipMultipleIconsForRole =
  (role: Role, on: boolean): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(equipMultipleForRoleSet({roleId: role.id, on}))
    const id = ownPlayerId(getState())
    if (id) void multipleIconsOf(id).set(KEY_EQUIP_MULTIPLE_ROLE_ICONS(getState())!)
    if (on || wornBy(role)(getState()).length < 2) return
    const change = changeIcons({
      id: `one icon for ${role.id}`,
      role,
      request(worn) {
        const [rarest, ...others] = worn.toSorted(
          (a, b) => ItemRarity.getNumberByRarity(b.rarity) - ItemRarity.getNumberByRarity(a.rarity),
        )
        return inventoryApi.equipRoleIcon({roleIcon: rarest!, roleIconsToUnequip: others})
      },
      hasHappened: (_, now) => wornBy(role)(now).length < 2,
    })
    await dispatch(change)
  }

/** Failures reach the caller. */
export const setAutoPickAdvancedRole =
  (roleId: string, enabled: boolean): Operation<Promise<void>> =>
  async dispatch => {
    const change = carryOut({
      id: `${roleId} advances by itself: ${enabled}`,
      queue: `${roleId} advances by itself`,
      async request(_, getState) {
        await autoAdvancedInOrder(inventoryApi.setAutoPickAdvancedRole({roleId, enabled}), () => {})
        const others = KEY_AUTO_ADVANCED_ROLES(getState())?.filter(id => id !== roleId)
        if (others) dispatch(setAutoAdvancedRoles(enabled ? [...others, roleId] : others))
        else await dispatch(loadAutoAdvancedRoles())
      },
      reload: loadAutoAdvancedRoles(),
      hasHappened: (_, now) => autoAdvancedRoles(now).includes(roleId) === enabled,
    })
    await dispatch(change)
  }

const reportingFailure = (change: Operation<Promise<unknown>>) =>
  showOnFailure(dispatch => succeeds(() => dispatch(change)), showNotSaved())

/** What a tap on an owned icon does. */
export const switchRoleIcon = (icon: RoleIcon) =>
  reportingFailure((dispatch, getState) =>
    dispatch(toggleRoleIconEquipped(icon, !!icon.role && allowsSeveralIcons(icon.role)(getState()))),
  )
export const switchSeveralRoleIcons = (role: Role, on: boolean) =>
  reportingFailure(enableDisableEquipMultipleIconsForRole(role, on))
