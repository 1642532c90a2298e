/** Colours that players choose for their profiles, and what can be read on them. */
const channels = (color: string) => {
  const digits = color.replace('#', '')
  return [0, 2, 4].map(at => parseInt(digits.slice(at, at + 2), 16)) as [number, number, number]
}

export function calculateTextColor(color: string | undefined): '#000000' | '#FFFFFF' | undefined {
  if (!color) return undefined
  const [r, g, b] = channels(color)
  return (0.299 * r + 0.587 * g + 0.114 * b) / 255 > 0.5 ? '#000000' : '#FFFFFF'
}

/** `share` is how much of the second colour there is in it, from 0 to 1. */
export function blendColors(first: string, second: string, share: number) {
  const other = channels(second)
  return `#${channels(first)
    .map((value, index) =>
      Math.round(value * (1 - share) + other[index]! * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
}

/** For the bar of buttons below a dialog with a gradient behind it. */
export function calculateButtonContainerBackgroundColor(primary: string | undefined, accent: string | undefined) {
  if (!primary || !accent) return undefined
  const toned =
    calculateTextColor(primary) === '#FFFFFF'
      ? blendColors(accent, '#000000', 0.5)
      : blendColors(accent, '#FFFFFF', 0.6)
  return blendColors(toned, primary, 0.15)
}
