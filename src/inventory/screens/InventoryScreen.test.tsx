/*
 * Checks that a visit to the inventory ends properly on both ways out. The first test draws the
 * screen, changes clothes and modes through the store and then unmounts it; the second never draws
 * it and only reports changed routes. Both compare the store's values before and after leaving.
 */
import {act, cleanup} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {screensChanged} from '~/base/routes'
import {SCREEN_HOME, SCREEN_INVENTORY} from '~/base/screenIds'
import {batch} from '~/base/store'
import {allAvatarItems} from '~/core/state/catalogue'
import {inventoryApi} from '~/inventory/api'
import {handleSelectItem} from '~/inventory/operations/outfit'
import {togglePreviewMode} from '~/inventory/operations/visit'
import {InventoryScreen} from '~/inventory/screens/InventoryScreen'
import {
  KEY_CATEGORY,
  KEY_FASHIONED_AVATAR,
  KEY_HIDE_ITEM_MODE,
  KEY_PREVIEW_MODE,
  KEY_SHOW_NEW_ONLY,
  setCategory,
  setHideItemModeActive,
  setPreviewMode,
  setShowNewOnly,
} from '~/inventory/state/dressing'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {visitShop} from '../../../tests/visitShop'

test('whichever way the inventory is left, clothes are saved and the modes of the visit end', async () => {
  const {read, dispatch} = await visitShop(<InventoryScreen />)
  await vi.waitFor(() => expect(read(KEY_FASHIONED_AVATAR)).toBeDefined())
  const worn = read(KEY_FASHIONED_AVATAR)!
  const isSpare = (id: string) => read(ownedAvatarItemIds).has(id) && !worn.hasItemEquipped(id)
  // Owned but not worn, so that putting it on is a real change and the saved hat cannot match by
  // chance.
  const hat = read(allAvatarItems).find(({id, type}) => type === 'HAT' && isSpare(id))!
  act(() => {
    dispatch(handleSelectItem(hat, 'HAT'))
    // Each value differs from its initial one; 'HAT' as category would hide a missing reset.
    dispatch(batch(setCategory('EYES'), setShowNewOnly(true), setHideItemModeActive(true)))
    dispatch(togglePreviewMode())
  })
  const visit = () =>
    [KEY_CATEGORY, KEY_SHOW_NEW_ONLY, KEY_HIDE_ITEM_MODE, KEY_PREVIEW_MODE].map(key => read<unknown>(key))
  expect(visit()).toEqual(['EYES', true, true, true])
  // Unmounts the screen, which runs the leaving effect. The modes are reset at once, while the
  // saved hat arrives later and has to be waited for.
  cleanup()
  expect(visit()).toEqual(['HAT', false, false, false])
  await vi.waitFor(async () => expect((await inventoryApi.getEquippedItems()).avatarHatId).toBe(hat.id))
})

test('an inventory that was left before it was drawn opens as usual the next time', async () => {
  // No screen is passed, so no unmount effect can do the reset; it has to come from the reaction
  // to `screensChanged`. The first report still contains the inventory and must leave both values
  // alone, the second lacks it.
  const {read, dispatch} = await visitShop()
  const home = {key: 'home', name: SCREEN_HOME}
  dispatch(batch(setCategory('SUB_EMOJIS'), setPreviewMode(true)))
  dispatch(screensChanged({open: [home, {key: 'inventory', name: SCREEN_INVENTORY}]}))
  expect([read(KEY_CATEGORY), read(KEY_PREVIEW_MODE)]).toEqual(['SUB_EMOJIS', true])
  dispatch(screensChanged({open: [home]}))
  expect([read(KEY_CATEGORY), read(KEY_PREVIEW_MODE)]).toEqual(['HAT', false])
})
