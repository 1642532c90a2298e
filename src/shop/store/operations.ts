/** Buying for money: the store takes the payment, the core server delivers against its receipt. */
import {onAccountLeft} from '~/base/account'
import {forAccount, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {ServerError} from '~/base/http/requests'
import {shareInFlight} from '~/base/loads'
import {Logger} from '~/base/logger'
import {showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {hasRisen, loadInventory, receiveInventory} from '~/inventory/operations/inventory'
import {ownedGems, ownedLoyaltyTokens} from '~/inventory/state/inventory'
import {device, PlatformServices} from '~/platform/current'
import {reloadRoleCards} from '~/rolecards/operations/reload'
import {boughtText} from '~/shop/purchase/state'
import {storeApi} from '~/shop/store/api'
import {StoreOrder} from '~/shop/store/records'
import {KEY_ORDERS_AT_CHECKOUT, KEY_STORE_PRODUCTS, ordersAtCheckoutSet, storeProductsSet} from '~/shop/store/state'
import {loadOrders, removeOrder, storeOrder} from '~/shop/store/storage'

type PaidOrder = Parameters<typeof storeApi.redeemReceipt>[0] & Pick<StoreOrder, 'orderId' | 'begun'>
const newOrderId = () => [Date.now(), Math.random(), Math.random()].map(part => part.toString(36).slice(-11)).join('-')

const {introCardsOffer, advancedRoleCard, baseRoleCard} = config.productIds
/** Cards are not part of the inventory that a delivery answers with. */
const PRODUCTS_WITH_CARDS: readonly unknown[] = [introCardsOffer, advancedRoleCard, baseRoleCard]

/**
 * An order that is unpaid, or whose receipt the server refuses, is tried again so long: the payment may be on its way, and
 * the server may be wrong.
 */
const LONGEST_ATTEMPT = 3 * DAY
const isGivenUp = ({begun}: Pick<StoreOrder, 'begun'>) => Date.now() - begun > LONGEST_ATTEMPT

/** From the press on a price until the goods have come. */
interface Purchase {
  readonly orderId: string
  /** What is bought, and for whom. */
  readonly goods: string
  /** What follows the delivery, such as closing what is for sale no more. */
  onDelivered?: () => unknown
  /** Asks for the goods. Absent until they are paid for. */
  receive?: () => Promise<boolean>
}
/** By order, since a later visit to the shop may deliver it. */
const purchases = new Map<string, Purchase>()
onAccountLeft(() => purchases.clear())

const deliver =
  (order: PaidOrder): Operation<Promise<boolean>> =>
  async dispatch => {
    const delivery = carryOut({
      id: `deliver ${order.orderId}`,
      // One whose answer is lost is recognised by the balance.
      queue: 'payments in gems',
      request: () => dispatch(receiveInventory(storeApi.redeemReceipt(order))),
      isRepeatable: true,
      reload: loadInventory(),
      // Money also brings tokens, whatever it pays for.
      hasHappened: hasRisen(state => ownedGems(state) + ownedLoyaltyTokens(state)),
      async onDone(inventory) {
        if (PRODUCTS_WITH_CARDS.includes(order.productId)) void dispatch(reloadRoleCards())
        // What only the balance tells may have come from elsewhere: the receipt is sent again later.
        if (inventory) await removeOrder(order)
        const purchase = purchases.get(order.orderId)
        purchases.delete(order.orderId)
        await purchase?.onDelivered?.()
      },
      isSilent: true,
    })
    try {
      await dispatch(delivery)
      return true
    } catch (error) {
      Logger.logFailure(error)
      if (error instanceof ServerError && error.code === 400 && isGivenUp(order)) {
        purchases.delete(order.orderId)
        await removeOrder(order)
      }
      return false
    }
  }

/** Delivers what the player has paid for and not got yet, also what was paid while the app did not listen. */
export const deliverOrders = (): Operation<Promise<void>> => async (dispatch, getState) => {
  for (const order of await loadOrders()) {
    if (order.playerId !== ownPlayerId(getState())) continue
    // That purchase delivers by itself.
    if (KEY_ORDERS_AT_CHECKOUT(getState()).includes(order.orderId)) continue
    await succeeds(async () => {
      const receipt = order.receipt ?? (await forAccount(PlatformServices.store.getReceipt(order.orderId)))
      if (receipt) await dispatch(deliver({...order, receipt}))
      else if (isGivenUp(order)) await removeOrder(order)
    })
  }
}

/** Fetches the products unless they are known, and delivers what is left from earlier. */
export const loadStoreProducts = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const isLoaded =
    !!KEY_STORE_PRODUCTS(getState()) ||
    (await succeeds(async () =>
      dispatch(storeProductsSet({products: await forAccount(PlatformServices.store.getProducts())})),
    ))
  await dispatch(deliverOrders())
  return isLoaded
}

type Details = Partial<Pick<StoreOrder, 'offerId' | 'giftRecipientId' | 'giftMessage'>>

/** Resolves to whether the player has it. Otherwise they read that it comes later. */
const receive =
  (order: PaidOrder, isStored: boolean): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (await dispatch(deliver(order))) {
      device.announce?.(boughtText('gems')(getState()))
      return true
    }
    dispatch(
      showAlert({
        title: strings.purchase_not_delivered_title,
        msg: isStored ? strings.purchase_not_delivered : strings.purchase_not_delivered_or_stored,
      }),
    )
    return false
  }

