/** Cosmetic pictures that ship with the app, so that the first screens are drawn before the network answers. */
const shipped = (...names: string[]): ReadonlyMap<string, string> => new Map(names.map(name => [offlineKey(`${name}.png`), name]))

/** The key of a file of the content network. */
export const offlineKey = (fileName: string) => fileName.replace(/[.,-]/g, '_')

export const offlineBackgrounds = shipped(
  'brindlemoor_large_day', 'brindlemoor_large_night', 'brindlemoor_small_day', 'brindlemoor_small_night', 'brindlemoor_store_day', 'brindlemoor_store_night')
export const offlineLoadingScreens = shipped('brindlemoor_large', 'brindlemoor_store')
