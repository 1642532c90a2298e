/*
 * Plays visits to the inventory against a client store with a server world behind it, and checks
 * both sides. A test usually puts goods straight into the server's belongings, calls
 * `loadInventory` so that the client learns of them, and then taps entries through the rows of
 * `itemKinds`. The outcome is read from the store, or from the server once the change has been
 * sent. Some choices are sent at once and others only by `exitInventory`, so the order of taps,
 * exits and reloads is part of what is tested. All tests share the variable `hub`, which is
 * replaced before each one.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {KEY_ALERT, KEY_OPEN_DIALOGS} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import type {Talisman} from '~/core/records/talisman'
import {allAvatarItems, allTalismans, loadingScreensById} from '~/core/state/catalogue'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {MODAL_CLAIM_ITEM} from '~/inventory/dialogIds'
import {itemKinds} from '~/inventory/kinds/all'
import {ownedCount} from '~/inventory/operations/claiming'
import {filterByTag, itemIdsOfTag, toggleHiddenOnly} from '~/inventory/operations/filters'
import {loadInventory} from '~/inventory/operations/inventory'
import {
  canSwitchPreviewGender,
  setAvatarItemsArrayAsPreview,
  switchPreviewGender,
} from '~/inventory/operations/previews'
import {equipAvatarItems, getSetSharedAvatarId, getSharedAvatar} from '~/inventory/operations/slots'
import {craftTalisman, paymentForStrength} from '~/inventory/operations/talismans'
import {exitInventory, openInventory, togglePreviewMode} from '~/inventory/operations/visit'
import {getAllItemSets} from '~/inventory/operations/wholeOutfits'
import {activateXpBooster} from '~/inventory/operations/xpBoosters'
import type {SubCategory} from '~/inventory/records/categories'
import {AvatarItemTagOrTagsGroup, EXTRA_ITEMS} from '~/inventory/records/itemTags'
import * as dressing from '~/inventory/state/dressing'
import {ownedGold} from '~/inventory/state/inventory'
import {visibleAvatarItems} from '~/inventory/state/lists'
import {KEY_AVATAR_SLOTS} from '~/inventory/state/slots'
import {setTalismanToSacrifice, setTargetTalisman, strengthOf} from '~/inventory/state/talismans'
import {Settings} from '~/settings/records/settings'
import {settingsSet, setting} from '~/settings/state'
import {purchase} from '~/shop/purchase/operations'
import {belongings} from '../../../server/core/belongings'
import {itemSets} from '../../../server/core/goods'
import {villagers} from '../../../server/core/villagers'
import {loseAnswer, settled, visitHub, type Hub} from '../../../tests/visitHub'

let hub: Hub
/**
 * The server's own record of the player, open to direct changes. The client does not see such a
 * change until it loads again.
 */
const onServer = () => belongings(hub.world, hub.read(ownPlayerId)!)
const alert = () => hub.read(KEY_ALERT)
/**
 * Nothing is kept between calls: `items` and `marks` read the store each time, so the marks asked
 * for after a tap show its effect.
 */
const list = (category: SubCategory) => {
  const kind = itemKinds[category]!
  return {
    items: () => hub.read(kind.items),
    tap: (item: unknown) => hub.dispatch(kind.tap(item)),
    marks: (item: unknown) => hub.read(kind.marks(item)),
  }
}
const tag = (tagId: string) => [new AvatarItemTagOrTagsGroup({tagId})]

// The order counts. The settings are emptied before the inventory opens, because opening applies
// the tag filter that the settings remember, and a leftover one would narrow the lists.
beforeEach(async () => {
  vi.spyOn(NavigationService, 'isInventoryInForeground').mockReturnValue(false)
  hub = await visitHub()
  hub.dispatch(settingsSet({settings: new Settings({})}))
  await hub.dispatch(openInventory())
})
afterEach(() => vi.restoreAllMocks())

