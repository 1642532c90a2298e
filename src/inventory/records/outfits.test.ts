/*
 * Checks outfits from the ids the server sends, through the items they stand for, to the pictures
 * drawn and the ids saved again. The fixtures give every slot an item whose id is the name of its
 * field, so a list of drawn files reads as a list of layers. Drawing goes through
 * `EquippedItems.asAvatar` or `asSmallAvatar`, while saving and changing go through
 * `FashionedAvatar` and `AvatarSlot`. The last test pins the numbers of the item types.
 */
import {expect, test} from 'vitest'
import {Background} from '~/core/records/scenery'
import {Avatar, EquippedItems} from '~/inventory/records/avatar'
import {AvatarItem, AvatarItemType, BodyPaint} from '~/inventory/records/avatarItem'
import {AvatarSlot} from '~/inventory/records/avatarSlot'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {perSlot, SLOTS} from '~/inventory/records/slots'

const file = (name: string) => ({fileName: name, width: 10, height: 10})
const item = (id: string) =>
  new AvatarItem({id, avatarSmallImage: file(`${id}.small`), avatarLargeImage: file(`${id}.large`)})
const items = new Map(SLOTS.map(({field}) => [field as string, item(field)]))
const paint = new BodyPaint({
  id: 'paint',
  bodyImageSmall: file('body'),
  headImageSmall: file('head'),
  mouthImageSmall: file('own mouth'),
})
const paints = new Map([['paint', paint]])
const backgrounds = new Map([['place', new Background({id: 'place'})]])
/**
 * Maps each id key of the server to the field name that serves as item id, so `avatarHatId` holds
 * `hat`.
 */
const everything = {...perSlot('id', ({field}) => field), bodyPaintId: 'paint'}
/**
 * Asks for the small pictures and strips their suffix, so `hat.small` is listed as `hat`.
 */
const drawn = (avatar: Avatar) => avatar.layers(false).map(({fileName}) => fileName.replace('.small', ''))

test('a figure is stacked from the back, with its own mouth only while it wears none', () => {
  const avatar = EquippedItems.fromObject(everything).asAvatar(items, paints)
  expect(drawn(avatar)).toEqual([
    'back',
    'back2',
    'body',
    'clothesBody',
    'clothesBody2',
    'badge',
    'badge2',
    'head',
    'mouth',
    'mouth2',
    'eyes',
    'eyes2',
    'hair',
    'hair2',
    'mask',
    'mask2',
    'glasses',
    'glasses2',
    'hat',
    'hat2',
    'front',
    'front2',
  ])
  // Seven layers lie below the head, so the slice starts with it. One worn mouth in either slot is
  // enough to keep the paint's own mouth away.
  expect(drawn(avatar.copy({mouth: undefined})).slice(7, 9)).toEqual(['head', 'mouth2'])
  expect(drawn(avatar.copy({mouth: undefined, mouth2: undefined})).slice(7, 10)).toEqual(['head', 'own mouth', 'eyes'])
  // A ready picture replaces the whole stack, so neither the items nor the missing paints matter
  // for drawing.
  const ready = EquippedItems.fromObject({...everything, renderedAvatarImage: file('ready')}).asAvatar(items, undefined)
  expect(drawn(ready)).toEqual(['ready'])
  expect(ready.equals(ready.copy({renderedAvatarImage: undefined}))).toBe(true)
  // The line before shows that the ready picture does not count, so what differs is the body
  // paint: `ready` was made without a catalogue of paints.
  expect(ready.equals(avatar)).toBe(false)
})

// Drawing skips an unknown id, while `FashionedAvatar` keeps it for saving, as the next test
// shows.
test('an item unknown to the catalogue is not drawn, and the others are', () => {
  const worn = EquippedItems.fromObject({avatarHatId: 'gone', avatarHairId: 'hair', bodyPaintId: 'gone'})
  expect(drawn(worn.asAvatar(items, paints))).toEqual(['hair'])
  expect(drawn(worn.asAvatar(undefined, undefined))).toEqual([])
})

test('what the catalogue lacks is saved as it came, until something else takes its place', () => {
  const ids = {avatarHatId: 'new hat', avatarHairId: 'hair', bodyPaintId: 'new paint', backgroundId: 'new place'}
  // The trip through JSON drops the undefined ids of empty slots and leaves what would be sent.
  const saved = (outfit: FashionedAvatar) => JSON.parse(JSON.stringify(outfit.asEquippedItemsRequest()))
  const slot = AvatarSlot.fromAvatarItemIds(ids, items, backgrounds, paints)!
  expect(saved(slot)).toEqual(ids)
  expect(saved(slot.withItem(item('cap'), 'HAT').withBodyPaint(paint).withBackground(undefined))).toEqual({
    avatarHatId: 'cap',
    avatarHairId: 'hair',
    bodyPaintId: 'paint',
  })
})

