/*
 * Checks how record classes turn plain data into typed values and back. Reading drops what a field
 * cannot accept and fills in defaults; toObject writes the rest under the fields' own names, so
 * its output can be read again to an equal record.
 */
import {expect, test} from 'vitest'
import {flag, from, list, number, numbered, one, or, record, text, time} from '~/base/record'

class Picture extends record({fileName: text, width: number}) {}
class Item extends record({id: text, price: or(number, 0), picture: one(Picture)}) {
  get isFree() {
    return this.price === 0
  }
}
/**
 * Inherits the fields of Item as well as its getter, and reads all of them in one pass.
 */
class Hat extends record({colours: list(text), worn: flag, levels: numbered(text)}, Item) {}

const plain = {
  id: 'h',
  price: 5,
  picture: {fileName: 'h.png', width: 3},
  colours: ['red'],
  worn: true,
  levels: {4: 'four'},
}

test('a record reads what it knows, writes the same back, and leaves out what is missing or of the wrong kind', () => {
  const hat = Hat.fromObject({...plain, unknown: 1})
  expect(hat).toBeInstanceOf(Item)
  expect(hat.picture).toBeInstanceOf(Picture)
  // Object keys arrive as text; numbered turns '4' into the number 4.
  expect(hat.levels?.get(4)).toBe('four')
  expect(hat.toObject()).toEqual(plain)
  expect(Hat.fromObject(hat.toObject())).toEqual(hat)

  // An object is no text, 'none' no picture and 'yes' no flag, so these fields stay absent. The
  // list survives without its two bad items, and the missing price becomes 0.
  const poor = Hat.fromObject({id: {}, colours: ['red', false, null], picture: 'none', worn: 'yes'})
  expect(poor.toObject()).toEqual({price: 0, colours: ['red']})
  expect(poor.isFree).toBe(true)
  expect([
    Hat.fromObject(undefined as unknown),
    Hat.fromObject([] as unknown),
    Hat.fromObjectArray('x'),
    Hat.fromObjectArray([plain, null, 4]).length,
  ]).toEqual([undefined, undefined, [], 1])
})

test('a copy differs in the named fields only and keeps the kind', () => {
  const hat = new Hat(plain)
  const dear = hat.copy({price: 9})
  // The copy is shallow: both hats hold the very same picture.
  expect([dear.price, hat.price, dear.picture === hat.picture, dear instanceof Hat]).toEqual([9, 5, true, true])
})

test('a field sent under another name is read from there and written under its own', () => {
  class Shop extends record({address: from('storeUrl', text), wide: from('narrow', text)}) {}
  // A field's own name is tried first. Here address is absent and wide holds an object, which is
  // no text, so both fall back to the other name.
  const shop = new Shop({storeUrl: 'a', narrow: 'n', wide: {}})
  expect(shop.toObject()).toEqual({address: 'a', wide: 'n'})
  expect(new Shop(shop.toObject())).toEqual(shop)
})

test('ids may be numbers, and times milliseconds', () => {
  class Visit extends record({id: text, at: time}) {}
  // A date text is kept as sent, without added milliseconds. NaN is not finite and 1e300 lies
  // beyond the latest time a Date can hold, so both are left out.
  const cases = [
    [
      {id: 7, at: 0},
      {id: '7', at: '1970-01-01T00:00:00.000Z'},
    ],
    [
      {id: 'x', at: '2026-12-24T18:00:00Z'},
      {id: 'x', at: '2026-12-24T18:00:00Z'},
    ],
    [{id: NaN, at: 1e300}, {}],
  ] as const
  for (const [sent, read] of cases) expect(new Visit(sent).toObject()).toEqual(read)
})