test('a talisman is shown by the first tap, and bought or switched by the second', async () => {
  const {items, tap, marks} = list('SUB_TALISMANS')
  // The last entry without a count and the first with one, so the two are sure to be different
  // talismans.
  const lacking = items().findLast(item => !marks(item).count)
  const owned = items().find(item => marks(item).count)
  tap(lacking)
  // The first tap only puts the talisman on show. This check in between proves that the dialog is
  // the work of the second tap.
  expect(hub.read(KEY_OPEN_DIALOGS)).toEqual([])
  tap(lacking)
  expect(hub.read(KEY_OPEN_DIALOGS)).toMatchObject([{modalId: MODAL_CLAIM_ITEM, item: lacking}])

  tap(owned)
  tap(owned)
  // The switch is sent to the server without anything here to await, so the check is repeated
  // until the server has it.
  await vi.waitFor(() =>
    expect(onServer().ownedTalismans.filter(({equipped}) => equipped)).toMatchObject([{talismanId: owned.id}]),
  )
  // With only equipped items shown, a tap on the equipped talisman is expected to lift that
  // restriction.
  hub.dispatch(dressing.setShowOnlyEquippedItems(true))
  tap(owned)
  expect(hub.read(dressing.KEY_SHOW_ONLY_EQUIPPED)).toBe(false)
})

/**
 * Prepares four talismans: a target of which the player owns none, and three others with five
 * copies each. `counts` says how many of each of the three to sacrifice, by position. The function
 * it returns reads the owned counts anew, the target first, so it can be called before and after
 * crafting.
 */
async function chooseForCrafting(counts: readonly number[]) {
  const [target, ...others] = hub.read(allTalismans).slice(10, 14) as [Talisman, ...Talisman[]]
  Object.assign(onServer(), {ownsTalismansPremium: true, ownedTalismans: []})
  for (const {id} of others) onServer().add('talismans', id, 5)
  await hub.dispatch(loadInventory())
  // Chosen after loading, so that the copies are known to the client when they are put up for
  // sacrifice.
  hub.dispatch(setTargetTalisman({targetTalisman: target}))
  counts.forEach((count, position) => hub.dispatch(setTalismanToSacrifice({talismanId: others[position]!.id, count})))
  return () => [target, ...others].map(talisman => ownedCount(hub.getState(), talisman))
}

// Three copies make one talisman. With 4 and 3 chosen, seven copies make two and use six: four of
// the first and two of the second, which leaves 1, 3 and 5. With 4 and 1 only three are used, all
// of the first. With 1, 1 and 3 each gives one, and the surplus of two stays with the last.
test.each([
  {chosen: [4, 3], after: [2, 1, 3, 5]},
  {chosen: [4, 1], after: [1, 2, 5, 5]},
  {chosen: [1, 1, 3], after: [1, 4, 4, 4]},
])('crafting with $chosen spares the surplus from the end', async ({chosen, after}) => {
  const counts = await chooseForCrafting(chosen)
  expect(await hub.dispatch(craftTalisman())).toBe(true)
  expect(counts()).toEqual(after)
})

test('a failed craft takes nothing, says so, and can be tried again', async () => {
  const counts = await chooseForCrafting([3])
  // Only the next request to this path gets the failure. The second attempt reaches the server as
  // usual and succeeds with the same choice, so a failure must not clear what was chosen.
  hub.next('/inventory/talismans/craft', {status: 500, body: {}})
  expect(await hub.dispatch(craftTalisman())).toBe(false)
  expect([alert()?.title, counts()]).toEqual([strings.talisman_crafting_failed, [0, 5, 5, 5]])
  expect(await hub.dispatch(craftTalisman())).toBe(true)
})

