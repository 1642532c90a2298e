/*
 * Runs a shop slice and a device slice through the root reducer and reads the results back through
 * their keys. The declarations are made once for the whole file, since declaring a name again
 * throws; the tests build their states from the empty one with `after`.
 */
import {expect, test, vi} from 'vitest'
import {accountLeft, get, rootReducer, sameItems, select, set, slice, batch, update, type RootState} from '~/base/store'

const shop = slice('test-shop')
const device = slice('test-device', {ofDevice: true})
const GOLD = shop.key('gold', 0)
const ITEMS = shop.key<readonly string[]>('items', [], sameItems)
const OFFER = shop.key<string>('offer')
const THEME = device.key('theme', 'dark')
const loaded = shop.sets('TEST_LOADED', {gold: GOLD, offer: OFFER})
const bought = shop.on<{id: string; price: number}>('TEST_BOUGHT', (state, {id, price}) =>
  update(set(state, ITEMS, [...get(state, ITEMS), id]), GOLD, gold => gold - price),
)
const themed = device.sets('TEST_THEMED', {theme: THEME})
const after = (...actions: Parameters<typeof rootReducer>[1][]) => actions.reduce<RootState>(rootReducer, {})

test('a slice keeps what it is told, and an action that changes nothing leaves the very same state', () => {
  const state = after(loaded({gold: 10, offer: 'hat'}), bought({id: 'hat', price: 4}))
  // 10 gold less the price of 4 leaves 6.
  expect([GOLD(state), ITEMS(state), OFFER(state)]).toEqual([6, ['hat'], 'hat'])
  expect(rootReducer(state, loaded({gold: 6, offer: 'hat'}))).toBe(state)
  expect(rootReducer(state, {type: 'UNKNOWN', payload: {}})).toBe(state)
  // A field left out of the payload is removed from the slice, neither kept from before nor stored
  // as undefined.
  expect(rootReducer(state, loaded({gold: 6}))['test-shop']).not.toHaveProperty('offer')
})

test('what belongs to the account goes with it, what belongs to the device stays', () => {
  const state = rootReducer(after(batch(loaded({gold: 10}), themed({theme: 'light'}))), accountLeft())
  expect([GOLD(state), THEME(state)]).toEqual([0, 'light'])
})

test('a query computes again only when what it reads has changed', () => {
  const compute = vi.fn((gold: number, items: readonly string[]) => gold + items.length)
  const worth = select([GOLD, ITEMS], compute)
  const first = after(loaded({gold: 1}))
  worth(first)
  worth(rootReducer(first, themed({theme: 'light'})))
  // Changes the shop slice but neither gold nor items, so the earlier result of 1 + 0 still
  // stands.
  worth(rootReducer(first, loaded({gold: 1, offer: 'cape'})))
  expect(compute).toHaveBeenCalledTimes(1)
  expect(worth(rootReducer(first, loaded({gold: 2})))).toBe(2)
})

test('nothing can be declared twice', () => {
  expect(() => slice('test-shop')).toThrow()
  expect(() => shop.key('gold', 1)).toThrow()
  // Action types are shared by all slices: this one already belongs to the shop.
  expect(() => device.on('TEST_BOUGHT', state => state)).toThrow()
})
