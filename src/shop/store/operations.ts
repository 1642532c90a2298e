/** Buying for money: the store takes the payment, the core server delivers against its receipt. */
import {forAccount, succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {ServerError} from '~/base/http/requests'
import {Logger} from '~/base/logger'
import {showAlert} from '~/base/modals'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {receiveInventory} from '~/inventory/operations/inventory'
import {PlatformServices} from '~/platform/current'
import {reloadRoleCards} from '~/rolecards/operations/reload'
import {storeApi} from '~/shop/store/api'
import {PaidOrder} from '~/shop/store/records'
import {
  KEY_STORE_PRODUCTS,
  KEY_STORE_PURCHASE_IN_PROGRESS,
  storeProductsSet,
  storePurchaseInProgressSet,
} from '~/shop/store/state'

/** Outlives a lost connection and a sign-out, so that nothing is paid for and never delivered. */
const undelivered = stored<readonly PaidOrder[]>('undelivered-orders', value => PaidOrder.fromObjectArray(value))
const forget = ({receipt}: PaidOrder) =>
  undelivered.update(orders => (orders ?? []).filter(order => order.receipt !== receipt))

const {introCardsOffer, advancedRoleCard, baseRoleCard} = config.productIds
/** Cards are not part of the inventory that a delivery answers with. */
const PRODUCTS_WITH_CARDS: readonly unknown[] = [introCardsOffer, advancedRoleCard, baseRoleCard]

const deliver =
  (order: PaidOrder): Operation<Promise<boolean>> =>
  async dispatch => {
    try {
      await dispatch(receiveInventory(storeApi.redeemReceipt(order)))
      await forget(order)
      if (PRODUCTS_WITH_CARDS.includes(order.productId)) void dispatch(reloadRoleCards())
      return true
    } catch (error) {
      Logger.logFailure(error)
      if (error instanceof ServerError && error.code === 400) await forget(order)
      return false
    }
  }

/** Fetches the products unless they are known, and delivers what is left from earlier. */
export const loadStoreProducts = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const isLoaded =
    !!KEY_STORE_PRODUCTS(getState()) ||
    (await succeeds(async () =>
      dispatch(storeProductsSet({products: await forAccount(PlatformServices.store.getProducts())})),
    ))
  for (const order of (await undelivered.get()) ?? []) {
    if (order.playerId === ownPlayerId(getState())) await dispatch(deliver(order))
  }
  return isLoaded
}

type Details = Partial<Pick<PaidOrder, 'offerId' | 'giftRecipientId' | 'giftMessage'>>

/** Resolves to whether it was paid and delivered, and reports a failure itself. Dispatch it straight from the tap: browsers block a later window. */
export const buyStoreProduct =
  (productId: string, details?: Details): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const playerId = ownPlayerId(getState())
    if (!playerId || KEY_STORE_PURCHASE_IN_PROGRESS(getState())) return false
    dispatch(storePurchaseInProgressSet({isInProgress: true}))
    try {
      const receipt = await PlatformServices.store.buy(productId)
      if (!receipt) return false
      const order = new PaidOrder({...details, playerId, productId, receipt})
      await undelivered.update(orders => [...(orders ?? []), order])
      if (playerId !== ownPlayerId(getState())) return false
      if (await dispatch(deliver(order))) return true
      dispatch(
        showAlert({
          title: strings.purchase_not_delivered_title,
          msg: strings.purchase_not_delivered,
        }),
      )
    } catch (error) {
      Logger.logFailure(error)
      dispatch(showAlert({title: strings.purchase_failed_title, msg: strings.purchase_store_failed}))
    } finally {
      dispatch(storePurchaseInProgressSet({isInProgress: false}))
    }
    return false
  }
