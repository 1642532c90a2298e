import type {Operation} from '~/base/store'
import {NavigationService} from '~/base/navigation'
import {KEY_SCREENS} from '~/base/routes'
import {setClanChatVisible} from '~/clans/state/chat'
import {clearUserForCurrentPrivateChat} from '~/friends/operations/privateChat'
import {KEY_DRAWER_SCREEN, setDrawerOpen} from '~/friends/state/drawer'

/** The chat beside the drawer closes with it; a chat screen keeps its partner. */
export const closeFriendsDrawer = (): Operation => dispatch => {
  if (!NavigationService.isPrivateChatInForeground()) dispatch(clearUserForCurrentPrivateChat())
  dispatch(setClanChatVisible(false))
  dispatch(setDrawerOpen({open: false}))
}

export const drawerFollowsScreens = (): Operation => (dispatch, getState) => {
  const openedOn = KEY_DRAWER_SCREEN(getState())
  if (openedOn && !KEY_SCREENS(getState()).some(({key}) => key === openedOn)) dispatch(closeFriendsDrawer())
}
