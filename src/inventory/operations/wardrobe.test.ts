/*
 * Drives the inventory operations through a hub whose store and server world are set up anew
 * before every test. A typical test changes the outfit, the marks or the slots by dispatching,
 * leaves the inventory, which is the moment when changes are sent, and then compares the store
 * with what inventoryApi answers. Failures and delays are arranged with hub.next before the
 * request they are meant for, and hub.paths() tells which requests went out. Many expectations
 * compare object identity with toBe, so they also prove that an operation left the state
 * untouched.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {KEY_PLAYER, ownPlayerAvatar, ownPlayerId} from '~/core/state/ownPlayer'
import {wheelStateSet} from '~/ads/state'
import {endAccountEpoch} from '~/base/account'
import {config} from '~/base/config'
import {KEY_ALERT, KEY_OPEN_DIALOGS} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {sendWaiting} from '~/base/resend'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {
  allAvatarItems,
  backgroundsById,
  bodyPaintsById,
  loadingScreensById,
  profileIconBordersById,
} from '~/core/state/catalogue'
import {KEY_QUESTIONS} from '~/dashboard/state'
import {inventoryApi} from '~/inventory/api'
import {MODAL_CLAIM_ITEM} from '~/inventory/dialogIds'
import {claimItem, handleClaimItem} from '~/inventory/operations/claiming'
import {initInventory} from '~/inventory/operations/dressing'
import {loadInventory} from '~/inventory/operations/inventory'
import {
  bodyPaintChanged,
  handleAvatarPreviewItem,
  handleSelectItem,
  setChangedBackground,
} from '~/inventory/operations/outfit'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {
  activeAvatarSlot,
  changeAvatarLobby,
  claimAvatarSlot,
  getSetSharedAvatarId,
  resetAvatarSlot,
  updateAvatarSlots,
} from '~/inventory/operations/slots'
import {exitInventory, openInventory, toggleFavoriteItems, toggleHiddenItems} from '~/inventory/operations/visit'
import {setDefaultAvatar, setRandomAvatar} from '~/inventory/operations/wholeOutfits'
import {AvatarItem} from '~/inventory/records/avatarItem'
import {createAvatarObjectFromItems} from '~/inventory/records/avatarUtils'
import * as dressing from '~/inventory/state/dressing'
import {equippedBackground, ownedAvatarItemIds, ownedRoses, ownInventory} from '~/inventory/state/inventory'
import {visibleAvatarItems} from '~/inventory/state/lists'
import {offeredAvatarItems} from '~/inventory/state/offeredItems'
import {activeBackground} from '~/inventory/state/outfit'
import {
  activeSlot,
  KEY_AVATAR_SLOTS,
  setAvatarSlots,
  setAvatarSlotsToReset,
  showResetAvatarSlotButton,
} from '~/inventory/state/slots'
import {itemSources} from '~/inventory/state/sources'
import {updateAvatarSlotBackgrounds} from '~/profile/operations/edit'
import {settingsSet} from '~/settings/state'
import {Settings} from '~/settings/records/settings'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {WheelReward} from '~/shop/records/wheel'
import {runningOffers} from '~/shop/state/limitedOffers'
import {belongings} from '../../../server/core/belongings'
import {hurry, settled, visitHub, type Hub} from '../../../tests/visitHub'

/**
 * Reassigned in beforeEach. The helpers below are therefore functions that read the store at the
 * time of the call; a value taken while the module loads would have no hub to come from.
 */
let hub: Hub
const ownId = () => hub.read(ownPlayerId)!
const isOwned = ({id}: AvatarItem) => hub.read(ownedAvatarItemIds).has(id)
const worn = () => hub.read(dressing.KEY_FASHIONED_AVATAR)!
const slots = () => hub.read(KEY_AVATAR_SLOTS)!
const alert = () => hub.read(KEY_ALERT)
const toldAtHome = () => hub.read(KEY_QUESTIONS).map(({msg}) => msg)
/**
 * The `!` only quiets the type checker: without a match this yields undefined, and the test fails
 * where the item is first used.
 */
