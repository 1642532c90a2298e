/*
 * Builds shop records from plain objects, as a server might send them, and checks what they make
 * of the fields. Covered are the lookup of roles, the product id of the current platform, expiry,
 * the item list of an outfit and the icon of a booster.
 */
import {expect, test} from 'vitest'
import {config} from '~/base/config'
import {Roles} from '~/roles/records/roles'
import {AvatarItemsSetWithRenderedAvatarImages, AvatarItemSet} from '~/shop/records/itemSets'
import {GemOffer, RotatingLimitedOffer} from '~/shop/records/offers'

test('a limited offer names its roles, its sets and the product of this store, and ends', () => {
  const offer = new RotatingLimitedOffer({
    type: 'ADVANCED_ROLE_CARD',
    expireDate: '2000-01-01T00:00:00.000Z',
    advancedRoleId: 'aura-seer',
    baseRoleId: 'unknown',
    purchasableProductId: {web: 'w', ios: 'i'},
    itemSets: [{id: 's', iconName: 'set'}],
  })
  // An unknown role id reads as undefined instead of failing, and of the ids per store the web one
  // is picked here.
  expect([offer.advancedRole, offer.baseRole, offer.purchasableProductId, offer.isExpired()]).toEqual([
    Roles.AURA_SEER,
    undefined,
    'w',
    true,
  ])
  expect(offer.itemSets![0]!.iconImageSource!.uri).toMatch(/\/icons\/set\.png$/)
  expect([
    new AvatarItemSet({}).iconImageSource,
    offer.copy({expireDate: '2999-01-01T00:00:00.000Z'}).isExpired(),
  ]).toEqual([undefined, false])
})

test('an outfit shown on three figures lists each item once, without what everybody wears', () => {
  const {defaultEyes, defaultGravestone} = config.avatarItemIds
  const set = AvatarItemsSetWithRenderedAvatarImages.fromObject({
    avatarMale: {avatarHatId: 'hat', avatarEyesId: defaultEyes, gravestoneId: defaultGravestone, avatarHairId: 'short'},
    avatarFemale: {avatarHatId: 'hat', avatarHairId: 'long', avatarHatId2: 'second'},
  })
  // The hat worn by both figures appears once. 'second' is left out because avatarHatId2 is an
  // extra slot, whose name differs from its item type. The order is that of SLOTS, figure by
  // figure, and the absent neutral figure adds nothing.
  expect(set.avatarItemIds).toEqual(['short', 'hat', 'long'])
})

test('a gem offer may sell a booster', () => {
  expect(new GemOffer({type: 'XP', xpBooster: {id: 'x', iconName: 'b'}}).xpBooster!.icon!.fileName).toBe('b.png')
  expect(new GemOffer({type: 'GOLD'}).xpBooster).toBeUndefined()
})
