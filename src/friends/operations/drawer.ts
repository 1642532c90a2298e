import {frontScreen} from '~/base/routes'
import type {Operation} from '~/base/store'
import {drawerSet, KEY_DRAWER} from '~/friends/state/drawer'

/** Over the screen in front. In wide windows a chat can lie beside the list: a friend's by their id, or `CLAN_CHAT`. */
export const openFriendsDrawer =
  (chat?: string): Operation =>
  (dispatch, getState) =>
    void dispatch(drawerSet({drawer: {openedOn: frontScreen(getState())?.key, chat}}))

export const closeFriendsDrawer = () => drawerSet({})

export const closeDrawerChat = (): Operation => (dispatch, getState) => {
  const drawer = KEY_DRAWER(getState())
  if (drawer?.chat) dispatch(drawerSet({drawer: {openedOn: drawer.openedOn}}))
}
