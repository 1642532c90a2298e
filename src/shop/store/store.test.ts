import {beforeEach, expect, test} from 'vitest'
import {DAY} from '~/base/durations'
import {KEY_ALERT} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {ownedGems} from '~/inventory/state/inventory'
import {answer, called} from '~/platform/fake/current'
import {storeApi} from '~/shop/store/api'
import {buyStoreProduct, loadStoreProducts} from '~/shop/store/operations'
import {gemShopSale} from '../../../server/core/offers.ts'
import {issueReceipt} from '../../../server/core/store.ts'
import {visitHub, type Hub} from '../../../tests/visitHub'

const productId = 'gems_01'
let hub: Hub
let gemsBefore: number
beforeEach(async () => {
  hub = await visitHub()
  // During a sale the packs hold more.
  while (gemShopSale(hub.world)) hub.world.clockShift += DAY
  gemsBefore = hub.read(ownedGems)
})
const gained = () => hub.read(ownedGems) - gemsBefore
const buy = () => hub.dispatch(buyStoreProduct(productId))

test('a cancelled purchase is no error; a second tap opens no second checkout; a receipt delivers once', async () => {
  expect([await buy(), hub.read(KEY_ALERT), hub.paths()]).toEqual([false, undefined, []])

  const receipt = issueReceipt(hub.world, productId)
  answer('store.buy', receipt)
  expect(await Promise.all([buy(), buy()])).toEqual([true, false])
  expect([gained(), called('store.buy').length]).toEqual([100, 2])
  expect((await storeApi.redeemReceipt({productId, receipt})).gemCount).toBe(gemsBefore + 100)
  await expect(storeApi.redeemReceipt({productId: 'gems_06', receipt})).rejects.toMatchObject({code: 400})
})

test('what was paid for while the server was away is delivered later', async () => {
  answer('store.buy', issueReceipt(hub.world, productId))
  hub.next('/storePurchases', {status: 500})
  expect([await buy(), gained()]).toEqual([false, 0])
  expect(hub.read(KEY_ALERT)?.title).toBe(strings.purchase_not_delivered_title)

  await hub.dispatch(loadStoreProducts())
  await hub.dispatch(loadStoreProducts())
  expect([gained(), hub.paths().length]).toEqual([100, 2])
})
