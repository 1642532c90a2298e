import type {Action, Operation} from '~/base/store'
import {equippedLoadingScreen} from '~/inventory/state/inventory'
import {storeLoadingScreen} from '~/inventory/storage'

/**
 * Dispatches the action and saves the equipped loading screen for the next splash if that changed it.
 * The player names the screen and the catalogue describes it, and either may arrive first.
 */
export const savingLoadingScreen =
  (action: Action): Operation =>
  (dispatch, getState) => {
    const before = equippedLoadingScreen(getState())
    dispatch(action)
    const after = equippedLoadingScreen(getState())
    if (after && after !== before) void storeLoadingScreen(after)
  }
