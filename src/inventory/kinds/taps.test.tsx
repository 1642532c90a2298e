/** Where taps, swipes and previews lead, and what the flags take away. */
import {act, fireEvent, render, screen, waitFor, within} from '@testing-library/react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {AccountLeftError, ExpectedError} from '~/base/errors'
import {hideAlert, hideAllModals, KEY_ALERT, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {SCREEN_INVENTORY} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ClaimedClanQuestOverview} from '~/clans/records/quests'
import {activeQuestSet} from '~/clans/state/quests'
import {loadNewItems} from '~/core/operations/catalogue'
import {allAvatarItems, loadingScreensById} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {
  MODAL_AVATAR_ITEMS_TAGGING,
  MODAL_CLAIM_ITEM,
  MODAL_SHARE_AVATAR_CODE,
  MODAL_SHARE_AVATAR_IMAGE,
} from '~/inventory/dialogIds'
import {itemKinds} from '~/inventory/kinds/all'
import {offeredCategories, selectSubCategory, shownCategory, swipeCategory} from '~/inventory/kinds/categories'
import {ownedCount} from '~/inventory/operations/claiming'
import {equipRandomLoadingScreen} from '~/inventory/operations/home'
import {loadInventory} from '~/inventory/operations/inventory'
import {previewReward} from '~/inventory/operations/previews'
import {equipRandomAvatarSlot, getSetSharedAvatarId} from '~/inventory/operations/slots'
import {handleShopAvatarItem} from '~/inventory/operations/shopRoutes'
import {openInventory, toggleShuffleLoadingScreens} from '~/inventory/operations/visit'
import {getAllItemSets} from '~/inventory/operations/wholeOutfits'
import type {SubCategory} from '~/inventory/records/categories'
import {KEY_FASHIONED_AVATAR, setShowNewOnly} from '~/inventory/state/dressing'
import {itemSetGenderChosen, visibleItemSets} from '~/inventory/state/itemSets'
import {activeAvatar, activeFashionedAvatar} from '~/inventory/state/outfit'
import {activeSlot, KEY_AVATAR_SLOTS} from '~/inventory/state/slots'
import {itemSources} from '~/inventory/state/sources'
import {answer, called} from '~/platform/fake/current'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {MODAL_AVATAR_ITEMS_SET_OFFER, MODAL_GRAVESTONES_PURCHASE, OFFER_DIALOG_IDS} from '~/shop/dialogIds'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {gemOffersSet} from '~/shop/state/gemOffers'
import {storeProductsSet} from '~/shop/store/state'
import type {ListProps} from '~/ui/sharedProps'
import {READY_PLAYER} from '../../../server/auth/accounts'
import {defaultFlags} from '../../../server/core/defaultFlags'
import {itemSets} from '../../../server/core/goods'
import {startOffer} from '../../../server/core/offers'
import {villagers} from '../../../server/core/villagers'
import {loseAnswer, settled} from '../../../tests/visitHub'
import {press, SLOW, visitShop, type ShopVisit} from '../../../tests/visitShop'

// Gives a fixed file address, which the last test expects to find in the share sheet.
vi.mock('~/platform/captureView', () => ({captureView: async () => 'file:///avatar.png'}))
// Draws the first three entries only and without scrolling, so a test cannot find a row further
// down on the screen. Lists read through `visit.read` are not shortened.
vi.mock('~/ui/layout/List', () => ({
  List: ({items, draw}: ListProps<unknown>) =>
    items.slice(0, 3).map((item, index) => <div key={index}>{draw(item, index)}</div>),
}))

let visit: ShopVisit
/**
 * Waits for the operation inside `act`, so that what it changes on the screen is applied before
 * the test goes on. The result is dropped; tests that need it, or expect a failure, call
 * `visit.dispatch` themselves.
 */
const run = (operation: Operation<unknown>) => act(async () => void (await visit.dispatch(operation)))
/**
 * Reads the list as the inventory would show it under the present flags and settings. A category
 * without a kind throws here.
 */
const entriesOf = (category: SubCategory) => visit.read(itemKinds[category]!.items)
const marksOf = (category: SubCategory, entry: unknown) => visit.read(itemKinds[category]!.marks(entry))

