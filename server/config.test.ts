/*
 * Gathers the strings out of nested settings and checks that none is empty and that the ids among
 * them exist in a world's catalogue. Offenders are filtered into a list and compared with [], so a
 * failure shows which they are.
 */
import {expect, test} from 'vitest'
import {config} from '~/base/config'
import {catalogue} from './core/catalogue.ts'
import {World} from './world.ts'

function textsIn(value: unknown): string[] {
  if (typeof value === 'string') return [value]
  if (!value || typeof value !== 'object') return []
  // Object.values finds nothing in a Set, so its members are spread first. Keys of objects are not
  // collected.
  return (value instanceof Set ? [...value] : Object.values(value)).flatMap(textsIn)
}

test('no setting is empty, and the items that the settings name are in the catalogue', () => {
  expect(Object.entries(config).filter(([, value]) => textsIn(value).includes(''))).toEqual([])

  const items = catalogue(new World({seed: 1}))
  const named = textsIn([
    config.avatarItemIds,
    config.defaultAvatarItems,
    config.friendInviteItems,
    config.loyaltyItems,
    config.puppiesGravestones,
    config.puppiesOther,
    config.purchasableGravestoneItemIds,
    config.zodiacItemsGravestones,
    config.zodiacItemsOther,
  ])
  // An id may belong to either kind.
  expect(named.filter(id => !items.find('avatarItems', id) && !items.find('profileIcons', id))).toEqual([])
  expect(textsIn(config.emojiPacks).filter(id => !items.find('emojis', id))).toEqual([])
})
