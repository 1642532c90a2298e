/*
 * Tests the card collection from the client's operations and components down to a test server
 * running in the same process. `visit` sets the server's cards and flags, loads them into the
 * client and returns helpers that name cards by their index. A test then acts through operations
 * or rendered controls and compares the client's store with `kept`, the server's side. Failures
 * are staged with `next`, which prepares an answer, and `loseAnswer`, which lets the server act
 * while the client hears nothing. Loading comes before acting, as the operations work on cards in
 * the store.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import {describe, expect, onTestFinished, test, vi} from 'vitest'
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {followScreens, KEY_ALERT, frontDialog} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {SCREEN_CLAN_CHAT, SCREEN_ROLE_CARDS_HUB} from '~/base/screenIds'
import {AsyncStorageHelper} from '~/base/storage'
import {getServerRoleInfo} from '~/core/operations/catalogue'
import {loadInventory} from '~/inventory/operations/inventory'
import {answer} from '~/platform/fake/current'
import {RoleCardDetailsOverlay} from '~/rolecards/components/RoleCardDetailsOverlay'
import {RoleCardView} from '~/rolecards/components/RoleCardView'
import {MODAL_ROLE_CARD_MIGRATION} from '~/rolecards/dialogIds'
import {RoleCardsHubTabCards} from '~/rolecards/hub/RoleCardsHubTabCards'
import * as collection from '~/rolecards/operations/collection'
import * as upgrade from '~/rolecards/operations/upgrade'
import * as vouchers from '~/rolecards/operations/vouchers'
import {oldPlayersBonusAvailable, ownRoleCards, ownRoleCardsById} from '~/rolecards/state/collection'
import {
  KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS,
  KEY_AVAILABLE_CARD_MIGRATIONS,
  KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD,
  KEY_LAST_UPDATE_TIME,
  KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT,
  ownedCardsSet,
  sacrificesSet,
  showCardDetails,
  type Cards,
} from '~/rolecards/state/keys'
import {roleWall} from '~/rolecards/state/roleWall'
import {
  roleCardsToUseDuringUpgrade,
  roleCardToUpgrade,
  roleCardToUpgradePreview,
  roleCardUpgradeIsComplete,
} from '~/rolecards/state/upgrade'
import {roles} from '~/roles/records/all'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {openLootBox} from '~/shop/lootBoxes/operations'
import {buyStoreProduct} from '~/shop/store/operations'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {featureFlags} from '../../server/core/flags.ts'
import type {NewCard} from '../../server/core/roleCards/collection.ts'
import {drawCardKind, roleCardsOf} from '../../server/core/roleCards/owners.ts'
import {issueReceipt} from '../../server/core/store.ts'
import {villagers} from '../../server/core/villagers.ts'
import {openScreens} from '../../tests/screens'
import {loseAnswer, visitHub} from '../../tests/visitHub'

// The browser's list draws nothing without a layout.
vi.mock('~/ui/layout/List', () => ({
  // Vitest moves `vi.mock` above the imports, so the components imported earlier in the text get
  // this list too. It draws every item at once.
  List: ({items, draw, keyOf}: any) => items.map((item: unknown) => <div key={keyOf(item)}>{draw(item)}</div>),
}))

/**
 * Without `values` these are common cards, neither equipped nor marked.
 */
const seers = (count: number, values: Partial<NewCard> = {}): NewCard[] =>
  Array.from({length: count}, () => ({roleIdBase: 'seer', ...values}))

