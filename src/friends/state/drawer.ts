/** The friends and the open chat lie with the account's other data; here is only the state of their drawer. */
import {toggled} from '~/base/lists'
import {slice, update} from '~/base/store'

const friends = slice('friends')
export const KEY_DRAWER_OPEN = friends.key('drawer-open', false)
export const setDrawerOpen = friends.sets('SET_DRAWER_OPEN', {open: KEY_DRAWER_OPEN})

/** How many screens the main stack holds; 0 while another stack is in front. */
export const KEY_DEPTH = friends.key('stack-depth', 0)
/** The depth at which the drawer was open when another screen covered it. */
export const KEY_COVERED_AT = friends.key<number>('drawer-covered-at')
export const depthChanged = friends.sets('FRIENDS_STACK_DEPTH_CHANGED', {depth: KEY_DEPTH, coveredAt: KEY_COVERED_AT})

/** Friends picked for a mass action. */
export const KEY_SELECTION = friends.key<readonly string[]>('selection', [])
export const selectionCleared = friends.on('FRIENDS_SELECTION_CLEARED', state =>
  update(state, KEY_SELECTION, ids => (ids.length ? [] : ids)),
)
export const selectionToggled = friends.on<{id: string}>('FRIENDS_SELECTION_TOGGLED', (state, {id}) =>
  update(state, KEY_SELECTION, ids => toggled(ids, id)),
)

/** Requests whose answer is on its way. */
export const KEY_BUSY_REQUESTS = friends.key<readonly string[]>('busy-requests', [])
export const requestBusy = friends.on<{id: string; isBusy: boolean}>('FRIEND_REQUEST_BUSY', (state, {id, isBusy}) =>
  update(state, KEY_BUSY_REQUESTS, ids => (isBusy ? [...ids, id] : ids.filter(other => other !== id))),
)
