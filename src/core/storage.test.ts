/*
 * Checks how the catalogue and the meta items are written to the device and read back. The fake
 * platform's `stored` map lets a test plant or inspect the raw text under a key, and `answer`
 * replaces a device call with one that fails.
 */
import {expect, test} from 'vitest'
import {loadStoredMetaItems, storeMetaItems, loadStoredCatalogue, storeCatalogue} from '~/core/storage'
import {answer, stored} from '~/platform/fake/current'

const CATALOGUE = 'purchasable-items-cache-items-min-v2'
const catalogue = {lastUpdateTime: 5, avatarItems: [['a']], emojis: [['e']]}

// An empty device gives time 0, while a copy that cannot be used gives undefined.
test.each([
  ['nothing', undefined, {lastUpdateTime: 0}],
  ['a catalogue', JSON.stringify(catalogue), catalogue],
  ['a catalogue without emojis', JSON.stringify({...catalogue, emojis: []}), undefined],
  ['what is no catalogue', '{"message":"no"}', undefined],
])('a start with %s on the device', async (_, text, expected) => {
  if (text) stored.set(CATALOGUE, text)
  expect(await loadStoredCatalogue()).toEqual(expected)
})

test('a new catalogue takes the place of the old form, and a device that fails breaks nothing', async () => {
  stored.set('purchasable-items-cache-items-min', 'old')
  await storeCatalogue(catalogue)
  // Exactly one key may remain, which shows that the old form was removed as well as the new one
  // written.
  expect([...stored.keys()]).toEqual([CATALOGUE])
  // With every storage call failing, loading gives undefined and storing must still resolve
  // instead of throwing.
  for (const name of ['getItem', 'setItem', 'removeItem'])
    answer(`device.storage.${name}`, () => {
      throw new Error('broken')
    })
  expect(await loadStoredCatalogue()).toBeUndefined()
  await storeCatalogue(catalogue)
})

test('what comes with the catalogue is kept as it was sent', async () => {
  expect(await loadStoredMetaItems()).toBeUndefined()
  // `ofTomorrow` stands for a flag that this version does not know.
  const sent = {
    gemOffers: [{type: 'GOLD_1', costInGems: 5}],
    hash: 'h',
    merchShop: {bannerImageBaseName: 'b', storeUrl: 'https://shop.example'},
    featureFlags: {honorEnabled: true, ofTomorrow: true},
  }
  await storeMetaItems(sent)
  const items = (await loadStoredMetaItems())!
  expect([items.hash, items.merchShop!.url, items.gemOffers[0]!.costInGems, items.featureFlags!.honorEnabled]).toEqual([
    'h',
    'https://shop.example',
    5,
    true,
  ])
  // Comparing the whole text shows that unknown fields and the sent name `storeUrl` are kept,
  // though the record calls it `url`.
  expect(stored.get('meta-items')).toBe(JSON.stringify(sent))
  await storeMetaItems({...sent, gemOffers: []})
  expect(await loadStoredMetaItems()).toBeUndefined()
})
