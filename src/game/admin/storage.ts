import {list, text} from '~/base/record'
import {stored} from '~/base/storage'

const STORAGE_KEY = 'admin-role-rotation'
/** The role ids that the administrator chose last, in their order. */
export const storedRoleRotation = stored(STORAGE_KEY, value => list(text).read(value))
