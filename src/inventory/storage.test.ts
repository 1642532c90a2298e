import {expect, test} from 'vitest'
import {DEFAULT_LOADING_SCREEN} from '~/core/records/scenery'
import {Inventory} from '~/inventory/records/inventory'
import {
  EquippedLoadingScreenStorage,
  EquippedRoleIconsStorage,
  InventoryCacheStorage,
  InventoryColumnsCountStorage,
} from '~/inventory/storage'
import {stored} from '~/platform/fake/current'

test('each player of a device has an inventory and role icons of their own', async () => {
  const lists = {
    ownedTalismans: [],
    ownedRosePackages: [],
    ownedProfileIcons: [],
    ownedEmojis: [],
    ownedRoleIcons: [],
    ownedRoseSkins: [],
  }
  stored.set('inventory-cache', 'old')
  await InventoryCacheStorage.save('ann', Inventory.fromObject({...lists, silverCount: 1, cacheQuery: 'q'})!)
  await InventoryCacheStorage.save('bob', Inventory.fromObject({...lists, silverCount: 2})!)
  const [ann, bob, eve] = await Promise.all(['ann', 'bob', 'eve'].map(InventoryCacheStorage.load))
  expect([ann?.silverCount, ann?.cacheQuery, bob?.silverCount, eve, stored.has('inventory-cache')]).toEqual([
    1,
    'q',
    2,
    undefined,
    false,
  ])

  EquippedRoleIconsStorage.saveEquipMultipleIcons('ann', {seer: true})
  expect([
    await EquippedRoleIconsStorage.loadEquipMultipleIcons('ann'),
    await EquippedRoleIconsStorage.loadEquipMultipleIcons('bob'),
  ]).toEqual([{seer: true}, undefined])
})

test('the loading screen for the next start is kept; a damaged one counts as none', async () => {
  await EquippedLoadingScreenStorage.saveEquippedLoadingScreen(DEFAULT_LOADING_SCREEN)
  expect((await EquippedLoadingScreenStorage.loadEquippedLoadingScreen())?.toObject()).toEqual(
    DEFAULT_LOADING_SCREEN.toObject(),
  )
  for (const damaged of ['{"id":', '{"id":"x"}', '7']) {
    stored.set('equipped-loading-screen', damaged)
    expect(await EquippedLoadingScreenStorage.loadEquippedLoadingScreen()).toBeUndefined()
  }
})

test.each([
  ['3', 3],
  ['abc', undefined],
  ['', undefined],
])('the number of columns stored as "%s" reads as %s', async (text, count) => {
  stored.set('inventory-columns-count', text)
  expect(await InventoryColumnsCountStorage.getInventoryColumnsCount()).toBe(count)
})
