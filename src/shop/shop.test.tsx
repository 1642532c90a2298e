/*
 * Plays the shop against a test server: components are drawn or operations dispatched, buttons are
 * pressed, and the outcome is compared. `shop.owned` is what the server holds, while `shop.read`
 * asks the state of the app, so the two can be made to differ on purpose. Delays, failures and
 * lost answers are arranged before the request that they are meant for. Most sums start from 5,000
 * gems, so 4,970 means that 30 were paid once. Many tests also check that `shop.push` was not
 * called, which shows that nobody was led to another screen.
 */
import {act, fireEvent, screen, waitFor, within} from '@testing-library/react'
import {afterEach, expect, onTestFinished, test, vi} from 'vitest'
import {hideAlert, hideAllModals, showAlert, showModal} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CUSTOM_GAMES,
  SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
  SCREEN_GAME,
  SCREEN_HOME,
  SCREEN_INVENTORY,
  SCREEN_LOBBY,
  SCREEN_PLAY,
  SCREEN_SEND_GIFT_STEP_2,
  SCREEN_SHOP,
} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {ownsCustomGames} from '~/customgames/state'
import {initIntros} from '~/intros/operations'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGems, ownedGold, ownInventory, ownsCustomPremium} from '~/inventory/state/inventory'
import {answer, called, stored} from '~/platform/fake/current'
import type {StoreProduct} from '~/platform/services'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {setNewBattlePassReward} from '~/shop/battlePass/state'
import {
  MODAL_OFFER_WISHLIST,
  MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS,
  MODAL_ROLE_CARDS_PURCHASE,
} from '~/shop/dialogIds'
import {BonusFooter} from '~/shop/offers/BonusFooter'
import {hotSpotGrid} from '~/shop/offers/kind'
import {offersOnShelf, openOffer, priceOf} from '~/shop/offers/listing'
import {PreviewOverlay} from '~/shop/offers/PreviewOverlay'
import {PurchaseInfoSection} from '~/shop/offers/PurchaseInfoSection'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {claimMonthlyBundleDay, handleClickCustomGames} from '~/shop/operations/shop'
import {confirmGemOffer, payGemOrder} from '~/shop/purchase/gemOffers'
import {BattlePassReward} from '~/shop/records/battlePass'
import {AvatarItemSet} from '~/shop/records/itemSets'
import {GemOffer, RotatingLimitedOffer} from '~/shop/records/offers'
import {RewardAnimation} from '~/shop/rewards/RewardAnimation'
import {holdRewards, pendingReward, showReward} from '~/shop/rewards/state'
import {pageOfCount, pageOfItem} from '~/shop/screen/LoyaltyTokensInfoModal'
import {pileOf, ShopOfferGold, ShopOfferRoleCards, ShopOfferXpBoosters} from '~/shop/screen/packs'
import {Extras} from '~/shop/screen/promotions'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {loadStoreProducts} from '~/shop/store/operations'
import {wishlistApi} from '~/shop/wishlist/api'
import {addToWishlist, getAllOffers, setFilter} from '~/shop/wishlist/operations'
import {visibleOffers} from '~/shop/wishlist/state'
import {SOUNDS} from '~assets/out/sounds'
import {startOffer} from '../../server/core/offers.ts'
import {issueReceipt} from '../../server/core/store.ts'
import {openScreens} from '../../tests/screens'
import {loseAnswer, settled} from '../../tests/visitHub'
import {press, SLOW, visitShop, type ShopVisit} from '../../tests/visitShop'

// Without a layout a list draws nothing: here it draws its first item.
vi.mock('~/ui/layout/List', () => ({
  // Vitest moves this call above the imports, so the components get the replacement too. A test
  // can reach just the first item of a list, such as the first bundle in the wishlist.
  List: ({items, draw}: {items: []; draw: (item: never) => never}) => draw(items.at(0)!),
}))
vi.setConfig({testTimeout: 30_000})
// The two tests of reward animations switch to fake timers and do not switch back. Without this,
// timeouts in a later test would stand still.
afterEach(() => vi.useRealTimers())