/** Maren with these cards and no others. */
async function visit(cards: readonly NewCard[], flags = {}) {
  // The server is changed first and loaded afterwards; the other way round the client would hold
  // the old cards and flags.
  const hub = await visitHub()
  Object.assign(featureFlags(hub.world), flags)
  const kept = roleCardsOf(hub.world, READY_PLAYER.id)
  kept.remove(kept.cards)
  // Keeps the ids in the order of `cards`, so a test can speak of card 0 or 3 whatever order the
  // collection has.
  const ids = cards.map(card => kept.add(card).id)
  await hub.dispatch(loadFeatureFlags())
  await hub.dispatch(getServerRoleInfo())
  await hub.dispatch(collection.getOwnedRoleCards())
  // Looks the card up anew on each call, so the same expression shows its state before and after a
  // change. A card that has been used up gives undefined despite the `!`.
  const card = (index: number) => hub.read(ownRoleCardsById).get(ids[index]!)!
  // Sorted texts of id and rarity, so that order plays no part. Other fields, such as `equipped`,
  // are not compared and need their own check.
  const summary = (all: readonly {id: string; rarity: string}[]) =>
    all.map(({id, rarity}) => `${id} ${rarity}`).toSorted()
  return {
    ...hub,
    kept,
    ids,
    card,
    // The selection as indexes into `cards`, in the order of selection.
    selected: () => hub.read(roleCardsToUseDuringUpgrade).map(({id}) => ids.indexOf(id)),
    // Passes when client and server hold the same cards at the same rarities.
    expectInStep: () => expect(summary(hub.read(ownRoleCards))).toEqual(summary(kept.cards)),
  }
}

// The numbers follow from the price of a step: two further commons make a common card rare, and
// three rares make a rare card epic. In the first case, eight commons and one rare take a common
// card to epic. Two commons pay for its first step, the other six stand in for two rares, and the
// real rare is the third. With only three commons at hand, two are taken, as the last cannot stand
// in for a rare.
describe('the automatic choice of sacrifices', () => {
  const lent = {lentUntil: Date.now() + 7 * DAY}
  test.each([
    [
      'builds stand-ins from the cheapest cards',
      true,
      'EPIC',
      [...seers(9), ...seers(1, {rarity: 'RARE'})],
      false,
      [1, 2, 3, 4, 5, 6, 7, 8, 9],
    ],
    ['takes what there is', true, 'EPIC', seers(4), false, [1, 2]],
    [
      'spares equipped and lent cards',
      true,
      'RARE',
      [...seers(1), ...seers(1, {equipped: true}), ...seers(1, lent), ...seers(3)],
      false,
      [3, 4],
    ],
    ['keeps to marked cards', true, 'RARE', [...seers(3), ...seers(1, {destructionMark: true})], true, [3]],
    [
      'without quick upgrades takes the same rarity',
      false,
      'EPIC',
      [...seers(5, {rarity: 'RARE'}), ...seers(6)],
      false,
      [1, 2, 3],
    ],
  ] as const)('%s', async (_, quickRoleCardUpgradesEnabled, target, cards, onlyMarked, expected) => {
    const {dispatch, card, selected} = await visit(cards, {quickRoleCardUpgradesEnabled})
    dispatch(upgrade.toggleCardToUseDuringUpgrade(card(0)))
    dispatch(upgrade.handleSetUpgradeTargetRarity(target))
    dispatch(upgrade.autoSelectCardsToSacrifice(onlyMarked))
    // The second call must leave the selection as it is, neither adding cards nor taking any away.
    dispatch(upgrade.autoSelectCardsToSacrifice(onlyMarked))
    expect(selected()).toEqual(expected)
  })
})

