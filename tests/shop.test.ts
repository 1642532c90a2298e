/** From the shop's window to the inventory, in a real page. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {DAY} from '~/base/durations'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {gemShopSale, startOffer} from '../server/core/offers.ts'
import {browser} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'

const {visit, world, address} = browser()

test('the shop fetches what is in sight; an outfit is bought, unpacked, and gone from the shop after a reload', async () => {
  // The record is kept at hand, so that the check after the purchase can read what was added to
  // it.
  const owned = Object.assign(belongings(world, READY_PLAYER.id), {gemCount: 500})
  const [outfit] = startOffer(world, {type: 'AVATAR_ITEMS_SET', index: 2}).itemSets!
  const page = await visit()
  const fetched: string[] = []
  page.on('request', request => fetched.push(request.url()))
  await enterAsReadyPlayer(page)
  await button(page, 'Shop').click()
  const card = button(on(page, 'SHOP'), new RegExp(outfit!.name!))
  await card.click()
  await button(page.getByTestId('MODAL_AVATAR_ITEMS_SET_OFFER'), '100 gems').click()
  // This shows that the list records pictures at all; without it, the empty result on the next
  // line would prove little.
  expect(fetched.filter(url => url.includes(`/promos/${outfit!.imageName}`))).not.toEqual([])
  expect(fetched.filter(url => /wishlist_promotion|merch_shop|\/emojis\/previews\//.test(url))).toEqual([])

  await button(page, 'Open the chest').click()
  await page.getByText('See them in your inventory').waitFor()
  expect(owned.avatarItemIds).toEqual(expect.arrayContaining([...outfit!.avatarItemIds]))

  await page.reload()
  // The outfit's 100 gems taken from 500 leave 400, and the reloaded page has to learn that from
  // the world.
  await button(on(page, 'HOME'), /^400 gems/).waitFor()
  await button(page, 'Shop').click()
  await on(page, 'SHOP').getByRole('heading', {name: 'For a short time'}).waitFor()
  expect(await card.count()).toBe(0)
}, 120_000)

/** Up to the checkout for 100 gems, which the shop sells for money. */
async function openCheckout(page: Page) {
  await button(on(page, 'HOME'), / gems$/).click()
  // The wait starts before the click, or a popup that opens quickly could be missed.
  const opening = page.waitForEvent('popup')
  await button(on(page, 'SHOP'), /^100 gems.*€/).click()
  const checkout = await opening
  await button(checkout, /^Pretend to pay/).waitFor()
  return checkout
}
const pay = (checkout: Page) => button(checkout, /^Pretend to pay/).click()
/**
 * The `^` matters: without it, waiting for 0 gems would also be satisfied by 100 gems.
 */
const gems = (page: Page, count: number) => button(on(page, 'HOME'), new RegExp(`^${count} gems`)).waitFor()

test('what is paid for arrives although the page was loaded again, closed, or could store nothing', async () => {
  const owned = Object.assign(belongings(world, READY_PLAYER.id), {gemCount: 0})
  // Moves the world's clock on by whole days until no gem sale runs, because the amounts below are
  // counted without one.
  while (gemShopSale(world)) world.clockShift += DAY
  const page = await visit()
  await enterAsReadyPlayer(page)

  const first = await openCheckout(page)
  await page.reload()
  // Nothing is paid yet. The payment that follows is made in a checkout which the page opened
  // before it was loaded again.
  await gems(page, 0)
  await pay(first)
  await first.waitForEvent('close')
  // Back from the other window.
  await page.evaluate(() => ['blur', 'focus'].forEach(type => dispatchEvent(new Event(type))))
  await gems(page, 100)

  const second = await openCheckout(page)
  await page.close()
  await pay(second)
  // The page that opened the checkout is gone. A new one in the same browser context shares its
  // storage, and so can take over the purchase.
  const next = await second.context().newPage()
  await next.goto(address())
  await gems(next, 200)

  // The device is full, and the first delivery fails.
  await next.evaluate(() => {
    // Each `put` into IndexedDB fails from here on, until the reload brings back the browser's own
    // method.
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('No room', 'QuotaExceededError')
    }
  })
  // Playwright dismisses a browser dialog when nobody listens for it, and with a listener the page
  // stands still until the dialog is answered.
  next.on('dialog', notice => void notice.accept())
  // Only one request is refused, so a later one can still raise the balance from 200 to 300.
  world.planned.push({path: '/core/storePurchases', status: 500, times: 1})
  await pay(await openCheckout(next))
  await next.getByText('Your receipt is kept on this device').waitFor()
  await next.reload()
  await gems(next, 300)
  // Three payments of 100 are in the world's record too, none of them lost or counted twice.
  expect(owned.gemCount).toBe(300)
}, 120_000)

test('a price opens its checkout in place of one that is open elsewhere, and each delivers what was paid for', async () => {
  Object.assign(belongings(world, READY_PLAYER.id), {gemCount: 0})
  while (gemShopSale(world)) world.clockShift += DAY
  const page = await visit()
  await enterAsReadyPlayer(page)
  const checkout = await openCheckout(page)
  // The checkout that is already open has to change to the new price. Starting from 0, a balance
  // of exactly 550 shows that the 100 gems first chosen were not delivered.
  await button(on(page, 'SHOP'), /^550 gems.*€/).click()
  await checkout.getByText('550 gems').waitFor()
  await pay(checkout)
  await button(page, 'Back').click()
  await gems(page, 550)
}, 120_000)
