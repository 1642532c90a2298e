/** Spending a currency. The question and the shortage notice are alerts, so they show above a dialog of either kind and leave it as it is. */
import {accountEpoch} from '~/base/account'
import {forAccount, succeeds} from '~/base/answers'
import {carryOut, type Change} from '~/base/carryOut'
import {type Alert, KEY_ALERT, hideAlert, showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_SHOP} from '~/base/screenIds'
import type {Operation, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadInventory, receiveInventory} from '~/inventory/operations/inventory'
import {Inventory} from '~/inventory/records/inventory'
import {ownInventory} from '~/inventory/state/inventory'
import {MODAL_GOLD_OFFER} from '~/shop/dialogIds'
import {device} from '~/platform/current'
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

export interface Payment<R> extends Cost, Pick<Change<R>, 'id' | 'onDone'> {
  readonly request: () => Promise<R>
}
/** Sends what costs something. When its answer is lost, the reloaded balance shows whether it was paid. */
export const sendPayment = <R>({price, currency, request, ...change}: Payment<R>) =>
  carryOut<R>({
    ...change,
    queue: `payments in ${currency}`,
    request,
    reload: loadInventory(),
    hasHappened(before, now) {
      const {balance} = currencies[currency]
      return balance(before) - balance(now) >= Math.max(price, 1)
    },
  })

export interface Purchase extends Cost {
  /** The request or operation that buys; it has failed when it rejects or resolves to `false`. An `Inventory` that it resolves to is stored. */
  readonly run: Operation<Promise<unknown>>
  /** The question. `false` where the player has just pressed a button that shows the price. */
  readonly confirm?: false | Pick<Alert, 'title' | 'msg' | 'hintImage'>
  /** Closes the caller's dialog, opens the chest. */
  readonly onSuccess?: () => unknown
  /** Shown unless `run` has shown an alert of its own. */
  readonly errorMsg?: string
}

const pay =
  ({run, onSuccess, errorMsg, ...cost}: Purchase): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (!dispatch(checkBalance(cost))) return
    const epoch = accountEpoch()
    const question = KEY_ALERT(getState())
    let isBought = false
    await succeeds(async () => {
      const answer = await forAccount(dispatch(run))
      if (answer instanceof Inventory) await dispatch(receiveInventory(Promise.resolve(answer)))
      isBought = answer !== false
    })
    if (question && KEY_ALERT(getState()) === question) dispatch(hideAlert())
    if (epoch !== accountEpoch()) return
    if (isBought) {
      device.announce?.(boughtText(cost.currency)(getState()))
      return void (await onSuccess?.())
    }
    if (!KEY_ALERT(getState()))
      dispatch(showAlert({title: strings.purchase_failed_title, msg: errorMsg ?? strings.load_failed_advice}))
    // The request may have arrived although its answer did not.
    void dispatch(loadInventory())
  }

/** Checks the balance, asks, buys, and reports a failure. Return its promise to the button, which is then busy meanwhile. */
export const purchase =
  (order: Purchase): Operation<Promise<void>> =>
  async dispatch => {
    if (order.confirm === false) return dispatch(pay(order))
    if (!dispatch(checkBalance(order))) return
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
  }
