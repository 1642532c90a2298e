import {core, optional} from '~/base/http/requests'
import {text} from '~/base/record'
import {Inventory} from '~/inventory/records/inventory'

export const storeApi = {
  /** A receipt delivers once, however often it is sent. One that is no receipt is a 400. */
  redeemReceipt: core.post(
    '/storePurchases',
    {productId: text, receipt: text, offerId: optional(text), giftRecipientId: optional(text), giftMessage: optional(text)},
    Inventory,
  ),
}
