/** Where the player writes in a game. Each chat keeps what is written there until it is sent. */
import {PixelRatio} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {sendWritten, write} from '~/game/chat/operations'
import {draftOf, fullScreenChatInfo, onlyListens, silence} from '~/game/chat/state'
import {KEY_BUFFERED_CHAT_MESSAGES, KEY_WRITING_REFUSED, chatShownSet} from '~/game/state/chatView'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {MODEL_NAME} from '~/platform/checks'
import {device} from '~/platform/current'
import {chatTypes} from '~/ui/chat/ids'
import {WriteChatMessageComponent} from '~/ui/chat/WriteChatMessageComponent'

/** Who will hear it. */
export const invitation: Query<TextKey> = state => {
  // The order of the checks decides. A dead player in a running game reads 'chat_write_dead' in
  // the public chat, but 'chat_write_werewolves' in the werewolves' chat, since that case returns
  // before anybody asks who is alive.
  const {chatType} = fullScreenChatInfo(state)
  if (chatType === chatTypes.WEREWOLF) return 'chat_write_werewolves'
  if (chatType !== chatTypes.PUBLIC && chatType !== chatTypes.LOBBY) return 'chat_write_role'
  return gameIsRunning(state) && !selfIsAlive(state) ? 'chat_write_dead' : 'chat_write'
}
/**
 * Looks up the draft by the type of the chat that is open, so changing the chat also changes the
 * text in the field.
 */
export const written: Query<string> = state =>
  KEY_BUFFERED_CHAT_MESSAGES(state)[draftOf(fullScreenChatInfo(state).chatType)]

/** These phones report no hidden keyboard while the screen is drawn in another scale. */
const closesWithFocus = () =>
  device.os === 'android' && MODEL_NAME.includes('sm-') && PixelRatio.get() !== device.pixelRatio

interface GameWriteChatMessageProps {
  /** In place of what some phones do when the field loses the focus. */
  readonly handleCloseChat?: (() => void) | undefined
  /**
   * On unless the caller turns it off; the docked chat does so outside the lobby.
   */
  readonly autoFocus?: boolean
}
export function GameWriteChatMessageContainer({handleCloseChat, autoFocus = true}: GameWriteChatMessageProps) {
  const dispatch = useDispatch()
  const text = useQuery(written)
  // A key into the texts, or nothing when the player may write. The key is turned into words only
  // where it is passed on, and so is the refusal below.
  const reason = useQuery(silence)
  const placeholder = useQuery(invitation)
  const refusal = useQuery(KEY_WRITING_REFUSED)
  // This query is a hook too. It is the last one, so leaving here keeps the number and order of
  // hooks the same on each render.
  if (useQuery(onlyListens)) return null
  // A handler from the caller replaces the default completely: the check for the phone is then not
  // made, and closing is up to the caller.
  const blurred =
    handleCloseChat ??
    (() => {
      // Asked when the focus is lost, not while rendering, so the scale of that moment counts.
      if (closesWithFocus()) dispatch(chatShownSet({show: false}))
    })
  return (
    <WriteChatMessageComponent
      isGameChat
      currentChatMessage={text}
      chatMessageChanged={next => dispatch(write(next))}
      sendChatMessage={() => dispatch(sendWritten())}
      placeholder={strings[placeholder]}
      disabledPlaceholderText={reason && strings[reason]}
      maxLength={config.gameChatMessageMaxLength}
      autoFocus={autoFocus}
      onBlur={blurred}
      notice={refusal && strings[refusal]}
    />
  )
}
