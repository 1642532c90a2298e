/*
 * Declares the requests for opening boxes and redeeming codes, each with its parameters and the
 * reader for its answer.
 */
import {core} from '~/base/http/requests'
import {isPlain, list, one, text, type Field} from '~/base/record'
import {LootBoxOpenedItem, RedeemedVoucher} from '~/shop/lootBoxes/records'

const openedItems: Field<readonly LootBoxOpenedItem[]> = {
  // The list sits under `items`; a body that is no plain object reads as undefined.
  read: body => (isPlain(body) ? list(one(LootBoxOpenedItem)).read(body.items) : undefined),
}

export const lootBoxApi = {
  openLootBox: core.post('/inventory/lootBoxes/{lootBoxId}', {lootBoxId: text}, openedItems),
  openAll: core.get('/inventory/lootBoxes/openAll', {}, openedItems),
  sendRedeemCode: core.post('/vouchers/redeem', {code: text}, RedeemedVoucher),
}
