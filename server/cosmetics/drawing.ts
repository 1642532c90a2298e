/** Loaded with the first picture: the sets of glyphs take a moment. */
import {cosmeticPicture, renderPng} from '../../assets/cosmetics.ts'
import {composeAvatar, defaultAvatars} from '../../assets/avatars.ts'
import {scene} from '../../assets/scenes.ts'
import {outfitOf} from '../core/avatarFile.ts'
import {itemSets} from '../core/offers.ts'

/** Offers of outfits show the outfit. */
function promotion(path: string) {
  const [, id] = /^promos\/outfit-(\d+)(?:@[23]x)?\.(?:jpg|png)$/.exec(path) ?? [], set = itemSets[Number(id) - 1]
  return set && scene(698, 337, 'violet', [{villager: {...defaultAvatars.FEMALE, ...set.outfit}}])
}

export function drawCosmetic(path: string): Uint8Array | undefined {
  const found = promotion(path) ?? cosmeticPicture(path)
  return found && renderPng(found.svg, found.width)
}

/** Sharper than asked for: the same figure is also shown large. */
export function drawAvatar(file: string): Uint8Array | undefined {
  const [, name, density = '1'] = /^(.+?)(?:@([23])x)?\.png$/.exec(file) ?? []
  const outfit = name && outfitOf(name)
  return outfit && outfit.bodyPaintId ? renderPng(composeAvatar(outfit), 180 * Number(density)) : undefined
}
