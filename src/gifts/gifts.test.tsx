/*
 * Plays whole gift flows against a test world: a test chooses a product and a recipient, starts
 * the purchase, presses the price and then compares what the giver and the friend own. The
 * operations hand over through the store, so choosing has to come before purchasing. Delayed or
 * held-back answers are used to move the player elsewhere while something is still loading. The
 * last test needs no world and checks only the grouping of gifts.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {MINUTE} from '~/base/durations'
import {timeout} from '~/base/loads'
import {hideAlert, showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_GAME,
  SCREEN_HOME,
  SCREEN_INVENTORY,
  SCREEN_PRIVATE_CHAT,
  SCREEN_SEND_GIFT_STEP_1,
  SCREEN_SEND_GIFT_STEP_2,
  SCREEN_SEND_GIFT_STEP_3,
  SCREEN_SHOP,
} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {getFriendsInvitationRewards} from '~/friends/operations/referral'
import {Friend} from '~/friends/records/friend'
import {KEY_FRIEND_INVITATION_REWARDS, KEY_FRIEND_INVITATIONS_FINISHED} from '~/friends/state/friends'
import {giftApi} from '~/gifts/api'
import {MODAL_RECEIVED_GIFT} from '~/gifts/dialogIds'
import {getUnreadGifts} from '~/gifts/operations/received'
import {chooseProduct, continueToRecipient, purchaseGift, setRecipient} from '~/gifts/operations/sending'
import {currentCalendars, giftableFeatures, giftableOffers, giftOf} from '~/gifts/products'
import {Gift, groupGifts, isGiftGroup} from '~/gifts/records'
import {giftCustomPremiumPrice, hasUnreadGift, lastUnreadGift, toggleSelectedCollectionItem} from '~/gifts/state'
import {SendGiftStep3Screen} from '~/gifts/screens/SendGiftStep3Screen'
import {KEY_CATEGORY} from '~/inventory/state/dressing'
import {answer} from '~/platform/fake/current'
import {shopApi} from '~/shop/api'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'
import {getCalendars} from '~/shop/calendars/operations'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {RotatingLimitedOffer} from '~/shop/records/offers'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {loadStoreProducts} from '~/shop/store/operations'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {catalogue} from '../../server/core/catalogue.ts'
import {welcome} from '../../server/core/friendships.ts'
import {startOffer} from '../../server/core/offers.ts'
import {issueReceipt} from '../../server/core/store.ts'
import {villagers} from '../../server/core/villagers.ts'
import {openScreens} from '../../tests/screens'
import {press, SLOW, visitShop} from '../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})

/**
 * The id has to exist in the world as well, because visit looks up the friend's belongings by it.
 */
const friend = Friend.fromObject({id: 'resident-1', username: 'Alder'})!

/**
 * Adds to the shop what gift tests need. Spying again on a method that is already spied on returns
 * the same spy, so mockReset is needed to drop the calls of the test before.
 */
async function visit(page?: ReactNode) {
  const shop = await visitShop(page)
  const reset = vi.spyOn(NavigationService, 'resetNavigationActions').mockReset().mockResolvedValue()
  // Confirms the open dialog by the button whose label holds a digit, which is the price. The
  // result is then awaited in the alert's title, or in its message when it has no title.
  const pay = async (title: string) => {
    await press(/\d/)
    await vi.waitFor(() => expect(shop.alert()?.title ?? shop.alert()?.msg).toMatch(title), SLOW)
  }
  // The belongings are a live view: tests read a count before the payment and read it again from
  // the same object afterwards.
  return {...shop, reset, pay, theirs: belongings(shop.world, friend.id)}
}