test('piles of gold grow with the pack; loyalty pages begin where the last item of a set is reached', () => {
  // Writes the pile of each pack as one digit. Four packs give 1236: the first has the smallest
  // pile and the last the largest, with the steps between them spread out.
  const piles = (count: number) => Array.from({length: count}, (_, index) => pileOf(index, count)).join('')
  expect([1, 2, 3, 4, 5, 8].map(piles)).toEqual(['1', '16', '146', '1236', '12346', '12345556'])
  // Both sides of a limit are tried: 49 tokens are still on page 0 and 50 open page 1, while
  // anything from 1,250 stays on page 7. An item that needs exactly 50 belongs to page 0, as the
  // last one reached there.
  expect([49, 50, 1249, 1250, 9000].map(pageOfCount)).toEqual([0, 1, 6, 7, 7])
  expect([50, 51, 9000].map(neededTokens => pageOfItem({neededTokens}))).toEqual([0, 1, 7])
})

test.each([false, true])('gold is bought for gems, also if the answer is lost: %s', async isLost => {
  const shop = await visitShop(<ShopOfferGold columns={3} />)
  // Comes after the visit and before the press, so that it hits the purchase. The server has then
  // sold the gold although the app hears nothing, and the expectations are the same as without the
  // loss.
  if (isLost) loseAnswer('/gemOffers/purchases')
  // The server's record keeps gold under `silverCount`. It is read before the purchase, as the
  // record changes with it.
  const gold = shop.owned.silverCount
  await press(/^Gold: 700/)
  await press('30 gems')
  await waitFor(() => expect(shop.openDialogs()).toEqual([]))
  expect([shop.read(ownedGold), shop.read(ownedGems)]).toEqual([gold + 700, 4970])
  // One announcement and no alert: recovering from the lost answer must neither report an error
  // nor announce the purchase twice.
  expect([shop.alert(), called('device.announce')]).toEqual([undefined, [['Bought. You have 4,970 gems.']]])
})

test('gems that another device has spent are no purchase of this one', async () => {
  const shop = await visitShop(<ShopOfferGold columns={3} />)
  const gold = shop.owned.silverCount
  // Changed on the server after the visit, so the app still counts 5,000 gems and lets the player
  // confirm. The refusal comes from the server.
  shop.owned.gemCount = 20
  await press(/^Gold: 700/)
  await press('30 gems')
  await screen.findByText(strings.common_not_enough_gems, {}, SLOW)
  // The app must also take over the true count of 20, not just keep the gold as it was.
  await waitFor(() => expect([shop.read(ownedGold), shop.read(ownedGems)]).toEqual([gold, 20]))
})

// The player has 5,000 gems. A price of 0 leaves the offer's own cost in force, so 5,001 is too
// much in the first row; another price replaces it, so a cost of 9,000 at the price 5,000 can be
// bought in the last. Having exactly enough suffices, and missing gems are named before missing
// loyalty tokens.
test.each([
  [{costInGems: 5001, minLoyaltyTokenCount: 99}, 0, 'common_not_enough_gems'],
  [{costInGems: 1}, 5001, 'common_not_enough_gems'],
  [{costInGems: 5000, minLoyaltyTokenCount: 99}, 0, 'min_loyalty_tokens_description_error'],
  [{costInGems: 9000}, 5000, 'inventory_buy_this_item'],
] as const)('the confirmation of %j at the price %i says %s', async (offer, priceInGems, text) => {
  const shop = await visitShop()
  act(() => shop.dispatch(confirmGemOffer({gemOffer: new GemOffer(offer), priceInGems})))
  await screen.findByText(strings[text], {}, SLOW)
})

test('a gift that the friend owns is refused in those words', async () => {
  const shop = await visitShop()
  const handlePurchaseSuccess = vi.fn()
  const order = {
    gemOffer: new GemOffer({type: 'EMOJI_1', costInGems: 30}),
    giftRecipientId: 'resident-1',
    handlePurchaseSuccess,
  }
  // The same order goes out twice. The first gives the emoji to the friend, and the second is
  // refused because of it, so 30 gems are taken once and the success handler runs once.
  for (let attempt = 0; attempt < 2; attempt++) {
    act(() => shop.dispatch(confirmGemOffer(order)))
    await press('30 gems')
    // The first dialog has to be gone before the next round, or the press there could hit its
    // button.
    await waitFor(() => expect(shop.openDialogs()).toEqual([]))
  }
  expect([shop.alert()?.msg, shop.owned.gemCount, handlePurchaseSuccess.mock.calls.length]).toEqual([
    strings.purchase_error_owned_recipient,
    4970,
    1,
  ])
})

