import {from, number, or, record, text} from '~/base/record'

/** Something bought for money, as the core server needs it to deliver. Until it is paid it has no receipt. */
export class StoreOrder extends record({
  /** Made by the app before the checkout opens: the store finds the receipt by it. Earlier versions had only the receipt. */
  orderId: or(from('receipt', text), ''),
  /** In ms. */
  begun: or(number, 0),
  playerId: or(text, ''),
  productId: or(text, ''),
  receipt: text,
  /** Which offer, where one product stands for several. */
  offerId: text,
  giftRecipientId: text,
  giftMessage: text,
}) {}
