/** Chests, vouchers, calendars and the golden wheel, through their views against the local world. */
import {act, fireEvent, render, screen, waitFor, within} from '@testing-library/react'
import {afterEach, describe, expect, test, vi} from 'vitest'
import {DAY} from '~/base/durations'
import {hideModal, showModal} from '~/base/modals'
import {SCREEN_INVENTORY, SCREEN_ROLE_CARDS_HUB} from '~/base/screenIds'
import {Provider} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {InFrontContext} from '~/base/useIsInFront'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGold, ownedRoses} from '~/inventory/state/inventory'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {buyCalendar, claimNextCalendarReward, getCalendars, handleCalendarPressed} from '~/shop/calendars/operations'
import {Calendar} from '~/shop/calendars/records'
import {calendarById, purchasableCalendarById} from '~/shop/calendars/state'
import {MODAL_CALENDAR, MODAL_GEM_OFFER_CLAIM_CONFIRMATION, MODAL_REDEEM_VOUCHER} from '~/shop/dialogIds'
import {LootBoxScreen} from '~/shop/lootBoxes/LootBoxScreen'
import {openLootBox, sendRedeemCode} from '~/shop/lootBoxes/operations'
import {availableLootBoxes, lootBoxOpenedItems} from '~/shop/lootBoxes/state'
import {payGemOrder} from '~/shop/purchase/gemOffers'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {NewRewardsTimer} from '~/shop/wheels/Wheel'
import {WheelOfFortuneGold} from '~/shop/wheels/WheelOfFortuneGold'
import {featureFlags} from '../../../server/core/flags.ts'
import {itemSets} from '../../../server/core/goods.ts'
import {buy} from '../../../server/core/purchases.ts'
import {villagers} from '../../../server/core/villagers.ts'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {loseAnswer, settled} from '../../../tests/visitHub'
import {press, SLOW, visitShop, type ShopVisit} from '../../../tests/visitShop'

// Several tests wait for slow answers one after another, or step a clock through a whole
// animation, so they get 30 seconds each.
vi.setConfig({testTimeout: 30_000})
// Some tests switch to fake timers and none switches back, so without this the next test would
// inherit a faked clock.
afterEach(() => vi.useRealTimers())
/**
 * Only the timeouts are faked, so Date stays real. The fake clock also moves along with real time,
 * which lets waiting helpers and delayed answers go on between explicit jumps.
 */
const runFakeTimers = () => vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true})
/**
 * The jump happens inside act, so the state changes that the timers cause are rendered before the
 * next line looks at the screen.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
/**
 * Compares the app's gold with the world's. It waits, because the store catches up only some time
 * after the world has changed.
 */
const showsWorldsGold = (shop: ShopVisit) =>
  waitFor(() => expect(shop.read(ownedGold)).toBe(shop.owned.silverCount), SLOW)
/**
 * Buys straight in the world, past the app, as another device would. The app's store knows nothing
 * of it until it loads again.
 */
const order = (shop: ShopVisit, fields: Parameters<typeof buy>[2]) =>
  buy(shop.world, villagers(shop.world).find(READY_PLAYER.id)!, fields)

