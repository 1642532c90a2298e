/*
 * Checks the rules of the offers on both sides, as the client shows them and as the server runs
 * and sells them. The client's tests pass plain values or a filled store to the functions behind
 * the shop. The server's tests build a world, then either shift its clock and see which offers
 * run, or place orders and look at the player's belongings. Fixed seeds keep the calendar tests
 * repeatable.
 */
import {expect, test} from 'vitest'
import {config} from '~/base/config'
import {createStore} from '~/base/createStore'
import {DAY, HOUR} from '~/base/durations'
import {iconOfTheDay, offerGroups} from '~/shop/offers/groups'
import {offerTimeText} from '~/shop/offers/OfferTimer'
import {offerKinds} from '~/shop/offers/table'
import {ITEM_SETS, OUTFIT_SERIES, RotatingLimitedOfferTypes} from '~/shop/records/offerTypes'
import {rowLengths} from '~/shop/screen/cells'
import {storeProductsSet} from '~/shop/store/state'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {runningOffers, startOffer} from '../../../server/core/offers.ts'
import {buy} from '../../../server/core/purchases.ts'
import {villagers} from '../../../server/core/villagers.ts'
import {World} from '../../../server/world.ts'
import {visitHub} from '../../../tests/visitHub'

// The second description has no digit, so the fallback of 400 gives the same ribbon as the first.
// In the third the number ends at the comma: 8.99 is compared with the price of one gem, the
// saving is far below zero, and no ribbon appears.
test.each([
  ['400 gems', 2.99, '49% off'],
  ['Some gems', 2.99, '49% off'],
  ['1,200 gems', 8.99, undefined],
])('"%s" for %d against 340 gems for 4.99 is marked %j', (description, price, ribbon) => {
  const store = createStore()
  const products = [
    {productId: config.productIds.gems01, price: 4.99, priceText: '', description: '340 gems'},
    {productId: config.productIds.gemsDiscounted, price, priceText: '', description},
  ]
  store.dispatch(storeProductsSet({products}))
  expect(offerKinds.GEMS_DISCOUNTED!.ribbon!(store.getState())).toBe(ribbon)
})

// Months count from zero in `Date`, so these are the first and the fifth of January.
test('the icon of the day counts from the first of January', () => {
  const icons = [new Date(2026, 0, 1), new Date(2026, 0, 5)].map(day => iconOfTheDay(offerGroups.itemSets, day))
  expect(icons).toEqual(['avatar_item_set_gift_brown', 'avatar_item_set'])
})

// No date is set, so the test relies on the time at which a new world starts.
test('a festival sells its own outfits first', () => {
  const world = new World({seed: 7})
  const series = () => runningOffers(world).flatMap(({type}) => OUTFIT_SERIES.filter(each => each === type))
  expect(series()).toEqual(['MINIXMAS_OUTFITS'])
  world.clockShift += 6 * DAY
  expect(series()).not.toEqual(['MINIXMAS_OUTFITS'])
})

// The clock moves before each look, so the samples run from day 1 to day 600, which must be enough
// for the whole rotation.
test('every type of offer has its turn, and beside the outfits no more than two run at a time', () => {
  const world = new World({seed: 7})
  const typesByDay = Array.from({length: 600}, () => {
    world.clockShift += DAY
    return runningOffers(world).map(({type}) => type)
  })
  // `toBe(2)` also demands that two such offers do run together on some day.
  const buttonCounts = typesByDay.map(types => types.filter(type => !ITEM_SETS.some(set => set === type)).length)
  expect(Math.max(...buttonCounts)).toBe(2)
  expect(new Set(typesByDay.flat())).toEqual(new Set(Object.keys(RotatingLimitedOfferTypes)))
})

/**
 * `owned` is expected to be the object that `buy` changes, so the tests can read the outcome from
 * it.
 */
async function richBuyer() {
  const {world} = await visitHub()
  const owned = Object.assign(belongings(world, READY_PLAYER.id), {gemCount: 50_000})
  return {world, owned, order: (order: object) => buy(world, villagers(world).find(READY_PLAYER.id)!, order)}
}

// One outfit is bought first, then as many orders follow as there are sets. With 6 sets, five of
// these succeed and the sixth, the seventh in all, is refused.
test('the last outfit of a series brings its last prize, and then nothing more is sold', async () => {
  const {world, owned, order} = await richBuyer()
  const {itemSets = []} = startOffer(world, {type: 'CAT_OUTFITS'})
  order({type: 'CAT_OUTFITS'})
  expect(owned.hasInBox('loadingScreens', 'Z1Z')).toBe(false)
  expect(() => itemSets.forEach(() => order({type: 'CAT_OUTFITS'}))).toThrow('already owned')
  expect([owned.hasInBox('backgrounds', 'qlm'), owned.hasInBox('loadingScreens', 'Z1Z')]).toEqual([true, true])
})

// The gems are compared after both refusals, so neither order may have taken any.
test('an order that the world cannot deliver takes no gems', async () => {
  const {world, owned, order} = await richBuyer()
  const {type, itemSets} = startOffer(world, {type: 'AVATAR_ITEMS_SET', giftOnly: true})
  expect(() => order({type, avatarItemsSetOfferId: itemSets![0]!.id})).toThrow('only be gifted')
  expect(() => order({type: 'MOON_DUST'})).toThrow('no such offer')
  expect(owned.gemCount).toBe(50_000)
})

// Seven cells in three columns become 3, 2, 2 and not 3, 3, 1. A row may also exceed the columns:
// three cells in two columns stay together.
test.each([
  [[1, 2], [1]],
  [[3, 2], [3]],
  [
    [5, 2],
    [3, 2],
  ],
  [
    [4, 3],
    [2, 2],
  ],
  [
    [7, 3],
    [3, 2, 2],
  ],
  [[6, 6], [6]],
  [
    [3, 1],
    [1, 1, 1],
  ],
])('no cell of the shop stands alone beside free places: %j', ([count, columns], rows) => {
  expect(rowLengths(count!, columns!)).toEqual(rows)
})

// 68.6 hours are 2.86 days and show as 3, while 25 hours, or 1.04 days, show as 1: days are
// rounded to the nearest, not up.
test('an offer is there for days, and on its last one for hours', () => {
  expect([68.6 * HOUR, 25 * HOUR, 23 * HOUR].map(offerTimeText)).toEqual(['3 days', '1 day', '23:00:00'])
})
