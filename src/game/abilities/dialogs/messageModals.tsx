/** The abilities that send a text. A text that cannot be sent stays in its field. */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {MODAL_LAST_WILL_PUBLISHED, MODAL_WHISPER} from '~/game/abilities/dialogIds'
import {AbilityDialog} from '~/game/abilities/dialogs/AbilityDialog'
import {cardAbilityIds} from '~/game/abilities/records'
import {
  abilityIsDisabled,
  canActivateHighlightChatMsg,
  canActivateWhisper,
  canSubmitDayMessage,
  lastWillMsg,
  lastWillSaveCount,
} from '~/game/abilities/state'
import {sendToSome} from '~/game/chat/addressed'
import {inOneLine, isNewLine} from '~/game/chat/typed'
import {connection} from '~/game/connection/socket'
import {sendToPublicChat} from '~/game/operations/chat'
import {send} from '~/game/send'
import {playerById, playerIsAlive} from '~/game/state/queries/people'
import {KEY_RECOVER_FROM_CONNECTION_LOSS} from '~/game/state/status'
import {isWeb} from '~/platform/checks'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

/** `canSend` checks whether a text can go out now; if not, `error` says why. */
function useDayMessage(obstacle?: TextKey) {
  const isAllowed = useQuery(canSubmitDayMessage)
  // Set only when a send is tried. The message therefore stays on screen while the text is edited
  // and goes away at the next try that finds no obstacle.
  const [errorKey, setErrorKey] = useState<TextKey>()
  function findObstacle(): TextKey | undefined {
    // The first obstacle wins: the time of day, then the connection, then the caller's own. If it
    // is not day and the connection is gone too, the player reads that it must be day.
    if (!isAllowed) return 'game_ability_error_must_be_day'
    return connection.isConnected() ? obstacle : 'game_error_game_connection_lost'
  }
  function canSend() {
    const found = findObstacle()
    setErrorKey(found)
    return !found
  }
  return {canSend, error: errorKey && String(strings[errorKey])}
}

interface MessageDialogProps {
  readonly picture: PictureName
  readonly title: string
  readonly msg: string
  readonly isDisabled?: boolean
  /** Why the server would refuse the message, beside the time of day. */
  readonly obstacle: TextKey | undefined
  readonly onSend: (message: string) => void
}
/**
 * Both the send button and a new line in the field end in submit. A change that isNewLine
 * recognises is not put into the text, so what goes out is the text before it.
 */
function MessageDialog({onSend, obstacle, ...dialog}: MessageDialogProps) {
  const close = useCloseDialog()
  const [text, setText] = useState('')
  // The check for emptiness looks at the cleaned text, so input made up only of characters that
  // are not allowed counts as empty and is refused.
  const message = ChatMessageFilter.removeNotAllowedChars(text)
  const {canSend, error} = useDayMessage(message ? obstacle : 'game_ability_error_empty')
  function submit() {
    // A refusal returns before close, and the dialog does not hide on a button touch, so the typed
    // text is still there for another try.
    if (!canSend()) return
    onSend(message)
    close()
  }
  return (
    <AbilityDialog
      {...dialog}
      doNotHideOnBtnTouch
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
      positiveBtnText={strings.common_send}
      handlePositive={submit}
    >
      <TextField
        multiline
        autoFocus={isWeb()}
        value={text}
        onChangeText={next => (isNewLine(text, next) ? submit() : setText(inOneLine(next)))}
        maxLength={config.gameChatMessageMaxLength}
        placeholder={strings.chat_type_message}
        error={error}
        containerStyle={styles.field}
      />
    </AbilityDialog>
  )
}

export function WhisperModal() {
  const dispatch = useDispatch()
  const {playerId} = useDialogData(MODAL_WHISPER)
  const name = useQuery(state => playerById(playerId)(state)?.username ?? '')
  const isAlive = useQuery(playerIsAlive(playerId))
  const canWhisper = useQuery(canActivateWhisper)
  // A dead target is named before a whisper that is not possible now. Both are read live: if the
  // target dies while the player is typing, the next try by day, with a connection and some text,
  // is refused with game_ability_error_target_dead.
  const silence = canWhisper ? undefined : 'chat_not_now'
  return (
    <MessageDialog
      picture="ability_icon_whisper"
      title={strings.formatString(strings.game_ability_whisper_title, name)}
      msg={strings.game_ability_whisper_description}
      obstacle={isAlive ? silence : 'game_ability_error_target_dead'}
      onSend={msg => dispatch(sendToSome({command: 'whisper-to-player', targetPlayerId: playerId}, msg))}
    />
  )
}

