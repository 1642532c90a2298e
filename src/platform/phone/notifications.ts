/** Messages come from the relay while the app runs. Waking a closed app, and topics, need a vendor's push service. */
import * as Notifications from 'expo-notifications'
import {AppState} from 'react-native'
import {createPushRelay, textFields} from '~/platform/pushRelay'
import type {LocalNotification, PlatformServices, PushMessage} from '~/platform/services'

const nothing = async () => undefined
const messageOf = ({notification}: Notifications.NotificationResponse): PushMessage => ({
  data: textFields(notification.request.content.data),
})

/**
 * The relay supplies `getToken`, `onMessage` and `setBackgroundMessageHandler`; the rest is added
 * here. Its background test is true for 'background' alone, so an 'inactive' app does not call the
 * background handler.
 */
export const pushMessaging: PlatformServices['pushMessaging'] = {
  ...createPushRelay(() => AppState.currentState === 'background'),
  isSupported: () => true,
  async hasPermission() {
    const {granted, canAskAgain, ios} = await Notifications.getPermissionsAsync()
    // Tested before `granted`, so that a provisional permission is reported as such whatever
    // `granted` says.
    if (ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL) return 'provisional'
    if (granted) return 'authorized'
    // Depends only on whether the system would ask again: a refusal that still allows another
    // request also reads as 'notDetermined'.
    return canAskAgain ? 'notDetermined' : 'denied'
  },
  requestPermission: async () => (await Notifications.requestPermissionsAsync()).granted,
  // Every notification is a local one here, so taps arrive through `localNotifications.onPressed`.
  onNotificationOpened: () => () => {},
  async getInitialNotification() {
    const response = Notifications.getLastNotificationResponse()
    if (!response) return undefined
    // The start-up runs again after each sign-in, and must not open the same screen again.
    Notifications.clearLastNotificationResponse()
    return messageOf(response)
  },
  subscribeToTopic: nothing,
  unsubscribeFromTopic: nothing,
}

/**
 * The caller's id becomes the system's identifier, by which `cancel` finds the notification later.
 */
async function post({id, title, body, data}: LocalNotification, trigger: Notifications.NotificationTriggerInput) {
  await Notifications.scheduleNotificationAsync({identifier: id, content: {title, body, data}, trigger})
}

export const localNotifications: PlatformServices['localNotifications'] = {
  async createChannel({id, name}) {
    await Notifications.setNotificationChannelAsync(id, {name, importance: Notifications.AndroidImportance.DEFAULT})
  },
  // A trigger with nothing but a channel has no time in it, so the notification appears at once.
  show: notification => post(notification, {channelId: notification.channelId}),
  schedule: notification =>
    post(notification, {
      type: Notifications.SchedulableTriggerInputTypes.DATE,
      date: notification.at,
      channelId: notification.channelId,
    }),
  // The id may belong to a notification that is still waiting or to one already shown. Both are
  // tried, so the caller need not know which.
  async cancel(id) {
    await Promise.all([Notifications.cancelScheduledNotificationAsync(id), Notifications.dismissNotificationAsync(id)])
  },
  clearShown: () => Notifications.dismissAllNotificationsAsync(),
  onPressed(handler) {
    const subscription = Notifications.addNotificationResponseReceivedListener(response => {
      // Without this, `getInitialNotification` would hand out the same tap again at the next run
      // of the start-up.
      Notifications.clearLastNotificationResponse()
      handler(messageOf(response))
    })
    return () => subscription.remove()
  },
}
