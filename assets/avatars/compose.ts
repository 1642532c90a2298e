/*
 * Puts the drawings of worn items together into whole villagers and gravestones, and hands out
 * single pictures by file name. `avatarLayers` looks up the equipped ids and returns SVG pieces
 * from back to front, which `composeAvatar` wraps in one picture. While the module loads, a table
 * of drawing functions is filled from all items and body paints, and the default ids are found by
 * name. A default that is not found stops the module from loading.
 */
import {HAND} from './bodies'
import type {AvatarItemType} from './design'
import {canvas, picture} from './design'
import {moods} from './faces'
import {avatarItems, bodyPaintById, bodyPaints, drawForStore, drawItem, itemById} from './items'

/** The 22 item slots, under the keys in which the servers hold what a player wears. */
export const slotTypes = {
  avatarClothesBodyId: 'CLOTHES_BODY',
  avatarClothesBodyId2: 'CLOTHES_BODY',
  avatarHairId: 'HAIR',
  avatarHairId2: 'HAIR',
  avatarHatId: 'HAT',
  avatarHatId2: 'HAT',
  avatarGlassesId: 'GLASSES',
  avatarGlassesId2: 'GLASSES',
  gravestoneId: 'GRAVESTONE',
  gravestoneId2: 'GRAVESTONE',
  avatarFrontId: 'FRONT',
  avatarFrontId2: 'FRONT',
  avatarBackId: 'BACK',
  avatarBackId2: 'BACK',
  avatarEyesId: 'EYES',
  avatarEyesId2: 'EYES',
  avatarBadgeId: 'BADGE',
  avatarBadgeId2: 'BADGE',
  avatarMaskId: 'MASK',
  avatarMaskId2: 'MASK',
  avatarMouthId: 'MOUTH',
  avatarMouthId2: 'MOUTH',
} as const satisfies Record<string, AvatarItemType>

export type Slot = keyof typeof slotTypes
/**
 * The body paint is kept apart from the slots because it has no item type and fills three layers
 * at once.
 */
export type Equipped = {[slot in Slot]?: string} & {bodyPaintId?: string}

/** From back to front; `body`, `head` and `mouth` come from the body paint. */
export const layerOrder = [
  'avatarBackId',
  'avatarBackId2',
  'body',
  'avatarClothesBodyId',
  'avatarClothesBodyId2',
  'avatarBadgeId',
  'avatarBadgeId2',
  'head',
  'mouth',
  'avatarMouthId',
  'avatarMouthId2',
  'avatarEyesId',
  'avatarEyesId2',
  'avatarHairId',
  'avatarHairId2',
  'avatarMaskId',
  'avatarMaskId2',
  'avatarGlassesId',
  'avatarGlassesId2',
  'avatarHatId',
  'avatarHatId2',
  'avatarFrontId',
  'avatarFrontId2',
] as const satisfies (Slot | 'body' | 'head' | 'mouth')[]

export interface Look {
  /** Takes the place of the worn eyes. */
  mood?: keyof typeof moods
  /** Drawn behind everything, in canvas units. */
  background?: string
  /**
   * Size of the finished picture only. The view stays the whole canvas, so other proportions than
   * 300 by 336 leave empty margins instead of stretching the villager.
   */
  width?: number
  height?: number
}

/** The whole villager in one drawing. Ids that are not known leave their slot empty. */
export function composeAvatar(equipped: Equipped, {mood, background = '', width, height}: Look = {}): string {
  // An undefined width or height falls back to the canvas size through the default parameters of
  // `picture`.
  return picture(background + avatarLayers(equipped, mood).join(''), canvas, width, height)
}

/**
 * Returns bare pieces without the `<svg>` around them, so a caller must wrap them. Later pieces
 * cover earlier ones. The two gravestone slots are not in `layerOrder` and therefore never appear
 * here.
 */
export function avatarLayers(equipped: Equipped, mood?: Look['mood']): string[] {
  // With an unknown or missing body paint, body, head and own mouth are left out, while worn items
  // are still drawn.
  const paint = bodyPaintById.get(equipped.bodyPaintId ?? '')?.paint
  // An id in either mouth slot is enough to hide the paint's own mouth, because both would be
  // drawn in the same place.
  const ownMouth = !equipped.avatarMouthId && !equipped.avatarMouthId2
  const layers = layerOrder.map(layer => {
    if (layer === 'mouth') return ownMouth ? paint?.mouth : ''
    if (layer === 'body' || layer === 'head') return paint?.[layer]
    // The mood is drawn once, in the first eye slot, and the second is emptied. It also appears
    // when no eyes are worn. Hair, masks, glasses and hats still lie over it, as they come later
    // in the order.
    if (mood && slotTypes[layer] === 'EYES') return layer === 'avatarEyesId' ? moods[mood] : ''
    const item = itemById.get(equipped[layer] ?? '')
    return item && drawItem(item)
  })
  // The first filter takes undefined out of the list and its type, the second drops empty strings.
  return layers.filter(layer => layer !== undefined).filter(Boolean)
}

