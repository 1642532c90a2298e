import type {Palette} from './colours'

export type AvatarItemType = 'CLOTHES_BODY' | 'HAIR' | 'HAT' | 'GLASSES' | 'GRAVESTONE' | 'FRONT' | 'BACK' | 'EYES' | 'BADGE' | 'MASK' | 'MOUTH'

export type Rarity = 'COMMON' | 'RARE' | 'EPIC' | 'LEGENDARY' | 'MYTHICAL'
export type Event = 'XMAS' | 'EASTER' | 'HALLOWEEN'

/**
 * One drawing of an avatar item. With a palette it becomes one item for each colour.
 *
 * All layers share one canvas (`canvas` below): the face's middle is at x = 132, eyes at y = 112,
 * mouth at 150, chin at 186, shoulders from 200 down to the lower edge at 280.
 */
export interface Design {
  type: AvatarItemType
  name: string
  /** SVG in canvas units; `colour` is the palette's colour, or empty without a palette. */
  draw(colour: string): string
  palette?: Palette
  rarity?: Rarity
  gender?: 'MALE' | 'FEMALE'
  event?: Event
  /** Hair: stays inside every hat. Other items: a random villager may wear it. */
  plain?: boolean
  /** What the shop's picture shows, where the usual view of its type would leave it small. */
  closeUp?: [x: number, y: number, size: number]
}

/** Room above the head for hats, and beside the shoulders for what is carried on the back. */
export const canvas = {x: -18, y: -56, width: 300, height: 336}

export function picture(body: string, view = canvas, width = view.width, height = view.height): string {
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="${view.x} ${view.y} ${view.width} ${view.height}" fill="none">${body}</svg>`
  )
}

/** Draws `half`, and `half` again mirrored on the face's middle line. */
export const mirrored = (half: string): string => `${half}<g transform="matrix(-1 0 0 1 264 0)">${half}</g>`

export const path = (fill: string, d: string, more = ''): string => `<path fill="${fill}" d="${d}"${more && ` ${more}`}/>`
export const line = (stroke: string, width: number, d: string, more = ''): string =>
  `<path stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${d}"${more && ` ${more}`}/>`
export const dot = (fill: string, x: number, y: number, r: number, more = ''): string =>
  `<circle fill="${fill}" cx="${x}" cy="${y}" r="${r}"${more && ` ${more}`}/>`
export const shade = (d: string, opacity = 0.14): string => path('#000', d, `fill-opacity="${opacity}"`)
export const shine = (d: string, opacity = 0.25): string => path('#fff', d, `fill-opacity="${opacity}"`)
