/*
 * Shows the private lines exchanged with one player in a dialog, with a field to answer. The
 * dialog's data names the other player, and both halves work from that id: one reads the lines
 * from the store and marks the newest as read, the other holds the draft and sends it. A sent line
 * is not added here; it shows up once the store holds it.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {GameChatLines} from '~/game/chat/GameChatLines'
import {
  newestLineFrom,
  privateChatRead,
  privateLinesWith,
  sendPrivateChatMessage,
  type PrivateChat,
} from '~/game/chat/privateChat'
import {inOneLine} from '~/game/chat/typed'
import {useCloseAtNightfall} from '~/game/chat/useCloseAtNightfall'
import {MODAL_PRIVATE_CHAT} from '~/game/dialogIds'
import {selfIsMuted, selfIsRoleBlocked} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerIsAlive} from '~/game/state/queries/people'
import {WriteChatMessageComponent} from '~/ui/chat/WriteChatMessageComponent'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

export function PrivateChatModal() {
  const {targetPlayerId, isSoulbinderChat} = useDialogData(MODAL_PRIVATE_CHAT)
  // Must stay above the early return, since hooks have to run in the same order on each render.
  useCloseAtNightfall()
  if (!targetPlayerId) return null
  return (
    <Dialog negativeBtnText={strings.common_ok} scrollDisabled>
      <Lines targetPlayerId={targetPlayerId} />
      <WriteBar key={targetPlayerId} targetPlayerId={targetPlayerId} isSoulbinderChat={isSoulbinderChat} />
    </Dialog>
  )
}

function Lines({targetPlayerId}: PrivateChat) {
  const {look} = useTheme()
  const dispatch = useDispatch()
  const lines = useQuery(privateLinesWith(targetPlayerId), sameItems)
  const newest = useQuery(newestLineFrom(targetPlayerId))
  // Runs on opening and again whenever a newer line arrives, so lines that come in while the
  // dialog is open do not stay unread. With no line from the other player there is nothing to
  // mark.
  useEffect(() => {
    if (newest !== undefined) dispatch(privateChatRead({playerId: targetPlayerId, lineId: newest}))
  }, [newest, targetPlayerId, dispatch])
  // Comes after the effect, so that the hooks run for an empty chat too.
  if (!lines.length)
    return (
      <View style={[styles.lines, styles.empty, {backgroundColor: look.well}]}>
        <Picture name="private_chat_letter" size={64} />
        <ThemedText secondary style={styles.centered}>
          {strings.private_chat_no_messages}
        </ThemedText>
      </View>
    )
  // Without its key a line loses the "to" and "from" heading that it has in the public chat.
  const plainLines = lines.map(line => line.copy({msgKey: undefined}))
  return (
    <View style={[styles.lines, {backgroundColor: look.well}]}>
      <GameChatLines chats={plainLines} isFixed />
    </View>
  )
}

/** A soul binder's bond outlasts death. */
const canWriteTo =
  ({targetPlayerId, isSoulbinderChat}: PrivateChat): Query<boolean> =>
  state =>
    (isSoulbinderChat || (selfIsAlive(state) && playerIsAlive(targetPlayerId)(state))) &&
    !selfIsRoleBlocked(state) &&
    !selfIsMuted(state)

/**
 * The parent gives it the player's id as key. Another player therefore means a new bar, and
 * neither a draft nor an error carries over to the wrong person.
 */
function WriteBar(chat: PrivateChat) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  // Being role-blocked or muted stops everybody; the bond only lifts the condition that both are
  // alive. A dead soul binder can write, a muted one cannot.
  const canWrite = useQuery(canWriteTo(chat))
  // Lives only as long as the dialog, unlike the drafts of the game chat in the store. Each change
  // passes through inOneLine before it is kept.
  const [text, setText] = useState('')
  const [isOffline, setIsOffline] = useState(false)
  function submit() {
    // The action tells whether the line went out. If not, the text stays in the field for another
    // try and the error appears; the next success removes both.
    const isSent = dispatch(sendPrivateChatMessage(chat, text))
    setIsOffline(!isSent)
    if (isSent) setText('')
  }
  return (
    <>
      <WriteChatMessageComponent
        isGameChat
        currentChatMessage={text}
        chatMessageChanged={next => setText(inOneLine(next))}
        sendChatMessage={submit}
        placeholder={strings.chat_type_message}
        disabledPlaceholderText={canWrite ? undefined : strings.private_chat_blocked}
        maxLength={config.gameChatMessageMaxLength}
      />
      {isOffline && (
        <ThemedText variant="small" role="alert" style={[styles.centered, {color: look.danger}]}>
          {strings.game_error_game_connection_lost}
        </ThemedText>
      )}
    </>
  )
}

/**
 * The empty view and the list share the same box of height 260, so the dialog does not jump when
 * the first line arrives.
 */
const styles = StyleSheet.create({
  lines: {height: 260, flexShrink: 1, marginBottom: 10, borderRadius: 14, overflow: 'hidden'},
  empty: {alignItems: 'center', justifyContent: 'center', gap: 10, padding: 20},
  centered: {textAlign: 'center'},
})