test('an item goes into exactly the place it is given, and is found there again', () => {
  const [hat, other] = [item('a'), item('b')]
  const outfit = new FashionedAvatar({bodyPaint: paint, eyes: item('e')}).withItem(hat, 'HAT').withItem(other, 'HAT_2')
  // The ids come in the order of `SLOTS`, not in the order of dressing: the eyes were there first
  // but are listed last.
  expect(outfit.itemIds()).toEqual(['a', 'b', 'e'])
  expect(outfit.removeItemForType('HAT').itemIds()).toEqual(['b', 'e'])
  // `BODY_PAINT` is not a slot, so `withItem` changes nothing and returns an equal copy. The
  // background is left out of the comparison.
  expect([
    outfit.withItem(hat, 'BODY_PAINT').equals(outfit),
    outfit.withBackground(backgrounds.get('place')).equals(outfit),
    outfit.equals(undefined),
  ]).toEqual([true, true, false])
  // The item is now worn in three places, as hat, hair and second clothes; the clothes win
  // although the other two are worn as well.
  expect(outfit.withItem(hat, 'HAIR').withItem(hat, 'CLOTHES_BODY_2').getAvatarItemTypeForInventoryForItemId('a')).toBe(
    'CLOTHES_BODY_2',
  )
  // The paint is worn but is not an item of a slot. An undefined id must not match the empty
  // slots, whose ids are undefined too.
  expect([outfit.hasItemEquipped('b'), outfit.hasItemEquipped('paint'), outfit.hasItemEquipped(undefined)]).toEqual([
    true,
    false,
    false,
  ])
  expect(JSON.parse(JSON.stringify(outfit.asEquippedItemsRequest()))).toEqual({
    avatarHatId: 'a',
    avatarHatId2: 'b',
    avatarEyesId: 'e',
    bodyPaintId: 'paint',
  })
  expect(() => outfit.withBodyPaint(undefined).asEquippedItemsRequest()).toThrow()
})

test('a saved outfit keeps its code and picture when it moves, and loses them when it is changed', () => {
  const [slot, bare] = AvatarSlot.fromAvatarItemIdsObjectArray(
    [
      {
        slot: 1,
        visibility: 'PRIVATE',
        sharedAvatarId: 'code',
        renderedAvatarImage: file('ready'),
        backgroundId: 'place',
        ...everything,
      },
      {slot: 2, sharedAvatarId: ''},
    ],
    items,
    backgrounds,
    paints,
  ) as [AvatarSlot, AvatarSlot]
  // `copy` keeps the class and all other fields, so moving an outfit to slot 4 leaves its code and
  // picture.
  expect([
    slot.copy({slot: 4}).sharedAvatarId,
    drawn(slot.copy({slot: 4}).asSmallAvatar()),
    bare.sharedAvatarId,
  ]).toEqual(['code', ['ready'], undefined])
  expect(slot.forServerUpdate()).toEqual({slot: 1, visibility: 'PRIVATE', backgroundId: 'place', ...everything})
  // An outfit without a body paint can be sent this way, whereas `asEquippedItemsRequest` would
  // throw.
  expect(JSON.parse(JSON.stringify(bare.forServerUpdate()))).toEqual({slot: 2})

  const changed = slot.removeItemForType('HAT')
  // `changed` builds a plain `FashionedAvatar`, which has no field for the code or the picture;
  // the background is one of its own fields and survives.
  expect([changed instanceof AvatarSlot, changed.background?.id]).toEqual([false, 'place'])
})

test('kinds of items have the numbers that the catalogue knows them by', () => {
  // Numbers 0 to 12 are tried: eleven worn types, then `BODY_PAINT` as 11, and 12 lies past the
  // end. A failure here means that the order of `WORN_TYPES` has moved and numbers now name other
  // types.
  expect([...Array(13).keys()].map(AvatarItemType.getTypeByNumber)).toEqual([
    'CLOTHES_BODY',
    'HAIR',
    'HAT',
    'GLASSES',
    'GRAVESTONE',
    'FRONT',
    'BACK',
    'EYES',
    'BADGE',
    'MASK',
    'MOUTH',
    'BODY_PAINT',
    undefined,
  ])
  expect([AvatarItemType.typeToString('CLOTHES_BODY'), AvatarItemType.typeToString('ITEM_SET')]).toEqual([
    'Clothes',
    '',
  ])
})