test('gold goes to the chosen friend with its card, and the giver earns an item', async () => {
  const {dispatch, read, push, reset, pay, owned, theirs} = await visit()
  const offer = read(gemOfferByType('GOLD_1'))!
  // The count has to be copied now, since theirs changes with the delivery.
  const gold = theirs.silverCount
  await dispatch(chooseProduct({gemOffer: offer}))
  await dispatch(setRecipient(friend))
  // Gold is no collection, so the choice of items is skipped: choosing the product leads to step 2
  // and choosing the friend to step 3.
  expect(push.mock.calls).toEqual([[SCREEN_SEND_GIFT_STEP_2], [SCREEN_SEND_GIFT_STEP_3]])
  await act(() => dispatch(purchaseGift('Enjoy')))
  await pay('Gift sent')

  // The offer's gold is counted in silverCount, and the giver starts with 5000 gems.
  expect([theirs.silverCount, owned.gemCount]).toEqual([gold + offer.goldReward, 5000 - offer.costInGems])
  expect(owned.avatarItemIds).toContain(config.avatarItemIds.giftOfferItem1)
  // The friend was set without the flag for returning to a chat, so the way out ends in the shop.
  expect(reset).toHaveBeenCalledWith([SCREEN_HOME, SCREEN_SHOP])
  expect(await giftApi.getGiftHistory({direction: 'sent'})).toMatchObject([
    {message: 'Enjoy', recipientUsername: 'Alder'},
  ])
})

test('that a gift has been sent is told after a question that was opened meanwhile', async () => {
  const {dispatch, read, next, alert, owned} = await visit()
  await dispatch(chooseProduct({gemOffer: read(gemOfferByType('GOLD_1'))!}))
  await dispatch(setRecipient(friend))
  await act(() => dispatch(purchaseGift('Enjoy')))
  // The delay leaves time to change the screen and open another alert before the purchase is
  // answered.
  next('/gemOffers/purchases', {delayMs: 300})
  const gems = owned.gemCount
  await press(/\d/)
  // Being on another screen makes finishGift skip its navigation, so only the late alert remains
  // to be seen.
  openScreens(SCREEN_HOME)
  await act(async () => dispatch(showAlert({title: 'Sign out', handlePositive: () => undefined})))
  await vi.waitFor(() => expect(owned.gemCount).toBeLessThan(gems), SLOW)
  // This outlasts the 300 ms delay, so the success has been reported by now and must be waiting
  // behind the open question.
  await act(() => timeout(500))
  expect(alert()?.title).toBe('Sign out')
  await act(async () => dispatch(hideAlert()))
  expect(alert()?.title).toBe('Gift sent')
})

test('of a collection only the items that the friend lacks are paid, and a gift from a chat returns there', async () => {
  const {dispatch, world, next, alert, openDialogs, reset, pay, owned, theirs} = await visit()
  const [had, lacked] = catalogue(world).items.emojis.filter(
    ({id, costInGems = 0}) => costInGems > 0 && !theirs.owns('emojis', id),
  )
  // One of the two picked emojis is given to the friend beforehand, so the server has to count one
  // as owned and one as missing.
  const emojiIds = [had!.id, lacked!.id]
  theirs.add('emojis', had!.id)
  // Passing a friend right away marks the gift as begun in a chat, which is why the recipient step
  // is skipped and the chat is the place to return to.
  await dispatch(chooseProduct({rotatingLimitedOffer: new RotatingLimitedOffer({type: 'EMOJIS', emojiIds})}, friend))
  for (const itemId of emojiIds) dispatch(toggleSelectedCollectionItem({itemId}))
  await dispatch(continueToRecipient())

  // An empty body has neither a count of missing items nor a price, so confirmItems has to show an
  // error and open no dialog.
  next('/purchasableItems/owned', {body: {}})
  await act(() => dispatch(purchaseGift('For you')))
  expect([alert()?.msg, openDialogs()]).toEqual([expect.stringContaining('could not be checked'), []])
  await press('OK')

  openScreens(SCREEN_SEND_GIFT_STEP_3)
  // The purchase is not awaited yet, because the game has to open between the question to the
  // server and its answer. The remembered place no longer matches then, and the answer is dropped.
  const asking = dispatch(purchaseGift('For you'))
  openScreens(SCREEN_GAME)
  await act(() => asking)
  expect(openDialogs(), 'asked in a game').toEqual([])

  openScreens(SCREEN_SEND_GIFT_STEP_3)
  await act(() => dispatch(purchaseGift('For you')))
  await pay('Gift sent')
  // Two emojis were picked, but the gems fall by the price of the lacking one only.
  expect([theirs.owns('emojis', lacked!.id), owned.gemCount]).toEqual([true, 5000 - lacked!.costInGems!])
  expect(reset).toHaveBeenCalledWith([SCREEN_HOME, {name: SCREEN_PRIVATE_CHAT, params: {friendId: friend.id}}])
})

