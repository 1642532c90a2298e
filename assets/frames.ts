import {glyph} from './sources'
import type {Medal} from './roles'

/**
 * The ways a picture can be framed. All share one light (from above), one ink, and a thin solid
 * edge below, so that pictures from different sets look like one hand's work.
 */
export interface Picture {
  width: number
  height: number
  svg: string
}

/** From light to dark: top of the shape, its middle, its foot. */
export type Tone = readonly [string, string, string]
export const tones = {
  gold: ['#fff0b8', '#f6b93f', '#c9781b'],
  silver: ['#ffffff', '#ccd6e8', '#8391ae'],
  steel: ['#eef4ff', '#a9b8d3', '#62708f'],
  bone: ['#fffdf4', '#f3e5c6', '#c8ab7c'],
  red: ['#ff9d87', '#dc4a4f', '#93243f'],
  rose: ['#ffb3c4', '#ea4f78', '#a3224f'],
  pink: ['#ffd9ec', '#f590c3', '#c04e93'],
  orange: ['#ffd08a', '#f28a3b', '#b44a1d'],
  wood: ['#e3b27c', '#a8703f', '#633a22'],
  leaf: ['#c5f0a0', '#62b562', '#2c7450'],
  teal: ['#b5f5e6', '#43b9ad', '#1f6f7c'],
  sky: ['#d3f3ff', '#69bdf0', '#2f70bd'],
  blue: ['#b9d2ff', '#5a83e6', '#3143a1'],
  violet: ['#e3c8ff', '#a070e0', '#5d3aa5'],
  slate: ['#aab4cf', '#6a7597', '#3c4463'],
  night: ['#8490c9', '#454f93', '#242a5c'],
} as const satisfies Record<string, Tone>
export type ToneName = keyof typeof tones

const ink = '#2a2140'
const cream = '#fff6e0'

export function svg(width: number, height: number, body: string): Picture {
  return {
    width,
    height,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${body}</svg>`,
  }
}

/** A finished drawing with its own size. */
export function fromText(text: string): Picture {
  const side = (name: string) => Number(new RegExp(`^<svg[^>]* ${name}="([\\d.]+)"`).exec(text)?.[1] ?? 100)
  return {svg: text, width: side('width'), height: side('height')}
}

export function gradient(id: string, tone: Tone): string {
  return `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset=".05" stop-color="${tone[0]}"/><stop offset=".5" stop-color="${tone[1]}"/><stop offset="1" stop-color="${tone[2]}"/></linearGradient>`
}

/** A glyph placed so that it fills a square of `side` around (x, y). */
export function placed(name: string, x: number, y: number, side: number, attributes = ''): string {
  const {body, size} = glyph(name)
  const scale = side / size
  return `<g transform="translate(${round(x - side / 2)} ${round(y - side / 2)}) scale(${round(scale)})" ${attributes}>${body}</g>`
}

export const round = (value: number) => Math.round(value * 1000) / 1000

const medals: Record<Medal, [string, string, string]> = {
  village: ['#63bd7c', '#2f8556', '#174e3b'],
  werewolf: ['#e2565a', '#a32b3d', '#5a1430'],
  solo: ['#a578e6', '#6b42a8', '#371f6b'],
  voting: ['#f0ab4c', '#c26a20', '#6e3213'],
  any: ['#6f8ae0', '#3d53ad', '#1f2b6b'],
}

/** The coin of a role or a team: a coloured disc in a golden rim. `small` is readable at 20 px. */
export function medal(name: string, kind: Medal, small = false): Picture {
  const [light, base, dark] = medals[kind]
  const rim = small ? 5 : 4
  const side = small ? 70 : 64
  return svg(
    100,
    100,
    `<defs><radialGradient id="d" cx=".5" cy=".2" r=".9"><stop stop-color="${light}"/><stop offset=".55" stop-color="${base}"/><stop offset="1" stop-color="${dark}"/></radialGradient>` +
      `<linearGradient id="r" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fff3c4"/><stop offset=".5" stop-color="#efc568"/><stop offset="1" stop-color="#a8692a"/></linearGradient>` +
      `<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fffdf2"/><stop offset="1" stop-color="#f7dfae"/></linearGradient></defs>` +
      `<circle cx="50" cy="50" r="49" fill="${dark}"/><circle cx="50" cy="49" r="48" fill="url(#r)"/><circle cx="50" cy="49" r="${48 - rim}" fill="${dark}"/>` +
      `<circle cx="50" cy="50" r="${47 - rim}" fill="url(#d)"/>` +
      placed(name, 50, small ? 52 : 52.5, side, `fill="${dark}" opacity=".6"`) +
      placed(name, 50, 50, side, 'fill="url(#g)"') +
      (small ? '' : '<path d="M14 33a39.500 39.500 0 0 1 72 0a52 34 0 0 0-72 0" fill="#fff" opacity=".16"/>'),
  )
}