const find = (holds: (item: AvatarItem) => unknown) => hub.read(allAvatarItems).find(holds)!
/**
 * Depends on the present outfit: once the returned item is worn, the next call finds a different
 * one.
 */
const spare = (type: string) => find(item => item.type === type && isOwned(item) && !worn().hasItemEquipped(item.id))
/**
 * The level limit keeps these items clear of the level check, so that the tests reach the checks
 * of gold and roses.
 */
const forSale = (price: 'costInSilver' | 'costInRoses') =>
  find(item => !isOwned(item) && item[price] > 0 && item.minLevel <= 12)
/**
 * Writes into the server's world first and then loads, so that store and server agree. A list
 * passed in replaces the earlier list as a whole; nothing is merged.
 */
async function own(values: object) {
  Object.assign(belongings(hub.world, ownId()), values)
  await hub.dispatch(loadInventory())
}

beforeEach(async () => {
  vi.spyOn(NavigationService, 'isInventoryInForeground').mockReturnValue(true)
  hub = await visitHub()
  hub.dispatch(settingsSet({settings: new Settings({})}))
  // Awaited, so that a test begins with the inventory open and its outfit readable by worn().
  await hub.dispatch(openInventory())
})
afterEach(() => vi.restoreAllMocks())

test('what is changed is saved on leaving, once', async () => {
  const hat = spare('HAT')
  const paint = hub.read(bodyPaintsById)!.get(config.skinColorBodyPaintIds[3]!)!
  const background = hub.read(backgroundsById)!.all[0]!
  // Done before the hat is chosen: the later look at slot 0 shows that saving an outfit changes
  // the hat there but leaves the visibility alone.
  await hub.dispatch(updateAvatarSlots(slots().map(slot => slot.copy({visibility: 'PRIVATE'}))))
  hub.dispatch(handleSelectItem(hat, 'HAT'))
  hub.dispatch(bodyPaintChanged(paint))
  hub.dispatch(setChangedBackground(background))
  hub.dispatch(toggleFavoriteItems([hat.id]))
  await hub.dispatch(exitInventory())

  // Hat and body paint were two separate selections, yet the outfit goes out in a single request.
  expect(hub.paths().filter(path => path === 'PUT /equippedItems')).toHaveLength(1)
  expect(await inventoryApi.getEquippedItems()).toMatchObject({avatarHatId: hat.id, bodyPaintId: paint.id})
  expect((await inventoryApi.getAvatarSlots())[0]).toMatchObject({avatarHatId: hat.id, visibility: 'PRIVATE'})
  expect((await inventoryApi.getHiddenAndFavoriteItemIds()).favoriteItemIds).toEqual([hat.id])
  expect(hub.read(equippedBackground)).toBe(background)

  // Empties the record behind hub.paths(), so that the second exit is judged alone. With nothing
  // changed since the save, it must not ask the server at all.
  hub.asked.length = 0
  await hub.dispatch(exitInventory())
  expect(hub.paths()).toEqual([])
})

// The 403 is prepared for one answer only: if the same save tried again, it would succeed and
// leave no message. The 503 is prepared five times, so that repeated attempts keep failing.
test.each([
  [403, 'inventory_save_refused', 1],
  [503, 'inventory_save_failed', 5],
] as const)('a save that ends with status %i says why, and is made up for', async (status, text, times) => {
  const hat = spare('HAT')
  hub.dispatch(handleSelectItem(hat, 'HAT'))
  hub.next('/equippedItems', {method: 'PUT', status, times})
  hurry()
  await hub.dispatch(exitInventory())
  // The reason waits among the questions of the dashboard; no alert opens.
  expect([toldAtHome(), alert()]).toEqual([[strings[text]], undefined])

  // No hat is selected on this visit. The failed choice has to be still pending for this exit to
  // send it, and the earlier message must be gone afterwards.
  await hub.dispatch(openInventory())
  await hub.dispatch(exitInventory())
  expect(toldAtHome()).toEqual([])
  expect((await inventoryApi.getEquippedItems()).avatarHatId).toBe(hat.id)
})