test('whoever has gone elsewhere during a payment stays there, and finds no open offer on the way back', async () => {
  const shop = await visitShop()
  // Makes the check of the remembered place answer false, as if the player had left it, without a
  // real change of screens.
  const rememberPlace = vi.spyOn(NavigationService, 'rememberPlace').mockReturnValue(() => false)
  // Registered at once, so the real method comes back even if an expectation below fails.
  onTestFinished(() => rememberPlace.mockRestore())
  const gemOffer = new GemOffer({type: 'ROLE_CARDS_1', costInGems: 25, roleCardCount: 1})
  // `void` drops what `dispatch` returns. `act` would otherwise be given a promise that nobody
  // awaits.
  act(() => void shop.dispatch(showModal(MODAL_ROLE_CARDS_PURCHASE, {gemOffer})))
  await press('25 gems')
  await waitFor(() => expect([shop.owned.gemCount, shop.openDialogs()]).toEqual([4975, []]), SLOW)
  expect(shop.push).not.toHaveBeenCalled()
})

test('an outfit that can only be given away leads to the choice of a friend, and is not bought', async () => {
  const shop = await visitShop()
  // The offer starts on the server alone; the app learns of it through the reload in the next
  // line, before the shelf is read.
  startOffer(shop.world, {type: 'AVATAR_ITEMS_SET', giftOnly: true})
  await shop.dispatch(getRotatingLimitedOffers(true))
  act(
    () => void shop.dispatch(openOffer(shop.read(offersOnShelf.limited).find(({canOnlyBeGifted}) => canOnlyBeGifted)!)),
  )
  await press(strings.formatString(strings.gift_offer, 100))
  await waitFor(() => expect(shop.push).toHaveBeenCalledWith(SCREEN_SEND_GIFT_STEP_2))
  // The choice of a friend comes before the payment, so the 5,000 gems are still untouched.
  expect([shop.openDialogs(), shop.owned.gemCount]).toEqual([[], 5000])
})

test.each([false, true])('the monthly bundle gives a card a day, and a failed claim keeps it', async isLost => {
  const shop = await visitShop(<ShopOfferRoleCards columns={3} />)
  // Counted before the bundle is bought, so that the one box of the first day can be told apart.
  const boxes = shop.owned.lootBoxes.length
  await press(/^30 cards/)
  await press('450 gems')
  // The first claim fails outright. Its alert is closed, and the same day must still be there to
  // press.
  shop.next('/roleCards/monthlyBundle/claimDay', {status: 500})
  await press(/^Day 1/)
  await screen.findByText(strings.role_cards_monthly_bundle_claim_failed)
  await press(strings.common_ok)
  // In the second run the repeated claim succeeds on the server but its answer is lost. The count
  // must still rise by exactly one.
  if (isLost) loseAnswer('/roleCards/monthlyBundle/claimDay')
  await press(/^Day 1/)
  await waitFor(() => expect(shop.read(ownInventory)!.lootBoxes.length).toBe(boxes + 1))
  // The next day is not due yet: the press leaves the progress dialog as the one that is open.
  await press(/^Day 2/)
  expect(shop.openDialogs()).toEqual([MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS])
})

test('role cards are bought through their offer, and wait in chests', async () => {
  const shop = await visitShop(<ShopOfferRoleCards columns={3} />)
  await press(/^5 cards/i)
  const offer = await screen.findByTestId(MODAL_ROLE_CARDS_PURCHASE)
  // The search is limited to the dialog, so a button of the same name on the shelf behind it
  // cannot be pressed by mistake.
  fireEvent.click(within(offer).getByRole('button', {name: '110 gems'}))
  await waitFor(() => expect(shop.openDialogs()).toEqual([]))
  // Five cards arrive as five chests, one for each, at 5,000 − 110 = 4,890 gems.
  const cardBoxes = shop.owned.lootBoxes.filter(({event}) => event === 'ROLE_CARDS')
  expect([cardBoxes.length, shop.owned.gemCount]).toEqual([5, 4890])
})

