/** Spending a currency. The question and the shortage notice are alerts, so they show above a dialog of either kind and leave it as it is. */
import {accountEpoch} from '~/base/account'
import {carryOut, type Change} from '~/base/carryOut'
import type {ServerError} from '~/base/http/requests'
import {Logger} from '~/base/logger'
import {type Alert, KEY_ALERT, hideAlert, reportFailure, showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {untilLoaded} from '~/base/resend'
import {SCREEN_SHOP} from '~/base/screenIds'
import type {Operation, RootState} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownInventory} from '~/inventory/state/inventory'
import {MODAL_GOLD_OFFER} from '~/shop/dialogIds'
import {device} from '~/platform/current'
import {reasonFor} from '~/shop/purchase/refusals'
import {boughtText, costText, currencies, priceButton, type Cost, type Currency} from '~/shop/purchase/state'

export const buyGold = (): Operation => showModal(MODAL_GOLD_OFFER)

/** Over whatever needs them: a lobby, a game and their dialogs wait beneath. */
export const openShopAtGems = (): Operation<Promise<void>> => async () => {
  if (!NavigationService.isShopInForeground()) await NavigationService.push(SCREEN_SHOP, {section: 'gems'})
}

function waysToGetMore(currency: Currency) {
  if (currency === 'gold') return {title: strings.common_purchase_gold, open: buyGold()}
  if (currency === 'gems' && !NavigationService.isShopInForeground())
    return {title: strings.purchase_get_gems, open: openShopAtGems()}
  return undefined
}

function shortageText(state: RootState, currency: Currency, price?: number) {
  const {formatString} = strings
  const lines: string[] = []
  if (price !== undefined) lines.push(formatString(strings.purchase_costs, costText({price, currency})))
  lines.push(formatString(strings.purchase_you_have, costText({price: currencies[currency].balance(state), currency})))
  if (currency === 'roses') {
    const packages = ownInventory(state)?.ownedRosePackages ?? []
    const count = packages.reduce((sum, owned) => sum + owned.count, 0)
    lines.push('', formatString(strings.inventory_not_enough_roses_2, count))
  }
  return lines.join('\n')
}

/** Says what it costs and what the player has, and leads to more where more can be had. `buttons` win over its own. */
export const showShortage =
  ({currency, price}: {currency: Currency; price?: number}, buttons?: Alert): Operation =>
  (dispatch, getState) => {
    const {title, open} = waysToGetMore(currency) ?? {}
    dispatch(
      showAlert({
        hintImage: currencies[currency].picture(getState()),
        title: strings[currencies[currency].shortageTitle],
        msg: shortageText(getState(), currency, price),
        ...(open && {
          positiveBtnText: title,
          handlePositive: () => dispatch<unknown>(open),
          negativeBtnText: strings.common_cancel,
        }),
        ...buttons,
      }),
    )
  }

/** Whether the player can pay; shows the shortage when not. */
export const checkBalance =
  (cost: Cost): Operation<boolean> =>
  (dispatch, getState) => {
    const canPay = currencies[cost.currency].balance(getState()) >= cost.price
    if (!canPay) dispatch(showShortage(cost))
    return canPay
  }

/** What is bought, and how. Once it is paid, the price is missing from the balance, unless something else shows it better. */
export interface Payment<R = unknown>
  extends Cost, Pick<Change<R>, 'id' | 'request' | 'onDone'>, Partial<Pick<Change<R>, 'hasHappened'>> {
  /**
   * Loads what the inventory does not hold. It has failed when it resolves to nothing or `false`. After an answer it runs,
   * with the inventory, behind whatever follows.
   */
  readonly load?: Operation<Promise<unknown>>
}
/** Sends it once, and after the other payments in that currency. */
export const sendPayment =
  <R>({
    price,
    currency,
    load,
    request,
    hasHappened,
    onDone,
    ...change
  }: Payment<R>): Operation<Promise<R | undefined>> =>
  (dispatch, getState) => {
    const {balance, spent} = currencies[currency]
    const reload = async () => {
      const [hasBalance, hasGoods] = await Promise.all([dispatch(loadInventory()), !load || dispatch(load)])
      return hasBalance && {hasGoods: !!hasGoods}
    }
    const reloadAll = async () => {
      const loaded = await reload()
      return loaded && loaded.hasGoods
    }
    return dispatch(
      carryOut({
        ...change,
        queue: `payments in ${currency}`,
        ...(price > 0 && {name: labelled(strings.common_price, costText({price, currency}))}),
        async request() {
          const before = balance(getState())
          const answer = await dispatch(request)
          // Only some answers hold the new balance.
          if (price > 0 && balance(getState()) === before) dispatch(spent(price))
          return answer
        },
        reload,
        hasHappened(before, now, {hasGoods}) {
          if (hasHappened && hasGoods) return hasHappened(before, now, undefined)
          // No other payment in this currency is under way, so this one has lowered it.
          if (balance(now) < balance(before)) return true
          // A reward may hide a small price. Where the goods can tell, they are asked for again.
          return hasHappened ? undefined : false
        },
        onDone(answer, isAwaited) {
          if (load) void dispatch(untilLoaded(reloadAll))
          return onDone?.(answer, isAwaited)
        },
      }),
    )
  }

export interface Purchase<R = unknown> extends Payment<R> {
  /** The question. `false` where the player has just pressed a button that shows the price. */
  readonly confirm?: false | Pick<Alert, 'title' | 'msg' | 'hintImage'>
  readonly errorTitle?: string
  readonly errorMsg?: string
  readonly isGift?: boolean
}

const explain = <R>(failure: Partial<ServerError>, order: Purchase<R>) => {
  const {errorTitle: title, errorMsg: msg = strings.load_failed_advice} = order
  return showAlert({title, ...(reasonFor(failure, order) ?? {title: title ?? strings.purchase_failed_title, msg})})
}

/** Resolves to whether it was bought; a failure is shown. */
const pay =
  <R>(order: Purchase<R>): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!dispatch(checkBalance(order))) return false
    const epoch = accountEpoch()
    const question = KEY_ALERT(getState())
    const {balance} = currencies[order.currency]
    const balanceBefore = balance(getState())
    try {
      await dispatch(sendPayment(order))
    } catch (error) {
      Logger.logFailure(error)
      if (epoch === accountEpoch()) dispatch(reportFailure(explain(error as Partial<ServerError>, order)))
      return false
    } finally {
      if (question && KEY_ALERT(getState()) === question) dispatch(hideAlert())
    }
    if (balance(getState()) !== balanceBefore) device.announce?.(boughtText(order.currency)(getState()))
    return true
  }

/** Checks the balance, asks, buys, and reports a failure. Return its promise to the button, which is then busy meanwhile. */
export const purchase =
  <R>(order: Purchase<R>): Operation<Promise<boolean>> =>
  async dispatch => {
    if (order.confirm === false) return dispatch(pay(order))
    if (!dispatch(checkBalance(order))) return false
    dispatch(
      showAlert({
        msg: strings.inventory_buy_this_item,
        ...order.confirm,
        ...priceButton(order),
        doNotHideOnBtnTouch: true,
        handlePositive: () => dispatch(pay(order)),
        negativeBtnText: strings.common_cancel,
        handleNegative: () => dispatch(hideAlert()),
      }),
    )
    return false
  }
