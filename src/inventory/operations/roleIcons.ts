/** Which icons the player's roles wear, and whether a role may wear several in turn. */
import {KEY_AUTO_ADVANCED_ROLES, ownPlayerId, setAutoAdvancedRoles} from '~/core/state/ownPlayer'
import type {Operation} from '~/base/store'
import {forAccount, succeeds} from '~/base/answers'
import {inventoryApi} from '~/inventory/api'
import {setInventory} from '~/inventory/operations/inventory'
import {ItemRarity} from '~/core/records/rarity'
import {allRoleIcons, roleIconsById} from '~/core/state/catalogue'
import {KEY_INVENTORY} from '~/inventory/state/inventory'
import {showNotSaved} from '~/inventory/operations/notices'
import {
  allowsSeveralIcons,
  equipMultipleForRoleSet,
  equipMultipleSet,
  equippedRoleIconsByRole,
  KEY_EQUIP_MULTIPLE_ROLE_ICONS,
  ownedRoleIconsByRole,
} from '~/inventory/state/roleIcons'
import type {OwnedRoleIcon} from '~/inventory/records/ownedItems'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {multipleIconsOf} from '~/inventory/storage'
import type {Role} from '~/roles/records/role'

const store =
  (answer: Promise<readonly OwnedRoleIcon[] | undefined>): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const ownedRoleIcons = await forAccount(answer)
    const inventory = KEY_INVENTORY(getState())
    if (ownedRoleIcons && inventory) dispatch(setInventory(inventory.copy({ownedRoleIcons})))
  }

/** Failures reach the caller; the icons stay as they were. */
export const toggleRoleIconEquipped =
  (roleIcon: RoleIcon | undefined, severalAllowed: boolean): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (!roleIcon?.role) return
    const equipped = equippedRoleIconsByRole(getState()).get(roleIcon.role.id) ?? []
    const others = severalAllowed ? [] : equipped.filter(({id}) => id !== roleIcon.id)
    await dispatch(
      store(
        equipped.some(({id}) => id === roleIcon.id)
          ? inventoryApi.unequipRoleIcons({roleIcons: [roleIcon, ...others]})
          : inventoryApi.equipRoleIcon({roleIcon, roleIconsToUnequip: others}),
      ),
    )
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
    const equipped = equippedRoleIconsByRole(getState()).get(role.id) ?? []
    if (on || equipped.length < 2) return
    const [rarest, ...others] = allRoleIcons(getState())
      .filter(icon => equipped.includes(icon))
      .sort((a, b) => ItemRarity.getNumberByRarity(b.rarity) - ItemRarity.getNumberByRarity(a.rarity))
    await dispatch(store(inventoryApi.equipRoleIcon({roleIcon: rarest!, roleIconsToUnequip: others})))
  }

/** Failures reach the caller. */
export const setAutoPickAdvancedRole =
  (roleId: string, enabled: boolean): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    await forAccount(inventoryApi.setAutoPickAdvancedRole({roleId, enabled}))
    const others = KEY_AUTO_ADVANCED_ROLES(getState()).filter(id => id !== roleId)
    dispatch(setAutoAdvancedRoles(enabled ? [...others, roleId] : others))
  }

const reportingFailure =
  (change: Operation<Promise<void>>): Operation<Promise<void>> =>
  async dispatch => {
    if (!(await succeeds(() => dispatch(change)))) dispatch(showNotSaved())
  }

/** What a tap on an owned icon does. */
export const switchRoleIcon = (icon: RoleIcon) =>
  reportingFailure((dispatch, getState) =>
    dispatch(toggleRoleIconEquipped(icon, !!icon.role && allowsSeveralIcons(icon.role)(getState()))),
  )
export const switchSeveralRoleIcons = (role: Role, on: boolean) =>
  reportingFailure(enableDisableEquipMultipleIconsForRole(role, on))
