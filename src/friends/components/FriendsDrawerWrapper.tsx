import {lazy, Suspense, useEffect, type ReactNode} from 'react'
import {succeeds} from '~/base/answers'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {frontScreen, KEY_SCREENS} from '~/base/routes'
import {STACK_MAIN, stackOf} from '~/base/screenIds'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useRefreshOnFocus} from '~/base/useRefreshOnFocus'
import {refreshOpenClanChat} from '~/clans/operations/deferred'
import {setClanChatVisible, KEY_CLAN_CHAT_VISIBLE} from '~/clans/state/chat'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {closeFriendsDrawer} from '~/friends/operations/drawer'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {clearUserForCurrentPrivateChat, loadPrivateChatMessages} from '~/friends/operations/privateChat'
import {KEY_DRAWER_OPEN, setDrawerOpen} from '~/friends/state/drawer'
import {KEY_PRIVATE_CHAT_FRIEND_ID} from '~/friends/state/privateChat'
import {isWeb} from '~/platform/checks'
import {Boundary} from '~/ui/Boundary'
import {DrawerLayout} from '~/ui/layout/layout'
import {useIsLargeWindow} from '~/ui/layout/window'

const FriendsDrawer = lazy(async () => ({default: (await import('~/friends/components/FriendsDrawer')).FriendsDrawer}))

const SMALL_WIDTH = 320
/** Of the list, and of the chat beside it. */
const PANEL_WIDTH = 460

const isMainInFront: Query<boolean> = state => stackOf(frontScreen(state)?.name ?? '', STACK_MAIN) === STACK_MAIN

/** Slides the friends over its children while the drawer is open. */
export function FriendsDrawerWrapper({children}: {readonly children?: ReactNode}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const isOpen = useQuery(KEY_DRAWER_OPEN)
  const hasClanChat = useQuery(KEY_CLAN_CHAT_VISIBLE)
  const hasChat = (useQuery(state => !!KEY_PRIVATE_CHAT_FRIEND_ID(state)) || hasClanChat) && isLarge
  const canSwipe = useQuery(state => !isWeb() && KEY_SCREENS(state).length === 1 && isMainInFront(state))
  const isSignedIn = useQuery(state => !!ownPlayerId(state) && isMainInFront(state))

  // Without push messages this is how requests, messages and gifts arrive.
  useRefreshOnFocus(() => {
    if (!isSignedIn) return
    void dispatch(getFriendsAndFriendRequests())
    void dispatch(loadPrivateChatMessages(undefined))
    void succeeds(() => dispatch(refreshOpenClanChat()))
    void succeeds(async () => dispatch((await import('~/gifts/operations/received')).getUnreadGifts()))
    void succeeds(async () => dispatch((await import('~/shop/store/operations')).deliverOrders()))
  })
  // A window that shrinks loses the chat panel, whose messages must count as unread again.
  useEffect(() => {
    if (!isLarge && !NavigationService.isPrivateChatInForeground()) dispatch(clearUserForCurrentPrivateChat())
  }, [dispatch, isLarge])
  // Whoever shows the clan's chat opens the drawer with it, in place of a private chat.
  useEffect(() => {
    if (!hasClanChat) return
    dispatch(clearUserForCurrentPrivateChat())
    dispatch(isLarge ? setDrawerOpen({open: true}) : setClanChatVisible(false))
  }, [dispatch, hasClanChat, isLarge])

  return (
    <DrawerLayout
      isOpen={isOpen}
      drawerWidth={isLarge ? PANEL_WIDTH * (hasChat ? 2 : 1) : SMALL_WIDTH}
      drawerLabel={strings.common_friends}
      drawerLockMode={canSwipe ? 'unlocked' : 'locked-closed'}
      onDrawerOpen={() => dispatch(setDrawerOpen({open: true}))}
      onDrawerClose={() => dispatch(closeFriendsDrawer())}
      renderNavigationView={() => (
        <Boundary>
          <Suspense fallback={null}>
            <FriendsDrawer />
          </Suspense>
        </Boundary>
      )}
    >
      {children}
    </DrawerLayout>
  )
}
