import {outlines} from './path'
import {glyph as sourceOf} from '../sources'

/** The little of the Lottie format that the game's animations use, in 60 frames a second. */
export interface Lottie {
  v: string
  fr: number
  ip: number
  op: number
  w: number
  h: number
  layers: object[]
}

type Value = number | number[]
/** A fixed value, or values at frames with a soft or a named way between them. */
export type Motion<T extends Value> = T | [frame: number, value: T, ease?: Ease][]
type Ease = 'soft' | 'in' | 'out' | 'line' | 'hold' | 'over'

/** Handles of the curve between two frames: out of the first, into the second. */
const eases: Record<Exclude<Ease, 'hold'>, [number, number, number, number]> = {
  soft: [0.4, 0, 0.5, 1],
  in: [0.6, 0, 0.9, 0.7],
  out: [0.1, 0.5, 0.4, 1],
  line: [0.3, 0.3, 0.7, 0.7],
  over: [0.2, 0.6, 0.4, 1.5],
}

const isMotion = (value: unknown): value is [number, Value, Ease?][] => Array.isArray(value) && Array.isArray(value[0])
const list = (value: Value) => (Array.isArray(value) ? value : [value])

function animated(motion: Motion<number> | Motion<number[]>): object {
  if (!isMotion(motion)) return {a: 0, k: motion}
  const keys = motion as [number, Value, Ease?][]
  return {
    a: 1,
    k: keys.map(([frame, value, ease = 'soft'], index) => {
      if (index === keys.length - 1) return {t: frame, s: list(value)}
      if (ease === 'hold') return {t: frame, s: list(value), h: 1}
      const [ox, oy, ix, iy] = eases[ease]
      return {t: frame, s: list(value), o: {x: ox, y: oy}, i: {x: ix, y: iy}}
    }),
  }
}

const rgb = (hex: string) => [1, 3, 5].map(at => Math.round((parseInt(hex.slice(at, at + 2), 16) / 255) * 1000) / 1000).concat(1)

export interface Place {
  at?: Motion<number[]>
  scale?: Motion<number[]>
  turn?: Motion<number>
  opacity?: Motion<number>
  /** The point that stays where it is while the rest turns and grows. */
  anchor?: number[]
}

const transform = ({at = [0, 0], scale = [100, 100], turn = 0, opacity = 100, anchor = [0, 0]}: Place) => ({
  p: animated(at),
  s: animated(scale),
  r: animated(turn),
  o: animated(opacity),
  a: animated(anchor),
})

// Shapes ---------------------------------------------------------------------------------------

export const fill = (color: string, opacity = 100) => ({ty: 'fl', c: {a: 0, k: rgb(color)}, o: {a: 0, k: opacity}, r: 1})
export const stroke = (color: string, width: Motion<number>, opacity = 100) => ({
  ty: 'st',
  c: {a: 0, k: rgb(color)},
  o: {a: 0, k: opacity},
  w: animated(width),
  lc: 2,
  lj: 2,
})
/** Draws only a part of the lines before it, in percent. */
export const part = (from: Motion<number>, to: Motion<number>) => ({ty: 'tm', s: animated(from), e: animated(to), o: {a: 0, k: 0}, m: 1})
export const circle = (size: Motion<number[]>, at = [0, 0]) => ({ty: 'el', p: {a: 0, k: at}, s: animated(size)})
export const box = (size: number[], at = [0, 0], round = 0) => ({ty: 'rc', p: {a: 0, k: at}, s: {a: 0, k: size}, r: {a: 0, k: round}})
export const path = (data: string, scale = 1, shift: [number, number] = [0, 0]) => outlines(data, scale, shift).map(ks => ({ty: 'sh', ks: {a: 0, k: ks}}))
export const group = (shapes: object[], place: Place = {}) => ({ty: 'gr', it: [...shapes, {ty: 'tr', ...transform(place)}]})

/** A glyph of the game's sets around the middle, `size` wide, with a darker rim that lifts it off any ground. */
export function glyph(name: string, size: number, color: string, rim = '#1d1a3a'): object[] {
  const {body, size: box} = sourceOf(name)
  const scale = size / box
  const shapes = [...body.matchAll(/ d="([^"]+)"/g)].flatMap(([, data]) => path(data!, scale, [-size / 2, -size / 2]))
  return [group([...shapes, fill(color), stroke(rim, size / 18)])]
}

// Layers ---------------------------------------------------------------------------------------

export interface Layer extends Place {
  shapes: object[]
  from?: number
  until?: number
}

export const layer = (shapes: object[], place: Place & {from?: number; until?: number} = {}): Layer => ({shapes, ...place})

/** The first layer lies on top. */
export function animation(frames: number, [w, h]: [number, number], layers: Layer[]): Lottie {
  return {
    v: '5.7.0',
    fr: 60,
    ip: 0,
    op: frames,
    w,
    h,
    layers: layers.map(({shapes, from = 0, until = frames, ...place}, index) => ({
      ty: 4,
      ind: index + 1,
      ip: from,
      op: until,
      st: 0,
      ks: transform(place),
      shapes,
    })),
  }
}

/** As text, without decimals that nobody sees. */
export const compact = (lottie: Lottie): string => JSON.stringify(lottie, (_, value) => (typeof value === 'number' ? Math.round(value * 100) / 100 : value))
