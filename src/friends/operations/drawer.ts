import type {Operation} from '~/base/store'
import {NavigationService} from '~/base/navigation'
import {setClanChatVisible} from '~/clans/state/chat'
import {clearUserForCurrentPrivateChat} from '~/friends/operations/privateChat'
import {depthChanged, KEY_DRAWER_OPEN, KEY_COVERED_AT, KEY_DEPTH, setDrawerOpen} from '~/friends/state/drawer'

/** The chat beside the drawer closes with it; a chat screen keeps its partner. */
export const closeFriendsDrawer = (): Operation => dispatch => {
  if (!NavigationService.isPrivateChatInForeground()) dispatch(clearUserForCurrentPrivateChat())
  dispatch(setClanChatVisible(false))
  dispatch(setDrawerOpen({open: false}))
}

/** The drawer belongs to the screen it was opened on: it makes way for a pushed screen, and is back when that one is left. */
export const drawerFollowsScreens =
  (depth = 0): Operation =>
  (dispatch, getState) => {
    const state = getState()
    const previous = KEY_DEPTH(state)
    if (depth === previous) return
    const coveredAt = KEY_DRAWER_OPEN(state) ? previous : KEY_COVERED_AT(state)
    const isCovered = !!coveredAt && depth > coveredAt
    dispatch(depthChanged({depth, coveredAt: isCovered ? coveredAt : undefined}))
    if (!coveredAt) return
    if (depth < coveredAt) dispatch(closeFriendsDrawer())
    else dispatch(setDrawerOpen({open: !isCovered}))
  }
