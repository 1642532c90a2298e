/*
 * Drives `purchase` and `OfferDialog` through rendered dialogs, pressing buttons by their
 * accessible names. Before each test the hub becomes the store, `order` is rebuilt from the first
 * gold offer, and `AlertModal` is rendered so that the question has buttons to press. The tests
 * then compare the balance, the alert and the request paths that the hub reports.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {KEY_ALERT, KEY_OPEN_DIALOGS, modalId, showModal} from '~/base/modals'
import {Provider} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {receiveInventory} from '~/inventory/operations/inventory'
import {ownedGems} from '~/inventory/state/inventory'
import {costText} from '~/shop/purchase/state'
import {shopApi} from '~/shop/api'
import {OfferDialog} from '~/shop/purchase/OfferDialog'
import {purchase, type Purchase} from '~/shop/purchase/operations'
import {goldOffers} from '~/shop/state/gemOffers'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {StackDialogs} from '~/ui/dialog/context'
import {visitHub, type Hub} from '../../../tests/visitHub'

let hub: Hub
let order: Purchase
const onDone = vi.fn()
beforeEach(async () => {
  hub = await visitHub()
  onDone.mockClear()
  const {type, costInGems} = hub.read(goldOffers)[0]!
  const request: Purchase['request'] = dispatch => dispatch(receiveInventory(shopApi.purchaseGemOffer({type})))
  order = {id: 'gold', price: costInGems, currency: 'gems', request, onDone}
  render(
    <Provider store={hub}>
      <AlertModal />
    </Provider>,
  )
})
// Only the expiry test fakes the clock. Restoring it here also works when that test fails midway.
afterEach(() => vi.useRealTimers())
const gems = () => hub.read(ownedGems)
const alert = () => hub.read(KEY_ALERT)
/**
 * `purchase` resolves as soon as its question is shown, so nothing is paid when this returns,
 * unless `confirm` is `false`.
 */
const buy = (changes?: Partial<Purchase>) => act(() => hub.dispatch(purchase({...order, ...changes})))
const press = (name: string) => fireEvent.click(screen.getByRole('button', {name}))

test('nothing is bought before the answer, and a double tap buys once', async () => {
  const before = gems()
  await buy()
  press(strings.common_cancel)
  expect([alert(), hub.paths()]).toEqual([undefined, []])

  await buy()
  press(costText(order))
  press(costText(order))
  await waitFor(() => expect(onDone).toHaveBeenCalledOnce())
  expect([gems(), alert(), hub.paths().length]).toEqual([before - order.price, undefined, 1])
})

// With 100 gems, a price of 101 fails the check and 100 passes. `confirm: false` skips the
// question, so the shortage comes from the check in `pay`; the second call stops at the question.
test('the whole balance is enough; one more is a shortage and no request', async () => {
  await buy({price: gems() + 1, confirm: false})
  expect([alert()?.title, hub.paths()]).toEqual([strings.common_not_enough_gems, []])
  await buy({price: gems()})
  expect(alert()?.msg).toBe(strings.inventory_buy_this_item)
})

// `reasonFor` finds no known reason in this failure, so the general title appears. `onDone` must
// stay uncalled, as it belongs to success.
test('a failure takes the place of the question', async () => {
  hub.next('/gemOffers/purchases', {status: 500})
  await buy()
  press(costText(order))
  await screen.findByText(strings.purchase_failed_title)
  press(strings.common_ok)
  expect([alert(), onDone.mock.calls]).toEqual([undefined, []])
})

test('an offer closes when it expires, but not while the player pays for it', async () => {
  vi.useFakeTimers()
  const expireDate = Date.now() + 2000
  // Keeps the payment pending until the test ends it. The clock moves 60 seconds while the offer
  // lasts 2, so the offer runs out long before the payment does.
  let endPayment!: () => void
  const onBuy = () => new Promise<void>(resolve => (endPayment = resolve))
  hub.dispatch(showModal(modalId('OFFER')))
  render(
    <Provider store={hub}>
      <StackDialogs render={() => <OfferDialog title="Hat" cost="€0.69" expireDate={expireDate} onBuy={onBuy} />} />
    </Provider>,
  )
  press('€0.69')
  await act(() => vi.advanceTimersByTimeAsync(60_000))
  expect([!!screen.queryByText('Hat'), alert()]).toEqual([true, undefined])
  await act(async () => endPayment())
  expect([hub.read(KEY_OPEN_DIALOGS), alert()?.title]).toEqual([[], strings.offer_ended_title])
})
