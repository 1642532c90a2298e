/** Colours that players choose for their profiles, and what can be read on them. */
import {laidOver, parseRgba} from '~/ui/palette'

export function calculateTextColor(color: string | undefined): '#000000' | '#FFFFFF' | undefined {
  if (!color) return undefined
  const {r, g, b} = parseRgba(color)
  return (0.299 * r + 0.587 * g + 0.114 * b) / 255 > 0.5 ? '#000000' : '#FFFFFF'
}

/** For the bar of buttons below a dialog with a gradient behind it. */
export function calculateButtonContainerBackgroundColor(primary: string | undefined, accent: string | undefined) {
  if (!primary || !accent) return undefined
  const toned =
    calculateTextColor(primary) === '#FFFFFF' ? laidOver('#000000', accent, 0.5) : laidOver('#FFFFFF', accent, 0.6)
  return laidOver(primary, toned, 0.15)
}
