/*
 * Checks that the tables of items and body paints agree with the drawing code. File names from the
 * tables go through `avatarItemPicture` to get single pictures, and these are held against what
 * `composeAvatar` and `avatarLayers` make of a whole set of worn ids. Results are compared as SVG
 * text, so a change in the order of layers fails even if it looks the same.
 */
import {describe, expect, it} from 'vitest'
import {
  avatarItemPicture,
  avatarItems,
  avatarLayers,
  bodyPaints,
  composeAvatar,
  composeGravestone,
  defaultAvatars,
  defaultBodyPaintId,
  randomAvatar,
  slotTypes,
} from './avatars'
import type {Slot} from './avatars'

/**
 * Both patterns are anchored, so just the outermost tag goes at each end; the g flag is needed to
 * remove the two of them.
 */
const inner = (svg: string) => svg.replace(/^<svg[^>]*>|<\/svg>$/g, '')
const itemOf = (type: string, nth = 0) => avatarItems.filter(item => item.type === type)[nth]!

describe('avatars', () => {
  it('gives every item and body paint its own id and file names', () => {
    const all = [...avatarItems, ...bodyPaints]
    expect(new Set(all.map(item => item.id)).size).toBe(all.length)
    expect(new Set(all.map(item => item.storeImage.fileName)).size).toBe(all.length)
  })

  it('draws something for every picture in the tables', () => {
    const files = [
      ...avatarItems.flatMap(item => [item.storeImage, item.avatarSmallImage, item.avatarLargeImage]),
      ...bodyPaints.flatMap(item => [
        item.storeImage,
        item.bodyImageSmall,
        item.bodyImageLarge,
        item.headImageSmall,
        item.headImageLarge,
        item.mouthImageSmall,
        item.mouthImageLarge,
        item.handImage,
      ]),
    ]
    for (const {fileName} of files) {
      // A missing picture becomes an empty string, which then fails the next match under its file
      // name.
      const svg = avatarItemPicture(fileName) ?? ''
      expect(svg, fileName).toMatch(/<(path|circle|ellipse|rect)/)
      // A lookup or sum that went wrong ends up as one of these words inside the template strings.
      expect(svg, fileName).not.toMatch(/undefined|NaN|transparent/)
    }
    expect(avatarItemPicture('no_such_item.png')).toBeUndefined()
  })

  it('composes exactly what its stacked layers show, second layers above first ones', () => {
    // Slots ending in 2 wear the second item of their type. With the same item in both, a swapped
    // pair would go unnoticed.
    const worn = Object.fromEntries(
      Object.entries(slotTypes).map(([slot, type]) => [slot, itemOf(type, slot.endsWith('2') ? 1 : 0).id]),
    )
    const equipped = {...worn, bodyPaintId: defaultBodyPaintId}
    const paint = bodyPaints.find(item => item.id === defaultBodyPaintId)!
    const layer = (slot: Slot) => avatarItems.find(item => item.id === worn[slot])!.avatarLargeImage.fileName
    // Back to front, since SVG paints later shapes over earlier ones. The body paint's own mouth
    // is absent because both mouth slots are filled.
    const stack = [
      layer('avatarBackId'),
      layer('avatarBackId2'),
      paint.bodyImageLarge.fileName,
      layer('avatarClothesBodyId'),
      layer('avatarClothesBodyId2'),
      layer('avatarBadgeId'),
      layer('avatarBadgeId2'),
      paint.headImageLarge.fileName,
      layer('avatarMouthId'),
      layer('avatarMouthId2'),
      layer('avatarEyesId'),
      layer('avatarEyesId2'),
      layer('avatarHairId'),
      layer('avatarHairId2'),
      layer('avatarMaskId'),
      layer('avatarMaskId2'),
      layer('avatarGlassesId'),
      layer('avatarGlassesId2'),
      layer('avatarHatId'),
      layer('avatarHatId2'),
      layer('avatarFrontId'),
      layer('avatarFrontId2'),
    ]
    expect(inner(composeAvatar(equipped))).toBe(stack.map(file => inner(avatarItemPicture(file)!)).join(''))
  })

  it("shows the body paint's mouth only while no mouth is worn", () => {
    const mouth = bodyPaints.find(item => item.id === defaultBodyPaintId)!.paint.mouth
    expect(avatarLayers(defaultAvatars.MALE)).toContain(mouth)
    // Filling just the second slot shows that either one is enough to replace the painted mouth.
    expect(avatarLayers({...defaultAvatars.MALE, avatarMouthId2: itemOf('MOUTH').id})).not.toContain(mouth)
  })

  it('leaves unknown items out and always finds a gravestone', () => {
    // Holds only while the default villager shows nothing in the hat slot, as 'gone' takes the
    // place of whatever is there.
    expect(composeAvatar({...defaultAvatars.MALE, avatarHatId: 'gone'})).toBe(composeAvatar(defaultAvatars.MALE))
    expect(composeGravestone({})).toContain('<path')
  })

  it('makes the same complete villager from the same seed, and different ones from others', () => {
    const villagers = Array.from({length: 200}, (_, seed) => randomAvatar(seed))
    expect(randomAvatar(7)).toEqual(villagers[7])
    // At least 191 of the 200 must differ, which leaves room for nine chance repeats.
    expect(new Set(villagers.map(villager => composeAvatar(villager))).size).toBeGreaterThan(190)
    const ids = new Set([...avatarItems, ...bodyPaints].map(item => item.id))
    for (const villager of villagers) for (const id of Object.values(villager)) expect(ids).toContain(id)
  })
})