test('a series shows its prizes with the outfits they need, marks those that are owned, and previews them', async () => {
  // Eleven sets give prizes at 4, 8 and 11 outfits: the last prize asks for the whole series.
  const itemSets = Array.from({length: 11}, (_, index) => new AvatarItemSet({id: String(index)}))
  const shop = await visitShop(<BonusFooter offer={new RotatingLimitedOffer({type: 'NIGHTMARE_OUTFITS', itemSets})} />)
  expect(screen.getAllByText(/^\d+ outfits$/).map(text => text.textContent)).toEqual([
    '4 outfits',
    '8 outfits',
    '11 outfits',
  ])
  expect(screen.queryAllByAltText(strings.offer_owned)).toHaveLength(0)
  // Added on the server alone, so the mark appears after the inventory has been loaded again.
  shop.owned.add('backgrounds', 'kAy')
  await act(() => shop.dispatch(loadInventory()))
  expect(screen.queryAllByAltText(strings.offer_owned)).toHaveLength(1)
  await press('11 outfits: Preview')
  await waitFor(() => expect(shop.push.mock.calls).toEqual([[SCREEN_INVENTORY]]))

  // A slow preview does not follow that of another prize, from which the player is back.
  openScreens(SCREEN_SHOP)
  // Holds back the first preview by 100 ms, so the second one, pressed later, is answered earlier.
  // The wait of 200 ms outlasts both.
  shop.next('/avatarItemSetOffers/released', {delayMs: 100})
  await press('11 outfits: Preview')
  await press('8 outfits: Preview')
  await act(() => settled(200))
  // One push from the first preview above and one for the 8 outfits; the late answer for the 11
  // must not add a third.
  expect(shop.push).toHaveBeenCalledTimes(2)

  // Whoever has gone on before the set is found stays there.
  openScreens(SCREEN_SHOP)
  await press('11 outfits: Preview')
  // The player leaves between the press and the answer, so the count of pushes stays at 2.
  openScreens(SCREEN_HOME)
  await act(() => settled(200))
  expect(shop.push).toHaveBeenCalledTimes(2)
})

test('dark mode is sold where it is not free, until it is owned', async () => {
  const shop = await visitShop(<Extras columns={1} />)
  // Replaces the feature flags in the state. `act` draws the change before it returns, so the
  // queries after it need no waiting.
  const setFree = (freeDarkModeActive: boolean) =>
    act(() => shop.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({freeDarkModeActive})})))
  setFree(true)
  expect(screen.queryByText(strings.settings_dark_mode)).toBeNull()
  setFree(false)
  await press(/^Dark mode/)
  await press('40 gems')
  // The link leaves the shelf through its own condition as soon as the purchase is known to the
  // app.
  await waitFor(() => expect(screen.queryByText(strings.settings_dark_mode)).toBeNull())
  expect([shop.owned.ownsDarkMode, shop.owned.gemCount]).toEqual([true, 4960])
})

test('a booster starts at once, replaces every price by its countdown, and a second is refused', async () => {
  const shop = await visitShop(<ShopOfferXpBoosters columns={3} />)
  await press(/1 hour/)
  await press('20 gems')
  // Three countdowns, one for each booster on the shelf, although just one was bought.
  await waitFor(() => expect([screen.getAllByRole('timer').length, shop.openDialogs()]).toEqual([3, []]))
  await press(/3 hours/)
  await press('45 gems')
  await screen.findByText(strings.xp_booster_already_active_error)
  // The first booster cost 20 gems; the 45 of the refused one were not taken.
  expect(shop.owned.gemCount).toBe(4980)
})