describe('the chest', () => {
  test('takes a tap again after a failure, and opens once however often one taps', async () => {
    const shop = await visitShop(<LootBoxScreen />)
    const gold = shop.owned.silverCount
    // The prepared answer serves one request only, so the second attempt below reaches the world.
    shop.next(`/inventory/lootBoxes/${shop.owned.lootBoxes[0]!.id}`, {status: 500})
    await press(strings.loot_box_open)
    await screen.findByText(strings.loot_box_open_failed, {}, SLOW)
    await press(strings.common_ok)
    const chest = await screen.findByRole('button', {name: strings.loot_box_open})
    // The three clicks follow each other without a pause, so the later ones arrive while the first
    // opening is still under way.
    for (let tap = 0; tap < 3; tap++) fireEvent.click(chest)
    expect(await screen.findAllByTestId('loot-box-item', {}, SLOW)).toHaveLength(3)
    // Two requests in all: the one that failed and a single one for the three taps. The player's
    // only chest is then gone.
    expect([shop.paths().filter(path => path.includes('lootBoxes')).length, shop.owned.lootBoxes]).toEqual([2, []])
    expect(shop.owned.silverCount).toBeGreaterThan(gold)
    await showsWorldsGold(shop)
  })

  test('whose answer is lost has given its items, which the player is told', async () => {
    const shop = await visitShop(<LootBoxScreen />)
    // The world opens the chest, but its answer does not arrive, so the app cannot name the items.
    loseAnswer(`/inventory/lootBoxes/${shop.owned.lootBoxes[0]!.id}`)
    await press(strings.loot_box_open)
    await screen.findByText(strings.prize_unseen_msg, {}, SLOW)
    // The gold has to come from loading the inventory anew, since the lost answer could not bring
    // it.
    await showsWorldsGold(shop)
  })

  test('goes on shaking when an earlier one, left for another screen, fails', async () => {
    // Visited without a view, because this test renders the screen itself to be able to switch
    // InFrontContext.
    const shop = await visitShop()
    shop.owned.give({type: 'CARD_LOOT_BOX', amount: 1})
    await shop.dispatch(loadInventory())
    const [first, second] = shop.read(availableLootBoxes)
    // The first chest fails after 500 ms, while the second needs 2000 ms, so the failure falls
    // into the second one's shaking.
    shop.next(`/inventory/lootBoxes/${first!.id}`, {status: 409, delayMs: 500})
    shop.next(`/inventory/lootBoxes/${second!.id}`, {delayMs: 2000})
    const chests = (isInFront: boolean) => (
      <Provider store={shop}>
        <InFrontContext value={isInFront}>
          <LootBoxScreen />
        </InFrontContext>
      </Provider>
    )
    const {rerender} = render(chests(true))
    await press(strings.loot_box_open)
    // Out of front and back again stands for a visit to another screen. The component stays
    // mounted, so its state has to be reset by the change of context and not by a new mount.
    rerender(chests(false))
    rerender(chests(true))
    await press(strings.loot_box_next)
    await press(strings.loot_box_open)
    await screen.findByText(strings.loot_box_open_failed, {}, SLOW)
    await act(() => settled(100))
    // The failure's alert lies over the screen and hides it from the accessibility tree, hence
    // hidden. The button must still be disabled, as the second chest has no answer yet.
    const chest = screen.getByRole('button', {name: strings.loot_box_open, hidden: true})
    expect(chest.getAttribute('aria-disabled')).toBe('true')
  })

  test('shows what was in both when a slow one is answered after the next has been opened', async () => {
    const shop = await visitShop()
    shop.owned.give({type: 'CARD_LOOT_BOX', amount: 1})
    await shop.dispatch(loadInventory())
    const [slow, next] = shop.read(availableLootBoxes)
    shop.next(`/inventory/lootBoxes/${slow!.id}`, {delayMs: 300})
    // Both openings start together, and the delay of 300 ms makes the first one's answer come
    // last.
    await Promise.all([slow, next].map(box => shop.dispatch(openLootBox(box!.id))))
    // Four items, three without a role card and one with: neither answer has replaced the items of
    // the other.
    expect(shop.read(lootBoxOpenedItems)!.map(({roleCard}) => !!roleCard)).toEqual([false, false, false, true])
  })

  test.each([
    [true, 1],
    [false, 4],
  ])('opens all, at once: %s', async (season39QOLEnabled, requests) => {
    const shop = await visitShop(<LootBoxScreen />)
    // The flag is changed in the world after the visit began, so it takes effect in the app only
    // once the flags are loaded again below.
    featureFlags(shop.world).season39QOLEnabled = season39QOLEnabled
    shop.owned.give({type: 'CARD_LOOT_BOX', amount: 3})
    await act(() => Promise.all([shop.dispatch(loadFeatureFlags()), shop.dispatch(loadInventory())]))
    runFakeTimers()
    await press(strings.common_open_all)
    // The button to cancel stands there as long as chests are being opened, so its absence ends
    // the loop.
    while (screen.queryByText(strings.common_open_all_cancel)) await pass(1500)
    // The chest owned from the start and the three given make four. With the flag on they take one
    // request, with it off one request each.
    expect([shop.paths().filter(path => path.includes('lootBoxes')).length, shop.owned.lootBoxes]).toEqual([
      requests,
      [],
    ])
  })

  test('leads to both the inventory and the role cards when one opening gives both', async () => {
    const shop = await visitShop(<LootBoxScreen />)
    // The bought set arrives as a chest, so together with the role card chest there is something
    // for both destinations.
    order(shop, {type: 'RANDOM_DIRECT_AVATAR_ITEMS_SET', avatarItemsSetOfferId: itemSets[0]!.id})
    shop.owned.give({type: 'CARD_LOOT_BOX', amount: 1})
    await act(() => shop.dispatch(openLootBox()))
    // A pattern instead of a string, so the button is also found when its label holds more than
    // this text.
    await press(new RegExp(strings.loot_box_go_to_inventory))
    await press(new RegExp(strings.loot_box_you_got_role_card_2))
    expect(shop.push.mock.calls).toEqual([[SCREEN_INVENTORY], [SCREEN_ROLE_CARDS_HUB, {showCards: true}]])
  })

  test('holds a bought set, which cannot be bought again meanwhile', async () => {
    const shop = await visitShop()
    const set = itemSets[0]!
    const fields = {type: 'RANDOM_DIRECT_AVATAR_ITEMS_SET', avatarItemsSetOfferId: set.id}
    order(shop, fields)
    // The set still lies in its unopened chest and its items are not in the inventory yet, but the
    // world already counts it as owned.
    expect(() => order(shop, fields)).toThrow('already owned')
    await shop.dispatch(loadInventory())
    // The set's chest is listed before the one that the player had from the start: opening the
    // first gives exactly the items of the set.
    await shop.dispatch(openLootBox(shop.read(availableLootBoxes)[0]!.id))
    expect(shop.read(lootBoxOpenedItems)!.flatMap(item => item.avatarItemId ?? [])).toEqual(set.avatarItemIds)
    expect(shop.owned.avatarItemIds).toEqual(expect.arrayContaining([...set.avatarItemIds]))
  })

  test('shows what a voucher gives, and refuses a wrong one', async () => {
    // The route parameter makes the screen start with the question for a code instead of a chest.
    const shop = await visitShop(<LootBoxScreen route={{params: {isRedeem: true}}} />)
    const gold = shop.owned.silverCount
    const enter = async (value: string) => {
      fireEvent.change(await screen.findByPlaceholderText(strings.loot_box_redeem_code, {}, SLOW), {target: {value}})
      await press(strings.loot_box_redeem)
    }
    await enter('WRONG')
    await screen.findByText(strings.loot_box_redeem_code_invalid, {}, SLOW)
    // The answer to a code says nothing about the one that is typed by now.
    shop.next('/vouchers/redeem', {delayMs: 200})
    // The answer is held back for 200 ms, and the field is changed before that. The wait of 500 ms
    // then outlasts the answer, so a late refusal would have shown by the time it is looked for.
    await enter('WRONGER')
    fireEvent.change(screen.getByPlaceholderText(strings.loot_box_redeem_code), {target: {value: 'LANTERN'}})
    await act(() => settled(500))
    expect(screen.queryByText(strings.loot_box_redeem_code_invalid)).toBeNull()
    await enter('LANTERN')
    await screen.findByText('500x Gold', {}, SLOW)
    // The voucher's 500 gold is added once to what was there before the wrong codes, and the
    // dialog has closed by itself.
    await waitFor(() => expect([shop.read(ownedGold), shop.openDialogs()]).toEqual([gold + 500, []]))
  })
})

