/*
 * Builds an operation that first sets the category and then goes to the inventory; while the
 * inventory is already in the foreground it does nothing.
 */
import {NavigationService} from '~/base/navigation'
import type {Operation} from '~/base/store'
import {goToInventory} from '~/inventory/operations/goToInventory'
import {setCategory} from '~/inventory/state/dressing'

/** At the given items, else at the clothes. */
export const openInventory =
  (subId?: 'SUB_EMOJIS' | 'SUB_ROLE_ICONS'): Operation =>
  dispatch => {
    if (NavigationService.isInventoryInForeground()) return
    dispatch(setCategory(subId ?? 'HAT'))
    dispatch(goToInventory())
  }