describe('an upgrade', () => {
  async function prepare() {
    // Card 0 is to become epic; the other eight commons and the rare at index 9 are just enough,
    // so all nine are selected.
    const hub = await visit([...seers(9), ...seers(1, {rarity: 'RARE'})])
    hub.dispatch(upgrade.toggleCardToUseDuringUpgrade(hub.card(0)))
    hub.dispatch(upgrade.handleSetUpgradeTargetRarity('EPIC'))
    hub.dispatch(upgrade.autoSelectCardsToSacrifice())
    expect(hub.read(roleCardUpgradeIsComplete)).toBe(true)
    return {...hub, path: `/roleCards/owned/${hub.ids[0]}/upgrade`}
  }

  test('sent twice happens once, and opens what the rarity holds', async () => {
    const {dispatch, paths, path, kept, card, expectInStep} = await prepare()
    // Both calls start before either answer is there. One request must go out, and neither call
    // may reject.
    await Promise.all([dispatch(upgrade.upgradeRoleCard()), dispatch(upgrade.upgradeRoleCard())])
    expect(paths().filter(each => each.endsWith(path))).toHaveLength(1)
    // Of ten cards the upgraded one is left. As an epic card it has two abilities and one advanced
    // role.
    expect([kept.cards.length, card(0).rarity, card(0).abilities.length, card(0).advancedRoles.length]).toEqual([
      1,
      'EPIC',
      2,
      1,
    ])
    expectInStep()
  })

  test('that fails keeps the cards and the selection', async () => {
    const {dispatch, next, path, kept, selected, expectInStep} = await prepare()
    // Prepares a failure for the upgrade request.
    next(path, {status: 500})
    await expect(dispatch(upgrade.upgradeRoleCard())).rejects.toMatchObject({code: 500})
    // Nothing is used up, and the nine selected cards remain, so the player can try again without
    // choosing anew.
    expect([kept.cards.length, selected().length]).toEqual([10, 9])
    expectInStep()
  })

  test('is refused whole when one of its cards is gone, which then leaves the selection', async () => {
    const {dispatch, kept, ids, selected, expectInStep} = await prepare()
    // Removes the rare card on the server alone, so the client still offers a card that no longer
    // exists.
    kept.remove([kept.find(ids[9])])
    await expect(dispatch(upgrade.upgradeRoleCard())).rejects.toMatchObject({code: 404})
    // The server takes none of the other eight. The client has learned of the loss and keeps those
    // eight selected.
    expect([kept.cards.length, selected().length]).toEqual([9, 8])
    expectInStep()
  })

  // Each case breaks one rule. Card 9 listed three times would pass for three rares if repeats
  // were counted, and the last list has the right number of cards but includes the one being
  // upgraded.
  test.each([
    ['too few cards', [1, 2, 3], 409],
    ['one card twice', [1, 2, 9, 9, 9], 400],
    ['the card itself', [0, 1, 2, 3, 4, 5, 6, 7, 9], 400],
  ])('is refused with %s', async (_, indexes, code) => {
    const {dispatch, card, kept} = await prepare()
    // Writes the selection straight into the store, since the normal way of selecting would not
    // accept these lists.
    dispatch(sacrificesSet({roleCards: indexes.map(card)}))
    await expect(dispatch(upgrade.upgradeRoleCard())).rejects.toMatchObject({code})
    expect(kept.cards).toHaveLength(10)
  })

  test('whose answer was lost counts as done', async () => {
    const {dispatch, path, card, expectInStep} = await prepare()
    // The server performs the upgrade but its answer does not arrive. The operation must find out
    // that it took effect and resolve instead of rejecting.
    loseAnswer(path)
    await dispatch(upgrade.upgradeRoleCard())
    expect(card(0).rarity).toBe('EPIC')
    expectInStep()
  })

  test('shows its result even when the collection cannot be loaded again', async () => {
    const {dispatch, next, expectInStep} = await prepare()
    // The upgrade itself succeeds and only the reload after it fails, so the result has to come
    // from the answer to the upgrade.
    next('/roleCards/owned', {method: 'GET', status: 500})
    await dispatch(upgrade.upgradeRoleCard())
    expectInStep()
  })
})

test('a card of which the upgrade has enough is not selected, so the selection can always be completed', async () => {
  const {dispatch, read, card, selected} = await visit([...seers(4), ...seers(4, {rarity: 'RARE'})])
  dispatch(upgrade.toggleCardToUseDuringUpgrade(card(0)))
  dispatch(upgrade.handleSetUpgradeTargetRarity('EPIC'))
  // Three rares and two commons complete the way to epic. Card 7 would be a fourth rare and card 3
  // a third common, so both are turned away.
  for (const index of [4, 5, 6, 7, 1, 2, 3]) dispatch(upgrade.toggleCardToUseDuringUpgrade(card(index)))
  expect([selected(), read(roleCardUpgradeIsComplete)]).toEqual([[4, 5, 6, 1, 2], true])
})

