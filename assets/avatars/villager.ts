/** The hair, garments, eyes and mouths of `@dicebear/avataaars`, placed on the avatar canvas. */
import {accessories} from '../../node_modules/@dicebear/avataaars/lib/components/accessories.js'
import {clothing} from '../../node_modules/@dicebear/avataaars/lib/components/clothing.js'
import {clothingGraphic} from '../../node_modules/@dicebear/avataaars/lib/components/clothingGraphic.js'
import {eyebrows} from '../../node_modules/@dicebear/avataaars/lib/components/eyebrows.js'
import {eyes} from '../../node_modules/@dicebear/avataaars/lib/components/eyes.js'
import {facialHair} from '../../node_modules/@dicebear/avataaars/lib/components/facialHair.js'
import {mouth} from '../../node_modules/@dicebear/avataaars/lib/components/mouth.js'
import {top} from '../../node_modules/@dicebear/avataaars/lib/components/top.js'

/**
 * `at` is the x and y by which a whole group is moved onto the canvas, so changing it shifts every
 * part of that group. The keys are also the group names that `part` accepts.
 */
const groups = {
  accessories: {parts: accessories, at: '62 42'},
  clothing: {parts: clothing, at: '0 170'},
  eyebrows: {parts: eyebrows, at: '76 82'},
  eyes: {parts: eyes, at: '76 90'},
  facialHair: {parts: facialHair, at: '49 72'},
  mouth: {parts: mouth, at: '78 134'},
  top: {parts: top, at: '-1 0'},
}

/** One part in the given colour, for example `part('top', 'bob', '#7a4526')`. */
export function part(group: keyof typeof groups, name: string, colour = '', print = ''): string {
  // The same colour is handed over under every key below, so a caller needn't know which of them a
  // part reads. The graphic is left undefined unless a print is asked for.
  const {parts, at} = groups[group]
  const draw = parts[name]
  if (!draw) throw new Error(`There is no ${group} named ${name}`)
  const graphic = print ? {name: print, value: clothingGraphic[print]} : undefined
  const colours = {
    accessories: colour,
    background: colour,
    clothes: colour,
    facialHair: colour,
    hair: colour,
    hat: colour,
    skin: colour,
  }
  // The part keeps its own coordinates; the surrounding group moves it. A bob from `top`, for
  // example, is shifted by -1 0, a beard by 49 72.
  return `<g transform="translate(${at})">${draw({clothingGraphic: graphic} as never, colours)}</g>`
}
