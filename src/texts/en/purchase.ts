/** Paying for something. */
export const purchase = {
  inventory_buy_this_item: 'Do you want to buy this?',
  inventory_not_enough_roses_title: 'You do not have enough roses.',
  inventory_not_enough_roses_2: 'Only roses that others have given you can be spent. You hold {0|# rose|# roses} to give away.',
  purchase_not_enough_coins: 'You do not have enough battle pass coins.',
  purchase_costs: 'It costs {0}.',
  purchase_you_have: 'You have {0}.',
  purchase_done: 'Bought.',
  purchase_get_gems: 'Get gems',
  purchase_failed_title: 'The purchase failed',
  purchase_store_failed: 'The store could not be opened. If your browser has blocked its window, allow it and try again.',
  purchase_not_delivered_title: 'Paid, but not delivered yet',
  purchase_not_delivered: 'Your receipt is kept on this device. We will try again whenever you return to the home screen.',
  purchase_not_delivered_or_stored: 'This device is full and could not keep your receipt. Leave the game open: we will try again whenever you return to the home screen.',
} as const