test('custom games are unlocked for gold, also if the answer is lost, which makes premium cheaper; both lead back to where they were needed', async () => {
  const shop = await visitShop()
  // Custom games are the screen from which the need arises in the first half; the second half
  // starts from the settings of a lobby instead.
  openScreens(SCREEN_PLAY, SCREEN_CUSTOM_GAMES)
  loseAnswer('/customGames/claimWithGold')
  act(() => shop.dispatch(handleClickCustomGames()))
  // The price of premium while custom games are still locked. Further down it is 200, since they
  // have been bought by then.
  await screen.findByRole('button', {name: '300 gems'}, SLOW)
  await press(/^1,?000 gold/)
  await press('1,000 gold')
  // The player starts with 1,240 gold, so 240 are left. A second charge after the lost answer
  // would show here.
  await waitFor(() => expect([shop.read(ownsCustomGames), shop.read(ownedGold)]).toEqual([true, 240]))
  expect(shop.alert()).toBeUndefined()
  await waitFor(() => expect(shop.openDialogs()).toEqual([]))

  const lobby = openScreens(SCREEN_LOBBY, SCREEN_CUSTOM_GAMES_GAME_SETTINGS, SCREEN_SHOP)
  act(() => shop.dispatch(handleClickCustomGames()))
  // Pressed twice: first on the offer, then on the confirmation that names the same price.
  await press('200 gems')
  await press('200 gems')
  await waitFor(() => expect(shop.read(ownsCustomPremium)).toBe(true))
  expect(shop.owned.gemCount).toBe(4800)
  // The shop is taken off the stack, which uncovers the settings of the lobby. Pushing them again
  // would leave the shop underneath, hence the check of `push` below.
  await waitFor(() => expect(lobby.names()).toEqual([SCREEN_LOBBY, SCREEN_CUSTOM_GAMES_GAME_SETTINGS]))
  expect(shop.push).not.toHaveBeenCalled()
})

/** Presses the price of an offer for money. The checkout stays open until `pay` is called. */
async function buyBundle(shop: ShopVisit) {
  startOffer(shop.world, {type: 'BUNDLE', index: 1})
  // The fake store answers with the products of the test server, so the ids of the two agree. It
  // has to be set before `loadStoreProducts` asks for them.
  answer('store.getProducts', await (await fetch('http://localhost/store/products')).json())
  await act(() => Promise.all([shop.dispatch(getRotatingLimitedOffers(true)), shop.dispatch(loadStoreProducts())]))
  openScreens(SCREEN_SHOP)
  const offer = shop.read(offersOnShelf.limited).find(({type}) => type === 'BUNDLE')!
  // Read after both loads, as the price of a bundle is a product of the store. The receipt must
  // later be issued for the same product.
  const {productId} = shop.read(priceOf(offer)) as StoreProduct
  // Set when the app calls `store.buy`, which happens after the press on the price. Until then
  // there is nothing to call.
  let pay!: (receipt: string) => void
  answer('store.buy', () => new Promise(resolve => (pay = resolve)))
  act(() => void shop.dispatch(openOffer(offer)))
  await press(/€/)
  // Wrapped in a function that reads `pay` when it is called and issues the receipt at that
  // moment. Being async, it can be handed to `act` and awaited.
  return {offer, pay: async () => pay(issueReceipt(shop.world, productId))}
}

test.each([SCREEN_GAME, SCREEN_LOBBY])('a payment that ends in %s leaves the player there', async screenId => {
  const shop = await visitShop()
  const {pay} = await buyBundle(shop)
  // The screens change while the checkout is still open, so the payment ends in a place where it
  // did not begin.
  openScreens(SCREEN_HOME, screenId)
  await act(pay)
  await waitFor(() => expect(shop.openDialogs()).toEqual([]), SLOW)
  // Not even an alert may appear over a game or a lobby, unlike on the other screens in the next
  // test.
  expect([shop.push.mock.calls, shop.alert()]).toEqual([[], undefined])
})

// Each row has a name, the way the player goes on during the payment, and the dialogs that must be
// open at the end.
test.each([
  ['dialog', (shop: ShopVisit) => void shop.dispatch(showModal(MODAL_OFFER_WISHLIST)), [MODAL_OFFER_WISHLIST]],
  ['screen', () => void openScreens(SCREEN_HOME), []],
])('a payment that ends over another %s is reported there, and leads nobody away', async (_, goOn, dialogs) => {
  const shop = await visitShop()
  const {pay} = await buyBundle(shop)
  // Closes the offer but not the checkout, which can still be paid.
  await press(strings.common_cancel)
  act(() => goOn(shop))
  await act(pay)
  await screen.findByText(strings.purchase_done, {}, SLOW)
  expect([shop.openDialogs(), shop.push.mock.calls]).toEqual([dialogs, []])
})

test('an offer that was opened again during its payment closes, and leads to what was bought', async () => {
  const shop = await visitShop()
  const {offer, pay} = await buyBundle(shop)
  await press(strings.common_cancel)
  act(() => void shop.dispatch(openOffer(offer)))
  await act(pay)
  // The reopened dialog shows the offer being paid for, so it is closed and the one push happens.
  // In the test above another dialog was open, and it was left alone.
  await waitFor(() => expect([shop.openDialogs(), shop.push.mock.calls.length]).toEqual([[], 1]), SLOW)
})