test('the card cannot be changed while the price of its items is on its way: it would not go with them', async () => {
  const {dispatch, world, next, openDialogs, theirs} = await visit(<SendGiftStep3Screen />)
  const {emojis} = catalogue(world).items
  const {id: itemId} = emojis.find(({id, costInGems = 0}) => costInGems > 0 && !theirs.owns('emojis', id))!
  const product = {rotatingLimitedOffer: new RotatingLimitedOffer({type: 'EMOJIS', emojiIds: [itemId]})}
  await act(() => dispatch(chooseProduct(product, friend)))
  act(() => void dispatch(toggleSelectedCollectionItem({itemId})))
  const card = screen.getByPlaceholderText<HTMLTextAreaElement>(strings.chat_type_message)
  fireEvent.change(card, {target: {value: 'For you'}})
  // Without this delay the read-only state could be over before the test gets to see it.
  next('/purchasableItems/owned', {delayMs: 500})
  await press(strings.common_buy)
  await vi.waitFor(() => expect(card.readOnly).toBe(true))
  // The card opens for writing again once the dialog is there. Both are checked in one
  // expectation, so they have to hold at the same moment.
  await vi.waitFor(() => expect([card.readOnly, openDialogs().length]).toEqual([false, 1]), SLOW)
})

test('too few gems, a friend who has it already and a stranger all cost nothing', async () => {
  const {dispatch, read, push, setGems, pay, owned, theirs} = await visit()
  const premium = read(gemOfferByType('CUSTOM_GAMES_PREMIUM'))!
  // One gem below the price is the closest amount that must still be refused.
  await setGems(premium.costInGems - 1)
  await act(() => dispatch(chooseProduct({gemOffer: premium}, friend)))
  await setGems(premium.costInGems)
  // For an owner the server names no price, so this second attempt fails at the price and not at
  // the balance, which is now just enough.
  theirs.ownsCustomPremium = true
  await act(() => dispatch(chooseProduct({gemOffer: premium}, friend)))
  expect(push).not.toHaveBeenCalled()
  await press('OK')

  // A stranger gets a price and passes the earlier steps. The refusal comes only with the payment,
  // and the gems have to stay untouched.
  await dispatch(chooseProduct({gemOffer: premium}, friend.copy({id: 'visitor-1'})))
  await act(() => dispatch(purchaseGift('Hi')))
  await pay('cannot take the gift')
  expect(owned.gemCount).toBe(premium.costInGems)
})

test('the price is that for whoever was chosen last, and a late one for somebody else leads nowhere', async () => {
  const {dispatch, read, push, alert} = await visit()
  await dispatch(chooseProduct({gemOffer: read(gemOfferByType('CUSTOM_GAMES_PREMIUM'))!}))
  // The promise below puts its resolve function here, so the test decides when the first price
  // arrives.
  let answerLate = (_?: number) => {}
  const prices = vi.spyOn(shopApi, 'getCustomGamePremiumPrice')
  // The late answer is tried with a price and without one: 900 must not replace the 300 of the
  // friend chosen last, and undefined must not raise the error about a recipient who owns it
  // already.
  for (const late of [900, undefined]) {
    prices.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve))).mockResolvedValueOnce(300)
    openScreens(SCREEN_SEND_GIFT_STEP_2)
    const first = dispatch(setRecipient(friend.copy({id: 'resident-2'})))
    // Calls from before the second choice are forgotten, so the one push expected below can only
    // come from here on.
    push.mockClear()
    await dispatch(setRecipient(friend))
    answerLate(late)
    await act(() => first)
    expect([read(giftCustomPremiumPrice), push.mock.calls, alert()]).toEqual([
      300,
      [[SCREEN_SEND_GIFT_STEP_3]],
      undefined,
    ])
  }
})

