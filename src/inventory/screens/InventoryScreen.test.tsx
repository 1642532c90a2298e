import {act, cleanup} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {allAvatarItems} from '~/core/state/catalogue'
import {inventoryApi} from '~/inventory/api'
import {handleSelectItem} from '~/inventory/operations/outfit'
import {InventoryScreen} from '~/inventory/screens/InventoryScreen'
import {KEY_FASHIONED_AVATAR} from '~/inventory/state/dressing'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {visitShop} from '../../../tests/visitShop'

test('clothes are saved whichever way the inventory is left', async () => {
  const {read, dispatch} = await visitShop(<InventoryScreen />)
  await vi.waitFor(() => expect(read(KEY_FASHIONED_AVATAR)).toBeDefined())
  const worn = read(KEY_FASHIONED_AVATAR)!
  const isSpare = (id: string) => read(ownedAvatarItemIds).has(id) && !worn.hasItemEquipped(id)
  const hat = read(allAvatarItems).find(({id, type}) => type === 'HAT' && isSpare(id))!
  act(() => void dispatch(handleSelectItem(hat, 'HAT')))
  cleanup()
  await vi.waitFor(async () => expect((await inventoryApi.getEquippedItems()).avatarHatId).toBe(hat.id))
})
