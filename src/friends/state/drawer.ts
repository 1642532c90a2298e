/** The friends and the open chat lie with the account's other data; here is only whether their drawer is open. */
import {slice} from '~/base/store'

const friends = slice('friends')
export const KEY_DRAWER_OPEN = friends.key('drawer-open', false)
export const setDrawerOpen = friends.sets('SET_DRAWER_OPEN', {open: KEY_DRAWER_OPEN})