// Each test gets a visit of its own, with default settings and the server's default flags. These
// are in place before the inventory opens, and tests that need others replace them afterwards.
beforeEach(async () => {
  visit = await visitShop()
  visit.dispatch(settingsSet({settings: new Settings({})}))
  visit.dispatch(featureFlagsSet({featureFlags: new FeatureFlags(defaultFlags())}))
  await run(openInventory())
})
// Puts back what single tests spy on, such as `Math.random`, so that it does not reach the next
// test.
afterEach(() => vi.restoreAllMocks())

test.each(['HAT', 'SUB_EMOJIS', 'SUB_PROFILE_ICONS', 'SUB_ROSES'] as const)(
  '%s: a tap on a price sells the item for that price',
  async category => {
    // An entry without a price compares as undefined > 0, which is false, so it is passed over.
    const item = entriesOf(category).find(entry => marksOf(category, entry).silverPrice! > 0)
    // The expected balance and the old count are taken before the tap, because the purchase
    // changes both. With 500 silver and a price of 120, 380 must be left.
    const goldAfter = visit.owned.silverCount - item.costInSilver
    const countBefore = ownedCount(visit.getState(), item)
    // The tap only opens the dialog. The silver is spent after the press on the buy button.
    await run(itemKinds[category]!.tap(item))
    expect(visit.openDialogs()).toEqual([MODAL_CLAIM_ITEM])
    await press(strings.common_buy)
    await waitFor(() => expect(visit.openDialogs()).toEqual([]), SLOW)
    expect([visit.owned.silverCount, ownedCount(visit.getState(), item)]).toEqual([goldAfter, countBefore + 1])
    // A bought hat is put on at once. For the other categories the item is not a hat, so the
    // comparison must be false.
    expect(visit.read(KEY_FASHIONED_AVATAR)?.hat === item).toBe(category === 'HAT')
  },
)

test.each([
  ['SUB_ROLE_ICONS', 'roleIcons'],
  ['SUB_TALISMANS', 'talismans'],
] as const)('%s: what is equipped shows at once, and can be taken off before the answer', async (category, kind) => {
  const {items, tap, Preview} = itemKinds[category]!
  const [item] = visit.read(items)
  // The item is added to what the player owns first, and `loadInventory` then brings it into the
  // store. Without the load the tap would not find it owned.
  visit.owned.add(kind, item.id)
  await run(loadInventory())
  // Nothing is selected yet, so this tap selects the item, and the preview can show its button.
  await run(tap(item))
  render(
    <Provider store={visit}>
      <Preview />
    </Provider>,
  )
  // The pattern matches any name that ends in "equip", whatever the case, so it finds the button
  // both as "Equip" and as "Unequip".
  const equip = () => screen.getByRole('button', {name: /equip$/i})
  const title = equip().textContent
  // Each path that either kind may call is slowed down, so one test body serves both.
  for (const path of ['/equippedItems/roleIcons', '/inventory/talismans/equip', '/inventory/talismans/unequip'])
    visit.next(path, {delayMs: 1000})
  fireEvent.click(equip())
  // After 300 ms the answer, delayed by 1000 ms, is still on its way. A changed title can
  // therefore not come from it, and a button that is not busy can be pressed again.
  await act(() => settled(300))
  expect(equip().textContent).not.toBe(title)
  expect(equip().getAttribute('aria-busy')).toBe('false')
})

test('what was bought after its dialog had been closed is worn, and stays on when it is opened again', async () => {
  const hat = entriesOf('HAT').find(entry => marksOf('HAT', entry).silverPrice! > 0)
  // The delay leaves time to close the dialog while the purchase is still under way.
  visit.next('/inventory/avatarItems/claim', {delayMs: 300})
  await run(itemKinds.HAT!.tap(hat))
  await press(strings.common_buy)
  await press(strings.common_cancel)
  // Opens the dialog for the same hat again. Closing it this time must not take off what was
  // bought.
  await run(itemKinds.HAT!.tap(hat))
  await press(strings.common_close)
  expect(visit.read(KEY_FASHIONED_AVATAR)?.hat).toBe(hat)
})

