/** What the start-up needs of notifications. The rest is loaded only when there is a message. */
import {Logger} from '~/base/logger'
import type {Operation} from '~/base/store'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

const loadMessages = () => import('~/notifications/operations/messages')

export function registerBackgroundMessageHandler() {
  PlatformServices.pushMessaging.setBackgroundMessageHandler(message =>
    loadMessages().then(({backgroundMessageHandler}) => backgroundMessageHandler(message), Logger.logError),
  )
}

/** True when a notification has launched the app and its screen is already in front. */
export const checkInitialNotification = (): Operation<Promise<boolean>> => async dispatch => {
  if (isWeb()) return false
  const message = await PlatformServices.pushMessaging.getInitialNotification()
  if (!message) return false
  const {dispatchNotificationOpened} = await loadMessages()
  return dispatch(dispatchNotificationOpened(message.data))
}
