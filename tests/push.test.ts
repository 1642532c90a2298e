/** Messages from the world's push service, in a browser that has allowed notifications. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {gameServers} from '../server/games/gameServer.ts'
import {tables} from '../server/core/gameModes.ts'
import {browser} from './browser.ts'
import {hideAndRecordNotifications, pushAndClick} from './notifications.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'
import {steer} from './steer.ts'

/**
 * Called once for the file, so the tests below share one world and its log of requests; counts are
 * therefore taken against a number noted earlier, never from zero.
 */
const {visit, world, address} = browser()
const PATIENT = {timeout: 20_000}
const steerWorld = (path: string, body: object) => steer(address(), `/world/${path}`, body)
/**
 * Entries read like `GET /core/privateChat`, so matching the end ignores the method, and a request
 * with a query after the path is not counted.
 */
const requestsTo = (path: string) => world.requests.filter(request => request.endsWith(path)).length

/**
 * Exists only inside the page, so only functions that are handed to `page` may use it.
 */
declare const notifications: Notification[]

async function enterWithPermission(page: Page) {
  // Granted before the player enters, so that the app already finds the permission when it starts.
  await page.context().grantPermissions(['notifications'])
  await enterAsReadyPlayer(page)
}

test('a message loads what it names, and is shown while the page is hidden', async () => {
  const page = await visit()
  await enterWithPermission(page)
  await expect.poll(() => world.requests.join(), PATIENT).toContain('GET /push/')
  await button(on(page, 'HOME'), 'Play').first().click()
  await on(page, 'PLAY').waitFor()
  await page.evaluate(hideAndRecordNotifications)

  const before = world.requests.length
  const notification = {title: 'Osk', body: 'Hello'}
  // None of these three may load or show anything: the data is null, a bare text or without an
  // action, and the title is a number. The pattern below includes `inventory` to catch a refresh
  // by the third.
  for (const data of [null, 'text', {refreshInventory: 1}]) await steerWorld('push', {data, notification: {title: 7}})
  // This message and the next carry the same notification, yet the list below must hold it just
  // once.
  await steerWorld('push', {data: {action: 'unheard-of'}, notification})
  await steerWorld('push', {data: {action: 'private-chat-message'}, notification})
  const newRequests = () => world.requests.slice(before).filter(request => /inventory|privateChat/.test(request))
  await expect.poll(newRequests, PATIENT).toEqual(['GET /core/privateChat'])
  await expect
    .poll(() => page.evaluate(() => notifications.map(({title, body}) => ({title, body}))))
    .toEqual([notification])

  // Over another screen, a daily reward's notification reloads the rewards.
  await steerWorld('push', {data: {action: 'daily-reward'}, notification})
  await page.waitForFunction(() => notifications.length === 2)
  // The wait has to begin before the click, or a quick request could pass unnoticed. It is awaited
  // only afterwards.
  const reloaded = page.waitForRequest(/dailyRewards/)
  await page.evaluate(() => notifications[1]!.dispatchEvent(new Event('click')))
  await reloaded
})