test('the details above an upgrade screen lead to that screen, not to a second one', async () => {
  const {dispatch, read, card} = await visit(seers(2))
  const push = vi.spyOn(NavigationService, 'push')
  // Pretends that the upgrade screen is already in front; the operation must then change the card
  // and push nothing.
  const inForeground = vi.spyOn(NavigationService, 'isScreenInForeground').mockReturnValue(true)
  // The spies sit on a shared object, so they are restored even when the test fails.
  onTestFinished(() => [push, inForeground].forEach(spy => spy.mockRestore()))
  dispatch(upgrade.showRoleCardUpgrade(card(1)))
  expect([read(roleCardToUpgrade), push.mock.calls]).toEqual([card(1), []])
})

describe('an event card', () => {
  async function prepare() {
    // Two event cards of different events and three plain rares, which are exactly what the step
    // from rare to epic costs.
    const rares = [
      {roleIdBase: 'flower-child', rarity: 'RARE', event: 'NEWYEAR'},
      {roleIdBase: 'doctor', rarity: 'RARE', event: 'XMAS'},
      ...seers(3, {rarity: 'RARE'}),
    ] as const
    const hub = await visit(rares)
    hub.dispatch(upgrade.toggleCardToUseDuringUpgrade(hub.card(0)))
    hub.dispatch(upgrade.autoSelectCardsToSacrifice())
    return hub
  }

  test('opens the guest of its event, which no other card does; the automatic choice spares it', async () => {
    const {dispatch, read, selected, kept, card} = await prepare()
    // Index 1, the other event card, is left out although it is of a fitting rarity.
    expect(selected()).toEqual([2, 3, 4])
    // The preview must promise the same advanced role that the upgrade then brings.
    expect(read(roleCardToUpgradePreview)?.advancedRoles).toEqual([roles.BELLRINGER])
    await dispatch(upgrade.upgradeRoleCard())
    expect(card(0).advancedRoles).toEqual([roles.BELLRINGER])
    // The same role without an event gets 'pacifist' alone, even at a higher rarity.
    expect(kept.add({roleIdBase: 'flower-child', rarity: 'MYTHICAL'}).roleIdsAdvanced).toEqual(['pacifist'])
  })

  test('is not upgraded outside its event', async () => {
    const {dispatch, read, card, world} = await prepare()
    // The card of the Christmas event is refused with a message, and the card chosen before stays
    // in place.
    dispatch(upgrade.showRoleCardUpgrade(card(1)))
    expect(read(KEY_ALERT)?.msg).toMatch(/only during its event: Christmas/)
    expect(read(roleCardToUpgrade)).toBe(card(0))
    // Moves the clock of the server past the event while the client still shows the upgrade, so it
    // is the server that has to refuse.
    world.clockShift += 28 * DAY
    await expect(dispatch(upgrade.upgradeRoleCard())).rejects.toMatchObject({code: 409})
  })

  test('comes in some chests, and shows its guest on the wall of roles', async () => {
    const {read, world} = await visit([])
    // Fifty draws must contain both cards of the New Year event and cards without one, and none of
    // another event.
    const events = Array.from({length: 50}, (_, index) => drawCardKind(world, `chest-${index}`).event)
    expect(new Set(events)).toEqual(new Set(['NEWYEAR', undefined]))
    const guests = read(roleWall).advanced.filter(({role}) => role.event)
    expect(guests.map(({role}) => role)).toEqual([roles.BELLRINGER])
  })
})

test('bought starter cards are in the collection at once', async () => {
  const {dispatch, world, kept, expectInStep} = await visit([])
  // Lets the fake store answer the purchase with a receipt that this server has issued for the
  // product.
  answer('store.buy', issueReceipt(world, config.productIds.introCardsOffer))
  await dispatch(buyStoreProduct(config.productIds.introCardsOffer))
  expect(kept.cards).not.toHaveLength(0)
  // The collection may follow shortly after the purchase resolves, so the comparison is repeated
  // for up to ten seconds.
  await waitFor(expectInStep, {timeout: 10_000})
})

