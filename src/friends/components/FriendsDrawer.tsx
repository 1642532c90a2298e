/*
 * Lays out the inside of the friends drawer: the list, and next to it the chat named by the
 * drawer's state. The panel reads that state itself and picks the clan chat or a private one, so
 * opening, switching or closing a chat needs no props from the list. Both chats are loaded when
 * first drawn, behind a spinner. Closing goes through dispatched operations, one for the chat
 * alone and one for the whole drawer.
 */
import {Suspense} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {FriendsList} from '~/friends/components/FriendsList'
import {closeDrawerChat, closeFriendsDrawer} from '~/friends/operations/drawer'
import {CLAN_CHAT, drawerChat} from '~/friends/state/drawer'
import {Boundary} from '~/ui/Boundary'
import {LateSpinner} from '~/ui/layout/Late'
import {later} from '~/ui/later'
import {useInsets} from '~/ui/layout/safeArea'
import {useIsLargeWindow} from '~/ui/layout/window'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {themedStyles, ThemeProvider} from '~/ui/theme'

/**
 * The imports are wrapped in functions, so the chat code is not fetched just by loading this
 * module. Each picks its named export, as the component is not a default export.
 */
const PrivateChat = later(() => import('~/friends/chat/PrivateChat').then(file => file.PrivateChat))
const ClanChat = later(() => import('~/clans/chat/ClanChat').then(file => file.ClanChat))

/** The drawer's content, dark in both themes: the list, and in wide windows the open chat beside it. */
export function FriendsDrawer() {
  const dispatch = useDispatch()
  const {top, bottom} = useInsets()
  return (
    <ThemeProvider isDark>
      <BackgroundTile patternOpacity={0.035} />
      <View style={{flex: 1, flexDirection: 'row', marginTop: top, marginBottom: bottom}}>
        <ChatPanel />
        <FriendsList closeDrawer={() => dispatch(closeFriendsDrawer())} />
      </View>
    </ThemeProvider>
  )
}

/**
 * Holds the open chat, or nothing.
 */
function ChatPanel() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const chat = useQuery(drawerChat)
  // With nothing drawn here the list takes the full width. The value is either the clan chat's
  // marker or the id of a friend, which is what the choice below relies on. The key on the private
  // chat makes React build a new one when the id changes, so local state does not carry over from
  // one partner to the next.
  if (!isLarge || !chat) return null
  const onClose = () => dispatch(closeDrawerChat())
  return (
    <View style={styles.panel}>
      <Boundary recovers instead={<LateSpinner />}>
        <Suspense fallback={<LateSpinner />}>
          {chat === CLAN_CHAT ? (
            <ClanChat isPanel onClose={onClose} />
          ) : (
            <PrivateChat key={chat} friendId={chat} isPanel onClose={onClose} />
          )}
        </Suspense>
      </Boundary>
    </View>
  )
}

/**
 * The zero minimum width lets the panel shrink below the width of its content, so a long line
 * cannot push the list aside.
 */
const useStyles = themedStyles(({look}) => ({
  panel: {flex: 1, minWidth: 0, borderEndWidth: 2, borderColor: look.line},
}))
