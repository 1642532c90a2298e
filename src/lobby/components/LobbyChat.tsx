/*
 * Puts together the lobby's chat: pinned message, lines, status, optional children, controls and
 * the field for writing. Messages and connection come from the game state, while the text being
 * typed lives in the composer alone. The composer also tells the server when the player starts or
 * stops typing, and the status line shows such news about others unless the connection is in
 * trouble.
 */
import {useContext, useRef, useState, type ReactNode} from 'react'
import {View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {inOneLine, isNewLine} from '~/game/chat/typed'
import {useNoServerResponse} from '~/game/chat/LobbyNotices'
import {NewLines} from '~/game/screen/NewLines'
import {send} from '~/game/send'
import {KEY_LOBBY_SETUP_CHATS} from '~/game/state/chats'
import {playersAsArrayWithSpecs} from '~/game/state/queries/people'
import {KEY_CONNECTED, KEY_GAME_SETTINGS} from '~/game/state/status'
import {LobbyControls} from '~/lobby/components/LobbyControls'
import {sendLobbyMessage, sendLobbyMessageAgain} from '~/lobby/operations'
import {typingText} from '~/lobby/state'
import {sameLabels} from '~/ui/chat/authors'
import {ChatLines} from '~/ui/chat/ChatLines'
import {WriteChatMessageComponent} from '~/ui/chat/WriteChatMessageComponent'
import {useEachSecond} from '~/ui/indicators/clock'
import {CentredLoadingSpinner} from '~/ui/indicators/Spinner'
import {KeyboardContext} from '~/ui/layout/layout'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useAnnounced} from '~/ui/useAnnounced'

function PinnedMessage() {
  const styles = useStyles()
  const message = useQuery(state => KEY_GAME_SETTINGS(state)?.pinnedMessage)
  if (!message) return null
  return (
    <View style={styles.pinned}>
      <ThemedIcon name="thumbtack" size={14} accent />
      <ThemedText variant="small" style={styles.fill}>
        {message}
      </ThemedText>
    </View>
  )
}

/** What is wrong with the connection, or else who is typing. */
function StatusLine() {
  const styles = useStyles()
  // Cut to whole seconds, 12,345 becoming 12,000, so the time given to `typingText` stays equal
  // within a second.
  const now = useEachSecond(time => Math.floor(time / 1000) * 1000)
  const typing = useQuery(typingText(now))
  // Having no connection counts as lost only once the settings are there; before that the lobby is
  // still being joined, and nothing is said about reconnecting.
  const isLost = useQuery(state => !KEY_CONNECTED(state) && !!KEY_GAME_SETTINGS(state))
  const isLate = useNoServerResponse()
  // A lost connection outranks a late answer, and either one hides who is typing.
  const trouble = isLost ? strings.lobby_reconnecting : isLate ? strings.lobby_waiting_for_server : undefined
  useAnnounced(trouble)
  return (
    <ThemedText variant="small" secondary={!trouble} accent={!!trouble} numberOfLines={1} style={styles.status}>
      {trouble || typing}
    </ThemedText>
  )
}

function Composer() {
  const dispatch = useDispatch()
  const [text, setText] = useState('')
  const isConnected = useQuery(KEY_CONNECTED)
  // A ref, because changing it needs no new render. 0 means that typing has not been announced, so
  // the next key press does it without waiting.
  const typingSentAt = useRef(0)

  // If `sendLobbyMessage` returns something falsy, the text stays in the field for another try.
  // After a success the typing time is reset, so the next message is announced afresh.
  const submit = () => {
    if (!dispatch(sendLobbyMessage(text))) return
    setText('')
    typingSentAt.current = 0
  }
  const change = (typed: string) => {
    // A typed new line means sending. What goes out is `text`, the state before this change, so
    // the line break never gets into the message.
    if (isNewLine(text, typed)) return submit()
    const next = inOneLine(typed)
    setText(next)
    // Emptying the field withdraws the announcement. Otherwise it is repeated only after the
    // interval has passed: were it 5000 ms, keys at 0, 2000 and 5001 ms would send at the first
    // and the last.
    if (!next) {
      typingSentAt.current = 0
      send('lobby-chat-clear-typing')
    } else if (Date.now() - typingSentAt.current > config.playerIsTypingActiveInMs) {
      typingSentAt.current = Date.now()
      send('lobby-chat-typing')
    }
  }
  return (
    <WriteChatMessageComponent
      isGameChat
      autoFocus={false}
      currentChatMessage={text}
      chatMessageChanged={change}
      sendChatMessage={submit}
      disableSendButton={!isConnected}
      maxLength={config.gameChatMessageMaxLength}
    />
  )
}

/** Children stand between the lines and the field. */
export function LobbyChat({isPanel, children}: {readonly isPanel: boolean; readonly children?: ReactNode}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // An empty list is taken as still loading and shows the spinner, which lets touches through to
  // what lies below.
  const chats = useQuery(KEY_LOBBY_SETUP_CHATS)
  const players = useQuery(playersAsArrayWithSpecs, sameLabels)
  const hasKeyboard = useContext(KeyboardContext)
  // A small window has no room for the lines otherwise.
  const hidesButtons = !isPanel && hasKeyboard
  // Outside the panel an open keyboard takes away the children and the controls, but never the
  // composer, which is what the keyboard belongs to.
  return (
    <View style={[styles.fill, isPanel && styles.panel]}>
      <PinnedMessage />
      <NewLines chat={KEY_LOBBY_SETUP_CHATS} hideGridIdx />
      <View style={styles.fill}>
        <ChatLines
          chats={chats}
          players={players}
          hideGridIdx
          highlightOnPing={false}
          onSendAgain={line => dispatch(sendLobbyMessageAgain(line))}
        />
        <CentredLoadingSpinner loading={!chats.length} doNotBlockTouches />
      </View>
      <StatusLine />
      {!hidesButtons && children}
      {!hidesButtons && (
        <View style={styles.controls}>
          <LobbyControls />
        </View>
      )}
      <Composer />
    </View>
  )
}

/**
 * The zero minimums let flex children shrink below the size of their content on the web; without
 * them a long chat would push the field out instead of scrolling.
 */
const useStyles = themedStyles(({look}) => ({
  fill: {flex: 1, minHeight: 0, minWidth: 0},
  panel: {borderRadius: 20, overflow: 'hidden', paddingTop: 8, backgroundColor: look.card},
  pinned: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 10,
    marginBottom: 4,
    padding: 10,
    borderRadius: 12,
    backgroundColor: look.raised,
  },
  status: {minHeight: 20, paddingHorizontal: 14},
  controls: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 3, paddingVertical: 4},
}))
