/** A cache with a valid checksum but damaged values must not keep the server from sending them again. */
import {expect, test} from 'vitest'
import {getAllPurchasableItems, getServerRoleInfo} from '~/core/operations/catalogue'
import {loadStoredMetaItems} from '~/core/storage'
import {createStore} from '~/base/createStore'
import {loadStoredFriends} from '~/friends/storage/friendsCacheStorage'
import {initIntros} from '~/intros/operations'
import {KEY_INTROS} from '~/intros/state'
import {inventoryApi} from '~/inventory/api'
import {storeInventory, loadStoredInventory} from '~/inventory/storage'
import {stored} from '~/platform/fake/current'
import {loadStoredRoles} from '~/roles/storage'
import {visitWorld} from '../../../tests/visitWorld'

/**
 * Replaces top-level fields of a stored record and leaves the rest, including its cacheQuery or
 * hash, as it was. The key must already be stored, or parsing fails.
 */
const damage = (key: string, changes: object) =>
  stored.set(key, JSON.stringify({...JSON.parse(stored.get(key)!), ...changes}))

// The cases cover a list with wrong members, a text in place of a list, and a list of records with
// a wrong field.
test.each([{avatarItemIds: [true, {}]}, {avatarItemIds: 'hat'}, {ownedEmojis: [{emojiId: false}]}])(
  'an inventory with %j is whole after the next load',
  async changes => {
    visitWorld()
    const fetched = await inventoryApi.getInventory()
    await storeInventory('me', fetched)
    // First shows that an undamaged cache does carry its cacheQuery. Without this, the last check
    // could pass merely because nothing had been cached.
    expect((await loadStoredInventory('me'))?.cacheQuery).toBe(fetched.cacheQuery)
    damage('inventory-cache-me', changes)
    expect(await inventoryApi.getInventory({previous: await loadStoredInventory('me')})).toEqual(fetched)
  },
)

// The hash is what tells the server which data is already here, so it has to go when the data
// cannot be trusted.
test('damaged offers and roles lose their hash', async () => {
  visitWorld()
  const {dispatch} = createStore()
  await Promise.all([dispatch(getAllPurchasableItems()), dispatch(getServerRoleInfo())])
  // Reads through the real loaders, because that is where damage has to be noticed.
  const hashes = async () => [(await loadStoredMetaItems())?.hash, (await loadStoredRoles()).hash]
  // Both hashes exist before the damage, so their absence afterwards comes from it.
  expect(await hashes()).toEqual([expect.any(String), expect.any(String)])
  damage('meta-items', {gemOffers: [{type: false}]})
  damage('roles-meta-data', {roles: {seer: {team: false}}})
  expect(await hashes()).toEqual([undefined, undefined])
})

// Here damage costs just the entry concerned: friend b has false for a name and is dropped while a
// stays, and the intro counted as 'many' is dropped while the one with 2 stays.
test('damaged friends and intros are left out', async () => {
  stored.set('friends-cache-storage-me', JSON.stringify({a: {id: 'a', username: 'Ada'}, b: {id: 'b', username: false}}))
  expect((await loadStoredFriends('me'))?.map(({id}) => id)).toEqual(['a'])
  stored.set('intros', JSON.stringify({kept: 2, damaged: 'many'}))
  // A fresh store ensures that the intros come from storage.
  const {dispatch, getState} = createStore()
  await dispatch(initIntros())
  expect(KEY_INTROS(getState())).toHaveProperty('kept', 2)
  expect(KEY_INTROS(getState())).not.toHaveProperty('damaged')
})