test.each([false, true])('every cell that points to another place leads somewhere; new only: %s', async newOnly => {
  // An offer, the store products and the new items are all loaded before the taps, since the
  // places that a cell leads to depend on them.
  startOffer(visit.world, {type: 'BASE_ROLE_CARD'})
  const products = (await (await fetch('http://localhost/store/products')).json()) as []
  visit.dispatch(storeProductsSet({products}))
  await run(getRotatingLimitedOffers())
  await run(loadNewItems(14 * 24))
  // The braces and `void` keep the callback from returning the result of the dispatch to `act`.
  act(() => void visit.dispatch(setShowNewOnly(newOnly)))
  const deadEnds: string[] = []
  const doubled: string[] = []
  let tapped = 0
  for (const [category, kind] of Object.entries(itemKinds))
    for (const entry of visit.read(kind.items)) {
      const {showBuyButton, showInfoButton} = visit.read(kind.marks(entry))
      // Only cells with a buy or info button promise to lead elsewhere, so the rest are not
      // tapped.
      if (!showBuyButton && !showInfoButton) continue
      // In one step, so that no dialog is rendered.
      act(() => {
        // Calls of `push` from earlier entries would otherwise hide a dead end here.
        visit.push.mockClear()
        visit.dispatch(kind.tap(entry))
        tapped++
        const dialogs = visit.openDialogs()
        // A dialog, an alert or a new screen each counts as leading somewhere. Only a tap with
        // none of the three is a dead end.
        if (!dialogs.length && !visit.alert() && !visit.push.mock.calls.length)
          deadEnds.push(`${category} ${kind.keyOf(entry)}`)
        // A set drops repeats, so two open dialogs with the same id give a size of 1 against a
        // length of 2.
        if (new Set(dialogs).size < dialogs.length) doubled.push(`${category} ${kind.keyOf(entry)}`)
        visit.dispatch(hideAllModals())
        visit.dispatch(hideAllModals())
        visit.dispatch(hideAlert())
      })
    }
  // Without any taps both lists would be empty and the next check would pass without proving
  // anything.
  expect(tapped).toBeGreaterThan(0)
  // Comparing both lists in one object names every failing cell at once, with its category and
  // key.
  expect({deadEnds, doubled}).toEqual({deadEnds: [], doubled: []})
})

test('what is on offer without a price leads to no offer', async () => {
  for (const type of ['AVATAR_ITEMS_SET', 'BASE_ROLE_CARD', 'BUNDLE']) startOffer(visit.world, {type})
  await run(getRotatingLimitedOffers())
  // Taps through the whole catalogue and gathers the offer dialogs that open. Dialogs and alerts
  // are closed after each item, so that one item's dialog is not counted for the next.
  const tapAll = () => {
    const opened = new Set<string>()
    for (const item of visit.read(allAvatarItems))
      act(() => {
        visit.dispatch(handleShopAvatarItem(item))
        for (const id of visit.openDialogs()) if (OFFER_DIALOG_IDS.includes(id as never)) opened.add(id)
        visit.dispatch(hideAllModals())
        visit.dispatch(hideAlert())
      })
    return [...opened]
  }
  // Shows first that these offers do open while they have prices; without this, the empty result
  // below would mean little. Other offer dialogs may open too.
  expect(tapAll()).toEqual(expect.arrayContaining([MODAL_AVATAR_ITEMS_SET_OFFER, MODAL_GRAVESTONES_PURCHASE]))
  // Takes away the gem offers and leaves everything else as it was, so any difference in the
  // second round comes from them.
  visit.dispatch(gemOffersSet({offers: []}))
  expect(tapAll()).toEqual([])
})

test('a new role icon that comes with a card says with which', async () => {
  await run(loadNewItems(14 * 24))
  act(() => void visit.dispatch(setShowNewOnly(true)))
  // The info button stands for an icon that is neither owned nor on offer, which is the case where
  // `tap` explains instead of going to the shop.
  const icons = entriesOf('SUB_ROLE_ICONS').filter(icon => marksOf('SUB_ROLE_ICONS', icon).showInfoButton)
  await run(itemKinds.SUB_ROLE_ICONS!.tap(icons.find(icon => icon.unlocksWithMythicalRoleCard)))
  // The text must be the one for mythical cards, since the icon was picked by that property.
  expect(visit.read(KEY_ALERT)?.msg).toBe(strings.mythical_role_icon_info_msg)
})

