import {signOut, signOutOfAllDevices} from '~/auth/operations/account'
import {NavigationService} from '~/base/navigation'
import {SCREEN_SPLASH} from '~/base/screenIds'
import type {Operation} from '~/base/store'

/** What the store, the dialogs and the storage hold of the account goes with its tokens. Private chats stay for the next sign-in. */
export const signOutAndClearAll =
  (allDevices = false): Operation<Promise<void>> =>
  async dispatch => {
    if (allDevices && !(await dispatch(signOutOfAllDevices()))) return
    await dispatch(signOut())
    await NavigationService.reset(SCREEN_SPLASH)
  }
