/*
 * Runs the inventory, shop and reward operations against a pretend server whose answers can be
 * planned, delayed or refused. Each test starts from a fresh hub, dispatches through its store and
 * compares what the queries read with what the server's world holds. Several changes are
 * deliberately not awaited, so that a test can look at the state before the answer arrives or let
 * two answers overtake each other. Where toBe is used on an object or list, it asks for the same
 * reference and not merely equal contents.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {strings} from '~/base/texts/strings'
import {createStore} from '~/base/createStore'
import {KEY_ALERT} from '~/base/modals'
import {endAccountEpoch} from '~/base/account'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {getAndSetPlayer, setPlayer} from '~/core/operations/player'
import {Player} from '~/core/records/player'
import {inventoryApi} from '~/inventory/api'
import {loadStoredLoadingScreen} from '~/inventory/storage'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {payGemOrder} from '~/shop/purchase/gemOffers'
import {
  addFavouriteEmoji,
  claimEasterEgg,
  claimTutorialHat,
  equipTalisman,
  loadInventory,
  receiveInventory,
  removeFavouriteEmoji,
  unequipAllTalismans,
} from '~/inventory/operations/inventory'
import {
  enableDisableEquipMultipleIconsForRole,
  loadEquipMultipleIconsFromStorage,
  toggleRoleIconEquipped,
} from '~/inventory/operations/roleIcons'
import {toggleRoseSkin} from '~/inventory/operations/roseSkins'
import {setTalismanEquipped} from '~/inventory/operations/talismans'
import {openInventory} from '~/inventory/operations/visit'
import {getTop100Week} from '~/ranked/topLists/operations'
import {favouriteEmojis, ownedEmojis} from '~/inventory/state/emojis'
import {allRoleIcons, loadingScreensById, roseSkinsById} from '~/core/state/catalogue'
import {
  optimisticFavourites,
  equippedRoseSkin,
  KEY_INVENTORY_IS_CURRENT,
  ownedAvatarItemIds,
  ownedBadges,
  ownedGems,
  ownedRoses,
  ownedGold,
  ownedTalismansById,
  ownInventory,
  rosesSpent,
} from '~/inventory/state/inventory'
import {KEY_BOUGHT_ITEM_SET_IDS, KEY_LIMITED_OFFERS} from '~/shop/state/limitedOffers'
import {equippedRoleIconsByRole, KEY_EQUIP_MULTIPLE_ROLE_ICONS} from '~/inventory/state/roleIcons'
import {getDailyRewards, claimDailyReward} from '~/dailyrewards/operations'
import {nextDailyReward} from '~/dailyrewards/state'
import type {GemOrder} from '~/shop/dialogIds'
import {AvatarItemSet} from '~/shop/records/itemSets'
import {GemOffer} from '~/shop/records/offers'
import {stored} from '~/platform/fake/current'
import {
  getCurrentBattlePassAndSeason,
  claimBattlePassRewardWithGoldOrGems,
  getBattlePassCoinShop,
  claimBattlePassCoinShopReward,
} from '~/shop/battlePass/operations'
import {KEY_NEW_BATTLE_PASS_REWARD, KEY_COIN_SHOP, KEY_COIN_SHOP_REWARD} from '~/shop/battlePass/state'
import {startOffer} from '../../../server/core/offers.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {hurry, NOW, settled, stopClock, visitHub, type Hub} from '../../../tests/visitHub'

/**
 * Filled anew before each test, so helpers such as isEquipped and buy must read it when called and
 * not keep an earlier one.
 */
let hub: Hub
beforeEach(async () => {
  stopClock()
  hub = await visitHub()
})
// The clock and the spies outlive a test unless they are put back here, as with the replaced
// changeRoleIcons.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})
/**
 * Throws for a talisman that is not owned, so a wrong id cannot pass as one that is merely taken
 * off.
 */
const isEquipped = (id: string) => !!hub.read(ownedTalismansById).get(id)!.equipped