test('the prize of a slow voucher is still there when another has been entered', async () => {
  const shop = await visitShop()
  // No screen is rendered, so nothing shows or clears the first prize before the second code is
  // sent. One item from each code makes two.
  await shop.dispatch(sendRedeemCode('LANTERN'))
  await shop.dispatch(sendRedeemCode('FINEHAT'))
  expect(shop.read(lootBoxOpenedItems)).toHaveLength(2)
})

test('a code that is refused after its dialog was closed is named', async () => {
  const shop = await visitShop()
  // The void keeps act synchronous: handed a promise, act would have to be awaited.
  act(() => void shop.dispatch(showModal(MODAL_REDEEM_VOUCHER)))
  const field = await screen.findByPlaceholderText(strings.loot_box_redeem_code, {}, SLOW)
  fireEvent.change(field, {target: {value: 'WRONG'}})
  shop.next('/vouchers/redeem', {delayMs: 300})
  await press(strings.loot_box_redeem)
  // Closes the dialog within the 300 ms before the refusal. The field is gone by then, so the
  // alert carries the code as its title to say which one was meant.
  act(() => void shop.dispatch(hideModal(MODAL_REDEEM_VOUCHER)))
  await waitFor(
    () => expect(shop.alert()).toMatchObject({title: 'WRONG', msg: strings.loot_box_redeem_code_invalid}),
    SLOW,
  )
})