test.each(['a claim', 'a preview'])('%s that ends late closes no dialog opened since', async late => {
  const series = new RotatingLimitedOffer({type: 'NIGHTMARE_OUTFITS', itemSets: []})
  const shop = await visitShop(<BonusFooter offer={series} />)
  await act(() => shop.dispatch(getRotatingLimitedOffers(true)))
  openScreens(SCREEN_SHOP)
  if (late === 'a claim') {
    const gemOffer = shop.read(gemOfferByType('ROLE_CARDS_MONTHLY_BUNDLE'))!
    // The bundle has to be paid for first, or there would be no day to claim.
    await act(() => shop.dispatch(payGemOrder({gemOffer})))
    shop.next('/roleCards/monthlyBundle/claimDay', {delayMs: 200})
    // Not awaited, so that the wishlist opens while the claim is still held back for 200 ms.
    void shop.dispatch(claimMonthlyBundleDay())
  } else await press(/^Preview|: Preview$/)
  act(() => void shop.dispatch(showModal(MODAL_OFFER_WISHLIST)))
  // Longer than the delay of the claim, so what ends late has ended before the dialogs are
  // compared.
  await act(() => settled(800))
  expect([shop.openDialogs(), shop.push.mock.calls]).toEqual([[MODAL_OFFER_WISHLIST], []])
})

test('a wish is made after a question, and taken back without one', async () => {
  const shop = await visitShop()
  await shop.dispatch(initIntros())
  act(() => void shop.dispatch(showModal(MODAL_OFFER_WISHLIST)))
  await press(strings.common_bundle_offers)
  await press(strings.outfits_wishlist_add)
  await screen.findByText(strings.outfits_wishlist_confirmation_description, {}, SLOW)
  await press(strings.common_ok)
  await screen.findByRole('button', {name: strings.outfits_wishlist_remove})
  // Asks the server, since the changed button alone would not prove that the wish was stored.
  expect(await wishlistApi.getWishlist()).toMatchObject([{offerId: 'bundle-seer', type: 'BUNDLE'}])
  await press(strings.outfits_wishlist_remove)
  await screen.findByRole('button', {name: strings.outfits_wishlist_add})
  expect(await wishlistApi.getWishlist()).toEqual([])
})

test('an owned offer is never wished for, and the filter is kept', async () => {
  const shop = await visitShop()
  // Sets both filters and reads the emoji offers that are left, so the expectations can compare
  // plain lists of offers.
  const shown = async (showOwnedOffers: boolean, showNonWishlistedOffers: boolean) => {
    await shop.dispatch(setFilter({showOwnedOffers, showNonWishlistedOffers}))
    return shop.read(visibleOffers).EMOJIS!.map(({offer}) => offer)
  }
  shop.owned.ownedEmojis = []
  await shop.dispatch(getAllOffers('EMOJIS'))
  // The names say what the two offers are about to become: at this point neither is owned nor
  // wished for.
  const [owned, wished, ...others] = await shown(true, true)
  // The first offer gets all its emojis, the second all but its first. An offer owned in part does
  // not count as owned and can still be wished for.
  for (const id of [...owned!.emojiIds, ...wished!.emojiIds.slice(1)]) shop.owned.add('emojis', id)
  await shop.setGems(1)
  shop.next('/offerWishlist', {delayMs: 30})
  // Both wishes are sent together, with one wishlist request slowed down, so they overlap.
  await Promise.all([wished!, owned!].map(offer => shop.dispatch(addToWishlist(offer))))
  // Without owned offers the first one is missing. With owned ones but without those not wished
  // for, just the second is left, which proves that the wish for the owned offer was not taken.
  expect([await shown(false, true), await shown(true, false)]).toEqual([[wished, ...others], [wished]])
  // The second filter of the last call was false, and the device keeps it as text.
  expect(stored.get('offer-wishlist-filter-show-non-wishlisted-offers')).toBe('false')
})

