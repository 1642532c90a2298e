/** Every row of the table of offers, through its real dialog against the local world. */
import {act, fireEvent, screen, waitFor, within} from '@testing-library/react'
import {afterEach, describe, expect, test, vi} from 'vitest'
import {offerItems} from '~/base/offerItems'
import {hideAllModals} from '~/base/modals'
import {SCREEN_INVENTORY, SCREEN_SHOP} from '~/base/screenIds'
import {NavigationService} from '~/base/navigation'
import {strings} from '~/base/texts/strings'
import {ownedGems} from '~/inventory/state/inventory'
import {answer, called} from '~/platform/fake/current'
import {MODAL_GEM_OFFER_CLAIM_CONFIRMATION as CONFIRMATION} from '~/shop/dialogIds'
import {isSold, openOffer, priceOf} from '~/shop/offers/listing'
import {offerKinds} from '~/shop/offers/table'
import {getGemOffers, getRotatingLimitedOffers} from '~/shop/operations/offers'
import {GemOffer} from '~/shop/records/offers'
import {costText} from '~/shop/purchase/state'
import {loadStoreProducts} from '~/shop/store/operations'
import {storeProductsSet} from '~/shop/store/state'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {isRotating, startOffer} from '../../../server/core/offers.ts'
import {roleCardsOf} from '../../../server/core/roleCards/owners.ts'
import {issueReceipt} from '../../../server/core/store.ts'
import {press, SLOW, visitShop} from '../../../tests/visitShop'

// Each test opens the shop afresh and may wait several times for slow dialogs, so the time limit
// is raised to 30 seconds.
vi.setConfig({testTimeout: 30_000})
// The test of an offer's end fakes the clock; without this the tests after it would run on a
// stopped one.
afterEach(() => vi.useRealTimers())

/**
 * `index` chooses among the world's offers of a type: its second bundle is sold for money, its third collection brings
 * clothes as a bonus.
 */
const cases = [
  ...Object.entries(offerKinds).map(([type, kind]) => ({
    type,
    kind,
    index: 0,
    isForMoney: !kind.gemOfferType && !!kind.productId,
  })),
  {type: 'BUNDLE', kind: offerKinds.BUNDLE!, index: 1, isForMoney: true},
  {type: 'AVATAR_ITEMS', kind: offerKinds.AVATAR_ITEMS!, index: 2, isForMoney: false},
]