/**
 * Resolves to whether it was paid and delivered, and reports a failure itself. What is paid for and has not come is asked
 * for again, and nothing more is paid. What must follow is `onDelivered`, however late that is; where the player no longer
 * waits for it, nothing may lead them away. A checkout that is still open somewhere does not stand in the way. Dispatch it
 * straight from the tap: browsers block a later window.
 */
export const buyStoreProduct =
  (productId: string, details?: Details, onDelivered?: (isAwaited: boolean) => unknown): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const playerId = ownPlayerId(getState())
    if (!playerId) return false
    const goods = [productId, details?.offerId, details?.giftRecipientId].join()
    const isAtCheckout = (id: string) => KEY_ORDERS_AT_CHECKOUT(getState()).includes(id)
    const earlier = [...purchases.values()].filter(purchase => purchase.goods === goods)
    const purchase: Purchase = earlier.find(({receive: isPaid}) => isPaid) ??
      // It may be paid for though no news has come, and a store takes the money for an order only once.
      earlier.findLast(one => !isAtCheckout(one.orderId)) ?? {orderId: newOrderId(), goods}
    const {orderId} = purchase
    purchases.set(orderId, purchase)
    const others = () => KEY_ORDERS_AT_CHECKOUT(getState()).filter(id => id !== orderId)
    const isAwaited = () => isAtCheckout(orderId)
    dispatch(ordersAtCheckoutSet({orderIds: [...others(), orderId]}))
    if (onDelivered) purchase.onDelivered = () => onDelivered(isAwaited())
    try {
      if (purchase.receive) return await purchase.receive()
      const order = new StoreOrder({...details, orderId, begun: Date.now(), playerId, productId})
      // Not awaited, since the window must open within the tap. It is stored long before anybody can have paid.
      void storeOrder(order)
      let receipt = await PlatformServices.store.buy(productId, orderId)
      // The window may have been closed between the payment and its message.
      if (!receipt) {
        await succeeds(async () => {
          receipt = await PlatformServices.store.getReceipt(orderId)
        })
      }
      // The payment may still be on its way, so the order stays and is asked for later.
      if (!receipt) return false
      const isStored = await storeOrder(order.copy({receipt}))
      if (playerId !== ownPlayerId(getState())) return false
      const paidOrder = {...order, receipt}
      purchase.receive = shareInFlight(() => dispatch(receive(paidOrder, isStored)))
      return await purchase.receive()
    } catch (error) {
      Logger.logFailure(error)
      dispatch(showAlert({title: strings.purchase_failed_title, msg: strings.purchase_store_failed}))
      return false
    } finally {
      dispatch(ordersAtCheckoutSet({orderIds: others()}))
    }
  }
