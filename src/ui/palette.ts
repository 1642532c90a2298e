/** The colours that are the same in both themes. Those that follow the theme stand in `theme.tsx`. */
export const colors = {
  textLight: '#f4f0ff',
  textDark: '#3a2a1c',
  gray: '#8f8a98',
  grayLight: '#a3977f',
  grayDark: '#272b5f',
  offerGray: '#4a4d78',
  divider: '#e6d6b4',

  night: '#171a41',
  deepNight: '#0f1130',
  nightCard: '#262a5f',

  accent: '#f4b25b',
  accentDark: '#b56d1f',

  danger: '#d9534a',
  info: '#3f8fc4',
  primary: '#2b6fa3',
  primaryDark: '#1d4f78',
  lightGreen: '#5fb06a',
  /** The one colour that lets through what lies below. */
  semiTransparentBackground: '#0f1130b3',

  xpBarBlue: '#5f98dd',
  /** Light text can be read on it. */
  xpBarBlueDark: '#3463b0',
  gold: '#f2b93b',
  silver: '#b9c3d3',
  bronze: '#c58650',
  onMedal: '#2a2140',
  copper: '#b3643f',
  platinum: '#8fd0d6',

  itemRarityCommon: '#8795a8',
  itemRarityRare: '#4c94e0',
  itemRarityEpic: '#a067dc',
  itemRarityLegendary: '#eda33a',
  itemRarityMythical: '#e0565f',

  cardRarityCommon: '#8795a8',
  cardRarityCommonDarken01: '#6c798c',
  cardRarityCommonDarken02: '#525e70',
  cardRarityCommonDarken03: '#394353',
  cardRarityRare: '#4c94e0',
  cardRarityRareDarken01: '#3876bb',
  cardRarityRareDarken02: '#285a94',
  cardRarityRareDarken03: '#1a3f6c',
  cardRarityEpic: '#a067dc',
  cardRarityEpicDarken01: '#804ab9',
  cardRarityEpicDarken02: '#623592',
  cardRarityEpicDarken03: '#45236a',
  cardRarityLegendary: '#eda33a',
  cardRarityLegendaryDarken01: '#c58124',
  cardRarityLegendaryDarken02: '#985f15',
  cardRarityLegendaryDarken03: '#6c410b',
  cardRarityMythical: '#e0565f',
  cardRarityMythicalDarken01: '#b93d47',
  cardRarityMythicalDarken02: '#902a33',
  cardRarityMythicalDarken03: '#671a22',
  cardRarityFreeWeeklyAdvancedRole: '#4db39c',
  cardRarityFreeWeeklyAdvancedRoleDark01: '#37907c',
  cardRarityFreeWeeklyAdvancedRoleDark02: '#256d5d',
  cardRarityFreeWeeklyAdvancedRoleDark03: '#164b3f',
} as const

const NAMED: Readonly<Record<string, string>> = {white: '#ffffff', black: '#000000', transparent: '#00000000'}

/** Reads "#rgb", "#rrggbb", "#rrggbbaa", "rgb()", "rgba()" and the three names that the app uses. */
export function parseRgba(color: string): {r: number; g: number; b: number; a: number} {
  const text = NAMED[color] ?? color
  if (text.startsWith('#')) {
    const digits = text.length < 6 ? text.slice(1).replace(/./g, '$&$&') : text.slice(1)
    const at = (place: number) => parseInt(digits.slice(place, place + 2), 16)
    return {r: at(0), g: at(2), b: at(4), a: digits.length > 6 ? at(6) / 255 : 1}
  }
  const [r = 0, g = 0, b = 0, a = 1] = (text.match(/[\d.]+%?/g) ?? []).map(part =>
    part.endsWith('%') ? parseFloat(part) / 100 : Number(part),
  )
  return {r, g, b, a}
}

const hex = (value: number) => Math.round(value).toString(16).padStart(2, '0')

/** What shows of an opaque `ground` under `top`, which covers as much of it as its alpha, or `share`, says. */
export function laidOver(top: string | undefined, ground: string, share?: number) {
  if (!top) return ground
  const upper = parseRgba(top)
  const lower = parseRgba(ground)
  const cover = share ?? upper.a
  const mix = (channel: 'r' | 'g' | 'b') => hex(upper[channel] * cover + lower[channel] * (1 - cover))
  return `#${mix('r')}${mix('g')}${mix('b')}`
}
