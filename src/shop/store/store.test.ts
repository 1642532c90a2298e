/*
 * Runs purchases for money from the tap to the gems, with the app's real operations against a test
 * server and a fake platform store. Each test sets what the store's checkout and receipt lookup
 * answer, or makes requests fail, then compares the balance with the one before. The main rule
 * under test is that what is paid for arrives exactly once, whether the purchase itself, a
 * repeated press or a later loadStoreProducts delivers it. Several tests depend on the order of
 * steps, since a new answer replaces the one before it.
 */
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {DAY} from '~/base/durations'
import {KEY_ALERT} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGems} from '~/inventory/state/inventory'
import {answer, called} from '~/platform/fake/current'
import {storeApi} from '~/shop/store/api'
import {buyStoreProduct, loadStoreProducts} from '~/shop/store/operations'
import {gemShopSale} from '../../../server/core/offers.ts'
import {issueReceipt} from '../../../server/core/store.ts'
import {createStore, visitHub, type Hub} from '../../../tests/visitHub'

const productId = 'gems_01'
let hub: Hub
let gemsBefore: number
beforeEach(async () => {
  // The clock of the server's world moves on by whole days until no sale runs; only then does a
  // pack hold the 100 gems that the tests count on.
  hub = await visitHub()
  // During a sale the packs hold more.
  while (gemShopSale(hub.world)) hub.world.clockShift += DAY
  gemsBefore = hub.read(ownedGems)
})
/**
 * Counts from the start of the test, so a second delivery within the same test reads 200 and not
 * 100.
 */
const gained = () => hub.read(ownedGems) - gemsBefore
const buy = () => hub.dispatch(buyStoreProduct(productId))

test('a cancelled purchase is no error; a receipt delivers once', async () => {
  // With no answer set, neither the checkout nor the lookup gives a receipt. The purchase ends as
  // false before any request is made.
  expect([await buy(), hub.read(KEY_ALERT), hub.paths()]).toEqual([false, undefined, []])

  const receipt = issueReceipt(hub.world, productId)
  answer('store.buy', receipt)
  expect([await buy(), gained()]).toEqual([true, 100])
  // The repeated receipt is answered with the unchanged balance, while the same receipt for
  // another product is refused.
  expect((await storeApi.redeemReceipt({productId, receipt})).gemCount).toBe(gemsBefore + 100)
  await expect(storeApi.redeemReceipt({productId: 'gems_06', receipt})).rejects.toMatchObject({code: 400})
})

test('a checkout that is still open somewhere stops no other, and each order is delivered once', async () => {
  const paid = (orderId: string) => issueReceipt(hub.world, productId, orderId)
  let closeWindow!: () => void
  // This window stays open until closeWindow is called, and then answers without a receipt.
  answer('store.buy', () => new Promise<void>(resolve => (closeWindow = resolve)))
  const first = buy()
  // The first purchase has already called the store, as nothing is awaited before that, so this
  // answer reaches only the second. The second gets an order id of its own because the first is
  // still at checkout.
  answer('store.buy', (_: string, orderId: string) => paid(orderId))
  expect([await buy(), gained()]).toEqual([true, 100])

  answer('store.getReceipt', paid)
  // Both orders would now get a receipt. The open one is skipped because its own purchase delivers
  // it, and the other was removed from the stored orders on delivery.
  await hub.dispatch(loadStoreProducts())
  expect(gained()).toBe(100)
  closeWindow()
  // Once the window closes without a receipt, the purchase looks it up by order id and delivers
  // the second 100.
  expect([await first, gained()]).toEqual([true, 200])
})