test('a late price leads nowhere when something else is given by now', async () => {
  const {dispatch, read, push} = await visit()
  // The screen stays the same throughout, so only the changed product can tell the late price that
  // it is no longer wanted.
  openScreens(SCREEN_SEND_GIFT_STEP_1)
  let answerLate = (_?: number) => {}
  vi.spyOn(shopApi, 'getCustomGamePremiumPrice').mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)))
  const first = dispatch(chooseProduct({gemOffer: read(gemOfferByType('CUSTOM_GAMES_PREMIUM'))!}, friend))
  // Gold needs no price, so no newer price load outdates the first one. The comparison of products
  // in setRecipient has to stop it.
  await dispatch(chooseProduct({gemOffer: read(gemOfferByType('GOLD_1'))!}, friend))
  expect(push.mock.calls).toEqual([[SCREEN_SEND_GIFT_STEP_3]])
  answerLate(300)
  await act(() => first)
  expect(push).toHaveBeenCalledOnce()
})

test('every extra that is listed as a gift arrives', async () => {
  const {dispatch, read, pay, owned, theirs} = await visit()
  // The battle pass is listed only while a season is known, so the season has to be loaded before
  // the list is read.
  await dispatch(getCurrentBattlePassAndSeason())
  const types = read(giftableFeatures).map(({type}) => type)
  expect(types).toEqual(expect.arrayContaining(['BATTLE_PASS', 'AUTO_DOUBLE_XP', 'ADVENT_CALENDAR']))
  for (const type of types) {
    const gems = owned.gemCount
    await dispatch(chooseProduct({gemOffer: read(gemOfferByType(type))}, friend))
    await act(() => dispatch(purchaseGift(type)))
    await pay('Gift sent')
    // The alert has to be closed before the next round, or its title would satisfy the next wait
    // at once.
    await press('OK')
    // The type is passed as the message, so a failure names the extra that was not paid.
    expect(owned.gemCount, type).toBeLessThan(gems)
  }
  expect(theirs.ownsAutoDoubleXp).toBe(true)
  expect(await giftApi.getGiftHistory({direction: 'sent'})).toHaveLength(types.length)
})

test('the giver of the running calendar gets its bonus', async () => {
  const {dispatch, read, pay, owned} = await visit()
  await dispatch(getCalendars())
  const {calendarId, gemOfferType, giftReward} = read(currentCalendars)[0]!
  const boxes = owned.lootBoxes.length
  await dispatch(chooseProduct({gemOffer: read(gemOfferByType(gemOfferType)), calendarId}, friend))
  await act(() => dispatch(purchaseGift('A door a day')))
  await pay('Gift sent')
  // The reward is one loot box for the giver, on top of those counted before the purchase.
  expect([giftReward?.type, owned.lootBoxes.length]).toEqual(['LOOT_BOX', boxes + 1])
})

test('a role card offer is given for money, a cancelled payment sends nothing, and a late delivery leaves the page, too', async () => {
  const {dispatch, read, world, next, alert, reset} = await visit()
  const productId = config.productIds.baseRoleCard
  // The order matters: the offer has to run in the world and the store's products have to be
  // loaded before giftOf can find a price in money.
  startOffer(world, {type: 'BASE_ROLE_CARD'})
  answer('store.getProducts', [{productId, price: 7.99, priceText: '€7.99', description: ''}])
  await dispatch(loadStoreProducts())
  await dispatch(getRotatingLimitedOffers())
  const offer = read(giftableOffers).find(({type}) => type === 'BASE_ROLE_CARD')!
  await dispatch(chooseProduct(read(giftOf(offer)), friend))
  // No answer to store.buy has been prepared, which stands for the cancelled payment: no alert
  // appears, and the history below holds only the later gift.
  await act(() => dispatch(purchaseGift('Play it well')))
  expect(alert()).toBeUndefined()

  answer('store.buy', issueReceipt(world, productId))
  await act(() => dispatch(purchaseGift('Play it well')))
  expect(alert()?.title).toBe('Gift sent')
  expect(belongings(world, friend.id).avatarItemIds).toEqual(expect.arrayContaining([...offer.avatarItemIds!]))
  expect(await giftApi.getGiftHistory({direction: 'sent'})).toMatchObject([{message: 'Play it well'}])
  expect(reset).toHaveBeenCalledTimes(1)

  answer('store.buy', issueReceipt(world, productId))
  // The payment succeeds, but its delivery fails. The player is told so and stays on the page, so
  // the count of resets remains 1.
  next('/storePurchases', {status: 500})
  await act(() => dispatch(purchaseGift('Once more')))
  expect([alert()?.title, reset.mock.calls.length]).toEqual([strings.purchase_not_delivered_title, 1])
  await press('OK')
  // Loading the store's products again delivers the open purchase. The success handler of the
  // purchase still runs then and leaves the page for the second time.
  await act(() => dispatch(loadStoreProducts()))
  expect([alert()?.title, reset.mock.calls.length]).toEqual(['Gift sent', 2])
})