test('a switch that fails after signing out brings no alert', async () => {
  const {dispatch, read, next} = hub
  // The delay leaves time to end the account's epoch while the request is still under way.
  next('/inventory/talismans/equip', {status: 400, delayMs: 10})
  const switching = dispatch(setTalismanEquipped(read(ownInventory)!.ownedTalismans[0]!.talismanId, true))
  endAccountEpoch()
  // The refused change has to resolve: a rejection would fail the test here, before the alert is
  // looked at.
  await switching
  expect(read(KEY_ALERT)).toBeUndefined()
})

test('a talisman is worn at once, and taken off again with a message when the server refuses', async () => {
  const {dispatch, read, next} = hub
  const id = read(ownInventory)!.ownedTalismans[0]!.talismanId
  next('/inventory/talismans/equip', {status: 400, delayMs: 10})
  // Not awaited, so that the next line sees the state from before the server's answer.
  dispatch(setTalismanEquipped(id, true))
  expect(isEquipped(id)).toBe(true)
  // The alert is waited for first; once it is there, the talisman must already be off again.
  await vi.waitFor(() => expect(read(KEY_ALERT)?.title).toBe(strings.inventory_save_failed_title))
  expect(isEquipped(id)).toBe(false)
  dispatch(equipTalisman(id))
  await settled()
  expect(isEquipped(id)).toBe(true)
})

test('whoever goes from one rose skin to another and back has the first, at once and afterwards', async () => {
  const {dispatch, read, world} = hub
  const skins = read(roseSkinsById)!.all.slice(0, 2)
  // Given on the server's side directly, so that it accepts both skins as owned.
  for (const {id} of skins) belongings(world, 'ready-player').add('roseSkins', id)
  const [first, second] = skins
  // All three changes start without waiting for one another. With skins A and B the sequence is A,
  // B, A, and each must show before any answer has come.
  const changes = [first!, second!, first!].map(skin => {
    const change = dispatch(toggleRoseSkin(skin))
    expect(read(equippedRoseSkin)).toBe(skin)
    return change
  })
  await Promise.all(changes)
  // Fetches the player again, so the last check covers what the server kept and not only what was
  // shown early.
  await dispatch(getAndSetPlayer(true))
  expect(read(equippedRoseSkin)).toBe(first)
})

test('whoever goes from one role icon to another and back has the first, also when the answers are empty', async () => {
  const {dispatch, read, world} = hub
  const {role} = read(allRoleIcons)[0]!
  const [first, second] = read(allRoleIcons).filter(icon => icon.role === role)
  for (const {id} of [first!, second!]) belongings(world, 'ready-player').add('roleIcons', id)
  // The icons were added on the server alone; the client learns of them through this load.
  await dispatch(loadInventory())
  // Taken before the spy is set, or the replacement would call itself.
  const send = inventoryApi.changeRoleIcons
  // The request still reaches the server, but its answer is dropped and the caller gets undefined.
  vi.spyOn(inventoryApi, 'changeRoleIcons').mockImplementation(async change => void (await send(change)))
  const worn = () => read(equippedRoleIconsByRole).get(role!.id)
  const changes = [first, second, first].map(icon => {
    // With false the icon takes the place of the one worn before, which is why the list holds a
    // single icon each time.
    const change = dispatch(toggleRoleIconEquipped(icon, false))
    expect(worn()).toEqual([icon])
    return change
  })
  await Promise.all(changes)
  expect(worn()).toEqual([first])
  // Repeats the check on loaded data, since the empty answers could not confirm anything.
  await dispatch(loadInventory())
  expect(worn()).toEqual([first])
})

test('what an easter egg holds shows at once', async () => {
  const goldBefore = hub.read(ownedGold)
  await hub.dispatch(claimEasterEgg('play'))
  // Gold is kept under silverCount: with 200 before, the egg must make it 250. Fields that are not
  // named here are not compared.
  expect(hub.read(ownInventory)).toMatchObject({silverCount: goldBefore + 50, unlockedEasterEggWebPlay: true})
  expect(hub.read(ownInventory)!.avatarItemIds).toEqual(expect.arrayContaining([...config.webItemIds]))
})

