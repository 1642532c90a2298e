/** The friends and the open chat lie with the account's other data; here is only the state of their drawer. */
import {toggled} from '~/base/lists'
import {screensChanged, type Route} from '~/base/routes'
import {get, set, slice, update, type Query} from '~/base/store'

const friends = slice('friends')
/** The screen in front, and the one on which the drawer was opened: it is seen when that one is in front. */
const KEY_FRONT = friends.key<string>('front', '')
export const KEY_DRAWER_SCREEN = friends.key<string>('drawer-screen')
friends.also(screensChanged, (state, {open}) => set(state, KEY_FRONT, (open as readonly Route[]).at(-1)?.key))
export const setDrawerOpen = friends.on<{open: boolean}>('SET_DRAWER_OPEN', (state, {open}) =>
  set(state, KEY_DRAWER_SCREEN, open ? get(state, KEY_FRONT) : undefined),
)
export const KEY_DRAWER_OPEN: Query<boolean> = state => KEY_DRAWER_SCREEN(state) === KEY_FRONT(state)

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
