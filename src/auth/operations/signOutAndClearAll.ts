import {signOut, signOutOfAllDevices} from '~/auth/operations/account'
import {playerHub} from '~/auth/operations/playerHub'
import {succeeds} from '~/base/answers'
import {timeout} from '~/base/loads'
import {behindSpinner} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_SPLASH} from '~/base/screenIds'
import type {Operation} from '~/base/store'

/** Neither a dead line nor a failure may keep anybody signed in. */
const LONGEST_SAVE_MS = 3000

/** What the store, the dialogs and the storage hold of the account goes with its tokens. Private chats stay for the next sign-in. */
export const signOutAndClearAll = (allDevices = false): Operation<Promise<void>> =>
  behindSpinner(async dispatch => {
    const saved = succeeds(() => dispatch(playerHub().saveChanges()))
    await Promise.race([saved, timeout(LONGEST_SAVE_MS)])
    if (allDevices && !(await dispatch(signOutOfAllDevices()))) return
    await dispatch(signOut())
    await NavigationService.reset(SCREEN_SPLASH)
  })
