/** Notifications of a page that must not show any itself. It answers no requests, so no release ever waits for it. */
/* eslint-env serviceworker */
self.addEventListener('install', () => self.skipWaiting())
self.addEventListener('notificationclick', event => {
  const {notification} = event
  notification.close()
  const lead = async () => {
    const [page] = await self.clients.matchAll({type: 'window', includeUncontrolled: true})
    if (!page) return self.clients.openWindow('..')
    page.postMessage(notification.data)
    await page.focus()
  }
  event.waitUntil(lead())
})