// Status 400 differs from the 403 and 503 above: the choice is given up instead of being kept for
// the next exit.
test('what the server refuses is undone, and told once', async () => {
  hub.dispatch(dressing.setChangedLoadingScreen(hub.read(loadingScreensById)!.all[0]))
  hub.dispatch(toggleFavoriteItems([spare('HAT').id]))
  hub.next('/equippedItems/loadingScreen', {status: 400})
  hub.next('/inventory/hiddenAndFavorite', {method: 'PUT', status: 400})
  await hub.dispatch(exitInventory())
  // Two requests were refused, the loading screen and the favourites, but the list holds one
  // message for both.
  expect(toldAtHome()).toEqual([strings.inventory_save_undone])

  await hub.dispatch(openInventory())
  expect(hub.read(dressing.KEY_FAVORITE_ITEM_IDS)).toEqual([])
  // The undone choices no longer count as changes, so this exit sends nothing, and the message
  // stays since no later save has made up for it.
  hub.asked.length = 0
  await hub.dispatch(exitInventory())
  expect([toldAtHome(), hub.paths()]).toEqual([[strings.inventory_save_undone], []])
})

test('a refused choice is told beside an outfit that could not be saved', async () => {
  hub.dispatch(handleSelectItem(spare('HAT'), 'HAT'))
  hub.dispatch(dressing.setChangedLoadingScreen(hub.read(loadingScreensById)!.all[0]))
  hub.next('/equippedItems', {method: 'PUT', status: 403})
  hub.next('/equippedItems/loadingScreen', {status: 400})
  await hub.dispatch(exitInventory())
  // The order matters: the outfit's message comes first, then the one for the undone choice.
  expect(toldAtHome()).toEqual([strings.inventory_save_refused, strings.inventory_save_undone])
})

test('what is chosen while an earlier save is on its way neither gets lost nor is overtaken', async () => {
  // Two different hats, owned and not worn, so that the two visits can be told apart in every
  // later check.
  const [first, second] = hub
    .read(visibleAvatarItems('HAT'))
    .filter(hat => isOwned(hat) && !worn().hasItemEquipped(hat.id))
  const [background, otherBackground] = hub.read(backgroundsById)!.all
  await own({ownedProfileIconBorderIds: ['b01'], ownedBackgroundIds: [background!.id, otherBackground!.id]})
  const border = hub.read(profileIconBordersById)!.get('b01')!
  // The delays keep the first save under way while the inventory is opened again and new choices
  // are made.
  for (const path of ['/equippedItems', '/equippedItems/background', '/inventory/hiddenAndFavorite'])
    hub.next(path, {method: 'PUT', delayMs: 50})

  hub.dispatch(handleSelectItem(first, 'HAT'))
  hub.dispatch(setChangedBackground(background!))
  hub.dispatch(dressing.setChangedProfileIconBorder(border))
  hub.dispatch(toggleFavoriteItems([first!.id]))
  // Kept as a promise and not awaited; waiting here would end the overlap that this test is about.
  const saving = hub.dispatch(exitInventory())
  // The player's own avatar shows the new hat at once, before the server has answered.
  expect(hub.read(ownPlayerAvatar)!.hat).toBe(first!.avatarLargeImage)
  await hub.dispatch(openInventory())
  // Opening again in the middle of the save must show the pending choices, not the outfit that the
  // server held before.
  expect([worn().hat, hub.read(activeBackground)]).toEqual([first, background])
  hub.dispatch(handleSelectItem(second, 'HAT'))
  hub.dispatch(setChangedBackground(otherBackground!))
  hub.dispatch(toggleFavoriteItems([second!.id]))
  // Both exits must finish before the server is asked; otherwise the answers would depend on
  // timing.
  await Promise.all([saving, hub.dispatch(exitInventory())])

  expect(await inventoryApi.getEquippedItems()).toMatchObject({avatarHatId: second!.id})
  // Favourites add up over the two visits, whereas the second hat replaces the first.
  expect((await inventoryApi.getHiddenAndFavoriteItemIds()).favoriteItemIds).toEqual([first!.id, second!.id])
  await hub.dispatch(getAndSetPlayer(true))
  // The border was chosen on the first visit only, so it must survive a second save that brings a
  // different background.
  expect(hub.read(KEY_PLAYER)).toMatchObject({
    equippedBackgroundId: otherBackground!.id,
    equippedProfileIconBorderId: 'b01',
  })
  expect(hub.read(ownPlayerAvatar)!.hat).toBe(second!.avatarLargeImage)
  hub.asked.length = 0
  await hub.dispatch(exitInventory())
  expect(hub.paths()).toEqual([])
})