test('a card that the server has equipped shows so even when the collection cannot be loaded again', async () => {
  const {dispatch, next, ids, card} = await visit([{roleIdBase: 'seer', equipped: true}, {roleIdBase: 'seer'}])
  // Without a reload, the client itself has to show card 1 as equipped and card 0, of the same
  // role, as replaced.
  next('/roleCards/owned', {method: 'GET', status: 500})
  await dispatch(collection.setRoleCardEquipped(ids[1]!, true))
  expect([card(0).equipped, card(1).equipped]).toEqual([false, true])
})

test('an ability is raised, then exchanged at its tier; an open exchange stays with its card', async () => {
  const {dispatch, read, card, kept, ids} = await visit([{roleIdBase: 'seer', abilityIds: ['whisper-01']}, ...seers(3)])
  dispatch(upgrade.showRoleCardAbilityUpgrade(card(0), card(0).ability1!))
  // Three cards are offered but two are enough. The third is turned away, so of four cards two
  // remain, and card 3 is still there for the steps below.
  for (const index of [1, 2, 3]) dispatch(upgrade.toggleCardToUseDuringAbilityUpgrade(card(index)))
  await dispatch(upgrade.upgradeRoleCardAbility())
  expect([card(0).ability1?.id, kept.cards.length]).toEqual(['whisper-02', 2])

  // Without a voucher the server refuses the exchange; one is then added on the server for the
  // next try.
  await expect(dispatch(vouchers.spendAbilityExchangeVoucher(ids[0]!, 'whisper-02'))).rejects.toMatchObject({code: 409})
  kept.voucherCount = 1
  await dispatch(vouchers.spendAbilityExchangeVoucher(ids[0]!, 'whisper-02'))
  // Asks for card 3 while the exchange of card 0 is open. The dialog must stay with card 0, for
  // which the voucher was spent.
  dispatch(vouchers.showAbilityExchange(card(3)))
  expect(read(frontDialog)).toMatchObject({roleCard: {id: ids[0]}})
  // The third option is the ability the card has now, so keeping it is possible; the test picks
  // the first.
  const [offered, , old] = read(KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS)!
  expect(old?.id).toBe('whisper-02')
  await dispatch(vouchers.selectAbilityExchangeVoucherNewAbility(ids[0]!, offered!.id))
  // The details show the card with its new ability, and the voucher is gone.
  expect([read(KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD)?.ability1, kept.voucherCount]).toEqual([offered, 0])
})

test("a card's details do not cover the next screen", async () => {
  const hub = await visit(seers(1))
  // Puts the named screens on the stack, the last one in front. `act` lets React finish its
  // effects before the next check.
  const show = (...names: string[]) => act(() => hub.dispatch(followScreens(openScreens(...names).routes())))
  show(SCREEN_ROLE_CARDS_HUB)
  hub.dispatch(showCardDetails(hub.card(0)))
  render(
    <Provider store={hub}>
      <RoleCardDetailsOverlay roleCard={hub.card(0)} />
    </Provider>,
  )
  // First proves that the details are open; without this the last check could pass without
  // anything having been closed.
  expect(hub.read(KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD)).toBeDefined()
  show(SCREEN_ROLE_CARDS_HUB, SCREEN_CLAN_CHAT)
  expect(hub.read(KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD)).toBeUndefined()
})

describe('marks', () => {
  async function markOne() {
    // One card is marked from the start, so the test covers setting a mark as well as taking one
    // away.
    const hub = await visit([{roleIdBase: 'seer'}, {roleIdBase: 'doctor', destructionMark: true}, {roleIdBase: 'fool'}])
    const view = render(
      <Provider store={hub}>
        <RoleCardsHubTabCards />
      </Provider>,
    )
    fireEvent.click(screen.getByLabelText('Mark cards to give up'))
    // Seer gains a mark, Doctor loses his, and Fool is pressed twice and ends as before.
    for (const name of ['Seer', 'Doctor', 'Fool', 'Fool'])
      fireEvent.click(screen.getByRole('checkbox', {name: `${name}, Common`}))
    return {...hub, view, shown: () => [0, 1, 2].map(index => hub.card(index).destructionMark)}
  }

  test.each(['the button', 'leaving'])('are sent on %s', async way => {
    const {view, kept, shown} = await markOne()
    if (way === 'leaving') view.unmount()
    else fireEvent.click(screen.getByLabelText('Save the marks'))
    // The client shows the new marks at once; only the server's side has to be waited for.
    expect(shown()).toEqual([true, false, false])
    await waitFor(() => expect(kept.cards.map(card => card.destructionMark)).toEqual([true, false, false]))
  })

  test('that the server has not taken are gone again, with a word', async () => {
    const {view, next, read, shown} = await markOne()
    // Must be prepared before the unmount, since leaving is what sends the marks.
    next('/roleCards/destructionMarks', {status: 500})
    view.unmount()
    await waitFor(() => expect(read(KEY_ALERT)?.msg).toMatch(/could not be saved/))
    // Back to the marks from before: Doctor has his again and Seer has none.
    expect(shown()).toEqual([false, true, false])
  })
})

