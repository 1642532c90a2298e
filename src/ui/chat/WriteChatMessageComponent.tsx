/**
 * The bar at the foot of every chat. Its host holds the text and empties it after sending; the bar knows when sending is
 * allowed, and completes names. Enter sends, Enter with Shift begins a new line.
 */
import {useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref} from 'react'
import {StyleSheet, View, type TextInput} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Emoji} from '~/core/records/emoji'
import {isWeb} from '~/platform/checks'
import {fitToText} from '~/ui/chat/fitToText'
import {MODAL_GAME_EMOJI} from '~/ui/chat/dialogIds'
import {MentionList} from '~/ui/chat/MentionList'
import type {Pingable} from '~/ui/chat/mentions'
import {listenToPage, mayTakeFocus} from '~/ui/chat/pageKeys'
import {SendButton} from '~/ui/chat/SendButton'
import {KEY_SPAM_PROTECTION_SECONDS} from '~/ui/chat/state'
import {useMentions} from '~/ui/chat/useMentions'
import {isComposing} from '~/ui/inputs/composing'
import {ThemedTextInput} from '~/ui/inputs/Fields'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {KeyView} from '~/ui/inputs/KeyView'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'

/** For the host: a tap on an author's name calls that player. */
export interface WriteBar {
  mention(username: string): void
  closeMentions(): void
  focus(): void
}

export interface WriteChatMessageProps {
  readonly currentChatMessage: string
  readonly chatMessageChanged: (text: string) => void
  readonly sendChatMessage: (text: string) => unknown
  /** Offers emojis beside the text. */
  readonly sendEmojiMessage?: (emoji: Emoji) => unknown
  /** Its messages have one line: a phone's Enter sends them. */
  readonly isGameChat?: boolean
  readonly disableSendButton?: boolean
  /** Why the player may not write here: stands in place of the field. What was written stays with the host. */
  readonly disabledPlaceholderText?: string | undefined
  /** Stands above the field: why it did not take something. */
  readonly notice?: string | undefined
  readonly placeholder?: string
  readonly autoFocus?: boolean
  readonly maxLength?: number
  readonly onBlur?: () => void
  readonly pingablePlayers?: readonly Pingable[]
  readonly pingablePlayersHeader?: string
  readonly pingablePlayersHeaderMatching?: string
  readonly ref?: Ref<WriteBar>
}

export function WriteChatMessageComponent(props: WriteChatMessageProps) {
  // An empty reason counts as none. Bar and Closed are different components, so a switch unmounts
  // the bar with its focus state and its page listeners.
  return props.disabledPlaceholderText ? <Closed reason={props.disabledPlaceholderText} /> : <Bar {...props} />
}

function Closed({reason}: {readonly reason: string}) {
  const themed = useStyles()
  return (
    <View style={styles.bar}>
      <View style={[styles.field, themed.closed]}>
        <ThemedIcon name="lock" size={14} disabled />
        <ThemedText variant="small" secondary style={styles.reason}>
          {reason}
        </ThemedText>
      </View>
    </View>
  )
}

interface WebKey {
  readonly key: string
  readonly shiftKey?: boolean
  readonly isComposing?: boolean
  readonly keyCode?: number
}