test('what has arrived counts as delivered, though no answer to its receipt has', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const receipt = issueReceipt(hub.world, productId)
  answer('store.buy', receipt)
  const ask = fetch
  const isBack = Date.now() + 10_000
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const response = await ask(url, init)
    // The request has reached the server before this throws, so the gems are there and only the
    // answer is lost. Loading the inventory still works, which lets the risen balance prove the
    // delivery.
    if (String(url).endsWith('/storePurchases') && Date.now() < isBack) throw new TypeError('Failed to fetch')
    return response
  })
  const isBought = buy()
  // The fake clock has to be moved while the purchase is pending, or the waits between its
  // attempts would never end.
  await vi.advanceTimersByTimeAsync(150_000)
  expect([await isBought, gained(), hub.read(KEY_ALERT)]).toEqual([true, 100, undefined])
})

test('on a lost line the player reads that it comes later, and pressing the price until then pays for nothing more', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  answer('store.buy', issueReceipt(hub.world, productId))
  const onDelivered = vi.fn()
  const isBack = Date.now() + 40_000
  const ask = fetch
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    // Here nothing reaches the server for the first 40 seconds, unlike in the test before.
    if (Date.now() < isBack) throw new TypeError('Failed to fetch')
    return ask(url, init)
  })
  const first = hub.dispatch(buyStoreProduct(productId, {}, onDelivered))
  await vi.advanceTimersByTimeAsync(5000)
  // Empty details and none give the same goods, 'gems_01,,', so this press joins the paid order
  // and shares the delivery in flight instead of opening a checkout.
  const presses = Promise.all([first, buy()])
  await vi.advanceTimersByTimeAsync(15_000)
  expect([await presses, hub.read(KEY_ALERT)?.msg]).toEqual([[false, false], strings.purchase_not_delivered])
  expect(called('store.buy')).toHaveLength(1)

  // Not awaited, since it can only finish as the clock moves. It starts at 20 seconds and the line
  // is back at 40, within the 30 seconds that follow.
  void hub.dispatch(loadStoreProducts())
  await vi.advanceTimersByTimeAsync(30_000)
  // The callback gets false because no checkout of this order is open any more when the goods
  // come.
  expect([gained(), onDelivered.mock.calls]).toEqual([100, [[false]]])
})

test('what is paid for and has not come is asked for by pressing its price again, and only then sold anew', async () => {
  const onDelivered = vi.fn()
  const press = () => hub.dispatch(buyStoreProduct(productId, {offerId: 'once'}, onDelivered))
  answer('store.buy', issueReceipt(hub.world, productId))
  hub.next('/storePurchases', {status: 500})
  // The presses run one after the other, as each is awaited in turn. The first meets the 500; the
  // second sends the kept receipt again and delivers while it is awaited, hence true for the
  // callback.
  expect([await press(), await press(), gained()]).toEqual([false, true, 100])
  expect([called('store.buy').length, onDelivered.mock.calls]).toEqual([1, [[true]]])

  answer('store.buy', issueReceipt(hub.world, productId))
  // Delivery has dropped the earlier purchase, so this press makes a new order and pays again.
  expect([await press(), gained()]).toEqual([true, 200])
})

test('an order is paid once, though the news of its payment is lost', async () => {
  const paid = (_: string, orderId: string) => issueReceipt(hub.world, productId, orderId)
  // The receipt is issued on the server, but void makes the checkout answer nothing, as if the
  // news of the payment were lost.
  answer('store.buy', (...order: [string, string]) => void paid(...order))
  expect(await buy()).toBe(false)
  answer('store.buy', paid)
  answer('store.getReceipt', (orderId: string) => paid('', orderId))
  // The second press takes up the same order id, as that order is no longer at checkout. Being
  // paid under one id, it brings 100 and not 200.
  expect([await buy(), gained()]).toEqual([true, 100])
  await hub.dispatch(loadStoreProducts())
  expect(gained()).toBe(100)
})

