/*
 * Converts a colour to hue, saturation and value and back; only red, green and blue are read, so
 * any transparency is lost.
 */
import {parseRgba} from '~/ui/palette'

/** Hue in degrees; saturation and value from 0 to 1. */
export interface Hsv {
  readonly h: number
  readonly s: number
  readonly v: number
}

export function hexToHsv(color: string): Hsv {
  const {r, g, b} = parseRgba(color)
  const max = Math.max(r, g, b)
  const spread = max - Math.min(r, g, b)
  // Greys have no hue, and their spread of 0 would be a divisor below.
  if (!spread) return {h: 0, s: 0, v: max / 255}
  let sixths = 4 + (r - g) / spread
  // Starting at 6 instead of 0 keeps the hue from going negative when blue exceeds green.
  if (max === r) sixths = 6 + (g - b) / spread
  else if (max === g) sixths = 2 + (b - r) / spread
  return {h: (sixths * 60) % 360, s: spread / max, v: max / 255}
}

/** "#RRGGBB" */
export function hsvToHex({h, s, v}: Hsv) {
  const channel = (offset: number) => {
    // For pure red, with h at 0, k is 5, 3 and 1 in turn, which gives FF, 00 and 00.
    const k = (offset + h / 60) % 6
    const level = v - v * s * Math.max(0, Math.min(k, 4 - k, 1))
    return Math.round(level * 255)
      .toString(16)
      .padStart(2, '0')
  }
  return `#${channel(5)}${channel(3)}${channel(1)}`.toUpperCase()
}
