/** Which icons the player's roles wear, and whether a role may wear several in turn. */
import {autoAdvancedRoles, KEY_AUTO_ADVANCED_ROLES, ownPlayerId, setAutoAdvancedRoles} from '~/core/state/ownPlayer'
import type {Operation, Query} from '~/base/store'
import {forAccount} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {showOnFailure} from '~/base/modals'
import {inventoryApi} from '~/inventory/api'
import {autoAdvancedInOrder, loadAutoAdvancedRoles} from '~/inventory/operations/dressing'
import {loadInventory, receiveInventory, tapOn} from '~/inventory/operations/inventory'
import {ItemRarity} from '~/core/records/rarity'
import {roleIconsById} from '~/core/state/catalogue'
import {KEY_INVENTORY, optimisticInventory} from '~/inventory/state/inventory'
import {showNotSaved} from '~/inventory/operations/notices'
import {
  allowsSeveralIcons,
  equipMultipleForRoleSet,
  equipMultipleSet,
  equippedRoleIconsByRole,
  KEY_EQUIP_MULTIPLE_ROLE_ICONS,
  ownedRoleIconsByRole,
} from '~/inventory/state/roleIcons'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {multipleIconsOf} from '~/inventory/storage'
import type {Role} from '~/roles/records/role'

const wornBy =
  (role: Role): Query<readonly RoleIcon[]> =>
  state =>
    equippedRoleIconsByRole(state).get(role.id) ?? []

interface IconChange {
  readonly on: readonly RoleIcon[]
  readonly off: readonly RoleIcon[]
}
/** Shown at once. */
const changeIcons =
  (role: Role, {on, off}: IconChange): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    const send = async () => {
      const ownedRoleIcons = await inventoryApi.changeRoleIcons({roleIconsToEquip: on, roleIconsToUnequip: off})
      // The answer holds role icons only, so they are put into the inventory as it is by then.
      // Without an answer or an inventory there is nothing to pass on.
      return ownedRoleIcons && KEY_INVENTORY(getState())?.withRoleIcons(ownedRoleIcons)
    }
    const change = carryOut({
      ...tapOn(`icons of ${role.id}`),
      request: () => dispatch(receiveInventory(send())),
      reload: loadInventory(),
      // Both halves must hold: each icon of `on` is equipped and none of `off` is. An icon that is
      // not owned counts as not equipped.
      hasHappened(_, now) {
        const isEquipped = ({id}: RoleIcon) =>
          KEY_INVENTORY(now)?.ownedRoleIcons.some(owned => owned.roleIconId === id && owned.equipped)
        return on.every(isEquipped) && !off.some(isEquipped)
      },
    })
    return dispatch(optimisticInventory.change(inventory => inventory.withRoleIconsEquipped(on, off), change))
  }

/** Resolves to whether it worked, as `enableDisableEquipMultipleIconsForRole` does. */
export const toggleRoleIconEquipped =
  (roleIcon: RoleIcon | undefined, severalAllowed: boolean): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // No role can wear it, so nothing is sent. True keeps `switchRoleIcon` from showing a failure.
    if (!roleIcon?.role) return true
    const {role} = roleIcon
    const worn = wornBy(role)(getState())
    // Icons are compared as objects, so `roleIcon` must be the very one that the equipped list
    // holds. A copy would count as not worn.
    const others = severalAllowed ? [] : worn.filter(icon => icon !== roleIcon)
    // With A and B worn and one icon allowed, tapping C gives on [C], off [A, B], and tapping A
    // takes off both. With several allowed, tapping A takes off A alone.
    const change = worn.includes(roleIcon) ? {on: [], off: [roleIcon, ...others]} : {on: [roleIcon], off: others}
    return dispatch(changeIcons(role, change))
  }