function Bar({
  currentChatMessage: text,
  chatMessageChanged,
  sendChatMessage,
  sendEmojiMessage,
  isGameChat,
  disableSendButton = false,
  notice,
  placeholder = strings.chat_write,
  autoFocus = true,
  maxLength,
  onBlur,
  pingablePlayers,
  pingablePlayersHeader,
  pingablePlayersHeaderMatching,
  ref,
}: WriteChatMessageProps) {
  const themed = useStyles()
  const {look} = useTheme()
  const dispatch = useDispatch()
  // Gets the host's text and setter, since a completed name has to be written to the text the host
  // holds.
  const mentions = useMentions(text, pingablePlayers, chatMessageChanged)
  const field = useRef<TextInput>(null)
  const bar = useRef<View>(null)
  const [focused, setFocused] = useState(false)
  // Runs before paint when the text changes, the host's emptying included, so that a browser's
  // field does not show a frame with the old height.
  useLayoutEffect(() => fitToText(field.current), [text])
  const secondsLeft = useQuery(KEY_SPAM_PROTECTION_SECONDS)
  const maySend = !secondsLeft && !disableSendButton

  // A disabled bar takes no focus, but one that is only counting down does, so a player can go on
  // writing meanwhile.
  const focus = () => {
    if (!disableSendButton) field.current?.focus()
  }
  // Each way to send the text ends here: Enter in a browser, a phone's submit, the page's Enter
  // and the button. The text is tested trimmed but sent as written: three spaces send nothing,
  // while a space before hi goes along. Focus returns even when nothing was sent, and otherwise
  // only once the host's promise has resolved.
  const send = async () => {
    mentions.close()
    if (text.trim() && maySend) await sendChatMessage(text)
    focus()
  }
  // Without a dependency list the handle is renewed after each render, so a host's call works with
  // the current text and disabled state.
  useImperativeHandle(ref, () => ({
    mention: username => {
      mentions.insert(username)
      focus()
    },
    closeMentions: mentions.close,
    focus,
  }))

  const isMentioning = mentions.players.length > 0
  const {close} = mentions
  // The returned flag tells listenToPage whether the press closed a list. As an effect event it
  // reads the latest isMentioning, although the listener is set up just once.
  const onPressOutside = useEffectEvent(() => {
    if (isMentioning) close()
    return isMentioning
  })
  // Without the effect event, the listener from the first render would keep sending the text of
  // that render.
  const onEnter = useEffectEvent(() => void send())
  // Subscribes once per mount; what listenToPage returns becomes the cleanup. The ref is filled by
  // then, since effects run after the view is attached.
  useEffect(
    () =>
      listenToPage(bar.current!, {
        onType: () => field.current?.focus(),
        onEnter: () => onEnter(),
        onPressOutside: () => onPressOutside(),
      }),
    [],
  )
  // maySend stays false while the seconds run from 3 to 1, so the field is focused once, when the
  // countdown reaches 0, and only if mayTakeFocus agrees.
  useEffect(() => {
    if (maySend && autoFocus && mayTakeFocus(bar.current)) field.current?.focus()
  }, [maySend, autoFocus])

  const keyPressed = (event: {nativeEvent: {key: string}; preventDefault(): void}) => {
    const pressed = event.nativeEvent as WebKey
    // Enter is left alone on phones, where onSubmitEditing sends, with Shift for a new line, while
    // an input method is composing, and while the list of names is open.
    if (!isWeb() || pressed.key !== 'Enter' || pressed.shiftKey || isComposing(pressed) || isMentioning) return
    // Keeps the browser from also adding a line break to the text.
    event.preventDefault()
    void send()
  }
  // The assertion holds because the emoji icon, the only caller, is drawn only when
  // sendEmojiMessage is given.
  const chooseEmoji = () => {
    dispatch(
      showModal(MODAL_GAME_EMOJI, {
        handleSendEmojiMessage: sendEmojiMessage!,
      }),
    )
  }
  return (
    <View ref={bar} style={styles.bar} testID="write-bar">
      {notice && (
        <ThemedText variant="small" role="alert" style={[styles.notice, themed.notice]}>
          {notice}
        </ThemedText>
      )}
      {isMentioning && (
        <MentionList
          {...mentions}
          onChoose={username => {
            mentions.choose(username)
            focus()
          }}
          heading={mentions.hasFilter ? pingablePlayersHeaderMatching : pingablePlayersHeader}
        />
      )}
      <KeyView keys={mentions.keys} style={[styles.field, themed.field, focused && themed.focused]}>
        <ThemedTextInput
          ref={field}
          value={text}
          multiline
          hitSlop={10}
          placeholder={secondsLeft ? strings.formatString(strings.chat_locked, secondsLeft) : placeholder}
          accessibilityLabel={placeholder}
          placeholderTextColor={look.muted}
          autoFocus={autoFocus && !disableSendButton}
          maxLength={maxLength}
          selection={mentions.selection}
          submitBehavior={isGameChat && !isWeb() ? 'submit' : 'newline'}
          enterKeyHint="send"
          style={styles.input}
          onChangeText={next => {
            mentions.typed()
            // Enter in an empty field would leave a lone line break, which becomes an empty text;
            // hi followed by a break stays as it is.
            chatMessageChanged(next === '\n' ? '' : next)
          }}
          onSelectionChange={({nativeEvent}) => mentions.caretMoved(nativeEvent.selection.start)}
          onKeyPress={keyPressed}
          onSubmitEditing={() => void send()}
          onFocus={() => setFocused(true)}
          onBlur={() => {
            setFocused(false)
            onBlur?.()
          }}
        />
        {sendEmojiMessage && (
          <ThemedIcon
            name="smile"
            size={20}
            disabled
            onPress={secondsLeft ? undefined : chooseEmoji}
            containerStyle={styles.emoji}
            accessibilityLabel={strings.chat_emoji}
          />
        )}
        <SendButton secondsLeft={secondsLeft} canSend={maySend && !!text.trim()} onPress={() => void send()} />
      </KeyView>
    </View>
  )
}

/**
 * The heights add up: an input line of 22 with margins of 10 and the field's borders of 2 gives
 * 46, its minHeight. maxHeight 110 lets the input grow to five lines of 22.
 */
const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'flex-end', gap: 8, minHeight: 46, zIndex: 1},
  field: {
    flex: 1,
    minWidth: 0,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 8,
    minHeight: 46,
    borderRadius: 23,
    paddingLeft: 18,
    paddingRight: 5,
    borderWidth: 2,
    borderColor: 'transparent',
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 22,
    maxHeight: 110,
    lineHeight: 22,
    marginVertical: 10,
    ...webStyle({fieldSizing: 'content'}),
  },
  reason: {flexShrink: 1},
  notice: {
    position: 'absolute',
    bottom: '100%',
    alignSelf: 'center',
    start: 0,
    end: 0,
    marginBottom: 6,
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: 12,
    textAlign: 'center',
    pointerEvents: 'none',
  },
  emoji: {marginVertical: 11},
})
/**
 * focused only colours the border that the field already has as a transparent one, so nothing
 * moves when focus comes.
 */
const useStyles = themedStyles(({look}) => ({
  field: {backgroundColor: look.well},
  notice: {backgroundColor: look.text, color: look.card},
  focused: {borderColor: look.wellEdge},
  closed: {alignItems: 'center', paddingVertical: 8, paddingRight: 16, borderColor: look.line, borderStyle: 'dashed'},
}))
