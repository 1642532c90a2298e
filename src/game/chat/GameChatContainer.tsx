/**
 * The chat under or beside the seats. On a phone it shows what is said now, and a tap opens the chat to write in;
 * in a wide window it is the chat itself.
 */
import {useDeferredValue, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ChatOverlayComponent} from '~/game/chat/ChatOverlayComponent'
import {ChatTabsView} from '~/game/chat/ChatTabsView'
import {GameChatLines, useNewestLines} from '~/game/chat/GameChatLines'
import {GameWriteChatMessageContainer, invitation, written} from '~/game/chat/GameWriteChatMessageContainer'
import {LobbyNotices} from '~/game/chat/LobbyNotices'
import {OwnStatus} from '~/game/chat/OwnStatus'
import {fullScreenChatInfo, onlyListens, panelChat, panelChatType, silence} from '~/game/chat/state'
import type {ChatMessage} from '~/game/records/chatMessage'
import {gameIsRunning} from '~/game/state/queries/status'
import {chatShownSet} from '~/game/state/chatView'
import {isWeb} from '~/platform/checks'
import {Card} from '~/ui/layout/Card'
import {chatThemes, chatTypes, type ChatTheme} from '~/ui/chat/ids'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider, themedStyles, useTheme} from '~/ui/theme'
import {useIsCramped, useIsWideLayout, useShape} from '~/game/screen/layouts/shape'

/** At night a chat is dark; by day, and while people still gather, it follows the app. */
export function ChatThemed({theme, children}: {readonly theme: ChatTheme; readonly children: ReactNode}) {
  const {isDark} = useTheme()
  const runs = useQuery(gameIsRunning)
  return <ThemeProvider isDark={isDark || (runs && theme === chatThemes.WEREWOLF)}>{children}</ThemeProvider>
}

export function GameChatContainer() {
  return useIsWideLayout() ? <DockedChat /> : <ChatPanel />
}

/** The lines take longer to render than a frame lasts. The field is there at once, so that nothing typed is lost. */
const useShowsLines = () => useDeferredValue(true, false)

function DockedChat() {
  const {chats, chatType} = useQuery(fullScreenChatInfo)
  const showsLines = useShowsLines()
  return (
    <Card flush style={[styles.card, styles.fieldFirst]} testID="game-chat">
      <View style={[styles.foot, styles.aboveLines]}>
        <LobbyNotices />
        {/* Later in the game a focus that moves by itself would interrupt a screen reader; typing finds the field anyway. */}
        <GameWriteChatMessageContainer autoFocus={chatType === chatTypes.LOBBY} />
      </View>
      <ChatOverlayComponent style={styles.lines}>
        {!chats.length && chatType === chatTypes.LOBBY ? (
          <Arriving />
        ) : (
          showsLines && <GameChatLines key={chatType} chats={chats} />
        )}
      </ChatOverlayComponent>
      <ChatTabsView style={styles.tabs} />
      <OwnStatus />
    </Card>
  )
}

function ChatPanel() {
  const dispatch = useDispatch()
  const chats = useQuery(panelChat)
  const showsLines = useShowsLines()
  const isLobby = useQuery(panelChatType) === chatTypes.LOBBY
  const isCramped = useIsCramped()
  // A small phone needs the room for the lines; the control bar opens the chat as well.
  const hasField = useShape() !== 'smallPhone'
  const open = () => dispatch(chatShownSet({show: true}))
  // Keyboards and screen readers find the field below; the rest of the panel is a larger place to tap.
  return (
    <Card flush style={styles.card} testID="game-chat">
      <OwnStatus />
      <ChatOverlayComponent style={styles.lines}>
        <Touchable onPress={open} role="presentation" tabIndex={-1} activeOpacity={1} style={styles.lines}>
          {isLobby && !chats.length ? (
            <Arriving />
          ) : !showsLines ? null : isWeb() ? (
            <GameChatLines chats={chats} isFixed />
          ) : (
            <NewestLines chats={chats} />
          )}
        </Touchable>
      </ChatOverlayComponent>
      <View style={[styles.foot, isCramped && styles.slimFoot, !hasField && styles.bareFoot]}>
        <LobbyNotices />
        {hasField && <OpenChat onPress={open} isSlim={isCramped} />}
      </View>
    </Card>
  )
}
const Arriving = () => (
  <View style={styles.arriving}>
    <ThemedActivityIndicator accent size="large" />
  </View>
)
const NewestLines = ({chats}: {readonly chats: readonly ChatMessage[]}) => (
  <View style={styles.newest}>
    {useNewestLines(chats).map(({key, drawn}) => (
      <View key={key}>{drawn}</View>
    ))}
  </View>
)

/** Looks like the field that it leads to, with what is written there already. */
function OpenChat({onPress, isSlim}: {readonly onPress: () => void; readonly isSlim: boolean}) {
  const themed = useStyles()
  const text = useQuery(written)
  const reason = useQuery(silence)
  const key = useQuery(invitation)
  if (useQuery(onlyListens)) return null
  const words = reason ? strings[reason] : text || strings[key]
  return (
    <Touchable
      testID="open-chat"
      onPress={onPress}
      style={[styles.field, isSlim && styles.slimField, themed.field]}
      accessibilityLabel={labelled(strings.chat_open, words)}
    >
      <ThemedText variant={reason ? 'small' : 'body'} numberOfLines={2} secondary={!text || !!reason}>
        {words}
      </ThemedText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {flex: 1, minHeight: 0},
  /** The keyboard reaches the field before the names in the lines. */
  fieldFirst: {flexDirection: 'column-reverse'},
  tabs: {margin: 8, marginBottom: 0},
  lines: {flex: 1, minHeight: 0},
  newest: {flex: 1, justifyContent: 'flex-end', overflow: 'hidden', paddingHorizontal: 16, paddingBottom: 4},
  foot: {paddingHorizontal: 12, paddingBottom: 12, gap: 8},
  slimFoot: {paddingHorizontal: 8, paddingBottom: 8},
  bareFoot: {paddingBottom: 0},
  /** The field's notices lie over the lines, which come later in the source. */
  aboveLines: {zIndex: 1},
  slimField: {minHeight: 34},
  arriving: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  field: {minHeight: 44, borderRadius: 22, paddingHorizontal: 18, justifyContent: 'center'},
})
const useStyles = themedStyles(({look}) => ({field: {backgroundColor: look.well}}))
