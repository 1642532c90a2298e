/** Orders from the first tap until they are delivered. They outlive a closed page, a lost connection and a sign-out, so that nothing is paid for and never delivered. */
import {stored} from '~/base/storage'
import {StoreOrder} from '~/shop/store/records'

const undelivered = stored<readonly StoreOrder[]>('undelivered-orders', value => StoreOrder.fromObjectArray(value))
/** Those for which the device has no room last as long as this visit. */
const unstored = new Map<string, StoreOrder>()
const without = (orders: readonly StoreOrder[] | undefined, orderId: string) =>
  (orders ?? []).filter(order => order.orderId !== orderId)

/** Takes the place of what was known of the order. False when it could not be stored. */
export async function storeOrder(order: StoreOrder): Promise<boolean> {
  unstored.set(order.orderId, order)
  const isStored = await undelivered.update(orders => [...without(orders, order.orderId), order])
  if (isStored && unstored.get(order.orderId) === order) unstored.delete(order.orderId)
  return isStored
}
export async function removeOrder({orderId}: {readonly orderId: string}) {
  unstored.delete(orderId)
  await undelivered.update(orders => without(orders, orderId))
}
export async function loadOrders(): Promise<readonly StoreOrder[]> {
  const orders = ((await undelivered.get()) ?? []).filter(({orderId}) => !unstored.has(orderId))
  return [...orders, ...unstored.values()]
}
