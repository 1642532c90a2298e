/*
 * Turns the designs into the items and body paints that are sold, found or won, and draws their
 * shop pictures. Each design is multiplied by the colours of its palette, and a key made from
 * type, name and colour decides both the id and the picture file names. The lists and lookup maps
 * are built once, when the module loads. Drawing happens later, when an item's design is called
 * with that item's colour.
 */
import {createHash} from 'node:crypto'
import type {AvatarItemType, Design, Event, Rarity} from './design'
import {canvas, picture} from './design'
import {backs, badges, fronts} from './carried'
import {clothes} from './clothes'
import {earned} from './earned'
import {eyes, glasses, mouthItems} from './faces'
import {gravestones} from './gravestones'
import {hair} from './hair'
import {hats} from './hats'
import {masks} from './masks'
import type {BodyPaint} from './bodies'
import {bodyPaints as paints, HAND} from './bodies'

export interface PictureFile {
  fileName: string
  width: number
  height: number
}

export interface AvatarItem {
  id: string
  type: AvatarItemType
  name: string
  rarity: Rarity
  /** Price in gold, or -1 for what is only found or won. */
  costInSilver: number
  /**
   * Follows from the rarity alone, as the cost does: an EPIC item needs level 5, a LEGENDARY one
   * 15.
   */
  minLevel: number
  gender?: 'MALE' | 'FEMALE'
  event?: Event
  storeImage: PictureFile
  avatarSmallImage: PictureFile
  avatarLargeImage: PictureFile
  /**
   * The same object for every colour of the design. randomAvatar compares it by identity to find a
   * hat in another colour, so it must not be copied.
   */
  design: Design
  /** The palette's name of the item's colour, and the colour itself. */
  colourName: string
  colour: string
}

export interface BodyPaintItem {
  id: string
  name: string
  rarity: Rarity
  costInSilver: number
  event?: Event
  storeImage: PictureFile
  bodyImageSmall: PictureFile
  bodyImageLarge: PictureFile
  headImageSmall: PictureFile
  headImageLarge: PictureFile
  mouthImageSmall: PictureFile
  mouthImageLarge: PictureFile
  handImage: PictureFile
  paint: BodyPaint
}

const prices: Record<Rarity, number> = {COMMON: 80, RARE: 250, EPIC: 600, LEGENDARY: 1400, MYTHICAL: -1}
const levels: Record<Rarity, number> = {COMMON: 0, RARE: 0, EPIC: 5, LEGENDARY: 15, MYTHICAL: 30}

/**
 * Apostrophes go first so that they don't split a word: "HAT Baker's hat" becomes
 * `hat_bakers_hat`. Any other run of characters outside a-z and 0-9 becomes a single underscore.
 */