test('a page that closes does not wait for the answer to an earlier save', async () => {
  const [first, second] = hub.read(visibleAvatarItems('HAT')).filter(isOwned)
  // The original function is taken before the stub replaces it; calling `fetch` inside the stub
  // would call the stub itself without end.
  const ask = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const response = await ask(url, init)
    // The request has reached the server by now, and only its answer is withheld: a PUT never
    // settles for the caller, while other requests are answered as usual.
    return init?.method === 'PUT' ? new Promise(() => {}) : response
  })
  for (const hat of [first, second]) {
    hub.dispatch(handleSelectItem(hat, 'HAT'))
    // Not awaited, because the answer to its PUT never comes and the test would hang.
    void hub.dispatch(exitInventory())
    sendWaiting()
    await settled()
  }
  // The second hat must go out although the first PUT is still unanswered.
  expect(hub.paths().filter(path => path === 'PUT /equippedItems')).toHaveLength(2)
  expect(await inventoryApi.getEquippedItems()).toMatchObject({avatarHatId: second!.id})
})

test('a save that fails after a sign-out is not told to the next player', async () => {
  hub.next('/equippedItems', {method: 'PUT', status: 403, delayMs: 20})
  hub.dispatch(handleSelectItem(spare('HAT'), 'HAT'))
  const saving = hub.dispatch(exitInventory())
  // Gives the request time to leave, so that the account ends between the request and its refusal.
  await settled()
  endAccountEpoch()
  await saving
  expect([toldAtHome(), alert()]).toEqual([[], undefined])
})

test('a worn item comes off the layer that holds it; eyes and clothes stay on', () => {
  const first = spare('HAT')
  hub.dispatch(handleSelectItem(first, 'HAT'))
  // This is a different hat, since spare() passes over the one that was just put on.
  const second = spare('HAT')
  hub.dispatch(handleSelectItem(second, 'HAT_2'))
  // The first hat sits on HAT but is selected for HAT_2. It is taken off HAT, and the second hat
  // keeps its layer.
  hub.dispatch(handleSelectItem(first, 'HAT_2'))
  expect([worn().hat, worn().hat2]).toEqual([undefined, second])

  const before = worn()
  hub.dispatch(handleSelectItem(before.eyes, 'EYES'))
  hub.dispatch(handleSelectItem(before.clothesBody, 'CLOTHES_BODY'))
  // Identity, not likeness: selecting worn eyes or clothes must not even produce a new outfit
  // object.
  expect(worn()).toBe(before)
})

test('slots keep their edits across a switch and a purchase, and can be undone', async () => {
  await own({roseCount: 10})
  const atOpening = worn()
  const hat = spare('HAT')
  hub.dispatch(handleSelectItem(hat, 'HAT'))
  await hub.dispatch(activeAvatarSlot(1))
  expect(await hub.dispatch(claimAvatarSlot())).toBe(true)
  // The ten roses are spent on the third slot, and slot 0 still holds the hat although slot 1 is
  // the active one. The next purchase finds no roses, returns false and adds no slot.
  expect([slots().length, slots()[0]!.hat, hub.read(ownedRoses)]).toEqual([3, hat, 0])
  expect([await hub.dispatch(claimAvatarSlot()), slots().length]).toEqual([false, 3])

  await hub.dispatch(activeAvatarSlot(0))
  hub.dispatch(resetAvatarSlot())
  // The reset goes back to the outfit from the opening, past the switch and the purchase in
  // between.
  expect(worn().equals(atOpening)).toBe(true)
})