test('roses that a game server has dropped leave the inventory to be loaded again, which brings them back', async () => {
  // A function and not a value, because the packages are read again after each step.
  const roses = () => hub.read(ownInventory)!.ownedRosePackages
  const before = roses()
  // Only the client hears of the spent rose. The server's count is untouched, so the load further
  // down returns the packages to what they were.
  hub.dispatch(rosesSpent({packageId: config.singleRosePackageId, amount: 1}))
  expect(roses()).not.toEqual(before)
  expect(hub.read(KEY_INVENTORY_IS_CURRENT)).toBe(false)
  await hub.dispatch(loadInventory())
  expect(roses()).toEqual(before)
})

test('refusals, late answers and damaged ones leave the inventory as it was', async () => {
  const {dispatch, read, next} = hub
  const before = read(ownInventory)
  next('/inventory/talismans/unequipAll', {status: 409, body: {message: 'No'}})
  // A refusal is reported as false and not thrown.
  expect(await dispatch(unequipAllTalismans())).toBe(false)
  await settled()
  hurry()
  // Three answers in a row without usable contents, so that repeated attempts meet the same
  // damage.
  next('/inventory', {body: {message: 'What?'}, times: 3})
  expect(await dispatch(loadInventory())).toBe(false)
  vi.restoreAllMocks()
  // Compared by reference: even an equal copy put in its place would count as a change.
  expect(read(ownInventory)).toBe(before)

  // This answer would set the gems to 1, and comes 40 ms late so that another change can finish
  // before it.
  next('/inventory', {delayMs: 40, body: {gemCount: 1}})
  const late = dispatch(loadInventory())
  // Gives the load time to set out; otherwise the two requests might not overlap in the intended
  // order.
  await settled(5)
  await dispatch(unequipAllTalismans())
  const newer = read(ownInventory)
  await late
  // The load that began earlier ends later, and must not replace the newer inventory.
  expect(read(ownInventory)).toBe(newer)
})

test('a spent rose changes the roses and nothing else', async () => {
  const {dispatch, read, world} = hub
  const others = [ownedAvatarItemIds, ownedEmojis, ownedBadges, ownedGems]
  // Holds the very objects the queries returned, for the comparison by reference at the end.
  const before = others.map(query => read<unknown>(query))
  const roses = read(ownedRoses)
  // Taken away on the server only, so the difference has to arrive through the load.
  belongings(world, 'ready-player').roseCount--
  stored.clear()
  await dispatch(loadInventory())
  expect(read(ownedRoses)).toBe(roses - 1)
  // Equal contents are not enough here: each query has to return the same object as before,
  // although the whole inventory was loaded again.
  others.forEach((query, at) => {
    expect(read<unknown>(query)).toBe(before[at])
  })
})

test("favourite emojis and the tutorial's hat", async () => {
  const {dispatch, read, paths} = hub
  const emoji = read(ownedEmojis)[0]!
  dispatch(addFavouriteEmoji(emoji))
  // Added a second time on purpose: the list must still hold the emoji once.
  dispatch(addFavouriteEmoji(emoji))
  expect(read(favouriteEmojis)).toEqual([emoji])
  dispatch(removeFavouriteEmoji(emoji))
  // Read before anything has settled, so this is the list as shown ahead of the server's answer.
  expect(read(optimisticFavourites.shown)).toEqual([])
  await settled()
  await dispatch(claimTutorialHat())
  expect(read(KEY_NEW_BATTLE_PASS_REWARD)?.avatarItemId).toBe(config.avatarItemIds.tutorialHat)
  // The second claim must not send anything, which the count of one path below confirms.
  await dispatch(claimTutorialHat())
  expect(paths().filter(path => path.includes('tutorialHat'))).toHaveLength(1)
})

test('offers are asked for every ten minutes, or when it matters', async () => {
  const {dispatch, read, paths} = hub
  await dispatch(getRotatingLimitedOffers())
  const offers = read(KEY_LIMITED_OFFERS)
  // One millisecond short of ten minutes: the offers at hand still count, and the requests stay at
  // one.
  vi.setSystemTime(NOW + 599_999)
  await dispatch(getRotatingLimitedOffers())
  expect([offers!.length > 3, paths().length]).toEqual([true, 1])
  // Exactly ten minutes is enough for a second request. The three forced calls after it share one
  // more, which makes three in all.
  vi.setSystemTime(NOW + 600_000)
  await dispatch(getRotatingLimitedOffers())
  // Offers that end together ask once.
  await Promise.all([1, 2, 3].map(() => dispatch(getRotatingLimitedOffers(true))))
  expect([read(KEY_LIMITED_OFFERS), paths().length]).toEqual([offers, 3])
})