test("an item of the clan's quest is listed, and leads to the quest", () => {
  const listed = new Set(entriesOf('HAT'))
  // The hat must have no other reason to be listed: it cannot be bought, has no minimum level and
  // is not in the list yet. Only then does its later appearance prove that the quest brought it
  // in.
  const hat = visit
    .read(allAvatarItems)
    .find(item => item.type === 'HAT' && !item.isPurchasable && !item.minLevel && !listed.has(item))!
  const quest = new ClaimedClanQuestOverview({
    quest: {id: 'hats', rewards: [{type: 'AVATAR_ITEM', avatarItemId: hat.id}]},
  })
  // The quest is put straight into the store, so nothing has to be loaded.
  visit.dispatch(activeQuestSet({quest, loaded: true}))
  expect(entriesOf('HAT')).toContain(hat)
  expect(marksOf('HAT', hat)).toMatchObject({showInfoButton: true, showBuyButton: false})
  // The exact match also shows that the quest is the hat's only source.
  expect(visit.read(itemSources).of('avatarItems', hat.id)).toEqual([{type: 'activeClanQuest'}])
})

test('a swipe goes round both tabs, and passes what the flags have switched off', () => {
  // Chooses the starting category itself, so each swipe is independent of the one before.
  const swipeFrom = (category: SubCategory, isBackwards = false) => {
    visit.dispatch(selectSubCategory(category))
    visit.dispatch(swipeCategory(isBackwards))
    return visit.read(shownCategory)
  }
  // A step within a tab, two that cross from one tab to the other, and one more towards the end of
  // the round.
  const swipes = () => [swipeFrom('HAT'), swipeFrom('GRAVESTONE'), swipeFrom('ITEM_SET', true), swipeFrom('SUB_EMOJIS')]
  // Backwards from `ITEM_SET` the round ends at `SUB_XP_BOOSTERS`, the same place that a swipe
  // onwards from `SUB_EMOJIS` reaches.
  expect(swipes()).toEqual(['HAT_2', 'BODY_PAINT', 'SUB_XP_BOOSTERS', 'SUB_XP_BOOSTERS'])
  act(() => void visit.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({})})))
  // With the flags gone, `HAT_2` and `BODY_PAINT` are passed. So is `SUB_XP_BOOSTERS`, which makes
  // `SUB_EMOJIS` and `ITEM_SET` neighbours, so the swipe from the one comes round to the other.
  expect(swipes()).toEqual(['HAIR', 'SUB_TALISMANS', 'SUB_EMOJIS', 'ITEM_SET'])
  expect(visit.read(offeredCategories('MAIN_ITEMS'))).not.toContain('SUB_BACKGROUNDS')
})

test('"only items I do not own" leaves alone the lists that have no button to switch it off', () => {
  // Kept from before the setting changes, to compare with afterwards.
  const backgrounds = entriesOf('SUB_BACKGROUNDS')
  visit.dispatch(settingsSet({settings: new Settings({inventoryShowOnlyUnownedItems: true})}))
  // Gravestones do follow the setting, which shows that it is in force when the backgrounds are
  // compared.
  expect(entriesOf('GRAVESTONE').filter(item => marksOf('GRAVESTONE', item).playerOwnsItem)).toEqual([])
  expect(entriesOf('SUB_BACKGROUNDS')).toEqual(backgrounds)
  // The background in use must still be among them, and only one may be selected.
  expect(backgrounds.filter(item => marksOf('SUB_BACKGROUNDS', item).isSelected)).toHaveLength(1)
})

test('a reward is tried on alone or in its set, and the open inventory turns to the avatar', async () => {
  // Splits the first set into one item and the rest, so that trying on the item alone can be told
  // from trying on the whole set.
  const [avatarItemId = '', ...others] = itemSets[0]!.avatarItemIds
  const tried = () => visit.read(activeFashionedAvatar)!.itemIds()
  // Trying on must leave this outfit alone; the last line compares it by identity, so even an
  // equal copy would fail.
  const worn = visit.read(KEY_FASHIONED_AVATAR)
  await run(previewReward({avatarItemId}))
  expect(visit.push).toHaveBeenCalledExactlyOnceWith(SCREEN_INVENTORY)
  expect(tried()).toContain(avatarItemId)
  // Holds as soon as one of the other items is missing, so it rules out the complete set and not a
  // shared piece.
  expect(tried()).not.toEqual(expect.arrayContaining(others))

  // From here the inventory counts as already open, so `push` must stay at the one call made
  // above.
  vi.spyOn(NavigationService, 'isInventoryInForeground').mockReturnValue(true)
  // Both start from a category other than the avatar's, one from each tab, and each must end at
  // `HAT` with the full set tried on.
  for (const hidesAvatar of ['SUB_EMOJIS', 'GRAVESTONE'] as const) {
    visit.dispatch(selectSubCategory(hidesAvatar))
    await run(previewReward({avatarItemId}, true))
    expect(visit.push).toHaveBeenCalledOnce()
    expect(tried()).toEqual(expect.arrayContaining([avatarItemId, ...others]))
    expect(visit.read(shownCategory)).toBe('HAT')
  }
  expect(visit.read(KEY_FASHIONED_AVATAR)).toBe(worn)
})