test('an avatar without a background of its own keeps the one that it stood before', async () => {
  const [first, second] = hub.read(backgroundsById)!.all
  await own({ownedBackgroundIds: [first!.id, second!.id]})
  await hub.dispatch(updateAvatarSlotBackgrounds(true))
  const backgroundsOnServer = async () => (await inventoryApi.getAvatarSlots()).map(({backgroundId}) => backgroundId)
  // Slot 1 gets the second background and the others get none, while the figure stands before the
  // first. The same slots are set as those to reset to, so that this preparation does not count as
  // an edit.
  const standBeforeFirst = () => {
    const avatarSlots = slots().map((slot, index) => slot.copy({background: index === 1 ? second : undefined}))
    hub.dispatch(setAvatarSlots({avatarSlots}))
    hub.dispatch(setAvatarSlotsToReset({avatarSlots}))
    hub.dispatch(dressing.backgroundChanged(first))
  }
  standBeforeFirst()
  await hub.dispatch(activeAvatarSlot(1))
  expect(hub.read(activeBackground)).toBe(second)
  await hub.dispatch(activeAvatarSlot(0))
  // Slot 0 has no background of its own, so it returns to the first one and does not take over the
  // second from slot 1.
  expect(hub.read(activeBackground)).toBe(first)
  expect(hub.read(showResetAvatarSlotButton), 'nothing was changed').toBe(false)

  standBeforeFirst()
  await hub.dispatch(changeAvatarLobby(slots()[1]!, 1))
  // Polled, because the backgrounds may reach the server after changeAvatarLobby has resolved.
  // Slot 0 is expected to have received the first background by then.
  await vi.waitFor(async () => expect((await backgroundsOnServer()).slice(0, 2)).toEqual([first!.id, second!.id]))
})

test('a slot chosen before a game is worn only once the server has it', async () => {
  hub.next('/equippedItems', {method: 'PUT', status: 400})
  // The elements are evaluated from left to right, so activeSlot is read after the attempt has
  // ended: refused, it stays 0; accepted below, it becomes 1.
  expect([await hub.dispatch(changeAvatarLobby(slots()[1]!, 1)), hub.read(activeSlot)]).toEqual([false, 0])
  expect([await hub.dispatch(changeAvatarLobby(slots()[1]!, 1)), hub.read(activeSlot)]).toEqual([true, 1])
  expect((await inventoryApi.getEquippedItems()).avatarHairId).toBe(slots()[1]!.hair!.id)
})

test("a share code opens the outfit, and another player's slots never replace the own", async () => {
  const before = slots()
  // With a foreign player id the slots must remain the very same array; only the call with the own
  // id is asked for a code.
  await hub.dispatch(getSetSharedAvatarId(before[0]!, 'resident-1'))
  expect(slots()).toBe(before)
  const code = await hub.dispatch(getSetSharedAvatarId(before[1]!, ownId()))
  expect(await inventoryApi.getSharedAvatarById({code: code!})).toMatchObject({avatarHairId: before[1]!.hair!.id})
})

test('level, gold and roses are checked before the dialog opens', async () => {
  await own({silverCount: 0, roseCount: 0})
  const titleFor = (item: AvatarItem) => {
    hub.dispatch(handleClaimItem(item))
    return alert()?.title
  }
  // The balances are zero here, and for an item of level 15 it is still the level that is told.
  expect(titleFor(find(item => item.minLevel === 15))).toBe(`${strings.common_level} 15`)
  expect(titleFor(forSale('costInSilver'))).toBe(strings.inventory_not_enough_gold_title)
  expect(titleFor(forSale('costInRoses'))).toBe(strings.inventory_not_enough_roses_title)
  expect(hub.read(KEY_OPEN_DIALOGS)).toEqual([])

  // With enough roses the same kind of item leads to the claim dialog instead of an alert.
  await own({roseCount: 50})
  hub.dispatch(handleClaimItem(forSale('costInRoses')))
  expect(hub.read(KEY_OPEN_DIALOGS)[0]?.modalId).toBe(MODAL_CLAIM_ITEM)
})