test('equipping replaces the other cards of the role unless several are allowed; switched off, the rarest stays', async () => {
  // Two cards of one role: a common one that is equipped and an epic one with an advanced role.
  const hub = await visit([
    ...seers(1, {equipped: true}),
    ...seers(1, {rarity: 'EPIC', roleIdsAdvanced: ['seer-apprentice']}),
  ])
  const {dispatch, card, kept, ids, read} = hub
  const equipped = () => kept.cards.map(each => each.equipped)
  render(
    <Provider store={hub}>
      <RoleCardView roleCard={card(1)} />
    </Provider>,
  )
  fireEvent.click(screen.getByLabelText('Equip'))
  await waitFor(() => expect(card(1).equipped).toBe(true))
  // Read from the server, so the old card was really put away there and not just in the display.
  expect(equipped()).toEqual([false, true])
  const advanced = (role: unknown) => read(roleWall).advanced.find(cell => cell.role === role)
  // The epic card opens its advanced role on the wall and is shown there as equipped; a role that
  // no card offers stays locked.
  expect(advanced(roles.SEER_APPRENTICE)).toMatchObject({isLocked: false, equippedCard: {id: ids[1]}, ownedCount: 0})
  expect(advanced(roles.WARDEN)?.isLocked).toBe(true)

  // The last argument allows several equipped cards for the role, so card 1 stays equipped beside
  // card 0.
  await act(() => dispatch(collection.setRoleCardEquipped(ids[0]!, true, true)))
  expect(equipped()).toEqual([true, true])
  // Taking the permission back leaves one card, the epic, although the common one was equipped
  // later.
  await act(() => dispatch(collection.enableDisableEquipMultipleCardsForRole(roles.SEER, false)))
  expect(equipped()).toEqual([false, true])
})

test('an unchanged collection comes from the copy on the device, and a chest adds to it', async () => {
  const {dispatch, read, world, asked, next, expectInStep} = await visit(seers(2))
  // Empties the store but not the copy on the device, as after a restart of the app.
  dispatch(ownedCardsSet({}))
  await dispatch(collection.getOwnedRoleCards())
  // The last request must carry the time of the stored copy; with it the server can tell that
  // nothing has changed.
  expect(JSON.stringify(asked.at(-1))).toContain('lastUpdateTime')
  expectInStep()

  const owned = belongings(world, READY_PLAYER.id)
  // Another server may send cards under an unchanged time.
  const lastUpdateTime = read(KEY_LAST_UPDATE_TIME)
  const [first] = read(ownRoleCards)
  // Answers with one of the two cards under the known time. The cards in an answer must count for
  // more than the stored copy.
  next('/roleCards/owned', {body: {lastUpdateTime, cards: [first!.toObject()]}})
  await dispatch(collection.getOwnedRoleCards())
  expect(read(ownRoleCards)).toHaveLength(1)
  dispatch(ownedCardsSet({}))
  await dispatch(collection.getOwnedRoleCards())

  owned.give({type: 'CARD_LOOT_BOX', amount: 1})
  await dispatch(loadInventory())
  await dispatch(openLootBox(owned.lootBoxes.at(-1)!.id))
  // The server has held two cards all along, and the chest adds the third.
  await waitFor(() => expect(read(ownRoleCards)).toHaveLength(3))
})

