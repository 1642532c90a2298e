/** A page receives messages while it is open. It has no topics, and cannot schedule a notification. */
import {createPushRelay} from '~/platform/pushRelay'
import type {PlatformServices, PushMessage} from '~/platform/services'
import workerUrl from '~/platform/web/notificationWorker.js?url&no-inline'

const nothing = async () => undefined
/**
 * Reading an undeclared global would throw, while typeof does not.
 */
const hasNotifications = typeof Notification !== 'undefined'
const PERMISSIONS = {granted: 'authorized', denied: 'denied', default: 'notDetermined'} as const

export const pushMessaging: PlatformServices['pushMessaging'] = {
  ...createPushRelay(() => document.visibilityState === 'hidden'),
  isSupported: () => hasNotifications && 'serviceWorker' in navigator && 'PushManager' in window,
  // Without notifications the answer is notDetermined, the same as for a player who was not asked
  // yet.
  hasPermission: async () => PERMISSIONS[hasNotifications ? Notification.permission : 'default'],
  requestPermission: async () => hasNotifications && (await Notification.requestPermission()) === 'granted',
  onNotificationOpened: () => () => {},
  getInitialNotification: nothing,
  subscribeToTopic: nothing,
  unsubscribeFromTopic: nothing,
}

/**
 * Notifications made by the page itself, by id. Those shown by the worker are not in here and are
 * looked up by their tag instead.
 */
const shown = new Map<string, Notification>()
const pressHandlers = new Set<(message: PushMessage) => void>()
const tell = (data: PushMessage['data']) => {
  for (const handler of pressHandlers) handler({data})
}

/** Browsers on Android show what a worker asks them to, and nothing that a page does. */
let worker: Promise<ServiceWorkerRegistration> | undefined
async function startWorker() {
  // Set before the registration, so that a press on a worker's notification reaches the same
  // handlers as a press on the page's own.
  navigator.serviceWorker.onmessage = ({data}) => tell(data)
  const registration = await navigator.serviceWorker.register(workerUrl)
  // showNotification rejects while the registration has no active worker, so a first start waits
  // until the new one is activated. With an active worker there is nothing to wait for.
  const starting = registration.active ? undefined : (registration.installing ?? registration.waiting)
  if (starting)
    await new Promise<void>(resolve => {
      starting.onstatechange = () => starting.state === 'activated' && resolve()
    })
  return registration
}
async function showByWorker(title: string, options: NotificationOptions) {
  // The promise is kept, so calls that come close together share one registration.
  worker ??= startWorker()
  await (await worker).showNotification(title, options)
}
const closeByWorker = async (id?: string) => {
  // If no worker was started, open is undefined and nothing is closed; closing does not start one.
  // Without an id the empty filter matches all of the registration's notifications.
  const open = await (await worker)?.getNotifications(id === undefined ? {} : {tag: id})
  for (const notification of open ?? []) notification.close()
}

async function close(id: string) {
  shown.get(id)?.close()
  shown.delete(id)
  await closeByWorker(id)
}

export const localNotifications: PlatformServices['localNotifications'] = {
  createChannel: nothing,
  schedule: nothing,
  async show({id, title, body, data = {}}) {
    // The id serves as tag, so a second notification with the same id replaces the first, and
    // closeByWorker can find it.
    const options = {body, data, tag: id}
    let notification
    try {
      // Where a page may not create notifications, the constructor throws, and the worker is asked
      // instead.
      notification = new Notification(title, options)
    } catch {
      return showByWorker(title, options)
    }
    notification.addEventListener('click', () => {
      window.focus()
      void close(id)
      tell(data)
    })
    shown.set(id, notification)
  },
  cancel: close,
  async clearShown() {
    // Both kinds have to be cleared: the page's own through the map, then the worker's through its
    // registration.
    for (const notification of shown.values()) notification.close()
    shown.clear()
    await closeByWorker()
  },
  onPressed(handler) {
    pressHandlers.add(handler)
    return () => pressHandlers.delete(handler)
  },
}