// Which tests a row gets depends on the row: whether it is sold at all, whether for money or gems,
// and whether it rotates.
describe.each(cases)('$type $index', ({type, kind, index, isForMoney}) => {
  async function open() {
    const shop = await visitShop()
    // A rotating offer has to run in the world before the offers are fetched below, or the answer
    // would not contain it.
    if (isRotating(type)) startOffer(shop.world, {type, index})
    if (type === 'INTRO_OFFER_3') shop.owned.add('avatarItems', offerItems.starter[0])
    // The tests below count from these 5000 gems.
    await shop.setGems(5000)
    const products = (await (await fetch('http://localhost/store/products')).json()) as []
    // The products of the local world go straight into the state, so that an offer sold for money
    // finds its price text.
    shop.dispatch(storeProductsSet({products}))
    await Promise.all([shop.dispatch(getGemOffers()), shop.dispatch(getRotatingLimitedOffers())])
    // The first listed offer is taken. `index` has its effect earlier, in `startOffer`, and so for
    // rotating types alone.
    const offer = shop.read(kind.listed)[0]!
    const price = shop.read(priceOf(offer))
    act(() => void shop.dispatch(openOffer(offer)))
    await screen.findByTestId(kind.dialog.id, {}, SLOW)

    // A gem offer's cost is written as the buttons write it, a store product brings its own text,
    // and a row without a price leaves this undefined.
    const priceText =
      price instanceof GemOffer ? costText({price: price.costInGems, currency: 'gems'}) : price?.priceText
    // The button is found by its price, so a dialog showing another price than the listing fails
    // the test.
    const priceButton = async (dialogId: string) =>
      within(await screen.findByTestId(dialogId, {}, SLOW)).getByRole('button', {name: priceText})
    /** Stops before the last tap. */
    const lastButton = async () => {
      const button = await priceButton(kind.dialog.id)
      // The store's answer must be ready before the tap, because the tap starts the checkout. Gem
      // offers need no receipt.
      if (!(price instanceof GemOffer)) answer('store.buy', issueReceipt(shop.world, price?.productId))
      return button
    }
    // A text to compare before and after. For gem offers `gemCount` becomes false, so that paying,
    // say from 5000 to 4700, does not pass for having received something; for money it stays,
    // since gems may be what was bought. Loyalty tokens are left out in both cases and checked on
    // their own.
    const belongings = () =>
      JSON.stringify([
        {...shop.owned, gemCount: isForMoney && shop.owned.gemCount, loyaltyTokenCount: 0},
        roleCardsOf(shop.world, READY_PLAYER.id).cards,
      ])
    // The pattern leaves out the first letter to match both `/gemOffers/purchases` and
    // `/storePurchases`, whose capitals differ.
    const orders = () => shop.paths().filter(path => /POST .*urchases/.test(path))
    return {
      ...shop,
      offer,
      priceButton,
      lastButton,
      belongings,
      orders,
      cost: price instanceof GemOffer ? price.costInGems : 0,
    }
  }

  if (!isSold(kind))
    test('leads to the inventory', async () => {
      const shop = await open()
      await press(strings.common_open_inventory)
      // One navigation, to the inventory without a section, and the offer's dialog is gone.
      expect([shop.push.mock.calls, shop.openDialogs()]).toEqual([[[SCREEN_INVENTORY]], []])
    })

  if (isSold(kind))
    test('is bought once however often one taps, and no dialog is left', async () => {
      const shop = await open()
      const before = shop.belongings()
      const tokensBefore = shop.owned.loyaltyTokenCount
      const button = await shop.lastButton()
      // Nothing is awaited between the taps, so the second and third come while the first purchase
      // is still pending.
      for (let tap = 0; tap < 3; tap++) fireEvent.click(button)
      await waitFor(() => expect(shop.openDialogs()).toEqual([]), SLOW)
      // One order reaches the server. The store is asked once for money and not at all for gems,
      // as `Number` turns the flag into 1 or 0.
      expect([shop.orders().length, called('store.buy').length, shop.alert()]).toEqual([
        1,
        Number(isForMoney),
        undefined,
      ])
      // The count the app holds must agree with the world's after the purchase.
      expect(shop.read(ownedGems)).toBe(shop.owned.gemCount)
      if (!isForMoney) expect(shop.owned.gemCount).toBe(5000 - shop.cost)
      // Not every row has purchase info, and not every purchase brings tokens; without them there
      // is nothing to check here.
      const {loyaltyTokenCount} = kind.purchaseInfo?.(shop.offer) ?? {}
      if (loyaltyTokenCount) expect(shop.owned.loyaltyTokenCount).toBe(tokensBefore + loyaltyTokenCount)
      expect(shop.belongings()).not.toBe(before)
    })

  if (isForMoney)
    test('leads nobody away who has gone on during the checkout', async () => {
      const shop = await open()
      const button = await shop.lastButton()
      // For one call the remembered place answers that the player is no longer there. It has to be
      // set before the tap that starts the checkout.
      vi.spyOn(NavigationService, 'rememberPlace').mockReturnValueOnce(() => false)
      fireEvent.click(button)
      await waitFor(() => expect(shop.openDialogs()).toEqual([]), SLOW)
      // The purchase itself still goes through; just the navigation after it is left out.
      expect([shop.orders().length, shop.push.mock.calls]).toEqual([1, []])
    })

  if (isForMoney)
    test('is for sale no more when it is delivered late, also where it was closed and opened again', async () => {
      const shop = await open()
      // The store has taken the money, but the server fails to accept the receipt, which leaves
      // the purchase undelivered.
      shop.next('/storePurchases', {status: 500})
      fireEvent.click(await shop.lastButton())
      await screen.findByText(strings.purchase_not_delivered_title, {}, SLOW)
      await press(strings.common_ok)
      // Closing and opening in one step gives a new dialog that knows nothing of the checkout
      // begun in the old one.
      act(() => {
        shop.dispatch(hideAllModals())
        shop.dispatch(openOffer(shop.offer))
      })
      await screen.findByTestId(kind.dialog.id, {}, SLOW)
      // Loading the products also delivers the waiting purchase, which must then close the
      // reopened dialog.
      await act(() => shop.dispatch(loadStoreProducts()))
      expect([shop.openDialogs(), shop.push.mock.calls, shop.alert()?.msg]).toEqual([[], [], strings.purchase_done])
    })

  // The series are one piece of code: one of them stands for all in what can go wrong.
  if (kind.frame === 'outfits' && type !== 'NIGHTMARE_OUTFITS') return

  // One refusal and one breakdown of the server: both must leave the belongings as they were.
  if (isSold(kind))
    test.each([409, 500])('takes nothing and says so on status %i', async status => {
      const shop = await open()
      const before = shop.belongings()
      // The failure is set on the route this row buys through; set on the other it would not be
      // met.
      shop.next(isForMoney ? '/storePurchases' : '/gemOffers/purchases', {status, body: {message: 'No'}})
      fireEvent.click(await shop.lastButton())
      await screen.findByText(
        isForMoney ? strings.purchase_not_delivered_title : strings.purchase_failed_title,
        {},
        SLOW,
      )
      await waitFor(() => expect(shop.openDialogs()).not.toContain(CONFIRMATION))
      // The gems are compared separately because `belongings` leaves them out for gem offers.
      expect([shop.owned.gemCount, shop.belongings(), shop.push.mock.calls]).toEqual([5000, before, []])
    })

  if (isSold(kind) && !isForMoney)
    test('leads to the gems when one is missing', async () => {
      const shop = await open()
      // One gem short is the nearest miss: an offer for 300 is tried with 299. It comes after
      // `open`, which sets 5000.
      await shop.setGems(shop.cost - 1)
      fireEvent.click(await shop.priceButton(kind.dialog.id))
      await screen.findByText(strings.common_not_enough_gems)
      // The player lands in the gem section, and no order was sent.
      expect([shop.push.mock.calls, shop.openDialogs(), shop.orders()]).toEqual([
        [[SCREEN_SHOP, {section: 'gems'}]],
        [],
        [],
      ])
    })

  if (isRotating(type))
    test('closes with its question when it ends', async () => {
      // The clock is faked before `open`, so that the countdown's interval is a fake one that can
      // be advanced. `setTimeout` stays real for what `open` awaits.
      vi.useFakeTimers({toFake: ['Date', 'setInterval', 'clearInterval']})
      const shop = await open()
      if (isSold(kind)) await shop.lastButton()
      // Setting the time fires no timers, so the second that follows lets the interval tick and
      // notice the end.
      vi.setSystemTime(shop.offer.expireDate!)
      act(() => void vi.advanceTimersByTime(1000))
      expect([shop.alert()?.title, shop.openDialogs(), shop.orders()]).toEqual([strings.offer_ended_title, [], []])
    })

  if (isRotating(type) && isSold(kind) && !isForMoney)
    test('is refused when it has ended by the clock of the server', async () => {
      const shop = await open()
      const button = await shop.lastButton()
      // Ends the offer in the world alone. The app still holds the old end date and lets the tap
      // through, so the refusal has to come from the server.
      startOffer(shop.world, {type, index, seconds: 0})
      fireEvent.click(button)
      await screen.findByText(strings.offer_ended_title, {}, SLOW)
      expect(shop.owned.gemCount).toBe(5000)
    })
})