test.each([
  ['costInSilver', 'silverCount'],
  ['costInRoses', 'roseCount'],
] as const)('%s is paid once, also when the purchase fails first or is doubled', async (price, balance) => {
  await own({[balance]: 1000})
  const item = forSale(price)
  // Makes the first purchase fail, so that the two that follow are a retry and its double.
  hub.next('/inventory/avatarItems/claim', {status: 0})
  expect(await hub.dispatch(claimItem(item))).toBe(false)
  // Both start before either is answered. The balance may fall by one price only: from 1000 to
  // 1000 minus the price.
  await Promise.all([hub.dispatch(claimItem(item)), hub.dispatch(claimItem(item))])
  expect([isOwned(item), hub.read(ownInventory)?.[balance]]).toEqual([true, 1000 - item[price]])
})

test('a preview lies over the own outfit or replaces it, and is never saved', async () => {
  const mask = find(item => item.type === 'MASK' && !isOwned(item))
  const preview = () => hub.read(dressing.KEY_PREVIEW_AVATAR)!
  await hub.dispatch(setPreviewAndNavigateToInventory({avatarItemIds: [mask.id]}))
  // Without clearing, the mask that is not owned lies over the worn hair and eyes.
  expect(preview()).toMatchObject({mask, hair: worn().hair, eyes: worn().eyes})
  await hub.dispatch(setPreviewAndNavigateToInventory({avatarItemIds: [mask.id], clearOutfitBeforePreview: true}))
  // After clearing, the hair is gone, but the figure keeps eyes: the default ones.
  expect([preview().hair, preview().eyes?.id]).toEqual([undefined, config.avatarItemIds.defaultEyes])
  // Further changes within the preview, by hand and at random, must not turn into something to
  // save.
  hub.dispatch(handleAvatarPreviewItem(spare('HAT'), 'HAT'))
  hub.dispatch(setRandomAvatar())

  await hub.dispatch(exitInventory())
  expect([hub.paths().filter(path => path.startsWith('PUT')), hub.read(dressing.KEY_PREVIEW_MODE)]).toEqual([[], false])
})

// The wanted gender wins where the set has it. Without a wish, the second row gets the MALE
// pieces, which are listed last. In the third row only FEMALE pieces exist, and they are used
// although MALE was wanted.
test.each([
  ['FEMALE', ['MALE', 'FEMALE'], ['FEMALE shirt', 'FEMALE hat']],
  [undefined, ['FEMALE', 'MALE'], ['MALE shirt', 'MALE hat']],
  ['MALE', ['FEMALE'], ['FEMALE shirt', 'FEMALE hat']],
] as const)('a set is laid out for %s from %j', (wanted, genders, expected) => {
  const items = genders.flatMap(gender => [
    new AvatarItem({id: `${gender} shirt`, type: 'CLOTHES_BODY', gender}),
    new AvatarItem({id: `${gender} hat`, type: 'HAT', gender}),
  ])
  const {clothesBody, hat} = createAvatarObjectFromItems(items, undefined, undefined, wanted)
  expect([clothesBody?.id, hat?.id]).toEqual(expected)
})

test('random and default outfits hold only what is owned; an empty pool changes nothing', async () => {
  for (const dress of [setRandomAvatar, setDefaultAvatar]) {
    hub.dispatch(dress())
    expect([worn().items().every(isOwned), !!worn().clothesBody, !!worn().eyes]).toEqual([true, true, true])
    await hub.dispatch(exitInventory())
    expect(alert()).toBeUndefined()
  }
  const before = worn()
  // An empty filter is not the same as no filter: the pool is then empty and setRandomAvatar
  // returns before it dispatches, hence the identical object.
  hub.dispatch(dressing.setTagFilterItemIds([]))
  hub.dispatch(setRandomAvatar())
  expect(worn()).toBe(before)
})