/** Marks in the corner of a sticker. */
const marks = {
  plus: ['#3f9e63', '<path d="M-9 0H9M0-9V9"/>'],
  minus: ['#d1464e', '<path d="M-9 0H9"/>'],
  yes: ['#3f9e63', '<path d="M-9 1-3 7 9-7"/>'],
  no: ['#d1464e', '<path d="M-7-7 7 7M7-7-7 7"/>'],
  unknown: ['#6b42a8', '<path d="M-6-5a6 6 0 1 1 8 6q-2 1-2 4M0 10v.5"/>'],
  0: ['#3b4691', '<path d="M0-9a6 9 0 0 1 0 18a6 9 0 0 1 0-18"/>'],
  1: ['#3b4691', '<path d="M-4-5 1-9V9"/>'],
  2: ['#3b4691', '<path d="M-6-5a6 5 0 0 1 12 1q0 4-12 13H7"/>'],
  3: ['#3b4691', '<path d="M-6-8H6L0-2a5.500 5.500 0 1 1-6 8"/>'],
  4: ['#3b4691', '<path d="M4 9V-9L-7 4H8"/>'],
  5: ['#3b4691', '<path d="M6-9H-4L-5-2a6 5.500 0 1 1 0 9"/>'],
  6: ['#3b4691', '<path d="M4-9Q-6-3-6 3a6 6 0 1 0 3-5"/>'],
  7: ['#3b4691', '<path d="M-6-9H6L-2 9"/>'],
} as const
export type Mark = keyof typeof marks

function corner(mark: Mark, at = 80): string {
  const [colour, path] = marks[mark]
  return `<g transform="translate(${at} ${at})"><circle r="19" fill="${cream}"/><circle r="16" fill="${colour}"/><g fill="none" stroke="#fff" stroke-width="4.500" stroke-linecap="round" stroke-linejoin="round" transform="scale(.95)">${path}</g></g>`
}

/**
 * An inked shape in a light paper edge: abilities, marks on seats, rewards. Glyphs of the coloured
 * set keep their colours; the others take a tone.
 */
export function sticker(name: string, tone: ToneName = 'bone', mark?: Mark): Picture {
  return svg(100, 100, stickerBody(name, tone, 50, 48.5, 80) + (mark === undefined ? '' : corner(mark)))
}

/** The layers of a sticker around (x, y), for pictures that hold several of them. */
export function stickerBody(name: string, tone: ToneName, x: number, y: number, side: number): string {
  const {body, size, coloured} = glyph(name)
  const id = `${tone}${round(x)}-${round(y)}`.replaceAll('.', '_')
  const line = (width: number, colour: string, down: number) =>
    `<use href="#s${id}" y="${round((down * size) / 100)}" stroke="${colour}" fill="${colour}" stroke-width="${round((width * size) / 100)}" stroke-linejoin="round" stroke-linecap="round"/>`
  const place = `transform="translate(${round(x - side / 2)} ${round(y - side / 2)}) scale(${round(side / size)})"`
  if (coloured) {
    // The fills of the drawing win over the outline's, so the edge is a silhouette of its own.
    const flat = body.replaceAll(/ fill="(?!none)[^"]*"/g, '').replaceAll(/<g fill="none">/g, '<g>')
    return `<defs><g id="s${id}">${flat}</g></defs><g ${place}>${line(15, ink, 3.5)}${line(15, cream, 0)}${line(5, ink, 0)}${body}</g>`
  }
  return `<defs>${gradient(`t${id}`, tones[tone])}<g id="s${id}">${body}</g></defs><g ${place}>${line(17, ink, 3.5)}${line(17, cream, 0)}${line(7, ink, 0)}<use href="#s${id}" fill="url(#t${id})"/></g>`
}

/** One colour on nothing: the app tints it. */
export function mono(name: string): Picture {
  return svg(100, 100, placed(name, 50, 50, 92, 'fill="#fff"'))
}
