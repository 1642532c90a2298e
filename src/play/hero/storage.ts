import {list, text} from '~/base/record'
import {stored} from '~/base/storage'

const ids = list(text).read
/** Where the player last looked for a seat. */
export const storedCategories = stored<readonly string[]>('hero-selected-categories', ids)
export const storedGameModes = stored<readonly string[]>('hero-selected-game-modes', ids)
