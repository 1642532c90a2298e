/** Switching, strengthening and crafting talismans. */
import type {Change} from '~/base/carryOut'
import {config} from '~/base/config'
import {showAlert, showOnFailure} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_CRAFT_TALISMAN} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Talisman} from '~/core/records/talisman'
import {inventoryApi} from '~/inventory/api'
import {ownedCount} from '~/inventory/operations/claiming'
import {
  changeInventory,
  equipTalisman,
  hasRisen,
  receiveInventory,
  setTalismanInverted,
  unequipTalisman,
} from '~/inventory/operations/inventory'
import {showNotSaved} from '~/inventory/operations/notices'
import type {OwnedTalisman} from '~/inventory/records/ownedItems'
import {setShowOnlyEquippedItems} from '~/inventory/state/dressing'
import {equippedTalismans} from '~/inventory/state/outfit'
import {KEY_TARGET_TALISMAN, setTargetTalisman, strengthOf, usedSacrifices} from '~/inventory/state/talismans'
import type {Payment} from '~/shop/purchase/operations'

/**
 * Returns an operation that still has to be dispatched. Both directions share the same failure
 * notice, and onDone is handed to whichever operation is chosen.
 */
export const setTalismanEquipped = (talismanId: string, equip: boolean, onDone?: () => unknown) =>
  showOnFailure((equip ? equipTalisman : unequipTalisman)(talismanId, onDone), showNotSaved())

/** Switching off the last one also ends "only equipped", so that the list does not go empty. */
export const toggleTalisman =
  ({id}: Talisman): Operation =>
  (dispatch, getState) => {
    // Read once, before anything is dispatched, so the checks below see the state as it was at the
    // tap. With A and B on, tapping A leaves the filter alone; with A alone, the filter ends
    // before A is switched off.
    const equipped = equippedTalismans(getState())
    if (!equipped.some(talisman => talisman.id === id)) return void dispatch(setTalismanEquipped(id, true))
    if (equipped.length === 1) dispatch(setShowOnlyEquippedItems(false))
    void dispatch(setTalismanEquipped(id, false))
  }

/**
 * The new value is the opposite of the record passed in, not of the current state, so callers need
 * to pass an up-to-date one.
 */
export const invertTalisman = ({talismanId, inverted}: OwnedTalisman) =>
  showOnFailure(setTalismanInverted(talismanId, !inverted), showNotSaved())

/**
 * Describes the purchase without starting it. The count appears in the id, the price and the
 * request, and these have to agree: at a cost of 50 per step, 3 steps are priced at 150 and the
 * server is asked for 3.
 */
export const paymentForStrength = (talisman: Talisman, count: number): Payment => ({
  id: `strengthen ${talisman.id} by ${count}`,
  price: count * config.talismans.upgradeCostInSilver,
  currency: 'gold',
  request: dispatch => dispatch(receiveInventory(inventoryApi.upgradeTalisman({talismanId: talisman.id, count}))),
  hasHappened: hasRisen(strengthOf(talisman)),
})

/**
 * The target goes into the state before the screen is pushed, because craftTalisman takes no
 * talisman as a parameter and reads it from there.
 */
export const openCraftScreen =
  (targetTalisman: Talisman): Operation =>
  dispatch => {
    dispatch(setTargetTalisman({targetTalisman}))
    void NavigationService.push(SCREEN_CRAFT_TALISMAN)
  }

/** Resolves to whether it worked; after a failure the choice stays, and the player is told. */
export const craftTalisman =
  (onDone?: Change<unknown>['onDone']): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Target and sacrifices are fixed here, so choosing others while the request runs does not
    // alter what is sent. Without a target it resolves to false with no request and no notice.
    const target = KEY_TARGET_TALISMAN(getState())
    const talismansToSacrifice = usedSacrifices(getState())
    if (!target) return false
    // Only prepared here; the dispatch at the end runs it. The owned count of the target is what
    // hasRisen watches to tell whether the crafting took place.
    const craft = changeInventory(
      `craft ${target.id}`,
      () => inventoryApi.craftTalisman({targetTalismanId: target.id, talismansToSacrifice}),
      hasRisen(state => ownedCount(state, target)),
      onDone,
    )
    const notice = showAlert({title: strings.talisman_crafting_failed, msg: strings.inventory_no_connection})
    return dispatch(showOnFailure(craft, notice))
  }