/** The gravestone that stands in a dead villager's place. */
export function composeGravestone(equipped: Equipped): string {
  // The default stands in only for a missing first id. The constant is declared further down, so
  // this function must not be called before the module has finished loading.
  const stones = [equipped.gravestoneId ?? defaultGravestoneId, equipped.gravestoneId2]
  return picture(
    stones
      .map(id => itemById.get(id ?? ''))
      .map(item => (item ? drawItem(item) : ''))
      .join(''),
  )
}

/**
 * Holds functions instead of finished SVG, so loading stays cheap and a picture is built anew on
 * each request. File names must be unique, since a later entry would replace an earlier one.
 */
const drawings = new Map<string, () => string>()
for (const item of avatarItems) {
  drawings.set(item.storeImage.fileName, () => drawForStore(item))
  drawings.set(item.avatarSmallImage.fileName, () => picture(drawItem(item), canvas, item.avatarSmallImage.width, item.avatarSmallImage.height))
  drawings.set(item.avatarLargeImage.fileName, () => picture(drawItem(item)))
}
for (const item of bodyPaints) {
  const {paint} = item
  // A square cut of 240 units, scaled to 100 by 100, leaves out the room for hats. A body paint
  // has no eyes of its own, so the happy look is added.
  drawings.set(item.storeImage.fileName, () => picture(paint.body + paint.head + paint.mouth + moods.happy, {x: 12, y: 10, width: 240, height: 240}, 100, 100))
  drawings.set(item.handImage.fileName, () => picture(paint.hand, HAND))
  for (const layer of ['body', 'head', 'mouth'] as const) {
    const {width, height} = item.bodyImageSmall
    drawings.set(item[`${layer}ImageSmall`].fileName, () => picture(paint[layer], canvas, width, height))
    drawings.set(item[`${layer}ImageLarge`].fileName, () => picture(paint[layer]))
  }
}

/** The picture of one layer (or its shop picture) by the file name in the tables; nothing for an unknown name. */
export const avatarItemPicture = (fileName: string): string | undefined => drawings.get(fileName)?.()

/**
 * Matches the full name exactly, including the colour, as in 'Linen shirt, moss'. Throwing makes a
 * renamed design or colour show up at load instead of as an empty slot later.
 */
export function itemNamed(type: AvatarItemType, name: string): string {
  const item = avatarItems.find(one => one.type === type && one.name === name)
  if (!item) throw new Error(`There is no ${type} item named ${name}`)
  return item.id
}

export const defaultEyesId = itemNamed('EYES', 'Open')
export const defaultGravestoneId = itemNamed('GRAVESTONE', 'Headstone')
export const defaultBodyPaintId = bodyPaints.find(paint => paint.name === 'Peach')!.id

/**
 * Spread into each default look, so these ids are set in one place.
 */
const newcomer = {bodyPaintId: defaultBodyPaintId, avatarEyesId: defaultEyesId, gravestoneId: defaultGravestoneId}
export const defaultAvatars: Record<'MALE' | 'FEMALE', Equipped> = {
  MALE: {...newcomer, avatarHairId: itemNamed('HAIR', 'Side parting, chestnut'), avatarClothesBodyId: itemNamed('CLOTHES_BODY', 'Linen shirt, moss')},
  FEMALE: {...newcomer, avatarHairId: itemNamed('HAIR', 'Long and loose, chestnut'), avatarClothesBodyId: itemNamed('CLOTHES_BODY', 'Linen shirt, brick')},
}

/** Stands where a player's own look is not known. */
const traveller = {...newcomer, avatarHatId: itemNamed('HAT', 'Hood, moss'), avatarClothesBodyId: itemNamed('CLOTHES_BODY', 'Linen shirt, walnut')}

/**
 * Two items with three pictures each and one body paint with eight make 14 pictures.
 */
const shippedLayers = [
  ...avatarItems
    .filter(({id}) => id === defaultEyesId || id === defaultGravestoneId)
    .flatMap(item => [item.storeImage, item.avatarSmallImage, item.avatarLargeImage]),
  ...bodyPaints
    .filter(({id}) => id === defaultBodyPaintId)
    .flatMap(item => [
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
/** What ships with the app, by picture name, so that a newcomer is drawn before the network answers. */
export const avatarPictures: Record<string, () => string> = {
  ...Object.fromEntries(shippedLayers.map(({fileName}) => [fileName.replace('.png', ''), () => avatarItemPicture(fileName)!])),
  // Composed when called, like the entries above.
  avatar_traveller: () => composeAvatar(traveller),
}