test('marks that were asked for twice do not undo what the player has hidden since', async () => {
  const {id} = spare('HAT')
  hub.dispatch(dressing.updateHiddenItemIds())
  // Only one of the two loads is slowed. The quick one delivers the empty list, the player hides a
  // hat, and the late answer must not overwrite that.
  hub.next('/inventory/hiddenAndFavorite', {delayMs: 200})
  const loads = [hub.dispatch(initInventory()), hub.dispatch(initInventory())]
  await vi.waitFor(() => expect(hub.read(dressing.KEY_HIDDEN_ITEM_IDS)).toEqual([]))
  hub.dispatch(toggleHiddenItems([id]))
  await Promise.all(loads)
  expect(hub.read(dressing.KEY_HIDDEN_ITEM_IDS)).toEqual([id])
})

test('the list hides, puts favourites first, and holds still while they are marked', () => {
  const hats = () => hub.read(visibleAvatarItems('HAT')).map(({id}) => id)
  const [first, second, third] = hats() as [string, string, string]
  hub.dispatch(toggleHiddenItems([first]))
  // One of the two is hidden already. A mixed selection ends up hidden as a whole; the hats are
  // not flipped one by one, which would bring the first back.
  hub.dispatch(toggleHiddenItems([first, second]))
  expect(hats()[0]).toBe(third)
  // Now both are hidden, so the same call shows both again.
  hub.dispatch(toggleHiddenItems([first, second]))
  hub.dispatch(toggleFavoriteItems([third]))
  expect(hats().slice(0, 3)).toEqual([third, first, second])
  hub.dispatch(dressing.setFavoriteItemModeActive(true))
  // While favourites are being marked, the third hat stays in its usual place, so that the list
  // does not jump under the player's finger.
  expect(hats().slice(0, 3)).toEqual([first, second, third])
})

test.each([
  [0, []],
  [4, ['aa4x', '6q0j', 've0z']],
  [300, ['aa4x', '6q0j', 've0z', 'rvgv', 'ww1p', 'z7wu', 'rwjr']],
])('with %i loyalty tokens Maren sees %j', async (loyaltyTokenCount, expected) => {
  await own({loyaltyTokenCount})
  const offered = hub.read(offeredAvatarItems).map(({id}) => id)
  // Filtering the keys of the map gives the ids in the order of the configuration, whatever the
  // order of the offered list.
  expect([...config.loyaltyItemsMap.keys()].filter(id => offered.includes(id))).toEqual(expected)
})

test("the free wheel's prize is listed although it is not for sale", () => {
  const offered = hub.read(offeredAvatarItems)
  // Picks an item without a level that is not offered yet; otherwise the last check would pass
  // without the wheel.
  const prize = find(item => !item.minLevel && !offered.includes(item))
  const wheelRewards = [new WheelReward({type: 'AVATAR_ITEM', avatarItemId: prize.id})]
  hub.dispatch(wheelStateSet({wheelRewards, nextRewardAvailableTime: undefined, wheelSupported: true}))
  expect(hub.read(offeredAvatarItems)).toContain(prize)
})

test('the index leads from an item to its offer, and outlasts a change of outfit', async () => {
  // The offers have to be loaded before the index is read, since the check looks for one of them
  // in it.
  await hub.dispatch(getRotatingLimitedOffers())
  const offer = hub.read(runningOffers('AVATAR_ITEMS_SET_LOADING_BACKGROUND'))[0]!
  const index = hub.read(itemSources)
  expect(index.of('loadingScreens', offer.itemSets![0]!.loadingScreenId!)).toContainEqual({type: 'itemSet', offer})
  hub.dispatch(handleSelectItem(spare('HAT'), 'HAT'))
  // The same object must come back: a change of outfit is no reason to build the index again.
  expect(hub.read(itemSources)).toBe(index)
})
