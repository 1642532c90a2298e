import {signOut, signOutOfAllDevices} from '~/auth/operations/account'
import {clearBackupModalStack, hideAllModals} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_SPLASH} from '~/base/screenIds'
import type {Operation} from '~/base/store'

/**
 * Leaves nothing of the account behind. Every slice and every stored value of an account is emptied by its own
 * declaration when the tokens go; here remain the dialogs, which belong to the device, and the way back to the start.
 */
export const signOutAndClearAll =
  (allDevices = false): Operation<Promise<void>> =>
  async dispatch => {
    if (allDevices && !(await dispatch(signOutOfAllDevices()))) return
    await dispatch(signOut())
    dispatch(hideAllModals())
    dispatch(clearBackupModalStack())
    await NavigationService.reset(SCREEN_SPLASH)
  }
