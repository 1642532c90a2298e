import type {ComponentProps} from 'react'
import {View} from 'react-native'
import {useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Emoji} from '~/core/records/emoji'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {trackSpam} from '~/ui/chat/operations'
import {KEY_SPAM_PROTECTION_SECONDS} from '~/ui/chat/state'
import {useDraft} from '~/ui/chat/useDraft'
import {WriteChatMessageComponent} from '~/ui/chat/WriteChatMessageComponent'
import {themedStyles} from '~/ui/theme'

type BarProps = Omit<
  ComponentProps<typeof WriteChatMessageComponent>,
  'currentChatMessage' | 'chatMessageChanged' | 'sendChatMessage' | 'sendEmojiMessage' | 'placeholder'
>
interface ChatComposerProps extends BarProps {
  readonly chatId: string
  readonly maxLength: number
  /** Gets a text or an emoji. What cannot be sent stays in the chat. */
  readonly onSend: (text: string | undefined, emoji?: Emoji) => unknown
}

/** The foot of a private or a clan's chat. It holds the unsent text itself, so that typing renders no message. */
export function ChatComposer({chatId, onSend, ...barProps}: ChatComposerProps) {
  const styles = useStyles()
  const {dispatch, getState} = useStore()
  const [draft, setDraft] = useDraft(chatId)

  const sendEmoji = (emoji: Emoji) => {
    // The dialog that it was chosen in may be older than the lock.
    if (!KEY_SPAM_PROTECTION_SECONDS(getState())) send(undefined, emoji)
  }
  const send = (text: string | undefined, emoji?: Emoji) => {
    dispatch(trackSpam())
    onSend(text, emoji)
  }
  const sendText = (typed: string) => {
    const text = ChatMessageFilter.removeNotAllowedChars(typed).trim()
    setDraft('')
    if (text) send(text)
  }
  return (
    <View style={styles.composer}>
      <WriteChatMessageComponent
        {...barProps}
        currentChatMessage={draft}
        // A completed mention is not held back by the field's own limit.
        chatMessageChanged={text => text.length <= barProps.maxLength && setDraft(text)}
        sendChatMessage={sendText}
        sendEmojiMessage={sendEmoji}
        placeholder={strings.chat_type_message}
      />
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({composer: {padding: 10, backgroundColor: look.card, zIndex: 2}}))