test.each([false, true])(
  'the weekly cards are claimed once, and go back when the week ends; answer lost: %s',
  async isLost => {
    const {dispatch, read, world} = await visit([])
    // With the answer lost, all expectations below stay the same: the claim counts, and the cards
    // still reach `onReceived`.
    if (isLost) loseAnswer('/roleCards/weekly/claim')
    const counts = () => [read(ownRoleCards).length, read(KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT)]
    const onReceived = vi.fn<(cards: Cards) => void>()
    await dispatch(collection.claimWeeklyFreeAdvancedRoles(onReceived))
    const [cards] = onReceived.mock.lastCall!
    expect(cards.every(card => card.weeklyFreeAdvancedRole && card.advancedRoles.length === 1)).toBe(true)
    // Three cards have come and none is left to claim; a second claim is refused.
    expect(counts()).toEqual([3, 0])
    await expect(dispatch(collection.claimWeeklyFreeAdvancedRoles())).rejects.toMatchObject({code: 409})

    const later = Date.now() + 7 * DAY
    // Moves the server a week ahead. After the next load the three lent cards are gone and three
    // can be claimed again.
    Object.assign(world, {now: () => later})
    await dispatch(collection.getOwnedRoleCards())
    expect(counts()).toEqual([0, 3])
  },
)

test("a veteran's gift is claimed once", async () => {
  const {dispatch, read, world} = await visit([])
  // Changes the profile on the server directly, as the gift is not on offer for this account by
  // default.
  Object.assign(villagers(world).find(READY_PLAYER.id)!.profile, {
    roleCardsOldPlayerBonusAvailable: true,
    totalWinCount: 500,
  })
  await dispatch(collection.claimOldPlayerBonus())
  const [card] = read(ownRoleCards)
  // The card brings an advanced role and is known as a gift, and the offer is gone from the
  // client, as its reload or answer must show.
  expect([card?.advancedRoles, card?.isOldPlayerMigrationCard, read(oldPlayersBonusAvailable)]).toEqual([
    [roles.GUNNER],
    true,
    false,
  ])
  await expect(dispatch(collection.claimOldPlayerBonus())).rejects.toMatchObject({code: 409})
})

test.each([false, true])('a card whose role has moved is migrated; answer lost: %s', async isLost => {
  const {dispatch, read, card, ids} = await visit([{roleIdBase: 'priest', rarity: 'EPIC', roleIdsAdvanced: ['gunner']}])
  // Loading the collection in `visit` has already opened the dialog, without any action of the
  // player.
  expect(read(frontDialog)?.modalId).toBe(MODAL_ROLE_CARD_MIGRATION)
  const [migration] = read(KEY_AVAILABLE_CARD_MIGRATIONS)!
  if (isLost) loseAnswer('/roleCards/migrate')
  // One entry for each card: its id leads to the id of the chosen option.
  await dispatch(collection.migrateRoleCards({[ids[0]!]: migration!.options[0]!.id}))
  // The card keeps its id but has a new base role. With no migration left, the dialog has closed
  // too.
  expect([card(0).baseRole, read(KEY_AVAILABLE_CARD_MIGRATIONS), read(frontDialog)]).toEqual([
    roles.VIGILANTE,
    [],
    undefined,
  ])
})

test('old preferences stay on the device until the server has them all', async () => {
  const {dispatch, next} = await visit([])
  const KEY = 'auto-equip-advanced-roles'
  await AsyncStorageHelper.setItem(KEY, JSON.stringify({seer: true, doctor: true}))
  // Lets the first attempt fail. The operation does not reject, but the entry must stay on the
  // device, or the preferences would be lost.
  next('/roleCards/autoPickAdvanced', {status: 500})
  await dispatch(collection.migrateAutoPickAdvancedRoles())
  expect(await AsyncStorageHelper.getItem(KEY)).toBeDefined()
  // The prepared failure is used up, so this attempt succeeds and the entry may go.
  await dispatch(collection.migrateAutoPickAdvancedRoles())
  expect(await AsyncStorageHelper.getItem(KEY)).toBeUndefined()
})
