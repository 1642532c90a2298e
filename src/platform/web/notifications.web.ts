/** A page receives messages while it is open. It has no topics, and cannot schedule a notification. */
import {createPushRelay} from '~/platform/pushRelay'
import type {PlatformServices, PushMessage} from '~/platform/services'

const nothing = async () => undefined
const hasNotifications = typeof Notification !== 'undefined'
const PERMISSIONS = {granted: 'authorized', denied: 'denied', default: 'notDetermined'} as const

export const pushMessaging: PlatformServices['pushMessaging'] = {
  ...createPushRelay(() => document.visibilityState === 'hidden'),
  isSupported: () => hasNotifications && 'serviceWorker' in navigator && 'PushManager' in window,
  hasPermission: async () => PERMISSIONS[hasNotifications ? Notification.permission : 'default'],
  requestPermission: async () => hasNotifications && (await Notification.requestPermission()) === 'granted',
  onNotificationOpened: () => () => {},
  getInitialNotification: nothing,
  subscribeToTopic: nothing,
  unsubscribeFromTopic: nothing,
}

const shown = new Map<string, Notification>()
const pressHandlers = new Set<(message: PushMessage) => void>()

function close(id: string) {
  shown.get(id)?.close()
  shown.delete(id)
}

export const localNotifications: PlatformServices['localNotifications'] = {
  createChannel: nothing,
  schedule: nothing,
  async show({id, title, body, data = {}}) {
    const notification = new Notification(title, {body, data, tag: id})
    notification.addEventListener('click', () => {
      window.focus()
      close(id)
      for (const handler of pressHandlers) handler({data})
    })
    shown.set(id, notification)
  },
  cancel: async id => close(id),
  clearShown: async () => shown.forEach((_, id) => close(id)),
  onPressed(handler) {
    pressHandlers.add(handler)
    return () => pressHandlers.delete(handler)
  },
}
