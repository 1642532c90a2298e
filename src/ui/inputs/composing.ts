/** Safari ends a composition before it tells of the key that ended it; this code is what remains of it. */
const COMPOSING = 229

/** The key belongs to a word that is being composed, as in Japanese: it accepts, drops or changes that word and nothing else. */
export const isComposing = (key: {readonly isComposing?: boolean; readonly keyCode?: number}) =>
  !!key.isComposing || key.keyCode === COMPOSING
