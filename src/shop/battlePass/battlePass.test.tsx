/*
 * Plays the battle pass through against a test server: buying the pass, tiers and coin shop items,
 * with failures, lost answers and late answers in between. `openPass` drives the real dialogs by
 * their buttons, while `visitRich` skips the dialogs and runs purchases on a clock of its own.
 * Most checks compare what the app shows or stores with what the server's belongings hold.
 */
import {act, screen, waitFor} from '@testing-library/react'
import {afterEach, expect, test, vi} from 'vitest'
import {DAY, HOUR} from '~/base/durations'
import {hideModal, showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGems, ownedGold} from '~/inventory/state/inventory'
import {seasonTimingText} from '~/shop/battlePass/BattlePassTimerText'
import {
  claimBattlePassRewardWithGoldOrGems,
  getCurrentBattlePassAndSeason,
  getBattlePassCoinShop,
} from '~/shop/battlePass/operations'
import {KEY_BATTLE_PASS, KEY_COIN_SHOP} from '~/shop/battlePass/state'
import {MODAL_BATTLE_PASS, MODAL_BATTLE_PASS_CLAIM_TIER, MODAL_GET_BATTLE_PASS} from '~/shop/dialogIds'
import {getGemOffers} from '~/shop/operations/offers'
import {payGemOrder} from '~/shop/purchase/gemOffers'
import {BattlePass, BattlePassSeason} from '~/shop/records/battlePass'
import {battlePassCoinOffers, goldOffers} from '~/shop/state/gemOffers'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {ownsPass} from '../../../server/core/battlePass.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {loseAnswer, settled, visitHub} from '../../../tests/visitHub'
import {press, SLOW, visitShop} from '../../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})
// Several tests replace the clock, and a fake one left behind would stall the next test.
afterEach(() => vi.useRealTimers())

/** Maren holds the pass of the first season, and not that of the next. */
async function openPass({isNextSeason = false} = {}) {
  // The season is loaded once before the clock moves and again after it, so the app passes from
  // one season to the next as it would for a returning player.
  const shop = await visitShop()
  await shop.dispatch(getCurrentBattlePassAndSeason())
  if (isNextSeason) {
    const later = Date.now() + 42 * DAY
    // Only `Date` is faked. Real timers go on running, so requests and waits finish by themselves.
    // The server has its own clock, which must be set to the same moment.
    vi.useFakeTimers({toFake: ['Date'], now: later, shouldAdvanceTime: true})
    vi.spyOn(shop.world, 'now').mockReturnValue(later)
  }
  // Exactly the gold price of the pass, so a purchase for gold leaves 0 and a second one could not
  // be paid.
  shop.owned.silverCount = 1500
  // One after another, and before the dialog opens, so that its first drawing has offers and coin
  // shop.
  for (const load of [getCurrentBattlePassAndSeason, getBattlePassCoinShop, getGemOffers, loadInventory])
    await shop.dispatch<unknown>(load())
  act(() => void shop.dispatch(showModal(MODAL_BATTLE_PASS, {})))
  // `pass` reads the store on each call; a value taken here would miss the purchase.
  return {...shop, pass: () => shop.read(KEY_BATTLE_PASS)!}
}

// From 5,000 gems, 120 leave 4,880 and 300 leave 4,700. The bundle brings 25 tiers of 400 XP. Its
// row gives no gold, which leaves the gold unchecked.
test.each([
  {button: '1,500 gold', gold: 0, gems: 5000, xp: 0},
  {button: '120 gems', gold: 1500, gems: 4880, xp: 0},
  {button: '300 gems', gems: 4700, xp: 25 * 400},
])('the pass is bought for $button', async ({button, gold, gems, xp}) => {
  const shop = await openPass({isNextSeason: true})
  await press(strings.common_buy)
  await press(button)
  await waitFor(() => expect([shop.openDialogs(), shop.pass().claimed]).toEqual([[MODAL_BATTLE_PASS], true]), SLOW)
  // Ownership is asked of the server and XP of the app, so the two cannot drift apart unnoticed.
  expect([ownsPass(shop.world, READY_PLAYER.id), shop.pass().xp, shop.owned.gemCount]).toEqual([true, xp, gems])
  if (gold !== undefined) expect(shop.owned.silverCount).toBe(gold)
})

