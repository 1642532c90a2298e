/** Kept as plain objects: they can only be read into records once the role icons are known. */
import {flag, isPlain, type PlainObject} from '~/base/record'
import {stored} from '~/base/storage'

const plainList = (value: unknown) => (Array.isArray(value) ? value.filter(isPlain) : undefined)

export const storedGameSettings = stored<PlainObject>('custom-game-settings', value =>
  isPlain(value) ? value : undefined,
)
export const storedGameHistory = stored<readonly PlainObject[]>('custom-games-history', plainList)
export const storedRandomRoles = stored<readonly PlainObject[]>('custom-random-roles', plainList)
export const storedShowMore = stored<boolean>('custom-games-show-more-settings', flag.read)
