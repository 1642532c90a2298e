/** The player has gone on to something else when the answer comes. */
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME, SCREEN_INVENTORY} from '~/base/screenIds'
import {loadNewItems} from '~/core/operations/catalogue'
import {allAvatarItems, backgroundsById, KEY_NEW_ITEM_IDS, newItemIdsSet} from '~/core/state/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {toggleNewOnly} from '~/inventory/operations/filters'
import {loadInventory} from '~/inventory/operations/inventory'
import {handleSelectItem} from '~/inventory/operations/outfit'
import {previewReward} from '~/inventory/operations/previews'
import {activeAvatarSlot, changeAvatarLobby, equipAvatarItems, updateAvatarSlots} from '~/inventory/operations/slots'
import {exitInventory, openInventory} from '~/inventory/operations/visit'
import * as dressing from '~/inventory/state/dressing'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {talismansToShow} from '~/inventory/state/lists'
import {activeSlot, KEY_AVATAR_SLOTS, setAvatarSlots} from '~/inventory/state/slots'
import {updateAvatarSlotBackgrounds} from '~/profile/operations/edit'
import {belongings} from '../../../server/core/belongings'
import {openScreens} from '../../../tests/screens'
import {settled, visitHub, type Hub} from '../../../tests/visitHub'

let hub: Hub
/**
 * Reads the store at each call, so a value needed for comparison after a wait has to be kept in a
 * constant first.
 */
const slots = () => hub.read(KEY_AVATAR_SLOTS)!
const worn = () => hub.read(dressing.KEY_FASHIONED_AVATAR)!
/**
 * The hat must be owned and not worn: `handleSelectItem` would take a worn one off instead of
 * putting it on.
 */
const spareHat = () =>
  hub
    .read(allAvatarItems)
    .find(({id, type}) => type === 'HAT' && hub.read(ownedAvatarItemIds).has(id) && !worn().hasItemEquipped(id))!

beforeEach(async () => {
  hub = await visitHub()
  await hub.dispatch(openInventory())
})

// Both rows expect the same end: the second outfit in slot 0, and the first one in slot 1 with the
// new hat.
test.each([
  ['saved', 200],
  ['refused', 400],
])('an order of the outfits that is %s late changes none that is dressed meanwhile', async (_, status) => {
  const [first, second] = slots()
  // The delay holds the answer back while the inventory is opened again and the hat is chosen. In
  // the row with 200 the spread adds nothing, so the server answers as usual.
  hub.next('/avatarSlots', {method: 'PUT', delayMs: 50, ...(status === 400 && {status})})
  // The refusal is part of the scenario; uncaught, it would fail the test where `saving` is
  // awaited.
  const saving = hub.dispatch(updateAvatarSlots([second!.copy({slot: 0}), first!.copy({slot: 1})])).catch(() => {})
  await hub.dispatch(openInventory())
  const hat = spareHat()
  hub.dispatch(handleSelectItem(hat, 'HAT'))
  await saving
  await hub.dispatch(exitInventory())
  // Asks the server instead of the store, to see what leaving the inventory has really saved.
  const saved = await inventoryApi.getAvatarSlots()
  expect(saved.slice(0, 2)).toMatchObject([{avatarHairId: second!.hair!.id}, {avatarHatId: hat.id}])
})