test('the prize of a voucher that came after the player had left is not covered by the next question', async () => {
  const shop = await visitShop()
  // The prize is in the store before the screen is mounted, as when the answer arrives after the
  // player has gone elsewhere.
  await shop.dispatch(sendRedeemCode('LANTERN'))
  render(
    <Provider store={shop}>
      <LootBoxScreen route={{params: {isRedeem: true}}} />
    </Provider>,
  )
  await screen.findByText('500x Gold', {}, SLOW)
  // The route asks for a code, which would open the dialog at once, but a waiting prize goes
  // first. The question comes only after the player has continued and asked for it.
  expect(shop.openDialogs()).toEqual([])
  await press(strings.common_continue)
  await press(strings.loot_box_redeem_code_enter)
  await screen.findByPlaceholderText(strings.loot_box_redeem_code, {}, SLOW)
})

describe('a calendar', () => {
  // Loads the flags and then the calendars, so the tests below can read a calendar from the store
  // without waiting.
  async function visitCalendars() {
    const shop = await visitShop()
    await shop.dispatch(loadFeatureFlags())
    await shop.dispatch(getCalendars())
    return shop
  }

  // Counts whole days, rounded down: one millisecond short of a day gives 0, a full day 1. Beyond
  // the duration the count stays at 12, and before the start it is -1, not 0.
  test.each([
    [-1, -1],
    [DAY - 1, 0],
    [DAY, 1],
    [40 * DAY, 12],
  ])('has after %i ms %i doors to open', (elapsed, doors) => {
    const calendar = new Calendar({startTime: new Date(0).toISOString(), durationInDays: 12})
    expect(calendar.numberOfClaimableRewards(elapsed)).toBe(doors)
  })

  test('is bought in its dialog, and opens the doors that are due and no more', async () => {
    const shop = await visitCalendars()
    act(() => void shop.dispatch(showModal(MODAL_CALENDAR, {calendarId: 'snow'})))
    // The button is found by its price of 110 gems.
    await press(/110/)
    await screen.findByText(strings.common_open_all, {}, SLOW)
    // One claim's answer gets lost on the way, and the run through the open doors has to cope with
    // it.
    loseAnswer('/calendars/claimReward')
    runFakeTimers()
    await press(strings.common_open_all)
    // Goes on until a countdown is shown and nothing is marked as busy any more, which is when the
    // run has ended.
    while (!screen.queryByRole('timer') || screen.queryByRole('status')) await pass(1500)
    // Three doors were due and three are claimed, the one with the lost answer included. 5000 gems
    // less the price of 110 leave 4890.
    expect([shop.read(calendarById('snow'))!.claimedRewards.length, shop.owned.gemCount]).toEqual([3, 4890])
    await showsWorldsGold(shop)
    // A fourth claim in the same state gets false and an alert, because no further door is due.
    expect(await act(() => shop.dispatch(claimNextCalendarReward('snow')))).toBe(false)
    expect(shop.alert()?.msg).toBe(strings.calendar_claim_failed)
  })

  test('whose tile is pressed is not bought without a question', async () => {
    const shop = await visitCalendars()
    const forest = shop.read(purchasableCalendarById('forest'))!
    // The flag decides which way a press leads, so both ways are tried in one visit and their
    // dialogs stay open together.
    for (const season36QOLEnabled of [true, false]) {
      act(() =>
        shop.dispatch(
          featureFlagsSet({featureFlags: new FeatureFlags({season36QOLEnabled, legacyCalendarsActive: true})}),
        ),
      )
      await act(async () => shop.dispatch(handleCalendarPressed(forest)))
    }
    // The search is limited to the question, since the calendar's own dialog is open as well and
    // may hold the same texts.
    const question = within(await screen.findByTestId(MODAL_GEM_OFFER_CLAIM_CONFIRMATION, {}, SLOW))
    for (const text of [forest.title!, forest.description!]) question.getByText(text)
    // Between them the two presses opened the calendar and the question, and the 5000 gems are
    // untouched.
    expect([shop.openDialogs(), shop.owned.gemCount]).toEqual([
      [MODAL_CALENDAR, MODAL_GEM_OFFER_CLAIM_CONFIRMATION],
      5000,
    ])
  })

  test('that another device has bought is refused, and then shown as owned', async () => {
    const shop = await visitCalendars()
    // Bought in the world only, so the app still offers the calendar and sends a second order for
    // it.
    order(shop, {type: 'CALENDAR_DEFAULT', calendarId: 'snow'})
    await act(() => shop.dispatch(buyCalendar(shop.read(purchasableCalendarById('snow'))!, () => {})))
    // 4890 means that 110 gems were paid once, by the other device, and the refused order cost
    // nothing.
    expect([shop.alert()?.msg, shop.owned.gemCount]).toEqual([strings.purchase_error_owned_self, 4890])
    await waitFor(() => expect(shop.read(calendarById('snow'))?.owned).toBe(true))
  })

  test('is refused beyond the limit, by the app and by the world', async () => {
    const shop = await visitCalendars()
    // Three legacy calendars reach the limit. They are bought in the world, and the app has not
    // loaded its calendars since.
    for (const calendarId of ['spring', 'harbour', 'harvest']) order(shop, {type: 'CALENDAR_LEGACY', calendarId})
    const gems = shop.owned.gemCount
    // Goes straight to the payment, without the check that comes with pressing buy, so the refusal
    // is the world's. The gems stay as they were.
    await act(() =>
      shop.dispatch(payGemOrder({gemOffer: shop.read(gemOfferByType('CALENDAR_LEGACY'))!, calendarId: 'forest'})),
    )
    expect([shop.alert()?.title, shop.owned.gemCount]).toEqual([strings.calendar_too_many_title, gems])
    await press(strings.common_ok)
    await shop.dispatch(getCalendars())
    // After loading, the app knows of the three and refuses by itself: the same alert, with no
    // dialog opened.
    await act(() => shop.dispatch(buyCalendar(shop.read(purchasableCalendarById('forest'))!)))
    expect([shop.alert()?.title, shop.openDialogs()]).toEqual([strings.calendar_too_many_title, []])
  })
})