/** Who has never chosen keeps the roles that wear several icons already. That is only known once the inventory is. */
export const loadEquipMultipleIconsFromStorage = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const id = ownPlayerId(getState())
  if (!id || KEY_EQUIP_MULTIPLE_ROLE_ICONS(getState())) return
  let equipMultiple = await forAccount(multipleIconsOf(id).get())
  // Also empty where an earlier version derived it without the inventory.
  if (!equipMultiple || !Object.keys(equipMultiple).length) {
    // A choice derived without the inventory or the icons would be wrong and then be stored.
    // Nothing is set instead, so a later call can try again.
    if (!KEY_INVENTORY(getState()) || !roleIconsById(getState())) return
    const equipped = equippedRoleIconsByRole(getState())
    // A role with two equipped icons gets true, one with one or none gets false. Roles without
    // owned icons get no entry.
    equipMultiple = Object.fromEntries(
      [...ownedRoleIconsByRole(getState()).keys()].map(role => [role, (equipped.get(role)?.length ?? 0) > 1]),
    )
    void multipleIconsOf(id).set(equipMultiple)
  }
  dispatch(equipMultipleSet({equipMultiple}))
}

/** Switched off, the role keeps the rarest of its icons. */
export const enableDisableEquipMultipleIconsForRole =
  (role: Role, on: boolean): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Comes before the storing below, which reads the whole map back from the state.
    dispatch(equipMultipleForRoleSet({roleId: role.id, on}))
    const id = ownPlayerId(getState())
    if (id) void multipleIconsOf(id).set(KEY_EQUIP_MULTIPLE_ROLE_ICONS(getState())!)
    const worn = wornBy(role)(getState())
    // Allowing several changes no icon, and a single icon can stay when it is switched off.
    if (on || worn.length < 2) return true
    // Sorts from the highest rarity number down: icons with 1, 3 and 2 become 3, 2, 1, so the
    // first stays and the other two go. Among equals the one listed first stays. `toSorted`
    // copies, which leaves the list in the state as it was.
    const [rarest, ...others] = worn.toSorted(
      (a, b) => ItemRarity.getNumberByRarity(b.rarity) - ItemRarity.getNumberByRarity(a.rarity),
    )
    return dispatch(changeIcons(role, {on: [rarest!], off: others}))
  }

/** Failures reach the caller. */
export const setAutoPickAdvancedRole =
  (roleId: string, enabled: boolean): Operation<Promise<void>> =>
  async dispatch => {
    // Switching on and switching off have different ids but share the queue of their role.
    const change = carryOut({
      id: `${roleId} advances by itself: ${enabled}`,
      queue: `${roleId} advances by itself`,
      async request(_, getState) {
        await autoAdvancedInOrder(inventoryApi.setAutoPickAdvancedRole({roleId, enabled}), () => {})
        // The role is taken out first, so that enabling it twice cannot list it twice: [a, b] with
        // a enabled becomes [b, a]. If the list is not known yet, it is loaded, since one role
        // alone would pass for the whole list.
        const others = KEY_AUTO_ADVANCED_ROLES(getState())?.filter(id => id !== roleId)
        if (others) dispatch(setAutoAdvancedRoles(enabled ? [...others, roleId] : others))
        else await dispatch(loadAutoAdvancedRoles())
      },
      reload: loadAutoAdvancedRoles(),
      // One comparison serves both directions: the role must be listed after enabling and absent
      // after disabling.
      hasHappened: (_, now) => autoAdvancedRoles(now).includes(roleId) === enabled,
    })
    await dispatch(change)
  }

/** What a tap on an owned icon does. It shows at once, so no button waits for the answer. */
export const switchRoleIcon =
  (icon: RoleIcon): Operation =>
  (dispatch, getState) => {
    // An icon without a role counts as not allowing several, which does no harm as the toggle then
    // ends at once.
    const severalAllowed = !!icon.role && allowsSeveralIcons(icon.role)(getState())
    void dispatch(showOnFailure(toggleRoleIconEquipped(icon, severalAllowed), showNotSaved()))
  }
export const switchSeveralRoleIcons =
  (role: Role, on: boolean): Operation =>
  dispatch =>
    void dispatch(showOnFailure(enableDisableEquipMultipleIconsForRole(role, on), showNotSaved()))
