/** Scripts and pictures are fetched when they are first needed, and may be lost on the way, or late. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {browser, WIDE} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'

/**
 * Stops the app's scripts and pictures on their way to the browser, or holds them back, and checks
 * what the player sees meanwhile and after they arrive. A route has to be set before the page
 * first asks for a file, since one that has already loaded is not requested again.
 */
const {visit, forgive} = browser()

/** None of these files arrives until the returned function is called. */
async function lose(page: Page, files: RegExp) {
  await page.route(files, route => route.abort())
  return () => page.unroute(files)
}

test('a lost script is fetched again by whoever comes back', async () => {
  const page = await visit()
  const home = on(page, 'HOME')
  const recover = await lose(page, /\/(SideMedals|FriendsDrawer|InventoryScreen)-/)
  await enterAsReadyPlayer(page)
  await button(home, 'Inventory').click()
  await page.getByText('No road to the village').waitFor()
  // `count` does not wait, so it is asked only after the message about the lost screen has
  // appeared.
  expect(await home.getByText('Chests').count()).toBe(0)

  await recover()
  await page.goBack()
  await home.getByText('Chests').waitFor()
  await button(home, 'Inventory').click()
  await on(page, 'INVENTORY').waitFor()
  await page.goBack()
  await home.getByLabel('Friends').click()
  await page.getByText('Edda').first().waitFor()
  forgive()
})

test('in place of a late dialog there is a spinner, which can be closed', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  // Each intercepted request puts its own `resolve` here. The dialog is closed and opened again
  // before `arrive` is called, so it must be read then and not earlier.
  let arrive = () => {}
  await page.route(/\/AppLanguageModal-/, async route => {
    await new Promise<void>(resolve => (arrive = resolve))
    await route.continue()
  })
  const open = async () => {
    await button(on(page, 'SETTINGS'), /^Language/).click()
    await page.getByRole('dialog', {name: 'Loading'}).waitFor()
  }
  await page.getByLabel('Settings').first().click()
  await open()
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({state: 'detached'})
  await open()
  arrive()
  await page.getByTestId('MODAL_APP_LANGUAGE').getByText('Deutsch', {exact: true}).waitFor()
  // The spinner has made way for the real dialog, and the attempt that was closed has not added
  // another.
  expect(await page.getByRole('dialog').count()).toBe(1)
})

test('lost pictures leave no broken frames, and come by themselves', async () => {
  const page = await visit()
  const recover = await lose(page, /\/pictures\//)
  await enterAsReadyPlayer(page)
  const logo = on(page, 'HOME').locator('img[src*=logo]')
  const look = () =>
    logo.evaluate((image: HTMLImageElement) => [image.complete && image.naturalWidth > 0, image.style.clipPath])
  // An inset of 50% from every side leaves nothing of the picture to see, and so hides the
  // browser's sign for a broken one.
  await expect.poll(look).toEqual([false, 'inset(50%)'])
  await recover()
  // Nothing is reloaded or clicked after the recovery: the page has to ask again by itself, and
  // gets 20 seconds for it.
  await expect.poll(look, {timeout: 20_000}).toEqual([true, ''])
})