test('items of a shared outfit go into the chosen slot, also when another is put on before its background is saved', async () => {
  const [background, other] = hub.read(backgroundsById)!.all
  // Changes the server's side only; the load that follows brings both backgrounds into the store.
  Object.assign(belongings(hub.world, hub.read(ownPlayerId)!), {ownedBackgroundIds: [background!.id, other!.id]})
  await hub.dispatch(loadInventory())
  await hub.dispatch(updateAvatarSlotBackgrounds(true))
  hub.dispatch(setAvatarSlots({avatarSlots: slots().with(1, slots()[1]!.copy({background: other}))}))
  const before = slots()[0]!
  const hat = spareHat()
  // Leaves time to make slot 0 active while the items are still on their way to position 1.
  hub.next('/equippedItems/background', {delayMs: 50})
  const taken = {source: before.withItem(hat, 'HAT'), itemIds: [hat.id], bodyPaint: undefined, position: 1}
  const equipping = hub.dispatch(equipAvatarItems(taken))
  await hub.dispatch(activeAvatarSlot(0))
  await equipping
  // Slot 0 has to stay as it was although it is the active one by the end; the hat belongs to slot
  // 1.
  expect([slots()[0]!.equals(before), slots()[1]!.hat]).toEqual([true, hat])
})

test('an outfit that was picked for a game does not replace what is put on since', async () => {
  hub.next('/equippedItems', {method: 'PUT', delayMs: 50})
  const picking = hub.dispatch(changeAvatarLobby(slots()[1]!, 1))
  // Lets the picking get under way, so that the hat is clearly the later choice.
  await settled()
  const hat = spareHat()
  hub.dispatch(handleSelectItem(hat, 'HAT'))
  await picking
  expect([worn().hat, hub.read(activeSlot)]).toEqual([hat, 0])
})

test('a visit of the inventory that was left while it loaded chooses nothing in the next one', async () => {
  hub.next('/avatarSlots', {method: 'GET', delayMs: 50})
  // Empties the slots, so that the first opening has to wait for the delayed answer.
  hub.dispatch(setAvatarSlots())
  const first = hub.dispatch(openInventory())
  await settled()
  await hub.dispatch(openInventory())
  const talisman = hub.read(talismansToShow).at(-1)!
  hub.dispatch(dressing.setSelectedTalisman(talisman))
  // The first opening must have run to its end before the check, or its late answer could not yet
  // have replaced the chosen talisman.
  await first
  expect(hub.read(dressing.KEY_SELECTED_TALISMAN)).toBe(talisman)
})

test('"only new items" ends with the visit, also when they come after it', async () => {
  openScreens(SCREEN_HOME, SCREEN_INVENTORY)
  // The navigator outlives the test, so it is taken away again for those that follow.
  onTestFinished(() => NavigationService.setTopLevelNavigator(undefined))
  await settled()
  // Without loaded ids `ensureNewItems` cannot return early and has to send the delayed request.
  hub.dispatch(newItemIdsSet({}))
  hub.next('/inventory/newItemIds/24', {delayMs: 50})
  const toggling = hub.dispatch(toggleNewOnly())
  await NavigationService.back()
  await hub.dispatch(exitInventory())
  // By now the player has left, so `isStillHere` says no and the mode is not switched on.
  await toggling
  expect(hub.read(dressing.KEY_SHOW_NEW_ONLY)).toBe(false)
})

test('the new items are those of the period that was chosen last', async () => {
  // The answer for 24 hours is held back until the one for 168 has come, and must not replace it
  // when it arrives.
  hub.next('/inventory/newItemIds/24', {delayMs: 50})
  const first = hub.dispatch(loadNewItems(24))
  await settled()
  await hub.dispatch(loadNewItems(168))
  await first
  expect(hub.read(KEY_NEW_ITEM_IDS)?.hours).toBe(168)
})

test('of two rewards that are tried on, the later one is shown', async () => {
  vi.spyOn(NavigationService, 'isInventoryInForeground').mockReturnValue(true)
  const [first, second] = hub.read(allAvatarItems).filter(({type}) => type === 'MASK')
  // Meant for the request of the first mask, so that the second preview overtakes it.
  hub.next('/avatarItems/itemSetByAvatarItem', {delayMs: 50})
  const trying = hub.dispatch(previewReward({avatarItemId: first!.id}, true))
  await hub.dispatch(previewReward({avatarItemId: second!.id}))
  await trying
  expect(hub.read(dressing.KEY_PREVIEW_AVATAR)?.mask).toBe(second)
})