describe('the golden wheel', () => {
  async function spin() {
    await press(strings.ads_wheel_spin)
    await screen.findByRole('alertdialog', {}, SLOW)
    // With enough roses the dialog is a question with a way to cancel, and the price is pressed.
    // With too few it is a plain alert without that button, and it is left standing.
    if (screen.queryByText(strings.common_cancel)) await press('3 roses')
  }

  test('stops on what the server chose, also when the answer is late', async () => {
    const shop = await visitShop(<WheelOfFortuneGold />)
    // Eight fields with the winner, 60, in sixth place, which is index 5. A field spans 360 / 8 =
    // 45 degrees, so the wheel has to end at -5 * 45 = -225 degrees.
    const body = [10, 20, 30, 40, 50, 60, 70, 80].map(silver => ({type: 'SILVER_RARE', silver, winner: silver === 60}))
    shop.next('/rewards/goldenWheelSpin', {status: 200, body, delayMs: 1500})
    runFakeTimers()
    await spin()
    await pass(14_000)
    // After 14 seconds no prize may be shown yet. The loop then steps on until it is there, so the
    // exact length of the turn is not fixed here.
    expect(screen.queryByTestId('wheel-prize')).toBeNull()
    while (!screen.queryByTestId('wheel-prize')) await pass(1000)
    expect([screen.getByTestId('wheel').style.transform, screen.getByTestId('wheel-prize').textContent]).toEqual([
      'rotate(-225deg)',
      '60x Gold',
    ])
  })

  test.each([true, false])(
    'turns also for whoever has left it and come back before the answer, pressing again: %s',
    async pressesAgain => {
      const shop = await visitShop()
      const open = () =>
        render(
          <Provider store={shop}>
            <WheelOfFortuneGold />
          </Provider>,
        )
      // The delay of 1500 ms leaves time to unmount the wheel and mount a new one before the
      // answer comes.
      shop.next('/rewards/goldenWheelSpin', {delayMs: 1500})
      const {unmount} = open()
      await spin()
      await press(strings.common_cancel)
      unmount()
      open()
      // Without a second press the new wheel first shows its button, so the button's later
      // disappearance can only come from the answer to the old spin.
      if (pressesAgain) await spin()
      else await screen.findByText(strings.ads_wheel_spin, {}, SLOW)
      await waitFor(() => expect(screen.queryByText(strings.ads_wheel_spin)).toBeNull(), SLOW)
    },
  )

  test.each([
    [3, 1],
    [2, 0],
  ])('with %i roses spins %i times', async (roseCount, spins) => {
    const shop = await visitShop(<WheelOfFortuneGold />)
    // The roses are set in the world, and the app learns of them by loading the inventory.
    shop.owned.roseCount = roseCount
    await act(() => shop.dispatch(loadInventory()))
    runFakeTimers()
    await spin()
    // Twenty steps of a second rather than one jump, so React renders in between and timers set by
    // a render are run too.
    for (let second = 0; second < 20; second++) await pass(1000)
    expect(shop.paths().filter(path => path.includes('goldenWheelSpin'))).toHaveLength(spins)
    // Three roses less one spin at 3 leave 0 and no alert. Two roses stay 2, and the alert tells
    // why nothing turned.
    expect([shop.read(ownedRoses), !!shop.alert()]).toEqual([roseCount - 3 * spins, !spins])
    await showsWorldsGold(shop)
  })
})

test('by a clock that runs ahead, a wheel asks for its next rewards now and then, and once at a time', async () => {
  // Date is faked here as well, unlike in the tests above, so the time that the component compares
  // with moves along with the jumps.
  vi.useFakeTimers()
  let finish = () => {}
  // The promise stays open until finish is called, which stands for a reload that is still under
  // way.
  const reload = vi.fn(() => new Promise<void>(resolve => (finish = resolve)))
  // The time lies 30 seconds back, so by this clock the rewards are due already at the first
  // render.
  render(<NewRewardsTimer time={new Date(Date.now() - 30_000).toISOString()} reload={reload} />)
  const callsAfter = async (ms: number) => {
    await pass(ms)
    return reload.mock.calls.length
  }
  // One call within 20 seconds: as long as the first has not finished, no second is made.
  expect(await callsAfter(20_000)).toBe(1)
  finish()
  // The pause counts from the end of the reload. After 8 seconds there is still one call, after 12
  // there are two.
  expect(await callsAfter(8000)).toBe(1)
  expect(await callsAfter(4000)).toBe(2)
})