// Strengthens a talisman that the player lacks by two steps, then by as many steps as the maximum
// itself, which goes too far from any strength above zero. The silver must have dropped by exactly
// two steps, so the refused purchase costs nothing.
test('a talisman can be strengthened before it is owned, but not beyond the maximum', async () => {
  const {defaultStrength, maxStrength, upgradeCostInSilver} = config.talismans
  const talisman = hub.read(allTalismans).find(({id}) => !onServer().owns('talismans', id))!
  onServer().silverCount = 50_000
  await hub.dispatch(loadInventory())
  const strengthen = (count: number) => hub.dispatch(purchase({...paymentForStrength(talisman, count), confirm: false}))
  // The array is evaluated from left to right, each step awaited, so the second purchase starts
  // from the strength that the first has reached.
  expect([await strengthen(2), await strengthen(maxStrength)]).toEqual([true, false])
  expect(hub.read(strengthOf(talisman))).toBe(defaultStrength + 2)
  expect(hub.read(ownedGold)).toBe(50_000 - 2 * upgradeCostInSilver)
})

// The second activation must be refused with an alert, and the count of 1 shows that it uses up no
// booster.
test('one booster runs at a time', async () => {
  const {items, marks} = list('SUB_XP_BOOSTERS')
  onServer().add('xpBoosters', items()[0].id)
  await hub.dispatch(activateXpBooster(items()[0]))
  await hub.dispatch(activateXpBooster(items()[0]))
  expect(marks(items()[0])).toMatchObject({equipped: true, count: 1})
  expect(alert()?.msg).toBe(strings.xp_booster_already_active_error)
})

test('icon, frame and loading screen are saved on leaving, and a tap on the worn frame takes it off', async () => {
  const screen = hub.read(loadingScreensById)!.all[2]!
  onServer().add('profileIconBorders', 'b01')
  onServer().add('loadingScreens', screen.id)
  await hub.dispatch(loadInventory())
  const icons = list('SUB_PROFILE_ICONS')
  const frames = list('SUB_PROFILE_ICON_BORDERS')
  // The icon has to be owned but not yet worn, or the tap would change nothing that could be
  // saved.
  const icon = icons.items().find(item => icons.marks(item).playerOwnsItem && !icons.marks(item).isSelected)
  // Leaving the inventory sends the changes, and fetching the player afterwards shows what the
  // server kept, not just what the client believes.
  const savedPlayer = async () => {
    await hub.dispatch(exitInventory())
    await hub.dispatch(getAndSetPlayer())
    return hub.read(KEY_PLAYER)!
  }

  icons.tap(icon)
  frames.tap(frames.items()[0])
  list('SUB_LOADING_SCREENS').tap(screen)
  // Before anything is saved, exactly one icon may be selected, so the icon worn until now must
  // have lost its mark.
  expect(icons.items().filter(item => icons.marks(item).isSelected)).toEqual([icon])
  expect(await savedPlayer()).toMatchObject({
    equippedLoadingScreenId: screen.id,
    profileIconInfo: {iconId: icon.id, borderId: 'b01'},
  })
  // The same entry is tapped again, now that it is worn. The frame is expected to be gone after
  // saving, not merely unselected in the list.
  frames.tap(frames.items()[0])
  expect((await savedPlayer()).profileIconInfo!.borderId).toBeUndefined()
})

// Runs twice over the same frame: the first tap puts it on and the second takes it off, hence the
// expected `b01` and then undefined. Both directions must survive a lost answer without an alert.
test('a frame stays as it was chosen when the answer to saving it is lost', async () => {
  onServer().add('profileIconBorders', 'b01')
  await hub.dispatch(loadInventory())
  const frames = list('SUB_PROFILE_ICON_BORDERS')
  for (const expected of ['b01', undefined]) {
    loseAnswer('/equippedItems/profileIconBorder')
    frames.tap(frames.items()[0])
    await hub.dispatch(exitInventory())
    // A second exit follows the one whose answer was lost. Whatever it sends must leave the chosen
    // state alone and not turn it round.
    await hub.dispatch(exitInventory())
    await hub.dispatch(getAndSetPlayer(true))
    expect([hub.read(KEY_PLAYER)!.equippedProfileIconBorderId, alert()]).toEqual([expected, undefined])
  }
})