test.each([
  ['was away', 500],
  ['refused its receipt by mistake', 400],
])('what was paid for while the server %s is delivered later', async (_, status) => {
  answer('store.buy', issueReceipt(hub.world, productId))
  hub.next('/storePurchases', {status})
  expect([await buy(), gained()]).toEqual([false, 0])
  expect(hub.read(KEY_ALERT)?.msg).toBe(strings.purchase_not_delivered)

  await hub.dispatch(loadStoreProducts())
  await hub.dispatch(loadStoreProducts())
  // Two posts in all: the failed one and the one that delivers. The second load finds no order
  // left. A 400 alone does not drop an order that is younger than three days.
  expect([gained(), hub.paths().filter(path => path.startsWith('POST')).length]).toEqual([100, 2])
})

/** The app's page is loaded again: only the device and the servers remember. */
async function reload() {
  const {dispatch, getState} = createStore()
  // The player comes first, because stored orders of anyone but the current player are passed
  // over. The new store has no order at checkout, so one left open before is now asked for.
  await dispatch(getAndSetPlayer())
  await dispatch(loadInventory())
  await dispatch(loadStoreProducts())
  return ownedGems(getState()) - gemsBefore
}

test('what is paid for while the page is loaded again arrives once, also if the player first looks at home', async () => {
  answer('store.buy', () => new Promise(() => {}))
  void buy()
  // The order id is made inside the purchase, so it is read from the second argument of the call
  // to the store.
  const orderId = await vi.waitFor(() => called('store.buy')[0]![1] as string)
  // No receipt exists yet, and the order is too young to be given up, so it stays stored.
  expect(await reload()).toBe(0)
  answer('store.getReceipt', (id: string) => (id === orderId ? issueReceipt(hub.world, productId, id) : undefined))
  expect([await reload(), await reload()]).toEqual([100, 100])
})

test('a window that is closed during or right after the payment loses nothing; an order that stays unpaid is forgotten', async () => {
  const paid = (id: string) => issueReceipt(hub.world, productId, id)
  answer('store.getReceipt', paid)
  // The checkout itself answers nothing here; the receipt comes from the lookup that follows it.
  expect([await buy(), gained()]).toEqual([true, 100])

  answer('store.getReceipt', undefined)
  expect(await buy()).toBe(false)
  answer('store.getReceipt', paid)
  await hub.dispatch(loadStoreProducts())
  expect(gained()).toBe(200)

  answer('store.getReceipt', undefined)
  expect(await buy()).toBe(false)
  // Four days exceed the three for which an unpaid order is kept. The next load asks for its
  // receipt a last time and removes it, so the one after that asks for none.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 4 * DAY)
  await hub.dispatch(loadStoreProducts())
  const receiptsRead = called('store.getReceipt').length
  await hub.dispatch(loadStoreProducts())
  expect(called('store.getReceipt').length).toBe(receiptsRead)
})

test('a receipt that the server goes on refusing is forgotten like an unpaid order', async () => {
  // Any text counts as a receipt in the app, so this one is stored and sent, and only the server
  // turns it down.
  answer('store.buy', 'no receipt')
  expect([await buy(), hub.read(KEY_ALERT)?.msg]).toEqual([false, strings.purchase_not_delivered])
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 4 * DAY)
  await hub.dispatch(loadStoreProducts())
  // The load before has sent the receipt once more and dropped the order on its 400. The record of
  // requests is emptied so that only the last load counts.
  hub.asked.length = 0
  await hub.dispatch(loadStoreProducts())
  expect(hub.paths()).toEqual([])
})

test('on a full device the order lasts as long as the visit, and the player is told so', async () => {
  answer('device.storage.setItem', () => {
    throw new Error('QuotaExceededError')
  })
  answer('store.buy', issueReceipt(hub.world, productId))
  hub.next('/storePurchases', {status: 500})
  expect([await buy(), hub.read(KEY_ALERT)?.msg]).toEqual([false, strings.purchase_not_delivered_or_stored])
  // The order was kept in memory when storing it failed, and this load delivers it from there.
  await hub.dispatch(loadStoreProducts())
  expect(gained()).toBe(100)
})
