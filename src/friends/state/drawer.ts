/** The friends and their chats lie with the account's other data; here is only the state of their drawer. */
import {toggled} from '~/base/lists'
import {frontScreen, KEY_SCREENS} from '~/base/routes'
import {slice, update, type Query} from '~/base/store'

/** In place of a friend's id. */
export const CLAN_CHAT = 'clan'
interface Drawer {
  /** The key of the screen it was opened on: it makes way for other screens, and is there again after them. */
  readonly openedOn: string | undefined
  /** Whose chat lies beside the list, in wide windows. */
  readonly chat?: string | undefined
}
const friends = slice('friends')
export const KEY_DRAWER = friends.key<Drawer>('drawer')
export const drawerSet = friends.sets('SET_DRAWER', {drawer: KEY_DRAWER})

export const isDrawerOpen: Query<boolean> = state => {
  const drawer = KEY_DRAWER(state)
  return !!drawer && drawer.openedOn === frontScreen(state)?.key
}
export const isDrawerCovered: Query<boolean> = state => {
  const drawer = KEY_DRAWER(state)
  return !!drawer && !isDrawerOpen(state) && KEY_SCREENS(state).some(({key}) => key === drawer.openedOn)
}
export const drawerChat: Query<string | undefined> = state => KEY_DRAWER(state)?.chat
export const isClanChatInDrawer: Query<boolean> = state => isDrawerOpen(state) && drawerChat(state) === CLAN_CHAT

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
