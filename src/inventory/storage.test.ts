/*
 * Checks what the storage helpers keep on the device, against the fake platform's `stored` map.
 * The tests save through the helpers and read back, or put raw text under a key to imitate old or
 * damaged data. The key names written here must therefore match those in the storage module.
 */
import {expect, test} from 'vitest'
import {DEFAULT_LOADING_SCREEN} from '~/core/records/scenery'
import {Inventory} from '~/inventory/records/inventory'
import {
  storeLoadingScreen,
  loadStoredLoadingScreen,
  multipleIconsOf,
  storeInventory,
  loadStoredInventory,
  storedColumnsCount,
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
  // Planted so that the last check can show that saving an inventory removes the cache without a
  // player's id.
  stored.set('inventory-cache', 'old')
  await storeInventory('ann', Inventory.fromObject({...lists, silverCount: 1, cacheQuery: 'q'})!)
  await storeInventory('bob', Inventory.fromObject({...lists, silverCount: 2})!)
  // Nothing was saved for "eve", so her inventory must read as undefined and not as someone
  // else's.
  const [ann, bob, eve] = await Promise.all(['ann', 'bob', 'eve'].map(loadStoredInventory))
  expect([ann?.silverCount, ann?.cacheQuery, bob?.silverCount, eve, stored.has('inventory-cache')]).toEqual([
    1,
    'q',
    2,
    undefined,
    false,
  ])

  await multipleIconsOf('ann').set({seer: true})
  expect([await multipleIconsOf('ann').get(), await multipleIconsOf('bob').get()]).toEqual([{seer: true}, undefined])
})

test('the loading screen for the next start is kept; a damaged one counts as none', async () => {
  await storeLoadingScreen(DEFAULT_LOADING_SCREEN)
  expect((await loadStoredLoadingScreen())?.toObject()).toEqual(DEFAULT_LOADING_SCREEN.toObject())
  // Three kinds of damage: JSON that is cut off, an object without its image, and valid JSON that
  // is no object.
  for (const damaged of ['{"id":', '{"id":"x"}', '7']) {
    stored.set('equipped-loading-screen', damaged)
    expect(await loadStoredLoadingScreen()).toBeUndefined()
  }
})

// Text that is no number has to read as undefined, not as `NaN`.
test.each([
  ['3', 3],
  ['abc', undefined],
  ['', undefined],
])('the number of columns stored as "%s" reads as %s', async (text, count) => {
  stored.set('inventory-columns-count', text)
  expect(await storedColumnsCount.get()).toBe(count)
})