const slug = (text: string) =>
  text
    .toLowerCase()
    .replace(/'/g, '')
    .replace(/[^a-z0-9]+/g, '_')
/** Short, and the same as long as the item keeps its name: saved outfits hold it. */
const shortId = (text: string) => parseInt(createHash('sha1').update(text).digest('hex').slice(0, 9), 16).toString(36).slice(-4)

/** What the app itself names by id: items that its offers preview, and the skin colours. */
const fixedIds: Record<string, string> = {
  body_porcelain: 'xKF',
  body_peach: '37K',
  body_sand: 'dZE',
  body_honey: 'bGX',
  body_bronze: 'A_K',
  body_cinnamon: '5_1',
  body_cocoa: 'WlV',
  body_ebony: 'U3p',
  mask_cat_mask_black: 'll-',
  mask_cat_mask_ginger: 'Ag5',
  back_bat_wings_night: 'jCK',
  glasses_heart_glasses_rose: 'ddo',
  front_bunch_of_flowers: '9Nf',
  back_cape_wine: 'fkc',
  back_feather_wings_white: 'quf',
  hat_pan: 'TPn',
  hat_party_cone: 's1L',
}

/**
 * Only names and sizes are made here, no picture. The store size must agree with the 100 by 100
 * that drawForStore asks for.
 */
const files = (name: string) => ({
  store: {fileName: `${name}_store.png`, width: 100, height: 100},
  small: {fileName: `${name}_small.png`, width: canvas.width / 3, height: canvas.height / 3},
  large: {fileName: `${name}_large.png`, width: canvas.width, height: canvas.height},
})

function itemsOf(design: Design): AvatarItem[] {
  const {type, name, rarity = 'COMMON', gender, event} = design
  return Object.entries(design.palette ?? {'': ''}).map(([colourName, colour]) => {
    // A design without a palette leaves a space at the end of the text, which `slug` turns into an
    // underscore; the last replace takes it off. A change to any word here changes the key, and
    // with it the file names and any id that isn't fixed.
    const key = slug(`${type === 'CLOTHES_BODY' ? 'shirt' : type} ${name} ${colourName}`).replace(/_$/, '')
    const {store, small, large} = files(key)
    return {
      id: fixedIds[key] ?? shortId(key),
      type,
      name: colourName ? `${name}, ${colourName.toLowerCase()}` : name,
      rarity,
      costInSilver: prices[rarity],
      minLevel: levels[rarity],
      gender,
      event,
      storeImage: store,
      avatarSmallImage: small,
      avatarLargeImage: large,
      design,
      colourName,
      colour,
    }
  })
}

/**
 * The order matters to randomAvatar, which picks by position in filtered copies of this list:
 * adding or moving designs can give an old seed another villager.
 */
export const avatarItems: AvatarItem[] = [clothes, hair, hats, glasses, gravestones, fronts, backs, eyes, badges, masks, mouthItems, earned].flatMap(designs =>
  designs.flatMap(itemsOf),
)

export const bodyPaints: BodyPaintItem[] = paints.map(paint => {
  const key = slug(`body ${paint.name}`)
  // The suffixes keep the pictures of one paint apart, for example `body_sand_head_small.png`. The
  // shop picture uses the key without a suffix.
  const [body, head, mouth] = [files(`${key}_body`), files(`${key}_head`), files(`${key}_mouth`)]
  return {
    id: fixedIds[key] ?? shortId(key),
    name: paint.name,
    rarity: paint.rarity,
    costInSilver: prices[paint.rarity],
    event: paint.event,
    storeImage: files(key).store,
    bodyImageSmall: body.small,
    bodyImageLarge: body.large,
    headImageSmall: head.small,
    headImageLarge: head.large,
    mouthImageSmall: mouth.small,
    mouthImageLarge: mouth.large,
    handImage: {fileName: `${key}_hand.png`, width: HAND.width, height: HAND.height},
    paint,
  }
})

/**
 * `itemsOf` runs a second time here and makes new objects, but the ids depend only on the names,
 * so they equal those in avatarItems.
 */
export const earnedItemIds: ReadonlySet<string> = new Set(earned.flatMap(itemsOf).map(({id}) => id))
/**
 * Ids have to be distinct: a Map keeps the later of two items with the same id.
 */
export const itemById = new Map(avatarItems.map(item => [item.id, item]))
export const bodyPaintById = new Map(bodyPaints.map(paint => [paint.id, paint]))

export const drawItem = (item: AvatarItem): string => item.design.draw(item.colour)

/** Where to look for an item of each type when it is shown alone; small things come close. */
const closeUps: Record<AvatarItemType, [x: number, y: number, size: number]> = {
  CLOTHES_BODY: [28, 78, 208],
  HAIR: [2, 0, 260],
  HAT: [-18, -62, 300],
  GLASSES: [52, 30, 160],
  GRAVESTONE: [22, 68, 220],
  FRONT: [-18, -16, 300],
  BACK: [-18, -16, 300],
  EYES: [62, 42, 140],
  BADGE: [152, 220, 60],
  MASK: [-8, -40, 280],
  MOUTH: [72, 90, 120],
}
/**
 * The mannequin is this paint with its colour replaced, so a body paint named Sand has to exist.
 */
const dummy = paints.find(paint => paint.name === 'Sand')!
/** A bare clay head and shoulders, so that a hat or a pair of eyes can be read in the shop. */
const mannequin = (head: string) => dummy.body.replaceAll(dummy.colour, '#d9c6b4') + head + dummy.head.replaceAll(dummy.colour, '#e3d2c1')

/**
 * The layers depend on the type: a back item lies behind the mannequin, clothes go between its
 * body and head, gravestones and badges stand alone, and the rest is painted on top. A design's
 * own `closeUp` wins over the frame for its type.
 */
export function drawForStore(item: AvatarItem): string {
  const [x, y, size] = item.design.closeUp ?? closeUps[item.type]
  const drawn = drawItem(item)
  const body: Partial<Record<AvatarItemType, string>> = {GRAVESTONE: drawn, BACK: drawn + mannequin(''), BADGE: drawn, CLOTHES_BODY: mannequin(drawn)}
  return picture(body[item.type] ?? mannequin('') + drawn, {x, y, width: size, height: size}, 100, 100)
}