// The first frame is already saved when the second is chosen. The save of the second meets one
// failed request, and the player goes back to the first while that save is still under way. The
// last choice has to win, on the server too.
test('a frame that is changed back while its save is repeated stays on', async () => {
  for (const id of ['b01', 'b02']) onServer().add('profileIconBorders', id)
  await hub.dispatch(loadInventory())
  const frames = list('SUB_PROFILE_ICON_BORDERS')
  const [first, second] = frames.items()
  frames.tap(first)
  await hub.dispatch(exitInventory())
  hub.next('/equippedItems/profileIconBorder', {status: 0})
  frames.tap(second)
  // Deliberately not awaited: the tap below has to fall into the time in which the save is still
  // running.
  const saving = hub.dispatch(exitInventory())
  // Gives the first attempt time to fail before the frame is changed back.
  await settled(100)
  frames.tap(first)
  await saving
  await hub.dispatch(exitInventory())
  await hub.dispatch(getAndSetPlayer(true))
  expect([hub.read(KEY_PLAYER)!.equippedProfileIconBorderId, alert()]).toEqual([first.id, undefined])
})

// The player is given all items of one set only, so outside preview mode the list holds none,
// random and that set.
test('only complete sets are worn, any is tried on, and the hide mode hides all items of one', async () => {
  const {avatarItemIds, outfit} = itemSets[0]!
  for (const id of avatarItemIds) onServer().add('avatarItems', id)
  await hub.dispatch(loadInventory())
  await hub.dispatch(getAllItemSets())
  const {items, tap} = list('ITEM_SET')
  const [, , set, ...others] = items()
  expect(others).toEqual([])
  tap(set)
  expect(hub.read(dressing.KEY_FASHIONED_AVATAR)!.hat!.id).toBe(outfit.avatarHatId)

  hub.dispatch(togglePreviewMode())
  // The two fixed entries plus every set of the server, whether its items are owned or not.
  expect(items()).toHaveLength(2 + itemSets.length)
  hub.dispatch(togglePreviewMode())
  hub.dispatch(dressing.setHideItemModeActive(true))
  tap(set)
  hub.dispatch(dressing.setHideItemModeActive(false))
  expect(items()).not.toContain(set)
  // Showing only hidden items brings the set back and also turns the hide mode on, so that a tap
  // there can make it visible again.
  hub.dispatch(toggleHiddenOnly())
  expect([items().includes(set), hub.read(dressing.KEY_HIDE_ITEM_MODE)]).toEqual([true, true])
})

// There is no `exitInventory` here: the icon must reach the server by the tap alone, unlike a
// profile icon, which waits until the player leaves.
test('the second tap on a role icon equips it at once', async () => {
  const {items, tap, marks} = list('SUB_ROLE_ICONS')
  const icon = items().find(item => marks(item).playerOwnsItem)
  tap(icon)
  tap(icon)
  await settled()
  expect(onServer().ownedRoleIcons.filter(({equipped}) => equipped)).toMatchObject([{roleIconId: icon.id}])
})

// One hair for each gender goes into the same preview, starting with the male version. After the
// switch the preview must wear the very object from the catalogue, as `toBe` compares identity.
test('a preview for both genders switches between them', () => {
  const hairOf = (gender: string) =>
    hub.read(allAvatarItems).find(item => item.type === 'HAIR' && item.gender === gender)!
  hub.dispatch(togglePreviewMode())
  hub.dispatch(setAvatarItemsArrayAsPreview([hairOf('MALE').id, hairOf('FEMALE').id], true, 'MALE'))
  expect(hub.read(canSwitchPreviewGender)).toBe(true)
  hub.dispatch(switchPreviewGender())
  expect(hub.read(dressing.KEY_PREVIEW_AVATAR)!.hair).toBe(hairOf('FEMALE'))
})

