/**
 * Holds the named colours from which the drawings are tinted, one palette for each kind of item.
 */
export type Palette = Record<string, string>

/** Natural colours first; the last ones are for those who dress up. */
export const hairColours: Palette = {
  Raven: '#3a3145',
  Walnut: '#4a2f27',
  Chestnut: '#7a4526',
  Copper: '#b5532a',
  Honey: '#d19a4f',
  Flax: '#ecd08a',
  Ash: '#8b8389',
  Snow: '#e9e4ea',
  Plum: '#7d4a86',
  Lagoon: '#3f8a8c',
}
/**
 * These are keys of `hairColours`, but typed as plain strings, so a renamed colour must be changed
 * here by hand.
 */
export const naturalHair = ['Raven', 'Walnut', 'Chestnut', 'Copper', 'Honey', 'Flax']
export const oldHair = ['Ash', 'Snow']

/**
 * The names matter beyond this list: compose.ts looks up items such as 'Linen shirt, moss' while
 * loading and throws if one is not found.
 */
export const clothColours: Palette = {
  Moss: '#5f7d48',
  Pine: '#2f5d52',
  Brick: '#a8493a',
  Wine: '#7a2f4b',
  Ochre: '#cf9637',
  Indigo: '#44479a',
  Heather: '#8a6ba8',
  Slate: '#55647e',
  Walnut: '#7b5539',
  Linen: '#d8c7a3',
}

/**
 * Shares names with `clothColours` but not values, so Moss on a hat is a little lighter than Moss
 * on a shirt.
 */
export const hatColours: Palette = {
  Moss: '#64824c',
  Brick: '#ab4b3c',
  Ochre: '#d29b3e',
  Indigo: '#4b4ea3',
  Plum: '#79508f',
  Slate: '#56657f',
  Walnut: '#7d573b',
}

export const frameColours: Palette = {Iron: '#3b3a46', Brass: '#b98431', Cherry: '#a03a45', Pine: '#2f6456'}
export const irisColours: Palette = {Amber: '#d98a1f', Fern: '#4c9a4a', Sky: '#3d8fc7', Violet: '#8a55c4', Ember: '#d2432f'}
export const furColours: Palette = {Grey: '#7d7a8c', Brown: '#7b5238', Black: '#33303f', White: '#e6e2ea', Red: '#b3592f'}