test('a set that arrives after signing out opens nothing for the next player', async () => {
  // Deliberately not awaited, so that the account ends while the set is still being fetched.
  const opening = visit.dispatch(previewReward({avatarItemId: itemSets[0]!.avatarItemIds[0]!}, true))
  endAccountEpoch()
  // The operation must fail with `AccountLeftError` instead of finishing quietly, and no screen
  // may have been opened.
  await expect(opening).rejects.toThrow(AccountLeftError)
  expect(visit.push).not.toHaveBeenCalled()
})

test('a set is worn in the gender that its cell shows', async () => {
  // Skips the first entry and takes the next two, so the two genders get different hats.
  const [male, female] = entriesOf('HAT').slice(1)
  // Replaces the next answer with a single set whose only difference between the genders is the
  // hat, which is what the loop checks.
  visit.next('/avatarItems/itemSetsSortedForMe/', {
    body: [{avatarMale: {avatarHatId: male.id}, avatarFemale: {avatarHatId: female.id}, fullyOwned: true}],
  })
  await run(getAllItemSets())
  const set = visit.read(visibleItemSets)[0]!
  // Both rounds use the same set and store, so the second must replace the hat that the first put
  // on.
  for (const [gender, hat] of [
    ['MALE', male],
    ['FEMALE', female],
  ] as const) {
    // The choice belongs to the cell and must be made before the tap, which wears the set in that
    // gender.
    visit.dispatch(itemSetGenderChosen({set, gender}))
    await run(itemKinds.ITEM_SET!.tap(set))
    expect(visit.read(KEY_FASHIONED_AVATAR)!.hat).toBe(hat)
  }
})

test('an editor takes a tag away, also when the first answer is lost', async () => {
  // The right to edit is given on the server's side before the dialog opens.
  villagers(visit.world).find(READY_PLAYER.id)!.profile.canEditPurchasableItemTags = true
  await run(showModal(MODAL_AVATAR_ITEMS_TAGGING))
  // The rows carry the item's id after "tagging-", and the id is cut out of it below.
  const [row] = await screen.findAllByTestId(/^tagging-/, {}, SLOW)
  const avatarItemId = row!.dataset.testid!.replace('tagging-', '')
  // Assigned directly through the API, so that there is surely a tag to take away, and before the
  // click on the row's button.
  await inventoryApi.assignTagsToAvatarItems({avatarItemIds: [avatarItemId], tagIds: ['colour-red']})
  fireEvent.click(within(row!).getByRole('button'))
  // The label of the tag's button contains its localized name, so that name is read from the
  // server.
  const {tags} = await inventoryApi.getTagsByAvatarItemId({avatarItemId})
  const name = labelled(strings.remove_tag, tags.find(({tagId}) => tagId === 'colour-red')!.tagLocalization)
  await press(name)
  // Set only after the tag was pressed and just before the confirmation, so that it is the removal
  // whose answer gets lost.
  loseAnswer('/purchasableTags/avatarItems')
  await press(strings.remove_tag)
  // The tag must still vanish, and the next line makes sure that the player hears nothing of the
  // lost answer.
  await waitFor(() => expect(screen.queryByRole('button', {name})).toBeNull(), SLOW)
  expect(visit.alert()).toBeUndefined()
})