export function HighlightChatMsgModal() {
  const dispatch = useDispatch()
  // A switched off ability is told to AbilityDialog through isDisabled, while a highlight that is
  // not possible at the moment only shows as an error once the player tries to send.
  const isDisabled = useQuery(abilityIsDisabled(cardAbilityIds.HIGHLIGHT_CHAT_MSG))
  const canHighlight = useQuery(canActivateHighlightChatMsg)
  return (
    <MessageDialog
      picture="icon_ability_highlight_chat_msg_large"
      title={strings.game_ability_highlight_chat_msg_title}
      msg={strings.game_ability_highlight_chat_msg_description}
      isDisabled={isDisabled}
      obstacle={canHighlight ? undefined : 'chat_not_now'}
      onSend={msg => dispatch(sendToPublicChat(msg, true))}
    />
  )
}

/** Stays open after a save: the saves left and the saved will follow the server. */
export function LastWillModal() {
  const close = useCloseDialog()
  const savedWill = useQuery(lastWillMsg) ?? ''
  // An unknown count is taken as 0, so the will can only be read until the count is there.
  const savesLeft = useQuery(lastWillSaveCount) ?? 0
  // No obstacle is passed, so only the time of day and the connection can refuse a save. An
  // emptied will is not refused.
  const {canSend, error} = useDayMessage()
  const [draft, setDraft] = useState<string>()
  const recoveries = useQuery(KEY_RECOVER_FROM_CONNECTION_LOSS)
  // The text last sent and the recovery count at that moment. Sent at count 0, the same text
  // cannot go again while the count is 0; at 1 it can, unless the stored will already matches it.
  const [sent, setSent] = useState<{draft: string; recoveries: number}>()
  const canEdit = savesLeft > 0
  // Sending alone is not enough: the stored will has to match too. It is compared with the trimmed
  // draft, so 'Watch 9 ' counts as saved once the state holds 'Watch 9'.
  const isSaved = draft !== undefined && draft === sent?.draft && draft.trim() === savedWill
  function save() {
    // A second tap must not spend another save on the same text, unless it may have been lost with the connection.
    const isOnItsWay = draft === sent?.draft && recoveries === sent?.recoveries
    // canSend comes last because it sets or clears the error; a tap with nothing to send leaves
    // the message as it is.
    if (draft === undefined || isSaved || isOnItsWay || !canSend()) return
    send('save-last-will', {msg: draft})
    setSent({draft, recoveries})
  }
  return (
    <AbilityDialog
      picture="ability_icon_last_will"
      title={strings.game_ability_last_will_title}
      msg={canEdit ? strings.game_ability_last_will_description_1 : strings.game_ability_last_will_description_3}
      doNotHideOnBtnTouch
      negativeBtnText={!canEdit ? strings.common_ok : isSaved ? strings.common_close : strings.common_cancel}
      handleNegative={close}
      positiveBtnText={canEdit ? strings.common_save : undefined}
      handlePositive={save}
    >
      {canEdit && (
        <ThemedText variant="heading" style={styles.saves}>
          {strings.formatString(strings.game_ability_last_will_description_2, savesLeft)}
        </ThemedText>
      )}
      <TextField
        multiline
        editable={canEdit}
        value={canEdit ? (draft ?? savedWill) : savedWill}
        onChangeText={setDraft}
        maxLength={config.lastWillMaxLength}
        placeholder={strings.chat_type_message}
        error={error}
        hint={isSaved ? strings.game_ability_last_will_saved : undefined}
        containerStyle={styles.field}
      />
    </AbilityDialog>
  )
}

export function LastWillPublishedModal() {
  const {look} = useTheme()
  // This lastWillMsg is the text from the dialog's data and hides the imported query of the same
  // name, which LastWillModal uses.
  const {lastWillMsg, playerUsername} = useDialogData(MODAL_LAST_WILL_PUBLISHED)
  return (
    <AbilityDialog
      picture="ability_icon_last_will"
      title={strings.formatString(strings.game_ability_last_will_of_player, playerUsername)}
      positiveBtnText={strings.common_ok}
    >
      <ThemedText style={[styles.will, {backgroundColor: look.well}]}>{lastWillMsg}</ThemedText>
    </AbilityDialog>
  )
}

const styles = StyleSheet.create({
  field: {marginTop: 12},
  saves: {marginTop: 8, textAlign: 'center'},
  will: {padding: 16, borderRadius: 14, overflow: 'hidden', fontStyle: 'italic', lineHeight: 23},
})