/**
 * Pays for an offer of the given type; the order can add a recipient or an item set. Resolves to
 * whether the purchase went through.
 */
const buy = (type: string, order: Partial<GemOrder> = {}) =>
  hub.dispatch(payGemOrder({gemOffer: new GemOffer({type}), ...order}))
test('an outfit that was bought is remembered, one that was given is not', async () => {
  const {world, read, dispatch} = hub
  belongings(world, 'ready-player').gemCount = 1000
  startOffer(world, {type: 'AVATAR_ITEMS_SET', index: 1})
  const avatarItemsSet = new AvatarItemSet({id: 'set-2'})
  // The gift is paid for like the other one, yet the set must not be listed as bought, as the
  // player does not have it.
  expect(await buy('AVATAR_ITEMS_SET', {avatarItemsSet, giftRecipientId: 'resident-1'})).toBe(true)
  expect(read(KEY_BOUGHT_ITEM_SET_IDS)).toEqual([])
  expect(await buy('AVATAR_ITEMS_SET', {avatarItemsSet})).toBe(true)
  // Both purchases together take the gems from 1000 to 800. The stored value is encoded twice: a
  // JSON string that itself contains a JSON list.
  expect([read(KEY_BOUGHT_ITEM_SET_IDS), read(ownedGems), stored.get('bought-offers')]).toEqual([
    ['set-2'],
    800,
    JSON.stringify('["set-2"]'),
  ])
  await dispatch(getRotatingLimitedOffers())
})

// Each row holds the server's message, the data sent with it and the text the player reads.
// Numbers in the data return in the text, as 7 does for the level; rows without data need none.
test.each([
  ['Min level required', {minLevel: 7}, 'You need level 7 for this.'],
  ['Loyalty', {minLoyaltyTokens: 3}, 'You need more loyalty tokens for this.'],
  ['Player already has active XP booster', undefined, 'A booster is already running. Use the next one when it ends.'],
  ['Cannot send gift to this player', undefined, 'This player cannot take the gift. Nothing was paid.'],
  ['Unable to send gifts', undefined, 'You cannot send gifts at the moment.'],
  [
    'Max calendars count reached',
    {maxCalendarsCount: 4},
    'You can have 4 calendars at a time. Open the ones you have first.',
  ],
  ['Not enough gems', undefined, 'You do not have enough gems.'],
  ['PURCHASABLE already owned', undefined, 'You own this already. No gems were spent.'],
])('a purchase refused with "%s" says why', async (message, data, shown) => {
  const before = hub.read(ownInventory)
  hub.next('/gemOffers/purchases', {status: 409, body: {message, data}})
  expect(await buy('GOLD_1')).toBe(false)
  // Besides the wording, this checks that a refused purchase leaves the inventory with equal
  // contents.
  expect([hub.read(KEY_ALERT)?.msg, hub.read(ownInventory)]).toEqual([shown, before])
})

test('rewards of the pass, its shop and the calendar are shown once they are had', async () => {
  const {dispatch, read, world, next} = hub
  belongings(world, 'ready-player').gemCount = 10_000
  await dispatch(getCurrentBattlePassAndSeason())
  const claimed = await dispatch(claimBattlePassRewardWithGoldOrGems({price: 12, currency: 'gems'}))
  // Holds for either outcome: a reward is shown if the claim succeeded, and none if it did not.
  expect(!!read(KEY_NEW_BATTLE_PASS_REWARD)).toBe(claimed)
  await dispatch(getBattlePassCoinShop())
  const shop = read(KEY_COIN_SHOP)!
  next('/battlePass/coinShop/claim', {status: 409})
  expect(await dispatch(claimBattlePassCoinShopReward(shop.rewards[0]!))).toBe(false)
  // After the refusal the shop is unchanged, and no reward may be announced.
  expect([read(KEY_COIN_SHOP), read(KEY_COIN_SHOP_REWARD)]).toEqual([shop, undefined])
  await dispatch(getDailyRewards())
  const today = read(nextDailyReward)
  await dispatch(claimDailyReward())
  // There was a reward to claim, and after claiming it the next one is a different object.
  expect([!!today, read(nextDailyReward) === today]).toEqual([true, false])
})