test('chance picks the outfit for a game and, once switched on, the loading screen', async () => {
  // The last loading screen of the catalogue is given to the player, then loaded into the store as
  // in the tests above.
  const screenId = visit.read(loadingScreensById)!.all.at(-1)!.id
  visit.owned.add('loadingScreens', screenId)
  await run(loadInventory())
  // Pins chance near the top of its range, so the picks below come out the same on every run.
  vi.spyOn(Math, 'random').mockReturnValue(0.99)

  await run(equipRandomAvatarSlot())
  expect(visit.read(activeSlot)).toBe(1)
  // Compares with what the server holds, so the choice must have been sent and not only made in
  // the store.
  expect((await inventoryApi.getEquippedItems()).avatarHairId).toBe(visit.read(KEY_AVATAR_SLOTS)![1]!.hair?.id)

  await run(equipRandomLoadingScreen())
  // Shuffling is still off, so the same operation must leave the screen alone. After the switch it
  // picks the one that was given above.
  expect(visit.read(KEY_PLAYER)!.equippedLoadingScreenId).not.toBe(screenId)
  await run(toggleShuffleLoadingScreens())
  await run(equipRandomLoadingScreen())
  expect(visit.read(KEY_PLAYER)!.equippedLoadingScreenId).toBe(screenId)
})

test('a late answer about one code says nothing about the next', async () => {
  const {id} = villagers(visit.world).residents[0]!
  // A real code, made from the first slot for another resident, gives the second look-up something
  // to find.
  const code = await visit.dispatch(getSetSharedAvatarId(visit.read(KEY_AVATAR_SLOTS)![0]!, id))
  await run(showModal(MODAL_SHARE_AVATAR_CODE))
  const field = await screen.findByLabelText(strings.share_avatar_enter_code, {}, SLOW)
  const lookUp = async (text: string) => {
    fireEvent.change(field, {target: {value: text}})
    await press(strings.share_avatar_look_up)
  }
  // Only the wrong code is slow, so its answer comes after the one for the right code, which was
  // asked for later.
  visit.next('/avatarSlots/shared/nobody', {delayMs: 200})
  await lookUp('nobody')
  await lookUp(code!)
  await screen.findByText(strings.share_avatar_equip, {}, SLOW)
  // Waits 300 ms, longer than the 200 ms delay, so the late answer has arrived before the check
  // that no error is shown.
  await act(() => settled(300))
  expect(screen.queryByText(strings.share_avatar_input_invalid)).toBeNull()
})

test('a picture is not shared once its dialog has been closed', async () => {
  await run(showModal(MODAL_SHARE_AVATAR_IMAGE, {avatar: visit.read(activeAvatar)}))
  fireEvent.click(await screen.findByText(strings.common_avatar, {}, SLOW))
  fireEvent.click(await screen.findByText(strings.share_add_invite_friends_link, {}, SLOW))
  // Nothing is awaited between this click and the one on cancel, so the dialog closes while the
  // picture is still being made.
  fireEvent.click(screen.getByText(strings.common_share))
  fireEvent.click(screen.getByText(strings.common_cancel))
  // Gives the picture time to be finished; without the wait the check could pass merely because it
  // came too early.
  await act(() => settled(100))
  expect(called('shareSheet.open')).toEqual([])
})

test('the composer takes a photo, and hands the picture with the invitation to the share sheet', async () => {
  await run(showModal(MODAL_SHARE_AVATAR_IMAGE, {avatar: visit.read(activeAvatar)}))
  // Used twice, first for a gallery that fails and then for one that gives a photo, to show that a
  // failure does not block another try.
  const pick = async () => fireEvent.click(await screen.findByLabelText(strings.share_avatar_photo, {}, SLOW))
  answer('imagePicker.pick', () => Promise.reject(new ExpectedError('No gallery')))
  await pick()
  await waitFor(() => expect(visit.read(KEY_ALERT)?.msg).toBe(strings.share_avatar_photo_failed), SLOW)
  answer('imagePicker.pick', {uri: 'file:///photo.jpg'})
  await pick()
  fireEvent.click(screen.getByText(strings.common_avatar))
  // The switch for blurring is waited for because it appears once a photo is there, so sharing
  // starts only after that.
  await screen.findByText(strings.share_avatar_blur_photo, {}, SLOW)
  fireEvent.click(screen.getByText(strings.share_add_invite_friends_link))
  fireEvent.click(screen.getByText(strings.common_share))
  // One call with one argument is expected. The address is the one from the mocked capture, and
  // the message must contain a web address, which stands for the invitation.
  await waitFor(
    () =>
      expect(called('shareSheet.open')).toMatchObject([
        [{url: 'file:///avatar.png', message: expect.stringContaining('http')}],
      ]),
    SLOW,
  )
  // The composer stays open after sharing, and the failed photo has left no other dialog behind.
  expect(visit.openDialogs()).toEqual([MODAL_SHARE_AVATAR_IMAGE])
})
