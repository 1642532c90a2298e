import {or, record, text} from '~/base/record'

/** A product that has been paid for, as the core server needs it to deliver. */
export class PaidOrder extends record({
  playerId: or(text, ''),
  productId: or(text, ''),
  receipt: or(text, ''),
  /** Which offer, where one product stands for several. */
  offerId: text,
  giftRecipientId: text,
  giftMessage: text,
}) {}