test('rewards wait for an advertisement, then show one after the other until a tap or their time ends them', async () => {
  const shop = await visitShop(<RewardAnimation />)
  // Switched after the visit, since loading the shop depends on real time.
  vi.useFakeTimers()
  const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
  // The hold comes first, so neither of the two rewards can appear before the next check.
  act(() => {
    shop.dispatch(holdRewards({isHeld: true}))
    shop.dispatch(showReward({reward: {type: 'GEM', amount: 5}}))
    shop.dispatch(setNewBattlePassReward(new BattlePassReward({type: 'GOLD', amount: 1})))
  })
  expect(screen.queryByTestId('reward-animation')).toBeNull()
  act(() => void shop.dispatch(holdRewards({isHeld: false})))
  fireEvent.click(screen.getByText('5x'))
  pass(200)
  // Compares the whole text, so it also fails if another reward is drawn along with the gold.
  const isGold = () => screen.getByTestId('reward-animation').textContent === strings.reward_new + strings.reward_gold
  expect(isGold()).toBe(true)
  pass(3000)
  // Joins the queue while the gold has been up for 3,000 ms. It must not push the gold aside.
  act(() => void shop.dispatch(showReward({reward: {type: 'GEM', amount: 7}})))
  expect(isGold()).toBe(true)
  pass(300)
  // A separate step, because `act` draws between the two: a timer that is started by that drawing
  // can run out here.
  pass(200)
  fireEvent.click(screen.getByText('7x'))
  pass(200)
  expect(shop.read(pendingReward)).toBeUndefined()
})

test('a reward that is won in a dialog waits until that and its alert have closed; one that a dialog covers is heard only once', async () => {
  const playEffect = vi.spyOn(SoundEffectsManager, 'playEffect')
  // Counts the sound of a reward alone, so other effects do not disturb the number.
  const fanfares = () => playEffect.mock.calls.filter(([sound]) => sound === SOUNDS.REWARD).length
  const shop = await visitShop(<RewardAnimation />)
  const cover = () => act(() => void shop.dispatch(showModal(MODAL_OFFER_WISHLIST)))
  const uncover = () => act(() => void shop.dispatch(hideAllModals()))
  cover()
  act(() => void shop.dispatch(showReward({reward: {type: 'GEM', amount: 25}})))
  expect([screen.queryByText('25x'), fanfares()]).toEqual([null, 0])
  act(() => void shop.dispatch(showAlert({msg: 'It has worked.'})))
  // Closes the dialog but not the alert, which is enough to keep the reward back.
  uncover()
  expect(screen.queryByText('25x')).toBeNull()
  // Before the alert goes, because the reward starts then and its timers must be the fake ones.
  vi.useFakeTimers()
  act(() => void shop.dispatch(hideAlert()))
  // `getByText` throws if it finds nothing, so this line is a check in itself.
  screen.getByText('25x')
  cover()
  expect(screen.queryByText('25x')).toBeNull()
  uncover()
  screen.getByText('25x')
  // Covered right after its start, the reward came back. Once it has been up for 1,500 ms a cover
  // finishes it: it is no longer pending, and the fanfare has sounded once in all.
  act(() => void vi.advanceTimersByTime(1500))
  cover()
  uncover()
  expect([screen.queryByText('25x'), shop.read(pendingReward), fanfares()]).toEqual([null, undefined, 1])
})

test('hot spots take taps while unmarked; the small print leads to the loyalty tokens', async () => {
  const onPress = vi.fn()
  const shop = await visitShop(
    <>
      <PreviewOverlay hotSpots={hotSpotGrid([{id: 'a'}, {id: 'b'}], 2)} showPreview={false} onPress={onPress} />
      <PurchaseInfoSection loyaltyTokenCount={3} />
    </>,
  )
  // The label counts from 1, so outfit 2 is the spot with the id b. It takes the tap although no
  // eye is drawn over it.
  await press('Try on outfit 2')
  expect([onPress.mock.calls, screen.queryByTestId('preview-eye'), screen.queryByText(/3 loyalty/)]).toEqual([
    [[{id: 'b'}]],
    null,
    null,
  ])
  // The small print is folded at first, which is why the 3 tokens were not found above. This press
  // opens it, and the next one opens the dialog.
  await press(strings.common_loyalty_token)
  await press(/3 loyalty tokens/)
  expect(shop.openDialogs()).toEqual(['MODAL_LOYALTY_TOKENS_INFO'])
})