test('a list of the best is asked for once a minute', async () => {
  // Each pair is the time since the start and the total of requests by then. At 59 seconds the
  // first answer still serves; at 60 a second request goes out.
  for (const [later, count] of [
    [0, 1],
    [59_000, 1],
    [60_000, 2],
  ] as const) {
    // Counted from NOW each time, so the steps do not add up.
    vi.setSystemTime(NOW + later)
    await hub.dispatch(getTop100Week())
    expect(hub.paths()).toHaveLength(count)
  }
})

test('a role wears one icon, or several where the player allows it; switched off, the rarest stays', async () => {
  const {dispatch, read, world, asked} = hub
  const all = read(allRoleIcons)
  const {role} = all[0]!
  const icons = all.filter(icon => icon.role === role)
  // Gives the rarities in the order the icons are worn, and an empty list when the role wears
  // none.
  const worn = () =>
    read(equippedRoleIconsByRole)
      .get(role!.id)
      ?.map(({rarity}) => rarity) ?? []
  const owned = belongings(world, 'ready-player')
  // Replaces whatever the player had, so that no icon of another origin is worn at the start.
  owned.ownedRoleIcons = icons.map(({id}) => ({roleIconId: id, equipped: false}))
  await dispatch(loadInventory())
  // Relies on the catalogue listing this role's icons from epic to mythical.
  const [epic, legendary, mythical] = icons
  await dispatch(toggleRoleIconEquipped(epic, false))
  // With false the legendary icon replaces the epic one; the calls with true further down add to
  // what is worn.
  await dispatch(toggleRoleIconEquipped(legendary, false))
  expect(worn()).toEqual(['LEGENDARY'])
  await dispatch(toggleRoleIconEquipped(epic, true))
  await dispatch(toggleRoleIconEquipped(mythical, true))
  expect(worn()).toEqual(['EPIC', 'LEGENDARY', 'MYTHICAL'])
  // A second store with the player but no inventory, to see what the stored setting does before
  // there is anything to apply it to.
  const withoutInventory = createStore()
  await withoutInventory.dispatch(getAndSetPlayer())
  await withoutInventory.dispatch(loadEquipMultipleIconsFromStorage())
  expect(KEY_EQUIP_MULTIPLE_ROLE_ICONS(withoutInventory.getState())).toBeUndefined()
  // Opening the inventory makes up for the earlier load, which left the setting undefined.
  await withoutInventory.dispatch(openInventory())
  expect(KEY_EQUIP_MULTIPLE_ROLE_ICONS(withoutInventory.getState())).toEqual({[role!.id]: true})
  await dispatch(loadEquipMultipleIconsFromStorage())
  expect(read(KEY_EQUIP_MULTIPLE_ROLE_ICONS)).toEqual({[role!.id]: true})
  await dispatch(enableDisableEquipMultipleIconsForRole(role!, false))
  // Switching off leaves a false under the role instead of removing its entry, and of the three
  // icons the mythical one remains.
  expect([worn(), read(KEY_EQUIP_MULTIPLE_ROLE_ICONS)]).toEqual([['MYTHICAL'], {[role!.id]: false}])
  // Emptied in place, because the hub goes on writing to this same array.
  asked.length = 0
  // The setting is already false, so asking for it again must send no request.
  await dispatch(enableDisableEquipMultipleIconsForRole(role!, false))
  expect(asked).toEqual([])
  // Toggling the icon that is worn takes it off, even with true as the second argument.
  await dispatch(toggleRoleIconEquipped(mythical, true))
  expect(worn()).toEqual([])
})