test('of two prices that are pressed at once, one is paid', async () => {
  const shop = await openPass({isNextSeason: true})
  await press(strings.common_buy)
  const prices = await Promise.all(['1,500 gold', '120 gems'].map(name => screen.findByRole('button', {name}, SLOW)))
  // Both clicks fall into one `act`, so the second comes before the dialog is drawn again. The
  // first one wins: the gold is gone, the gems are untouched and no error appears.
  act(() => prices.forEach(button => button.click()))
  await waitFor(() => expect(shop.openDialogs()).toEqual([MODAL_BATTLE_PASS]), SLOW)
  expect([shop.owned.silverCount, shop.owned.gemCount, shop.alert()]).toEqual([0, 5000, undefined])
})

test('a pass that was paid for counts as bought, whatever fails afterwards', async () => {
  const shop = await openPass({isNextSeason: true})
  // The player's own data fails after the payment, nine times over, so that repeating the request
  // does not help either.
  shop.next('/players/meAndCheckAppVersion', {status: 500, times: 9})
  await press(strings.common_buy)
  await press('1,500 gold')
  await waitFor(() => expect(shop.openDialogs()).toEqual([MODAL_BATTLE_PASS]), SLOW)
  expect([shop.alert(), shop.owned.silverCount]).toEqual([undefined, 0])
})

// 500 is a failed request, while 204 is a successful one without a shop. The player gets the same
// message for both.
test.each([500, 204])('a coin shop that answers %i is reported, and no dialog opens', async status => {
  const shop = await openPass()
  shop.next('/battlePass/coinShop', {status, times: 9})
  await press(strings.battle_pass_coin_shop)
  await screen.findByText(strings.shop_load_failed, {}, SLOW)
  expect(shop.openDialogs()).toEqual([MODAL_BATTLE_PASS])
})

test('a coin shop that comes late covers neither the tier that is being bought nor the pass that was opened again', async () => {
  const shop = await openPass()
  const openSlowShop = () => {
    // The answer takes 200 ms, long enough to press something else first. The waits of 500 ms
    // below outlast it, so a dialog that opened late would be seen.
    shop.next('/battlePass/coinShop', {delayMs: 200})
    return press(strings.battle_pass_coin_shop)
  }
  await openSlowShop()
  await press(strings.battle_pass_claim_reward)
  await act(() => settled(500))
  expect(shop.openDialogs()).toEqual([MODAL_BATTLE_PASS, MODAL_BATTLE_PASS_CLAIM_TIER])

  // The second half closes the pass and opens it again. The dialog in front then has the same id
  // as before, so comparing ids alone would let the coin shop through.
  act(() => shop.dispatch(hideModal(MODAL_BATTLE_PASS_CLAIM_TIER)))
  await openSlowShop()
  await press(strings.common_close)
  act(() => void shop.dispatch(showModal(MODAL_BATTLE_PASS, {})))
  await act(() => settled(500))
  expect(shop.openDialogs()).toEqual([MODAL_BATTLE_PASS])
})

test('a failed purchase for gold says so and leaves the offer open', async () => {
  const shop = await openPass({isNextSeason: true})
  shop.next('/battlePass/claimWithGold', {status: 409, body: {message: 'No'}})
  await press(strings.common_buy)
  await press('1,500 gold')
  await screen.findByText(strings.purchase_failed_title, {}, SLOW)
  // The purchase dialog is still the last one opened, and the 1,500 gold are still there.
  expect([shop.openDialogs().at(-1), shop.owned.silverCount]).toEqual([MODAL_GET_BATTLE_PASS, 1500])
})

test.each([false, true])('a tier is bought for gems, an item for coins; answers are lost: %s', async isLost => {
  const shop = await openPass()
  // Lost answers must lead to the same balances as the plain run, which shows that a purchase is
  // not paid twice.
  if (isLost) ['/battlePass/rewards/claimWithGems', '/battlePass/coinShop/claim'].forEach(loseAnswer)
  await press(strings.battle_pass_claim_reward)
  await press('12 gems')
  await waitFor(() => expect(shop.openDialogs()).toEqual([MODAL_BATTLE_PASS]), SLOW)
  // One tier for 12 gems: 5,000 becomes 4,988, and the XP stands at eight tiers of 400.
  expect([shop.pass().xp, shop.owned.gemCount]).toEqual([3200, 4988])

  await press(strings.battle_pass_coin_shop)
  // The word boundary keeps a price such as 120 from matching.
  await press(/\b20 /)
  await press('20 battle pass coins')
  await waitFor(() => expect(shop.pass().coinCount).toBe(10), SLOW)
  const [reward] = shop.read(KEY_COIN_SHOP)!.rewards
  // The item has to be marked in the coin shop and also be among the player's belongings.
  expect([reward!.claimed, shop.owned.owns('avatarItems', reward!.avatarItemId!)]).toEqual([true, true])
})

