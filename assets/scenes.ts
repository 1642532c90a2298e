/** Wide pictures for promotions. */
import {composeAvatar, randomAvatar, type Equipped} from './avatars'
import {round, stickerBody, svg, type Picture, type ToneName} from './frames'

const skies = {
  night: ['#1b1f4b', '#5a4a86', '#2b2a5c', '#20214a', '#14163a'],
  day: ['#7fc4e4', '#e8f1dc', '#b7d6a4', '#93c18a', '#6fa873'],
  dusk: ['#4b2f6b', '#f09a6c', '#7a4a78', '#563763', '#3a2750'],
  rose: ['#f58bab', '#ffe0d4', '#e07c9c', '#b95583', '#8a3a6c'],
  frost: ['#4d86c4', '#e2f4fb', '#cfe6f2', '#a5cbe3', '#7aa9cf'],
  fire: ['#3c1224', '#e8613c', '#6e2130', '#4b1728', '#2e0e1c'],
  moss: ['#20443c', '#a9cf7c', '#4c7e52', '#356145', '#234636'],
  violet: ['#32205f', '#b48ae4', '#5c3c92', '#432b73', '#2c1d52'],
  gold: ['#7c4a1c', '#ffd98a', '#c98a3c', '#9c642a', '#6d431e'],
} as const
export type Sky = keyof typeof skies
export const skyNames = Object.keys(skies) as Sky[]

export interface Prop {
  glyph: string
  tone?: ToneName
}
/** A villager in clothes of their own, the same for the same number, or in the given ones. */
export interface Villager {
  villager: number | Equipped
  gender?: 'MALE' | 'FEMALE'
}

/** A finished square drawing, such as an item's picture for the shop. */
export interface Exhibit {
  drawing: string
}

/** Puts a finished drawing into another. Its own tag stays: the shapes inherit from it, such as `fill="none"`. */
function inset(drawing: string, x: number, y: number, side: number): string {
  const place = `x="${round(x)}" y="${round(y)}" width="${round(side)}" height="${round(side)}"`
  return drawing.replace(/^<svg[^>]*>/, tag =>
    tag.replace(/ (?:width|height)="[^"]*"/g, '').replace('<svg', `<svg ${place}`),
  )
}

/** Floats in a ring of light. */
function exhibit({drawing}: Exhibit, x: number, y: number, side: number): string {
  const size = side * 0.72
  return (
    `<circle cx="${round(x)}" cy="${round(y)}" r="${round(side * 0.43)}" fill="#fff6e0" stroke="#f4c873" stroke-width="6"/>` +
    inset(drawing, x - size / 2, y - size / 2, size)
  )
}

/** Stands at the lower edge, head and shoulders. */
function villager({villager: look, gender}: Villager, x: number, height: number): string {
  const drawn = composeAvatar(typeof look === 'number' ? randomAvatar(look, gender) : look, {mood: 'happy'})
  const side = height * 0.98
  return inset(drawn, x - side / 2, height - side, side)
}

/** Hills under a sky with what is on offer in front. The app lays its text over the picture. */
export function scene(width: number, height: number, sky: Sky, props: (string | Prop | Villager | Exhibit)[]): Picture {
  const [top, low, far, mid, near] = skies[sky]
  const hill = (y: number, swing: number, colour: string) =>
    `<path d="M0 ${round(height * y)}C${round(width * 0.25)} ${round(height * (y - swing))} ${round(width * 0.45)} ${round(height * (y + swing))} ${round(width * 0.65)} ${round(height * y)}S${round(width * 0.9)} ${round(height * (y - swing))} ${width} ${round(height * (y - swing / 3))}V${height}H0Z" fill="${colour}"/>`
  const stars = Array.from({length: 26}, (_, index) => {
    const [x, y] = [(index * 137.5) % width, ((index * 71.3) % 50) / 100]
    return `<circle cx="${round(x)}" cy="${round(y * height)}" r="${round(height * (index % 3 ? 0.004 : 0.008))}" fill="#fff" opacity=".7"/>`
  })
  const side = Math.min(height * 0.62, (width * 0.86) / props.length)
  const shown = props.map((prop, index) => {
    const x = width / 2 + (index - (props.length - 1) / 2) * side * 1.08
    const lift = index % 2 === props.length % 2 ? 0.56 : 0.5
    if (typeof prop === 'string') return stickerBody(prop, 'gold', x, height * lift, side)
    if ('drawing' in prop) return exhibit(prop, x, height * 0.52, side)
    return 'villager' in prop
      ? villager(prop, x, height)
      : stickerBody(prop.glyph, prop.tone ?? 'gold', x, height * lift, side)
  })
  return svg(
    width,
    height,
    `<defs><linearGradient id="y" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${top}"/><stop offset=".75" stop-color="${low}"/></linearGradient><radialGradient id="glow"><stop stop-color="#fff" stop-opacity=".55"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>` +
      `<path d="M0 0H${width}V${height}H0Z" fill="url(#y)"/>${sky === 'day' ? '' : stars.join('')}<circle cx="${width / 2}" cy="${height / 2}" r="${height * 0.62}" fill="url(#glow)"/>` +
      hill(0.68, 0.08, far) +
      hill(0.78, -0.07, mid) +
      hill(0.9, 0.05, near) +
      shown.join(''),
  )
}
