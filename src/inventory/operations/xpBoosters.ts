/*
 * Starts an XP booster unless one is still running, and reports a failed start through a notice.
 */
import {showAlert, showOnFailure} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {inventoryApi} from '~/inventory/api'
import {changeInventory, hasRisen} from '~/inventory/operations/inventory'
import {showNotSaved} from '~/inventory/operations/notices'
import {runningXpBooster} from '~/inventory/state/inventory'
import type {XpBooster} from '~/shop/records/xpBooster'

/** Only one runs at a time. */
export const activateXpBooster =
  ({id}: XpBooster): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (runningXpBooster(getState())?.boosterExpired() === false)
      return void dispatch(showAlert({msg: strings.xp_booster_already_active_error}))
    // The start counts as done once the end time has risen. Without a booster the date cannot be
    // parsed and `|| 0` stands in, so a first booster counts as well.
    const start = changeInventory(
      `start ${id}`,
      previous => inventoryApi.activateXpBooster({xpBoosterId: id, previous}),
      hasRisen(state => Date.parse(runningXpBooster(state)?.endTimeStamp ?? '') || 0),
    )
    await dispatch(showOnFailure(start, showNotSaved()))
  }