// One row for each kind of text. At 2.5 days 7.5 are left, shown as 7. After the end, 130 XP at 50
// per tier read as tier 2.
test.each([
  [-DAY, /^Season 4 starts on /],
  [2.5 * DAY, /^Season 4 ends in 7 days/],
  [10 * DAY - 5 * HOUR, /: 05:00:00$/],
  [10 * DAY + 1000, /ended.*tier 2/],
])('%i ms into a season of ten days its timing reads %s', (elapsed, text) => {
  const startTime = '2026-01-05T12:00:00.000Z'
  // The season looks at the clock itself, so the faked time and the `now` passed below have to
  // agree.
  vi.useFakeTimers({now: Date.parse(startTime) + elapsed})
  const season = new BattlePassSeason({startTime, number: 3, durationInDays: 10, xpPerReward: 50})
  expect(seasonTimingText(season, new BattlePass({xp: 130}), Date.now())).toMatch(text)
})

/** With money, and on a clock that the test moves. */
async function visitRich() {
  const hub = await visitHub()
  // Tiers are also sold for gold by then.
  hub.world.clockShift += 20 * DAY
  Object.assign(belongings(hub.world, READY_PLAYER.id), {silverCount: 5000, gemCount: 5000})
  // Loaded before the timers are faked: from then on time stands still except inside `buy`, and a
  // request that waits for a timer would hang.
  for (const load of [getCurrentBattlePassAndSeason, getGemOffers, loadInventory]) await hub.dispatch<unknown>(load())
  vi.useFakeTimers()
  return {
    ...hub,
    balances: () => [hub.read(ownedGold), hub.read(ownedGems)],
    /** Whether it was bought; nothing when it is still waited for. */
    async buy(purchase: Operation<Promise<unknown>>) {
      let result: unknown
      // Not awaited, because the purchase may need the clock that moves only on the next line. The
      // 20 seconds there leave room for waits between attempts.
      void hub.dispatch(purchase).then(value => (result = value))
      await vi.advanceTimersByTimeAsync(20_000)
      return result
    },
  }
}

test('whoever pays for coins has them, and goes on buying, while the pass cannot be loaded', async () => {
  const hub = await visitRich()
  // Fails for good, so reloading the pass cannot succeed within the test.
  hub.next('/battlePass/seasonAndBattlePass', {status: 500, times: 1000})
  const [coins, gold] = [hub.read(battlePassCoinOffers)[0]!, hub.read(goldOffers)[0]!]
  // The purchase counts as done although the load that follows it fails.
  expect(await hub.buy(payGemOrder({gemOffer: coins, load: getCurrentBattlePassAndSeason()}))).toBe(true)
  expect(await hub.buy(payGemOrder({gemOffer: gold}))).toBe(true)
  // Gold rises by the reward of the second offer, and gems fall by the price of each offer once.
  expect(hub.balances()).toEqual([5000 + gold.goldReward, 5000 - coins.costInGems - gold.costInGems])
})

test('a tier that was paid with gems, and never heard of, is not paid again with gold', async () => {
  const hub = await visitRich()
  const tierFor = (price: number, currency: 'gems' | 'gold') =>
    hub.buy(claimBattlePassRewardWithGoldOrGems({price, currency}))
  const ask = fetch
  let isBroken = false
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    // The first request reaches the server and its answer is thrown away; later ones do not get
    // there at all. The gems are thus spent while the app hears only of failures.
    if (!isBroken) await ask(url, init)
    isBroken = true
    throw new TypeError('Failed to fetch')
  })
  // The app cannot know that it was paid, so it reports a failure.
  expect(await tierFor(12, 'gems')).toBe(false)
  vi.stubGlobal('fetch', ask)
  // With the connection back, the attempt with gold succeeds because the tier is already there.
  // The gold stays at 5,000, the gems have paid once, and the XP shows a single new tier.
  expect(await tierFor(200, 'gold')).toBe(true)
  expect([...hub.balances(), hub.read(KEY_BATTLE_PASS)?.xp]).toEqual([5000, 4988, 8 * 400])
})
