import {readFileSync} from 'node:fs'
import {createRequire} from 'node:module'

/** A drawing to be placed in a picture: SVG markup in a square of `size` units. */
interface Glyph {
  body: string
  size: number
  /** Drawn in its own colours; otherwise it takes the fill of its surroundings. */
  coloured: boolean
}

const require = createRequire(import.meta.url)
const sets = new Map<string, Record<string, {body: string}>>()

function set(name: string): Record<string, {body: string}> {
  let icons = sets.get(name)
  if (!icons) {
    icons = JSON.parse(readFileSync(require.resolve(`@iconify-json/${name}/icons.json`), 'utf8')).icons
    sets.set(name, icons!)
  }
  return icons!
}

/** Glyphs of our own, for what the sets lack. */
const own: Record<string, string> = {
  moon: '<path d="M330 40a220 220 0 1 0 140 330A190 190 0 0 1 330 40"/>',
  star: '<path d="M256 28 326 172 484 194 370 306 398 464 256 390 114 464 142 306 28 194 186 172Z" stroke-linejoin="round"/>',
  drop: '<path d="M256 30c60 100 140 190 140 290a140 140 0 0 1-280 0C116 220 196 130 256 30"/>',
  send: '<path d="M40 66 480 256 40 446l48-158 212-32-212-32z"/>',
}

/** `name` is from game-icons; `emoji:name` from the coloured set; `own:name` from this file. */
export function glyph(name: string): Glyph {
  const [prefix, rest] = name.includes(':') ? (name.split(':') as [string, string]) : ['', name]
  const found = prefix === 'own' ? own[rest] : set(prefix === 'emoji' ? 'fluent-emoji-flat' : 'game-icons')[rest]?.body
  if (!found) throw new Error(`There is no glyph "${name}"`)
  if (prefix === 'emoji') return {body: found, size: 32, coloured: true}
  return {body: found.replaceAll(' fill="currentColor"', ''), size: 512, coloured: false}
}