test('after a while a resident sends a gift, which is read once it has been opened', async () => {
  const {dispatch, read, push, world, owned} = await visit()
  await dispatch(getUnreadGifts())
  expect(read(hasUnreadGift)).toBe(false)
  world.clockShift += 16 * MINUTE
  await dispatch(getUnreadGifts())
  // The emoji is owned as soon as the gift is loaded, before anybody opens it.
  expect(owned.owns('emojis', read(lastUnreadGift)!.emojiId!)).toBe(true)

  act(() => dispatch(showModal(MODAL_RECEIVED_GIFT)))
  const gifts = await giftApi.getReceivedAndUnreadGifts()
  let answerLate = (_: typeof gifts) => {}
  // This load is asked before the gift is opened and answered after it, so its answer still lists
  // the gift as unread.
  vi.spyOn(giftApi, 'getReceivedAndUnreadGifts').mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)))
  const load = dispatch(getUnreadGifts())
  await press(strings.common_open_inventory)
  expect([push.mock.lastCall, read(KEY_CATEGORY)]).toEqual([[SCREEN_INVENTORY], 'SUB_EMOJIS'])
  // The mark is sent without being awaited, so the test waits until the server has taken it.
  await vi.waitFor(async () => expect(await giftApi.getReceivedAndUnreadGifts()).toEqual([]))
  answerLate(gifts)
  await load
  expect(read(hasUnreadGift)).toBe(false)
  // Asked since, while the mark was still on its way.
  vi.spyOn(giftApi, 'getReceivedAndUnreadGifts').mockResolvedValueOnce(gifts)
  await dispatch(getUnreadGifts())
  expect(read(hasUnreadGift)).toBe(false)
})

test('a friend who joins through the link brings the next reward', async () => {
  const {dispatch, read, world, owned} = await visit()
  const gold = owned.silverCount
  // The newcomer is welcomed as invited by the test's own player, which finishes one invitation.
  welcome(world, villagers(world).moveIn('newcomer', 'Newt'), READY_PLAYER.id)
  await dispatch(getFriendsInvitationRewards())
  expect(read(KEY_FRIEND_INVITATIONS_FINISHED)).toBe(1)
  expect(owned.silverCount).toBe(gold + read(KEY_FRIEND_INVITATION_REWARDS)[0]!.amount)
})

test('like items of one minute are grouped where the first stood', () => {
  // Gifts share the sender and a time one second before noon unless a case overrides them.
  const gift = (giftId: string, more: object) =>
    new Gift({giftId, senderId: 's', purchaseTime: '2030-01-01T11:59:59Z', ...more})
  // The first and the third gift match although one has an empty message and the other none. The
  // gift called later is only one second younger but falls into the next minute. The emoji also
  // has an avatar item id, yet counts as an emoji, and gold has no type, so it is never grouped.
  const entries = groupGifts([
    gift('a', {avatarItemId: '1'}),
    gift('gold', {}),
    gift('b', {avatarItemId: '2', message: ''}),
    gift('later', {avatarItemId: '3', purchaseTime: '2030-01-01T12:00:00Z'}),
    gift('emoji', {avatarItemId: '4', emojiId: '5'}),
    gift('more gold', {}),
  ])
  expect(entries.map(entry => (isGiftGroup(entry) ? entry.itemIds : entry.giftId))).toEqual([
    ['1', '2'],
    'gold',
    'later',
    'emoji',
    'more gold',
  ])
})