test('a purchase whose answer is overtaken by a load still reaches the inventory', async () => {
  const {dispatch, read, world} = hub
  const gems = read(ownedGems)
  // Stands for a payment whose answer comes after a complete load. With 100 gems, the load still
  // brings 100 and the answer then says 95.
  const payAfterLoad = async () => {
    await settled(0)
    await dispatch(loadInventory())
    belongings(world, 'ready-player').pay('gemCount', 5)
    return read(ownInventory)!.copy({gemCount: gems - 5})
  }
  // The promise is already running when it is handed over. Its result must be taken although the
  // inventory has been replaced since it began.
  await dispatch(receiveInventory(payAfterLoad()))
  expect(read(ownedGems)).toBe(gems - 5)
})

test('a load that is overtaken by the answer to a role icon is made again', async () => {
  const {dispatch, read, world} = hub
  const icon = read(allRoleIcons)[0]!
  const owned = belongings(world, 'ready-player')
  owned.ownedRoleIcons = [{roleIconId: icon.id, equipped: false}]
  await dispatch(loadInventory())
  const gems = read(ownedGems)
  // A trace on the server: only an inventory loaded from here on can show the 5 extra gems.
  owned.gemCount += 5
  hub.next('/inventory', {delayMs: 300})
  const load = dispatch(loadInventory())
  // After 50 of the 300 ms the load is still waiting, so the icon's answer comes in first.
  await settled(50)
  await dispatch(toggleRoleIconEquipped(icon, false))
  // The overtaken load still resolves to true and brings the new gems, and the icon put on
  // meanwhile stays on.
  expect([await load, read(ownedGems)]).toEqual([true, gems + 5])
  expect(read(equippedRoleIconsByRole).get(icon.role!.id)).toHaveLength(1)

  // Home does it when that fails.
  hub.next('/inventory', {delayMs: 300})
  const nextLoad = dispatch(loadInventory())
  await settled(50)
  await dispatch(toggleRoleIconEquipped(icon, false))
  // Planned only now, after the slow answer has been taken up, so that it meets the load that is
  // made again.
  hub.next('/inventory', {status: 400})
  // With the repeat refused, the load reports false and the inventory stays marked as out of date.
  expect([await nextLoad, read(KEY_INVENTORY_IS_CURRENT)]).toEqual([false, false])
})

test('the equipped loading screen is saved also when the player arrives before the catalogue', async () => {
  const [screen] = Object.values(hub.read(loadingScreensById)!)
  // A new store has no catalogue yet, so the id in the player cannot be resolved at first.
  const {dispatch} = createStore()
  await dispatch(setPlayer(new Player({id: 'ready-player', equippedLoadingScreenId: screen!.id})))
  await dispatch(getAllPurchasableItems())
  // Polled, as nothing that was dispatched promises that the saving has finished.
  await vi.waitFor(async () => expect((await loadStoredLoadingScreen())?.id).toBe(screen!.id))
})

test('the stored inventory stands in while the first load fails, and counts as still to be loaded', async () => {
  // The copy is written by the hub's store in its own time. The new store below depends on it, so
  // the test must not go on before it exists.
  await vi.waitFor(() => expect([...stored.keys()].join()).toContain('inventory-cache-'))
  const {dispatch, getState} = createStore()
  const shown = () => [ownedGems(getState()), KEY_INVENTORY_IS_CURRENT(getState())]
  await dispatch(getAndSetPlayer())
  hurry()
  // Enough failures to outlast repeated attempts.
  hub.next('/inventory', {status: 500, times: 99})
  expect(await dispatch(loadInventory())).toBe(false)
  expect(ownInventory(getState())?.avatarItemIds).toEqual(hub.read(ownInventory)!.avatarItemIds)
  // The gems come from the stored copy, and the false beside them says that a load is still due.
  expect(shown()).toEqual([hub.read(ownedGems), false])

  // Drops the failures that were not used, so that the next load gets a real answer and the
  // inventory counts as current.
  hub.world.planned.length = 0
  await dispatch(loadInventory())
  expect(shown()).toEqual([hub.read(ownedGems), true])
})
