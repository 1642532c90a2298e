/** Connects the app to push messages, and in a browser follows the permission for them. */
import {succeeds} from '~/base/answers'
import {AsyncStorageHelper} from '~/base/storage'
import type {Dispatch, Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import {
  KEY_NOTIFICATION_PROMPT,
  ownLevel,
  setNotificationsInitialized,
  setRequestNotificationPermission,
} from '~/core/state/ownPlayer'
import {MESSAGING_TOKEN_WARNING} from '~/core/storage'
import {questionAsked} from '~/dashboard/state'
import {claimEasterEgg} from '~/inventory/operations/inventory'
import {unlockedEasterEggNotification} from '~/inventory/state/inventory'
import {MODAL_MESSAGING_TOKEN_ERROR} from '~/notifications/dialogIds'
import {cancelAllNotifications, cancelPlayReminders} from '~/notifications/operations/local'
import {dispatchMessage, dispatchNotificationOpened} from '~/notifications/operations/messages'
import {isWeb, PlatformUtils} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'
import type {Stop} from '~/platform/services'

const MIN_LEVEL_TO_ASK = 4
const {pushMessaging, localNotifications} = PlatformServices

const isSupported = () => !isWeb() || pushMessaging.isSupported()
const isTokenWarningDue = async () => (await AsyncStorageHelper.getItem(MESSAGING_TOKEN_WARNING)) === 'false'

/** `isNew` when the server can't have the device's token yet. */
const followBrowserPermission =
  (isNew = false): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const permission = await pushMessaging.hasPermission()
    if (permission === 'notDetermined') dispatch(setRequestNotificationPermission(true))
    if (permission !== 'authorized') return
    if (!unlockedEasterEggNotification(getState())) await dispatch(claimEasterEgg('notification'))
    // Loading the player is what sends the token. A failure that passes bothers nobody.
    await dispatch(getAndSetPlayer(isNew))
    if (await isTokenWarningDue()) {
      await AsyncStorageHelper.removeItem(MESSAGING_TOKEN_WARNING)
      await dispatch(getAndSetPlayer(true))
    }
    if ((await isTokenWarningDue()) && !PlatformUtils.isSteam())
      dispatch(questionAsked({question: {id: 'messaging-token', modalId: MODAL_MESSAGING_TOKEN_ERROR}}))
  }

let subscriptions: readonly Stop[] = []
/** `init` runs several times, and each message must be handled once. */
function subscribe(dispatch: Dispatch) {
  for (const stop of subscriptions) stop()
  subscriptions = [
    pushMessaging.onMessage(message => void dispatch(dispatchMessage(message, true))),
    pushMessaging.onNotificationOpened(({data}) => {
      dispatch(cancelAllNotifications())
      void dispatch(dispatchNotificationOpened(data))
    }),
    localNotifications.onPressed(({data}) => void dispatch(dispatchNotificationOpened(data))),
  ]
}

/** After a failure the flag stays unset, so home runs it again. */
export const init =
  (isJustAllowed = false): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      if (!isSupported()) return
      const mayAsk = KEY_NOTIFICATION_PROMPT(getState()) || Number(ownLevel(getState())) >= MIN_LEVEL_TO_ASK
      if (isWeb() && mayAsk) await dispatch(followBrowserPermission(isJustAllowed))
      dispatch(setNotificationsInitialized())
      subscribe(dispatch)
      if (isWeb()) return
      dispatch(cancelAllNotifications())
      await dispatch(cancelPlayReminders())
    })

/** Browsers show their question only in answer to a tap. */
export const requestNotificationPermissionWeb = (): Operation<Promise<void>> => async dispatch => {
  await succeeds(() => pushMessaging.requestPermission())
  // While the flag is set, the answer is followed for players of every level.
  await dispatch(init(true))
  dispatch(setRequestNotificationPermission(false))
}

/** Asks for the device's token again, and warns again when that has failed. */
export const retryToken = (): Operation<Promise<unknown>> => async dispatch => {
  await AsyncStorageHelper.removeItem(MESSAGING_TOKEN_WARNING)
  await succeeds(() => dispatch(followBrowserPermission(true)))
}

export const dismissTokenWarning = () => AsyncStorageHelper.setItem(MESSAGING_TOKEN_WARNING, 'true')
