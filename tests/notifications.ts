/** Notifications of a page that is tested. */
import type {Page} from 'playwright-core'
import {steer} from './steer.ts'

declare const notifications: Notification[]
/** A browser without a screen is never hidden, and has nobody to click a notification. */
export function hideAndRecordNotifications() {
  const shown: Notification[] = []
  Object.defineProperty(document, 'visibilityState', {value: 'hidden'})
  const recording = new Proxy(Notification, {
    construct(Native, args: [string, NotificationOptions]) {
      shown.push(new Native(...args))
      return shown.at(-1)!
    },
  })
  Object.assign(window, {notifications: shown, Notification: recording})
}

/** A message from the world whose notification the player clicks. The page must record them. */
export async function pushAndClick(page: Page, address: string, data: object, body: string) {
  await steer(address, '/world/push', {data, notification: {title: 'A friend', body}})
  const shown = await page.waitForFunction(text => notifications.find(each => each.body === text), body)
  await shown.evaluate(notification => notification!.dispatchEvent(new Event('click')))
}