test('the last chosen tag narrows the lists, is kept for the next visit, and a failure is told', async () => {
  const hatIds = () => hub.read(visibleAvatarItems('HAT')).map(({id}) => id)
  const allHats = hatIds()
  const green = (await itemIdsOfTag('colour-green'))!
  const greenHats = allHats.filter(id => green.includes(id))
  // Guards the comparisons below, which would prove little if no hat were green.
  expect(greenHats.length).toBeGreaterThan(0)

  // The answer for red is held back for 20 ms, so it comes in after the one for green although it
  // was asked for first. The late answer must not replace the later choice.
  hub.next('/purchasableTags/avatarItems/byTag/colour-red', {delayMs: 20})
  await Promise.all([hub.dispatch(filterByTag(tag('colour-red'))), hub.dispatch(filterByTag(tag('colour-green')))])
  expect(hatIds()).toEqual(greenHats)
  // Drops the filtered ids but not the remembered tag, so only the reopening can bring the green
  // hats back.
  hub.dispatch(dressing.setTagFilterItemIds())
  await hub.dispatch(openInventory())
  expect(hatIds()).toEqual(greenHats)

  // The slash and the question mark have a meaning in a web address, which makes the id a hard
  // case. A failed lookup leaves an empty list with an alert, not the hats of the previous tag.
  await hub.dispatch(filterByTag(tag('no/such?tag')))
  expect([hatIds(), alert()?.title]).toEqual([[], strings.inventory_tag_failed])
  // The tag for all items lifts the filter and also removes it from the settings, so the next
  // visit starts with full lists.
  await hub.dispatch(filterByTag([EXTRA_ITEMS.getExtraAllItems]))
  expect([hatIds(), hub.read(setting('inventoryTagFilter'))]).toEqual([allHats, undefined])
})

// The same change is refused with 403 at first and accepted once the profile on the server allows
// editing. The count of 1 shows that the refused attempt was not counted.
test('only editors change tags, and their changes are counted', async () => {
  const [id] = await inventoryApi.getMissingColorAvatarItems()
  const change = {avatarItemIds: [id!], tagIds: ['colour-red']}
  await expect(inventoryApi.assignTagsToAvatarItems(change)).rejects.toMatchObject({code: 403})
  villagers(hub.world).find(hub.read(ownPlayerId)!)!.profile.canEditPurchasableItemTags = true
  await inventoryApi.assignTagsToAvatarItems(change)
  expect(await itemIdsOfTag('colour-red')).toContain(id)
  expect((await inventoryApi.getEditorStats()).addedTagsCount).toBe(1)
  await inventoryApi.removeTagsFromAvatarItems(change)
  // Without the tag the item is back among those that lack a colour, which is where it was taken
  // from at the start.
  expect(await itemIdsOfTag(EXTRA_ITEMS.getExtraMissingColorItems.tagId)).toContain(id)
})

test("another player's code puts on those of its items that the player owns", async () => {
  const resident = villagers(hub.world).residents.find(({outfit}) => outfit.avatarHatId)!
  const {avatarHatId, avatarHairId} = resident.outfit
  // The player gets the other's hat and loses the other's hair, so the shared outfit contains one
  // item that can be worn and one that cannot.
  onServer().avatarItemIds = [...onServer().avatarItemIds.filter(id => id !== avatarHairId), avatarHatId!]
  await hub.dispatch(loadInventory())
  const code = await hub.dispatch(getSetSharedAvatarId(hub.read(KEY_AVATAR_SLOTS)![0]!, resident.id))
  expect(code).toHaveLength(6)
  // An unknown code gives undefined and does not throw.
  expect(await hub.dispatch(getSharedAvatar('nobody'))).toBeUndefined()

  const shared = (await hub.dispatch(getSharedAvatar(code!)))!
  expect(
    await hub.dispatch(
      equipAvatarItems({source: shared, itemIds: shared.itemIds(), bodyPaint: undefined, position: 0}),
    ),
  ).toBe(true)
  // Asked from the server and not read from the store. The hat has arrived, and the hair that is
  // not owned was left out without making the whole operation fail.
  const saved = await inventoryApi.getEquippedItems()
  expect([saved.avatarHatId, saved.avatarHairId]).toEqual([avatarHatId, undefined])
})
