import {lazy, Suspense} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {setClanChatVisible, KEY_CLAN_CHAT_VISIBLE} from '~/clans/state/chat'
import {FriendsList} from '~/friends/components/FriendsList'
import {closeFriendsDrawer} from '~/friends/operations/drawer'
import {clearUserForCurrentPrivateChat} from '~/friends/operations/privateChat'
import {KEY_PRIVATE_CHAT_FRIEND_ID} from '~/friends/state/privateChat'
import {useInsets} from '~/ui/layout/safeArea'
import {useIsLargeWindow} from '~/ui/layout/window'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {themedStyles, ThemeProvider} from '~/ui/theme'

const PrivateChat = lazy(async () => ({default: (await import('~/friends/chat/PrivateChat')).PrivateChat}))
const ClanChat = lazy(async () => ({default: (await import('~/clans/chat/ClanChat')).ClanChat}))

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

function ChatPanel() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const friendId = useQuery(KEY_PRIVATE_CHAT_FRIEND_ID)
  const showsClanChat = useQuery(KEY_CLAN_CHAT_VISIBLE)
  if (!isLarge || !(friendId || showsClanChat)) return null
  return (
    <View style={styles.panel}>
      <Suspense fallback={null}>
        {showsClanChat || !friendId ? (
          <ClanChat isPanel onClose={() => dispatch(setClanChatVisible(false))} />
        ) : (
          <PrivateChat
            key={friendId}
            friendId={friendId}
            isPanel
            onClose={() => dispatch(clearUserForCurrentPrivateChat())}
          />
        )}
      </Suspense>
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({
  panel: {flex: 1, minWidth: 0, borderEndWidth: 2, borderColor: look.line},
}))
