/*
 * Wraps the app's content in the friends drawer and keeps the friends' data fresh. The open state
 * lives in the store: the layout is driven by it and reports its own opening and closing back to
 * it, so both stay in step. Refreshing has two ways, a full refresh on focus and lighter polls
 * whose pace depends on whether the drawer is open or home is in front.
 */
import {Suspense, useEffect, type ReactNode} from 'react'
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {frontScreen} from '~/base/routes'
import {SCREEN_HOME} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useRefreshOnFocus} from '~/base/useRefreshOnFocus'
import {refreshOpenClanChat} from '~/clans/operations/deferred'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {closeDrawerChat, closeFriendsDrawer, openFriendsDrawer} from '~/friends/operations/drawer'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {loadNewPrivateMessages} from '~/friends/operations/deferred'
import {drawerChat, isDrawerCovered, isDrawerOpen} from '~/friends/state/drawer'
import {usePollWithoutPush} from '~/notifications/usePollWithoutPush'
import {isWeb} from '~/platform/checks'
import {Boundary} from '~/ui/Boundary'
import {later} from '~/ui/later'
import {LateSpinner} from '~/ui/layout/Late'
import {DrawerLayout} from '~/ui/layout/layout'
import {useIsLargeWindow} from '~/ui/layout/window'

/**
 * Loaded when the drawer first draws its content, so the list and its rows do not weigh on the
 * start.
 */
const FriendsDrawer = later(() => import('~/friends/components/FriendsDrawer').then(file => file.FriendsDrawer))

/**
 * Used in small windows, where the list stands alone.
 */
const SMALL_WIDTH = 320
/** Of the list, and of the chat beside it. */
const PANEL_WIDTH = 460

/** As often as home asks for invitations to games. */
const HOME_POLL_MS = config.pollGameInvitationsInSeconds * 1000

/** Without push messages this is how requests, messages and gifts arrive. */
const refresh = (): Operation => (dispatch, getState) => {
  // Nothing is asked without an own player, during a game in the foreground or at the start
  // screen. The loads below start side by side and none is awaited, so a slow one does not hold up
  // the others.
  if (!ownPlayerId(getState()) || NavigationService.isPlayingInForeground() || NavigationService.isAtStart()) return
  void dispatch(getFriendsAndFriendRequests())
  void dispatch(loadNewPrivateMessages())
  void succeeds(() => dispatch(refreshOpenClanChat()))
  void succeeds(async () => dispatch((await import('~/gifts/operations/received')).getUnreadGifts()))
  void succeeds(async () => dispatch((await import('~/shop/store/operations')).deliverOrders()))
}

/** Slides the friends over its children while the drawer is open. */
export function FriendsDrawerWrapper({children}: {readonly children?: ReactNode}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const isOpen = useQuery(isDrawerOpen)
  const isCovered = useQuery(isDrawerCovered)
  // A chat counts just in large windows, since the drawer's content draws none in small ones. It
  // decides the width below: 460 for the list alone, 2 × 460 = 920 with a chat, 320 in a small
  // window.
  const hasChat = useQuery(state => !!drawerChat(state)) && isLarge
  const isAtHome = useQuery(state => frontScreen(state)?.name === SCREEN_HOME)
  useRefreshOnFocus(() => dispatch(refresh()))
  // Friends and requests are polled only while the drawer is open.
  usePollWithoutPush(() => dispatch(getFriendsAndFriendRequests()), isOpen)
  // At home the messages are a mark on the friends' button.
  usePollWithoutPush(() => dispatch(loadNewPrivateMessages()), isOpen || isAtHome, isOpen ? undefined : HOME_POLL_MS)
  // Runs on the first render and when the window's size class changes. Without it a chat opened in
  // a wide window would stay set in the state after shrinking, and would come back when the window
  // grows again.
  useEffect(() => {
    if (!isLarge) dispatch(closeDrawerChat())
  }, [dispatch, isLarge])

  // The drawer is unlocked at home on devices other than the web. Elsewhere it is locked, and
  // opening it is left to the state.
  return (
    <DrawerLayout
      isOpen={isOpen}
      keepsContent={isCovered}
      drawerWidth={isLarge ? PANEL_WIDTH * (hasChat ? 2 : 1) : SMALL_WIDTH}
      drawerLabel={strings.common_friends}
      drawerLockMode={isAtHome && !isWeb() ? 'unlocked' : 'locked-closed'}
      onDrawerOpen={() => dispatch(openFriendsDrawer())}
      onDrawerClose={() => dispatch(closeFriendsDrawer())}
      renderNavigationView={() => (
        <Boundary recovers instead={<LateSpinner />}>
          <Suspense fallback={<LateSpinner />}>
            <FriendsDrawer />
          </Suspense>
        </Boundary>
      )}
    >
      {children}
    </DrawerLayout>
  )
}