test('where pages may show no notifications, a worker does', async () => {
  const page = await visit()
  const listening = page.waitForRequest(/\/push\/.+after=/)
  await enterWithPermission(page)
  await listening
  await page.evaluate(() => {
    // An own property hides the getter of the document's prototype, so scripts read `hidden` while
    // the browser goes on showing the page.
    Object.defineProperty(document, 'visibilityState', {value: 'hidden'})
    const refusing = () => {
      throw new TypeError('Illegal constructor')
    }
    // The replacement must carry `permission` itself, since the real constructor's property goes
    // with it.
    Object.assign(window, {Notification: Object.assign(refusing, {permission: 'granted'})})
    const {prototype} = ServiceWorkerRegistration
    const show = prototype.showNotification
    // Patched on the prototype, so it holds for whichever registration shows the message. The flag
    // is set only after the real call has succeeded; if that fails, the wait below times out.
    prototype.showNotification = async function (...notification) {
      await show.apply(this, notification)
      Object.assign(window, {isShown: true})
    }
  })
  const data = {action: 'private-chat-message', friendId: 'resident-1'}
  await steerWorld('push', {data, notification: {title: 'Osk', body: 'Hello'}})
  // Chromium forgets a notification when it is asked for them while it shows it.
  await page.waitForFunction(() => 'isShown' in window)
  const shown = await page.evaluate(async () => {
    const [registration] = await navigator.serviceWorker.getRegistrations()
    return (await registration?.getNotifications())?.map(({title, data}) => ({title, data}))
  })
  expect(shown).toEqual([{title: 'Osk', data}])
  // As the worker does once the player has tapped it.
  await page.evaluate(tapped => {
    navigator.serviceWorker.dispatchEvent(new MessageEvent('message', {data: tapped}))
  }, data)
  await on(page, 'PRIVATE_CHAT').waitFor()
})

test('a click on a notification leads into the private chat, or into the lobby of an invitation', async () => {
  const page = await visit()
  const listening = page.waitForRequest(/\/push\/.+after=/)
  await enterWithPermission(page)
  await listening
  await page.evaluate(hideAndRecordNotifications)
  const open = (data: object, body: string) => pushAndClick(page, address(), data, body)
  const letter = (friendId: string) => ({action: 'private-chat-message', friendId})
  // A locator is looked up anew at each use, so this one stands for the field of whichever chat is
  // open.
  const field = on(page, 'PRIVATE_CHAT').getByRole('textbox')
  await open(letter('resident-1'), 'Hello')
  await field.fill('I was about to s')
  await open(letter('resident-2'), 'Are you there')
  await expect.poll(() => field.inputValue()).toBe('')
  await page.goBack()
  await expect.poll(() => field.inputValue()).toBe('I was about to s')
  const loaded = page.waitForRequest(/\/privateChat$/)
  // This chat is already open: the click must load its messages again, yet leave the unsent draft
  // alone.
  await open(letter('resident-1'), 'Hello again')
  await loaded
  expect(await field.inputValue()).toBe('I was about to s')
  // One step back reaches HOME, so the click on the open chat's notification must not have added
  // another entry to the history.
  await page.goBack()
  await on(page, 'HOME').waitFor()

  const [server] = gameServers(world)
  server.inviteToHostedGames('ready-player')
  const {gameId, gameMode, hostPlayerUsername} = tables(world).invitations.find(
    ({targetPlayerId}) => targetPlayerId === 'ready-player',
  )!
  const serverUrl = `${address()}/${server.name}`
  await open({action: 'friends-invited-to-game', gameId, gameMode, serverUrl}, 'Join me')
  await on(page, 'LOBBY').getByText(`Waiting for ${hostPlayerUsername}`).waitFor()
  server.close()
})

test('a token that keeps failing raises the warning, and Retry ends it once the service answers', async () => {
  // Far more failures than the test uses up, so the service fails until the plan is emptied below.
  await steerWorld('next', {path: '/push/tokens', status: 500, times: 100})
  const page = await visit()
  await enterWithPermission(page)
  const warning = page.getByTestId('MODAL_MESSAGING_TOKEN_ERROR')
  await warning.waitFor()
  const before = requestsTo('/push/tokens')
  await button(warning, 'Retry').click()
  // One Retry makes two failing requests before the warning is back: from 3, say, the count must
  // reach 5.
  await expect.poll(() => requestsTo('/push/tokens'), PATIENT).toBe(before + 2)
  await warning.waitFor()

  // Emptied in place, which drops the failures that are left, so the next Retry gets a real
  // answer.
  world.planned.length = 0
  const listening = page.waitForRequest(/\/push\/.+after=/)
  await button(warning, 'Retry').click()
  await listening
  // `count` does not wait, so the warning must be gone by the time the page starts listening.
  expect(await warning.count()).toBe(0)
})
