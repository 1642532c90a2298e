import {act, cleanup} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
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
  setShowNewOnly,
} from '~/inventory/state/dressing'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {visitShop} from '../../../tests/visitShop'

test('whichever way the inventory is left, clothes are saved and the modes of the visit end', async () => {
  const {read, dispatch} = await visitShop(<InventoryScreen />)
  await vi.waitFor(() => expect(read(KEY_FASHIONED_AVATAR)).toBeDefined())
  const worn = read(KEY_FASHIONED_AVATAR)!
  const isSpare = (id: string) => read(ownedAvatarItemIds).has(id) && !worn.hasItemEquipped(id)
  const hat = read(allAvatarItems).find(({id, type}) => type === 'HAT' && isSpare(id))!
  act(() => {
    dispatch(handleSelectItem(hat, 'HAT'))
    dispatch(batch(setCategory('EYES'), setShowNewOnly(true), setHideItemModeActive(true)))
    dispatch(togglePreviewMode())
  })
  const visit = () =>
    [KEY_CATEGORY, KEY_SHOW_NEW_ONLY, KEY_HIDE_ITEM_MODE, KEY_PREVIEW_MODE].map(key => read<unknown>(key))
  expect(visit()).toEqual(['EYES', true, true, true])
  cleanup()
  expect(visit()).toEqual(['HAT', false, false, false])
  await vi.waitFor(async () => expect((await inventoryApi.getEquippedItems()).avatarHatId).toBe(hat.id))
})
