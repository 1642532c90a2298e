/*
 * Checks the small pure functions behind the pieces: widths, times left, badges, flags, promotion
 * addresses and colours. The inputs sit on both sides of the points where an answer changes. Only
 * the first test touches shared state, the size of the fake window.
 */
import {expect, it} from 'vitest'
import {HOUR} from '~/base/durations'
import {size} from '~/platform/fake/current'
import {flagPicture} from '~/ui/pictures/Flag'
import {calculateButtonContainerBackgroundColor, calculateTextColor} from '~/ui/pictures/gradientColors'
import {rankPicture} from '~/ui/indicators/Progress'
import {promotionSource} from '~/ui/pictures/PromotionImage'
import {laidOver} from '~/ui/palette'
import {styleConstants} from '~/ui/styleConstants'
import {remainingTime} from '~/ui/indicators/TimerView'

const {inventoryItemWidth} = styleConstants

it('an item is as wide as its share of a row', () => {
  // 390 holds three columns, 700 is held to four, and 60 still gets one.
  expect([390, 700, 60].map(inventoryItemWidth)).toEqual([130, 175, 60])
  // Changes the fake window for whatever runs afterwards, so it has to follow the narrow widths.
  // In this wide window eight cells fit into 1000, half of them count, and 1000 / 4 * 0.5 is 125.
  Object.assign(size, {width: 1440, height: 900})
  expect(inventoryItemWidth(1000)).toBe(125)
})

// Above 72 hours the time is told in days, at 72 still as a clock. A time already past stops at
// zero. A formatter gets the bare time, without the words around it.
it.each([
  [73 * HOUR, '3 days left', '<3 days>'],
  [72 * HOUR, 'Time left: 72:00:00', '<72:00:00>'],
  [HOUR + 1000, 'Time left: 1:00:01', '<1:00:01>'],
  [HOUR, 'Time left: 01:00:00', '<01:00:00>'],
  [HOUR - 1000, 'Time left: 00:59:59', '<00:59:59>'],
  [-5000, 'Time left: 00:00:00', '<00:00:00>'],
])('%i ms left', (left, plain, formatted) => {
  expect([remainingTime(left), remainingTime(left, time => `<${time}>`)]).toEqual([plain, formatted])
})

it('levels have their badges', () => {
  // Up to 499 the badges change at tens, 419 giving 42, but 420 to 499 share one. Below zero
  // counts as the first.
  expect([-1, 9, 10, 419, 420, 499, 500, 999, 1000].map(rankPicture)).toEqual([
    'rank_01',
    'rank_01',
    'rank_02',
    'rank_42',
    'rank_43',
    'rank_43',
    'rank_44',
    'rank_48',
    'rank_last',
  ])
})

it('languages have their flags', () => {
  // The second argument asks for a language: 'vi' then gives another flag than the same letters as
  // a country.
  expect([
    flagPicture('pt'),
    flagPicture('pt', true),
    flagPicture('vi', true),
    flagPicture('vi'),
    flagPicture('??'),
  ]).toEqual(['flag_pt', 'flag_pt_lang', 'flag_vn', 'flag_vi', 'flag_unk'])
})

it('promotions are fetched under their own name, in the size asked for', () => {
  // The dot in the name must not be taken for an extension, and low resolution wins when both are
  // forced.
  expect(promotionSource('moon-feast.v2', {forceLowRes: true, forceHighRes: true}).uri).toMatch(
    /\/promos\/moon-feast\.v2\.jpg$/,
  )
  expect(promotionSource('moon', {forceHighRes: true}).uri).toMatch(/\/moon@3x\.jpg$/)
  expect(promotionSource('moon', {}).uri).toMatch(/\/moon@2x\.jpg$/)
})

it('finds readable colours over gradients', () => {
  expect(['#1976D2', '#808080', '#7f7f7f', '#abc', ''].map(calculateTextColor)).toEqual([
    '#FFFFFF',
    '#000000',
    '#FFFFFF',
    '#000000',
    undefined,
  ])
  // Each channel is mixed by alpha: red at 0.2 over white leaves 255 * 0.8 = 204, cc, in green and
  // blue. An alpha may also come as the third argument: 255 * 0.2 = 51, 33.
  expect([
    laidOver(undefined, '#ffffff'),
    laidOver('rgba(255,0,0,0.2)', '#ffffff'),
    laidOver('rgba(0,0,0,0.5)', '#204060'),
    laidOver('#fff', '#000000', 0.2),
  ]).toEqual(['#ffffff', '#ffcccc', '#102030', '#333333'])
  expect(calculateButtonContainerBackgroundColor('#1976D2', '#764ba2')).toBe('#363264')
  expect(calculateButtonContainerBackgroundColor('#1976D2', undefined)).toBeUndefined()
})
