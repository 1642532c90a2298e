import {NavigationService} from '~/base/navigation'
import {SCREEN_INVENTORY} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {setCategory} from '~/inventory/state/dressing'

/** At the given items, else at the clothes. */
export const openInventory =
  (subId?: 'SUB_EMOJIS' | 'SUB_ROLE_ICONS'): Operation =>
  dispatch => {
    if (NavigationService.isInventoryInForeground()) return
    dispatch(setCategory(subId ?? 'HAT'))
    void NavigationService.push(SCREEN_INVENTORY)
  }
