/** Colours and the few shapes that all scenery is drawn with. */

const channels = (colour: string) => [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16))
export const mix = (from: string, to: string, share: number): string => {
  const other = channels(to)
  return `#${channels(from)
    .map((value, i) =>
      Math.round(value + (other[i]! - value) * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
}

export interface Palette {
  /** Top, middle and horizon. */
  sky: [string, string, string]
  /** From the far mountains to the meadow at the viewer's feet. */
  land: [string, string, string, string, string]
  leaf: string
  /** A second colour for trees: blossom, autumn leaves, snow. */
  bloom: string
  wall: string
  roof: string
  wood: string
  stone: string
  water: string
  path: string
  window: string
  /** What lies on roofs, trees and fences in winter. */
  snow?: string
  night: boolean
}

const dark = '#171843'
/** The same place by night: everything sinks into indigo, the windows light up, and only snow keeps some of the moon's light. */
export function nightOf(day: Palette): Palette {
  const dim = (colour: string, share: number) => mix(colour, dark, share)
  const [far, hills, village, near, front] = day.land
  const land: Palette['land'] = day.snow
    ? [mix(far, '#4a3f7c', 0.84), mix(hills, '#474a8e', 0.84), mix(village, '#4d549c', 0.8), mix(near, '#555fa8', 0.8), mix(front, '#5f6bb4', 0.8)]
    : [mix(far, '#4a3f7c', 0.84), mix(hills, '#33336f', 0.78), mix(village, '#25285e', 0.74), mix(near, '#191e4c', 0.76), mix(front, '#0f1236', 0.82)]
  return {
    ...day,
    sky: [mix(day.sky[0], '#10123a', 0.94), mix(day.sky[1], '#2b2c6e', 0.9), mix(day.sky[2], '#7a5590', 0.74)],
    land,
    leaf: dim(day.leaf, 0.74),
    bloom: dim(day.bloom, 0.6),
    wall: mix(day.wall, '#3c3a78', 0.66),
    roof: mix(day.roof, '#242356', 0.62),
    wood: dim(day.wood, 0.6),
    stone: mix(day.stone, '#33346c', 0.62),
    water: mix(day.water, '#2b3478', 0.72),
    path: mix(day.path, '#454080', 0.84),
    window: '#ffd36b',
    ...(day.snow && {snow: mix(day.snow, '#4a5aa8', 0.42)}),
    night: true,
  }
}

const short = (value: number) => String(Math.round(value * 10) / 10)
export const at = (x: number, y: number, scale: number, body: string): string =>
  `<g transform="translate(${short(x)} ${short(y)})${scale === 1 ? '' : ` scale(${short(scale * 10) === '10' ? 1 : Math.round(scale * 100) / 100})`}">${body}</g>`
export const fill = (colour: string, d: string, opacity = 1): string => `<path fill="${colour}" d="${d}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`
export const stroke = (colour: string, width: number, d: string, opacity = 1): string =>
  `<path stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" fill="none" d="${d}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`
export const disc = (colour: string, x: number, y: number, r: number, opacity = 1): string =>
  `<circle fill="${colour}" cx="${short(x)}" cy="${short(y)}" r="${short(r)}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`
/** A soft light around a lamp, a window or the moon; the picture needs `glowGradient` in its defs. */
export const glow = (x: number, y: number, r: number): string => `<circle fill="url(#glow)" cx="${x}" cy="${y}" r="${r}"/>`
export const glowGradient =
  '<radialGradient id="glow"><stop stop-color="#ffdf94" stop-opacity=".6"/><stop offset=".4" stop-color="#ffd27a" stop-opacity=".22"/><stop offset="1" stop-color="#ffc95c" stop-opacity="0"/></radialGradient>'
/** Many dots in one path: a line without length and a round end is a dot. */
export const dots = (colour: string, size: number, points: [number, number][], opacity = 1): string =>
  stroke(colour, size, points.map(([x, y]) => `M${short(x)} ${short(y)}h0`).join(''), opacity)

/** A repeatable scatter of numbers between 0 and 1. */
export function scatter(seed: number): () => number {
  let state = seed * 7919 + 17
  return () => {
    state = (state * 16807) % 2147483647
    return state / 2147483647
  }
}

export interface Hill {
  y(x: number): number
  path: string
}

/** A rolling line across the picture, filled down to its lower edge. */
export function hill(width: number, height: number, base: number, swing: number, phase: number): Hill {
  const y = (x: number) => base + swing * Math.sin(x / 210 + phase) + swing * 0.45 * Math.sin(x / 93 + phase * 2.3)
  let path = `M-10 ${height}V${short(y(-10))}`
  for (let x = 20; x <= width + 20; x += 30) path += `L${x} ${short(y(x))}`
  return {y, path: `${path}V${height}Z`}
}
